#include "client/battle/BattleProxy.h"

#include "client/store/Campaign.h"
#include "client/store/Fights.h"
#include "client/store/Items.h"
#include "client/store/Sweep.h"

namespace client {
namespace {

int progressCame(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveSceneData(engine::json::at(reply.dt, "us"));
  DataManager::saveSceneLoad(reply.succeeded());
  return reply.rc;
}

int wavesCame(const ServerMessage& reply) {
  DataManager::saveForcesLoadSucc(reply.succeeded() && engine::json::has(reply.dt, "fs"));
  return reply.rc;
}

CampaignReward rewardOf(const ServerMessage& reply) {
  const auto reward = answerOf<CampaignReward>(reply);
  if (reply.succeeded()) DataManager::applyDrop(reward.drop);
  return reward;
}

CampaignReward chestDrawn(const ServerMessage& reply, const DrawStarChest& asked) {
  if (reply.succeeded())
    DataManager::updateAwardStatus(asked.chapter, static_cast<int>(asked.chest),
                                   ChestState::claimed);
  return rewardOf(reply);
}

CampaignReward swept(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::updateSweepInfo(reply.dt);
  return rewardOf(reply);
}

int sweepStatusCame(const ServerMessage& reply) {
  if (reply.succeeded()) {
    const auto sent = readRecord<SweepRecord>(reply.dt);
    DataManager::saveSweepCoolTime(sent.endTime);
    DataManager::saveSweepStatus(
        static_cast<SweepRecord::Status>(engine::json::small(reply.dt, "st")));
  }
  return reply.rc;
}

int restEnded(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveSweepStatus(SweepRecord::Status::finished);
  return reply.rc;
}

}  // namespace

BattleProxy::BattleProxy() {
  using namespace Requests;  // NOLINT(google-build-using-namespace)
  serve(BattleProxy_loadScenes, "Scene.loadScenes", progressCame);
  serve(BattleProxy_loadForces, "Scene.loadForces", wavesCame);
  serve(BattleProxy_drawForcesStarReward, "Scene.drawForcesStarReward", chestDrawn);
  serve(BattleProxy_resetBattle, {"Scene.resetForcesTimes", "fid"});
  serve(BattleProxy_sweep, "Scene.sweep", swept);
  serve(BattleProxy_getSweepStatus, "Scene.getSweepStatus", sweepStatusCame);
  serve(BattleProxy_cancelGold, "Scene.getClearCDGold",
        [](const ServerMessage& reply) { return engine::json::small(reply.dt, "gold"); });
  serve(BattleProxy_cancelSweep, "Scene.clearCDTime", restEnded);
  serve(BattleProxy_getForcesStarReward, "Scene.getForcesStarReward");
  serve(BattleProxy_blackRoomEnter, "BlackRoom.enter");
  takePush("User.pushBattleStart", &BattleProxy::contestsBegan);
}

void BattleProxy::contestsBegan(const ServerMessage& push) {
  DataManager::saveBattleStartBOList(engine::json::at(push.dt, "bsb"));
}

}  // namespace client
