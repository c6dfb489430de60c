#include "client/hero/HeroInfoView.h"

#include <fmt/format.h>

#include <array>
#include <functional>

#include "client/components/Cards.h"
#include "client/components/GatedButton.h"
#include "client/components/SourceButton.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/MeridianEvents.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/hero/HeroTexts.h"
#include "client/motion/Enliven.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"

namespace client {
namespace {

constexpr Color raised{174, 255, 0};

struct Value {
  const char* icon;
  const char* text;
  int HeroRecord::*field;
  EquipSlot raisedBy = EquipSlot::none;
};
constexpr std::array values{
    Value{"attack", "attack_value", &HeroRecord::physicalAttack, EquipSlot::weapon},
    Value{"life", "blood_value", &HeroRecord::life, EquipSlot::mount},
    Value{"defence", "defense_value", &HeroRecord::physicalDefense, EquipSlot::armour},
    Value{"hit", "hit_value", &HeroRecord::hit},
    Value{"hide", "hide_value", &HeroRecord::dodge},
    Value{"strike", "strike_value", &HeroRecord::crit},
    Value{"parry", "parry_value", &HeroRecord::parry},
    Value{"attack_1", "attack_1_value", &HeroRecord::bogey},
    Value{"tenacity", "tenacity_value", &HeroRecord::toughness}};

// Nobody's hero, with what the tables say of him.
HeroRecord asListed(HeroRowId id) {
  HeroRecord hero;
  hero.systemHeroId = id;
  const StaticHeroRecord& row = hero.row();
  hero.life = row.life;
  hero.physicalAttack = row.physicalAttack;
  hero.physicalDefense = row.physicalDefense;
  hero.hit = row.hit;
  hero.dodge = row.dodge;
  hero.crit = row.crit;
  hero.parry = row.parry;
  return hero;
}

HeroRecord heroOf(const ShowHeroInfo& request) {
  if (request.other) return *request.other;
  const HeroRecord* held = DataManager::getHeroById(request.hero);
  return held ? *held : asListed(request.row);
}

// Halves count here.
std::string listedPower(const StaticHeroRecord& row) {
  const std::int64_t twice = 3LL * row.life + 4LL * row.physicalAttack + 8LL * row.physicalDefense;
  return fmt::format("{}{}", twice / 2, twice % 2 ? ".5" : "");
}

}  // namespace

HeroInfoView::HeroInfoView() : View("HeroInfoView", "hero.HeroInfoUI", ViewType::dialog) {}

void HeroInfoView::initUI() {
  bindClose(panel().button("back_btn"));
  panel().onTab([this](const std::string& tab) {
    tab_ = tab;
    const bool relations = tab == "relation";
    panel().setChild("texts",
                     relations        ? heroRelations(hero_, request_)
                     : tab == "intro" ? heroTexts(hero_)
                                      : nullptr,
                     1);
    panel().node("hint").setVisible(relations && tellsSources(request_));
  });
}

void HeroInfoView::update(const ShowHeroInfo& request) {
  request_ = request;
  fill(request.from == ShowHeroInfo::From::preview ? "intro" : "property");
}

void HeroInfoView::updateInfo(const WireId& hero) {
  request_.hero = hero;
  fill(tab_);
}

void HeroInfoView::renew() {
  if (request_.hero && !DataManager::getHeroById(request_.hero)) return Close();
  fill(tab_);
}

// Everything follows from the request, whatever showed before.
void HeroInfoView::fill(const std::string& tab) {
  hero_ = heroOf(request_);
  showCard();
  showValues();
  showPower();
  showGrowth();
  showTabs();
  showExtras();
  // Not everybody has relations, and previews know no values.
  panel().chooseTab(panel().node(tab + "_btn").visible() ? tab : "intro");
}

void HeroInfoView::showCard() {
  const auto card = std::make_shared<GameCard>(viewOf(hero_));
  card->showHeroCall();
  card->showHeroLevel();
  card->showSpecialStar();
  card->showSpecialName();
  card->setPosition({170, 218});
  if (hero_.userHeroId) addFormationMark(*card, hero_);
  panel().setChild("card", card, 1);
}

void HeroInfoView::showValues() {
  const auto worn = request_.other ? std::map<EquipSlot, const EquipmentRecord*>{}
                                   : DataManager::getEquipmentDicById(request_.hero);
  for (const Value& value : values) {
    panel().text(value.text, fmt::to_string(hero_.*value.field));
    panel().textColor(value.text, value.raisedBy != EquipSlot::none && worn.contains(value.raisedBy)
                                      ? raised
                                      : white);
  }
}

void HeroInfoView::showPower() {
  panel().text("sword_txt",
               request_.onlyInfo ? listedPower(hero_.row()) : fmt::to_string(hero_.sword()));
  panel().text(
      "total_sword_txt",
      request_.onlyInfo ? "" : fmt::format("总战斗力：{}", DataManager::getUserTotalPower()));
}

void HeroInfoView::showGrowth() {
  struct Way {
    const char* name;
    int picture;
    int level;
    std::function<void()> go;
  };
  const auto to = [this](const Event<WireId>& screen) {
    return [this, screen] { dispatchEvent(screen, request_.hero); };
  };
  const std::array<Way, 4> ways{
      Way{"level_btn", 1, 0, to(Events::Hero_Controller_HeroUpdataView_Show)},
      Way{"merit_btn", 3, Config::upgradeMinLevel,
          to(Events::Hero_Controller_HeroUpgradeView_Show)},
      Way{"star_btn", 2, Config::heroStarMinLevel, [this] { raiseStars(); }},
      Way{"faith_btn", 4, Config::meridianMinLevel, [this] { openMeridians(); }}};
  const auto buttons = std::make_shared<Node>();
  panel().setChild("growth", buttons, 10);
  buttons->setVisible(!request_.onlyInfo);
  Vec2 at{360, 100};
  for (const Way& way : ways) {
    const std::string picture = fmt::format("UIHero/heroInfo/button_{}", way.picture);
    const auto button = buttons->put<GatedButton>(
        at, 0, GatedButton::Look{picture + ".png", picture + "_dis.png"}, way.level, way.go);
    button->setName(way.name);
    if (request_.greyGrowth || request_.from == ShowHeroInfo::From::otherPlayer) button->forbid();
    at.x += 110;
  }
}

void HeroInfoView::raiseStars() {
  if (!DataManager::checkHeroIsFightById(request_.hero)) return Tips("已上阵武将才可升星");
  const WireId hero = request_.hero;
  Close();
  dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Show, hero);
}

