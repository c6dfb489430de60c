#include "client/events/HeroEvents.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

void HeroStops(Stops& tour) {
  tour.inTown.insert(
      tour.inTown.end(),
      {
          {"HeroListView", ViewType::panel, open(Events::Hero_Controller_HeroListView_Show)},
          {"HeroInfoView", ViewType::dialog,
           open(Events::Hero_Controller_HeroInfoView_Show, ShowHeroInfo{.hero = 500})},
          {"HeroInfoView", ViewType::dialog,
           open(Events::Hero_Controller_HeroInfoView_Show,
                ShowHeroInfo{.row = HeroRowId(1044),
                             .from = ShowHeroInfo::From::preview,
                             .onlyInfo = true,
                             .source = true,
                             .fragments = std::pair(12, 80)}),
           "hero_preview"},
          {"HeroInfoView", ViewType::dialog,
           open(Events::Hero_Controller_HeroInfoView_Show, ShowHeroInfo{.hero = 500}),
           "hero_relations", "relation_btn"},
          {"HeroEmbattleView", ViewType::panel,
           open(Events::Hero_Controller_HeroEmbattleView_Show)},
          {"HeroEmbattleView", ViewType::panel,
           [] {
             dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
             dispatchEvent(Events::Hero_Controller_AlertHeroList, {2});
           },
           "formation_heroes"},
          {"HeroEmbattleView",
           ViewType::panel,
           [] {
             dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
             dispatchEvent(Events::Hero_Controller_AlertEquipmentList,
                           {.hero = WireId(500), .slot = EquipSlot::weapon});
           },
           "formation_pieces"},
      });
}

}  // namespace gallery
