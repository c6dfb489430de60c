#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "client/motion/ActionTable.h"
#include "client/tables/FightRows.h"

// Effects and motions with their place in time. Fights and result screens are laid out with these.
namespace client {

enum class EffectTable { fight, ui };

// The pictures of an effect, shared by all who play it.
std::shared_ptr<const engine::FrameAnimation> createAndCacheAnimation(int effectId, int frameCount,
                                                                      EffectTable table);
void removeAndPurgeAnimation(int effectId, EffectTable table);
// Those of a fight stay until it is over; a screen's go with whoever holds them.
std::shared_ptr<const engine::FrameAnimation> animationOf(const StaticEffectResRecord& row,
                                                          EffectTable table);

// One thing that happens to one node: when it starts, when it counts as complete, and how long it
// holds up the group it belongs to. The caller puts the node where it belongs and then runs it; the
// unit itself may be dropped at once.
class ActionSprite {
 public:
  // An effect of the tables, on a node of its own, which stays when it ends.
  ActionSprite(const StaticEffectResRecord& row, EffectTable table, double rate = 1);
  ActionSprite(int effectId, EffectTable table, double rate = 1);
  // A step in the chain of effects that a skill plays.
  explicit ActionSprite(const StaticSkillLinkRecord& step, double rate = 1);
  // A motion on a node that is there already. In a fight, `rate` is what the motion was asked for
  // with.
  ActionSprite(std::shared_ptr<Node> node, ActionTable motion, double rate = 1);

  const std::shared_ptr<Node>& getSprite() const { return node_; }
  const Action& getAction() const { return motion_.action; }
  Vec2 getOffset() const { return motion_.offset; }
  double getDelay() const { return motion_.delay; }
  double getDuration() const { return motion_.duration; }
  double getDurationConsume() const { return motion_.duration_consume; }

  void setOnStartCallback(std::function<void()> callback) { started_ = std::move(callback); }
  // When the action itself has ended.
  void setOnFinishedCallback(std::function<void()> callback) { finished_ = std::move(callback); }
  // When its duration has passed, whatever the action's length.
  void setOnCompleteCallback(std::function<void()> callback) { complete_ = std::move(callback); }
  void setRepeatForever(bool forEver) { forever_ = forEver; }
  void addDelay(double seconds) { motion_.delay += seconds / rate_; }
  // Some effects of a skill are turned round, depending on the side that the attack comes from.
  enum class From { atk, def };
  void setFrom(From side);
  // What the effect's row says; those of fights are turned by who plays them.
  bool isFlipX() const { return flip_.x; }
  bool isFlipY() const { return flip_.y; }
  bool isFightFlipX() const { return flips_.x; }
  bool isFightFlipY() const { return flips_.y; }
  void scaleOffsetY(float factor) { motion_.offset.y *= factor; }
  void flipOffsetY() { scaleOffsetY(-1); }
  void stop() { stopped_ = true; }  // before it has been run
  bool isStop() const { return stopped_; }

  void run(double extraDelay = 0);

 private:
  void buildEffect(const StaticEffectResRecord& row, EffectTable table);
  Action playCopies(const StaticEffectResRecord& row, const Action& pass);

  std::shared_ptr<Node> node_;
  ActionTable motion_;
  double rate_ = 1;
  Flips flip_, flips_, fromAtk_, fromDef_;
  bool forever_ = false;
  bool repeats_ = true;  // particles and copies begin once, however often
  bool stopped_ = false;
  std::function<void()> started_, finished_, complete_;
};

// Units that run together. The group is over when none of them claims more time; some may play on.
class UIActionSegment {
 public:
  void add(ActionSprite unit) { units_.push_back(std::move(unit)); }
  void setOnActionEndCallback(std::function<void()> callback) { ended_ = std::move(callback); }
  void run();
  void stop();  // those that have not been run
  bool isStop() const { return stopped_; }
  double totalDuration() const { return longest_; }  // once it has been run

 private:
  std::vector<ActionSprite> units_;
  std::function<void()> ended_;
  double longest_ = 0;
  bool stopped_ = false;
};

}  // namespace client
