#pragma once

#include "client/events/Event.h"
#include "client/store/Record.h"

namespace client {

// What the player lacks.
enum class Shortage {
  none,
  soulPower,
  taiChiStone,
  heroQuality,
  pills,
  greenCrystal,
  blueCrystal,
  purpleCrystal,
  soulStone,
  martialSouls
};
struct ShowShortage {
  Shortage what = Shortage::none;
  WireId hero;  // whose quality it is
};

namespace Events {
// Says where to get what is lacking; screens of all kinds open it.
inline constexpr Event<ShowShortage> Meridian_Controller_RemindView_Show{
    "Meridian_Controller_RemindView_Show"};
inline constexpr Event<> Meridian_Controller_MeridianView_Close{
    "Meridian_Controller_MeridianView_Close"};
inline constexpr Event<> Meridian_Controller_MeridianView_refreshMoney{
    "Meridian_Controller_MeridianView_refreshMoney"};
inline constexpr Event<WireId> Meridian_Controller_MeridianView_Show{
    "Meridian_Controller_MeridianView_Show"};
}  // namespace Events

}  // namespace client
