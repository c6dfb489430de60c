/*
 * Plays the daily contests and dungeons through their screens and writes down how each went. Most
 * of them are entered by enterContest, fought with fightBegins and endFight, and left by returnTo,
 * which brings back the contest's own screen before the next press. Trade spends the tokens in
 * three of them. Where guide() reports something, the contest breaks off.
 */
#include "tests/road/Habits.h"

#include <algorithm>

#include "client/components/FormationPlaces.h"
#include "client/core/Config.h"
#include "client/events/ExpeditionEvents.h"
#include "client/layer/Controls.h"

namespace client {

// Contests and dungeons.

View& Habits::enterContest(int gate, const char* opens) {
  // The gate is counted from 1. It is pressed only once it is in sight, and the screen named by
  // opens is expected after it.
  enterHouse(7, "PvpView");
  const std::string name = fmt::format("cell {}/gate", gate);
  View& contests = screen("PvpView");
  if (bringIntoSight(contests, name)) press(contests, name);
  return screen(opens);
}

// What the tokens of a contest buy, the rare things first; how much it was.
int Habits::trade(View& contest, const char* door) {
  if (!press(contest, door)) return 0;
  // Takes whatever screen the door has opened, so one method serves the shops of several contests.
  View* const shop = top();
  // Each of five offers is tried once, and only a purchase confirmed by the message on the screen
  // is counted.
  int bought = 0;
  for (int offer = 1; offer <= 5; ++offer)
    if (press(*shop, fmt::format("cell {}/exchange_btn", offer))) bought += toast() == "兑换成功";
  returnTo(contest);
  return bought;
}

void Habits::ladder() {
  if (level() < Config::pkMinLevel) return;
  View& rivals = enterContest(1, "PkView");
  int fought = 0, won = 0;
  // Three fights in any case, then more only while all were won, up to ten. A defeat in the first
  // still allows two more; one in the fourth leaves 3 of 4 and ends it.
  while (fought < 10 && (fought < 3 || won == fought)) {
    // The last one is the weakest.
    const std::string weakest = fmt::format("cell {}/pk_btn", rivals.panel().list().count());
    if (!bringIntoSight(rivals, weakest) || !press(rivals, weakest) || !fightBegins()) break;
    won += endFight();
    ++fought;
    returnTo(rivals);
    if (guide()) break;
  }
  // With a guide on the screen the shop is left out, but the fights are still written down.
  const int bought = guide() ? 0 : trade(rivals, "exchange_btn");
  write(fmt::format("Won {} of {} fights on the ladder: place {}{}.", won, fought,
                    DataManager::getRank(),
                    bought ? fmt::format("; fame bought {}", counted(bought, "thing")) : ""));
}

// Somebody is found within ten seconds. What the rounds have brought waits until the next day.
void Habits::pointsMode() {
  if (level() < Config::thousandRankMinLevel) return;
  constexpr int enough = 5;  // fights, for the prize of those who take part
  View& mode = enterContest(2, "ThousandRankView");
  int packs = 0;
  // The packs of earlier rounds are collected before the new fights.
  if (press(mode, "award_btn")) {
    packs = pressAll(screen("GetAwardView", ViewType::dialog), "receive_btn");
    returnTo(mode);
  }
  int fought = 0, won = 0;
  // A defeat does not end this, because it is the number of fights that earns the prize; it ends
  // early when no rival comes in time.
  while (fought < enough && press(mode, "rival_btn") &&
         waitFor([this] { return view("FightView") != nullptr; }, 400)) {
    won += endFight();
    ++fought;
    returnTo(mode);
    if (guide()) return;
  }
  const int bought = trade(mode, "exchange_btn");
  write(fmt::format("Won {} of {} fights for points; {}, and honour bought {}.", won, fought,
                    counted(packs, "pack"), counted(bought, "thing")));
}

void Habits::duels() {
  if (level() < Config::pkRankMinLevel) return;
  View& arena = enterContest(4, "PKRankView");
  int fought = 0, won = 0;
  // Goes on until the button no longer answers or no fight follows.
  while (press(arena, "fight_btn")) {
    // Some duels ask for a confirmation first.
    if (View* question = view("SureView")) press(*question, "sure_btn");
    if (!fightBegins()) break;
    const bool beaten = endFight();
    won += beaten;
    ++fought;
    returnTo(arena);
    if (guide()) return;
    // A beaten rival needs no exchange; only one who won is passed over.
    if (!beaten) press(arena, "refresh_btn");  // somebody else
    ticks(60);
  }
  int gifts = 0;
  if (press(arena, "receive_btn")) {
    gifts = pressAll(screen("PKRankAwardView", ViewType::dialog), "receive_btn");
    returnTo(arena);
  }
  write(fmt::format("Won {} of {} duels, which brought {}.", won, fought, counted(gifts, "gift")));
}

// One run through whichever dungeon is open today, with the stars that its stages have.
void Habits::dungeon() {
  if (level() < 20) return;
  enterHouse(5, "BattleView");
  tap(screen("BattleView"), "cell 3");
  View& dungeons = screen("ResourcePassView", ViewType::dialog);
  int won = 0;
  // Tries the three doors in turn until one opens the choice of difficulty; if none does, nothing
  // is fought.
  for (int number = 1; number <= 3 && !view("ChoseDifficultyView"); ++number)
    press(dungeons, fmt::format("click_{}", number));
  View* choice = view("ChoseDifficultyView");
  if (!choice) return;
  // From the hardest down, the first difficulty that lets him in is taken. Within each, a run
  // already begun is continued before a new one is entered. The choice may vanish with a press,
  // hence the check of isShow.
  for (int difficulty = 4; difficulty >= 1 && !view("PassMapView"); --difficulty)
    for (const char* door : {"continue_btn", "enter_btn"})
      if (choice->isShow()) press(*choice, fmt::format("cell {}/{}", difficulty, door));
  for (int stage = 1; stage <= 5 && view("PassMapView"); ++stage) {
    press(*view("PassMapView"), fmt::format("stage {}", stage));
    if (!view("PassStarView")) continue;  // won on another day
    press(*view("PassStarView"), "challenge_btn");
    if (!view("FightView")) press(*top(), "cancel_btn");  // no ingots for more stars
    // The first defeat ends the run; the stages won until then still count.
    if (!fightBegins() || !endFight()) break;
    ++won;
    ticks(20);
  }
  if (won) write(fmt::format("Won {} of a dungeon.", counted(won, "stage")));
}

// From camp to camp, with whoever can still walk; what the last days left goes on.
void Habits::expedition() {
  if (level() < Config::expeditionMinLevel) return;
  View& map = enterContest(3, "ExpeditionView");
  // A reset is pressed only while none has been counted.
  if (DataManager::getExpeditionResetTimes() == 0 && press(map, "reset_btn")) ticks(20);
  int won = 0, boxes = 0;
  bool goesOn = true;
  for (int camp = 1; camp <= expeditionCamps && goesOn; ++camp) {
    const std::string here = fmt::format("camp {}", camp);
    // A camp without a control has no fight to offer, but its box below is still tried.
    if (controlOf(map, here) && bringIntoSight(map, here) && press(map, here)) {
      press(*top(), "challenge_btn");
      View* team = view("ExpeditionEmbattleView");
      if (!team) break;
      // Filled again before every camp, since the fallen leave places empty.
      fillMarch(*team);
      press(*team, "challenge_btn");
      goesOn = fightBegins() && endFight();
      won += goesOn;
      returnTo(map);
    }
    const std::string box = fmt::format("box {}", camp);
    // After a defeat the box is skipped, and goesOn then ends the loop.
    if (!goesOn || !bringIntoSight(map, box) || !press(map, box)) continue;
    boxes += press(*top(), "get_btn");
    returnTo(map);
  }
  const int bought = trade(map, "shop_btn");
  write(fmt::format("Won {} of the expedition with {}; jade bought {}.", counted(won, "camp"),
                    counted(boxes, "box"), counted(bought, "thing")));
}

void Habits::fillMarch(View& team) {
  for (int place = 1; place <= FormationPlaces::count; ++place) {
    tapAt(FormationPlaces::placeOf(place));
    ticks(3);
    // Asked again after every press, so the first hero who takes the place ends the search; a
    // place that was filled before is left alone.
    const auto isFree = [place] {
      return std::ranges::none_of(DataManager::getExpeditionPosList(),
                                  [&](const HeroRecord* hero) { return hero->pos == place; });
    };
    const HeroList others = DataManager::getUnExpeditionPosList();
    // The heroes' cells begin at 2, so others[0] is cell 2. The list is read once per place and
    // stays in step with the screen because nobody leaves it before the place is filled.
    for (std::size_t i = 0; i < others.size() && isFree(); ++i)
      if (others[i]->life > 0) press(team, fmt::format("cell {}", i + 2));
  }
}

}  // namespace client
