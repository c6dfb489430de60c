#pragma once

#include <optional>
#include <utility>

#include "client/events/Event.h"
#include "client/store/Heroes.h"

namespace client {

// Whose details are to open, from where, and what may be done there.
struct ShowHeroInfo {
  enum class From { own, preview, otherPlayer, handbook };

  WireId hero;                      // one that the player holds,
  std::optional<HeroRecord> other;  // one that somebody else holds,
  HeroRowId row;                    // or one as the tables have him
  From from = From::own;
  bool onlyInfo = false;                         // no growth buttons,
  bool greyGrowth = false;                       // or none that work
  bool source = false;                           // a button tells where he comes from
  std::optional<std::pair<int, int>> fragments;  // held and needed
};

struct AdvanceHero {
  enum class Step { preview = 1, take = 2 };
  Step step = Step::preview;
  WireId hero;
};
namespace Events {
inline constexpr Event<> Hero_Controller_HeroListView_Show{"Hero_Controller_HeroListView_Show"};
inline constexpr Event<> Hero_Controller_HeroListRefresh{"Hero_Controller_HeroListRefresh"};
inline constexpr Event<ShowHeroInfo> Hero_Controller_HeroInfoView_Show{
    "Hero_Controller_HeroInfoView_Show"};
inline constexpr Event<AdvanceHero> Hero_Controller_HeroProxy_Advance{
    "Hero_Controller_HeroProxy_Advance"};
// Not built yet.
inline constexpr Event<> Hero_Controller_HeroSell_Show{"Hero_Controller_HeroSell_Show"};
inline constexpr Event<> Hero_Controller_HeroEmbattleView_Show{
    "Hero_Controller_HeroEmbattleView_Show"};
inline constexpr Event<WireId> Hero_Controller_HeroUpdataView_Show{
    "Hero_Controller_HeroUpdataView_Show"};
// Another piece for that hero is to be chosen in the formation.
inline constexpr Event<WireId> Hero_Controller_AlertEquipmentList{
    "Hero_Controller_AlertEquipmentList"};
inline constexpr Event<WireId> Hero_Controller_HeroUpgradeView_Show{
    "Hero_Controller_HeroUpgradeView_Show"};
}  // namespace Events

}  // namespace client
