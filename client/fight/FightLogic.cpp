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
  Engine& engine = Engine::current();
  engine.worker.add(  // the disk may take its time
      [&files = engine.files, report] { files.writeOwn("last_fightReport.json", report); });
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
  setVisible(false);  // until the first wave has come
}

// --- A wave

void FightLogic::startFight(const FightResultRecord& wave) {
  ++wave_;
  result_ = wave;
  keepForDevelopers(wave.reportData);
  report_ = FightReport::parse(wave.reportData);
  if (!report_) engine::log::error("the report of a fight makes no sense");
  before_ = linesOf(wave, StaticStoryLineRecord::beforeFight);
  after_.clear();
  if (wave.won()) after_ = linesOf(wave, StaticStoryLineRecord::afterFight);  // told to the winner
  state_->updateFightName(wave.atkUsername, wave.defUsername);
  playFightMusic();
  const Done ready = both([this] { play(); });
  if (isFirst()) {
    if (host_.doors) dispatchEvent(Events::Loading_Controller_WaitView_Show);
    showGround(ready);
    wait_ = Engine::current().timers.after(closingSeconds, [this, ready] { prepare(ready); });
  } else {
    showGround([this, ready] { field_->walkOn(ready); });
    prepare(ready);
  }
}

void FightLogic::showGround(const Done& done) {
  const int background = result_.backgroundId.value_or(Config::FightMapBg);
  pictures_.loadGround(background, [this, background, done] {
    field_->setGround(background);
    setVisible(true);
    done();
  });
}

void FightLogic::prepare(const Done& done) {
  if (!report_) return done();
  std::set<std::string> speakers = picturesOf(before_);
  speakers.merge(picturesOf(after_));
  pictures_.load(report_, speakers, done);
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
  // The mark that leads on through the story lies where the buttons do.
  const Action clear = [this](const Done& done) {
    state_->hideOperation();
    done();
  };
  std::vector<Action> after{clear, story(*field_, after_)};
  const bool isLast = !host_.hasNext || !host_.hasNext();
  if (isLast) after.insert(after.begin(), cheer(*field_));
  player_->start({story(*field_, before_), opening()}, std::move(after));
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
