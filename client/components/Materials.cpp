#include "client/components/Materials.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Growing.h"
#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/events/BattleEvents.h"
#include "client/store/Bag.h"
#include "client/store/Campaign.h"
#include "client/store/Growth.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

Material material(ItemRef need, const std::vector<DropPlace>& places) {
  const std::int64_t held = need.type == ItemType::copper ? DataManager::getUserInfoSilver()
                                                          : DataManager::getToolNum(need.id);
  return {need, held, places};
}

}  // namespace

std::int64_t Material::price() const {
  const auto* row = isCopper() ? nullptr : StaticDataManager::getToolById(need.id);
  return row ? missing() * row->goldMerge : 0;
}

std::vector<Material> materialsOf(NodeId node) {
  std::vector<Material> all;
  for (const auto* row : DataManager::getToolListByNodeId(node))
    all.push_back(material({row->toolType, row->toolId, row->needNum}, row->sceneInfo));
  return all;
}
std::vector<Material> materialsOf(EquipRowId piece) {
  std::vector<Material> all;
  for (const auto* row : StaticDataManager::getEquipUpgradeToolBy(piece))
    all.push_back(material({row->toolType, row->toolId, row->needToolNum}, row->dropSceneId));
  return all;
}
bool enough(const std::vector<Material>& materials) {
  return std::ranges::all_of(materials, [](const Material& one) { return one.missing() == 0; });
}

std::shared_ptr<Node> showMaterial(const Material& material, bool named) {
  const auto shown = std::make_shared<Node>();
  const auto icon = shown->add<GameIcon>(ItemRef{material.need.type, material.need.id, 0});
  icon->hideNumTex();
  icon->hideOnlyNum();
  if (named) icon->showName(19);
  const auto count = heldOfNeeded(material.held, material.need.count);
  count->setPosition({0, -48});
  shown->addChild(count);
  return shown;
}

std::string nameOf(const DropPlace& place) {
  const auto* chapter = DataManager::getSceneById(place.sceneId);
  return (chapter ? chapter->sceneName : "") + "-" + place.forcesName;
}
bool isOpen(const DropPlace& place) { return DataManager::isStageOpen(place.groupId); }
void goTo(const DropPlace& place) {
  if (!isOpen(place)) return Tips("该关卡暂未开放");
  dispatchEvent(Events::Battle_Controller_SceneView_JumpTo,
                ShowStages{place.sceneId, place.groupId});
}

std::shared_ptr<Node> placeColumns(const std::vector<DropPlace>& places, const PlaceColumns& look) {
  constexpr std::size_t rows = 3;
  constexpr float lower = 32, margin = 5;  // on either side of the words
  constexpr Color closed{160, 160, 160};
  const Size plate{look.apart - 3, 29};
  const auto columns = std::make_shared<Node>();
  for (std::size_t i = 0; i < places.size(); ++i) {
    const DropPlace& place = places[i];
    const Vec2 way{look.apart * static_cast<float>(i / rows),
                   -lower * static_cast<float>(i % rows)};
    const auto line = columns->put<NineSlice>(look.first + way + Vec2{plate.width / 2 - margin, 0},
                                              0, "UICommon/cell_200_36.png", plate);
    line->setName(fmt::format("place {}", i + 1));
    const auto words = line->put<StrokeLabel>(
        {margin, plate.height / 2}, 0, nameOf(place),
        TextOptions{
            .size = look.size, .color = isOpen(place) ? white : closed, .align = Align::left});
    words->setScale(std::min(1.F, (plate.width - 2 * margin) / words->size().width));
    line->setTouch({.handle = [place](const Touch& touch) {
      if (touch.isTap()) goTo(place);
      return true;
    }});
  }
  return columns;
}

}  // namespace client
