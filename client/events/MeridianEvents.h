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

// A node of a hero's meridian, to be opened or raised by a level.
struct TrainMeridian {
  static constexpr int heroLevel = 20;  // from which on he may
  static constexpr int mostBegun = 4;   // of his meridians
  static constexpr int topLevel = 6;    // of a node

  WireId hero;
  int type = 0;
  int node = 0;
};

namespace Events {
inline constexpr Event<> Meridian_Controller_MeridianView_refreshMoney{
    "Meridian_Controller_MeridianView_refreshMoney"};
inline constexpr Event<WireId> Meridian_Controller_MeridianView_Show{
    "Meridian_Controller_MeridianView_Show"};
inline constexpr Event<> Meridian_Controller_MeridianView_Close{
    "Meridian_Controller_MeridianView_Close"};
inline constexpr Event<TrainMeridian> Meridian_Controller_MeridianProxy_OpenMeridian{
    "Meridian_Controller_MeridianProxy_OpenMeridian"};
inline constexpr Event<TrainMeridian> Meridian_Controller_MeridianProxy_UpdateNode{
    "Meridian_Controller_MeridianProxy_UpdateNode"};
// The stone in the middle; whether the hero's is open.
inline constexpr Event<bool> Meridian_Controller_SunStoneView_Show{
    "Meridian_Controller_SunStoneView_Show"};
// Says where to get what is lacking; screens of all kinds open it.
inline constexpr Event<ShowShortage> Meridian_Controller_RemindView_Show{
    "Meridian_Controller_RemindView_Show"};
}  // namespace Events

}  // namespace client
