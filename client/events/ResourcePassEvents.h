#pragma once

#include "client/events/Event.h"

// The resource dungeons: three dungeons, each at four difficulties with five stages. On certain
// days of the week one fights there for copper, martial souls or pills.
namespace client {

namespace DungeonCode {
inline constexpr int closed = 2012;  // of all acts in a dungeon whose day is over
}

constexpr int dungeonStages = 5;
constexpr int mostDungeonStars = 5;
// In turn, and all on Sundays.
constexpr bool isDungeonOpen(int dungeon, int weekday) {
  return weekday == 7 || (weekday % 2 == 0) == (dungeon == 2);
}
// In ingots.
constexpr int newStarsPrice(int stage) { return stage; }
constexpr int allStarsPrice(int stage) { return 10 * stage; }

struct ShowDungeon {
  int dungeon = 0;  // 1 copper, 2 martial souls, 3 pills
};
struct DungeonLevel {
  int dungeon = 0;
  int difficulty = 0;  // 1 to 4
};
struct DungeonStage {
  int dungeon = 0;
  int difficulty = 0;
  int stage = 0;  // 1 to 5
};
struct ShowDungeonBox {
  DungeonLevel where;
  bool complete = false;  // all stages have all stars
};

namespace Events {
inline constexpr Event<> ResourcePass_Controller_ResourcePassView_Show{
    "ResourcePass_Controller_ResourcePassView_Show"};
// The server says that the dungeon's day is over: all lead back to the choice.
inline constexpr Event<> ResourcePass_Controller_ResourcePassView_TimeOver{
    "ResourcePass_Controller_ResourcePassView_TimeOver"};
inline constexpr Event<ShowDungeon> ResourcePass_Controller_ChoseDifficultView_Show{
    "ResourcePass_Controller_ChoseDifficultView_Show"};
inline constexpr Event<DungeonLevel> ResourcePass_Controller_PassMapView_Show{
    "ResourcePass_Controller_PassMapView_Show"};
// The stage that was pressed last has been won.
inline constexpr Event<> ResourcePass_Controller_PassMapView_FreshPassMap{
    "ResourcePass_Controller_PassMapView_FreshPassMap"};
inline constexpr Event<DungeonStage> ResourcePass_Controller_PassStarView_Show{
    "ResourcePass_Controller_PassStarView_Show"};
inline constexpr Event<ShowDungeonBox> ResourcePass_Controller_AwardBoxView_Show{
    "ResourcePass_Controller_AwardBoxView_Show"};
inline constexpr Event<ShowDungeon> ResourcePass_Controller_ResourcePassProxy_BuyTimes{
    "ResourcePass_Controller_ResourcePassProxy_BuyTimes"};
inline constexpr Event<DungeonStage> ResourcePass_Controller_ResourcePassProxy_FreshStar{
    "ResourcePass_Controller_ResourcePassProxy_FreshStar"};
inline constexpr Event<DungeonStage> ResourcePass_Controller_ResourcePassProxy_FreshFiveStar{
    "ResourcePass_Controller_ResourcePassProxy_FreshFiveStar"};
inline constexpr Event<DungeonLevel> ResourcePass_Controller_ResourcePassProxy_ResetPassMap{
    "ResourcePass_Controller_ResourcePassProxy_ResetPassMap"};
}  // namespace Events

}  // namespace client