void HeroInfoView::openMeridians() {
  if (hero_.level < TrainMeridian::heroLevel)
    return Tips(fmt::format("该英雄未满{}级", TrainMeridian::heroLevel));
  dispatchEvent(Events::Meridian_Controller_MeridianView_Show, request_.hero);
}

// Previews know no values: the other two tabs move up.
void HeroInfoView::showTabs() {
  const bool preview = request_.from == ShowHeroInfo::From::preview;
  panel().node("property_btn").setVisible(!preview);
  panel().node("intro_btn").setPosition(preview ? Vec2{264, 335} : Vec2{258, 270});
  Node& relation = panel().node("relation_btn");
  relation.setPosition(preview ? Vec2{264, 280} : Vec2{258, 207});
  relation.setVisible(!DataManager::getHeroCombinationSkillList(hero_.row().heroId).empty());
  constexpr int glow = 45;
  if (request_.from != ShowHeroInfo::From::otherPlayer && hasActiveRelation(hero_)) {
    enliven(relation, glow, {}, -1);
  } else {
    calm(relation, glow);
  }
}

void HeroInfoView::showExtras() {
  const auto extras = std::make_shared<Node>();
  panel().setChild("extras", extras, 100);
  if (request_.fragments) {
    const auto& [held, needed] = *request_.fragments;
    extras->put<StrokeLabel>({270, 95}, 0, fmt::format("{}/{}", held, needed),
                             TextOptions{.size = 18, .align = Align::right});
  }
  if (!request_.source) return;
  const auto button = sourceButton({ItemType::hero, hero_.systemHeroId.value, 1});
  button->setName("source_btn");
  button->setPosition({510, 70});
  extras->addChild(button);
}

}  // namespace client
