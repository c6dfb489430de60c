#include "client/fight/FightActions.h"

// The blow of an act: what the skill shows, where it shows it, and how the screen takes it.
namespace client::FightActions {
namespace {

// What an attack needs while its effects are laid out.
struct Attack {
  FightField& field;
  const FightActRecord& act;
  FightNpc& npc;
  UIActionSegment& group;

  ActionSprite unit(const StaticSkillLinkRecord& step, Vec2 at, Node& on) const {
    ActionSprite shown(step, field.rate());
    shown.setFrom(npc.defends() ? ActionSprite::From::def : ActionSprite::From::atk);
    shown.getSprite()->setPosition(at);
    on.addChild(shown.getSprite());
    return shown;
  }
  void show(const StaticSkillLinkRecord& step, Vec2 at, Node& on) const {
    ActionSprite shown = unit(step, at, on);
    removeAtEnd(shown);
    group.add(std::move(shown));
  }
  void show(const StaticSkillLinkRecord& step, Vec2 at) const { show(step, at, field.effects()); }

  // It goes when it arrives, whatever its pictures do meanwhile.
  void fly(const StaticSkillLinkRecord& step, Vec2 to) const {
    const Vec2 from = npc.buffPoint();
    ActionSprite shown = unit(step, from, field.effects());
    const auto& sprite = shown.getSprite();
    if (step.point) sprite->setRotation(turnBetween(from, to));
    ActionSprite flight = field.motionOn(sprite, "Fight_Skill_Point_Move",
                                         {{"time", step.effect.duration},
                                          {"x", to.x},
                                          {"y", to.y},
                                          {"delay", step.effect.delay},
                                          {"duration", step.effect.duration},
                                          {"consume", step.effect.duration}});
    removeAtEnd(flight);
    group.add(std::move(shown));
    group.add(std::move(flight));
  }

  void place(const StaticSkillLinkRecord& step) const {
    const auto& effect = step.effect;
    if (effect.frame_count == 0 && !effect.particle) return;  // its row is missing
    const FightNpc* first = act.targets.empty() ? nullptr : field.npc(act.targets.front().pos);
    const Vec2 theirHalf{designSize.width * (npc.defends() ? 0.25F : 0.75F), designSize.height / 2};
    switch (step.prop) {
      case EffectProp::single:
      case EffectProp::directed:
        for (const FightTargetRecord& target : act.targets) {
          const FightNpc* met = field.npc(target.pos);
          if (!met) continue;
          if (step.prop == EffectProp::single) {
            show(step, met->buffPoint());
          } else {
            fly(step, met->buffPoint());
          }
        }
        return;
      case EffectProp::self:
        return show(step, {}, npc.buffs());
      case EffectProp::all:
        return show(step, theirHalf);
      case EffectProp::column:
        if (first) show(step, {theirHalf.x, first->buffPoint().y});
        return;
      case EffectProp::row:
        if (first) show(step, {first->buffPoint().x, theirHalf.y});
        return;
    }
  }
};

void shakeAndFlash(FightField& field, const FightActRecord& act, UIActionSegment& group) {
  const auto add = [&](ActionSprite unit, double seconds) {
    unit.addDelay(seconds);
    group.add(std::move(unit));
  };
  for (const auto& hit : act.timing->injureTimepoint) {
    if (hit.shakes)
      for (const auto& layer : field.shaken())
        add(field.motionOn(layer, "Fight_Shake_Screen"), hit.time);
    if (hit.flashes) {
      ActionSprite flash = field.motionOn(field.flash(), "Fight_Blink_Screen");
      flash.setOnStartCallback([shown = field.flash().get()] { shown->setVisible(true); });
      add(std::move(flash), hit.time);
    }
  }
}

// Until the last hit has been seen.
void darken(FightField& field, const FightActRecord& act, UIActionSegment& group) {
  const auto& hits = act.timing->injureTimepoint;
  if (act.timing->hualiLevel < 2 || hits.empty()) return;
  group.add(field.motionOn(field.night(), "Fight_Skill_Night", {{"time", hits.back().time}}));
}

}  // namespace

Action attack(FightField& field, const FightActRecord& act) {
  return atNpc(field, act.attacker, [&field, &act](FightNpc& npc, const Done& done) {
    if (!act.effects) return npc.act("skill", done);
    UIActionSegment group;
    for (const auto& step : *act.effects) Attack{field, act, npc, group}.place(step);
    shakeAndFlash(field, act, group);
    darken(field, act, group);
    const Done half = both(done);
    run(group, half);
    npc.act(act.isNormalAttack() ? "attack" : "skill", half);
  });
}

}  // namespace client::FightActions
