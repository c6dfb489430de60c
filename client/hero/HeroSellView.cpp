#include "client/hero/HeroSellView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/HeroPictures.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Stars.h"
#include "client/components/Toast.h"
#include "client/core/Alert.h"
#include "client/events/HeroEvents.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/store/HeroChoice.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Lists.h"

namespace client {
namespace {

void showHero(ScrollItem& cell, const HeroRecord& hero) {
  const Vec2 place = cell.node("icon").position();
  const auto icon = cell.add<HeroIcon>(hero);
  icon->setPosition(place);
  icon->setScale(0.85F);
  const auto stars = cell.add<StarListUI>(hero.heroStar(), 1.F, -7.F, hero.row().isSuper);
  stars->align(Align::center);
  stars->setPosition(place + Vec2{-4, 80});
  cell.text("name", hero.row().heroName);
  cell.textColor("name", nameColor(hero.row().color));
  tintForName(cell.node("name_bg"), nameColor(hero.row().color));
  cell.text("hero_jiangshan", std::to_string(hero.sellOrders));
}

}  // namespace

HeroSellView::HeroSellView() : View("HeroSellView", "hero.HeroSellUI", ViewType::panel) {
  manner_.listEntrance = true;
}

void HeroSellView::initUI() {
  chosen_.clear();
  bindBack(panel().button("back_btn"));
  panel().button("sell_btn").onTap([this] { sell(); });
}

void HeroSellView::update() {
  HeroList spare = DataManager::getSellHeroList();
  HeroListSorter::StarColorLevelIdAsc(spare);
  auto heroes = copiesOf(spare);
  // Ticks on heroes who are gone, or fight by now, fall away.
  std::erase_if(chosen_, [&](const WireId& id) {
    return std::ranges::find(heroes, id, &HeroRecord::userHeroId) == heroes.end();
  });
  showTotal();
  panel().node("null").setVisible(heroes.empty());
  panel().list().fill(
      std::move(heroes),
      [this](ScrollItem& cell, const HeroRecord& hero) {
        showHero(cell, hero);
        cell.node("tick").setVisible(std::ranges::count(chosen_, hero.userHeroId) > 0);
      },
      [this](ScrollItem& cell, const HeroRecord& hero, Vec2) {
        toggle(hero.userHeroId);
        cell.node("tick").setVisible(std::ranges::count(chosen_, hero.userHeroId) > 0);
      });
}

void HeroSellView::toggle(const WireId& hero) {
  if (std::erase(chosen_, hero) == 0) chosen_.push_back(hero);
  showTotal();
}

void HeroSellView::showTotal() {
  int total = 0;
  for (const WireId& id : chosen_)
    if (const HeroRecord* hero = DataManager::getHeroById(id)) total += hero->sellOrders;
  panel().text("resolve", fmt::format("共计：江山令{}", total));
}

void HeroSellView::sell() {
  if (chosen_.empty()) return Tips("请选择武将");
  const auto send = [this] {
    if (chosen_.empty()) return;  // a new login meanwhile: they are gone
    dispatchEvent(Events::Hero_Controller_HeroProxy_Sell, DismantleHeroes{chosen_});
  };
  const bool precious = std::ranges::any_of(chosen_, [](const WireId& id) {
    const HeroRecord* hero = DataManager::getHeroById(id);
    return hero && hero->heroStar() >= RaiseStar::leastStars;
  });
  if (!precious) return send();
  confirm("您选择中有4星以上的英雄，4星以上英雄可以继续升星，是否确定要分解？", send);
}

}  // namespace client
