#include "client/bag/FragmentViews.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ItemIcon.h"
#include "client/components/Materials.h"
#include "client/components/RelationIcon.h"
#include "client/components/SourceButton.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/Handbook.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

constexpr Rect relationWindow{300, 52, 378, 130};

std::string valueOf(const StaticEquipmentRecord& piece) {
  switch (piece.equipType) {
    case EquipSlot::weapon:
      return fmt::format("攻击力+{}", piece.attack);
    case EquipSlot::armour:
      return fmt::format("防御力+{}", piece.defense);
    default:
      return fmt::format("生命值+{}", piece.life);
  }
}

}  // namespace

// --- FragmentInfoView

FragmentInfoView::FragmentInfoView()
    : View("FragmentInfoView", "bag.FragmentInfoUI", ViewType::dialog) {
  manner_.popIn = true;
}

void FragmentInfoView::initUI() {
  bindClose(panel().button("close_btn"));
  card_ = panel().put<GameSmallCard>({196, 280}, 0);
  card_->setScale(0.8F);
}

void FragmentInfoView::update(const ShowFragment& ask) {
  const auto* fragment = StaticDataManager::getFragmentById(ask.fragment);
  const auto* piece = DataManager::getEquipmentBySystemEquipId(
      fragment ? EquipRowId(fragment->mergeToolId) : ask.piece);
  const bool handbook = !fragment;
  for (const char* name : {"num_bg", "num_txt", "fragment_title"})
    panel().node(name).setVisible(!handbook);
  panel().node("equip_title").setVisible(handbook);
  panel().setChild("get_btn", nullptr);
  if (fragment) showFragment(*fragment);
  if (handbook && piece) showHandbookEntry(*piece);
  card_->setStar(piece ? piece->equipStar : 1);
  panel().text("pro", piece ? valueOf(*piece) : "");

  const auto relations = piece ? relationsOf(*piece) : nullptr;
  for (const char* name : {"txt_relation", "relation_bg"})
    panel().node(name).setVisible(relations != nullptr);
  panel().setChild("relations", relations, 5);
}

void FragmentInfoView::showFragment(const StaticFragmentRecord& fragment) {
  const ItemRef ref{ItemType::fragment, fragment.fragmentId, 0};
  card_->initUI(*getToolsInfoByToolTypeAndId(ref));
  panel().text("num_txt", fmt::format("{}/{}", DataManager::getFragmentNum(fragment.fragmentId),
                                      fragment.mergeNeedNum));
  panel().text("detail", fragment.desc);
}

void FragmentInfoView::showHandbookEntry(const StaticEquipmentRecord& piece) {
  const ItemRef ref{ItemType::equipment, piece.equipId.value, 0};
  card_->initUI(*getToolsInfoByToolTypeAndId(ref));
  card_->setName(piece.equipName);
  panel().text("detail", piece.equipDesc);
  const auto source = sourceButton(ref);
  source->setPosition(panel().node("num_bg").position() + Vec2{0, -46});
  panel().setChild("get_btn", source, 5);
}

// What the piece awakes in the hero to whom it belongs. Nothing when it belongs to nobody.
std::shared_ptr<TextColumn> FragmentInfoView::relationsOf(
    const StaticEquipmentRecord& piece) const {
  const StaticHeroRecord* hero = DataManager::getSystemHeroByHeroId(piece.relationHero);
  if (!hero) return nullptr;
  const auto column = std::make_shared<TextColumn>(relationWindow);
  column->onWood();
  RelationIcons icons;
  for (const auto* relation : DataManager::getHeroRelationEquip(hero->heroId)) {
    if (relation->equipId != piece.predestinedId) continue;
    icons.push_back(relationIcon({ItemType::hero, hero->systemHeroId.value, 1},
                                 {.missing = !DataManager::isHasHero(hero->imgId)}));
    column->put(icons.back(), {38, -40});
    const auto text = column->write(relation->skillDesc, {86, -10}, 280);
    column->goOn(std::max(80.F, text->size().height + 20));
  }
  if (icons.empty()) return nullptr;
  tellSources(*column, std::move(icons));
  return column;
}

// --- FragmentPlacesView

FragmentPlacesView::FragmentPlacesView()
    : View("GetFragmentWayView", "bag.GetFragmentWayUI", ViewType::dialog) {
  manner_.contentWidth = 240;
}

void FragmentPlacesView::initUI() { bindClose(panel().button("close_btn")); }

void FragmentPlacesView::update(const ShowFragmentPlaces& ask) {
  const ItemRef ref{ItemType::fragment, ask.fragment, 0};
  panel().text("fragment_name", getToolName(ref));
  const auto icon = std::make_shared<GameIcon>(ref);
  icon->hideNumTex();
  icon->setPosition(panel().node("icon").position());
  panel().setChild("fragment", icon, 5);
  panel().setChild("places", placeColumns(ask.places, {{222, 242}}), 5);
}

}  // namespace client
