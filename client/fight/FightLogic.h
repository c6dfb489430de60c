#pragma once

#include <functional>
#include <memory>

#include "client/fight/FightField.h"
#include "client/fight/FightPictures.h"
#include "client/fight/FightPlayer.h"
#include "client/fight/FightStateView.h"
#include "client/store/Fights.h"

namespace client {

// One fight, from its first wave to its end, on whatever node it is put. Its host hands it the
// waves one by one; it prepares each, plays it, and asks how things go on. What it has loaded goes
// when it leaves the screen.
class FightLogic : public Layer {
 public:
  struct Host {
    FightStateView::Controls controls = FightStateView::Controls::usual;
    bool doors = true;                         // closed until the first wave is ready
    std::function<bool()> hasNext = nullptr;   // missing: there is one wave only
    std::function<void()> waveOver = nullptr;  // the next wave is to come
    std::function<void()> fightOver = nullptr;
  };
  explicit FightLogic(Host host);

  void startFight(const FightResultRecord& wave);
  void playFight();  // the wave that stands ready, if one does
  void playAgain();  // the latest wave, from its beginning
  void jumpFight();
  void setSpeed(int speed);
  FightStateView& state() { return *state_; }
  const FightField& field() const { return *field_; }

  // What has been loaded for it. What still shows stays for as long as it does.
  void letGo() { pictures_.letGo(); }
  void onExit() override { letGo(); }

 private:
  bool isFirst() const { return wave_ == 1; }
  void showGround(const FightTimeline::Done& done);
  void prepare(const FightTimeline::Done& done);
  void play();
  FightTimeline::Action opening();
  void end();

  Host host_;
  std::shared_ptr<FightField> field_;
  std::shared_ptr<FightStateView> state_;
  FightPictures pictures_;
  int wave_ = 0;
  bool stands_ = false;  // ready, but not begun
  FightResultRecord result_;
  std::vector<StaticStoryLineRecord> before_, after_;  // what is told around the wave
  std::shared_ptr<const FightReport> report_;          // null: it cannot be played
  std::unique_ptr<FightPlayer> player_;
  Timer wait_;
};

}  // namespace client
