#pragma once

#include <optional>

#include "client/events/HeroEvents.h"
#include "client/store/Equipment.h"

namespace client {

// A piece whose details are to open.
struct ShowEquipment {
  enum class From { own, otherPlayer, handbook };

  WireId piece;                          // one that the player holds,
  EquipRowId row;                        // or the first of that kind that he holds,
  std::optional<EquipmentRecord> other;  // or one that somebody else holds
  WireId wearer;
  EquipSlot slot = EquipSlot::none;  // where, and whose, another one may be chosen
  int career = 0;
  From from = From::own;
  Turn turn = Turn::none;  // how a growth screen came to it
};

struct ChooseGem {
  int socket = 0;
  WireId piece;
  GemId present;  // none: the socket is empty
};
struct ChangeGem {
  int socket = 0;
  GemId gem;
  WireId piece;
};

// A piece for a place of a hero; without a hero it comes off.
struct DressPiece {
  std::optional<WireId> hero;
  EquipSlot slot = EquipSlot::none;
  WireId piece;
};
struct AdvancePiece {
  enum class Pay { materials = 0, ingots = 1 };
  WireId piece;
  Pay pay = Pay::materials;
};
struct TurnPiece {
  WireId piece;
  EquipRowId into;     // none: whatever comes
  int soulStones = 0;  // that the try takes
};
// A place of a hero that shall get another piece.
struct ReplacePiece {
  WireId hero;
  EquipSlot slot = EquipSlot::none;
};
struct RefinePiece {
  WireId piece;
  int kind = 0;  // of crystal, 1 to 3
  int crystals = 0;
};

namespace Events {
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipmentInfoView_Show{
    "Equipment_Controller_EquipmentInfoView_Show"};
inline constexpr Event<> Equipment_Controller_EquipInfoView_Close{
    "Equipment_Controller_EquipInfoView_Close"};
inline constexpr Event<DressPiece> Equipment_Controller_EquipmentProxy_DressOn{
    "Equipment_Controller_EquipmentProxy_DressOn"};
// The server has sent all pieces anew.
inline constexpr Event<> Equipment_Controller_EquipList_Changed{
    "Equipment_Controller_EquipList_Changed"};
// Gems: the choice for a socket, and what comes of it
inline constexpr Event<ChooseGem> Equipment_Controller_UnfoldView_Show{
    "Equipment_Controller_UnfoldView_Show"};
inline constexpr Event<> Equipment_Controller_EquipInfo_StoneButton{
    "Equipment_Controller_EquipInfo_StoneButton"};
inline constexpr Event<ChangeGem> Equipment_Controller_EquipInfo_AddStone{
    "Equipment_Controller_EquipInfo_AddStone"};
inline constexpr Event<ChangeGem> Equipment_Controller_EquipInfo_RemoveStone{
    "Equipment_Controller_EquipInfo_RemoveStone"};
// Levels, qualities and refining. A switch lets open details follow.
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipSwitch{
    "Equipment_Controller_EquipSwitch"};
inline constexpr Event<> Equipment_Controller_EquipUpdataView_Close{
    "Equipment_Controller_EquipUpdataView_Close"};
inline constexpr Event<WireId> Equipment_Controller_Equipment_Update{
    "Equipment_Controller_Equipment_Update"};
inline constexpr Event<WireId> Equipment_Controller_Equipment_Auto_Upgrade{
    "Equipment_Controller_Equipment_Auto_Upgrade"};
inline constexpr Event<AdvancePiece> Equipment_Controller_Equipment_Merge{
    "Equipment_Controller_Equipment_Merge"};
inline constexpr Event<ShowDropPlaces> Equipment_Controller_MaterialView_Show{
    "Equipment_Controller_MaterialView_Show"};
inline constexpr Event<RefinePiece> Equipment_Controller_EquipRefineView_Refine{
    "Equipment_Controller_EquipRefineView_Refine"};
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipUpdateView_Show{
    "Equipment_Controller_EquipUpdateView_Show"};
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipMergeView_Show{
    "Equipment_Controller_EquipMergeView_Show"};
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipRefineView_Show{
    "Equipment_Controller_EquipRefineView_Show"};
// Soul refining, which makes another piece of it
inline constexpr Event<WireId> Equipment_Controller_EvolveView_Show{
    "Equipment_Controller_EvolveView_Show"};
inline constexpr Event<TurnPiece> Equipment_Controller_Equip_Evolve{
    "Equipment_Controller_Equip_Evolve"};
inline constexpr Event<ReplacePiece> Equipment_Controller_EquipmentListOfReplaceView_Show{
    "Equipment_Controller_EquipmentListOfReplaceView_Show"};
}  // namespace Events

}  // namespace client
