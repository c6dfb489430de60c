#include "client/resourcepass/DungeonsMapView.h"

#include <fmt/format.h>

#include <array>

#include "client/components/Toast.h"
#include "client/events/ResourcePassEvents.h"
#include "client/store/Profile.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr int areas = 8;

struct Dungeon {
  int level;
  const char* closed;
};
constexpr std::array dungeons{Dungeon{20, "洪荒绿洲周一、周三、周五、周日开放"},
                              Dungeon{20, "白骨悬崖周二、周四、周六、周日开放"},
                              Dungeon{40, "剧毒沼泽周一、周三、周五、周日开放"}};

}  // namespace

DungeonsMapView::DungeonsMapView()
    : View("ResourcePassView", "resourcepass.ResourcePassUI", ViewType::dialog) {}

void DungeonsMapView::initUI() {
  bindClose(panel().button("back_btn"));
  weekday_ = DataManager::getCurrentWeek();
  for (int area = 1; area <= areas; ++area) {
    Node& lit = panel().node(fmt::format("map_{}", area));
    panel()
        .node(fmt::format("click_{}", area))
        .setTouch({.handle = [this, area, &lit](const Touch& touch) {
          if (touch.phase == TouchPhase::moved) return true;
          lit.setVisible(touch.phase == TouchPhase::began);
          const bool over =
              touch.phase == TouchPhase::ended || touch.phase == TouchPhase::cancelled;
          if (over) enter(area);
          return true;
        }});
  }
}

void DungeonsMapView::enter(int area) const {
  if (area > std::ssize(dungeons)) return Tips("敬请期待");
  const Dungeon& dungeon = dungeons.at(static_cast<std::size_t>(area) - 1);
  if (DataManager::getUserLevel() < dungeon.level)
    return Tips(fmt::format("当前副本需{}级开放", dungeon.level));
  if (!isDungeonOpen(area, weekday_)) return Tips(dungeon.closed);
  dispatchEvent(Events::ResourcePass_Controller_ChoseDifficultView_Show, {area});
}

}  // namespace client
