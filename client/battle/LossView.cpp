#include "client/battle/LossView.h"

#include <fmt/format.h>

#include "client/battle/RememberStage.h"
#include "client/components/ResultDialog.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/core/Sound.h"
#include "client/events/FightEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/MallEvents.h"
#include "client/motion/Enliven.h"
#include "client/motion/Frame.h"
#include "client/store/Campaign.h"
#include "client/store/Fights.h"
#include "client/store/Profile.h"

namespace client {
namespace {

struct WayOn {
  std::string button;
  int level;
  const char* words;
  Notice leadsTo;
};

std::vector<WayOn> waysOn() {
  return {
      {"strengthen", Config::equipLevelUpMinLevel, "装备升级",
       Events::Hero_Controller_HeroEmbattleView_Show},
      {"upgrade", Config::upgradeMinLevel, "英雄提升功勋",
       Events::Hero_Controller_HeroListView_Show},
      {"updata", Config::heroLevelUpMinLevel, "英雄提升等级",
       Events::Hero_Controller_HeroListView_Show},
      {"engage", Config::tavernMinLevel, "英雄招募", Events::Mall_Controller_MallRecuitView_Show}};
}

constexpr int ashes = 40;
constexpr Vec2 ashPlace{403, 370};
constexpr int ashZ = 20;
constexpr float drop = 246;  // the way that a draw comes down

}  // namespace

LossView::LossView()
    : View("BattleResultFailedView", "battle.BattleResultFailedUI", ViewType::dialog) {}

void LossView::initUI() {
  for (const WayOn& way : waysOn()) {
    const bool open = DataManager::getUserLevel() >= way.level;
    panel().node(way.button + "_btn").setVisible(open);
    panel().node(way.button + "_dis_btn").setVisible(!open);
    panel().button(way.button + "_btn").onTap([this, to = way.leadsTo] {
      const Notice next = to;
      leave();
      next.send();
    });
    panel().button(way.button + "_dis_btn").onTap([words = way.words, level = way.level] {
      Tips(fmt::format("{}{}开放!", words, level));
    });
  }
  panel().node("failed_desc").setOpacity(0);
  leaveByTouch(panel(), [this] { leave(); });
}

void LossView::update(const FightResultRecord& fight) {
  playSoundEffect("fight_failed");
  const auto* wave = DataManager::getForcesById(fight.forcesId);
  if (fight.type != FightKind::resourceFight && wave) rememberStage(wave->sceneId, wave->groupId);
  const bool draw = fight.result == FightOutcome::draw;
  for (const char* part : {"draw", "draw_bg"}) panel().node(part).setVisible(draw);
  for (const char* part : {"faile", "faile_bg"}) panel().node(part).setVisible(!draw);
  if (draw) tellDraw();
  if (fight.result == FightOutcome::defenderWon) tellLoss();
}

void LossView::tellLoss() {
  const Action words = motion("breakthroughDes");
  panel().setPassesLookOn(true);
  panel().run(fadeIn(4 * frame));
  panel().node("faile").run(motion("breakthroughFailed"));
  panel().node("failed_desc").run(words);
  panel().run(
      sequence({delay(8 * frame), call([this] { enliven(panel(), ashes, ashPlace, ashZ); })}));
  coverFor(panel(), words.duration());
}

void LossView::tellDraw() {
  const Action words = motion("breakthroughDes");
  Node& title = panel().node("draw");
  title.setPosition(title.position() + Vec2{0, drop});
  title.run(sequence({hide(), delay(5 * frame), show(), motion("UI_draw_Action")}));
  panel().node("failed_desc").run(sequence({delay(4 * frame), words}));
  coverFor(panel(), 4 * frame + words.duration());
}

void LossView::leave() {
  Close();
  dispatchEvent(Events::Fight_Controller_FightView_Close);
}

}  // namespace client
