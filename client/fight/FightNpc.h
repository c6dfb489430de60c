#pragma once

#include <map>
#include <memory>
#include <string_view>

#include "client/components/HeroPictures.h"
#include "client/fight/FightReport.h"
#include "engine/controls/ProgressBar.h"

namespace client {

// As it stands above him.
std::shared_ptr<Label> nameOf(const ReportFighterRecord& fighter);

// One fighter on the field: his figure with its shadow, his bars, and the point where effects meet
// him. Health and morale hold what is left after the latest change; the bars follow when it is
// seen.
class FightNpc : public Node {
 public:
  explicit FightNpc(const ReportFighterRecord& fighter);

  Position pos() const { return fighter_.pos; }
  bool defends() const { return fighter_.pos.defends; }
  const StaticHeroRecord& hero() const { return *fighter_.hero; }
  Vec2 home() const;
  Vec2 buffPoint() const;  // in his layer; see `buffs` for what follows him

  double hp() const { return hp_; }
  double morale() const { return morale_; }
  // As his bar shows it: some of it is seen as long as he lives.
  float percentOf(double hp) const;
  void setHp(double hp);
  void setMorale(double morale) { morale_ = morale; }
  void setDead() { dead_ = true; }
  bool isDead() const { return dead_; }
  // The latest change took all of a full life.
  bool killedAtOnce() const { return killedAtOnce_; }
  // True once, for a dead one who stands yet: he falls now.
  bool falls() { return dead_ && !std::exchange(fallen_, true); }

  NpcBone& figure() { return *figure_; }
  void setSpeed(double rate);
  // Plays a movement, after which he stands again unless he is to stay in its last pose. `done`
  // comes at its end, also when another movement takes its place.
  enum class Then { stand, stay };
  void act(std::string_view movement, std::function<void()> done = nullptr,
           Then then = Then::stand);
  // Is thrown back. Whom the blow has killed does not stand up again: he hangs in it until he
  // falls.
  void suffer(bool mortally);
  const std::shared_ptr<ProgressBar>& healthBar() const { return health_; }
  const std::shared_ptr<ProgressBar>& moraleBar() const { return moraleBar_; }
  void appear();  // a defender, from his side of the field
  // Shows at once what the latest changes have left of him, on his own place.
  void settle();
  void showBars(bool shown) { bars_->setVisible(shown); }

  // What is seen on him and moves with him: states for as long as they last, and passing effects.
  Node& buffs() { return *buffs_; }
  bool hasBuff(int effect) const { return lasting_.contains(effect); }
  void addBuff(int effect, const std::shared_ptr<Node>& shown);
  void removeBuff(int effect);
  void removeLasting();  // what passes still passes
  void removeAllBuffs();

 private:
  void buildBars();

  const ReportFighterRecord fighter_;
  double timeScale_ = 1;
  double hp_, morale_;
  bool dead_ = false, killedAtOnce_ = false, fallen_ = false;
  std::shared_ptr<NpcBone> figure_;
  std::shared_ptr<ProgressBar> health_, moraleBar_;
  std::shared_ptr<Node> bars_, buffs_;
  std::map<int, std::shared_ptr<Node>> lasting_;
};

}  // namespace client
