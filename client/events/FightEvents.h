#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "client/events/Event.h"
#include "client/store/Fights.h"
#include "client/store/Tasks.h"

namespace engine {
class Node;
}

namespace client {

struct ChatMessageRecord;
struct FightRequestRecord;

// Whom the player is to fight, one wave for each target. Which other fields count depends on the
// kind.
struct FightInfo {
  FightKind targetType = FightKind::none;
  std::vector<WireId> targets;  // the waves of a stage, or a player
  int forceType = 1;            // a campaign stage: how many waves the bar counts
  std::optional<int> star;
  int jumps = 0;  // how many of the waves may be skipped

  // A dungeon of resources
  std::optional<int> dungeon, difficulty, stage;
  bool fastFive = false;  // five stars at once

  std::optional<int> exId;  // a place on the expedition
};

struct CloseFight {
  bool pk = false;        // a fight on the ladder: an award may have to be told first
  bool campaign = false;  // won there: a chapter may have to be celebrated first
};

// News that wait for the end of a fight: a task that has been done, or a level that has been
// reached.
struct FightNews {
  std::optional<TaskRecord> info;
  int level = 0;
};

// The fight that the tutorial shows, told as a story. The layer's owner sees to music and screens.
void playGuideDemo(engine::Node& layer, std::function<void()> ended);

namespace Events {
inline constexpr Event<FightInfo> Fight_Controller_FightView_Show{
    "Fight_Controller_FightView_Show"};
// A fight that the server has decided by itself; dropped while another one shows.
inline constexpr Event<FightResultRecord> Fight_Controller_FightView_StartPushFight{
    "Fight_Controller_FightView_StartPushFight"};
inline constexpr Event<CloseFight> Fight_Controller_FightView_Close{
    "Fight_Controller_FightView_Close"};
inline constexpr Event<ChatMessageRecord> Fight_Controller_Remind_Receive_Chat_Message{
    "Fight_Controller_Remind_Receive_Chat_Message"};
inline constexpr Event<FightNews> Fight_Controller_FightView_IsShow{
    "Fight_Controller_FightView_IsShow"};
// Tells the done tasks that have waited.
inline constexpr Event<> Fight_Controller_IsFinishAchieve_IsShow{
    "Fight_Controller_IsFinishAchieve_IsShow"};
// Steps of a fight: a wave is asked for, the next one comes, the one that is ready plays.
inline constexpr Event<FightRequestRecord> Fight_Controller_FightProxy_fight{
    "Fight_Controller_FightProxy_fight"};
inline constexpr Event<> Fight_Controller_FightView_GoNext{"Fight_Controller_FightView_GoNext"};
inline constexpr Event<> Fight_Controller_FightView_PlayFight{
    "Fight_Controller_FightView_PlayFight"};
}  // namespace Events

}  // namespace client
