#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "client/store/Sections.h"
#include "client/tables/StaticData.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"

namespace client {

// The player's account: level, currencies, stamina, bags.
struct UserInfoRecord {
  std::string username;
  int level = 0;
  std::int64_t exp = 0;   // in all; the level table tells where each level starts
  std::int64_t gold = 0;  // ingots
  std::int64_t copper = 0;
  std::int64_t soul = 0;     // soul power
  std::int64_t longlin = 0;  // dark jade
  std::int64_t mingwen = 0;  // golden pills
  std::int64_t honour = 0;
  std::int64_t order = 0;           // military orders
  int power = 0;                    // stamina
  std::int64_t power_add_time = 0;  // when the next point comes, by the server's clock
  int power_add_interval = 0;       // in ms
  int equipBagLimit = 0;
  int heroBagLimit = 0;
  WireId playerId;
  int vipLevel = 0;
  std::int64_t vipExpire = 0;
  std::optional<int> guideStep;
  std::int64_t payAmount = 0;
  std::int64_t pop = 0;       // reputation
  std::int64_t mind = 0;      // divine soul
  std::int64_t exploit = 0;   // martial soul
  std::int64_t prestige = 0;  // of the ladder
  int imgId = 1;
  std::string qq;
  std::string mobile;
};

template <class Visitor>
void fields(Visitor& field, UserInfoRecord& user) {
  field("un", user.username);
  field("lv", user.level);
  field("exp", user.exp);
  field("gd", user.gold);
  field("co", user.copper);
  field("soul", user.soul);
  field("coin", user.longlin);
  field("mingwen", user.mingwen);
  field("honour", user.honour);
  field("od", user.order);
  field("fc", user.power);
  field("fat", user.power_add_time);
  field("fai", user.power_add_interval);
  field("ebl", user.equipBagLimit);
  field("hbl", user.heroBagLimit);
  field("pid", user.playerId);
  field("vl", user.vipLevel);
  field("ve", user.vipExpire);
  field("gs", user.guideStep);
  field("pm", user.payAmount);
  field("re", user.pop);
  field("md", user.mind);
  field("elo", user.exploit);
  field("rep", user.prestige);
  field("img", user.imgId, 1);
  field("qq", user.qq);
  field("mobile", user.mobile);
}

struct BuyCopperInfoRecord {
  std::int64_t nextConsume = 0;
  std::int64_t nextCopper = 0;
};

template <class Visitor>
void fields(Visitor& field, BuyCopperInfoRecord& purchase) {
  field("ncm", purchase.nextConsume);
  field("nco", purchase.nextCopper);
}

struct UserConfigRecord {
  std::string serverId;
  std::string partnerUserId;
  int resumePowerGold = 0;
};

template <class Visitor>
void fields(Visitor& field, UserConfigRecord& config) {
  field("sid", config.serverId);
  field("puid", config.partnerUserId);
  field("rpg", config.resumePowerGold);
}

// The server's time, estimated between two looks at it. The player may set the device's clock: only
// time that has passed counts.
class ServerClock {
 public:
  void sync(std::int64_t serverMs, const engine::Clock& clock) {
    atSync_ = serverMs;
    deviceAtSync_ = clock.wallSeconds() * 1000;
    elapsedAtSync_ = clock.elapsedMs();
  }
  // In whole seconds from the last sync; 0 before the first.
  std::int64_t now(const engine::Clock& clock) const {
    return atSync_ == 0 ? 0 : atSync_ + (clock.elapsedMs() - elapsedAtSync_) / 1000 * 1000;
  }
  std::int64_t atSync() const { return atSync_; }
  std::int64_t deviceAtSync() const { return deviceAtSync_; }

