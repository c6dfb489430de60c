/*
 * Registers the stops for the expedition: its map at several camps, the enemy, the team, the camp
 * boxes, the rules and the shop. Map stops bring a prepared server answer, while team stops write
 * a made-up hero list into the shared DataManager just before their event.
 */
#include "client/events/ExpeditionEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

// After some fights: six stand in the line-up, the others are whole, hurt or fallen.
void gatherHeroes(int standing) {
  Json heroes = Json::array();
  // Each hero is a copy, so the changes below do not touch the player's own list.
  for (HeroRecord hero : DataManager::getHeroList()) {
    const int number = static_cast<int>(heroes.size()) + 1;
    hero.pos = number <= standing ? number : 0;
    // Full life has to be kept before the line below lowers hero.life.
    hero.expeditionLife = hero.life;
    hero.expeditionAngle = number * 23 % 100;
    // With six standing, number 8 falls, but number 4 is in the line-up and keeps 6/10 of its
    // life. Number 7 stays whole, since 7 % 7 is 0. Multiplying before dividing keeps the
    // fraction.
    hero.life = number % 4 == 0 && hero.pos == 0 ? 0 : hero.life * (10 - number % 7) / 10;
    heroes.push_back(writeRecord(hero));
  }
  DataManager::saveExpeditionHeroList(heroes);
}

// The heroes are gathered when the stop opens, so the full and the empty team each replace the
// list saved before.
std::function<void()> showTeam(int standing) {
  return [standing] {
    gatherHeroes(standing);
    dispatchEvent(Events::Expedition_Controller_ExpeditionEmbattleView_Show);
  };
}

}  // namespace

void ExpeditionStops(Stops& tour) {
  const auto map = [&](const char* picture, int camp, CampBox box, bool over = false,
                       int resets = 1) {
    const ExpeditionStateRecord march{.exId = 1,
                                      .boxState = static_cast<int>(box),
                                      .index = camp,
                                      .bone = "1050",
                                      .monsterState = over};
    // The march state is written out as the client would receive it; "hero" stays empty, and "num"
    // is 1 unless a stop passes resets.
    const Json told{{"step", writeRecord(march)}, {"hero", Json::array()}, {"num", resets}};
    tour.inTown.push_back({.view = "ExpeditionView",
                           .type = ViewType::panel,
                           .open = open(Events::Expedition_Controller_ExpeditionView_Show),
                           .picture = picture,
                           .says = {{"Expedition.show", {{"bo", told}}}}});
  };
  const auto dialog = [&](const char* view, const char* picture, std::function<void()> show) {
    tour.inTown.push_back(
        {.view = view, .type = ViewType::dialog, .open = std::move(show), .picture = picture});
  };
  tour.inTown.push_back({"ExpeditionView", ViewType::panel,
                         open(Events::Expedition_Controller_ExpeditionView_Show), "expedition"});
  map("expedition_camp_5", 5, CampBox::ready);
  map("expedition_camp_8", 8, CampBox::locked, false, 0);
  map("expedition_camp_15", 15, CampBox::locked);
  map("expedition_over", 15, CampBox::locked, true, 2);
  // Opens the same map as the stop "expedition" and reaches the enemy by tapping the first camp.
  tour.inTown.push_back({"MonsterEmbattleView", ViewType::dialog,
                         open(Events::Expedition_Controller_ExpeditionView_Show),
                         "expedition_enemy", "camp 1"});
  dialog("ExpeditionEmbattleView", "expedition_team", showTeam(6));
  dialog("ExpeditionEmbattleView", "expedition_team_empty", showTeam(0));
  // The braced list has one element type, so all three tuples must deduce the same one: a camp
  // given as 15L would not compile.
  for (const auto& [picture, state, camp, type] :
       {std::tuple("expedition_box_locked", CampBox::locked, 15, 3),
        std::tuple("expedition_box_ready", CampBox::ready, 2, 1),
        std::tuple("expedition_box_claimed", CampBox::claimed, 12, 2)})
    dialog("BoxAwardView", picture,
           open(Events::Expedition_Controller_BoxAwardView_Show,
                ShowCampBox{.state = state, .camp = camp, .type = type, .exId = 0}));
  dialog("CheckRuleView", "expedition_rules",
         open(Events::Expedition_Controller_CheckRuleView_Show));
  dialog("ExchangeAwardView", "expedition_shop",
         open(Events::Expedition_Controller_ExchangeAwardView_Show));
}

}  // namespace gallery
