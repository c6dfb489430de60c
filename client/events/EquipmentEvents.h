#pragma once

#include <optional>

#include "client/events/Event.h"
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
};

struct ChooseGem {
  int socket = 0;
  WireId piece;
  GemId present;  // none: the socket is empty
};

namespace Events {
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipmentInfoView_Show{
    "Equipment_Controller_EquipmentInfoView_Show"};
inline constexpr Event<> Equipment_Controller_EquipInfoView_Close{
    "Equipment_Controller_EquipInfoView_Close"};
// Not built yet.
inline constexpr Event<ChooseGem> Equipment_Controller_UnfoldView_Show{
    "Equipment_Controller_UnfoldView_Show"};
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipUpdateView_Show{
    "Equipment_Controller_EquipUpdateView_Show"};
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipMergeView_Show{
    "Equipment_Controller_EquipMergeView_Show"};
inline constexpr Event<ShowEquipment> Equipment_Controller_EquipRefineView_Show{
    "Equipment_Controller_EquipRefineView_Show"};
}  // namespace Events

}  // namespace client
