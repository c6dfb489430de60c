#include "client/events/EquipmentEvents.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

void EquipmentStops(Stops& tour) {
  tour.inTown.insert(tour.inTown.end(),
                     {
                         {"EquipInfoView", ViewType::dialog,
                          open(Events::Equipment_Controller_EquipmentInfoView_Show,
                               ShowEquipment{.piece = 706, .wearer = 504})},
                         {"EquipInfoView", ViewType::dialog,
                          open(Events::Equipment_Controller_EquipmentInfoView_Show,
                               ShowEquipment{.piece = 706, .wearer = 504}),
                          "piece_relation", "relation_btn"},
                     });
}

}  // namespace gallery
