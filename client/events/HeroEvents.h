#pragma once

#include <array>
#include <optional>
#include <utility>
#include <vector>

#include "client/events/Event.h"
#include "client/events/Turn.h"
#include "client/store/Equipment.h"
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
  Turn turn = Turn::none;  // how the screen came to him
};

// A node of advancement, to be lit or looked at. Whose it is matters while it is dark.
struct HeroNode {
  NodeId node;
  WireId hero;
};
struct LightNode {
  enum class Pay { materials = 1, ingots = 2 };  // ingots for what is missing
  Pay pay = Pay::materials;
  NodeId node;
  WireId hero;
};
// A material, and the stages that drop it.
struct ShowDropPlaces {
  int item = 0;
  std::vector<DropPlace> places;
};
// Who is chosen when the formation opens; 0: whoever was, or the first.
struct ShowFormation {
  int place = 0;
};
// A hero for a place of the formation; place 0: he leaves it.
struct PlaceHero {
  WireId hero;
  int place = 0;
};
// Who stands on each place; none: nobody.
using Formation = std::array<WireId, 6>;
// Heroes to be taken apart, in the order in which the player chose them.
struct DismantleHeroes {
  std::vector<WireId> heroes;
};
// A place of a hero for which a piece is to be chosen, and what he wears there.
struct ChoosePiece {
  WireId hero;
  EquipSlot slot = EquipSlot::none;
  WireId worn;
};

namespace Events {
inline constexpr Event<> Hero_Controller_HeroListView_Show{"Hero_Controller_HeroListView_Show"};
inline constexpr Event<> Hero_Controller_HeroListRefresh{"Hero_Controller_HeroListRefresh"};
inline constexpr Event<ShowHeroInfo> Hero_Controller_HeroInfoView_Show{
    "Hero_Controller_HeroInfoView_Show"};
inline constexpr Event<AdvanceHero> Hero_Controller_HeroProxy_Advance{
    "Hero_Controller_HeroProxy_Advance"};
// Raising heroes: their level, then the nodes and the step to the next quality
inline constexpr Event<WireId> Hero_Controller_HeroUpdataView_Show{
    "Hero_Controller_HeroUpdataView_Show"};
inline constexpr Event<WireId> Hero_Controller_HeroAutoAdvance{"Hero_Controller_HeroAutoAdvance"};
inline constexpr Event<WireId> Hero_Controller_HeroUpgradeView_Show{
    "Hero_Controller_HeroUpgradeView_Show"};
inline constexpr Event<WireId> Hero_Controller_HeroProxy_Upgrade{
    "Hero_Controller_HeroProxy_Upgrade"};
inline constexpr Event<HeroNode> Hero_Controller_HeroNodeInfoView_Show{
    "Hero_Controller_HeroNodeInfoView_Show"};
inline constexpr Event<HeroNode> Hero_Controller_HeroNodeDetailView_Show{
    "Hero_Controller_HeroNodeDetailView_Show"};
inline constexpr Event<ShowDropPlaces> Hero_Controller_HeroNodeMaterialView_Show{
    "Hero_Controller_HeroNodeMaterialView_Show"};
inline constexpr Event<HeroNode> Hero_Controller_QuikLightShow{"Hero_Controller_QuikLightShow"};
inline constexpr Event<LightNode> Hero_Controller_HeroProxy_LightNode{
    "Hero_Controller_HeroProxy_LightNode"};
inline constexpr Event<> Hero_Controller_NeedNotice{"Hero_Controller_NeedNotice"};
// The formation shows somebody whose values have changed; by his place, 0: any.
inline constexpr Event<int> Hero_Controller_HeroEmbattleView_Update{
    "Hero_Controller_HeroEmbattleView_Update"};
inline constexpr Event<> Hero_Controller_UpdateHeroEmbattleCenter{
    "Hero_Controller_UpdateHeroEmbattleCenter"};
// Equipment has changed that a hero of the formation may wear.
inline constexpr Event<> Hero_Controller_HeroEmbattleView_Update_Port{
    "Hero_Controller_HeroEmbattleView_Update_Port"};
inline constexpr Event<> Hero_Controller_DressSucc{"Hero_Controller_DressSucc"};
inline constexpr Event<> Hero_Controller_HeroSell_Show{"Hero_Controller_HeroSell_Show"};
inline constexpr Event<DismantleHeroes> Hero_Controller_HeroProxy_Sell{
    "Hero_Controller_HeroProxy_Sell"};
inline constexpr Event<ShowFormation> Hero_Controller_HeroEmbattleView_Show{
    "Hero_Controller_HeroEmbattleView_Show"};
// Another piece for that hero is to be chosen in the formation.
inline constexpr Event<ShowFormation> Hero_Controller_AlertHeroList{
    "Hero_Controller_AlertHeroList"};
inline constexpr Event<> Hero_Controller_AlertHeroEmbattle{"Hero_Controller_AlertHeroEmbattle"};
inline constexpr Event<PlaceHero> Hero_Controller_HeroProxy_EmbattleChange{
    "Hero_Controller_HeroProxy_EmbattleChange"};
inline constexpr Event<Formation> Hero_Controller_HeroProxy_Amend{
    "Hero_Controller_HeroProxy_Amend"};
inline constexpr Event<ChoosePiece> Hero_Controller_AlertEquipmentList{
    "Hero_Controller_AlertEquipmentList"};
}  // namespace Events

}  // namespace client
