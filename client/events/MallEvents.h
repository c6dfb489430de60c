#pragma once

#include "client/events/Event.h"

namespace client {

// Goods that add places to a bag.
inline constexpr int roomForHeroes = 101, roomForEquipment = 102;
inline constexpr int placesInOne = 5;  // of either

struct BuyGoods {
  int good = 0;
  int count = 1;
  int percent = 100;  // of the full price, as the player saw it
};
// Which page of the market is to open.
enum class MallTab { goods = 1, mystery = 2 };
struct ShowMall {
  MallTab tab = MallTab::goods;
};

// Asks heroes of the tavern to join: one, or ten at once.
struct RecruitHeroes {
  static constexpr int thirdWayVip = 10;  // who may use the third kind
  static constexpr int orders = 5;        // pay for one of the first kind, before ingots do

  int kind = 0;
  int times = 1;

  // In ingots; 0: not in that number.
  constexpr int price() const {
    if (times == 1) return kind == 0 ? 50 : kind == 1 ? 300 : 0;
    return times == 10 && (kind == 1 || kind == 2) ? 2700 : 0;
  }
};

namespace Events {
inline constexpr Event<int> Mall_Controller_MallPopupView_Show{
    "Mall_Controller_MallPopupView_Show"};
inline constexpr Event<> Mall_Controller_MallRecuitView_Show{"Mall_Controller_MallRecuitView_Show"};
inline constexpr Event<ShowMall> Mall_Controller_MallView_Show{"Mall_Controller_MallView_Show"};
// Its goods are to be shown, and asked for if need be.
inline constexpr Event<> Mall_Controller_MallView_RefreshMarketList{
    "Mall_Controller_MallView_RefreshMarketList"};
// The market at the mystery shop, for other features.
inline constexpr Event<> Mall_Controller_SecretShowView_Enter{
    "Mall_Controller_SecretShowView_Enter"};
inline constexpr Event<> Mall_Controller_VipInfoView_Show{"Mall_Controller_VipInfoView_Show"};
inline constexpr Event<> Mall_Controller_MallProxy_Receivegift{
    "Mall_Controller_MallProxy_Receivegift"};
inline constexpr Event<RecruitHeroes> Mall_Controller_MallProxy_Recuit{
    "Mall_Controller_MallProxy_Recuit"};
inline constexpr Event<BuyGoods> Mall_Controller_MallProxy_Goods{"Mall_Controller_MallProxy_Goods"};
}  // namespace Events

}  // namespace client
