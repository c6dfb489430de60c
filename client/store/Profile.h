#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "client/store/Record.h"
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
  std::int64_t soul = 0;  // soul power
  std::int64_t darkJade = 0;
  std::int64_t goldenPills = 0;
  std::int64_t honour = 0;
  std::int64_t order = 0;            // military orders
  int power = 0;                     // stamina
  std::int64_t nextStaminaTime = 0;  // when the next point comes, by the server's clock
  int staminaInterval = 0;           // in ms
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

void fields(Fields& field, UserInfoRecord& user);

struct BuyCopperInfoRecord {
  std::int64_t nextConsume = 0;
  std::int64_t nextCopper = 0;
};

void fields(Fields& field, BuyCopperInfoRecord& purchase);

struct UserConfigRecord {
  std::string serverId;
  std::string partnerUserId;
  int resumePowerGold = 0;
};

void fields(Fields& field, UserConfigRecord& config);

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

inline constexpr int mostBagPlaces = 800;  // of either bag, unless the server says otherwise

struct ProfileState {
  UserInfoRecord user;
  int profilesSeen = 0;
  BuyCopperInfoRecord copperPurchase;
  UserConfigRecord config;
  ServerClock clock;
  int powerPurchases = 0;  // today
  int nextPowerPrice = 0;
  int maxBagNum = mostBagPlaces;
  bool openAck = false;
  bool filled = false;  // the login's data have come
  WireId owner;         // whose they are: the next player's profile may come before his data
  std::string noteUrl;
  std::string apkUrl;  // where friends find the game
};

namespace DataManager {

void saveUserInfo(const Json& uinfo);
const UserInfoRecord& getUserInfo();
int profilesSeen();  // grows with each profile that the server sends
bool hasPlayer();    // the login's data have come
std::string getUserPlayerId();
int getGuideStep();
std::optional<std::int64_t> getFirstPayNum();  // nothing before the first login

// Single values of the profile, by the names that screens ask for them and change them by. Changes
// keep the shown amounts in step with what the server has accepted, until its next profile comes.
namespace sections {
UserInfoRecord& user();
}

const std::string& getUserName();
inline constexpr auto& getNickName = getUserName;
int getUserLevel();
int getUserPower();
int getVipLevel();
void saveVipLevel(int value);
std::int64_t getVipExpire();
void saveVipExpire(std::int64_t value);
std::int64_t getPayAmount();

std::int64_t getUserInfoGold();
void saveUserInfoGold(std::int64_t value);
void decreaseUserInfoGold(std::int64_t amount);
std::int64_t getUserInfoSilver();
void saveUserInfoSilver(std::int64_t value);
void decreaseUserInfoSilver(std::int64_t amount);
std::int64_t getUserInfoSoul();  // martial soul
void saveUserInfoSoul(std::int64_t value);
std::int64_t getSoulNum();  // soul power
void addSoulNum(std::int64_t amount);
std::int64_t getGoldenPills();
void saveGoldenPills(std::int64_t value);
void addGoldenPills(std::int64_t amount);
std::int64_t getDarkJade();
void saveDarkJade(std::int64_t value);
std::int64_t getScore();
void setScore(std::int64_t value);
std::int64_t getPop();
std::int64_t getMind();

int getEquipBagLimit();
void saveEquipBagLimit(int value);
int getHeroBagLimit();
void saveHeroBagLimit(int value);
const std::string& getUserQQ();
void saveUserQQ(std::string value);
const std::string& getUserMobile();
void saveUserMobile(std::string value);

// What the player's level brings.
using StaticDataManager::getExpByUserLevel;
using StaticDataManager::staminaLimit;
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
