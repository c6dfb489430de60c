#include "client/events/HeroEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

void heroAtTheTop() {
  for (const HeroRecord& hero : DataManager::getHeroList())
    if (hero.row().color == 9)
      return dispatchEvent(Events::Hero_Controller_HeroUpgradeView_Show, WireId(hero.userHeroId));
}

// Somebody who needs copies of himself for the next star.
void heroBeforeAStar(int id) {
  HeroRecord hero = *DataManager::getHeroById(id);
  while (hero.stageEvent() != HeroRecord::StageEvent::breakThrough) ++hero.stage;
  hero.stageExp = 0;
  DataManager::UpdateHeroInfo(writeRecord(hero));
  dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Show, hero.userHeroId);
}

}  // namespace

void GrowthStops(Stops& tour) {
  const auto node = [](int id, int hero) { return HeroNode{NodeId(id), WireId(hero)}; };
  tour.inTown.insert(
      tour.inTown.end(),
      {
          {"HeroUpdataView", ViewType::dialog,
           open(Events::Hero_Controller_HeroUpdataView_Show, WireId(502))},
          {"HeroUpdataView",
           ViewType::dialog,
           open(Events::Hero_Controller_HeroUpdataView_Show, WireId(505)),
           "hero_gains_a_level",
           {"update_btn"},
           8,
           6},
          {"HeroUpgradeView", ViewType::dialog,
           open(Events::Hero_Controller_HeroUpgradeView_Show, WireId(502))},
          {"HeroUpgradeView", ViewType::dialog, heroAtTheTop, "hero_at_the_top"},
          {"HeroNodeInfoView",
           ViewType::dialog,
           open(Events::Hero_Controller_HeroUpgradeView_Show, WireId(504)),
           "",
           {"ring/node 5"}},
          {"HeroNodeMaterialView",
           ViewType::dialog,
           open(Events::Hero_Controller_HeroUpgradeView_Show, WireId(504)),
           "",
           {"ring/node 6", "material_1_btn"}},
          {"QuickLightView", ViewType::dialog,
           open(Events::Hero_Controller_QuikLightShow, node(305, 504))},
          {"HeroNodeDetailView", ViewType::dialog,
           open(Events::Hero_Controller_HeroNodeDetailView_Show, node(301, 504))},
          {"RemindView", ViewType::dialog,
           open(Events::Meridian_Controller_RemindView_Show,
                ShowShortage{.what = Shortage::martialSouls})},
          {"RemindView", ViewType::dialog,
           open(Events::Meridian_Controller_RemindView_Show,
                ShowShortage{.what = Shortage::purpleCrystal}),
           "shortage_of_crystals"},
          {"MeridianView", ViewType::dialog,
           open(Events::Meridian_Controller_MeridianView_Show, WireId(501))},
          {"MeridianView",
           ViewType::dialog,
           open(Events::Meridian_Controller_MeridianView_Show, WireId(501)),
           "open_a_node",
           {"open_node_btn"}},
          {"MeridianView",
           ViewType::dialog,
           open(Events::Meridian_Controller_MeridianView_Show, WireId(501)),
           "raise_a_node",
           {"nodes/sheet/node 1"}},
          {"SunStoneView", ViewType::dialog,
           open(Events::Meridian_Controller_SunStoneView_Show, false)},
          {"SunStoneView", ViewType::dialog,
           open(Events::Meridian_Controller_SunStoneView_Show, true), "stone_is_open"},
          {"HeroUpgradeView",
           ViewType::dialog,
           open(Events::Hero_Controller_HeroUpgradeView_Show, WireId(504)),
           "all_nodes_lit",
           {"ring/node 3", "light_btn", "ring/node 4", "light_btn", "ring/node 5", "light_btn",
            "ring/node 6", "light_btn"},
           70},
          {"NeedWarnView", ViewType::dialog, open(Events::Hero_Controller_NeedNotice)},
          {"UpgradeStarView", ViewType::dialog,
           open(Events::UpgradeStar_Controller_UpgradeStarView_Show, WireId(500))},
          {"UpgradeStarView",
           ViewType::dialog,
           open(Events::UpgradeStar_Controller_UpgradeStarView_Show, WireId(505)),
           "swallow_some",
           {"multiple_chose_btn"}},
          {"UpgradeStarView",
           ViewType::dialog,
           open(Events::UpgradeStar_Controller_UpgradeStarView_Show, WireId(500)),
           "swallow_fragments",
           {"togglebar1"}},
          {"UpgradeStarView", ViewType::dialog,
           open(Events::UpgradeStar_Controller_UpgradeStarView_Show, WireId(502)), "star_not_yet"},
          {"UpgradeStarView", ViewType::dialog, [] { heroBeforeAStar(500); }, "break_through",
           "cell 1"},
          {"UpgradeStarView", ViewType::dialog, [] { heroBeforeAStar(505); },
           "break_through_alone"},
      });
}

}  // namespace gallery
