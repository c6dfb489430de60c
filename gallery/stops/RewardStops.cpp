#include "client/events/AchievementEvents.h"
#include "client/events/ActivitiesEvents.h"
#include "client/events/CarnivalEvents.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/SevenDayEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

constexpr auto& events = Events::Activities_Controller_ActivitiesView_Show;

TaskRecord achieved() {
  TaskRecord task;
  task.taskName = "剧情胜五十场";
  task.taskType = 1;
  return task;
}

// Rows as long as they can be.
Json longSteps() {
  Json steps = Json::array();
  for (int i = 0; i < 5; ++i)
    steps.push_back({{"rid", i + 1},
                     {"pm", 1000000},
                     {"hpm", 1234567},
                     {"ts", 99},
                     {"tlm", 99},
                     {"st", i - 1},
                     {"tls",
                      {{{"tt", 5001}, {"tid", 50491}, {"cnt", 123456}},
                       {{"tt", 3001}, {"tid", 1044}, {"cnt", 1}},
                       {{"tt", 2001}, {"tid", 20033}, {"cnt", 1}},
                       {{"tt", 2}, {"tid", 2}, {"cnt", 12345678}}}}});
  return steps;
}
Json longEvents() {
  std::string words;
  for (int i = 0; i < 6; ++i) words += "活动期间累计充值达到指定数额，即可领取对应奖励。";
  return Json::array({{{"tp", 9},
                       {"tt", "充值送礼之年终大回馈特别活动第三期"},
                       {"desc", words},
                       {"date", "12月22日 00:00 至 12月28日 24:00"},
                       {"tips", words},
                       {"et", 1'800'900'000'000}}});
}
Json longAchievements() {
  Json all = Json::array();
  for (int i = 0; i < 12; ++i)
    all.push_back({{"tid", i + 1},
                   {"tn", i % 2 ? "精英胜一百场" : "精英获胜一百五十场整"},
                   {"tt", 1},
                   {"st", i < 3 ? 1 : 0},
                   {"img", i},
                   {"dr", {{{"tt", 5001}, {"tid", 50491}, {"cnt", 123456}}}}});
  return all;
}
const Json none = Json::array();

// All states of a gift, each with as many words as there is room for.
void longGifts() {
  Json gifts = Json::array();
  for (int i = 0; i < 9; ++i)
    gifts.push_back({{"needLevel", 5 * i + 5},
                     {"name", "120级礼包"},
                     {"description", "铜币x100000，武魂x1000，红漆盒x10"},
                     {"status", i % 3 - 1}});
  DataManager::saveCarnivalGiftList(gifts);
  dispatchEvent(Events::Carnival_Controller_CarnivalView_Show);
}
void noGifts() {
  DataManager::saveCarnivalGiftList(none);
  dispatchEvent(Events::Carnival_Controller_CarnivalView_Show);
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
       {"ActivitiesView", ViewType::panel, open(events), "events_spending", {"tabs/choice 6"}},
       {.view = "ActivitiesView",
        .type = ViewType::panel,
        .open = open(events),
        .picture = "events_none",
        .says = {{"Activity.getDisplayAcitvity", {{"acl", none}}}}},
       {.view = "ActivitiesView",
        .type = ViewType::panel,
        .open = open(events),
        .picture = "events_long",
        .says = {{"Activity.getDisplayAcitvity", {{"acl", longEvents()}}},
                 {"Activity.getUserTotalPayRewards", {{"uprl", longSteps()}}}}},
       {.view = "EverydaytaskView",
        .type = ViewType::panel,
        .open = open(Events::Everydaytask_Controller_EverydaytaskView_Show),
        .picture = "daily_tasks_none",
        .says = {{"Task.loadDailyTasks", {{"tl", none}}}}},
       {.view = "AchievementView",
        .type = ViewType::panel,
        .open =
            [] {
              DataManager::updateTaskList({{"tid", -1}});  // so that it is loaded again
              dispatchEvent(Events::Achievement_Controller_AchievementView_Show);
            },
        .picture = "achievements_full",
        .says = {{"Task.loadTasks", {{"tl", longAchievements()}}}}},
       {"CarnivalView", ViewType::dialog, longGifts, "level_gifts_full"},
       {"CarnivalView", ViewType::dialog, noGifts, "level_gifts_none"}});
}

}  // namespace gallery
