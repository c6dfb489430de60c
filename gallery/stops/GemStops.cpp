#include "client/events/FusionEvents.h"
#include "client/events/StoneShopEvents.h"
#include "client/store/PlayerState.h"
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
    log.push_back({{"s", 11001 + 10 * (i % 9) + i % 4}, {"t", 900 + i}, {"g", i ? 5 : 98765432}});
  const Json open = Json::array({{{"g", 2}}, {{"g", 3}}, {{"g", 4}}, {{"g", 5}}});
  return {{"bo", {{"os", open}, {"ps", gems}, {"auto", {1, 2}}, {"log", log}}}};
}

// What the player has from this stop on.
enum class Has { hisOwn, nothing, muchOfAll };
std::function<void()> with(Has what, const std::function<void()>& open) {
  return [=] {
    BagState& bag = DataManager::current().bag;
    static const BagState his = bag;
    bag = what == Has::nothing ? BagState{} : his;
    DataManager::saveUserInfoGold(what == Has::muchOfAll ? 987'654'321 : 12860);
    if (what == Has::muchOfAll) {
      bag.tools[KnownItem::protectCharm] = 98'765'432;
      for (const auto& row : StaticDataManager::tables().stones.rows())
        bag.gems[row.stoneId] = 98'765'432;
    }
    open();
  };
}

}  // namespace

void GemStops(Stops& tour) {
  constexpr ViewType panel = ViewType::panel, dialog = ViewType::dialog;
  const auto altar = open(Events::StoneShop_Controller_StoneShopView_Show);
  const auto furnace = open(Events::Stonefusion_Controller_StonefusionView_Show);
  const auto charms = open(Events::Fusion_Controller_FusionView_Show);
  const std::map<std::string, Json> busy{{"Gem.show", busyAltar()}};
  const std::map<std::string, Json> sold{
      {"Gem.open", {{"stId", 11035}, {"dates", 1}, {"price", 98765432}}}};
  const std::map<std::string, Json> fused{{"Stone.upgradeStone", {{"sc", 1}, {"sid", 11002}}}};
  const std::map<std::string, Json> broken{{"Stone.upgradeStone", {{"sc", 0}}}};
  const std::vector<Stop> stops = {
      {"StoneShopView", panel, altar},
      {"StoneShopView",
       panel,
       altar,
       "altar_after_prayers",
       {"step_1_btn", "step_1_btn", "step_1_btn", "step_1_btn", "step_1_btn"}},
      {"StoneShopView", panel, altar, "altar_brings_a_gem", "step_1_btn", 5, 0},
      {"StoneShopView", panel, altar, "altar_full", "", 25, 0, busy},
      {"StoneShopView", panel, with(Has::muchOfAll, altar), "altar_sells_at_once", "step_1_btn", 8,
       0, sold},
      {"StoneShopHelperView", dialog, with(Has::hisOwn, altar), "", {"helper_btn", "icon_2_btn"}},
      {"StoneShopLawView", dialog, altar, "", "law_btn"},
      {"StoneShopRecordView", dialog, altar, "altar_sold_nothing", "record_btn"},
      {"StoneShopRecordView", dialog, altar, "altar_sold_much", "record_btn", 25, 0, busy},
      {"CommonTipsView", ViewType::warn, altar, "altar_break_through", "break_btn"},
      {"StonefusionView", panel, furnace},
      {"FusionPopupView", dialog, furnace, "gem_picker", "add_1_btn"},
      {"FusionPopupView", dialog, with(Has::muchOfAll, furnace), "gem_picker_much", "add_1_btn"},
      {"StonefusionView",
       panel,
       with(Has::hisOwn, furnace),
       "gems_chosen",
       {"add_1_btn", "cell 1"}},
      {"StonefusionView",
       panel,
       furnace,
       "gems_fused",
       {"add_1_btn", "cell 1", "fusion_btn"},
       22,
       0,
       fused},
      {"FusionPopupView", dialog, with(Has::nothing, charms), "no_gems_of_a_kind",
       "icon_frame1_btn"},
      {"FusionPopupView", dialog, with(Has::muchOfAll, charms), "much_of_each_kind",
       "icon_frame1_btn"},
      {"FusionView",
       panel,
       charms,
       "fusion_of_the_best",
       {"icon_frame1_btn", "cell 2", "chose_no_btn"}},
      {"FusionView", panel, with(Has::hisOwn, charms)},
      {"FusionPopupView", dialog, charms, "gems_by_kind", "icon_frame1_btn"},
      {"FusionView", panel, charms, "fusion_with_charms", {"stone_att_btn", "protect_frame_btn"}},
      {"FusionView", panel, charms, "fusion_without_charms", "stone_att_btn"},
      {"FusionView",
       panel,
       charms,
       "charms_succeeded",
       {"stone_att_btn", "combine_btn"},
       75,
       0,
       fused},
      {"FusionView",
       panel,
       charms,
       "charms_failed",
       {"stone_hp_btn", "combine_btn"},
       85,
       0,
       broken}};
  tour.inTown.insert(tour.inTown.end(), stops.begin(), stops.end());
}

}  // namespace gallery
