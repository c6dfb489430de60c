#include "client/hero/NodeDialogs.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Growing.h"
#include "client/components/ItemIcon.h"
#include "client/components/Materials.h"
#include "client/components/Toast.h"
#include "client/store/Bag.h"
#include "client/store/Growth.h"
#include "client/store/Profile.h"
#include "client/store/Vip.h"

namespace client {
namespace {

constexpr std::size_t lineCount = 4, slotCount = 3;

// Few things stand in the middle.
void center(Node& slot, std::size_t place, std::size_t count) {
  constexpr float step = 132, middle = 400;
  slot.setPosition({middle + step * (static_cast<float>(place) - static_cast<float>(count - 1) / 2),
                    slot.position().y});
}

void showNode(UIPanel& panel, NodeId node, const char* colon) {
  panel.sprite("node_icon")
      .setPicture(
          fmt::format("UIHero/heroUpgrade/img_node_{}.png", std::clamp(node.value % 10, 1, 6)));
  std::vector<std::string> lines;
  if (const auto* row = DataManager::getHeroUpgradeNodeInfoById(node)) {
    const NodeProperty& adds = row->property;
    for (const auto& [key, value] : {std::pair{"att", adds.att},
                                     {"def", adds.def},
                                     {"life", adds.life},
                                     {"crit", adds.crit},
                                     {"toughness", adds.toughness},
                                     {"parry", adds.parry},
                                     {"bogey", adds.bogey},
                                     {"hit", adds.hit},
                                     {"dodge", adds.dodge}})
      if (value) lines.push_back(DataManager::getPropertyName(key) + colon + std::to_string(value));
  }
  // Two a row; a single row stands in the middle.
  const float middle = panel.node("value_bg").position().y, up = lines.size() > 2 ? 17 : 0;
  lines.resize(lineCount);
  for (std::size_t i = 0; i < lineCount; ++i) {
    const std::string line = fmt::format("value_{}", i + 1);
    panel.text(line, lines[i]);
    panel.node(line).setPosition({panel.node(line).position().x, middle + (i < 2 ? up : -up)});
  }
}

}  // namespace

// --- DarkNodeView

DarkNodeView::DarkNodeView() : View("HeroNodeInfoView", "hero.HeroNodeInfoUI", ViewType::dialog) {
  manner_.popIn = true;
}

void DarkNodeView::initUI() {
  bindClose(panel().button("back_btn"));
  panel().button("light_btn").onTap([this] {
    dispatchEvent(Events::Hero_Controller_HeroProxy_LightNode,
                  {.node = node_.node, .hero = node_.hero});
  });
  panel().button("light_fast_btn").onTap([this] { lightFast(); });
}

void DarkNodeView::update(const HeroNode& node) {
  node_ = node;
  showNode(panel(), node.node, "：");
  showMaterials();
}

void DarkNodeView::showMaterials() {
  auto materials = materialsOf(node_.node);
  const auto copper = std::ranges::find_if(materials, &Material::isCopper);
  panel().node("copper_icon").setVisible(copper != materials.end());
  panel().setChild("copper", nullptr);
  if (copper != materials.end()) {
    const auto price = heldOfNeeded(copper->held, copper->need.count);
    price->setPosition(panel().node("copper_icon").position() + Vec2{70, 0});
    panel().setChild("copper", price, 5);
    materials.erase(copper);
  }
  for (std::size_t i = 0; i < slotCount; ++i) {
    const std::string slot = fmt::format("material_{}", i + 1);
    const bool filled = i < materials.size();
    panel().node(slot + "_btn").setVisible(filled);
    if (!filled) continue;
    const Material& material = materials[i];
    center(panel().node(slot + "_btn"), i, materials.size());
    panel().holder(slot + "_btn").setChild("material", showMaterial(material, true), 5);
    leadsTo(panel().button(slot + "_btn"), {Events::Hero_Controller_HeroNodeMaterialView_Show,
                                            {.item = material.need.id, .places = material.places}});
  }
}

void DarkNodeView::lightFast() {
  if (DataManager::getOpenGoldUpgradeByLevel(DataManager::getVipLevel()) != 1)
    return Tips("主人，成为5级VIP就能开启此功能啦！");
  auto materials = materialsOf(node_.node);
  std::erase_if(materials, [](const Material& one) { return one.isCopper(); });
  if (enough(materials)) return Tips("材料足够，无需元宝点亮!");
  dispatchEvent(Events::Hero_Controller_QuikLightShow, node_);
}

// --- LitNodeView

LitNodeView::LitNodeView() : View("HeroNodeDetailView", "hero.HeroNodeDetailUI", ViewType::dialog) {
  manner_.popIn = true;
}

void LitNodeView::initUI() { bindClose(panel().button("close_btn")); }
void LitNodeView::update(const HeroNode& node) { showNode(panel(), node.node, ":"); }

// --- QuickLightView

QuickLightView::QuickLightView() : View("QuickLightView", "hero.QuickLightUI", ViewType::dialog) {
  manner_.popIn = true;
}

void QuickLightView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("sure_btn").onTap([this] {
    dispatchEvent(Events::Hero_Controller_HeroProxy_LightNode,
                  {.pay = LightNode::Pay::ingots, .node = node_.node, .hero = node_.hero});
  });
}

void QuickLightView::update(const HeroNode& node) {
  node_ = node;
  const auto materials = materialsOf(node.node);
  std::int64_t price = 0;
  for (std::size_t i = 0; i < slotCount; ++i) {
    const std::string slot = fmt::format("mat_bg{}", i + 1);
    const bool filled = i < materials.size();
    panel().node(slot).setVisible(filled);
    panel().text(fmt::format("missing_{}", i + 1), "");
    panel().setChild("icon of " + slot, nullptr);
    if (!filled) continue;
    const Material& material = materials[i];
    center(panel().node(slot), i, materials.size());
    center(panel().node(fmt::format("missing_{}", i + 1)), i, materials.size());
    price += material.price();
    const auto icon = showMaterial(material, true);
    icon->setPosition(panel().node(slot).position() + Vec2{0, 18});
    panel().setChild("icon of " + slot, icon, 5);
    panel().text(
        fmt::format("missing_{}", i + 1),
        fmt::format("缺少{}X{}", material.isCopper() ? "铜币" : "道具", material.missing()));
  }
  panel().text("waste", fmt::to_string(price));
}

// --- DropPlacesView

DropPlacesView::DropPlacesView()
    : View("HeroNodeMaterialView", "hero.HeroNodeMaterialUI", ViewType::dialog) {
  manner_.popIn = true;
}

void DropPlacesView::initUI() { bindClose(panel().button("close_btn")); }

void DropPlacesView::update(const ShowDropPlaces& material) {
  const ToolRecord item = DataManager::getToolById(material.item);
  panel().text("material_name", item.row ? item.row->name : "");
  panel().text("about", item.row ? item.row->description : "");
  const auto icon =
      std::make_shared<GameIcon>(ItemRef{ItemType::material, material.item, item.num});
  icon->setPosition(panel().node("icon").position());
  panel().setChild("item", icon, 5);

  // What drops everywhere stands a little closer.
  const bool many = material.places.size() > 6;
  panel().setChild(
      "places",
      placeColumns(material.places, {{295, 205}, many ? 145.F : 180.F, many ? 14.F : 16.F}), 5);
}

}  // namespace client
