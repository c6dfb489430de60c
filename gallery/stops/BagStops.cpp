#include <algorithm>
#include <optional>
#include <tuple>

#include "client/events/BagEvents.h"
#include "client/events/StonefusionEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

Drop someOfAll(int most) {
  Drop drop;
  const auto& state = DataManager::getEquipmentList();
  drop.heroes = {DataManager::getHeroList().front()};
  drop.tools = {{ItemType::material, 100006, 12}, {ItemType::fragment, 52031, 98765432}};
  drop.pieces = {state.front()};
  drop.gems = {{GemId(11003), 2}};
  drop.copper = 1234567;
  if (most > 5) return drop;
  drop.heroes.clear();
  drop.gems.clear();
  drop.pieces.clear();
  return drop;
}

// What the player has in his bags for some stops.
void hisOwn(PlayerState& /*player*/) {}
void nothing(PlayerState& player) {
  player.bag = {};
  player.equipment.clear();
}

// The largest numbers on the longest names.
void muchOfAll(PlayerState& player) {
  player.bag = {};
  player.equipment.resize(5);
  for (const auto& row : StaticDataManager::tables().equipment.rows()) {
    if (row.equipName.size() < 15 || row.equipStar < 4 || player.equipment.size() > 9) continue;
    player.equipment.push_back({.userEquipID = row.equipId.value,
                                .equipId = row.equipId,
                                .equipType = row.equipType,
                                .equipLevel = 60,
                                .basePhysicAttack = 98'765'432,
                                .basePhysicDefense = 98'765'432,
                                .baseLife = 98'765'432,
                                .recyclePrice = 98'765'432});
  }
  for (const auto& row : StaticDataManager::tables().tools.rows())
    player.bag.tools[row.toolId.value] = 98'765'432;
  for (const auto& row : StaticDataManager::tables().fragments.rows())
    if (row.name.size() >= 18) player.bag.fragments[row.fragmentId] = 98'765'432;
  for (const auto& row : StaticDataManager::tables().stones.rows())
    player.bag.gems[row.stoneId] = 98'765'432;
}

// Of the fragment with the longest name one is missing, for which a universal one stands in.
void nearlyEnough(PlayerState& player) {
  player.bag.fragments.clear();
  const auto& rows = StaticDataManager::tables().fragments.rows();
  const auto& own = *std::ranges::max_element(
      rows, {}, [](const auto& row) { return row.isUniversal() ? 0 : row.name.size(); });
  player.bag.fragments[own.fragmentId] = own.mergeNeedNum - 1;
  for (const auto& row : rows)
    if (row.isUniversal() && row.mergeToolType == own.mergeToolType && row.star == own.star)
      player.bag.fragments[row.fragmentId] = 12;
}

}  // namespace

