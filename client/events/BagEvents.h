#pragma once

#include "client/events/Event.h"
#include "client/tables/Ids.h"

namespace client {

struct Drop;

// A thing whose information is to open.
struct ItemInfoRecord {
  ItemRef item;
  int id = 0;  // of a fragment: what it becomes
  int num = 0;
  int needNum = 0;
  bool isFragment = false;
};

namespace Events {
inline constexpr Event<Drop> Bag_Controller_BagView_OpenBox{"Bag_Controller_BagView_OpenBox"};
inline constexpr Event<ItemInfoRecord> Bag_Controller_FragmentInfoView_Show{
    "Bag_Controller_FragmentInfoView_Show"};
inline constexpr Event<ItemInfoRecord> Bag_Controller_StuffInfoView_Show{
    "Bag_Controller_StuffInfoView_Show"};
inline constexpr Event<> Bag_Controller_BagSellView_Show{"Bag_Controller_BagSellView_Show"};
inline constexpr Event<> Bag_Controller_BagView_RefreshBag{"Bag_Controller_BagView_RefreshBag"};
inline constexpr Event<> Bag_Controller_BagView_Show{"Bag_Controller_BagView_Show"};
}  // namespace Events

}  // namespace client
