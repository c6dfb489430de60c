#include "client/battle/SweepViews.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/components/Stamina.h"
#include "client/components/Toast.h"
#include "client/components/WonThings.h"
#include "client/core/LevelProgress.h"
#include "client/store/Campaign.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"
#include "engine/actions/Action.h"

namespace client {

// --- SweepChoiceView

SweepChoiceView::SweepChoiceView()
    : View("SweepSelectView", "battle.SweepSelectUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SweepChoiceView::initUI() {
  bindClose(panel().button("close_btn"));
  for (const auto& [button, by] : {std::pair("cut_ten_btn", -10), std::pair("cut_one_btn", -1),
                                   std::pair("add_one_btn", 1), std::pair("add_ten_btn", 10)})
    panel().button(button).onTap([this, by = by] { step(by); });
  panel().button("sure_btn").onTap([this] { confirm(); });
}

void SweepChoiceView::update(StageId stage) {
  stage_ = stage;
  const auto* row = StaticDataManager::getForcesGroup(stage);
  needPower_ = row ? row->needPower() : 0;
  attemptsLeft_ =
      row ? std::max(0, row->timesLimit - DataManager::getForcesFightTimesById(stage)) : 0;
  showTimes(1);
}

void SweepChoiceView::step(int by) {
  constexpr int vipForMore = 4;
  if (DataManager::getVipLevel() < vipForMore) return Tips("VIP等级达到4级，我才能生效哦");
  showTimes(times_ + by);
}

void SweepChoiceView::showTimes(int times) {
  times_ = std::clamp(times, 0, attemptsLeft_);
  panel().text("num", std::to_string(times_));
}

void SweepChoiceView::confirm() {
  if (times_ == 0) return Tips("扫荡次数不可为0！！");
  if (DataManager::getUserInfo().power < needPower_ * times_) {
    Close();
    return offerMissingStamina();
  }
  dispatchEvent(Events::Battle_Controller_BattleProxy_sweep, {.stage = stage_, .times = times_});
}

// --- SweepResultView

SweepResultView::SweepResultView()
    : View("SweepCountView", "battle.SweepCountUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SweepResultView::initUI() { bindClose(panel().button("close_btn")); }

void SweepResultView::update(const Drop& drop) {
  panel().text("txt_copper", std::to_string(drop.copper));
  panel().text("txt_exp", std::to_string(drop.exp));
  panel().text("txt_soul", std::to_string(drop.martialSouls));
  const auto showShare = [this](const char* name, double share) {
    panel().node(name).setVisible(share > 0);
    panel().text(name, fmt::format("VIP加成{}%", std::lround(share * 100)));
  };
  showShare("vip_addcopper", drop.copperShare);
  showShare("vip_addexp", drop.expShare);
  showShare("vip_addsoul", 0);
  showThings(panel(), wonThings(drop.heroes, drop.tools, drop.pieces, drop.gems),
             ThingNames::shown);
  showBar(drop.exp);
}

// The profile came before the answer: it holds the gain already.
void SweepResultView::showBar(std::int64_t gained) {
  const UserInfoRecord& user = DataManager::getUserInfo();
  panel().text("level", fmt::format("LV.{}", user.level));
  const auto from = static_cast<float>(levelProgress(user.exp - gained, user.level)),
             to = static_cast<float>(levelProgress(user.exp, user.level));
  panel().progress("exp_progress_frontground").run(progress(1, from, to));
}

}  // namespace client
