/*
 * Maps the name of a server message to the store calls that the client makes for it. A Message
 * bundles the result code, the request and the answer; a Reply pairs a name with a function that
 * takes one. The tests look a name up in the replies table and call its function, which reads the
 * fields and writes them to the store in a fixed order. Some functions also need the request,
 * since what was asked for is not taken from the answer.
 */
#pragma once

#include <string_view>

#include "client/store/PlayerState.h"

// What the server says, and how it reaches the store. Tests replay whole conversations; the fuzzer
// says nonsense.
namespace client {

// An aggregate that is filled by position as result code, request, answer, so the order of the
// fields matters to whoever builds one.
struct Message {
  int rc = 1000;
  Json ask;  // what was asked for
  Json dt;

  const Json& operator[](const char* key) const { return engine::json::at(dt, key); }
  int asked(const char* key) const { return engine::json::small(ask, key); }
};

// A plain function pointer, so the lambdas in the table must not capture anything; all they know
// comes from the message.
struct Reply {
  std::string_view act;
  void (*store)(const Message&);
};

namespace conversation {

using namespace DataManager;

// Rewards sit under different keys in different answers, so the caller picks the part that holds
// them.
inline void drop(const Json& sent) { applyDrop(readRecord<Drop>(sent)); }
// Setting and taking out a gem differ only in the change passed on. Piece, gem and socket come
// from the request. The socket is changed first and the server's own copy of the piece is stored
// after it, so the server has the last word.
inline void gem(const Message& said, SocketChange change) {
  const GemId stone(said.asked("sid"));
  updateEquipStone(WireId(engine::json::at(said.ask, "ueid")), stone, said.asked("pos"), change);
  UpdateEquipment(said["eq"]);
  updateStone(stone, change);
  UpdateHeroInfo(said["hero"]);
}

// Names are searched from the top, so of two entries with the same name only the first would be
// used. A recorded conversation that holds a name not listed here fails its test.
constexpr Reply replies[] = {
    {"User.pushUserData", [](const Message& said) { saveAllUserData(said.dt); }},
    {"User.pushUser", [](const Message& said) { saveUserInfo(said["uinfo"]); }},
    {"User.pushMidnightData", [](const Message& said) { saveMidnightData(said.dt); }},
    {"User.pushNotifications", [](const Message& said) { saveNotifications(said["nfs"]); }},
    {"User.resumePowerRq",
     [](const Message& said) {
       // The purchase is counted here; the answer is read only for the profile and the price of
       // the next one.
       reduceBuyPowerLimit();
       saveUserInfo(said["uinfo"]);
       saveNextBuyPowerCostMoney(engine::json::small(said.dt, "nbpc"));
     }},
    {"MysteryMall.refreshRq",
     [](const Message& said) { saveServerSystemTimeAtStart(engine::json::whole(said.dt, "nt")); }},

    {"Embattle.changeRq",
     [](const Message& said) {
       // Heroes are updated from hl first, then heroes and equipment together from ueids.
       UpdateHeroInfos(said["hl"]);
       UpdateHeroInfoAndEquipment(said["ueids"]);
     }},
    {"Equipment.dressRq", [](const Message& said) { UpdateEquipmentInfoAfterDress(said.dt); }},
    {"Equipment.upgradeRq",
     [](const Message& said) { UpdateEquipmentAndHeroInfoAfterUpgrade(said.dt); }},
    {"Equipment.refineRq",
     [](const Message& said) {
       saveEquipmentInfo(said["eq"]);
       saveHeroInfoFromRefine(said["hero"]);
     }},
    {"Equipment.sellRq", [](const Message& said) { removeEquipmentSellListAfterSell(said.dt); }},
    {"Equipment.pushEquipList", [](const Message& said) { saveEquipmentList(said["eqls"]); }},
    {"Stone.dressStoneRq", [](const Message& said) { gem(said, SocketChange::set); }},
    {"Stone.undressStoneRq", [](const Message& said) { gem(said, SocketChange::takenOut); }},
    {"Tool.openGiftBoxRq", [](const Message& said) { drop(said["dr"]); }},

    {"Scene.loadScenesRq",
     [](const Message& said) {
       saveSceneData(said["us"]);
       saveSceneLoad(true);
     }},
    {"Battle.fightRq",
     [](const Message& said) {
       // The one reply that passes the result code on to the store.
       saveFightResult(said.rc, DataTranslator::tranFightResult(said.dt));
     }},
    {"Scene.sweepRq",
     [](const Message& said) {
       updateSweepInfo(said.dt);
       drop(said["dr"]);
       // The attempts used are those asked for, ts of them on stage gfid.
       saveSceneTimes(StageId(said.asked("gfid")), said.asked("ts"));
     }},
    {"Scene.resetForcesTimesRq",
     [](const Message& said) {
       const StageId stage(said.asked("gfid"));
       // The new price of a reset is stored with the stage, then five attempts are given back. The
       // count stops at zero, so a stage with fewer than five used ends at 0.
       saveResetDiamond(stage, engine::json::small(said.dt, "frsm"));
       saveSceneTimes(stage, -5, true);
     }},
    {"Scene.drawForcesStarRewardRq",
     [](const Message& said) {
       // Chapter and chest are known only from the request; sn is the chest's number of stars,
       // such as 1 or 3.
       updateAwardStatus(ChapterId(said.asked("sid")), said.asked("sn"), ChestState::claimed);
       drop(said["dr"]);
     }},
    {"Arena.enterRq", [](const Message& said) { savePKRankInfo(said.dt); }},

    {"Mall.getMallListRq",
     [](const Message& said) {
       // The discount flag is lowered before the goods are stored. Both lists are filled from the
       // same ml.
       saveUserToolDiscounts(false);
       saveHeroGoodList(said["ml"]);
       saveGoodList(said["ml"]);
     }},
    {"Mall.buyRq",
     [](const Message& said) {
       // What remains for the day is lowered by the amount asked for, nm of the goods mid.
       updateDailyRemainder(said.asked("mid"), said.asked("nm"));
       drop(said["dr"]);
     }},
    {"Tavern.drawRq",
     [](const Message& said) {
       insertHerosWithoutTranslate(said["hs"]);
       updateTavernDrawData(said["ti"]);
     }},

    {"Task.loadTasksRq", [](const Message& said) { saveTaskList(said["tl"]); }},
    {"Task.receiveRq",
     [](const Message& said) {
       updateTaskData(said.asked("tid"));
       // Here the whole answer is the reward, not a part of it under dr.
       drop(said.dt);
     }},
    {"Task.pushTask",
     [](const Message& said) {
       // The position is the tp of the message: 0 and 3 update, 1 adds, 2 deletes.
       constexpr void (*kinds[])(const Json&) = {updateTaskList, addTaskList, deleteTask,
                                                 updateTaskList};
       // A negative number becomes a huge one in the cast, so the single comparison below turns it
       // away together with those past the end.
       const auto kind = static_cast<std::size_t>(engine::json::small(said.dt, "tp"));
       if (kind < std::size(kinds)) kinds[kind](said["tk"]);
     }},
    {"Task.loadDailyTasksRq", [](const Message& said) { saveEverydayTaskList(said["tl"]); }},
    {"Task.dailyRewardRq",
     [](const Message& said) { setEverydayTaskStatus(engine::json::small(said.dt, "tt")); }},

    {"Activity.getLoginRewardListRq",
     [](const Message& said) {
       saveSevenDayLoadData(said["tls"]);
       saveSevenDayLoadStatus(said["sts"]);
       saveSevenDayTodayReceive(said["day"]);
     }},
    {"Activity.getDrawListRq", [](const Message& said) { saveDrawList(said["list"]); }},
    {"Activity.drawRq", [](const Message& said) { updateDrawTimes(said.asked("id")); }},
    {"Activity.showCostRewardRq",
     [](const Message& said) {
       saveWasteList(engine::json::at(said["bo"], "list"));
       saveWasteActMoney(engine::json::whole(said["bo"], "va"));
     }},
    {"User.pushReward", [](const Message& said) { saveCarnivalGiftList(said["bos"]); }},

    {"Email.pushNewEmail",
     [](const Message& said) {
       // Raises the flag for new mail and notes the tab; fetching the list below lowers the flag
       // again.
       setNewEmail(true);
       saveNewMailType(readRecord<MailTab>(said["tp"]));
     }},
    {"Email.getListRq",
     [](const Message& said) {
       saveEmail(said["ems"]);
       setNewEmail(false);
     }},
    {"Email.readRq",
     [](const Message& said) {
       // The mail's id comes from the answer but its kind from the request; both are needed, as
       // mails are looked up by kind.
       updateMailState(engine::json::whole(said.dt, "emid"), MailKind(said.asked("type")));
     }},
    {"Email.receiveRq",
     [](const Message& said) {
       // Only marks the mail and adds the reward; whether it was read is a separate state.
       receiveEmailByMid(engine::json::whole(said.dt, "emid"));
       drop(said["dr"]);
     }},
    {"Email.deleteRq",
     [](const Message& said) {
       deleteEmailByMid(engine::json::whole(said.dt, "emid"), MailKind(said.asked("type")));
     }},
    {"Friend.enterRq",
     [](const Message& said) {
       saveFriendList(said["ufl"]);
       saveFriendApplyList(said["frl"]);
       savePraiseTime(engine::json::small(said.dt, "num"));
     }},
    {"Friend.praiseRq",
     [](const Message& said) {
       // Counts the praise and marks the friend, whose id is taken from the request.
       updatePraiseTime();
       updateFriendsPraiseStatus(WireId(engine::json::at(said.ask, "puid")));
     }},
    {"Friend.removeFriendRq", [](const Message& said) { removeFriend(WireId(said["loid"])); }},

    {"Pk.enterRq", [](const Message& said) { saveUserPkInfo(said["upi"]); }},
    {"Rank.getRanksRq", [](const Message& said) { saveRankList(said.dt); }},
    {"Expedition.showRq",
     [](const Message& said) {
       saveExpeditionData(engine::json::at(said["bo"], "step"));
       saveExpeditionHeroList(engine::json::at(said["bo"], "hero"));
       // The raw value is passed on, not a number, so that a missing num can keep the count
       // already stored.
       saveExpeditionResetTimes(engine::json::at(said["bo"], "num"));
     }},
};

}  // namespace conversation
}  // namespace client
