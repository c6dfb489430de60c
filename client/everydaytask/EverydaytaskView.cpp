#include "client/everydaytask/EverydaytaskView.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/StrokeLabel.h"
#include "client/components/Toast.h"
#include "client/core/KnownPicture.h"
#include "client/core/MonthCard.h"
#include "client/events/BattleEvents.h"
#include "client/events/CornucopiaEvents.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/EverydaytaskRequests.h"
#include "client/events/ExpeditionEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/events/StoneShopEvents.h"
#include "client/store/Deed.h"
#include "client/store/HandOver.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr Color experienceColor{0, 217, 54};
constexpr Vec2 firstReward{158, 20};  // in a row
constexpr float rewardsWidth = 224;   // up to the button
constexpr float betweenRewards = 14, unknownWidth = 24;

Meal servedNow() {
  return mealAt(DataManager::current().clock->local(DataManager::getServerSystemTimeNow()));
}

// The dialogs that open here lead back to the tasks.
void raiseFirstHero(FromDailyTask from, const Event<WireId>& dialog) {
  const auto heroes = DataManager::getFightHeros();
  if (heroes.empty()) return Tips("没有上阵英雄");
  DataManager::saveFromId(from);
  dispatchEvent(dialog, heroes.front()->userHeroId);
}

void raiseFirstPiece() {
  const auto& pieces = DataManager::getEquipmentList();
  if (pieces.empty()) return Tips("没有装备");
  DataManager::saveFromId(FromDailyTask::equipmentLevel);
  DataManager::saveFromEquipInfo(EquipmentFrom::bag);
  dispatchEvent(Events::Equipment_Controller_EquipUpdateView_Show,
                {.piece = pieces.front().userEquipID});
}

Deed deedOf(const DailyTaskRecord& task) { return static_cast<Deed>(task.taskType); }

void goTask(Deed asked) {
  using enum Deed;
  switch (asked) {
    case stage:
    case eliteStage:
    case resourceStage:
      return dispatchEvent(Events::Battle_Controller_BattleView_Show);
    case ladderFight:
      return dispatchEvent(Events::Pk_Controller_PkView_Show);
    case heroLevel:
      return raiseFirstHero(FromDailyTask::heroLevel, Events::Hero_Controller_HeroUpdataView_Show);
    case pieceLevel:
      return raiseFirstPiece();
    case heroQuality:
      return raiseFirstHero(FromDailyTask::heroAdvance,
                            Events::Hero_Controller_HeroUpgradeView_Show);
    case expedition:
      return dispatchEvent(Events::Expedition_Controller_ExpeditionView_Show);
    case monthCard:
      return dispatchEvent(Events::Recharge_Controller_RechargeView_Show);
    case treasure:
      return dispatchEvent(Events::Cornucopia_Controller_CornucopiaView_Show);
    case gemAltar:
      return dispatchEvent(Events::StoneShop_Controller_StoneShopView_Show);
    case duel:
      return dispatchEvent(Events::PKRank_Controller_PKRankView_Show);
    default:
      return;
  }
}

bool isServed(const DailyTaskRecord& task, Meal served) {
  return task.taskType == mealTask && task.taskStatus == TaskState::open && served != Meal::none &&
         taskOf(served) == task.taskId;
}

// What can be had comes first.
std::vector<DailyTaskRecord> tasksToShow(Meal served) {
  auto tasks = DataManager::getEverydayTaskList();
  std::erase_if(tasks, [&](const DailyTaskRecord& task) {
    return task.taskStatus == TaskState::claimed ||
           (deedOf(task) == Deed::monthCard && !sellsMonthCards());
  });
  std::ranges::stable_sort(tasks, std::greater(), [served](const DailyTaskRecord& task) {
    return std::pair(task.taskStatus, isServed(task, served));
  });
  return tasks;
}

void addRewards(ScrollItem& row, const std::vector<ItemRef>& rewards) {
  const auto line = row.put<Node>(firstReward, 3);
  Vec2 at;
  for (const ItemRef& reward : rewards) {
    TextOptions look{.size = 16, .align = Align::left};
    if (reward.type == ItemType::experience) look.color = experienceColor;
    std::string name = getToolName(reward);
    if (name.empty()) {  // a thing that only the server knows
      const auto icon = line->put<ToolIcon>(at + Vec2{unknownWidth / 2, 0}, 0, reward);
      icon->setScale(unknownWidth / icon->size().width);
      at.x += unknownWidth;
    }
    const auto label =
        line->put<StrokeLabel>(at, 0, fmt::format("{}  {}", name, reward.count), look);
    at.x += label->size().width + betweenRewards;
  }
  const float width = at.x - betweenRewards;
  if (width > rewardsWidth) line->setScale(rewardsWidth / width);
}

void showTask(ScrollItem& row, const DailyTaskRecord& task, Meal served) {
  const bool isMeal = task.taskType == mealTask;
  const bool done = task.taskStatus == TaskState::done;
  row.sprite("picture").setPicture(
      knownPicture(fmt::format("UIEverydayTask/{}.png", task.taskType), "UIEverydayTask/1.png"));
  row.text("task_txt", task.taskName);
  row.text("complete_txt", task.taskDesc);
  row.text("count_txt",
           isMeal || done ? "" : fmt::format("{}/{}", task.taskCount, task.taskNeedCount));
  row.node("complete").setVisible(done && !isMeal);
  addRewards(row, task.awards);

  const bool claims = isMeal || done;
  for (const char* part : {"get", "get_btn"}) row.node(part).setVisible(claims);
  for (const char* part : {"go", "go_btn"}) row.node(part).setVisible(!claims);
  row.button("go_btn").onTap([asked = deedOf(task)] { goTask(asked); });
  if (!isMeal) {
    leadsTo(row.button("get_btn"),
            {Events::Everydaytask_Controller_EverydaytaskView_GetAwardList, {task.taskId}});
    return;
  }
  row.button("get_btn").setEnabled(isServed(task, served));
  leadsTo(row.button("get_btn"),
          {Events::Everydaytask_Controller_EverydaytaskView_getPower, served});
}

}  // namespace

EverydaytaskView::EverydaytaskView()
    : View("EverydaytaskView", "everydaytask.EverydaytaskUI", ViewType::panel) {}

void EverydaytaskView::initUI() {
  bindBack(panel().button("back_btn"));
  panel().every(1, [this] {
    if (servedNow() != served_) update();
  });
}

void EverydaytaskView::update() {
  served_ = servedNow();
  auto tasks = tasksToShow(served_);
  panel().node("null").setVisible(tasks.empty());
  // Whoever comes back from a task sees what it has earned him, wherever the list stood.
  const int first = tasks.empty() ? 0 : tasks.front().taskId;
  if (std::exchange(first_, first) != first) panel().list().area().showStart();
  panel().list().fill(std::move(tasks),
                      [served = served_](ScrollItem& row, const DailyTaskRecord& task) {
                        showTask(row, task, served);
                      });
}

}  // namespace client
