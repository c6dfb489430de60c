/*
 * Registers the stops for looking at, upgrading, evolving, replacing and refining a piece of
 * equipment. Each opener carries its payload with fixed ids, and a few stops go on by a tap.
 */
#include "client/events/EquipmentEvents.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

// The ids are literals, so the player data in use has to contain pieces 700, 706, 719 and 725 and
// the wearers 500, 502 and 504. Piece 719 is shown without naming a wearer, which leaves that
// field at its default.
void EquipmentStops(Stops& tour) {
  // View and event names need not match: UnfoldView comes from the info event plus the tap on
  // "togglebar2", and MaterialInfoView from the merge event plus a tap on the first material.
  // Where two strings follow the opener, the first is the picture and the second the tap.
  tour.inTown.insert(
      tour.inTown.end(),
      {
          {"EquipInfoView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipmentInfoView_Show,
                ShowEquipment{.piece = 706, .wearer = 504})},
          {"EquipInfoView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipmentInfoView_Show,
                ShowEquipment{.piece = 706, .wearer = 504}),
           "piece_relation", "relation_btn"},
          {"EquipInfoView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipmentInfoView_Show, ShowEquipment{.piece = 719}),
           "locked_sockets"},
          {"UnfoldView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipmentInfoView_Show,
                ShowEquipment{.piece = 700, .wearer = 500}),
           "choose_a_gem", "togglebar2"},
          {"EquipUpdateView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipUpdateView_Show,
                ShowEquipment{.piece = 706, .wearer = 502})},
          {"EquipUpgradeView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipMergeView_Show,
                ShowEquipment{.piece = 706, .wearer = 502})},
          {"MaterialInfoView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipMergeView_Show,
                ShowEquipment{.piece = 706, .wearer = 502}),
           "material", "materials/material 1"},
          {"EquipEvolveView", ViewType::dialog,
           open(Events::Equipment_Controller_EvolveView_Show, WireId(725))},
          {"EquipmentListOfReplaceView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipmentListOfReplaceView_Show,
                ReplacePiece{.hero = 500, .slot = EquipSlot::weapon})},
          {"EquipRefineView", ViewType::dialog,
           open(Events::Equipment_Controller_EquipRefineView_Show,
                ShowEquipment{.piece = 706, .wearer = 502})},
      });
}

}  // namespace gallery