 private:
  std::int64_t atSync_ = 0;
  std::int64_t deviceAtSync_ = 0;
  std::int64_t elapsedAtSync_ = 0;
};

struct ProfileState {
  UserInfoRecord user;
  BuyCopperInfoRecord copperPurchase;
  UserConfigRecord config;
  ServerClock clock;
  int powerPurchases = 0;  // today
  int nextPowerPrice = 0;
  int maxBagNum = 800;
  bool openAck = false;
  bool filled = false;  // the login's data have come
  std::string noteUrl;
  std::string apkUrl;  // where friends find the game
};

namespace DataManager {

void saveUserInfo(const Json& uinfo);
const UserInfoRecord& getUserInfo();
bool hasPlayer();  // the login's data have come
std::string getUserPlayerId();
int getGuideStep();
std::optional<std::int64_t> getFirstPayNum();  // nothing before the first login

// Single values of the profile, by the names that screens ask for them and change them by. Changes
// keep the shown amounts in step with what the server has accepted, until its next profile comes.
namespace sections {
UserInfoRecord& user();
}

inline constexpr auto& getUserName = getValue<sections::user, &UserInfoRecord::username>;
inline constexpr auto& getNickName = getUserName;
inline constexpr auto& getUserLevel = getValue<sections::user, &UserInfoRecord::level>;
inline constexpr auto& getUserPower = getValue<sections::user, &UserInfoRecord::power>;
inline constexpr auto& getVipLevel = getValue<sections::user, &UserInfoRecord::vipLevel>;
inline constexpr auto& saveVipLevel = saveValue<sections::user, &UserInfoRecord::vipLevel>;
inline constexpr auto& getVipExpire = getValue<sections::user, &UserInfoRecord::vipExpire>;
inline constexpr auto& saveVipExpire = saveValue<sections::user, &UserInfoRecord::vipExpire>;
inline constexpr auto& getPayAmount = getValue<sections::user, &UserInfoRecord::payAmount>;

inline constexpr auto& getUserInfoGold = getValue<sections::user, &UserInfoRecord::gold>;
inline constexpr auto& saveUserInfoGold = saveValue<sections::user, &UserInfoRecord::gold>;
inline constexpr auto& decreaseUserInfoGold = decreaseValue<sections::user, &UserInfoRecord::gold>;
inline constexpr auto& getUserInfoSilver = getValue<sections::user, &UserInfoRecord::copper>;
inline constexpr auto& saveUserInfoSilver = saveValue<sections::user, &UserInfoRecord::copper>;
inline constexpr auto& decreaseUserInfoSilver =
    decreaseValue<sections::user, &UserInfoRecord::copper>;
inline constexpr auto& getUserInfoSoul =
    getValue<sections::user, &UserInfoRecord::exploit>;  // martial soul
inline constexpr auto& saveUserInfoSoul = saveValue<sections::user, &UserInfoRecord::exploit>;
inline constexpr auto& getSoulNum = getValue<sections::user, &UserInfoRecord::soul>;  // soul power
inline constexpr auto& addSoulNum = addValue<sections::user, &UserInfoRecord::soul>;
inline constexpr auto& getUserInfoMingwen = getValue<sections::user, &UserInfoRecord::mingwen>;
inline constexpr auto& saveUserInfoMingwen = saveValue<sections::user, &UserInfoRecord::mingwen>;
inline constexpr auto& addUserInfoMingwen = addValue<sections::user, &UserInfoRecord::mingwen>;
inline constexpr auto& getLonglin = getValue<sections::user, &UserInfoRecord::longlin>;
inline constexpr auto& saveLonglin = saveValue<sections::user, &UserInfoRecord::longlin>;
inline constexpr auto& getScore = getValue<sections::user, &UserInfoRecord::prestige>;
inline constexpr auto& setScore = saveValue<sections::user, &UserInfoRecord::prestige>;
inline constexpr auto& getPop = getValue<sections::user, &UserInfoRecord::pop>;
inline constexpr auto& getMind = getValue<sections::user, &UserInfoRecord::mind>;

inline constexpr auto& getEquipBagLimit = getValue<sections::user, &UserInfoRecord::equipBagLimit>;
inline constexpr auto& saveEquipBagLimit =
    saveValue<sections::user, &UserInfoRecord::equipBagLimit>;
inline constexpr auto& getHeroBagLimit = getValue<sections::user, &UserInfoRecord::heroBagLimit>;
inline constexpr auto& saveHeroBagLimit = saveValue<sections::user, &UserInfoRecord::heroBagLimit>;
inline constexpr auto& getUserQQ = getValue<sections::user, &UserInfoRecord::qq>;
inline constexpr auto& saveUserQQ = saveValue<sections::user, &UserInfoRecord::qq>;
inline constexpr auto& getUserMobile = getValue<sections::user, &UserInfoRecord::mobile>;
inline constexpr auto& saveUserMobile = saveValue<sections::user, &UserInfoRecord::mobile>;

// What the player's level brings.
using StaticDataManager::getExpByPowerMax;
using StaticDataManager::getExpByUserLevel;
inline constexpr auto& getHeroLevelLimit = StaticDataManager::getHeroMaxLevelByUserLevel;

void saveUserConfig(const Json& uc);
const UserConfigRecord& getUserConfig();
void saveBgCopperInfo(const Json& bci);
const BuyCopperInfoRecord& getBgCopperInfo();
void saveNoteUrl(std::string_view url);
void saveApkUrl(std::string_view url);
const std::string& getApkUrl();
void saveSystemConfig(const Json& scfg);
bool isOpenAck();
void saveMaxBagNum(int most);  // that either bag may be raised to
int getMaxBagNum();

void saveBuyPowerTimes(int bpt);
void reduceBuyPowerLimit(int count = 1);  // one more was bought
int getBuyPowerLimit();                   // how many are left; may be below 0
void saveNextBuyPowerCostMoney(int price);
int getNextBuyPowerCostMoney();

void saveServerSystemTimeAtStart(std::int64_t serverMs);
std::int64_t getServerSystemTimeAtStart();  // at the last sync, and what the device showed then
std::int64_t getClientSystemTimeAtStart();
std::int64_t getServerSystemTimeNow();
int getCurrentWeek();  // Monday 1 to Sunday 7

// A family name and two signs, of at most six characters.
std::string getRandomName(engine::Random& random);

}  // namespace DataManager
}  // namespace client
