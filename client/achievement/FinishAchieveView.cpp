#include "client/achievement/FinishAchieveView.h"

#include <fmt/format.h>

#include "client/core/KnownPicture.h"
#include "client/motion/ActionSprite.h"
#include "client/store/Tasks.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr int burst = 47;
constexpr double burstDelay = 25.0 / 30;
constexpr double readingSeconds = 3;
constexpr Vec2 burstPlace{400, 240}, picturePlace{400, 334};

}  // namespace

FinishAchieveView::FinishAchieveView()
    : View("FinishAchieveView", "achievement.FinishAchieveUI", ViewType::warn) {}

void FinishAchieveView::initUI() {
  panel().setTouch({.everywhere = true, .handle = [this](const Touch& touch) {
                      if (touch.phase == TouchPhase::began) Close();
                      return true;
                    }});
}

// Of several that come at once, the last one stays.
void FinishAchieveView::update(const TaskRecord& task) {
  DataManager::removeAchieveTips(task.taskId);
  panel().setChild("picture", nullptr);
  panel().text("task", "");

  Node& brush = panel().node("brush");
  brush.stopActions();
  brush.setOpacity(0);
  brush.run(motion("UI_PassFade_Action"));
  Node& title = panel().node("title");
  title.stopActions();
  title.setScale(0.01F);
  title.run(motion("UI_Congratulation_Action"));

  ActionSprite light(burst, EffectTable::ui);
  light.getSprite()->setPosition(burstPlace);
  panel().setChild("light", light.getSprite(), 5);
  light.setOnFinishedCallback(panel().bind([this, name = task.taskName, kind = task.taskType] {
    panel().setChild("light", nullptr);
    panel().text("task", name);
    const auto picture = std::make_shared<Sprite>(knownPicture(
        fmt::format("UIAchievement/achieve_{}.png", kind), "UIAchievement/achieve_0.png"));
    picture->setPosition(picturePlace);
    panel().setChild("picture", picture, 3);
    panel().node("brush").run(sequence({delay(readingSeconds), call([this] { Close(); })}));
  }));
  light.run(burstDelay);
}

}  // namespace client
