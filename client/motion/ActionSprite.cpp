#include "client/motion/ActionSprite.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "client/core/PicturesAndTexts.h"
#include "client/core/Sound.h"
#include "client/tables/ResourcesManager.h"
#include "client/tables/StaticData.h"
#include "engine/base/Text.h"
#include "engine/particles/Particles.h"

namespace client {
namespace {

const char* folderOf(EffectTable table) {
  return table == EffectTable::fight ? "fight_effect" : "ui_effect";
}
std::string keyOf(int effectId, EffectTable table) {
  return fmt::format("{}_{}", folderOf(table), effectId);
}

const StaticEffectResRecord& rowOf(int effectId, EffectTable table) {
  auto& tables = StaticDataManager::tables();
  const auto* row =
      (table == EffectTable::fight ? tables.fightEffects : tables.uiEffects).find(effectId);
  if (!row) throw std::runtime_error(fmt::format("there is no effect {}", keyOf(effectId, table)));
  return *row;
}

// One name, or several of which chance picks one.
void playOneOf(const std::string& sounds) {
  const auto names = engine::text::split(sounds, ",");
  playSoundEffect(names[static_cast<std::size_t>(
      Engine::current().random.whole(0, static_cast<int>(names.size()) - 1))]);
}

}  // namespace

std::shared_ptr<const engine::FrameAnimation> createAndCacheAnimation(int effectId, int frameCount,
                                                                      EffectTable table) {
  const std::string key = keyOf(effectId, table);
  std::vector<std::string> names;
  for (int frame = 1; frame <= frameCount; ++frame)
    names.push_back(fmt::format("drawable/{}/{}/{:02}.png", folderOf(table), effectId, frame));
  return Engine::current().pictures.animation(key, names);
}
void removeAndPurgeAnimation(int effectId, EffectTable table) {
  Engine::current().pictures.removeAnimation(keyOf(effectId, table));
}
std::shared_ptr<const engine::FrameAnimation> animationOf(const StaticEffectResRecord& row,
                                                          EffectTable table) {
  auto frames = createAndCacheAnimation(row.effect_id, row.frame_count, table);
  if (table == EffectTable::ui) removeAndPurgeAnimation(row.effect_id, table);
  return frames;
}

ActionSprite::ActionSprite(const StaticEffectResRecord& row, EffectTable table, double rate)
    : rate_(rate) {
  buildEffect(row, table);
}
ActionSprite::ActionSprite(int effectId, EffectTable table, double rate)
    : ActionSprite(rowOf(effectId, table), table, rate) {}
ActionSprite::ActionSprite(std::shared_ptr<Node> node, ActionTable motion, double rate)
    : node_(std::move(node)), motion_(std::move(motion)), rate_(rate) {}
ActionSprite::ActionSprite(const StaticSkillLinkRecord& step, double rate)
    : ActionSprite(step.effect, EffectTable::fight, rate) {
  fromAtk_ = step.from_atk.value_or(Flips{});
  fromDef_ = step.from_def.value_or(Flips{});
}

void ActionSprite::setFrom(From side) { flips_ = side == From::atk ? fromAtk_ : fromDef_; }

// Each copy plays once, on its own schedule; the unit itself has ended by then.
Action ActionSprite::playCopies(const StaticEffectResRecord& row, const Action& pass) {
  repeats_ = false;
  std::vector<Action> starts;
  for (const auto& copy : row.copy_list) {
    const auto sprite = node_->add<Sprite>();
    sprite->setScale(static_cast<float>(copy.scale));
    sprite->setPosition({static_cast<float>(copy.offset_x), static_cast<float>(copy.offset_y)});
    starts.push_back(
        call([held = std::weak_ptr(sprite), play = sequence({delay(copy.delay), pass})] {
          if (const auto shown = held.lock()) shown->run(play);
        }));
  }
  return sequence(std::move(starts));
}

void ActionSprite::buildEffect(const StaticEffectResRecord& row, EffectTable table) {
  const double speed = row.speed * rate_;
  motion_.delay = row.delay / speed;
  motion_.duration = row.duration / speed;
  motion_.duration_consume = row.duration_consume / speed;
  motion_.offset = {static_cast<float>(row.offset_x), static_cast<float>(row.offset_y)};
  motion_.sound = row.sound;
  node_ = createEmptySprite();
  node_->setScale(static_cast<float>(row.scale));
  flip_ = {row.flip_x, row.flip_y};
  if (table == EffectTable::ui) {  // in a fight the side decides
    node_->setFlippedX(row.flip_x);
    node_->setFlippedY(row.flip_y);
  }
  if (row.frame_count > 0) {
    const Action pass = animate(animationOf(row, table), motion_.duration / row.frame_count);
    motion_.action = row.copy_list.empty() ? pass : playCopies(row, pass);
  } else if (row.particle) {
    repeats_ = false;
    motion_.action = call([node = std::weak_ptr(node_), id = row.effect_id] {
      if (const auto held = node.lock())
        held->add<engine::Particles>(ResourcesManager::getFightEffectParticle(id));
    });
  } else {
    throw std::runtime_error(
        fmt::format("Effect: {} is not frame animation or particle", row.effect_id));
  }
}

void ActionSprite::run(double extraDelay) {
  if (stopped_) return;
  const Vec2 shift{flips_.x ? -motion_.offset.x : motion_.offset.x,
                   flips_.y ? -motion_.offset.y : motion_.offset.y};
  node_->setPosition(node_->position() + shift);
  if (flips_.x) node_->setFlippedX(true);
  if (flips_.y) node_->setFlippedY(true);

  const double wait = extraDelay + motion_.delay;
  std::vector<Action> steps = {delay(wait)};
  if (!motion_.sound.empty()) steps.push_back(call([sound = motion_.sound] { playOneOf(sound); }));
  if (started_) steps.push_back(call(started_));
  steps.push_back(forever_ && repeats_ ? forever(motion_.action) : motion_.action);
  if (finished_) steps.push_back(call(finished_));
  node_->run(sequence(std::move(steps)));
  if (complete_) node_->run(sequence({delay(wait + motion_.duration), call(complete_)}));
}

void UIActionSegment::run() {
  longest_ = 0;
  for (ActionSprite& unit : units_) {
    unit.run();
    longest_ = std::max(longest_, unit.getDelay() + unit.getDurationConsume());
  }
  // Bound to no node: the group ends also when what it moved has gone.
  if (ended_) Engine::current().timers.after(longest_, ended_).letGo();
}
void UIActionSegment::stop() {
  stopped_ = true;
  for (ActionSprite& unit : units_) unit.stop();
}

}  // namespace client
