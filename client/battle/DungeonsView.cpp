#include "client/battle/DungeonsView.h"

#include <fmt/format.h>

#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/BattleEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/store/Profile.h"

namespace client {
namespace {

struct Dungeon {
  int picture;
  Notice leadsTo;  // none: it stays closed
  const char* name = "";
  int level = 0;

  bool isOpen() const { return leadsTo && DataManager::getUserLevel() >= level; }
};

std::vector<Dungeon> dungeons() {
  return {{1, {Events::Battle_Controller_CarbonView_Show, SceneType::normal}},
          {2,
           {Events::Battle_Controller_CarbonView_Show, SceneType::elite},
           "精英副本",
           Config::eliteMinLevel},
          {3, Events::ResourcePass_Controller_ResourcePassView_Show, "资源副本",
           Config::resourcePassMinLevel},
          {0, {}}};
}

void enter(const Dungeon& dungeon) {
  if (dungeon.isOpen()) return dungeon.leadsTo.send();
  if (!dungeon.leadsTo) return Tips("神秘客栈暂未开放，敬请期待！");
  Tips(fmt::format("{}{}级开放", dungeon.name, dungeon.level));
}

void showDungeon(ScrollItem& column, const Dungeon& dungeon) {
  const auto poster =
      column.add<Sprite>(fmt::format("drawable/carbon_icon/{}.png", dungeon.picture));
  poster->setAnchor({0, 0});
  poster->setScale(0.94F);  // four of them fill the window
  poster->setGrey(!dungeon.isOpen());
}

}  // namespace

DungeonsView::DungeonsView() : View("BattleView", "battle.BattleUI", ViewType::panel) {}

void DungeonsView::initUI() {
  bindBack(panel().button("back_btn"));
  panel().list().fill(dungeons(), showDungeon,
                      [](ScrollItem&, const Dungeon& dungeon, Vec2) { enter(dungeon); });
}

}  // namespace client
