#include "client/fight/FightNpc.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "client/fight/FightConfig.h"
#include "client/tables/FightData.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

constexpr Color rim{28, 16, 12};
constexpr float starScale = 0.6F;
constexpr float leastSeen = 10;  // percent; the ends of the bar are round and hide less

// Names are read over figures: a deep colour is a paler one there.
Color readable(Color color) {
  const auto paler = [&](std::uint8_t tone) {
    return static_cast<std::uint8_t>(color.g < 150 ? tone + (255 - tone) * 14 / 20 : tone);
  };
  return {paler(color.r), paler(color.g), paler(color.b)};
}

}  // namespace

std::shared_ptr<Label> nameOf(const ReportFighterRecord& fighter) {
  const Color color = readable(nameColor(fighter.pos.defends ? 0 : fighter.hero->color));
  return std::make_shared<Label>(fighter.name,
                                 TextStyle{.size = 18, .color = color, .outline = rim});
}

FightNpc::FightNpc(const ReportFighterRecord& fighter)
    : fighter_(fighter), hp_(fighter.hp), morale_(fighter.morale) {
  const BoneInfoRecord look = BoneMap::getBoneInfo(hero().modelId);
  const auto place = [this](double x, double y) {
    return Vec2{static_cast<float>(defends() ? -x : x), static_cast<float>(y)};
  };
  add<Sprite>("UIFight/shadow.png")->setPosition(place(look.shadow_offset_x, look.shadow_offset_y));
  figure_ = add<NpcBone>(hero().modelId);
  figure_->setScale(static_cast<float>(look.scale));
  figure_->setPosition(place(look.offset_x, look.offset_y));
  figure_->setFlippedX(!defends());
  timeScale_ = look.timeScale;
  buildBars();
  buffs_ = add<Node>();
  buffs_->setPosition({0, FightConfig::buffHeight});
  setPosition(home());
}

void FightNpc::buildBars() {
  bars_ = add<Node>();
  bars_->setPosition({0, FightConfig::barHeight});
  bars_->add<Sprite>(ResourcesManager::getColor(fmt::format("small_call_{}", hero().career)))
      ->setPosition({-42, 2});
  const auto bar = [this](const char* picture, float y, float percent) {
    bars_->add<Sprite>("UIFight/blood_bg.png")->setPosition({0, y});
    const auto shown = bars_->add<ProgressBar>(picture);
    shown->setPosition({0, y});
    shown->setPercent(percent);
    return shown;
  };
  health_ =
      bar(defends() ? "UIFight/def_blood_fg.png" : "UIFight/atk_blood_fg.png", 5, percentOf(hp_));
  moraleBar_ = bar("UIFight/morale_fg.png", 0, static_cast<float>(morale_));

  const auto name = nameOf(fighter_);
  name->setPosition({0, 20});
  bars_->addChild(name);
  for (int i = 0; i < fighter_.npcStar; ++i) {
    const auto star = bars_->add<Sprite>("UICommon/star_20_20.png");
    star->setScale(starScale);
    const float fromMiddle = static_cast<float>(i) - static_cast<float>(fighter_.npcStar - 1) / 2;
    star->setPosition({fromMiddle * star->size().width * starScale, -10});
  }
}

Vec2 FightNpc::home() const { return FightConfig::getNpcPos(fighter_.pos); }
Vec2 FightNpc::buffPoint() const { return position() + Vec2{0, FightConfig::buffHeight}; }

float FightNpc::percentOf(double hp) const {
  return hp <= 0 ? 0 : std::max(leastSeen, static_cast<float>(100 * hp / fighter_.maxHp));
}

void FightNpc::setHp(double hp) {
  killedAtOnce_ = hp_ == fighter_.maxHp && hp <= 0;
  hp_ = hp;
}

void FightNpc::act(std::string_view movement, std::function<void()> done, Then then) {
  figure_->play(movement, false);
  if (done) figure_->whenReplaced(done);
  figure_->whenDone([this, then, done = std::move(done)] {
    if (then == Then::stand) figure_->play("stand");
    if (done) done();
  });
}

void FightNpc::suffer(bool mortally) {
  act("hurt");
  constexpr double thrownSeconds = 0.12;
  constexpr float hanging = 0.08F;
  if (mortally) run(sequence({delay(thrownSeconds), call([this] { figure_->setSpeed(hanging); })}));
}

void FightNpc::setSpeed(double rate) { figure_->setSpeed(static_cast<float>(rate * timeScale_)); }

void FightNpc::appear() {
  setPassesLookOn(true);
  setOpacity(0);
  run(fadeIn(0.25));
  constexpr Vec2 fromBehind{70, 0};
  setPosition(home() + fromBehind);
  run(ease(Easing::sineOut, engine::moveTo(0.3, home())));
}

void FightNpc::settle() {
  for (Node* moved : {static_cast<Node*>(this), static_cast<Node*>(figure_.get()),
                      static_cast<Node*>(health_.get()), static_cast<Node*>(moraleBar_.get())})
    moved->stopActions();
  figure_->setRotation(0);
  figure_->play("stand");
  setPosition(home());
  removeAllBuffs();
  health_->setPercent(percentOf(hp_));
  moraleBar_->setPercent(static_cast<float>(morale_));
  dead_ = fallen_ = hp_ <= 0;
  setOpacity(255);
  setVisible(!dead_);
}

void FightNpc::addBuff(int effect, const std::shared_ptr<Node>& shown) {
  buffs_->addChild(shown);
  lasting_[effect] = shown;
}

void FightNpc::removeBuff(int effect) {
  if (const auto shown = lasting_.extract(effect)) shown.mapped()->remove();
}

void FightNpc::removeLasting() {
  for (const auto& [effect, shown] : std::exchange(lasting_, {})) shown->remove();
}

void FightNpc::removeAllBuffs() {
  buffs_->removeChildren();
  lasting_.clear();
}

}  // namespace client
