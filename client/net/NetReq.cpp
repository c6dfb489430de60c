#include "client/net/NetReq.h"

#include <algorithm>

#include "client/core/ConfigManager.h"
#include "client/core/Surroundings.h"
#include "client/net/Network.h"
#include "client/store/Marks.h"
#include "engine/base/Guard.h"
#include "engine/base/Text.h"

namespace client::NetReq {
namespace {

struct Act {
  std::string_view name;
  std::string_view keys;  // of what it is asked with, in order; "*": a value as it stands
};

// What the server can be asked.
constexpr Act acts[] = {{"User.login", "uid pid sid ut tk"},
                        {"User.reLogin", "uid pid sid ut tk"},
                        {"User.resumePower", ""},
                        {"User.buyBag", "tp"},
                        {"User.buyCopper", ""},
                        {"User.buyVip", "lv"},
                        {"User.checkName", "un"},
                        {"User.create", "sh rn"},
                        {"User.guideStep", "gs"},
                        {"User.recordGuideStep", "gs"},
                        {"User.getShareGift", ""},
                        {"Scene.loadForces", ""},
                        {"Scene.resetForcesTimes", "sids"},
                        {"Scene.getForcesTimes", ""},
                        {"Scene.assault", "sid"},
                        {"Scene.sweep", "fid ts"},
                        {"Scene.finishSweep", ""},
                        {"Scene.stopSweep", ""},
                        {"Scene.receiveSweep", ""},
                        {"Scene.getSweepStatus", ""},
                        {"Activity.getDisplayAcitvity", ""},
                        {"Activity.recivePower", "sq"},
                        {"Activity.getReciveInfo", ""},
                        {"Activity.receiveGiftBag", "code"},
                        {"Activity.getGiftBagStatus", "tp"},
                        {"Activity.receiveFirstPayGiftBag", ""},
                        {"Activity.checkIn", ""},
                        {"Activity.getHeroExchangeList", ""},
                        {"Activity.refreshHeroList", ""},
                        {"Activity.heroExchange", "eid"},
                        {"Activity.receiveVipGiftBag", ""},
                        {"Activity.getActivityTaskList", ""},
                        {"Activity.receiveActivityReward", "arid"},
                        {"Activity.receiveOnlineGiftBag", ""},
                        {"Activity.toolExchange", "toolExchangeId num"},
                        {"Activity.getUserOncePayRewards", ""},
                        {"Activity.getUserTotalPayRewards", ""},
                        {"Activity.toolExchangeCount", ""},
                        {"Activity.receiveOncePayReward", "aid"},
                        {"Activity.receiveTotalPayReward", "aid"},
                        {"Activity.receiveTotalDayPayReward", "rid"},
                        {"Activity.getUserTotalDayPayRewards", ""},
                        {"Activity.receiveRookieGuideGiftBag", "gbid"},
                        {"Activity.getLoginRewardList", ""},
                        {"Activity.getLoginReward", ""},
                        {"Activity.get30LoginRewardGift", ""},
                        {"Activity.get30LoginRewardInfo", ""},
                        {"Activity.receive30LoginReward", "*"},
                        {"Activity.getLimOnlineRewardList", ""},
                        {"Activity.getLimOnlineReward", ""},
                        {"Activity.getReduceRebate", "tp"},
                        {"Activity.receiveReduceRebates", "id"},
                        {"Activity.getTavernRebates", "tp"},
                        {"Activity.receiveTavernRebates", "id"},
                        {"Hero.exchangeShard", "uhid"},
                        {"Hero.upgrade", "uhid uhids fce"},
                        {"Hero.upgradePre", "uhid"},
                        {"Hero.devour", "uhid uhids"},
                        {"Hero.devourPre", "uhid uhids"},
                        {"Hero.sell", "uhids"},
                        {"Hero.inherit", "uhidGiving uhidInherit type"},
                        {"Hero.inheritPre", "uhidGiving uhidInherit type"},
                        {"Hero.bloodSacrifice", "uhid hids"},
                        {"Hero.bloodSacrificePre", "uhid"},
                        {"Hero.unlockHero", "uhid"},
                        {"Hero.lockHero", "uhid"},
                        {"Hero.studySkill", "uhid tid"},
                        {"Hero.getTrainList", "uhid"},
                        {"Hero.trainSkill", "uhid lhskids"},
                        {"Hero.trainSkillCancel", "uhid"},
                        {"Hero.trainSkillSave", "uhid"},
                        {"Hero.forgetSkill", "uhid hskid"},
                        {"Hero.upgradeSkill", "uhid hskid"},
                        {"Hero.contractTransform", "uhid"},
                        {"Hero.heroTransform", "uhid uhids"},
                        {"Hero.transformPre", "uhid"},
                        {"Embattle.change", "uhid pos"},
                        {"Embattle.amend", "ts p1 p2 p3 p4 p5 p6"},
                        {"Equipment.sell", "ueids"},
                        {"Equipment.upgrade", "ueid"},
                        {"Equipment.upgradePre", "ueid"},
                        {"Equipment.merge", "ueid tp"},
                        {"Equipment.mergePre", "ueid"},
                        {"Equipment.dress", "uhid dp ueid"},
                        {"Equipment.autoUpgrade", "ueid"},
                        {"Battle.pass", ""},
                        {"Battle.fight", "tp bc pa p1 p2 p3 p4 p5 p6 ts"},
                        {"Tavern.draw", "tp ts"},
                        {"Task.receive", "tid"},
                        {"Tool.openGiftBox", "tid"},
                        {"Pk.showGroup", ""},
                        {"Pk.showGroupTen", "gid"},
                        {"Pk.showTotalTen", ""},
                        {"Pk.showGroupAwardLog", "gid"},
                        {"Pk.receiveAward", ""},
                        {"Pk.enterPk", ""},
                        {"Pk.groupEnterPk", ""},
                        {"Pk.loadPlayers", ""},
                        {"Pk.loadRank", ""},
                        {"Pk.attackAbleJump", ""},
                        {"Pk.exchange", "aid"},
                        {"Pk.batchExchange", "aid num"},
                        {"Pk.buyPkTimes", ""},
                        {"System.ack", "reqId act"},
                        {"System.getTime", ""},
                        {"System.getApkUrl", ""},
                        {"System.sendMsg", "*"},
                        {"Rank.getRanks", ""},
                        {"Mall.getMallList", "tp"},
                        {"Mall.buy", "mid nm dc"},
                        {"Tower.enter", ""},
                        {"Tower.reset", ""},
                        {"Tower.usePower", ""},
                        {"Tower.openBox", "tid fl mid pos"},
                        {"Tower.enterFloor", "fl"},
                        {"Tower.useTool", "fl mid pos"},
                        {"Tower.fight", "fl pos fid mid bc p1 p2 p3 p4 p5 p6 ts"},
                        {"Arena.pushRank", ""},
                        {"Arena.pushUserInfo", ""},
                        {"Arena.pushBattle", ""},
                        {"Arena.pushBattleRecord", ""},
                        {"Arena.pushReward", ""},
                        {"Arena.enter", ""},
                        {"Arena.quit", ""},
                        {"Arena.encourage", ""},
                        {"Arena.matcher", ""},
                        {"Boss.createTeam", "mid"},
                        {"Boss.kickoutTeamMember", "pid"},
                        {"Boss.quickSwapping", "mid"},
                        {"Boss.exitTeam", ""},
                        {"Boss.getUserBoss", ""},
                        {"Boss.quickStart", "mid"},
                        {"Boss.getTeams", "mid"},
                        {"Boss.joinTeam", "tid"},
                        {"Boss.resetCooldown", "mid"},
                        {"Boss.challengeBoss", "mid"},
                        {"Boss.pushFightResult", ""},
                        {"Boss.dismissTeam", ""},
                        {"Boss.ackPrepareToFight", "mid"},
                        {"Email.getList", "mid"},
                        {"Email.read", "emid"},
                        {"Email.receive", "emid"},
                        {"Email.delete", "emid"},
                        {"Email.deleteAll", ""},
                        {"ActivityDraw.drawData", ""},
                        {"ActivityDraw.draw", "*"},
                        {"ActivityDraw.drawRank", ""},
                        {"Contest.getStatus", ""},
                        {"Contest.enterReg", ""},
                        {"Contest.register", ""},
                        {"Contest.enterVersus", ""},
                        {"Contest.getLastSessionRank", ""},
                        {"Contest.enterRecReward", ""},
                        {"Contest.recReward", "*"},
                        {"Contest.bet", "*"},
                        {"Contest.getRoundResult", "*"},
                        {"Contest.getUserInfo", "*"},
                        {"Contest.getReport", "*"},
                        {"War.enter", ""},
                        {"War.choose", "cid"},
                        {"War.drawStay", "po"},
                        {"War.attackCity", "po"},
                        {"War.clearActionCD", "ct"},
                        {"War.clearLiftCD", ""},
                        {"War.inspire", ""},
                        {"War.look", ""},
                        {"War.getCDAndAttackNum", ""},
                        {"War.getAwardList", ""},
                        {"War.exchange", "*"},
                        {"War.exitWar", ""},
                        {"War.getAttackRankList", ""},
                        {"War.receive", "*"},
                        {"Deify.getTowerList", ""},
                        {"Deify.getRoomList", "twid"},
                        {"Deify.occupy", "twid rid"},
                        {"Deify.doubleProfit", "type"},
                        {"Deify.protect", "type"},
                        {"Deify.activateNode", "uhid sdnid"},
                        {"Deify.getDeifyStatus", ""},
                        {"Deify.checkLevel", "*"}};

void logIn(std::string_view act) {
  const auto text = [](const char* key) { return ConfigManager::getLoginInfoText(key); };
  const std::string token = text("tk");
  if (!token.empty())
    return ask(act, {text("uid"), Config::partnerId, ConfigManager::getSid(), 0, token});
  // Who plays without an account can be named in the settings.
  network().NetReqAct(act, engine::json::at(surroundings().testRequests, act));
}

}  // namespace

void ask(std::string_view name, std::initializer_list<Json> values) {
  const auto* act = std::ranges::find(acts, name, &Act::name);
  if (act == std::end(acts)) return engine::guard::fail(name, "the server knows no such act");
  Json data;
  auto value = values.begin();
  for (const std::string& key : engine::text::split(act->keys, " ")) {
    if (value == values.end()) break;
    if (key == "*") {
      data = *value;
    } else if (!value->is_null()) {
      data[key] = value->is_boolean() ? Json(value->get<bool>() ? 1 : 0) : *value;
    }
    ++value;
  }
  network().NetReqAct(name, std::move(data));
}

void login() { logIn("User.login"); }
void loginAgain() { logIn("User.reLogin"); }

void acknowledge(int request, std::string_view act) {
  ask("System.ack", {request == 0 ? Json() : Json(request), act});
}

void receiveGuideGift(int giftBag) { ask("Activity.receiveRookieGuideGiftBag", {giftBag}); }

}  // namespace client::NetReq

void client::ConfigManager::save(std::string_view guideKey) {
  NetReq::ask("User.recordGuideStep", {guideKey});
  DataManager::setUserGuideKey(guideKey);
}
