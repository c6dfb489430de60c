#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/fight/FightActions.h"

// What an act changes about a fighter: his health, the states that he is in, his morale. All values
// change when the action runs; bars, numbers and pain follow at the hits.
namespace client::FightActions {
namespace {

// Rows of the fight effects
constexpr int badMark = 10009, goodMark = 10010;
constexpr float belowNumbers = 34;  // so that both can be read

constexpr std::size_t numbersAtOnce = 3;  // over one fighter

// Scattered, and those of several hits above each other, below the bar of the screen. However wide,
// it is not cut off on the right.
Vec2 placeOfNumber(const FightNpc& npc, std::size_t hit, float width) {
  constexpr float highest = 425, apart = 28,
                  largest = 0.8F;  // the last: its scale as it springs up
  auto& random = Engine::current().random;
  const Vec2 at = npc.buffPoint() + Vec2{static_cast<float>(random.real(0, 50)),
                                         static_cast<float>(random.real(0, 4))};
  return {std::min(at.x, designSize.width - largest * width / 2),
          std::min(highest, at.y + apart * static_cast<float>(hit % numbersAtOnce))};
}

// Gives the number that flies up.
std::shared_ptr<Node> changeHealth(FightField& field, FightNpc& npc, double amount, double left,
                                   double delay, std::size_t hit, UIActionSegment& group) {
  const auto add = [&](ActionSprite unit) {
    unit.addDelay(delay);
    group.add(std::move(unit));
  };
  const bool hurts = left < npc.hp();
  add(field.motionOn(npc.healthBar(), "Fight_Progress_FromTo",
                     {{"from", npc.percentOf(npc.hp())}, {"to", npc.percentOf(left)}}));
  npc.setHp(left);

  const bool heals = amount > 0;
  const auto number = std::make_shared<BitmapLabel>(
      fmt::format("{:.0f}", heals ? std::ceil(amount) : std::floor(amount)),
      heals ? "UIFight/font/number_green.fnt" : "UIFight/font/number_red.fnt");
  number->setPosition(placeOfNumber(npc, hit, number->size().width));
  number->setScale(0.01F);
  field.effects().addChild(number);
  ActionSprite flight =
      field.motionOn(number, "Fight_Blood_Fly", {{"x", npc.defends() ? -50 : 50}});
  removeAtEnd(flight);
  add(std::move(flight));
  if (hurts)
    add(field.callOn(npc.shared_from_this(),
                     [&npc, mortally = left <= 0] { npc.suffer(mortally); }));
  return number;
}

// One change, in as many parts as the skill has hits.
void changeAtHits(FightField& field, FightNpc& npc, const FightBuffRecord& buff,
                  UIActionSegment& group) {
  if (!buff.row->showsNumber() || buff.change == 0) return;
  const auto hits = static_cast<double>(buff.hits.size());
  const double before = npc.hp();
  std::vector<std::shared_ptr<Node>> numbers;
  for (std::size_t i = 0; i < buff.hits.size(); ++i) {
    const double share = static_cast<double>(i + 1) / hits;
    numbers.push_back(changeHealth(field, npc, buff.change / hits,
                                   std::lerp(before, buff.hpAfter, share), buff.hits[i], i, group));
    // Each makes way for the one that takes its place.
    if (i < numbersAtOnce) continue;
    ActionSprite gone = field.callOn(
        npc.shared_from_this(), [old = numbers[i - numbersAtOnce]] { old->setVisible(false); });
    gone.addDelay(buff.hits[i]);
    group.add(std::move(gone));
  }
  if (buff.hpAfter <= 0) npc.setDead();
}

// The state's name floats up, with a mark that tells good from bad.
void tellState(FightField& field, FightNpc& npc, const FightBuffRecord& buff, double delay,
               UIActionSegment& group) {
  using Mood = FightBuffRecord::Mood;
  const bool bad = buff.mood == Mood::bad;
  ActionSprite text =
      field.words(buff.row->textId, bad ? FightField::Words::bad : FightField::Words::good,
                  npc.buffPoint() - Vec2{0, belowNumbers});
  text.addDelay(delay);
  group.add(std::move(text));
  if (buff.mood == Mood::neither) return;
  ActionSprite mark = field.effect(bad ? badMark : goodMark, npc.buffPoint());
  mark.addDelay(delay);
  group.add(std::move(mark));
}

void changeState(FightField& field, FightNpc& npc, const FightBuffRecord& buff,
                 UIActionSegment& group) {
  using Kind = FightBuffRecord::Kind;
  const int loop = buff.row->imgId;
  if (buff.kind == Kind::remove) return npc.removeBuff(loop);
  if (buff.kind == Kind::lasting) return;
  const bool atHit = buff.trigger == FightTrigger::atkProgress && !buff.hits.empty();
  const double delay = atHit ? buff.hits.front() : 0;
  if (buff.kind == Kind::add && loop != 0 && !npc.hasBuff(loop)) {
    ActionSprite state(loop, EffectTable::fight, field.rate());
    state.setRepeatForever(true);
    state.addDelay(delay);
    npc.addBuff(loop, state.getSprite());
    group.add(std::move(state));
  }
  if (buff.row->showsWords()) tellState(field, npc, buff, delay, group);
}

}  // namespace

Action updateHp(FightField& field, Position who, std::vector<FightBuffRecord> changes) {
  return atNpc(field, who, [&field, changes = std::move(changes)](FightNpc& npc, const Done& done) {
    UIActionSegment group;
    for (const auto& buff : changes) changeAtHits(field, npc, buff, group);
    run(group, done);
  });
}

Action counteredHp(FightField& field, Position who, double lost, double left) {
  return atNpc(field, who, [&field, lost, left](FightNpc& npc, const Done& done) {
    UIActionSegment group;
    changeHealth(field, npc, -lost, left, 0, 0, group);
    if (left <= 0) npc.setDead();
    run(group, done);
  });
}

Action updateBuffs(FightField& field, Position who, std::vector<FightBuffRecord> changes) {
  return atNpc(field, who, [&field, changes = std::move(changes)](FightNpc& npc, const Done& done) {
    UIActionSegment group;
    for (const auto& buff : changes) changeState(field, npc, buff, group);
    run(group, done);
  });
}

Action updateMorale(FightField& field, Position who, double morale) {
  return atNpc(field, who, [&field, morale](FightNpc& npc, const Done& done) {
    if (morale == npc.morale()) return done();
    ActionSprite bar = field.motionOn(npc.moraleBar(), "Fight_Progress_FromTo",
                                      {{"from", npc.morale()}, {"to", morale}});
    npc.setMorale(morale);
    bar.setOnFinishedCallback(done);
    bar.run();
  });
}

}  // namespace client::FightActions
