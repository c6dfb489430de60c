#include "client/thousandrank/PointsView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/RankingRow.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Tabs.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/core/Readable.h"
#include "client/events/ChatEvents.h"
#include "client/events/Controller.h"
#include "client/events/RankListEvents.h"
#include "client/events/ThousandRankRequests.h"
#include "client/motion/ChatFlash.h"
#include "client/motion/Frame.h"
#include "client/store/PlayerState.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

using Status = ThousandInfoRecord::Status;

constexpr int mostVigour = ThousandInfoRecord::mostVigour;

enum Ranking { byPoints = 1, byStreaks = 2, ownFights = 3 };

const std::vector<ThousandRankRecord>& rowsOf(int ranking) {
  switch (ranking) {
    case byStreaks:
      return DataManager::getThousandListWin();
    case ownFights:
      return DataManager::getThousandListMine();
    default:
      return DataManager::getThousandListTime();
  }
}

void showRow(ScrollItem& cell, const ThousandRankRecord& row, int ranking) {
  showMedal(cell, row.rank, "UIThousandRank/rank_", std::to_string(row.rank));
  cell.text("name", row.username.empty() ? "木名字" : row.username);
  cell.text("value", std::to_string(ranking == byStreaks ? row.win : row.point));
}

Action shake() {
  constexpr int turns = 12;
  constexpr float way = 7;
  std::vector<Action> steps;
  for (int turn = 1; turn <= turns; ++turn)
    steps.push_back(rotateTo(2 * frame, turn % 2 ? way : -way));
  steps.push_back(rotateTo(frame, 0));
  steps.push_back(delay(12 * frame));
  return forever(sequence(std::move(steps)));
}

}  // namespace

PointsView::PointsView()
    : View("ThousandRankView", "thousandrank.ThousandRankUI", ViewType::panel) {}

void PointsView::initUI() {
  open_ = searches_ = false;
  dots_ = 1;
  patience_ = {};
  UIPanel& p = panel();
  bindBack(p.button("back_btn"), [this] {
    if (isQueued()) dispatchEvent(Events::ThousandRank_Controller_ThousandRankProxy_outRival);
  });
  leadsTo(p.button("award_btn"), Events::ThousandRank_Controller_GetAwardView_Show);
  leadsTo(p.button("explain_btn"), Events::ThousandRank_Controller_ThousandRuleView_Show);
  leadsTo(p.button("exchange_btn"), Events::ThousandRank_Controller_ExchangeAwardView_Show);
  leadsTo(p.button("zhenrong_btn"), Events::ThousandRank_Controller_ThousandTeamView_Show);
  leadsTo(p.button("chat_btn"), Events::Chat_Controller_ChatView_Show);
  p.button("rival_btn").onTap([this] { search(); });
  p.button("week_rank_btn").onTap([this] { showWeekRanking(); });

  const auto tabs = std::make_shared<ToggleBarPanel>(
      numberedTabs("UIThousandRank/bar_normal", "UIThousandRank/bar_pressed", 3));
  tabs->standAt({528, 365}, {98, 0});
  tabs->onToggle([this](int number) { showRanking(number); });
  p.setChild("tabs", tabs, 1);
  p.every(1, [this] { tick(); });
}

bool PointsView::isQueued() const { return searches_ || info_.status == Status::queued; }

// --- How things stand

void PointsView::enter(int ranking, RequestOptions options) {
  options.onEnd = panel().bind([this](Outcome how) {
    patience_.answered();
    if (how != Outcome::answered) panel().button("back_btn").setEnabled(true);
  });
  sendReq(Requests::ThousandRankProxy_enterThousandView, {},
          panel().bind([this, ranking](const int& code) { entered(code, ranking); }),
          std::move(options));
}

void PointsView::entered(int code, int ranking) {
  if (code == PointsCode::tooEarly) Tips("活动时间未到");
  if (code == PointsCode::over) Tips("活动时间已结束");
  open_ = code == DATA_SUCC;
  update(ranking);
}

void PointsView::update(int ranking) {
  const auto& now = DataManager::getThousandInfo();
  if (now.vigour != info_.vigour || now.round != info_.round) patience_.rewarded();
  info_ = now;
  searches_ = false;
  countdown_ = PointsCountdown(info_);
  showStanding();
  showTimeLeft();
  showMultiplier();
  showRewardHint();
  std::static_pointer_cast<ToggleBarPanel>(panel().child("tabs"))->select(ranking);
  panel().button("rival_btn").setEnabled(info_.status == Status::canSearch);
  panel().button("rival_btn").setTouchable(true);
  panel().button("back_btn").setEnabled(true);
}

