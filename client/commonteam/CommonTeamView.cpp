#include "client/commonteam/CommonTeamView.h"

#include <algorithm>
#include <optional>

#include "client/components/HeroBars.h"
#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/PicturesAndTexts.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/PointsMode.h"

namespace client {
namespace {

constexpr Vec2 iconPlace{40, 56}, barPlace{40, 12};
constexpr float iconScale = 0.8F;

const HeroRecord* standingAt(int place) {
  const HeroList heroes = DataManager::getThousandPosHeroList();
  const auto found = std::ranges::find(heroes, place, &HeroRecord::pos);
  return found == heroes.end() ? nullptr : *found;
}

void showHero(ScrollItem& cell, const HeroRecord& hero) {
  const auto icon = cell.put<ToolIcon>(iconPlace, 0, viewOf(hero));
  icon->setScale(iconScale);
  icon->setStar(hero.heroStar());
  icon->setCareerIcon(hero.row().career);
  icon->setLevel(hero.level);
  if (hero.life <= 0) {
    cell.put<Sprite>(iconPlace, 2, "UICommon/dead_word.png");
    return;
  }
  const float percent = 100.F * static_cast<float>(hero.life) /
                        static_cast<float>(std::max(hero.life, hero.expeditionLife));
  cell.put<HeroBar>(barPlace, 1, HeroBar::Of::life, percent)->setScale(iconScale);
}

void ask(const MoveInTeam& move) {
  dispatchEvent(Events::ThousandRank_Controller_ThousandTeamView_changePos, move);
}
std::optional<WireId> idOf(const HeroRecord* hero) {
  return hero ? std::optional(hero->userHeroId) : std::nullopt;
}

}  // namespace

CommonTeamView::CommonTeamView()
    : View("CommonTeamView", "commonteam.CommonTeamUI", ViewType::dialog) {
  manner_.popIn = true;
}

void CommonTeamView::initUI() {
  bindClose(panel().button("back_btn"));
  bindClose(panel().button("sure_btn"));
  places_ = panel().put<FormationPlaces>({0, 0}, 1);
  places_->onChosen([this](int place) { choose(place); });
  places_->onFreePlace([this](int place) { choose(place); });
  places_->onMoved([this](int from, int to) { move(from, to); });
}

void CommonTeamView::update(const ShowTeam& ask) {
  type_ = ask.teamType;
  refresh();
}

void CommonTeamView::refresh() {
  std::vector<FormationPlaces::Standing> standing;
  std::int64_t power = 0;
  for (const HeroRecord* hero : DataManager::getThousandPosHeroList()) {
    standing.push_back({hero->pos, hero->userHeroId, &hero->row()});
    power += hero->sword();
  }
  places_->fill(standing, true);
  panel().text("totalpower", std::to_string(power));
  choose(chosen_);
  showReserve();
}

void CommonTeamView::choose(int place) {
  chosen_ = place;
  places_->choose(place);
}

void CommonTeamView::showReserve() {
  HeroList heroes = DataManager::getThousandUnPosHeroList();
  HeroListSorter::PositionLevelStarColorDesc(heroes);
  std::vector<std::optional<HeroRecord>> cells{std::nullopt};  // the first takes somebody off
  for (const HeroRecord* hero : heroes) cells.emplace_back(*hero);
  panel().list().fill(
      std::move(cells),
      [this](ScrollItem& cell, const std::optional<HeroRecord>& hero) {
        if (hero) return showHero(cell, *hero);
        addLeaveButton(cell, iconPlace, [this] { takeOff(); });
      },
      [this](ScrollItem&, const std::optional<HeroRecord>& hero, Vec2) {
        if (hero) place(*hero);
      });
}

void CommonTeamView::takeOff() {
  if (const HeroRecord* hero = standingAt(chosen_))
    ask({.hero = hero->userHeroId, .from = chosen_});
}

void CommonTeamView::place(const HeroRecord& hero) {
  if (hero.life <= 0) return Tips("该武将已阵亡，不可上阵");
  for (const HeroRecord* other : DataManager::getThousandPosHeroList())
    if (other->pos != chosen_ && other->row().heroId == hero.row().heroId)
      return Tips("已有相同武将在阵上");
  ask({.hero = hero.userHeroId, .other = idOf(standingAt(chosen_)), .to = chosen_});
}

void CommonTeamView::move(int from, int to) {
  choose(to);
  if (const HeroRecord* hero = standingAt(from))
    ask({.hero = hero->userHeroId, .other = idOf(standingAt(to)), .from = from, .to = to});
}

}  // namespace client
