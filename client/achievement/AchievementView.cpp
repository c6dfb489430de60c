#include "client/achievement/AchievementView.h"

#include <fmt/format.h>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/VerticalText.h"
#include "client/core/KnownPicture.h"
#include "client/core/Readable.h"
#include "client/events/AchievementEvents.h"
#include "client/layer/Entrances.h"
#include "client/motion/ActionTable.h"
#include "client/store/Items.h"
#include "client/store/Lists.h"
#include "client/store/Tasks.h"

namespace client {
namespace {

constexpr int listed = 1;  // achievements of other kinds have no card
constexpr int frameQuality = 3;
constexpr Vec2 namePlace{80, 284}, iconPlace{80, 126};
constexpr float nameSize = 18, iconScale = 0.78F;
constexpr Color ink{72, 47, 0};

ItemView pictureOf(const TaskRecord& task) {
  ItemView view;
  view.icon = knownPicture(task.icon(), "common/head_img_normal.png");
  view.color = frameQuality;
  return view;
}

void showAchievement(ScrollItem& card, const TaskRecord& task) {
  const auto name = card.put<VerticalText>(namePlace, 3);
  name->setString(task.taskName, nameSize, ink);
  const auto icon = card.put<ToolIcon>(iconPlace, 3, pictureOf(task));
  icon->setScale(iconScale);
  if (!task.dropTool.empty()) {
    const ItemRef& prize = task.dropTool.front();
    card.text("reward", fmt::format("{} x{}", getToolName(prize), shortCount(prize.count)));
  }
  const bool done = task.status == TaskState::done;
  card.node("get").setVisible(done);
  card.node("get_btn").setVisible(done);
  card.node("going").setVisible(!done);
  card.node("going_btn").setVisible(!done);
  card.button("going_btn").setEnabled(false);
  leadsTo(card.button("get_btn"),
          {Events::Achievement_Controller_AchievementProxy_Recieve, {task.taskId}});
}

}  // namespace

AchievementView::AchievementView()
    : View("AchievementView", "achievement.AchievementUI", ViewType::panel) {}

void AchievementView::initUI() { bindBack(panel().button("back_btn")); }

void AchievementView::update() {
  auto tasks = copiesOf(DataManager::getTaskListByType(listed));
  panel().node("null").setVisible(tasks.empty());
  panel().list().fill(std::move(tasks), showAchievement);
}

void AchievementView::dropIn() { listDropIn(panel()); }

}  // namespace client
