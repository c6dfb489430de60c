#include "client/store/PlayerState.h"

#include <stdexcept>
#include <utility>

#include "engine/base/Log.h"

namespace client {
PlayerState::PlayerState(const engine::Clock& time) : clock(&time) {}
PlayerState::PlayerState(const PlayerState&) = default;
PlayerState& PlayerState::operator=(PlayerState&&) noexcept = default;
PlayerState::~PlayerState() = default;
}  // namespace client

namespace client::DataManager {
namespace {

thread_local PlayerState* state = nullptr;

using engine::json::at;
using engine::json::has;

void readSnapshot(const Json& dt) {
  for (const char* key : {"hls", "eqs", "tls", "st", "tis"})
    if (!has(dt, key)) engine::log::warning("the player's data have no \"{}\"", key);
  saveUserInfo(at(dt, "uinfo"));
  if (has(dt, "st")) saveServerSystemTimeAtStart(engine::json::whole(dt, "st"));
  saveUserConfig(at(dt, "uc"));
  saveNoteUrl(engine::json::text(dt, "nurl"));
  saveSystemConfig(at(dt, "scfg"));
  saveMaxBagNum(engine::json::small(at(dt, "scfg"), "hbmx", mostBagPlaces));
  saveBuyPowerTimes(engine::json::small(dt, "bpt", 1));
  saveNextBuyPowerCostMoney(engine::json::small(dt, "nbpc"));
  saveUserGuideKey(engine::json::text(dt, "rgs"));

  saveHeroList(at(dt, "hls"));
  saveEquipmentList(at(dt, "eqs"));
  saveToolList(at(dt, "tls"));
  saveStoneList(at(dt, "sts"));

  saveGroupIdMax(SceneType::normal, readRecord<std::optional<StageId>>(at(dt, "fid")),
                 engine::json::whole(dt, "adf") == 1);
  saveGroupIdMax(SceneType::elite, readRecord<std::optional<StageId>>(at(dt, "efid")),
                 engine::json::whole(dt, "eadf") == 1);
  saveLastEliteGroupId(StageId(engine::json::small(dt, "sefid")));
  saveResetForcesTimes(engine::json::small(dt, "rsft"));
  saveUserPkInfo(at(dt, "pkif"));
  saveBattleStartBOList(at(dt, "bsb"));
  saveDecidedFight(engine::json::text(dt, "fts"));
  saveHeroSkillLists(at(dt, "hskls"));
  savePvpArenaConfig(at(dt, "arc"));

  saveTavernData(at(dt, "tis"), readRecord<std::optional<std::int64_t>>(at(dt, "time")));
  saveUserToolDiscounts(engine::json::flag(dt, "dis"));
  saveGoldSetList(at(dt, "gss"));
  saveVipFirstChargeData(static_cast<FirstCharge>(engine::json::small(dt, "fps", -1)));
  saveMaxPayment(at(dt, "mxp"));

  saveAwardList(at(dt, "awd"));
  saveSystemActivityList(at(dt, "acl"));
  saveActivityList(at(dt, "acs"));
  saveActivityConfigs(at(dt, "ac"));
  saveReceivePowerList(at(dt, "rpl"));
  saveCheckInInfo(at(dt, "ciif"));
  saveCheckInDropList(at(dt, "cidr"));
  saveOnlineAwardInfo(at(dt, "olgb"));
  saveGetUserLoginRewardInfo(at(dt, "gulri"));
  saveLoginRewardInfo(at(dt, "lri"));
  saveLimOnlineReward(at(dt, "lor"));
  setNewEmail(engine::json::whole(dt, "emst") == 1);
}

}  // namespace

PlayerState& current() {
  if (!state) throw std::logic_error("no player's state is in use");
  return *state;
}

Use::Use(PlayerState& next) : before_(std::exchange(state, &next)) {}
Use::~Use() { state = before_; }

namespace {
// What was fetched on an earlier day, or before a connection was lost, is fetched again.
void forgetFetched() {
  saveSceneLoad(false);
  current().loginRewards.sevenDayCount = 0;
  current().tasks.loaded = false;
  for (auto& shelf : current().shop.shelves) shelf.clear();
}
}  // namespace

bool saveAllUserData(const Json& dt) {
  if (!at(dt, "uinfo").is_object()) {
    engine::log::error("the player's data have no player");
    return false;
  }
  // Whoever logs in after somebody else begins with nothing of his: no mail, no friends, no chat.
  const PlayerState& held = current();
  const WireId player(at(at(dt, "uinfo"), "pid"));
  const bool another = held.profile.filled && player && player != held.profile.owner;
  // Into a copy first: a snapshot that breaks half-way leaves the old state whole.
  PlayerState next = another ? PlayerState(*held.clock) : held;
  {
    const Use use(next);
    readSnapshot(dt);
    forgetFetched();
    next.profile.filled = true;
    if (player) next.profile.owner = player;
  }
  current() = std::move(next);
  return true;
}

void saveMidnightData(const Json& dt) {
  saveUserInfo(at(dt, "uinfo"));
  saveForcesList(at(dt, "fs"));
  saveUserPkInfo(at(dt, "pkif"));
  if (has(dt, "cidr")) saveCheckInDropList(at(dt, "cidr"));
  if (has(dt, "ciif")) saveCheckInInfo(at(dt, "ciif"));
  if (has(dt, "rsft")) saveResetForcesTimes(engine::json::small(dt, "rsft"));
  if (has(dt, "bsb")) saveBattleStartBOList(at(dt, "bsb"));
  if (has(dt, "arc")) savePvpArenaConfig(at(dt, "arc"));
  if (has(dt, "lor")) saveLimOnlineReward(at(dt, "lor"));
  // What was counted or capped by the day begins anew.
  saveBuyPowerTimes(1);
  if (has(dt, "nbpc")) saveNextBuyPowerCostMoney(engine::json::small(dt, "nbpc"));
  forgetFetched();
}

}  // namespace client::DataManager
