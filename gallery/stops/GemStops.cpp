#include "client/events/FusionEvents.h"
#include "client/events/StoneShopEvents.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

// Full, all steps open, and much sold.
Json busyAltar() {
  Json gems = Json::array(), log = Json::array();
  for (int i = 0; i < 21; ++i)
    gems.push_back({{"si", 11001 + 10 * (i % 9) + i % 5}, {"d", 1000 + i}});
  for (int i = 0; i < 50; ++i)
    log.push_back({{"s", 11001 + 10 * (i % 9) + i % 4}, {"t", 900 + i}, {"g", 5}});
  const Json open = Json::array({{{"g", 2}}, {{"g", 3}}, {{"g", 4}}, {{"g", 5}}});
  return {{"bo", {{"os", open}, {"ps", gems}, {"auto", {1, 2}}, {"log", log}}}};
}

}  // namespace

void GemStops(Stops& tour) {
  const auto altar = open(Events::StoneShop_Controller_StoneShopView_Show);
  const std::map<std::string, Json> busy{{"Gem.show", busyAltar()}};
  tour.inTown.insert(
      tour.inTown.end(),
      {{"StoneShopView", ViewType::panel, altar},
       {"StoneShopView",
        ViewType::panel,
        altar,
        "altar_after_prayers",
        {"step_1_btn", "step_1_btn", "step_1_btn", "step_1_btn", "step_1_btn"}},
       {"StoneShopView", ViewType::panel, altar, "altar_brings_a_gem", "step_1_btn", 5, 0},
       {"StoneShopView", ViewType::panel, altar, "altar_full", "", 25, 0, busy},
       {"StoneShopHelperView", ViewType::dialog, altar, "", {"helper_btn", "icon_2_btn"}},
       {"StoneShopLawView", ViewType::dialog, altar, "", {"law_btn"}},
       {"StoneShopRecordView", ViewType::dialog, altar, "altar_sold_nothing", {"record_btn"}},
       {"StoneShopRecordView",
        ViewType::dialog,
        altar,
        "altar_sold_much",
        {"record_btn"},
        25,
        0,
        busy},
       {"CommonTipsView", ViewType::warn, altar, "altar_break_through", {"break_btn"}},
       {"StonefusionView", ViewType::panel,
        open(Events::Stonefusion_Controller_StonefusionView_Show)},
       {"FusionPopupView",
        ViewType::dialog,
        open(Events::Stonefusion_Controller_StonefusionView_Show),
        "gem_picker",
        {"add_1_btn"}},
       {"StonefusionView",
        ViewType::panel,
        open(Events::Stonefusion_Controller_StonefusionView_Show),
        "gems_fused",
        {"add_1_btn", "cell 1", "fusion_btn"},
        8},
       {"FusionView", ViewType::panel, open(Events::Fusion_Controller_FusionView_Show)},
       {"FusionPopupView",
        ViewType::dialog,
        open(Events::Fusion_Controller_FusionView_Show),
        "gems_by_kind",
        {"icon_frame1_btn"}},
       {"FusionView",
        ViewType::panel,
        open(Events::Fusion_Controller_FusionView_Show),
        "fusion_with_charms",
        {"stone_att_btn", "protect_frame_btn"}},
       {"FusionView",
        ViewType::panel,
        open(Events::Fusion_Controller_FusionView_Show),
        "fusion_without_charms",
        {"stone_att_btn"}},
       {"FusionView",
        ViewType::panel,
        open(Events::Fusion_Controller_FusionView_Show),
        "charms_succeeded",
        {"stone_att_btn", "combine_btn"},
        75,
        0,
        {{"Stone.upgradeStone", {{"sc", 1}, {"sid", 11002}}}}},
       {"FusionView",
        ViewType::panel,
        open(Events::Fusion_Controller_FusionView_Show),
        "charms_failed",
        {"stone_hp_btn", "combine_btn"},
        85,
        0,
        {{"Stone.upgradeStone", {{"sc", 0}}}}}});
}

}  // namespace gallery
