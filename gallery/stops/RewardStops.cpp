#include "client/events/EverydaytaskEvents.h"
#include "client/events/SevenDayEvents.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

void RewardStops(Stops& tour) {
  tour.inTown.insert(
      tour.inTown.end(),
      {{"EverydaytaskView", ViewType::panel,
        open(Events::Everydaytask_Controller_EverydaytaskView_Show)},
       {"SevenDayView", ViewType::dialog, open(Events::SevenDay_Controller_SevenDayView_Show)},
       {"SevenDayView",
        ViewType::dialog,
        open(Events::SevenDay_Controller_SevenDayView_Show),
        "seven_days_claimed",
        {"cell 1/receive_btn"}}});
}

}  // namespace gallery
