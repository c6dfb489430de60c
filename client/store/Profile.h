#pragma once

#include <cstdint>
#include <optional>
#include <set>
#include <string>
#include <string_view>

#include "client/store/Record.h"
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
  std::int64_t power_add_interval = 0;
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
    elapsedAtSync_ = clock.elapsedMs();
  }
  // In whole seconds from the last sync; 0 before the first.
  std::int64_t now(const engine::Clock& clock) const {
    return atSync_ == 0 ? 0 : atSync_ + (clock.elapsedMs() - elapsedAtSync_) / 1000 * 1000;
  }
  std::int64_t atSync() const { return atSync_; }

 private:
  std::int64_t atSync_ = 0;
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
  bool newEmail = false;
  bool filled = false;  // the login's data have come
  std::string noteUrl;
  std::string apkUrl;  // where friends find the game
  std::set<std::string, std::less<>> guideKeys;
  std::set<std::string, std::less<>> notifications;  // ids of badges that are lit
};

namespace DataManager {

void saveUserInfo(const Json& uinfo);
const UserInfoRecord& getUserInfo();
bool hasPlayer();  // the login's data have come

int getUserLevel();
std::string getUserName();
std::string getUserPlayerId();
int getVipLevel();
int getGuideStep();
int getUserPower();
std::int64_t getUserInfoGold();
std::int64_t getUserInfoSilver();  // copper
std::int64_t getUserInfoSoul();    // martial soul
std::int64_t getSoulNum();
void saveUserInfoGold(std::int64_t amount);
void decreaseUserInfoGold(std::int64_t by);
void saveUserInfoSilver(std::int64_t amount);
void decreaseUserInfoSilver(std::int64_t by);

void saveUserInfoSoul(std::int64_t amount);  // martial soul
void addSoulNum(std::int64_t by);
void addUserInfoMingwen(std::int64_t by);
void saveEquipBagLimit(int limit);
void saveHeroBagLimit(int limit);
void saveLonglin(std::int64_t amount);
void setScore(std::int64_t prestige);
void saveContact(std::string_view qq, std::string_view mobile);

void saveUserConfig(const Json& uc);
void saveNoteUrl(std::string_view url);
void saveApkUrl(std::string_view url);
void saveSystemConfig(const Json& scfg);
bool isOpenAck();
int getMaxBagNum();

void saveBuyPowerTimes(int bpt);
void reduceBuyPowerLimit(int count = 1);  // one more was bought
int getBuyPowerLimit();                   // how many are left; may be below 0
void saveNextBuyPowerCostMoney(int price);
int getNextBuyPowerCostMoney();

void saveServerSystemTimeAtStart(std::int64_t serverMs);
std::int64_t getServerSystemTimeNow();
int getCurrentWeek();  // Monday 1 to Sunday 7

// Steps of the tutorial that are done, and voices that were heard.
void saveUserGuideKey(std::string_view commaList);
void setUserGuideKey(std::string_view key);
bool getUserGuideKey(std::string_view key);

void saveNotifications(const Json& ids);  // they add up
bool hasNotification(std::string_view id);
void clearNotification(std::string_view id);
void setNewEmail(bool unread);
bool isNewEmail();

// A family name and two signs, of at most six characters.
std::string getRandomName(engine::Random& random);

}  // namespace DataManager
}  // namespace client
