#pragma once

#include <optional>

#include "client/events/BattleEvents.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

// A reward, or why there is none.
struct CampaignReward {
  int code = 0;
  Drop drop;
};
inline void fields(Fields& field, CampaignReward& answer) { field("dr", answer.drop); }

struct StageReset {
  static constexpr int noneLeft = 2001, tooFewIngots = 2002;  // codes

  int code = 0;
  int nextPrice = 0;  // 0: it was the last one today
};
inline void fields(Fields& field, StageReset& answer) { field("frsm", answer.nextPrice); }

inline void fields(Fields& field, SweepStage& ask) {
  field("gfid", ask.stage);
  field("ts", ask.times);
}

struct DrawStarChest {
  ChapterId chapter;
  std::optional<SceneType> type;
  StarChest chest = StarChest::first;
  std::optional<int> guide;  // 1 when the tutorial claims it
};
inline void fields(Fields& field, DrawStarChest& ask) {
  field("sid", ask.chapter);
  field("tp", ask.type);
  field("sn", ask.chest, StarChest::first);
  field("guide", ask.guide);
}

namespace Requests {
// What these bring stands in the store; the answer is the server's code.
inline constexpr Request<NoData, int> BattleProxy_loadScenes{"BattleProxy.loadScenes"};
inline constexpr Request<NoData, int> BattleProxy_getSweepStatus{"BattleProxy.getSweepStatus"};
inline constexpr Request<NoData, int> BattleProxy_loadForces{"BattleProxy.loadForces"};
inline constexpr Request<NoData, int> BattleProxy_cancelSweep{"BattleProxy.cancelSweep"};
// The ingots that end the cool-down
inline constexpr Request<NoData, int> BattleProxy_cancelGold{"BattleProxy.cancelGold"};

inline constexpr Request<SweepStage, CampaignReward> BattleProxy_sweep{"BattleProxy.sweep"};
inline constexpr Request<DrawStarChest, CampaignReward> BattleProxy_drawForcesStarReward{
    "BattleProxy.drawForcesStarReward"};
inline constexpr Request<StageId, StageReset> BattleProxy_resetBattle{"BattleProxy.resetBattle"};

// Nobody asks these yet.
inline constexpr Request<Json, int> BattleProxy_getForcesStarReward{
    "BattleProxy.getForcesStarReward"};
inline constexpr Request<Json, int> BattleProxy_blackRoomEnter{"BattleProxy.blackRoomEnter"};
}  // namespace Requests

}  // namespace client
