#include "client/expedition/ExpeditionTeamView.h"

#include <optional>

#include "client/components/HeroBars.h"
#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/events/FightEvents.h"
#include "client/store/Expedition.h"
#include "client/store/Fights.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"

namespace client {
namespace {

constexpr Vec2 iconPlace{42, 51}, lifePlace{42, 15}, ragePlace{42, 6}, fallenPlace{42, 12};
constexpr float iconScale = 0.76F;

const HeroRecord* standingAt(int place) {
  for (const HeroRecord* hero : DataManager::getExpeditionPosList())
    if (hero->pos == place) return hero;
  return nullptr;
}
std::optional<WireId> idAt(int place) {
  const HeroRecord* hero = standingAt(place);
  return hero ? std::optional(hero->userHeroId) : std::nullopt;
}

void ask(const MoveInExpedition& move) {
  dispatchEvent(Events::Expedition_Controller_ExpeditionProxy_ChangePos, move);
}

}  // namespace

ExpeditionTeamView::ExpeditionTeamView()
    : View("ExpeditionEmbattleView", "expedition.ExpeditionEmbattleUI", ViewType::dialog) {}

void ExpeditionTeamView::initUI() {
  bindClose(panel().button("back_btn"));
  panel().button("challenge_btn").onTap([this] { challenge(); });
  places_ = panel().put<FormationPlaces>({0, 0}, 1);
  places_->onChosen([this](int place) { choose(place); });
  places_->onFreePlace([this](int place) { choose(place); });
  places_->onMoved([this](int from, int to) { drag(from, to); });
}

void ExpeditionTeamView::update(const ShowExpeditionTeam& against) {
  against_ = against;
  choose(1);
  showTeam();
  showOthers();
}

void ExpeditionTeamView::moved(const MoveInExpedition& move) {
  showTeam();
  if (move.place > 0) choose(move.place);
  if (move.by != MoveInExpedition::By::drag) showOthers();
}

void ExpeditionTeamView::showTeam() {
  std::vector<FormationPlaces::Standing> standing;
  std::int64_t power = 0;
  for (const HeroRecord* hero : DataManager::getExpeditionPosList()) {
    standing.push_back({hero->pos, hero->userHeroId, &hero->row()});
    power += hero->sword();
  }
  places_->fill(standing, true);
  panel().text("power", std::to_string(power));
}

// --- Those who may come along

void ExpeditionTeamView::showOthers() {
  std::vector<std::optional<HeroRecord>> cells{std::nullopt};
  for (const HeroRecord* hero : DataManager::getUnExpeditionPosList()) cells.emplace_back(*hero);
  panel().list().fill(
      std::move(cells),
      [this](ScrollItem& cell, const std::optional<HeroRecord>& hero) {
        if (hero) return showOther(cell, *hero);
        addLeaveButton(cell, {42, 42}, [this] { takeOff(); });
      },
      [this](ScrollItem&, const std::optional<HeroRecord>& hero, Vec2) {
        if (hero) place(*hero);
      });
}

void ExpeditionTeamView::showOther(ScrollItem& cell, const HeroRecord& hero) {
  const auto icon = cell.put<ToolIcon>(iconPlace, 1, viewOf(hero));
  icon->setScale(iconScale);
  icon->setStar(hero.heroStar());
  icon->setLevel(hero.level);
  icon->setGrey(hero.life <= 0);
  if (hero.life > 0) {
    cell.put<HeroBar>(lifePlace, 1, HeroBar::Of::life, lifeLeft(hero));
    cell.put<HeroBar>(ragePlace, 1, HeroBar::Of::rage, static_cast<float>(hero.expeditionAngle));
  } else {
    cell.put<Sprite>(fallenPlace, 1, "UICommon/dead_word.png");
  }
}

// --- What the player does

void ExpeditionTeamView::choose(int place) {
  chosen_ = place;
  places_->choose(place);
}

void ExpeditionTeamView::place(const HeroRecord& hero) {
  if (hero.life <= 0) return Tips("该武将已阵亡，不可上阵");
  for (const HeroRecord* one : DataManager::getExpeditionPosList())
    if (one->pos != chosen_ && one->row().heroId == hero.row().heroId)
      return Tips("已有相同武将在阵上");
  ask({.hero = hero.userHeroId, .other = idAt(chosen_), .place = chosen_, .otherPlace = 0});
}

void ExpeditionTeamView::takeOff() {
  if (const auto hero = idAt(chosen_)) ask({.hero = *hero, .by = MoveInExpedition::By::leaving});
}

void ExpeditionTeamView::drag(int from, int to) {
  choose(from);  // until the server has agreed
  const auto hero = idAt(from);
  if (!hero) return;
  ask({.hero = *hero,
       .other = idAt(to),
       .place = to,
       .otherPlace = from,
       .by = MoveInExpedition::By::drag});
}

void ExpeditionTeamView::challenge() {
  if (DataManager::getExpeditionPosList().empty()) return Tips("阵位上无武将");
  const FightInfo fight{
      .targetType = FightKind::expeditionFight, .targets = {against_.enemy}, .exId = against_.exId};
  Close();
  dispatchEvent(Events::Fight_Controller_FightView_Show, fight);
}

}  // namespace client