void BagStops(Stops& tour) {
  const auto bag = open(Events::Bag_Controller_BagView_Show);
  using Bags = std::pair<BagState, std::vector<EquipmentRecord>>;
  const auto bagWith =
      [bag, own = std::make_shared<std::optional<Bags>>()](void (*change)(PlayerState&)) {
        return [=] {
          PlayerState& player = DataManager::current();
          if (!*own) *own = Bags{player.bag, player.equipment};
          std::tie(player.bag, player.equipment) = **own;
          change(player);
          bag();
        };
      };
  const auto thing = [](ItemType type, int id) {
    return open(Events::Bag_Controller_StuffInfoView_Show, ItemRef{type, id, 1});
  };
  tour.inTown.insert(
      tour.inTown.end(),
      {{"OpenBoxView", ViewType::dialog,
        [] { dispatchEvent(Events::Bag_Controller_BagView_OpenBox, someOfAll(6)); }, "reward_many"},
       {"OpenBoxView", ViewType::dialog,
        [] { dispatchEvent(Events::Bag_Controller_BagView_OpenBox, someOfAll(3)); }, "reward_few"},
       {"BagView", ViewType::panel, bagWith(nothing), "bag_empty"},
       {"BagView", ViewType::panel, bag, "bag_without_gems", "togglebar4"},
       {"BagSellView", ViewType::panel, open(Events::Bag_Controller_BagSellView_Show),
        "no_pieces_to_sell"},
       {"StoneSellView", ViewType::panel, open(Events::Bag_Controller_StoneSellView_Show),
        "no_gems_to_sell"},
       {"FusionPopupView", ViewType::dialog,
        open(Events::Stonefusion_Controller_StonefusionView_Show), "no_gems_to_fuse", "add_1_btn"},
       {"BagView", ViewType::panel, bagWith(muchOfAll), "room_for_pieces"},
       {"BagView", ViewType::panel, bag, "much_of_items", "togglebar2"},
       {"BagView", ViewType::panel, bag, "much_of_gems", "togglebar4"},
       {"BagView", ViewType::panel, bag, "much_of_fragments", "togglebar5"},
       {"StoneSellView",
        ViewType::panel,
        open(Events::Bag_Controller_StoneSellView_Show),
        "much_of_gems_to_sell",
        {"cell 1"}},
       {"BagSellView",
        ViewType::panel,
        open(Events::Bag_Controller_BagSellView_Show),
        "much_of_pieces_to_sell",
        {"cell 1", "cell 2", "cell 3"}},
       {"ConsumeWarnView",
        ViewType::dialog,
        bagWith(nearlyEnough),
        "merge_asks",
        {"togglebar5", "cell 2/merge_btn"}},
       {"BagView", ViewType::panel, bagWith(hisOwn), "bag_equipment"},
       {"BagView", ViewType::panel, bag, "bag_items", "togglebar2"},
       {"BagView", ViewType::panel, bag, "bag_materials", "togglebar3"},
       {"BagView", ViewType::panel, bag, "bag_gems", "togglebar4"},
       {"BagView", ViewType::panel, bag, "bag_fragments", "togglebar5"},
       {"ToolInfoView", ViewType::dialog, bag, "item_use", {"togglebar2", "cell 1"}},
       {"ToolInfoView", ViewType::dialog,
        [] {
          const auto card = DataManager::getToolByType({ItemType::prizeCard}).front();
          dispatchEvent(Events::Bag_Controller_ToolInfoView_Show,
                        {card.row->type, card.row->toolId.value, 1});
        },
        "prize_card_use"},
       {"OpenBoxView", ViewType::dialog, bag, "chest_opened", {"togglebar2", "cell 5/use_btn"}},
       {"BagSellView",
        ViewType::panel,
        open(Events::Bag_Controller_BagSellView_Show),
        "pieces_sold",
        {"cell 1", "cell 4"}},
       {"StoneSellView",
        ViewType::panel,
        open(Events::Bag_Controller_StoneSellView_Show),
        "gems_sold",
        {"cell 1", "cell 1", "cell 2"}},
       {"StuffInfoView", ViewType::dialog, thing(ItemType::equipment, 20055), "info_piece"},
       {"StuffInfoView", ViewType::dialog, thing(ItemType::material, 100006), "info_material"},
       {"StuffInfoView", ViewType::dialog, thing(ItemType::hero, 1044), "info_hero"},
       {"StuffInfoView", ViewType::dialog, thing(ItemType::copper, 0), "info_money"},
       {"StuffInfoView", ViewType::dialog, thing(ItemType::chest, 999'999), "info_unknown"},
       {"FragmentInfoView", ViewType::dialog,
        open(Events::Bag_Controller_FragmentInfoView_Show, ShowFragment{52031, {}})},
       {"FragmentInfoView", ViewType::dialog,
        open(Events::Bag_Controller_FragmentInfoView_Show, ShowFragment{0, EquipRowId(20035)}),
        "handbook_piece"},
       {"GetFragmentWayView", ViewType::dialog,
        [] {
          const auto* row = StaticDataManager::getFragmentById(52211);
          dispatchEvent(Events::Bag_Controller_GetFragmentWayView_show,
                        {.fragment = 52211, .places = row->forceInfo});
        }},
       {"StoneInfoView", ViewType::dialog,
        open(Events::Bag_Controller_StoneInfoView_Show, ShowGem{GemId(11003)})},
       {"StoneInfoView", ViewType::dialog,
        open(Events::Bag_Controller_StoneInfoView_Show, ShowGem{GemId(11006), true}),
        "handbook_gem"}});
}

}  // namespace gallery
