#include <fmt/format.h>

#include "client/events/GuideEvents.h"
#include "client/events/Request.h"
#include "client/guide/GuideSteps.h"
#include "gallery/Lessons.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

void GuideStops(Stops& tour) {
  using namespace Events;  // NOLINT(google-build-using-namespace): a table of them
  tour.inTown.push_back(
      {"NewModuleGuideView", ViewType::guide, open(Guide_Controller_NewModuleGuideView_Show, 8)});
  for (const GuideStep& step : guideSteps())  // the first thing that each shows
    tour.inTown.push_back({"CommonUseGuideView", ViewType::guide,
                           [id = step.id] { beginLesson(id); },
                           fmt::format("lesson_{:02}", step.id)});
  // Up to the choice of a name.
  tour.beforeTown.push_back(
      {.view = "OpeningaAnimationView",
       .type = ViewType::panel,
       .open = open(Guide_Controller_OpeningaAnimationView_Show, ServerMessage()),
       .picture = "opening",
       .ticks = 45,
       .film = 48,
       .filmTicks = 45,
       .filmTaps = true});
}

}  // namespace gallery
