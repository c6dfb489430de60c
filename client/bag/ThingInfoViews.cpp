#include "client/bag/ThingInfoViews.h"

#include <fmt/format.h>

#include "client/bag/UseItem.h"
#include "client/components/SourceButton.h"
#include "client/components/Toast.h"
#include "client/core/GemTexts.h"
#include "client/events/StonefusionEvents.h"
#include "client/store/Bag.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

constexpr int fusionFrom = 20;  // the player's level

std::shared_ptr<GameSmallCard> addCard(UIPanel& panel) {
  const auto card = panel.put<GameSmallCard>({277, 230}, 0);
  card->setScale(0.72F);
  return card;
}

const char* titleOf(ItemType type) {
  switch (type) {
    case ItemType::material:
      return "material_title";
    case ItemType::equipment:
      return "equip_title";
    case ItemType::hero:
      return "hero_title";
    case ItemType::chest:
      return "box_title";
    case ItemType::fragment:
      return "fragment_title";
    case ItemType::gem:
      return "stone_title";
    default:
      return nullptr;
  }
}

std::optional<ItemView> lookUp(const ItemRef& item) {
  auto found = getToolsInfoByToolTypeAndId({item.type, item.id, 0});
  if (item.type >= ItemType::material) return found;
  // What there is to say about money stands among the items: under its id, or else under its kind.
  const auto* row = StaticDataManager::getToolById(item.id);
  if (!row) row = StaticDataManager::getToolById(static_cast<int>(item.type));
  if (found && row) found->description = row->description;
  return found;
}

}  // namespace

// --- ThingInfoView

ThingInfoView::ThingInfoView() : View("StuffInfoView", "bag.StuffInfoUI", ViewType::dialog) {
  manner_.popIn = true;
}

void ThingInfoView::initUI() {
  bindClose(panel().button("close_btn"));
  card_ = addCard(panel());
}

void ThingInfoView::update(const ItemRef& item) {
  for (const char* title : {"material_title", "equip_title", "hero_title", "box_title",
                            "fragment_title", "stone_title"})
    panel().node(title).setVisible(false);
  if (const char* title = titleOf(item.type)) panel().node(title).setVisible(true);
  const auto found = lookUp(item);
  card_->initUI(found.value_or(ItemView{}));
  if (found && (item.type == ItemType::equipment || item.type == ItemType::fragment))
    card_->setStar(found->star);
  if (found && item.type == ItemType::equipment) card_->setName(found->name);  // the others show it
  panel().text("detail", found ? found->description : "很抱歉没有找到对应物品啊！！");
}

// --- ItemUseView

ItemUseView::ItemUseView() : View("ToolInfoView", "bag.ToolInfoUI", ViewType::dialog) {
  manner_.popIn = true;
}

void ItemUseView::initUI() {
  bindClose(panel().button("close_btn"));
  card_ = addCard(panel());
  // A form or a reminder opens over it, so that the player finds back.
  panel().button("use_btn").onTap([this] {
    if (useItem(item_)) Close();
  });
}

void ItemUseView::update(const ItemRef& item) {
  item_ = item.id;
  panel().node("tool_title").setVisible(item.type == ItemType::chest);
  const auto found = getToolsInfoByToolTypeAndId({item.type, item.id, 0});
  card_->initUI(found.value_or(ItemView{}));
  panel().text("detail", found ? found->description : "");
}

// --- GemInfoView

GemInfoView::GemInfoView() : View("StoneInfoView", "bag.StoneInfoUI", ViewType::dialog) {
  manner_.popIn = true;
}

void GemInfoView::initUI() {
  bindClose(panel().button("close_btn"));
  card_ = addCard(panel());
  panel().button("fusion_btn").onTap([] {
    if (DataManager::getUserLevel() < fusionFrom) return Tips("熔炼20级开放!");
    dispatchEvent(Events::Stonefusion_Controller_StonefusionView_Show);
  });
}

void GemInfoView::update(const ShowGem& ask) {
  const StaticStoneRecord* gem = DataManager::getStoneById(ask.gem);
  if (!gem) return;
  const ItemRef ref{ItemType::gem, ask.gem.value, 0};
  card_->initUI(*getToolsInfoByToolTypeAndId(ref));
  panel().text("detail", gem->description);
  panel().text("att", "提升装备" + gemGain(*gem));
  panel().text("percent", "提升装备" + gemShare(*gem));
  panel().node("fusion").setVisible(!ask.fromHandbook);
  panel().node("fusion_btn").setVisible(!ask.fromHandbook);
  std::shared_ptr<Node> source;
  if (ask.fromHandbook) {
    source = sourceButton(ref);
    source->setPosition(panel().node("fusion_btn").position());
  }
  panel().setChild("get_btn", source, 5);
}

}  // namespace client
