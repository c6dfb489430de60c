#include "client/hero/FormationField.h"

#include <fmt/format.h>

#include <array>

#include "client/components/Cards.h"
#include "client/components/HeroPictures.h"
#include "client/components/ItemIcon.h"
#include "client/components/Stars.h"
#include "client/components/Toast.h"
#include "client/core/PicturesAndTexts.h"
#include "client/core/Taps.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/HeroEvents.h"
#include "client/store/Equipment.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr Vec2 cardPlace{555, 232}, starPlace{556, 366};
constexpr Color raised{174, 255, 0}, plain{255, 255, 255};

struct Slot {
  EquipSlot slot;
  const char* button;
  const char* value;
  int HeroRecord::*field;
};
constexpr std::array slots{
    Slot{EquipSlot::weapon, "equip", "att_txt", &HeroRecord::physicalAttack},
    Slot{EquipSlot::armour, "clothe", "def_txt", &HeroRecord::physicalDefense},
    Slot{EquipSlot::mount, "walk", "blood_txt", &HeroRecord::life}};

// Whoever stands there will be replaced.
void seekHeroFor(int place) { dispatchEvent(Events::Hero_Controller_AlertHeroList, {place}); }

int openPlaces() { return DataManager::getBattleNumByUserLevel(DataManager::getUserLevel()); }

// At which level one more may fight; empty when all may.
std::string nextPlace() {
  const int open = openPlaces();
  const auto* row =
      open < FormationPlaces::count ? DataManager::getBattleCardLevel(open + 1) : nullptr;
  return row ? fmt::format("{}级上阵人数增加至{}", row->userLevel, open + 1) : "";
}

}  // namespace

FormationField::FormationField()
    : View("HeroEmbattleCenterView", "hero.HeroEmbattleCenterUI", ViewType::none) {}

void FormationField::initUI() {
  places_ = panel().put<FormationPlaces>({0, 0}, 1);
  places_->onChosen([this](int place) {
    choose(place);
    if (told_) told_(place);
  });
  places_->onDragged([this] { showExchange(0); });
  places_->onFreePlace([](int place) {
    if (DataManager::getFightHerosCount() < openPlaces()) return seekHeroFor(place);
    if (const std::string told = nextPlace(); !told.empty()) Tips(told);
  });
  places_->onMoved([this](int from, int to) { move(from, to); });
  panel().button("exchange_btn").onTap([this] { seekHeroFor(chosen_); });
}

void FormationField::refresh() {
  std::vector<FormationPlaces::Standing> standing;
  for (const HeroRecord* hero : DataManager::getFightHeros())
    standing.push_back({hero->pos, hero->userHeroId, &hero->row()});
  places_->fill(standing, std::ssize(standing) < openPlaces());
  panel().text("onFight_txt", nextPlace());
  panel().text("sword_txt", std::to_string(DataManager::getUserTotalPower()));
  choose(chosen_);
}

void FormationField::choose(int place) {
  const HeroRecord* hero = DataManager::getHeroByBattlePos(place);
  if (const HeroList heroes = DataManager::getFightHeros(); !hero && !heroes.empty())
    hero = heroes.front();
  chosen_ = hero ? hero->pos : 0;
  DataManager::setSelectHeroPos(chosen_);
  places_->choose(chosen_);
  showExchange(chosen_);
  showHero(hero);
}

// The page beside it goes on telling of whoever was chosen.
void FormationField::await(int place) {
  DataManager::setSelectHeroPos(place);
  places_->choose(place);
  showExchange(DataManager::getHeroByBattlePos(place) ? place : 0);
}

void FormationField::showExchange(int place) {
  for (const char* part : {"exchange_btn", "exchange"}) {  // the button and its word
    panel().node(part).setVisible(place > 0);
    if (place > 0)
      panel().node(part).setPosition(FormationPlaces::placeOf(place) +
                                     Vec2{place > 3 ? 70.F : -70.F, 55});
  }
}

void FormationField::showHero(const HeroRecord* hero) {
  UIPanel& p = panel();
  p.setChild("card", nullptr);
  p.setChild("stars", nullptr);
  p.setChild("worn", nullptr);
  for (const Slot& slot : slots) {
    p.text(slot.value, "");
    p.button(fmt::format("{}_btn", slot.button)).onTap(nullptr);
  }
  p.text("name_txt", "");
  if (!hero) return;
  const auto card = std::make_shared<GameCard>(viewOf(*hero));
  card->setPosition(cardPlace);
  card->setScale(0.8F);
  card->showHeroLevel();
  card->showHeroCall();
  onTap(*card, [id = hero->userHeroId] {
    dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = id});
  });
  p.setChild("card", card, 1);
  const auto stars = std::make_shared<StarListUI>(hero->heroStar(), 1.F, 0.F, hero->row().isSuper);
  stars->align(Align::center);
  stars->setPosition(starPlace);
  p.setChild("stars", stars, 2);
  p.text("name_txt", hero->row().heroName);
  p.textColor("name_txt", nameColor(hero->row().color));
  showPieces(*hero);
}

void FormationField::showPieces(const HeroRecord& hero) {
  UIPanel& p = panel();
  const auto worn = DataManager::getEquipmentDicById(hero.userHeroId);
  const auto icons = std::make_shared<Node>();
  for (const Slot& slot : slots) {
    const auto found = worn.find(slot.slot);
    const EquipmentRecord* piece = found == worn.end() ? nullptr : found->second;
    p.text(slot.value, std::to_string(hero.*slot.field));
    p.textColor(slot.value, piece ? raised : plain);
    const std::string button = fmt::format("{}_btn", slot.button);
    if (piece) {
      const auto icon = icons->put<ToolIcon>(p.node(button).position(), 0, viewOf(*piece));
      icon->setScale(0.8F);
      icon->setStar(piece->row().equipStar);
    } else if (!DataManager::getEquipmentListByBagType(slot.slot, hero.row().career).empty()) {
      icons
          ->put<Sprite>(p.node(button).position() + Vec2{28, 28}, 1,
                        "UIHero/embattle/new_notice.png")
          ->run(forever(sequence({fadeIn(0.6), fadeOut(0.6)})));
    }
    const ChoosePiece wanted{hero.userHeroId, slot.slot, piece ? piece->userEquipID : WireId()};
    p.button(button).onTap([wanted] {
      if (!wanted.worn) return dispatchEvent(Events::Hero_Controller_AlertEquipmentList, wanted);
      DataManager::saveFromEquipInfo(EquipmentFrom::heroSlot);
      DataManager::saveModuleData({.exchange = true});
      dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show,
                    {.piece = wanted.worn, .wearer = wanted.hero, .slot = wanted.slot});
    });
  }
  p.setChild("worn", icons, 3);
}

void FormationField::move(int from, int to) {
  before_.clear();
  for (const HeroRecord* hero : DataManager::getFightHeros())
    before_.emplace_back(hero->userHeroId, hero->pos);
  for (const auto& [hero, place] : before_) {
    if (place == from) DataManager::setHeroPos(hero, to);
    if (place == to) DataManager::setHeroPos(hero, from);
  }
  chosen_ = to;
  refresh();
  if (told_) told_(to);
  Formation formation;
  for (std::size_t i = 0; i < formation.size(); ++i)
    formation[i] = places_->heroAt(static_cast<int>(i) + 1);
  dispatchEvent(Events::Hero_Controller_HeroProxy_Amend, formation);
}

}  // namespace client
