#include "client/fight/SkillCutIn.h"

#include "client/core/Readable.h"
#include "client/core/Sound.h"
#include "client/motion/GameRes.h"
#include "client/tables/ResourcesManager.h"
#include "engine/scene/Clip.h"

namespace client::FightActions {
namespace {

constexpr Color attackersInk{236, 70, 40}, defendersInk{70, 130, 232}, plainInk{42, 23, 20};
constexpr float heroScale = 1.5F;

// One of the pictures that all cut-ins share, as if it were new.
std::shared_ptr<Node> borrow(const char* picture) {
  std::shared_ptr<Node> lent = fightPictures().getFightUI(picture);
  if (!lent) lent = createEmptySprite();
  lent->stopActions();
  lent->setScale(1);
  lent->setRotation(0);
  lent->setFlippedX(false);
  lent->setColor(white);
  return lent;
}

// The skill's name, sign by sign. `last` comes when all have gone.
struct Name {
  const char* motion;
  float scale;
  double secondsApart;
};
void write(FightField& field, Node& on, const std::string& skill, const Name& look,
           UIActionSegment& group) {
  double delay = 0;
  float x = 2;
  for (const std::string& sign : splitDottedName(skill)) {
    const auto shown = std::make_shared<BitmapLabel>(sign, "UIFight/font/skill_word.fnt");
    shown->setScale(look.scale);
    shown->setPosition({x, 0});
    shown->setOpacity(0);
    on.addChild(shown);
    ActionSprite unit = field.motionOn(shown, look.motion);
    unit.addDelay(delay);
    group.add(std::move(unit));
    x += shown->size().width * look.scale;
    delay += look.secondsApart;
  }
}

// A stroke of the brush beside the fighter, with the name on it.
void normalCut(FightField& field, const FightActRecord& act, const FightNpc& npc, Node& layer,
               UIActionSegment& group) {
  layer.setPosition(npc.buffPoint());
  const auto brush = borrow("UIFight/skill/bush_2.png");
  brush->setPosition({-330, 50});
  brush->setScale(0.5F);
  brush->setColor(plainInk);
  layer.addChild(brush);
  const auto name = layer.add<Node>();
  name->setPosition({-20, 50});
  group.add(field.motionOn(brush, "Fight_SkillBrew_NormalSkill_Bush"));
  write(field, *name, act.timing->name, {"Fight_SkillBrew_NormalSkill_Word", 0.5F, 3. / 30}, group);
}

// The fighter alone stays in the light. A stroke of ink tears the dark open, speed rushes by in it,
// and his picture rises before it.
void greatCut(FightField& field, const FightActRecord& act, FightNpc& npc, Node& layer,
              UIActionSegment& group) {
  const bool defends = npc.defends();
  const Color ink = defends ? defendersInk : attackersInk;
  const std::string side = defends ? "Fight_SkillBrew_DEF_" : "Fight_SkillBrew_";
  field.focus(npc);
  ActionSprite dark = field.motionOn(field.mask(), "Fight_SkillBrew_Bush");
  dark.setOnFinishedCallback([&field, &npc] { field.unfocus(npc); });
  group.add(std::move(dark));

  const auto show = [&](const std::shared_ptr<Node>& part, Vec2 at, const std::string& motion) {
    part->setPosition({defends ? designSize.width - at.x : at.x, at.y});
    part->setFlippedX(defends);
    layer.addChild(part);
    group.add(field.motionOn(part, motion));
  };
  constexpr Vec2 strokePlace{487, 240}, texturePlace{570, 200};
  show(borrow("UIFight/skill/bush_1.png"), strokePlace, "Fight_SkillBrew_BushRim");
  const auto stroke = std::make_shared<ClipPicture>("UIFight/skill/bush_mask.png");
  stroke->setPassesLookOn(true);
  show(stroke, strokePlace, "Fight_SkillBrew_BushMask");
  const auto texture = borrow("UIFight/skill/background_texture.png");
  texture->setPosition(texturePlace - strokePlace);
  texture->setScale({1.8F, 1});
  texture->setColor(ink);
  stroke->addChild(texture);
  group.add(field.motionOn(texture, side + "BackgroundTexture"));

  const auto hero = createSprite(ResourcesManager::getHero(npc.hero().cardId));
  hero->setScale(heroScale);
  show(hero, {225, -110}, side + "Hero_Mask");
  show(borrow("UIFight/skill/cloud.png"), {245, -320}, side + "Hero_Mask");
  const auto ground = borrow("UIFight/skill/bush_2.png");
  ground->setColor(ink);
  show(ground, {defends ? 900.F : 943.F, 77}, side + "Skill_Bush");
  const auto name = layer.add<Node>();
  name->setPosition({defends ? 200.F : 502.F, 70});
  write(field, *name, act.timing->name, {"Fight_SkillBrew_Skill_Word", 1, 6. / 30}, group);
}

}  // namespace

Action brew(FightField& field, const FightActRecord& act) {
  return atNpc(field, act.attacker, [&field, &act](FightNpc& npc, const Done& done) {
    playSoundEffect("skillBrew");
    UIActionSegment group;
    const auto layer = field.effects().add<Node>();
    if (act.timing->hualiLevel == 1) normalCut(field, act, npc, *layer, group);
    if (act.timing->hualiLevel == 2) greatCut(field, act, npc, *layer, group);
    const Done end = both([done, held = std::weak_ptr(layer)] {
      if (const auto shown = held.lock()) shown->remove();
      done();
    });
    run(group, end);
    npc.act("skillBrew", end, FightNpc::Then::stay);
  });
}

}  // namespace client::FightActions
