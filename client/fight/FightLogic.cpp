#include "client/fight/FightLogic.h"

#include <utility>

#include "client/core/Config.h"
#include "client/core/Sound.h"
#include "client/events/LoadingEvents.h"
#include "client/fight/FightSpeed.h"
#include "client/fight/FightStory.h"
#include "client/fight/StartBanner.h"
#include "client/tables/FightData.h"
#include "engine/base/Log.h"

namespace client {

using namespace FightActions;  // NOLINT(google-build-using-namespace): what a wave opens with

namespace {

constexpr double closingSeconds = 0.6;  // until the doors hide what happens behind them
constexpr double restSeconds = 1;       // the fighters stand before the first one moves

// The lines that are told around a wave when its stage is won for the first time. The duel arena
// and the expedition know no stages.
std::vector<StaticStoryLineRecord> linesOf(const FightResultRecord& wave, int moment) {
  const bool hasStages =
      wave.type != FightKind::PKRankFight && wave.type != FightKind::expeditionFight;
  if (Config::openJump || !hasStages || !wave.firstPass()) return {};
  const auto told = ForcesStory::getTimeStory(wave.forcesId, moment);
  const auto first = told.find(1);
  return first == told.end() ? std::vector<StaticStoryLineRecord>() : first->second;
}

// For whoever wants to know what the server sent.
void keepForDevelopers([[maybe_unused]] const std::string& report) {
#ifndef NDEBUG
  Engine::current().files.writeOwn("last_fightReport.json", report);
#endif
}

}  // namespace

FightLogic::FightLogic(Host host) : host_(std::move(host)) {
  const int speed = FightSpeed::get();
  field_ = add<FightField>();
  field_->setRate(Config::fightRate(speed));
  state_ = add<FightStateView>(host_.controls, speed,
                               FightStateView::Taps{.setSpeed = [this](int to) { setSpeed(to); },
                                                    .jump = [this] { jumpFight(); },
                                                    .again = [this] { playAgain(); }});
  state_->setVisible(false);  // until the first wave has come
}

// --- A wave

void FightLogic::startFight(const FightResultRecord& wave) {
  ++wave_;
  result_ = wave;
  keepForDevelopers(wave.reportData);
  report_ = FightReport::parse(wave.reportData);
  if (!report_) engine::log::error("the report of a fight makes no sense");
  field_->setGround(wave.backgroundId.value_or(Config::FightMapBg));
  state_->setVisible(true);
  state_->updateFightName(wave.atkUsername, wave.defUsername);
  playFightMusic();
  if (isFirst()) {
    if (host_.doors) dispatchEvent(Events::Loading_Controller_WaitView_Show);
    wait_ = Engine::current().timers.after(closingSeconds, [this] { prepare([this] { play(); }); });
    return;
  }
  const Done arrived = both([this] { play(); });
  prepare(arrived);
  field_->walkOn(arrived);
}

void FightLogic::prepare(const Done& done) {
  if (!report_) return done();
  pictures_.load(report_, done);
}

void FightLogic::play() {
  stands_ = true;
  const Done ready = bind(both([this] { playFight(); }));
  if (report_) {
    player_ = std::make_unique<FightPlayer>(*field_, report_);
    player_->whenRound = [this] { state_->addRound(); };
    player_->whenEnded = [this] { end(); };
  }
  wait_ = Engine::current().timers.after(restSeconds, ready);
  if (isFirst() && host_.doors) {
    dispatchEvent(Events::Loading_Controller_WaitView_Close, {.opened = ready});
  } else {
    ready();
  }
}

void FightLogic::playFight() {
  if (!std::exchange(stands_, false)) return;
  if (!report_) return end();
  const Action before = story(*field_, linesOf(result_, StaticStoryLineRecord::beforeFight));
  const Action after = story(*field_, linesOf(result_, StaticStoryLineRecord::afterFight));
  const bool isLast = !host_.hasNext || !host_.hasNext();
  player_->start({before, opening()},
                 isLast ? std::vector{cheer(*field_), after} : std::vector{after});
}

Action FightLogic::opening() {
  return [this](const Done& done) {
    playSoundEffect("fight_begin");
    const Done opened = bind([this, done] {
      state_->showOperation();
      done();
    });
    if (isFirst()) return startBanner(*field_)(opened);
    opened();
  };
}

void FightLogic::end() {
  state_->hideOperation();
  if (host_.hasNext && host_.hasNext()) {
    state_->onTurnFightEnd();
    field_->clearDefenders();
    if (host_.waveOver) host_.waveOver();
    return;
  }
  if (const auto over = host_.fightOver) over();
}

// --- What the player does meanwhile

void FightLogic::jumpFight() {
  if (player_) player_->skip();
}

void FightLogic::setSpeed(int speed) {
  field_->setRate(Config::fightRate(speed));
  if (speed != Config::SPEED0 && speed != FightSpeed::get()) FightSpeed::save(speed);
}

void FightLogic::playAgain() {
  if (!player_) return;  // it is not ready yet
  ++wave_;               // the banner opens a fight once
  state_->onTurnFightEnd();
  play();
}

}  // namespace client
