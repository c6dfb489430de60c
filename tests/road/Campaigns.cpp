/*
 * Spends the player's strength on campaign stages, by tapping through the screens as he would.
 * Campaign fights the newest stage until he is stopped; gather goes after materials that are
 * missing for nodes and worn pieces, and practise uses up the rest. For each lack wayTo chooses a
 * material and a stage, the lacksFor methods walk the screens to it, and fetch fights there
 * through winAgain. Stages that gave nothing are remembered in exhausted_, which keeps gather from
 * going back to them.
 */
#include "tests/road/Habits.h"

#include <algorithm>

#include "client/core/Config.h"

namespace client {

// Who waits at the newest stage.
std::string Habits::nextFoe(SceneType type) {
  // The last stage of the newest group; a group without static data gives "nobody".
  const auto* stage = StaticDataManager::getForcesGroup(DataManager::getFront(type).groupIdMax);
  return stage ? stage->last().forcesName : "nobody";
}

View& Habits::openNewestChapter(Side side) {
  View& chapters = openChapters(side);
  // Tries the last chapter first and goes back one at a time until a stage screen appears: if cell
  // 12 opens nothing, cell 11 is next.
  for (int chapter = chapters.panel().list().count(); chapter >= 1; --chapter) {
    const std::string scroll = fmt::format("cell {}", chapter);
    bringIntoSight(chapters, scroll);
    tap(chapters, scroll);
    // The last one by night may only be shown.
    if (waitFor([this] { return view("SceneView", ViewType::panel) != nullptr; }, 30)) break;
  }
  return screen("SceneView");
}

void Habits::campaign(Side side) {
  const auto type = side == Side::day ? SceneType::normal : SceneType::elite;
  int won = 0, lost = 0;
  std::string then;
  View* stages = nullptr;
  // Ends at the second defeat, when a fight does not begin, or when the whole front is won.
  while (lost < 2 && then.empty() && !DataManager::getFront(type).won) {
    // The open chapter is used again as long as it is on top; otherwise the newest one is looked
    // up afresh.
    if (!stages || top() != stages) stages = &openNewestChapter(side);
    // Counted before the fight, since a win that adds no entry to the list means that the chapter
    // has no further stage. The newest stage is the last entry.
    const int entries = stages->panel().list().count();
    tap(*stages, fmt::format("cell {}/fight", entries));
    ticks(2);
    const std::string said = toast();
    if (!fightBegins()) {
      // Without a message on the screen, a fight that does not begin is put down to missing
      // strength.
      then = !said.empty() ? said : "too tired to go on";
    } else if (endFight()) {
      ++won;
      ticks(20);
      if (stages->panel().list().count() == entries) stages = nullptr;  // the chapter is over
    } else {
      ++lost;
      ticks(20);
    }
  }
  // Without a single fight nothing is written, not even the reason.
  if (won + lost == 0) return;
  write(fmt::format(
      "{} {}{}{}.", side == Side::day ? "Won" : "By night won", counted(won, "stage"),
      lost ? fmt::format(", lost {} against {}", lost == 1 ? "once" : "twice", nextFoe(type)) : "",
      then.empty() ? "" : "; then: " + then));
}

void Habits::gather() {
  // Each gathering starts afresh, so stages given up last time are tried again.
  exhausted_.clear();
  int trips = 0;
  // Up to four rounds, as long as the round before made a trip; -1 lets the first one in. If round
  // 0 makes two trips, 2 > 0 allows round 1; if that makes none, 2 > 2 ends it.
  for (int round = 0, before = -1; round < 4 && trips > before && strength() >= 5; ++round) {
    before = trips;
    while (strength() >= 5 && goHome() && (lacksForNodes() || lacksForPieces())) ++trips;
    // Raising uses up what was fetched, so the next round can find new lacks.
    errand("heroes", [this] { raiseHeroes(); });
    errand("pieces", [this] { raisePieces(); });
  }
  // Comes last because it spends whatever strength the trips have left.
  errand("practice", [this] { practise(); });
  if (trips)
    write(fmt::format("Followed {} that the screens gave for what was missing.",
                      counted(trips, "hint")));
}

// What strength is left teaches something at the newest stages that he has won.
void Habits::practise() {
  const int before = strength();
  if (before < 5) return;
  constexpr int chests = 2;
  View* stages = &openNewestChapter(Side::day);
  // Up to three entries are the two at the front and the newest stage, so the chapter before is
  // opened instead.
  if (stages->panel().list().count() <= chests + 1) {  // nothing won there yet
    tap(*stages, "back_btn");
    View& chapters = screen("CarbonView");
    const std::string scroll = fmt::format("cell {}", chapters.panel().list().count() - 1);
    bringIntoSight(chapters, scroll);
    tap(chapters, scroll);
    stages = &screen("SceneView");
  }
  // Leaves out the newest stage at the end and the first two entries: of six it takes 5, 4 and 3.
  // Each is repeated until winAgain fails or the strength falls below 5.
  for (int entry = stages->panel().list().count() - 1; entry > chests; --entry)
    while (strength() >= 5 && winAgain(*stages, fmt::format("cell {}", entry))) continue;
  write(fmt::format("Practised at old stages for {} strength.", before - strength()));
}

// The first thing of which there is too little, and a stage that may still be fought for it.
std::optional<Habits::Way> Habits::wayTo(std::vector<Material> materials) const {
  // Copper goes first, since the numbers returned count the materials without it; that is why the
  // list is taken by value. Both numbers start at 1, as the controls' names do.
  std::erase_if(materials, &Material::isCopper);
  for (std::size_t i = 0; i < materials.size(); ++i) {
    const Material& material = materials[i];
    if (material.missing() <= 0) continue;
    for (std::size_t place = 0; place < material.places.size(); ++place)
      if (isOpen(material.places[place]) && !exhausted_.contains(material.places[place].groupId))
        return Way{static_cast<int>(i) + 1, static_cast<int>(place) + 1,
                   material.places[place].groupId, material.need};
  }
  return std::nullopt;
}

// A dark node of somebody who fights tells where its material is.
bool Habits::lacksForNodes() {
  constexpr int upgradeLevel = 14;
  if (level() < upgradeLevel) return false;
  for (const HeroRecord* hero : DataManager::getFightHeros()) {
    const auto nodes = DataManager::getHeroNodes(hero->row().color, hero->row().career);
    for (std::size_t place = 0; place < nodes.size(); ++place) {
      // This node is already lit.
      if (std::ranges::count(hero->nodeList(), std::to_string(nodes[place].value))) continue;
      const auto way = wayTo(materialsOf(nodes[place]));
      if (!way) continue;
      enterHouse(6, "HeroEmbattleView");
      tap(screen("HeroEmbattleView"), "more_btn");
      View& heroes = screen("HeroListView");
      // Puts the heroes in the order of the list on the screen, so that the position found is the
      // number of the cell. The hero is found by address, so both lists must point to the same
      // records.
      HeroList order;
      for (const HeroRecord& one : DataManager::getHeroList()) order.push_back(&one);
      HeroListSorter::PositionLevelStarColorDesc(order);
      tap(heroes, fmt::format("cell {}", std::ranges::find(order, hero) - order.begin() + 1));
      tap(screen("HeroInfoView", ViewType::dialog), "merit_btn");
      tap(screen("HeroUpgradeView", ViewType::dialog), fmt::format("node {}", place + 1));
      tap(screen("HeroNodeInfoView", ViewType::dialog),
          fmt::format("material_{}_btn", way->material));
      tap(screen("HeroNodeMaterialView", ViewType::dialog), fmt::format("place {}", way->place));
      fetch(*way);
      // True even if nothing was won there: the stage is then in exhausted_ and wayTo passes it
      // over, so the loop in gather cannot hang on it.
      return true;
    }
  }
  return false;
}

// The same for the next quality of a piece that is worn.
bool Habits::lacksForPieces() {
  constexpr int upgradeLevel = 16;
  if (level() < upgradeLevel) return false;
  const auto pieces = piecesInBag();
  // Worn pieces lie first in the bag, so the first one that is not worn ends the search.
  for (std::size_t i = 0; i < pieces.size() && pieces[i]->isWorn(); ++i) {
    // Below its upgradeLevel a piece is not ready for the next quality, whatever the materials.
    if (pieces[i]->equipLevel < pieces[i]->upgradeLevel) continue;
    const auto way = wayTo(materialsOf(pieces[i]->equipId));
    if (!way) continue;
    View& bag = openTheBag();
    const std::string cell = fmt::format("cell {}", i + 1);
    bringIntoSight(bag, cell);
    tap(bag, cell);
    tap(screen("EquipInfoView", ViewType::dialog), "upgrade_btn");
    tap(screen("EquipUpgradeView", ViewType::dialog), fmt::format("material {}", way->material));
    tap(screen("MaterialInfoView", ViewType::dialog), fmt::format("cell {}", way->place));
    fetch(*way);
    return true;
  }
  return false;
}

// Fights there until he has what he came for.
void Habits::fetch(const Way& way) {
  View& stages = screen("SceneView");
  // Running out of strength ends this without marking the stage; only a failed win does.
  while (strength() >= 5 && DataManager::getToolNum(way.wanted.id) < way.wanted.count)
    if (!winAgain(stages, fmt::format("stage {}", way.stage.value))) {
      exhausted_.insert(way.stage);
      return;
    }
}

// Whoever is grown up need not watch it again.
bool Habits::winAgain(View& stages, const std::string& entry) {
  // A folded entry offers no fight button until it is tapped.
  if (!isOffered(stages, entry + "/fight") && bringIntoSight(stages, entry))
    press(stages, entry);  // it opens
  if (level() >= Config::sweepMinLevel) {
    const int before = strength();
    if (press(stages, entry + "/sweep") && view("SweepSelectView"))
      press(*view("SweepSelectView"), "sure_btn");
    returnTo(stages);
    // A sweep shows no fight to judge by, so the strength spent tells whether it took place.
    return strength() < before && top() == &stages;
  }
  if (!press(stages, entry + "/fight") || !fightBegins() || !endFight()) return false;
  ticks(20);
  // Another screen on top, such as one that came up after the fight, also counts as a failure and
  // ends the repeats.
  return top() == &stages;
}

}  // namespace client
