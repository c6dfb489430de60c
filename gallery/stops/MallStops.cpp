#include "client/events/MallEvents.h"
#include "client/events/PkEvents.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

void MallStops(Stops& tour) {
  tour.inTown.insert(
      tour.inTown.end(),
      {{"MallView", ViewType::panel, open(Events::Mall_Controller_MallView_Show)},
       {"MallPopupView", ViewType::dialog, open(Events::Mall_Controller_MallPopupView_Show, 101)},
       {"MallPopupView",
        ViewType::dialog,
        open(Events::Mall_Controller_MallPopupView_Show, 112),
        "buy_for_copper",
        {"plus_ten_btn"}},
       {"ExchangeView", ViewType::dialog, open(Events::Pk_Controller_ExchangeView_Show)}});
}

}  // namespace gallery
