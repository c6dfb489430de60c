#pragma once

#include "client/events/BattleRequests.h"
#include "client/net/Proxy.h"

namespace client {

// What the campaign asks of the server. Answers stand in the store before anybody hears of them.
class BattleProxy : public Proxy {
 public:
  BattleProxy();

 private:
  int loadScenes(const NoData&);
  int loadScenesRq(const ServerMessage& reply);
  int getSweepStatus(const NoData&);
  int getSweepStatusRq(const ServerMessage& reply);
  int sweep(const SweepStage& ask);
  CampaignReward sweepRq(const ServerMessage& reply);
  int cancelGold(const NoData&);
  int cancelGoldRq(const ServerMessage& reply);
  int cancelSweep(const NoData&);
  int cancelSweepRq(const ServerMessage& reply);
  int drawForcesStarReward(const DrawStarChest& ask);
  CampaignReward drawForcesStarRewardRq(const ServerMessage& reply);
  int resetBattle(const StageId& stage);
  StageReset resetBattleRq(const ServerMessage& reply);
  int getForcesStarReward(const Json& ask);
  int loadForces(const NoData&);
  int loadForcesRq(const ServerMessage& reply);
  int blackRoomEnter(const Json& ask);
  int codeOf(const ServerMessage& reply);
  void pushBattleStart(const ServerMessage& push);
};

}  // namespace client
