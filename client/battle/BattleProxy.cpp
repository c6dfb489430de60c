#include "client/battle/BattleProxy.h"

#include "client/store/PlayerState.h"

namespace client {
namespace {

CampaignReward rewardOf(const ServerMessage& reply) {
  auto reward = readRecord<CampaignReward>(reply.dt);
  reward.code = reply.rc;
  if (reply.succeeded()) DataManager::applyDrop(reward.drop);
  return reward;
}

}  // namespace

BattleProxy::BattleProxy() {
  serve(Requests::BattleProxy_loadScenes, &BattleProxy::loadScenes, &BattleProxy::loadScenesRq);
  serve(Requests::BattleProxy_getSweepStatus, &BattleProxy::getSweepStatus,
        &BattleProxy::getSweepStatusRq);
  serve(Requests::BattleProxy_sweep, &BattleProxy::sweep, &BattleProxy::sweepRq);
  serve(Requests::BattleProxy_cancelGold, &BattleProxy::cancelGold, &BattleProxy::cancelGoldRq);
  serve(Requests::BattleProxy_cancelSweep, &BattleProxy::cancelSweep, &BattleProxy::cancelSweepRq);
  serve(Requests::BattleProxy_drawForcesStarReward, &BattleProxy::drawForcesStarReward,
        &BattleProxy::drawForcesStarRewardRq);
  serve(Requests::BattleProxy_resetBattle, &BattleProxy::resetBattle, &BattleProxy::resetBattleRq);
  serve(Requests::BattleProxy_getForcesStarReward, &BattleProxy::getForcesStarReward,
        &BattleProxy::codeOf);
  serve(Requests::BattleProxy_loadForces, &BattleProxy::loadForces, &BattleProxy::loadForcesRq);
  serve(Requests::BattleProxy_blackRoomEnter, &BattleProxy::blackRoomEnter, &BattleProxy::codeOf);
  takePush("User.pushBattleStart", &BattleProxy::pushBattleStart);
}

int BattleProxy::codeOf(const ServerMessage& reply) { return reply.rc; }

int BattleProxy::loadScenes(const NoData&) { return NetReqAct("Scene.loadScenes"); }
int BattleProxy::loadScenesRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveSceneData(engine::json::at(reply.dt, "us"));
  DataManager::saveSceneLoad(reply.succeeded());
  return reply.rc;
}

int BattleProxy::getSweepStatus(const NoData&) { return NetReqAct("Scene.getSweepStatus"); }
int BattleProxy::getSweepStatusRq(const ServerMessage& reply) {
  if (reply.succeeded()) {
    const auto sent = readRecord<SweepRecord>(reply.dt);
    DataManager::saveSweepCoolTime(sent.endTime);
    DataManager::saveSweepStatus(
        static_cast<SweepRecord::Status>(engine::json::small(reply.dt, "st")));
  }
  return reply.rc;
}

int BattleProxy::sweep(const SweepStage& ask) { return NetReqAct("Scene.sweep", writeRecord(ask)); }
CampaignReward BattleProxy::sweepRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::updateSweepInfo(reply.dt);
  return rewardOf(reply);
}

int BattleProxy::cancelGold(const NoData&) { return NetReqAct("Scene.getClearCDGold"); }
int BattleProxy::cancelGoldRq(const ServerMessage& reply) {
  return engine::json::small(reply.dt, "gold");
}

int BattleProxy::cancelSweep(const NoData&) { return NetReqAct("Scene.clearCDTime"); }
int BattleProxy::cancelSweepRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveSweepStatus(SweepRecord::Status::finished);
  return reply.rc;
}

int BattleProxy::drawForcesStarReward(const DrawStarChest& ask) {
  return NetReqAct("Scene.drawForcesStarReward", writeRecord(ask));
}
CampaignReward BattleProxy::drawForcesStarRewardRq(const ServerMessage& reply) {
  const auto asked = readRecord<DrawStarChest>(reply.reqData);
  if (reply.succeeded())
    DataManager::updateAwardStatus(asked.chapter, static_cast<int>(asked.chest),
                                   ChestState::claimed);
  return rewardOf(reply);
}

int BattleProxy::resetBattle(const StageId& stage) {
  return NetReqAct("Scene.resetForcesTimes", {{"fid", stage.value}});
}
StageReset BattleProxy::resetBattleRq(const ServerMessage& reply) {
  auto reset = readRecord<StageReset>(reply.dt);
  reset.code = reply.rc;
  return reset;
}

int BattleProxy::getForcesStarReward(const Json& ask) {
  return NetReqAct("Scene.getForcesStarReward", ask);
}

int BattleProxy::loadForces(const NoData&) { return NetReqAct("Scene.loadForces"); }
int BattleProxy::loadForcesRq(const ServerMessage& reply) {
  DataManager::saveForcesLoadSucc(reply.succeeded() && engine::json::has(reply.dt, "fs"));
  return reply.rc;
}

int BattleProxy::blackRoomEnter(const Json& ask) { return NetReqAct("BlackRoom.enter", ask); }

// Contests that have begun
void BattleProxy::pushBattleStart(const ServerMessage& push) {
  DataManager::saveBattleStartBOList(engine::json::at(push.dt, "bsb"));
}

}  // namespace client
