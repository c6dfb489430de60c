/*
 * Carries out daily chores by tapping buttons on the screens: collecting gifts, emptying and
 * clearing the bag, claiming chests, recruiting, shopping and praying. Where a chore has to decide
 * whether or how much, it reads the stored player data; the taps then go through the views that
 * enterHouse and screen hand back. Most chores start from the town and leave the way home to
 * errand, which also catches the exception thrown when a screen fails to open. What came of a
 * chore is summed up in the diary.
 */
#include "tests/road/Habits.h"

#include <algorithm>

#include "client/components/FormationPlaces.h"

namespace client {

// He will find others like that.
bool Habits::isSpare(const HeroRecord* hero) {
  // Both limits must hold: three stars with colour 2 is spare, four stars with colour 1 is not.
  return hero->heroStar() <= 3 && hero->row().color <= 2;
}

void Habits::takeGifts() {
  int taken = 0;
  // Shared by the errands below, so that one total covers them all; an errand that stumbles
  // halfway keeps what was counted before it.
  const auto take = [&](View& on, const char* button) { taken += pressAll(on, button); };
  errand("daily tasks", [&] {
    if (level() >= 7) {
      enterHouse(3, "EverydaytaskView");
      take(screen("EverydaytaskView"), "get_btn");
    }
  });
  // Each row names the button in town, the screen it opens, the kind of view to wait for and the
  // reward button in that screen's cells.
  const std::tuple<const char*, const char*, ViewType, const char*> bar[] = {
      {"award", "SevenDayView", ViewType::dialog, "receive_btn"},
      {"gift", "CarnivalView", ViewType::dialog, "receive_btn"},
      {"achieve", "AchievementView", ViewType::panel, "get_btn"}};
  for (const auto& [button, opens, type, reward] : bar)
    errand(button, [&, button = button, opens = opens, type = type, reward = reward] {
      // A button that is not there makes press return false, and the errand ends quietly instead
      // of waiting for a screen that will not come.
      if (press(*inTown(), button)) take(screen(opens, type), reward);
    });
  errand("vip", [&] {
    if (press(*inTown(), "vip")) taken += press(screen("VipView", ViewType::dialog), "receive_btn");
  });
  if (taken) write(fmt::format("Fetched {}.", counted(taken, "gift")));
}

View& Habits::openTheBag() {
  // The bag button may be folded away; circle_btn is pressed only when it cannot be tapped, since
  // pressing it otherwise could hide the bag.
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

// What nobody will wear, and who will not fight, goes before there is no room left.
void Habits::makeRoom() {
  constexpr int enough = 15;  // free places
  // Marks the first `count` cells, sells them in one go and returns how many were really marked. A
  // cell that cannot be brought into sight is passed over, so the result may be lower than
  // `count`.
  const auto sell = [this](View& sale, auto count) {
    int chosen = 0;
    for (int cell = 1; cell <= count; ++cell) {
      const std::string name = fmt::format("cell {}", cell);
      chosen += bringIntoSight(sale, name) && press(sale, name);
    }
    press(sale, "sell_btn");
    while (top() != &sale && sale.isShow() && press(*top(), "sure_btn")) continue;
    return chosen;
  };
  int pieces = 0, heroes = 0;
  // With a limit of 100 and 90 pieces, 10 places are free, fewer than 15, so up to 15 pieces go.
  // The sellable list is read before the sale and caps the number of cells to mark.
  if (DataManager::getEquipBagLimit() - std::ssize(DataManager::getEquipmentList()) < enough) {
    EquipmentList spare = DataManager::getSellEquipmentList();
    press(openTheBag(), "sell_btn");
    pieces = sell(screen("BagSellView"), std::min<std::ptrdiff_t>(enough, std::ssize(spare)));
    goHome();
  }
  if (DataManager::getHeroBagLimit() - DataManager::getHeroBagNum() < enough) {
    // Only the number of spare heroes reaches the sale, which marks cells from the top. This
    // relies on the sale screen listing the spare ones first.
    const auto spare = std::ranges::count_if(DataManager::getSellHeroList(), isSpare);
    enterHouse(6, "HeroEmbattleView");
    tap(screen("HeroEmbattleView"), "more_btn");
    press(screen("HeroListView"), "sell_btn");
    heroes = sell(screen("HeroSellView"), std::min<std::ptrdiff_t>(enough, spare));
    goHome();
  }
  if (pieces + heroes)
    write(fmt::format("Sold {}, and sent {} home.", counted(pieces, "piece"),
                      counted(heroes, "hero")));
}

// The value of the side is also the number of its cell: day opens cell 1, night cell 2.
View& Habits::openChapters(Side side) {
  enterHouse(5, "BattleView");
  tap(screen("BattleView"), fmt::format("cell {}", static_cast<int>(side)));
  return screen("CarbonView");
}

void Habits::openChests(Side side) {
  View& chapters = openChapters(side);
  const auto type = side == Side::day ? SceneType::normal : SceneType::elite;
  // Goes from the last chapter back to the first. Cells count from 1 and the table from 0, hence
  // the `chapter - 1` in the lookups.
  for (int chapter = chapters.panel().list().count(); chapter >= 1; --chapter) {
    // He sees the mark on the scroll.
    const auto& rows = StaticDataManager::getSceneList(type);
    const auto* progress =
        DataManager::getSceneDataBySceneId(rows[static_cast<std::size_t>(chapter) - 1]->sceneId);
    if (!progress || !progress->passFlag) continue;
    // Both states are copied before the first chest is opened, so the second is judged without
    // touching `progress` again. Note the pairing: cell 2 belongs to status3.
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
      // A guide lies over everything and must be obeyed first; goHome does that when the errand
      // ends, and later chests wait for another visit.
      if (guide()) return;
      // The next round taps a cell of the chapter list, so that list has to be back and settled
      // first.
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
  // Tries one way of recruiting and tells whether the hero list grew. The paid loops below lean on
  // this: a press that brings nobody ends them even while he could still pay.
  const auto ask = [&](const char* way) {
    const auto before = DataManager::getHeroList().size();
    if (!press(*tavern, way)) return false;
    ticks(60);
    returnTo(*tavern);
    // Obeying the guide leads away from the tavern, so the old pointer is replaced after coming
    // back.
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
  // The three kinds lie in slot order, so below level 5 a weapon is cell 7, an armour 8 and a
  // mount 9; from level 5 on they are 10, 11 and 12.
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
    // Unworn pieces in the bag are counted first. If three heroes lack a weapon and one lies free,
    // two are bought; if more lie free than are missing, `left` starts negative and nothing is.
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
    // The savings are checked before a purchase, not after it: with 31,000 copper he still buys,
    // and that purchase may take him below 30,000.
    if (DataManager::getUserInfo().copper < savings) break;
    enterHouse(8, "MallView");
    View& market = screen("MallView");
    const std::string cell = fmt::format("MallMarketView/cell {}", good);
    while (DataManager::getUserInfo().copper > savings && bringIntoSight(market, cell)) {
      tap(market, cell);
      ticks(15);
      View* offer = view("MallPopupView");
      // Only the toast that reports a successful purchase counts; any other outcome ends this good
      // and moves on to the next.
      if (!offer || !press(*offer, "sure_btn") || toast() != "购买成功") break;
      ++bought;
      returnTo(market);
    }
    if (!goHome()) return;
  }
  if (bought) write(fmt::format("Bought {} from the market.", counted(bought, "chest")));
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
