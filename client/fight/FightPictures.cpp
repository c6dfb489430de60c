#include "client/fight/FightPictures.h"

#include <fmt/format.h>

#include "client/components/HeroPictures.h"
#include "client/components/ScreenPictures.h"
#include "client/core/Sound.h"
#include "client/fight/FightField.h"
#include "client/motion/ActionSprite.h"
#include "client/motion/GameRes.h"
#include "client/tables/ResourcesManager.h"
#include "client/tables/StaticData.h"
#include "engine/base/Text.h"

namespace client {
namespace {

using engine::PictureLoader;

// Marks that any act may show
constexpr int marks[] = {10003, 10004, 10008, 10009, 10010, 10011, 10012, 10013, 10014};
constexpr const char* fonts[] = {"UIFight/font/number_red.fnt", "UIFight/font/number_green.fnt",
                                 "UIFight/font/good.fnt", "UIFight/font/bad.fnt",
                                 "UIFight/font/skill_word.fnt"};
// Around the fighters, and what opens the fight
constexpr const char* common[] = {
    "UIFight/dusk.png",         "UIFight/shadow.png",       "UIFight/blood_bg.png",
    "UIFight/atk_blood_fg.png", "UIFight/def_blood_fg.png", "UIFight/morale_fg.png",
    "UICommon/star_20_20.png",  "UILoading/guang.png",      "UILoading/left_jian.png",
    "UILoading/right_jian.png", "UILoading/dun.png",        "UILoading/txt.png"};
constexpr int careers = 5;

std::set<int> effectsOf(const FightReport& report) {
  std::set<int> found(std::begin(marks), std::end(marks));
  for (const FightActRecord& act : report.acts) {
    if (act.effects)
      for (const auto& step : *act.effects) found.insert(step.effect.effect_id);
    for (const FightBuffRecord& buff : act.buffs)
      if (buff.kind == FightBuffRecord::Kind::add) found.insert(buff.row->imgId);
  }
  return found;
}

PictureLoader::Find sound(std::string name) {
  return [name = std::move(name)] {
    preloadSoundEffect(name);
    return PictureLoader::Held{};
  };
}

PictureLoader::Find effect(const StaticEffectResRecord& row) {
  return [&row] {
    const auto frames = animationOf(row, EffectTable::fight);
    return PictureLoader::Held{frames->frames, frames};
  };
}

}  // namespace

void FightPictures::loadGround(int background, std::function<void()> done) {
  std::vector<PictureLoader::Find> wanted;
  for (const std::string& tile : FightField::scenery(background))
    wanted.push_back(PictureLoader::picture(tile));
  wanted.push_back(picturesOf("fight.FightStateUI"));
  for (const char* picture : common) wanted.push_back(PictureLoader::picture(picture));
  for (int career = 0; career < careers; ++career)
    wanted.push_back(
        PictureLoader::picture(ResourcesManager::getColor(fmt::format("small_call_{}", career))));
  ground_.load(std::move(wanted), std::move(done));
}

void FightPictures::load(const std::shared_ptr<const FightReport>& report,
                         const std::set<std::string>& speakers, std::function<void()> done) {
  fightPictures().initFightUI();
  std::set<std::string> models;
  for (const ReportFighterRecord& fighter : report->fighters)
    models.insert(NpcBone::file(fighter.hero->modelId));
  figures_.load({models.begin(), models.end()}, [this, report, speakers, done = std::move(done)] {
    loadEffects(report, speakers, done);
  });
}

void FightPictures::loadEffects(const std::shared_ptr<const FightReport>& report,
                                const std::set<std::string>& speakers, std::function<void()> done) {
  std::vector<PictureLoader::Find> wanted;
  for (const char* font : fonts) wanted.push_back(PictureLoader::font(font));
  for (const char* picture : GameRes::lentPictures)
    wanted.push_back(PictureLoader::picture(picture));
  std::set<std::string> heroes = speakers;
  for (const FightActRecord& act : report->acts)
    for (const ReportFighterRecord& fighter : report->fighters)
      if (fighter.pos == act.attacker && act.timing->hualiLevel == 2)
        heroes.insert(ResourcesManager::getHero(fighter.hero->cardId));
  for (const std::string& hero : heroes) wanted.push_back(PictureLoader::picture(hero));
  for (const ReportFighterRecord& fighter : report->fighters)  // their signs must be drawn once
    wanted.emplace_back([report, &fighter] { return PictureLoader::Held{{}, nameOf(fighter)}; });

  std::set<std::string> sounds{"fight_begin", "skillBrew"};
  for (int cry = 1; cry <= 5; ++cry)
    for (const char* who : {"man", "woman"}) sounds.insert(fmt::format("{}_die_{:02}", who, cry));
  const std::set<int> before = std::exchange(effects_, effectsOf(*report));
  for (const int id : effects_)
    if (const auto* row = StaticDataManager::tables().fightEffects.find(id)) {
      wanted.push_back(effect(*row));
      for (const std::string& name : engine::text::split(row->sound, ","))
        if (!name.empty()) sounds.insert(name);
    }
  for (const std::string& name : sounds) wanted.push_back(sound(name));
  others_.load(std::move(wanted), [this, before, done = std::move(done)] {
    for (const int id : before)
      if (!effects_.contains(id)) removeAndPurgeAnimation(id, EffectTable::fight);
    engine::Engine::current().pictures.purgeUnused();
    done();
  });
}

void FightPictures::letGo() {
  ground_.letGo();
  figures_.letGo();
  others_.letGo();
  for (const int id : std::exchange(effects_, {})) removeAndPurgeAnimation(id, EffectTable::fight);
  fightPictures().disposeFightUI();
  engine::Engine::current().pictures.purgeUnused();
}

}  // namespace client