void PointsView::showStanding() {
  UIPanel& p = panel();
  const auto& txt = info_.txt;
  p.text("score", std::to_string(info_.point));
  p.text("fight_times", std::to_string(info_.totalCount));
  p.text("fight_get", txt[0]);
  p.text("time", txt[1].empty() ? "00:00" : txt[1]);
  p.text("rank", std::to_string(info_.rank));
  p.text("keep_get", txt[2].empty() ? "(前50名有奖励)" : txt[2]);
  p.text("win_times", fmt::format("{}/{}", info_.totalCount, txt[3].empty() ? "0" : txt[3]));
  p.text("win_get", txt[4].empty() ? "0" : txt[4]);
  p.text("week_time", txt[5]);
  p.text("jingli", fmt::format("{}/{}", info_.vigour, mostVigour));
  p.progress("progress_frontground")
      .setPercent(100.F * static_cast<float>(info_.vigour) / mostVigour);
}

// It falls into its place.
void PointsView::showMultiplier() {
  constexpr Vec2 place{408, 352};
  const auto sign = std::make_shared<Sprite>(
      fmt::format("UIThousandRank/{}.png", std::clamp(info_.multi, 1, 10)));
  sign->setPosition(place);
  sign->setScale(1.7F);
  sign->run(scaleTo(3 * frame, 1));
  panel().setChild("multiplier", sign, 2);
}

void PointsView::showRewardHint() {
  GameButton& award = panel().button("award_btn");
  panel().node("tips").setVisible(info_.rew);
  award.stopActions();
  award.setRotation(0);
  if (info_.rew) award.run(shake());
}

void PointsView::showRanking(int number) {
  ranking_ = number;
  panel().list().fill(rowsOf(number), [number](ScrollItem& cell, const ThousandRankRecord& row) {
    showRow(cell, row, number);
  });
  panel().list().area().setDraggable(false);
  panel().node("null").setVisible(rowsOf(number).empty());
}

// --- What the player does

void PointsView::search() {
  if (info_.vigour <= 0) return Tips("主人，您精力不足，等一会再打吧！");
  searches_ = true;
  panel().button("rival_btn").setTouchable(false);
  dispatchEvent(Events::ThousandRank_Controller_ThousandRankProxy_searchRival, {.index = ranking_});
}

void PointsView::endSearch(bool queued) {
  searches_ = queued;
  panel().button("rival_btn").setTouchable(true);
}

void PointsView::showWeekRanking() {
  if (DataManager::getUserLevel() < Config::rankListMinLevel)
    return Tips(fmt::format("排行榜{}开放", Config::rankListMinLevel));
  dispatchEvent(Events::RankList_Controller_RankListView_Show, {RankType::chiliarch});
}

void PointsView::lock() { panel().button("back_btn").setEnabled(false); }

void PointsView::remindMessage() { flashChat(panel().node("chat_btn")); }

// --- Time passes

void PointsView::tick() {
  if (!open_) return;
  dots_ = (dots_ + 1) % 4;
  countdown_.passSecond();
  showTimeLeft();
  if (countdown_.isDue() && patience_.mayAsk(DataManager::getServerSystemTimeNow()))
    enter(1, {.waits = false});
}

void PointsView::showTimeLeft() {
  UIPanel& p = panel();
  if (info_.vigour < mostVigour)
    p.text("reply_time", fmt::format("{}秒", countdown_.untilVigour()));
  const bool runs = info_.nextTime() != 0;
  p.text("bbb", runs ? "当前轮次：第      轮 距离本轮结束还有 " : "千人斩每天10:00~21:30开放");
  for (const char* name : {"lun", "daojishi"}) p.node(name).setVisible(runs);
  p.text("lun", std::to_string(std::max(1, info_.round)));
  p.text("daojishi", countdown(std::int64_t{1000} * countdown_.roundLeft()));
  const bool waits = info_.status == Status::queued;
  for (const char* name : {"label", "wait"}) p.node(name).setVisible(waits);
  p.text("label", "正在匹配中，请稍后" + std::string(static_cast<std::size_t>(dots_), '.'));
}

}  // namespace client
