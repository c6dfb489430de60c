#include "client/fight/FightActions.h"

#include <fmt/format.h>

#include "client/core/Sound.h"
#include "client/fight/FightConfig.h"

namespace client::FightActions {
namespace {

// Rows of the fight effects
enum Mark {
  criticalMark = 10003,
  blockMark = 10004,
  oneStrokeMark = 10008,
  missMark = 10011,
  counterMark = 10012,
  dustMark = 10013,
  counterBlow = 10014,
};

// At each hit the mark, and what the fighter does then; at the first one the word for it.
template <class React>
Action atHits(FightField& field, const FightActRecord& act, Position who, Mark mark, React react,
              const char* word = nullptr) {
  return atNpc(field, who, [&field, &act, mark, react, word](FightNpc& npc, const Done& done) {
    UIActionSegment group;
    if (word && !act.timing->injureTimepoint.empty()) {
      ActionSprite told = field.words(word, FightField::Words::good, npc.buffPoint());
      told.addDelay(act.timing->injureTimepoint.front().time);
      group.add(std::move(told));
    }
    for (const auto& hit : act.timing->injureTimepoint) {
      if (std::optional<ActionSprite> reaction = react(npc)) {
        reaction->addDelay(hit.time);
        group.add(*std::move(reaction));
      }
      ActionSprite shown = field.effect(mark, npc.buffPoint());
      shown.addDelay(hit.time);
      group.add(std::move(shown));
    }
    run(group, done);
  });
}

// The way is done when the node has arrived and the figure has landed.
void leap(FightField& field, FightNpc& npc, const char* tag, Vec2 to, FightNpc::Then then,
          const Done& done) {
  const Done half = both(done);
  ActionSprite way = field.motionOn(npc.shared_from_this(), tag, {{"x", to.x}, {"y", to.y}});
  way.setOnFinishedCallback(half);
  way.run();
  npc.act("duck", half, then);
}

// Whoever stands in front is met first.
Position aimOf(const FightActRecord& act) {
  Position aim = act.targets.front().pos;
  for (const FightTargetRecord& target : act.targets)
    if (target.pos.inFront()) aim = target.pos;
  if (act.timing->movement == StaticSkillTimingRecord::Movement::middle) aim.slot = 2;
  return aim;
}

constexpr double lyingSeconds = 0.25;  // until somebody who falls lies on the ground

// Takes the same time at every speed of the fight.
ActionSprite fall(FightNpc& npc, double delay) {
  constexpr double blinkSeconds = 0.5, seconds = 0.6;
  const auto begin = [&npc] {
    npc.showBars(false);
    npc.removeLasting();
    playSoundEffect(fmt::format("{}_die_{:02}", npc.hero().isMan ? "man" : "woman",
                                Engine::current().random.whole(1, 5)));
  };
  npc.figure().run(
      sequence({engine::delay(delay),
                ease(Easing::sineIn, rotateBy(lyingSeconds, npc.defends() ? 80.F : -80.F))}));
  return {npc.shared_from_this(),
          {.action = sequence({call(begin), blink(blinkSeconds, 2), hide()}),
           .delay = delay,
           .duration = blinkSeconds,
           .duration_consume = seconds}};
}

}  // namespace

Action move(FightField& field, const FightActRecord& act) {
  return atNpc(field, act.attacker, [&field, &act](FightNpc& npc, const Done& done) {
    if (act.targets.empty()) return done();
    const Position aim = aimOf(act);
    if (aim == npc.pos()) return done();
    const Vec2 to = FightConfig::getAtkMoveOffset(FightConfig::getNpcPos(aim), npc.defends());
    leap(field, npc, "Fight_Npc_Attack_move", to, FightNpc::Then::stay, done);
  });
}

Action back(FightField& field, Position who) {
  return atNpc(field, who, [&field](FightNpc& npc, const Done& done) {
    leap(field, npc, "Fight_Npc_Attack_Back", npc.home(), FightNpc::Then::stand, done);
  });
}

// The blow shines where he has just stood: without the word it would seem to hit.
Action duck(FightField& field, const FightActRecord& act, Position who) {
  const auto step = [&field](FightNpc& npc) -> std::optional<ActionSprite> {
    return field.motionOn(npc.shared_from_this(),
                          npc.defends() ? "Fight_ATK_Duck" : "Fight_DEF_Duck");
  };
  return atHits(field, act, who, missMark, step, "闪避");
}

Action critical(FightField& field, const FightActRecord& act, Position who) {
  return atHits(field, act, who, criticalMark, [](FightNpc&) { return std::nullopt; });
}

Action block(FightField& field, const FightActRecord& act, Position who) {
  return atHits(field, act, who, blockMark, [&field](FightNpc& npc) -> std::optional<ActionSprite> {
    return field.callOn(npc.shared_from_this(), [&npc] { npc.act("block"); });
  });
}

// The attacker stands at home again, so the blow flies after him. It arrives as its pain begins.
Action counter(FightField& field, Position who, Position attacker) {
  return atNpc(field, who, [&field, attacker](FightNpc& npc, const Done& done) {
    field.effect(counterMark, npc.buffPoint()).run();
    if (const FightNpc* met = field.npc(attacker)) {
      constexpr double strikes = 0.4, arrives = 1.2;  // seconds, in the movement
      const Vec2 from = npc.buffPoint(), to = met->buffPoint();
      ActionSprite blow = field.effect(counterBlow, from);
      blow.getSprite()->setRotation(turnBetween(from, to));
      blow.addDelay(strikes);
      blow.setRepeatForever(true);
      ActionSprite flight = field.motionOn(blow.getSprite(), "Fight_Skill_Point_Move",
                                           {{"time", arrives - strikes},
                                            {"x", to.x},
                                            {"y", to.y},
                                            {"delay", strikes},
                                            {"duration", arrives - strikes}});
      removeAtEnd(flight);
      blow.run();
      flight.run();
    }
    npc.act("attack", done);
  });
}

Action dead(FightField& field, Position who) {
  return atNpc(field, who, [&field](FightNpc& npc, const Done& done) {
    if (!npc.falls()) return done();
    UIActionSegment group;
    double delay = 0;
    if (npc.killedAtOnce()) {
      ActionSprite stroke = field.effect(oneStrokeMark, {}, &npc.buffs());
      if (npc.defends() && stroke.isFlipY()) stroke.getSprite()->setFlippedY(true);
      delay = stroke.getDurationConsume();
      group.add(std::move(stroke));
    }
    group.add(fall(npc, delay));
    constexpr float groundBelowMark = 48;
    ActionSprite dust = field.effect(dustMark, npc.position() + Vec2{0, groundBelowMark});
    dust.addDelay((delay + lyingSeconds) * field.rate());
    group.add(std::move(dust));
    run(group, done);
  });
}

Action cheer(FightField& field) {
  return [&field](const Done& done) {
    constexpr double seconds = 0.9;
    if (!field.cheer()) return done();
    field.run(sequence({engine::delay(seconds / field.rate()), call(done)}));
  };
}

Done both(Done done) {
  return [done = std::move(done), left = std::make_shared<int>(2)] {
    if (--*left == 0) done();
  };
}

void run(UIActionSegment& group, const Done& done) {
  group.setOnActionEndCallback(done);
  group.run();
}

}  // namespace client::FightActions
