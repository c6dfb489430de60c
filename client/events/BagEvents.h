#pragma once

#include <utility>
#include <vector>

#include "client/events/Event.h"
#include "client/store/FragmentMerge.h"

namespace client {

struct Drop;

// A fragment, or a piece of equipment as the handbook shows it.
struct ShowFragment {
  int fragment = 0;
  EquipRowId piece;
};
struct ShowGem {
  GemId gem;
  bool fromHandbook = false;  // tells where it can be had, and leads to no fusion
};
// A fragment, and the stages that drop it.
struct ShowFragmentPlaces {
  int fragment = 0;
  std::vector<DropPlace> places;
};
// What is to be sold of each kind of gem.
using GemSale = std::vector<std::pair<GemId, int>>;

namespace Events {
inline constexpr Event<> Bag_Controller_BagView_Show{"Bag_Controller_BagView_Show"};
inline constexpr Event<> Bag_Controller_BagSellView_Show{"Bag_Controller_BagSellView_Show"};
inline constexpr Event<> Bag_Controller_StoneSellView_Show{"Bag_Controller_StoneSellView_Show"};
// Shows what the player has just got; see client/events/ShowReward.h.
inline constexpr Event<Drop> Bag_Controller_BagView_OpenBox{"Bag_Controller_BagView_OpenBox"};

// What there is to know about a thing; client/core/ItemInfo.h chooses among them.
inline constexpr Event<ItemRef> Bag_Controller_StuffInfoView_Show{
    "Bag_Controller_StuffInfoView_Show"};
inline constexpr Event<ItemRef> Bag_Controller_ToolInfoView_Show{
    "Bag_Controller_ToolInfoView_Show"};
inline constexpr Event<ShowFragment> Bag_Controller_FragmentInfoView_Show{
    "Bag_Controller_FragmentInfoView_Show"};
inline constexpr Event<ShowFragmentPlaces> Bag_Controller_GetFragmentWayView_show{
    "Bag_Controller_GetFragmentWayView_show"};
inline constexpr Event<ShowGem> Bag_Controller_StoneInfoView_Show{
    "Bag_Controller_StoneInfoView_Show"};

// What the player holds has changed: the open bag shows it, on its present tab or from the start.
inline constexpr Event<> Bag_Controller_BagView_RefreshBag{"Bag_Controller_BagView_RefreshBag"};
// The tutorial points at the first white mount: it comes to the first place.
inline constexpr Event<> Bag_Controller_BagView_ShowHorse{"Bag_Controller_BagView_ShowHorse"};
inline constexpr Event<> Bag_Controller_BagData_Update_Port{"Bag_Controller_BagData_Update_Port"};

inline constexpr Event<int> Bag_Controller_BagProxy_OpenGiftBox{
    "Bag_Controller_BagProxy_OpenGiftBox"};
inline constexpr Event<int> Bag_Controller_BagData_UserCard{"Bag_Controller_BagData_UserCard"};
inline constexpr Event<std::vector<WireId>> Bag_Controller_BagProxy_Sell{
    "Bag_Controller_BagProxy_Sell"};
inline constexpr Event<FragmentMerge> Bag_Controller_BagView_MergeFragment{
    "Bag_Controller_BagView_MergeFragment"};
inline constexpr Event<GemSale> Bag_Controller_Proxy_StoneSell{"Bag_Controller_Proxy_StoneSell"};
}  // namespace Events

}  // namespace client
