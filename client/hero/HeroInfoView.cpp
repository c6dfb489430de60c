#include "client/hero/HeroInfoView.h"

#include <fmt/format.h>

#include "client/components/Cards.h"
#include "client/components/OpenFeature.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/InfoHeplerEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/hero/HeroTexts.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr Color raised{174, 255, 0};
constexpr int meridianHeroLevel = 20;

struct Value {
  const char* icon;
  const char* text;
  int HeroRecord::*field;
  EquipSlot raisedBy = EquipSlot::none;
};
constexpr std::array values{
    Value{"attack", "attack_value", &HeroRecord::physicalAttack, EquipSlot::weapon},
    Value{"life", "blood_value", &HeroRecord::life, EquipSlot::armour},
    Value{"defence", "defense_value", &HeroRecord::physicalDefense, EquipSlot::mount},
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
    panel().setChild("texts",
                     tab == "intro"      ? heroTexts(hero_)
                     : tab == "relation" ? heroRelations(hero_, request_)
                                         : nullptr,
                     1);
  });
  addGrowthButtons();
}

void HeroInfoView::addGrowthButtons() {
  struct Way {
    const char* name;
    int picture;
    int level;
    std::function<void()> go;
  };
  const std::array<Way, 4> ways{
      Way{"level_btn", 1, 0,
          [this] {
            openFeature({Events::Hero_Controller_HeroUpdataView_Show, request_.hero});
          }},
      Way{"merit_btn", 3, Config::upgrade_min_level,
          [this] {
            openFeature({Events::Hero_Controller_HeroUpgradeView_Show, request_.hero});
          }},
      Way{"star_btn", 2, Config::hero_upStar_min_level,
          [this] {
            if (!DataManager::checkHeroIsFightById(request_.hero))
              return Tips("已上阵武将才可升星");
            Close();
            openFeature({Events::UpgradeStar_Controller_UpgradeStarView_Show, request_.hero});
          }},
      Way{"faith_btn", 4, Config::hero_meridian_min_level, [this] {
            if (hero_.level < meridianHeroLevel)
              return Tips(fmt::format("该英雄未满{}级", meridianHeroLevel));
            openFeature({Events::Meridian_Controller_MeridianView_Show, request_.hero});
          }}};
  for (std::size_t i = 0; i < ways.size(); ++i) {
    const std::string picture = fmt::format("UIHero/heroInfo/button_{}", ways[i].picture);
    growth_[i] = std::make_shared<GatedButton>(
        GatedButton::Look{picture + ".png", picture + "_dis.png"}, ways[i].level, ways[i].go);
    growth_[i]->setName(ways[i].name);
    growth_[i]->setPosition({360 + 110 * static_cast<float>(i), 100});
    panel().addChild(growth_[i], 10);
  }
}

void HeroInfoView::update(const ShowHeroInfo& request) {
  request_ = request;
  hero_ = heroOf(request);
  showCard();
  showValues();
  showPower();
  showRequest();
  panel().chooseTab(request.from == ShowHeroInfo::From::preview ? "intro" : "property");
}

void HeroInfoView::updateInfo(const WireId& hero) {
  request_.hero = hero;
  hero_ = heroOf(request_);
  showCard();
  showValues();
  panel().text("sword_txt", fmt::to_string(hero_.sword()));
}

void HeroInfoView::showCard() {
  const auto card = std::make_shared<GameCard>(viewOf(hero_));
  card->showHeroCall();
  card->showHeroLevel();
  card->showSpecialStar();
  card->showSpecialName();
  card->setPosition({170, 218});
  if (hero_.userHeroId) {
    const auto mark = std::make_shared<VerticalText>();
    mark->setString(hero_.do_fight(), 22, raised);
    mark->setPosition({-85, 125});
    card->addChild(mark, 30);
  }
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

void HeroInfoView::showRequest() {
  using From = ShowHeroInfo::From;
  const auto extras = std::make_shared<Node>();
  panel().setChild("extras", extras, 100);
  for (const auto& button : growth_) {
    button->setVisible(!request_.onlyInfo);
    if (!request_.greyGrowth && request_.from != From::otherPlayer) continue;
    button->forbid();
  }
  if (request_.fragments) {
    const auto& [held, needed] = *request_.fragments;
    const auto count =
        CreateStrokeLabel(fmt::format("{}/{}", held, needed), {.size = 18, .align = Align::right});
    count->setPosition({270, 95});
    extras->addChild(count);
  }
  if (request_.source) {
    const auto button =
        createButton({"UIButton/blue_116_36_nor.png"}, "UIHandBook/get_hero.png", {}, [this] {
          openFeature({Events::InfoHepler_Controller_InfoHeplerView_Show,
                       ItemRef{ItemType::hero, hero_.systemHeroId.value, 1}});
        });
    button->setPosition({510, 70});
    extras->addChild(button);
  }
  const bool preview = request_.from == From::preview;
  panel().node("property_btn").setVisible(!preview);
  if (preview) {
    panel().node("intro_btn").setPosition({264, 335});
    panel().node("relation_btn").setPosition({264, 280});
  }
  panel()
      .node("relation_btn")
      .setVisible(!DataManager::getHeroCombinationSkillList(hero_.row().heroId).empty());
}

}  // namespace client
