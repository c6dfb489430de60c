#include "client/fight/FightView.h"

#include <utility>

#include "client/core/Sound.h"
#include "client/events/ArenaEvents.h"
#include "client/events/BattleEvents.h"
#include "client/events/Controller.h"
#include "client/events/LoadingEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/layer/ViewManager.h"
#include "client/net/Network.h"
#include "client/store/HandOver.h"
#include "engine/base/Log.h"

namespace client {
namespace {

// Who tells how a fight of that kind has ended; null when nobody does.
const Event<FightResultRecord>* resultOf(FightKind kind) {
  switch (kind) {
    case FightKind::battleFight:
    case FightKind::resourceFight:
      return &Events::Battle_Controller_BattleResultView_Show;
    case FightKind::pkFight:
    case FightKind::thousandFight:
      return &Events::Pk_Controller_PkResultView_Show;
    case FightKind::arenaFight:
      return &Events::Arena_Controller_ArenaResultView_Show;
    case FightKind::PKRankFight:
    case FightKind::expeditionFight:
      return &Events::PKRank_Controller_PKRankFightResult_Show;
    case FightKind::roomFight:
    case FightKind::treasuryFight:
      return &Events::Battle_Controller_RoomResult_Show;
    default:
      return nullptr;
  }
}

// Contests are decided by the server alone.
bool canBeAsked(FightKind kind) {
  return resultOf(kind) && kind != FightKind::arenaFight && kind != FightKind::thousandFight;
}

}  // namespace

FightView::FightView() : View("FightView", "fight.FightUI", ViewType::dialog) {}

// --- Beginning

bool FightView::canBegin(const FightInfo& fight) {
  const bool can = canBeAsked(fight.targetType) && !fight.targets.empty();
  if (!can)
    engine::log::error("no fight of kind {} with {} targets can be asked for",
                       static_cast<int>(fight.targetType), fight.targets.size());
  return can;
}

void FightView::update(const FightInfo& fight) {
  begin(fight);
  goNext();
}

void FightView::startPushFight(const FightResultRecord& fight) {
  begin({.targetType = fight.type});
  startFight(fight);
}

void FightView::begin(const FightInfo& fight) {
  info_ = fight;
  targets_.assign(fight.targets.begin(), fight.targets.end());
  result_ = {};
  fighting_ = true;
  if (logic_) logic_->remove();
  logic_ = panel().add<FightLogic>(FightLogic::Host{.hasNext = [this] { return hasNext(); },
                                                    .waveOver = [this] { goNext(); },
                                                    .fightOver = [this] { showResult(); }});
}

// --- Waves

void FightView::goNext() {
  if (targets_.empty()) return;
  const WireId target = std::move(targets_.front());
  targets_.pop_front();
  FightRequestRecord wave{.targetType = info_.targetType,
                          .targetId = target.text(),
                          .star = info_.star.value_or(1),
                          .dungeon = info_.dungeon,
                          .difficulty = info_.difficulty,
                          .stage = info_.stage,
                          .exId = info_.exId};
  if (info_.fastFive) wave.fastFive = 1;
  if (info_.targetType == FightKind::expeditionFight) wave.targetId = FightRequestRecord().targetId;
  ask(wave);
}

void FightView::ask(const FightRequestRecord& wave) {
  if (!logic_) return;
  // Whatever the answer, this fight may have closed by then.
  auto play = logic_->bind([this, wave](const FightResultRecord& result) {
    if (wave.fastFive && result.type == FightKind::resourceFight)
      dispatchEvent(
          Events::ResourcePass_Controller_PassMapView_Show,
          {.dungeon = wave.dungeon.value_or(0), .difficulty = wave.difficulty.value_or(0)});
    startFight(result);
  });
  const auto came = std::make_shared<bool>(false);
  sendReq(Requests::FightProxy_fight, wave,
          [play, came](const std::optional<FightResultRecord>& result) mutable {
            if (!result) return;
            *came = true;
            play(*result);
          },
          {.onEnd = logic_->bind([this, wave, came](Outcome how) {
            if (*came) return;
            if (how == Outcome::lost) return askOnceBack(wave);
            Close();
          })});
}

// The server keeps a stage that has begun: it goes on when the line is back. A wave that had been
// decided already is told again. The first one is asked for again only when the server says that it
// has decided it: else that would be a new fight.
void FightView::askOnceBack(const FightRequestRecord& wave) {
  back_ = facade().listen(Events::Data_Ready, logic_->bind([this, wave](const NoData&) {
    back_ = {};
    FightRequestRecord same = wave;
    same.again = DataManager::getDecidedFight() == network().latestFight;
    if (!covers_ && !same.again) return Close();
    ask(same);
  }));
}

void FightView::startFight(const FightResultRecord& wave) {
  const bool first = !std::exchange(covers_, true);
  if (first) {
    DataManager::saveJumpStatus(info_.jumps);
    views().setPanelVisible(false);
  }
  result_ = wave;
  if (info_.targetType == FightKind::battleFight) logic_->state().addCount(info_.forceType);
  logic_->startFight(wave);
}

// A campaign stage ends with the first wave that is not won.
bool FightView::hasNext() const {
  const bool lost = info_.targetType == FightKind::battleFight && !result_.won();
  return !targets_.empty() && !lost;
}

// --- The end

void FightView::showResult() {
  fighting_ = false;
  const auto* door = resultOf(info_.targetType);
  if (!door) {
    dispatchEvent(Events::Fight_Controller_FightView_Close,
                  {.pk = info_.targetType == FightKind::pkFight});
    return;
  }
  dispatchEvent(*door, result_);
  end();
}

void FightView::end() {
  if (!std::exchange(covers_, false)) return;
  logic_->letGo();
  dispatchEvent(Events::Loading_Controller_WaitView_Close);  // it may end behind closed doors
  views().setPanelVisible(true);
  playTownMusic();
}

void FightView::dispose() {
  fighting_ = false;
  back_ = {};
  end();
  logic_ = nullptr;
}

}  // namespace client
