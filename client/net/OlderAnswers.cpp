#include "client/net/OlderAnswers.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/store/Bag.h"
#include "client/store/Campaign.h"
#include "client/store/Equipment.h"
#include "client/store/Festivities.h"
#include "client/store/Fights.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Ladder.h"
#include "client/store/LoginRewards.h"
#include "client/store/Payments.h"
#include "client/store/Profile.h"
#include "client/store/Shop.h"
#include "client/store/Sweep.h"
#include "client/store/older/HundredKill.h"
#include "client/store/older/NationWar.h"
#include "client/store/older/TrainingTower.h"

namespace client {
namespace {

using engine::json::at;
using engine::json::has;
using engine::json::small;

constexpr auto succeeded = OlderAnswer::succeeded;
constexpr auto always = OlderAnswer::always;
constexpr auto devoured = [](int rc) { return rc == DATA_SUCC || rc == 1001; };
constexpr auto notSoldOut = [](int rc) { return rc != 2001; };

void drop(const Json& part) { DataManager::applyDrop(readRecord<Drop>(part)); }
void hero(const Json& part) { DataManager::UpdateHeroInfo(part); }
void heroesGone(const Json& ids) {
  for (const Json& id : ids) DataManager::RemoveHeroById(WireId(id));
}

void largerBag(const Json& dt) {
  UserInfoRecord& user = DataManager::sections::user();
  const int more = small(dt, "num");
  if (small(dt, "tp") == 1) user.heroBagLimit += more;
  if (small(dt, "tp") == 2) user.equipBagLimit += more;
}

void vip(const Json& dt) {
  DataManager::saveVipExpire(engine::json::whole(dt, "ep"));
  DataManager::saveVipLevel(small(dt, "lv"));
}

void totalDayPayRewards(const Json& dt) {
  DataManager::saveUserTotalDayPayRewards(at(dt, "atrbl"));
}

void fight(const Json& dt) {
  DataManager::saveFightResult(DATA_SUCC, DataTranslator::tranFightResult(dt));
}
// A city that was defended; the others only let the player in.
void fightForTheCity(const Json& dt) {
  if (small(dt, "st") == 2) fight(dt);
}

void groupReward(const Json& flag) { DataManager::saveUserPkAwardInfo(readRecord<int>(flag)); }

void sweepStatus(const Json& status) {
  DataManager::saveSweepStatus(readRecord<SweepRecord::Status>(status));
}

void roomsOfTheOpenTower(const Json& dt) {
  const WireId open = DataManager::getCurRepairTowerID();
  if (open && WireId(at(dt, "twid")) == open) DataManager::saveRepairRoomInfo(at(dt, "rol"));
}

constexpr OlderAnswer rows[] = {
    {"Activity.receiveRookieGuideGiftBagRq", succeeded, "dr", drop},
    {"User.recordGuideStepRq", always, nullptr, [](const Json&) {}},  // the step is kept already
    {"Activity.receiveActivityRewardRq", succeeded, "dr", drop},
    {"Activity.receiveTotalDayPayRewardRq", succeeded, "dr", drop},
    {"Activity.receive30LoginRewardRq", succeeded, "dr", drop},
    {"Activity.getLimOnlineRewardRq", succeeded, "dr", drop},
    {"Activity.receiveReduceRebatesRq", succeeded, "dr", drop},
    {"Activity.receiveTavernRebatesRq", succeeded, "dr", drop},
    {"Activity.checkInRq", always, "dr", drop},
    {"Activity.getHeroExchangeListRq", always, "hels", DataManager::saveHeroExchangeList},
    {"Activity.refreshHeroListRq", always, "hels", DataManager::saveHeroExchangeList},
    {"Activity.heroExchangeRq", notSoldOut, "hero",
     [](const Json& part) { DataManager::insertHero(readRecord<HeroRecord>(part)); }},
    {"Activity.toolExchangeRq", succeeded, "tr", drop},
    {"Activity.toolExchangeRq", succeeded, "te",
     [](const Json& part) { DataManager::takeAway(part, "num"); }},
    {"Activity.getUserTotalDayPayRewardsRq", succeeded, nullptr, totalDayPayRewards},
    {"Activity.pushTotalDayPayReward", succeeded, nullptr, totalDayPayRewards},
    {"Activity.getActivityTaskListRq", always, nullptr,
     [](const Json&) { DataManager::saveActivityLevelList(nullptr); }},
    {"Activity.getActivityTaskListRq", succeeded, nullptr, DataManager::saveActivityLevelList},
    {"Activity.getLimOnlineRewardListRq", succeeded, "tls", DataManager::saveLimitedRewardList},
    {"Activity.get30LoginRewardGiftRq", succeeded, "slrl",
     [](const Json& part) { DataManager::saveThirtyDaysData(part); }},
    {"ActivityDraw.drawRq", succeeded, "dr", drop},
    {"ActivityDraw.drawDataRq", always, OlderAnswer::message,
     [](const Json& message) { DataManager::setDrawData(message); }},
    {"ActivityDraw.drawRankRq", always, OlderAnswer::message,
     [](const Json& message) { DataManager::setDrawRank(message); }},

    {"Equipment.loadEquipmentsRq", always, "eql", DataManager::saveEquipmentList},

    {"Hero.devourRq", devoured, "hero", hero},
    {"Hero.devourRq", devoured, "uhids", heroesGone},
    {"Hero.lockHeroRq", succeeded, "hero", hero},
    {"Hero.unlockHeroRq", succeeded, "hero", hero},

    {"User.buyCopperRq", succeeded, nullptr, DataManager::saveBgCopperInfo},
    {"User.buyBagRq", succeeded, nullptr, largerBag},
    {"User.buyVipRq", succeeded, nullptr, vip},
    {"System.getApkUrlRq", succeeded, nullptr,
     [](const Json& dt) { DataManager::saveApkUrl(engine::json::text(dt, "url")); }},
    {"System.sendMsgRq", succeeded, nullptr,
     [](const Json&) { DataManager::removeToolListAfterMerge(KnownItem::loudspeaker, 1); }},

    {"Tower.fightRq", succeeded, nullptr, fight},
    {"Arena.pushBattleRq", succeeded, nullptr, fight},
    {"War.attackCityRq", succeeded, nullptr, fightForTheCity},
    {"Scene.getForcesTimesRq", succeeded, "fbm", DataManager::saveForcesTimes},
    {"Scene.pushSweepInfo", always, "st", sweepStatus},

    {"Pk.enterPkRq", always, "upi", DataManager::saveUserPkInfo},
    {"Pk.groupEnterPkRq", always, "upi", DataManager::saveUserPkInfo},
    {"Pk.enterPkRq", always, "ig", groupReward},
    {"Pk.groupEnterPkRq", always, "ig", groupReward},
    {"Pk.receiveAwardRq", succeeded, "dr", drop},
    {"Pk.exchangeRq", succeeded, "ad", drop},
    {"Tower.openBoxRq", succeeded, "tid",
     [](const Json& id) {
       DataManager::insertToolById(static_cast<int>(engine::json::whole(id).value_or(0)), 1);
     }},

    {"Arena.pushRankRq", always, "rkl", [](const Json& part) { DataManager::setPvpRank(part); }},
    {"Arena.pushUserInfoRq", always, "uinfo",
     [](const Json& part) { DataManager::setPvpUserInfo(part); }},
    {"Arena.pushBattleRecordRq", succeeded, "rcd",
     [](const Json& part) { DataManager::setPvpFightRecord(part); }},
    {"Arena.pushRewardRq", always, nullptr,
     [](const Json& part) { DataManager::setPvpReward(part); }},

    {"War.receiveRq", succeeded, "dr", drop},
    {"War.getCDAndAttackNumRq", succeeded, "wab", DataManager::updateCityWarInfo},
    {"War.pushAllCity", succeeded, "cl",
     [](const Json& cities) {
       DataManager::setAllCityStates(DataTranslator::tranCityInfo(cities));
     }},
    {"War.pushBattle", always, nullptr, DataManager::addWarFight},
    {"War.pushDefenseNum", succeeded, nullptr,
     [](const Json& dt) { DataManager::setMyDefenseNum(small(dt, "dn")); }},

    {"Deify.pushReport", succeeded, nullptr,
     [](const Json& report) {
       if (report.is_object()) DataManager::saveRepairReportInfo(report);
     }},
    {"Deify.pushTowerList", succeeded, "twls",
     [](const Json& towers) { DataManager::saveRepairTowerData(towers); }},
    {"Deify.pushDeifyStatus", succeeded, nullptr,
     [](const Json&) {
       Json user = DataManager::getRepairUserInfo();
       if (!user.is_object()) return;
       user["cd"] = 0;
       DataManager::saveRepairUserInfo(std::move(user));
     }},
    {"Deify.pushRoomList", succeeded, nullptr, roomsOfTheOpenTower},
    {"Deify.pushProtected", succeeded, nullptr, roomsOfTheOpenTower},
};

// What the player is told besides.
struct Tip {
  std::string_view act;
  int code;  // 0: every refusal
  const char* text;
};
constexpr Tip tips[] = {
    {"Activity.get30LoginRewardInfoRq", 0, "获取30天礼包领取状态有误"},
    {"Activity.get30LoginRewardGiftRq", 0, "获取30天礼包有误"},
    {"Activity.getReduceRebateRq", 0, "活动配置异常"},
    {"Activity.getTavernRebatesRq", 0, "招募返利信息错误"},
    {"System.getApkUrlRq", 0, "获取apk分享地址错误"},
    {"War.getAttackRankListRq", 0, "服务端返回：{}"},
};

}  // namespace

std::span<const OlderAnswer> olderAnswers() { return rows; }

bool bookOlderAnswer(const ServerMessage& message) {
  bool known = false;
  for (const auto& list : {olderAnswers(), bossAnswers()})
    for (const OlderAnswer& row : list) {
      if (row.act != message.act) continue;
      known = true;
      if (!row.when(message.rc)) continue;
      if (row.key == OlderAnswer::message) {
        row.book({{"act", message.act}, {"rc", message.rc}, {"dt", message.dt}});
        continue;
      }
      const Json& part = row.key ? at(message.dt, row.key) : message.dt;
      if (!part.is_null() || !row.key) row.book(part);
    }
  for (const Tip& tip : tips)
    if (tip.act == message.act && (tip.code ? tip.code == message.rc : !message.succeeded()))
      Tips(fmt::format(fmt::runtime(tip.text), message.rc));
  return known;
}

}  // namespace client
