#include "client/hero/HeroListView.h"

#include <fmt/format.h>

#include "client/components/HeroPictures.h"
#include "client/components/MoreRoom.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Stars.h"
#include "client/events/HeroEvents.h"
#include "client/events/MallEvents.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Heroes.h"
#include "client/store/Profile.h"

namespace client {
namespace {

void showHero(ScrollItem& cell, const HeroRecord& hero) {
  cell.data = hero.userHeroId;
  const Vec2 place = cell.node("icon").position();
  const auto icon = cell.add<HeroIcon>(hero);
  icon->setPosition(place);
  icon->showName(15);
  tintForName(cell.node("name_bg"), nameColor(hero.row().color));
  if (hero.isFighting())
    cell.add<Sprite>("UIHero/heroList/onbattle.png")->setPosition(place + Vec2{24, 38});
  const auto stars = cell.add<StarListUI>(hero.heroStar(), 1.F, -7.F, hero.row().isSuper);
  stars->align(Align::center);
  stars->setPosition(place + Vec2{-4, 62});
}

void offerPlaces(ScrollItem& cell) {
  const Vec2 card = cell.node("good_bg").position();
  offerRoom(cell, "UICommon/expand_hero.png", roomForHeroes).parent()->setPosition(card);
}

}  // namespace

HeroListView::HeroListView() : View("HeroListView", "hero.HeroListUI", ViewType::panel) {
  manner_.listEntrance = true;
}

void HeroListView::initUI() {
  bindBack(panel().button("back_btn"));
  leadsTo(panel().button("sell_btn"), Events::Hero_Controller_HeroSell_Show);
}

void HeroListView::update() {
  HeroList heroes;
  for (const HeroRecord& hero : DataManager::getHeroList()) heroes.push_back(&hero);
  HeroListSorter::PositionLevelStarColorDesc(heroes);
  // Cells are built late: they get heroes of their own, and nobody stands for the offer.
  std::vector<std::optional<HeroRecord>> cells;
  for (const HeroRecord* hero : heroes) cells.emplace_back(*hero);
  if (!cells.empty()) cells.emplace_back();

  panel().text("bag_info", fmt::format("{}/{}", heroes.size(), DataManager::getHeroBagLimit()));
  panel().node("null").setVisible(heroes.empty());
  panel().list().fill(
      std::move(cells),
      [](ScrollItem& cell, const std::optional<HeroRecord>& hero) {
        hero ? showHero(cell, *hero) : offerPlaces(cell);
      },
      [](ScrollItem&, const std::optional<HeroRecord>& hero, Vec2) {
        if (hero)
          dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = hero->userHeroId});
      });
}

}  // namespace client
