#pragma once

#include "client/events/Event.h"
#include "client/store/Record.h"
#include "client/tables/Ids.h"

namespace client {

// The gem altar has five steps, from 1, of which each may open another one.
struct PrayAt {
  int step = 1;
};

// A gem that lies in the altar.
struct AltarGem {
  GemId gem;
  WireId stamp;  // tells it from its like

  bool operator==(const AltarGem&) const = default;
};

// Whether gems of a level, 1 to 4, are sold as soon as they come.
struct SellAtOnce {
  int level = 1;
  bool on = false;
};

// A gem that was sold when it came.
struct SoldGem {
  GemId gem;
  WireId stamp;
  int pills = 0;
};

namespace Events {
inline constexpr Event<> StoneShop_Controller_StoneShopView_Show{
    "StoneShop_Controller_StoneShopView_Show"};
inline constexpr Event<PrayAt> StoneShop_Controller_Proxy_RequestStone{
    "StoneShop_Controller_Proxy_RequestStone"};
inline constexpr Event<AltarGem> StoneShop_Controller_Proxy_GetStone{
    "StoneShop_Controller_Proxy_GetStone"};
inline constexpr Event<> StoneShop_Controller_Proxy_GetAllStone{
    "StoneShop_Controller_Proxy_GetAllStone"};
// Opens the fourth step for ingots.
inline constexpr Event<> StoneShop_Controller_StoneShopView_BuyStep{
    "StoneShop_Controller_StoneShopView_BuyStep"};
inline constexpr Event<std::vector<SoldGem>> StoneShop_Controller_StoneShopRecordView_Show{
    "StoneShop_Controller_StoneShopRecordView_Show"};
inline constexpr Event<> StoneShop_Controller_StoneShopLawView_Show{
    "StoneShop_Controller_StoneShopLawView_Show"};
inline constexpr Event<> StoneShop_Controller_StoneShopHelperView_Show{
    "StoneShop_Controller_StoneShopHelperView_Show"};
inline constexpr Event<SellAtOnce> StoneShop_Controller_StoneShopHelperView_Setting{
    "StoneShop_Controller_StoneShopHelperView_Setting"};
}  // namespace Events

}  // namespace client
