#include "client/events/AchievementEvents.h"
#include "client/events/ActivitiesEvents.h"
#include "client/events/CarnivalEvents.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/SevenDayEvents.h"
#include "client/store/Tasks.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

constexpr auto& events = Events::Activities_Controller_ActivitiesView_Show;

TaskRecord achieved() {
  TaskRecord task;
  task.taskName = "剧情获胜五十场";
  task.taskType = 1;
  return task;
}

}  // namespace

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
        {"cell 1/receive_btn"}},
       {"AchievementView", ViewType::panel,
        open(Events::Achievement_Controller_AchievementView_Show)},
       {"FinishAchieveView", ViewType::warn,
        open(Events::Achievement_Controller_FinishAchieve_Show, achieved()), "", "", 70},
       {"CarnivalView", ViewType::dialog, open(Events::Carnival_Controller_CarnivalView_Show)},
       {"FormView",
        ViewType::dialog,
        open(Events::Carnival_Controller_CarnivalView_Show),
        "",
        {"cell 1/receive_btn"}},
       {"ActivitiesView", ViewType::panel, open(events)},
       {"ActivitiesView", ViewType::panel, open(events), "events_recharge", {"tabs/choice 2"}},
       {"ActivitiesView", ViewType::panel, open(events), "events_single", {"tabs/choice 3"}},
       {"ActivitiesView", ViewType::panel, open(events), "events_draws", {"tabs/choice 4"}},
       {"ActivitiesView", ViewType::panel, open(events), "events_words", {"tabs/choice 5"}},
       {"ActivitiesView", ViewType::panel, open(events), "events_spending", {"tabs/choice 6"}}});
}

}  // namespace gallery
