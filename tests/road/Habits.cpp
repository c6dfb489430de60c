#include "tests/road/Habits.h"

#include <algorithm>
#include <cmath>

#include "client/components/FormationPlaces.h"
#include "client/components/Materials.h"
#include "client/events/ExpeditionEvents.h"
#include "client/layer/Controls.h"

namespace client {

// --- What waits for him

void Habits::takeGifts() {
  int taken = 0;
  const auto take = [&](View& on, const char* button) { taken += pressAll(on, button); };
  errand("daily tasks", [&] {
    if (level() >= 7) {
      enterHouse(3, "EverydaytaskView");
      take(screen("EverydaytaskView"), "get_btn");
    }
  });
  const std::tuple<const char*, const char*, ViewType, const char*> bar[] = {
      {"award", "SevenDayView", ViewType::dialog, "receive_btn"},
      {"gift", "CarnivalView", ViewType::dialog, "receive_btn"},
      {"achieve", "AchievementView", ViewType::panel, "get_btn"}};
  for (const auto& [button, opens, type, reward] : bar)
    errand(button, [&, button = button, opens = opens, type = type, reward = reward] {
      if (press(*inTown(), button)) take(screen(opens, type), reward);
    });
  errand("vip", [&] {
    if (press(*inTown(), "vip")) taken += press(screen("VipView", ViewType::dialog), "receive_btn");
  });
  if (taken) write(fmt::format("Fetched {}.", counted(taken, "gift")));
}

View& Habits::openTheBag() {
  if (!isOffered(*inTown(), "bag")) press(*inTown(), "circle_btn");
  tap(*inTown(), "bag");
  return screen("BagView");
}

void Habits::openBag() {
  View& bag = openTheBag();
  int opened = 0;
  for (const auto& [tab, button] : {std::pair{2, "use_btn"}, {5, "merge_btn"}}) {
    tap(bag, fmt::format("togglebar{}", tab));
    ticks(15);
    opened += pressAll(bag, button);
  }
  if (opened) write(fmt::format("Opened {} or put fragments together.", counted(opened, "chest")));
}

View& Habits::openChapters(Side side) {
  enterHouse(5, "BattleView");
  tap(screen("BattleView"), fmt::format("cell {}", static_cast<int>(side)));
  return screen("CarbonView");
}

void Habits::openChests(Side side) {
  View& chapters = openChapters(side);
  const auto type = side == Side::day ? SceneType::normal : SceneType::elite;
  for (int chapter = chapters.panel().list().count(); chapter >= 1; --chapter) {
    // He sees the mark on the scroll.
    const auto& rows = StaticDataManager::getSceneList(type);
    const auto* progress =
        DataManager::getSceneDataBySceneId(rows[static_cast<std::size_t>(chapter) - 1]->sceneId);
    if (!progress || !progress->passFlag) continue;
    for (const auto& [cell, state] : {std::pair{1, progress->status1}, {2, progress->status3}}) {
      if (state != ChestState::claimable) continue;
      tap(chapters, fmt::format("cell {}", chapter));
      View& stages = screen("SceneView");
      const std::string chest = fmt::format("cell {}", cell);
      bringIntoSight(stages, chest);
      tap(stages, chest);
      press(screen("SceneAwardView", ViewType::dialog), "get_btn");
      write(fmt::format("The stars of {} earned a chest.",
                        rows[static_cast<std::size_t>(chapter) - 1]->sceneName));
      returnTo(stages);
      if (guide()) return;
      tap(stages, "back_btn");
      screen("CarbonView");
      ticks(30);
    }
  }
}

void Habits::askHeroesToJoin() {
  if (level() < 5) return;
  enterHouse(2, "MallRecuitView");
  View* tavern = &screen("MallRecuitView");
  std::string came;
  const auto ask = [&](const char* way) {
    const auto before = DataManager::getHeroList().size();
    if (!press(*tavern, way)) return false;
    ticks(60);
    returnTo(*tavern);
    if (guide()) {
      goHome();
      enterHouse(2, "MallRecuitView");
      tavern = &screen("MallRecuitView");
    }
    const auto& heroes = DataManager::getHeroList();
    if (heroes.size() == before) return false;
    came += fmt::format("{}{} ({})", came.empty() ? "" : ", ", heroes.back().row().heroName,
                        counted(heroes.back().heroStar(), "star"));
    return true;
  };
  for (const char* free : {"free_2_btn", "free_1_btn"}) ask(free);
  while (DataManager::getToolNum(KnownItem::recruitOrder) >= 5 && ask("paid_1_btn")) continue;
  while (DataManager::getUserInfo().gold >= 300 && ask("paid_2_btn")) continue;
  if (!came.empty()) write("From the tavern came " + came + ".");
}

// Something to wear for whoever has nothing.
void Habits::buyPieces() {
  // A weapon, an armour and a mount lie side by side, first plain ones, then better ones.
  constexpr int plain = 7, better = 10;
  const int first = level() < 5 ? plain : better;
  std::string bought;
  int missing[3]{};
  for (const HeroRecord* hero : DataManager::getFightHeros()) {
    const auto worn = DataManager::getEquipmentDicById(hero->userHeroId);
    for (const EquipSlot slot : {EquipSlot::weapon, EquipSlot::armour, EquipSlot::mount})
      missing[static_cast<int>(slot) - 1] += !worn.contains(slot);
  }
  for (int slot = 0; slot < 3; ++slot) {
    const auto free = std::ranges::count_if(DataManager::getEquipmentList(), [&](const auto& one) {
      return !one.isWorn() && one.equipType == static_cast<EquipSlot>(slot + 1);
    });
    for (auto left = missing[slot] - free; left > 0; --left) {
      enterHouse(8, "MallView");
      ticks(20);
      View& market = screen("MallView");
      const std::string cell = fmt::format("MallMarketView/cell {}", first + slot);
      if (!bringIntoSight(market, cell)) break;
      tap(market, cell);
      ticks(15);
      if (View* offer = view("MallPopupView")) {
        bought += (bought.empty() ? "" : ", ") + offer->panel().textOf("goodname");
        press(*offer, "sure_btn");
      }
      if (!goHome()) return;
    }
  }
  if (!bought.empty()) write("Bought " + bought + ".");
}

// What the market has for copper beyond that: boxes with good pieces, and materials.
void Habits::buyBoxes() {
  constexpr int first = 13, last = 16;
  constexpr std::int64_t savings = 30'000;
  int bought = 0;
  for (int good = first; good <= last; ++good) {
    if (DataManager::getUserInfo().copper < savings) break;
    enterHouse(8, "MallView");
    View& market = screen("MallView");
    const std::string cell = fmt::format("MallMarketView/cell {}", good);
    while (DataManager::getUserInfo().copper > savings && bringIntoSight(market, cell)) {
      tap(market, cell);
      ticks(15);
      View* offer = view("MallPopupView");
      if (!offer || !press(*offer, "sure_btn") || toast() != "购买成功") break;
      ++bought;
      returnTo(market);
    }
    if (!goHome()) return;
  }
  if (bought) write(fmt::format("Bought {} from the market.", counted(bought, "chest")));
}

// --- What makes him stronger

// The formation with the controls of one place open.
View& Habits::formationAt(int place) {
  enterHouse(6, "HeroEmbattleView");
  View& formation = screen("HeroEmbattleView");
  tapAt(FormationPlaces::placeOf(place) + Vec2{0, 30});
  ticks(20);
  return formation;
}

void Habits::fillFormation() {
  const auto open = static_cast<std::size_t>(DataManager::getBattleNumByUserLevel(level()));
  // What becomes of them counts: a new quality is worth a little more than a star.
  const auto promise = [](const HeroRecord* hero) {
    return hero->heroStar() + 1.2 * hero->row().color;
  };
  for (int change = 0; change < 8; ++change) {
    HeroList others = DataManager::getUnFightHeros();
    HeroListSorter::StarColorLevelDesc(others);
    const HeroList shown = others;
    std::erase_if(others, [](const HeroRecord* hero) {
      return DataManager::checkHeroRelation(hero->row().heroId) != nullptr;  // nobody fights twice
    });
    if (others.empty()) break;
    const HeroRecord* best = *std::ranges::max_element(others, {}, promise);
    const HeroList team = DataManager::getFightHeros();
    int place = 1;
    if (team.size() < open) {
      while (DataManager::getHeroByBattlePos(place)) ++place;
    } else {
      const HeroRecord* weakest = *std::ranges::min_element(team, {}, promise);
      if (promise(best) < promise(weakest) + 1) break;
      place = weakest->pos;
      write(fmt::format("{} made room for {}.", weakest->row().heroName, best->row().heroName));
    }
    View& formation = formationAt(place);
    press(formation, "HeroEmbattleCenterView/exchange_btn");
    const auto at = std::ranges::find(shown, best) - shown.begin();
    const std::string cell = fmt::format("HeroEmbattleLeftView/cell {}", at + 2);
    if (!bringIntoSight(formation, cell) || !press(formation, cell)) break;
    ticks(40);
  }
  for (int place = 1; place <= FormationPlaces::count; ++place)
    if (DataManager::getHeroByBattlePos(place)) dress(place);
}

// The best that nobody wears yet, where it is better than what he has.
void Habits::dress(int place) {
  for (const auto& [slot, button] : {std::pair{EquipSlot::weapon, "equip_btn"},
                                     {EquipSlot::armour, "clothe_btn"},
                                     {EquipSlot::mount, "walk_btn"}}) {
    const HeroRecord* hero = DataManager::getHeroByBattlePos(place);
    const auto worn = DataManager::getEquipmentDicById(hero->userHeroId);
    const auto free = DataManager::getEquipmentUnHeroListByType(slot, hero);
    if (free.empty()) continue;
    const auto worth = [](const EquipmentRecord* piece) {
      return piece->row().equipStar + piece->row().equipColor;
    };
    const EquipmentRecord* best = *std::ranges::max_element(free, {}, worth);
    const auto own = worn.find(slot);
    if (own != worn.end() && worth(best) <= worth(own->second)) continue;
    EquipmentList shown = DataManager::getEquipmentListByBagType(slot, hero->row().career);
    std::erase_if(shown, [&](const auto* one) { return one->userHeroId == hero->userHeroId; });
    EquipmentListSorter::IsDressedColorTypeLevelDesc(shown);
    const auto at = std::ranges::find(shown, best) - shown.begin();

    View& formation = formationAt(place);
    tap(formation, fmt::format("HeroEmbattleCenterView/{}", button));
    ticks(20);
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
    if (level() >= 20 && press(page, "star_btn"))
      if (View* stars = view("UpgradeStarView")) {
        if (press(*stars, "multiple_chose_btn") && press(*stars, "swallow_btn")) ticks(40);
        press(*stars, "upgrade_btn");
      }
    returnTo(heroes);
    if (guide()) return;
  }
}

void Habits::lightNodes(View& nodes) {
  for (int quality = 0; quality < 3; ++quality) {
    for (int node = 1; node <= 6 && nodes.isShow(); ++node) {
      if (!press(nodes, fmt::format("node {}", node))) continue;
      if (View* dark = view("HeroNodeInfoView")) press(*dark, "light_btn");
      returnTo(nodes);
    }
    if (!press(nodes, "upgrade_btn")) return;
    ticks(70);
    if (top() != &nodes) return;
  }
}

// As they lie there: what his team wears comes first.
EquipmentList Habits::piecesInBag() {
  EquipmentList pieces;
  for (const EquipmentRecord& piece : DataManager::getEquipmentList()) pieces.push_back(&piece);
  EquipmentListSorter::compareFightPosDesc(pieces, DataManager::getFirstFightHeroId());
  return pieces;
}

// All that is worn gains what it can.
void Habits::raisePieces() {
  const int worn = static_cast<int>(
      std::ranges::count_if(DataManager::getEquipmentList(), &EquipmentRecord::isWorn));
  View& bag = openTheBag();
  for (int i = 1; i <= worn && bag.isShow(); ++i) {
    const std::string cell = fmt::format("cell {}", i);
    if (!bringIntoSight(bag, cell)) break;
    tap(bag, cell);
    View& piece = screen("EquipInfoView", ViewType::dialog);
    for (const auto& [door, opens, button] :
         {std::tuple{"strengthen_btn", "EquipUpdateView", "one_update_btn"},
          {"upgrade_btn", "EquipUpgradeView", "upgrade_btn"},
          {"refine_btn", "EquipRefineView", "refine_btn"}}) {
      if (!press(piece, door)) continue;
      if (View* growth = view(opens)) {
        press(*growth, button);
        ticks(30);
      }
      for (int away = 0; away < 5 && top() != &piece && top() != &bag && !guide(); ++away)
        leaveScreen();
      if (top() != &piece) break;
    }
    if (top() == &piece) setGems(piece);
    returnTo(bag);
    if (guide()) return;
  }
}

// One of each kind that he has, wherever a socket is open.
void Habits::setGems(View& piece) {
  for (int socket = 1; socket <= 4 && !DataManager::getStoneList(-1).empty(); ++socket) {
    if (!press(piece, fmt::format("togglebar{}", socket))) return;
    View* gems = view("UnfoldView");
    if (!gems) continue;  // it tells what opens the socket
    for (int gem = 2; gem <= 6 && gems->isShow(); ++gem)
      if (press(*gems, fmt::format("cell {}", gem)) && toast() == "镶嵌成功") break;
    press(*gems, "fold_btn");
  }
}

// --- Fights

// Who waits at the newest stage.
std::string Habits::nextFoe(SceneType type) {
  const auto* stage = StaticDataManager::getForcesGroup(DataManager::getFront(type).groupIdMax);
  return stage ? stage->last().forcesName : "nobody";
}

View& Habits::openNewestChapter(Side side) {
  View& chapters = openChapters(side);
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
  while (lost < 2 && then.empty() && !DataManager::getFront(type).won) {
    if (!stages || top() != stages) stages = &openNewestChapter(side);
    const int entries = stages->panel().list().count();
    tap(*stages, fmt::format("cell {}/fight", entries));
    ticks(2);
    const std::string said = toast();
    if (!fightBegins()) {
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
  if (won + lost == 0) return;
  write(fmt::format(
      "{} {}{}{}.", side == Side::day ? "Won" : "By night won", counted(won, "stage"),
      lost ? fmt::format(", lost {} against {}", lost == 1 ? "once" : "twice", nextFoe(type)) : "",
      then.empty() ? "" : "; then: " + then));
}

void Habits::gather() {
  exhausted_.clear();
  int trips = 0;
  for (int round = 0, before = -1; round < 4 && trips > before && strength() >= 5; ++round) {
    before = trips;
    while (strength() >= 5 && goHome() && (lacksForNodes() || lacksForPieces())) ++trips;
    errand("heroes", [this] { raiseHeroes(); });
    errand("pieces", [this] { raisePieces(); });
  }
  if (trips)
    write(fmt::format("Followed {} that the screens gave for what was missing.",
                      counted(trips, "hint")));
}

// The first thing of which there is too little, and a stage that may still be fought for it.
std::optional<Habits::Way> Habits::wayTo(std::vector<Material> materials) const {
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
      if (std::ranges::count(hero->nodeList(), std::to_string(nodes[place].value))) continue;
      const auto way = wayTo(materialsOf(nodes[place]));
      if (!way) continue;
      enterHouse(6, "HeroEmbattleView");
      tap(screen("HeroEmbattleView"), "more_btn");
      View& heroes = screen("HeroListView");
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
  for (std::size_t i = 0; i < pieces.size() && pieces[i]->isWorn(); ++i) {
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
  while (strength() >= 5 && DataManager::getToolNum(way.wanted.id) < way.wanted.count) {
    if (!press(stages, fmt::format("stage {}/fight", way.stage.value)) || !fightBegins() ||
        !endFight()) {
      exhausted_.insert(way.stage);
      return;
    }
    ticks(20);
    if (top() != &stages) return;
  }
}

void Habits::ladder() {
  if (level() < 12) return;
  enterHouse(7, "PvpView");
  tap(screen("PvpView"), "cell 1/gate");
  View& rivals = screen("PkView");
  int fought = 0, won = 0;
  while (fought < 10 && (fought < 3 || won == fought)) {
    // The last one is the weakest.
    const std::string weakest = fmt::format("cell {}/pk_btn", rivals.panel().list().count());
    if (!bringIntoSight(rivals, weakest) || !press(rivals, weakest) || !fightBegins()) break;
    won += endFight();
    ++fought;
    returnTo(rivals);
    if (guide()) break;
  }
  write(fmt::format("Won {} of {} fights on the ladder: place {}.", won, fought,
                    DataManager::getRank()));
}

// One run through whichever dungeon is open today, with the stars that its stages have.
void Habits::dungeon() {
  if (level() < 20) return;
  enterHouse(5, "BattleView");
  tap(screen("BattleView"), "cell 3");
  View& dungeons = screen("ResourcePassView", ViewType::dialog);
  int won = 0;
  for (int number = 1; number <= 3 && !view("ChoseDifficultyView"); ++number)
    press(dungeons, fmt::format("click_{}", number));
  View* choice = view("ChoseDifficultyView");
  if (!choice) return;
  for (int difficulty = 4; difficulty >= 1 && !view("PassMapView"); --difficulty)
    for (const char* door : {"continue_btn", "enter_btn"})
      if (choice->isShow()) press(*choice, fmt::format("cell {}/{}", difficulty, door));
  for (int stage = 1; stage <= 5 && view("PassMapView"); ++stage) {
    press(*view("PassMapView"), fmt::format("stage {}", stage));
    if (!view("PassStarView")) continue;  // won on another day
    press(*view("PassStarView"), "challenge_btn");
    if (!view("FightView")) press(*top(), "cancel_btn");  // no ingots for more stars
    if (!fightBegins() || !endFight()) break;
    ++won;
    ticks(20);
  }
  if (won) write(fmt::format("Won {} of a dungeon.", counted(won, "stage")));
}

// From camp to camp, with whoever can still walk; what the last days left goes on.
void Habits::expedition() {
  if (level() < 30) return;
  enterHouse(7, "PvpView");
  View& contests = screen("PvpView");
  if (!bringIntoSight(contests, "cell 3/gate") || !press(contests, "cell 3/gate")) return;
  View& map = screen("ExpeditionView");
  int won = 0, boxes = 0;
  bool goesOn = true;
  for (int camp = 1; camp <= expeditionCamps && goesOn; ++camp) {
    const std::string here = fmt::format("camp {}", camp);
    if (controlOf(map, here) && bringIntoSight(map, here) && press(map, here)) {
      press(*top(), "challenge_btn");
      View* team = view("ExpeditionEmbattleView");
      if (!team) break;
      fillMarch(*team);
      press(*team, "challenge_btn");
      goesOn = fightBegins() && endFight();
      won += goesOn;
      returnTo(map);
    }
    const std::string box = fmt::format("box {}", camp);
    if (!goesOn || !bringIntoSight(map, box) || !press(map, box)) continue;
    boxes += press(*top(), "get_btn");
    returnTo(map);
  }
  if (won + boxes) write(fmt::format("Won {} of the expedition.", counted(won, "camp")));
}

void Habits::fillMarch(View& team) {
  for (int place = 1; place <= FormationPlaces::count; ++place) {
    tapAt(FormationPlaces::placeOf(place));
    ticks(3);
    const auto isFree = [place] {
      return std::ranges::none_of(DataManager::getExpeditionPosList(),
                                  [&](const HeroRecord* hero) { return hero->pos == place; });
    };
    const HeroList others = DataManager::getUnExpeditionPosList();
    for (std::size_t i = 0; i < others.size() && isFree(); ++i)
      if (others[i]->life > 0) press(team, fmt::format("cell {}", i + 2));
  }
}

void Habits::prayForGems() {
  if (level() < 25) return;
  enterHouse(9, "StoneShopView");
  View& altar = screen("StoneShopView");
  int prayers = 0;
  while (prayers < 5 && press(altar, "step_1_btn")) ++prayers;
  press(altar, "pick_all_btn");
  if (prayers) write(fmt::format("Prayed for gems: {}.", counted(prayers, "prayer")));
}

void Habits::treasure() {
  if (level() < 13) return;
  enterHouse(10, "CornucopiaView");
  press(screen("CornucopiaView"), "cell 1");
}

}  // namespace client
