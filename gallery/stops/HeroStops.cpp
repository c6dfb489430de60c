#include "client/events/HeroEvents.h"
#include "client/home/HeroListShowView.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

using From = ShowHeroInfo::From;

Stop page(const char* picture, ShowHeroInfo request, Taps taps = "") {
  return {"HeroInfoView", ViewType::dialog,
          open(Events::Hero_Controller_HeroInfoView_Show, request), picture, std::move(taps)};
}

// The formation with its first heroes alone. The last of these stops brings all of them back.
Stop formationOf(int heroes, const char* picture) {
  return {"HeroEmbattleView", ViewType::panel,
          [heroes] {
            static const std::vector<WireId> all = [] {
              std::vector<WireId> ids;
              for (const HeroRecord* hero : DataManager::getFightHeros())
                ids.push_back(hero->userHeroId);
              return ids;
            }();
            for (int i = 0; i < static_cast<int>(all.size()); ++i)
              DataManager::setHeroPos(all[static_cast<std::size_t>(i)], i < heroes ? i + 1 : 0);
            dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
          },
          picture};
}

// As another player's details show him.
HeroRecord somebodyElses() {
  HeroRecord hero = DataManager::getHeroList().front();
  hero.userHeroId = {};
  return hero;
}

}  // namespace

void HeroStops(Stops& tour) {
  tour.inTown.insert(
      tour.inTown.end(),
      {
          {"HeroListView", ViewType::panel, open(Events::Hero_Controller_HeroListView_Show)},
          {"HeroSellView", ViewType::panel, open(Events::Hero_Controller_HeroSell_Show)},
          {"HeroSellView",
           ViewType::panel,
           open(Events::Hero_Controller_HeroSell_Show),
           "hero_sell_chosen",
           {"cell 1", "cell 4"}},
          page("", {.hero = 500}),
          page("hero_texts", {.hero = 500}, "intro_btn"),
          page("hero_relations", {.hero = 500}, "relation_btn"),
          page("hero_relation_of_three", {.hero = 506}, "relation_btn"),
          page("hero_just_recruited", {.hero = 506, .from = From::preview, .greyGrowth = true}),
          page("hero_preview", {.row = HeroRowId(1044),
                                .from = From::preview,
                                .onlyInfo = true,
                                .source = true,
                                .fragments = std::pair(12, 80)}),
          page("hero_as_a_prize", {.row = HeroRowId(1515), .onlyInfo = true, .greyGrowth = true}),
          {"HeroInfoView", ViewType::dialog,
           [] {
             dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                           {.other = somebodyElses(), .from = From::otherPlayer});
           },
           "hero_of_somebody_else"},
          page("hero_in_the_handbook", {.row = HeroRowId(1500),
                                        .from = From::handbook,
                                        .onlyInfo = true,
                                        .greyGrowth = true,
                                        .source = true}),
          {"HeroEmbattleView", ViewType::panel,
           [] {
             dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
             dispatchEvent(Events::Hero_Controller_AlertHeroList, {2});
           },
           "formation_heroes"},
          {"HeroEmbattleView", ViewType::panel,
           [] {
             dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
             dispatchEvent(Events::Hero_Controller_AlertEquipmentList,
                           {.hero = WireId(500), .slot = EquipSlot::weapon});
           },
           "formation_pieces"},
          {"HeroListShowView", ViewType::dialog,
           [showcase = std::make_shared<HeroListShowView>()] {
             showcase->Show();
             showcase->update();
           }},
          formationOf(0, "formation_empty"),
          formationOf(1, "formation_of_one"),
          formationOf(6, "formation_of_six"),
      });
}

}  // namespace gallery
