/*
 * Makes the team stronger through the screens: who fights, what they wear, and the levels, nodes,
 * stars, meridians and pieces they raise. To press the right cell, the methods rebuild the list
 * that a screen shows, with the same filter and sorter, and turn a position in it into the cell's
 * number. Screens are opened from the top down and closed with returnTo before the next hero or
 * piece. The raising methods stop early when guide() reports something.
 */
#include "tests/road/Habits.h"

#include <algorithm>

#include "client/components/FormationPlaces.h"
#include "client/core/Config.h"

namespace client {

// What makes him stronger.

// The formation with the controls of one place open.
View& Habits::formationAt(int place) {
  enterHouse(6, "HeroEmbattleView");
  View& formation = screen("HeroEmbattleView");
  // The tap lands 30 off the place's own point; the wait lets its controls appear.
  tapAt(FormationPlaces::placeOf(place) + Vec2{0, 30});
  ticks(20);
  return formation;
}

void Habits::fillFormation(Time time) {
  const auto open = static_cast<std::size_t>(DataManager::getBattleNumByUserLevel(level()));
  // What becomes of them counts: a new quality is worth a little more than a star.
  const auto promise = [](const HeroRecord* hero) {
    // Three stars of colour 4 give 3 + 4.8 = 7.8, more than four stars of colour 3 with 4 + 3.6 =
    // 7.6.
    return hero->heroStar() + 1.2 * hero->row().color;
  };
  bool learns = false;  // one newcomer at a time
  // A limit on the changes, so that no swapping back and forth can go on forever.
  for (int change = 0; change < 8; ++change) {
    HeroList others = DataManager::getUnFightHeros();
    HeroListSorter::StarColorLevelDesc(others);
    // Copied before the filter below, because the screen also shows those who may not join, and
    // the cell is counted among them.
    const HeroList shown = others;
    std::erase_if(others, [](const HeroRecord* hero) {
      return DataManager::checkHeroRelation(hero->row().heroId) != nullptr;  // nobody fights twice
    });
    if (others.empty()) break;
    const HeroRecord* best = *std::ranges::max_element(others, {}, promise);
    const HeroList team = DataManager::getFightHeros();
    int place = 1;
    // An empty place is filled at any time of day, the lowest number first; nobody has to leave
    // for it.
    if (team.size() < open) {
      while (DataManager::getHeroByBattlePos(place)) ++place;
    } else if (time == Time::evening) {
      break;
    } else {
      const HeroRecord* weakest = *std::ranges::min_element(team, {}, promise);
      // A direct swap needs at least as many stars and a promise higher by 1 or more. Otherwise
      // only a lead in stars is considered.
      if (best->heroStar() < weakest->heroStar() || promise(best) < promise(weakest) + 1) {
        // Stars stay, and all else can be caught up with.
        best = *std::ranges::max_element(others, {}, &HeroRecord::heroStar);
        weakest = *std::ranges::min_element(team, {}, &HeroRecord::heroStar);
        // The newcomer must lead by two stars. The exchange runs only then, so learns is set by
        // the first such swap and stops the second.
        if (best->heroStar() < weakest->heroStar() + 2 || std::exchange(learns, true)) break;
      }
      place = weakest->pos;
      write(fmt::format("{} made room for {}.", weakest->row().heroName, best->row().heroName));
    }
    View& formation = formationAt(place);
    press(formation, "HeroEmbattleCenterView/exchange_btn");
    // The heroes' cells begin at 2, so the first one in shown is cell 2.
    const auto at = std::ranges::find(shown, best) - shown.begin();
    const std::string cell = fmt::format("HeroEmbattleLeftView/cell {}", at + 2);
    if (!bringIntoSight(formation, cell) || !press(formation, cell)) break;
    ticks(40);
  }
  // Dressed only after all changes, so that nothing is given to a hero who is about to leave.
  for (int place = 1; place <= FormationPlaces::count; ++place)
    if (DataManager::getHeroByBattlePos(place)) dress(place);
}

// The best that nobody in the team wears, where it is better than what he has.
void Habits::dress(int place) {
  for (const auto& [slot, button] : {std::pair{EquipSlot::weapon, "equip_btn"},
                                     {EquipSlot::armour, "clothe_btn"},
                                     {EquipSlot::mount, "walk_btn"}}) {
    const HeroRecord* hero = DataManager::getHeroByBattlePos(place);
    const auto worn = DataManager::getEquipmentDicById(hero->userHeroId);
    EquipmentList free = DataManager::getEquipmentListByType(slot, hero);
    // Pieces of the team are out of reach, those of heroes who do not fight may be taken, and a
    // piece without a wearer stays in the list.
    std::erase_if(free, [](const EquipmentRecord* piece) {
      const HeroRecord* wearer = DataManager::getHeroById(piece->userHeroId);
      return wearer && wearer->isFighting();
    });
    if (free.empty()) continue;
    const auto worth = [](const EquipmentRecord* piece) {
      // Levels do not count, only stars and colour.
      return piece->row().equipStar + piece->row().equipColor;
    };
    const EquipmentRecord* best = *std::ranges::max_element(free, {}, worth);
    const auto own = worn.find(slot);
    // An equal piece is not worth a change: 4 + 3 against a worn 3 + 4 leaves things as they are.
    if (own != worn.end() && worth(best) <= worth(own->second)) continue;
    // The list as the screen shows it: this slot and career, without the hero's own piece, in the
    // screen's order.
    EquipmentList shown = DataManager::getEquipmentListByBagType(slot, hero->row().career);
    std::erase_if(shown, [&](const auto* one) { return one->userHeroId == hero->userHeroId; });
    EquipmentListSorter::IsDressedColorTypeLevelDesc(shown);
    const auto at = std::ranges::find(shown, best) - shown.begin();

    View& formation = formationAt(place);
    tap(formation, fmt::format("HeroEmbattleCenterView/{}", button));
    ticks(20);
    // When the details of a worn piece come up, the list of others is reached through them.
    if (View* piece = view("EquipInfoView")) press(*piece, "exchange_btn");
    const std::string cell = fmt::format("HeroEmbattleRightView/cell {}", at + 2);
    if (bringIntoSight(formation, cell) && press(formation, cell)) ticks(40);
  }
}

// Whoever fights gains all levels, nodes and stars that the player can pay.
void Habits::raiseHeroes() {
  enterHouse(6, "HeroEmbattleView");
  tap(screen("HeroEmbattleView"), "more_btn");
  View& heroes = screen("HeroListView");
  // Relies on those who fight standing first in the list, so that the cells up to their number are
  // the team.
  for (int i = 1; i <= DataManager::getFightHerosCount(); ++i) {
    tap(heroes, fmt::format("cell {}", i));
    View& page = screen("HeroInfoView", ViewType::dialog);
    if (press(page, "level_btn")) {
      press(screen("HeroUpdataView", ViewType::dialog), "one_update_btn");
      ticks(40);
      returnTo(page);
    }
    if (press(page, "merit_btn"))
      if (View* nodes = view("HeroUpgradeView")) {
        lightNodes(*nodes);
        returnTo(page);
      }
    // Only the first hero is given stars, and only from level 20; the spare heroes would not go
    // round.
    if (level() >= 20 && i == 1 && press(page, "star_btn"))
      if (View* stars = view("UpgradeStarView")) raiseStars(*stars);
    returnTo(heroes);
    if (guide()) return;
  }
}

// With the help of those whom he will not miss: they come first.
void Habits::raiseStars(View& stars) {
  const HeroList others = DataManager::getUnFightHeros();
  // The spare ones are taken to fill the first cells: three of them mean cells 1 to 3 and no
  // further, so nobody he needs is chosen.
  const auto weak = std::ranges::count_if(others, isSpare);
  for (int cell = 1; cell <= weak; ++cell) {
    const std::string name = fmt::format("cell {}", cell);
    if (!bringIntoSight(stars, name) || !press(stars, name)) break;
  }
  // The swallowing is pressed only if somebody was there to choose; the upgrade is tried either
  // way, with what has been saved up before.
  if (weak && press(stars, "swallow_btn")) ticks(40);
  press(stars, "upgrade_btn");
}

void Habits::lightNodes(View& nodes) {
  // At most three qualities in one go, each with its six nodes.
  for (int quality = 0; quality < 3; ++quality) {
    for (int node = 1; node <= 6 && nodes.isShow(); ++node) {
      // A node that cannot be pressed is passed over, and the others still get their turn.
      if (!press(nodes, fmt::format("node {}", node))) continue;
      if (View* dark = view("HeroNodeInfoView")) press(*dark, "light_btn");
      returnTo(nodes);
    }
    // Without the step to the next quality there are no new nodes, so this is the end.
    if (!press(nodes, "upgrade_btn")) return;
    ticks(70);
    // Something else has come up; the caller closes it.
    if (top() != &nodes) return;
  }
}

// Whoever fights opens all that souls and pills suffice for, kind by kind, and raises it.
void Habits::openMeridians() {
  if (level() < Config::meridianMinLevel) return;
  enterHouse(6, "HeroEmbattleView");
  tap(screen("HeroEmbattleView"), "more_btn");
  View& heroes = screen("HeroListView");
  int opened = 0, raised = 0;
  for (int i = 1; i <= DataManager::getFightHerosCount(); ++i) {
    tap(heroes, fmt::format("cell {}", i));
    View& page = screen("HeroInfoView", ViewType::dialog);
    press(page, "faith_btn");
    View* const meridians = view("MeridianView");
    // Without the screen the loop is skipped and the next hero follows. The right button leads on
    // to the next kind after both kinds of training.
    for (int kind = 1; meridians && kind <= 4; ++kind) {
      opened += train(*meridians, "open_node_btn", "open_btn");
      raised += train(*meridians, "node 1", "raise_btn");
      press(*meridians, "right_btn");
    }
    returnTo(heroes);
    if (guide()) return;
  }
  write(fmt::format("Opened meridians in {}, raised them in {}.", counted(opened, "attempt"),
                    counted(raised, "attempt")));
}

// Until the screen tells what is missing; how often it went well.
int Habits::train(View& meridians, const char* node, const char* button) {
  int done = 0;
  // Each attempt opens the node, presses the button and goes back to the nodes, so that the next
  // one can start the same way; 40 is the limit.
  for (int tries = 0; tries < 40 && press(meridians, node); ++tries) {
    // A new screen on top is taken as the word that something is missing, and the attempt is not
    // counted.
    if (!press(meridians, button) || top() != &meridians) break;
    ++done;
    press(meridians, "back_to_nodes");
  }
  // A failed attempt leaves the message or the node open; both are closed so that the next call
  // finds the nodes.
  returnTo(meridians);
  press(meridians, "back_to_nodes");
  return done;
}

// As they lie there: what his team wears comes first.
EquipmentList Habits::piecesInBag() {
  EquipmentList pieces;
  // The pointers lead into DataManager's own list and hold only until that list changes.
  for (const EquipmentRecord& piece : DataManager::getEquipmentList()) pieces.push_back(&piece);
  EquipmentListSorter::compareFightPosDesc(pieces, DataManager::getFirstFightHeroId());
  return pieces;
}

// All that is worn gains what it can.
void Habits::raisePieces() {
  // Worn pieces come first in the bag, so their number is also the last cell to visit.
  const int worn = static_cast<int>(
      std::ranges::count_if(DataManager::getEquipmentList(), &EquipmentRecord::isWorn));
  View& bag = openTheBag();
  for (int i = 1; i <= worn && bag.isShow(); ++i) {
    const std::string cell = fmt::format("cell {}", i);
    if (!bringIntoSight(bag, cell)) break;
    tap(bag, cell);
    View& piece = screen("EquipInfoView", ViewType::dialog);
    // Strengthening, then the next quality, then refining; a door that does not open is passed
    // over.
    for (const auto& [door, opens, button] :
         {std::tuple{"strengthen_btn", "EquipUpdateView", "one_update_btn"},
          {"upgrade_btn", "EquipUpgradeView", "upgrade_btn"},
          {"refine_btn", "EquipRefineView", "refine_btn"}}) {
      if (!press(piece, door)) continue;
      if (View* growth = view(opens)) {
        press(*growth, button);
        ticks(30);
      }
      // Up to five screens are closed to get back to the piece. The bag or a guide on top also
      // ends this, since the piece is gone then.
      for (int away = 0; away < 5 && top() != &piece && top() != &bag && !guide(); ++away)
        leaveScreen();
      if (top() != &piece) break;
    }
    // Gems are set only while the piece is still open.
    if (top() == &piece) setGems(piece);
    returnTo(bag);
    if (guide()) return;
  }
}

// One of each kind that he has, wherever a socket is open.
void Habits::setGems(View& piece) {
  // Ends as soon as no stones are left, however many sockets remain.
  for (int socket = 1; socket <= 4 && !DataManager::getStoneList(-1).empty(); ++socket) {
    if (!press(piece, fmt::format("togglebar{}", socket))) return;
    View* gems = view("UnfoldView");
    if (!gems) continue;  // it tells what opens the socket
    // The gems begin at cell 2; the first one that the message confirms fills the socket, and
    // refused ones lead on to the next cell.
    for (int gem = 2; gem <= 6 && gems->isShow(); ++gem)
      if (press(*gems, fmt::format("cell {}", gem)) && toast() == "镶嵌成功") break;
    press(*gems, "fold_btn");
  }
}

}  // namespace client
