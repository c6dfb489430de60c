#include "client/expedition/EnemyTeamView.h"

#include <fmt/format.h>

#include "client/components/Cards.h"
#include "client/components/FormationPlaces.h"
#include "client/components/HeroBars.h"
#include "client/components/ItemIcon.h"
#include "client/core/Taps.h"

namespace client {
namespace {

constexpr Vec2 cardPlace{428, 242};
constexpr float cardScale = 0.9F, headScale = 0.88F;

}  // namespace

EnemyTeamView::EnemyTeamView()
    : View("MonsterEmbattleView", "expedition.MonsterEmbattleUI", ViewType::dialog) {
  manner_.popIn = true;
}

void EnemyTeamView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("challenge_btn").setEnabled(false);  // until it is known who waits
}

void EnemyTeamView::update(int exId, const MonsterEmbattleRecord& enemy) {
  UIPanel& p = panel();
  p.text("name", enemy.name);
  p.text("level", fmt::format("Lv.{}", enemy.level));
  p.text("power", fmt::format("战斗力 {}", enemy.power()));
  showPlaces(enemy.heroes);
  if (!enemy.heroes.empty()) showHero(enemy.heroes.front());
  p.button("challenge_btn").setEnabled(!enemy.heroes.empty());
  bindClose(p.button("challenge_btn"), [exId, id = enemy.id] {
    dispatchEvent(Events::Expedition_Controller_ExpeditionEmbattleView_Show, {exId, id});
  });
}

void EnemyTeamView::showPlaces(const std::vector<HeroRecord>& heroes) {
  const auto team = std::make_shared<Node>();
  for (const HeroRecord& hero : heroes) {
    if (hero.pos < 1 || hero.pos > FormationPlaces::count) continue;  // he waits outside the line
    const Vec2 place = panel().node(fmt::format("head_{}", hero.pos)).position();
    const auto icon = team->put<GameIcon>(place, 0, viewOf(hero));
    icon->setName(fmt::format("enemy {}", hero.pos));
    icon->setScale(headScale);
    icon->showUpStar();
    onTap(*icon, [this, hero] { showHero(hero); });
    team->put<HeroBar>(place - Vec2{0, 45}, 1, HeroBar::Of::life, lifeLeft(hero));
  }
  panel().setChild("team", team, 1);
}

void EnemyTeamView::showHero(const HeroRecord& hero) {
  UIPanel& p = panel();
  p.text("attack", fmt::format("攻击  {}", hero.physicalAttack));
  p.text("defence", fmt::format("防御  {}", hero.physicalDefense));
  p.text("life", fmt::format("血量  {}", hero.life));
  const auto card = std::make_shared<GameCard>(viewOf(hero));
  card->setPosition(cardPlace);
  card->setScale(cardScale);
  card->showHeroCall();
  card->showVerticalName();
  card->showSpecialStar();
  card->showHeroLevel();
  p.setChild("card", card, 1);
}

}  // namespace client
