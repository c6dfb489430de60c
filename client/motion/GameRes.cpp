#include "client/motion/GameRes.h"

#include <algorithm>

#include "client/motion/ActionSprite.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

std::vector<int> takeFirst(std::vector<int>& queue, int count) {
  const auto end = queue.begin() + std::min<std::ptrdiff_t>(count, std::ssize(queue));
  const std::vector<int> taken(queue.begin(), end);
  queue.erase(queue.begin(), end);
  return taken;
}

void load(const std::vector<int>& effects, EffectTable table) {
  auto& tables = StaticDataManager::tables();
  auto& rows = table == EffectTable::ui ? tables.uiEffects : tables.fightEffects;
  for (const int effect : effects)
    if (const auto* row = rows.find(effect))
      createAndCacheAnimation(row->effect_id, row->frame_count, table);
}

}  // namespace

void GameRes::loadUI(int count) { loadUIPlist(takeFirst(uiQueue_, count)); }
void GameRes::loadFightUI(int count) { loadFightUIPlist(takeFirst(fightQueue_, count)); }
void GameRes::loadUIPlist(const std::vector<int>& effects) { load(effects, EffectTable::ui); }
void GameRes::loadFightUIPlist(const std::vector<int>& effects) {
  load(effects, EffectTable::fight);
}

void GameRes::initFightUI() {
  for (const char* picture : lentPictures) {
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

void GameRes::disposeFightUI() { UIList_.clear(); }

}  // namespace client
