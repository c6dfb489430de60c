#include "client/core/GameRes.h"

namespace client {
namespace {
constexpr const char* fightPictures[] = {
    "UIFight/skill/bush_1.png", "UIFight/skill/bush_mask.png",
    "UIFight/skill/background_texture.png", "UIFight/skill/cloud.png",
    "UIFight/skill/bush_2.png", "UIFight/start/bush.png",
    "UIFight/start/left.png", "UIFight/start/right.png"};
}  // namespace

void GameRes::initFightUI() {
  for (const char* picture : fightPictures) {
    auto& sprite = UIList_[picture];
    if (!sprite) sprite = std::make_shared<Sprite>(picture);
    sprite->setPosition({0, 0});
  }
}

std::shared_ptr<Sprite> GameRes::getFightUI(std::string_view picture) const {
  const auto found = UIList_.find(picture);
  if (found == UIList_.end()) return nullptr;
  if (found->second->parent()) found->second->remove();
  found->second->setOpacity(255);
  return found->second;
}

void GameRes::disposeFightUI() {
  UIList_.clear();
}

}  // namespace client
