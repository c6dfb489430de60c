#include "client/store/Profile.h"

#include "client/store/PlayerState.h"
#include "engine/base/Text.h"

namespace client::DataManager {
namespace {
ProfileState& profile() {
  return current().profile;
}
UserInfoRecord& user() {
  return profile().user;
}
}  // namespace

void saveUserInfo(const Json& uinfo) {
  if (!uinfo.is_object()) return;
  user() = readRecord<UserInfoRecord>(uinfo);
  if (engine::json::has(uinfo, "bci")) {
    profile().copperPurchase = readRecord<BuyCopperInfoRecord>(engine::json::at(uinfo, "bci"));
  }
}

const UserInfoRecord& getUserInfo() {
  return user();
}
bool hasPlayer() {
  return profile().filled;
}

int getUserLevel() {
  return user().level;
}
std::string getUserName() {
  return user().username;
}
std::string getUserPlayerId() {
  return user().playerId.text();
}
int getVipLevel() {
  return user().vipLevel;
}
int getGuideStep() {
  return user().guideStep.value_or(99999999);
}
int getUserPower() {
  return user().power;
}
std::int64_t getUserInfoGold() {
  return user().gold;
}
std::int64_t getUserInfoSilver() {
  return user().copper;
}
std::int64_t getUserInfoSoul() {
  return user().exploit;
}
std::int64_t getSoulNum() {
  return user().soul;
}
void saveUserInfoGold(std::int64_t amount) {
  user().gold = amount;
}
void decreaseUserInfoGold(std::int64_t by) {
  user().gold -= by;
}
void saveUserInfoSilver(std::int64_t amount) {
  user().copper = amount;
}
void decreaseUserInfoSilver(std::int64_t by) {
  user().copper -= by;
}

void saveUserInfoSoul(std::int64_t amount) {
  user().exploit = amount;
}
void addSoulNum(std::int64_t by) {
  user().soul += by;
}
void addUserInfoMingwen(std::int64_t by) {
  user().mingwen += by;
}
void saveEquipBagLimit(int limit) {
  user().equipBagLimit = limit;
}
void saveHeroBagLimit(int limit) {
  user().heroBagLimit = limit;
}
void saveLonglin(std::int64_t amount) {
  user().longlin = amount;
}
void setScore(std::int64_t prestige) {
  user().prestige = prestige;
}
void saveContact(std::string_view qq, std::string_view mobile) {
  user().qq = qq;
  user().mobile = mobile;
}

void saveUserConfig(const Json& uc) {
  if (uc.is_object()) profile().config = readRecord<UserConfigRecord>(uc);
}
void saveNoteUrl(std::string_view url) {
  profile().noteUrl = url;
}
void saveApkUrl(std::string_view url) {
  profile().apkUrl = url;
}
void saveSystemConfig(const Json& scfg) {
  profile().openAck = engine::json::whole(scfg, "ack") == 1;
  profile().maxBagNum = engine::json::small(scfg, "hbmx", 800);
}
bool isOpenAck() {
  return profile().openAck;
}
int getMaxBagNum() {
  return profile().maxBagNum;
}

void saveBuyPowerTimes(int bpt) {
  profile().powerPurchases = bpt - 1;
}
void reduceBuyPowerLimit(int count) {
  profile().powerPurchases += count;
}
int getBuyPowerLimit() {
  return StaticDataManager::getVipByLevel(getVipLevel()).buyPowerLimit - profile().powerPurchases;
}
void saveNextBuyPowerCostMoney(int price) {
  profile().nextPowerPrice = price;
}
int getNextBuyPowerCostMoney() {
  return profile().nextPowerPrice;
}

void saveServerSystemTimeAtStart(std::int64_t serverMs) {
  profile().clock.sync(serverMs, *current().clock);
}
std::int64_t getServerSystemTimeNow() {
  return profile().clock.now(*current().clock);
}
int getCurrentWeek() {
  return current().clock->local(getServerSystemTimeNow()).weekday;
}

void saveUserGuideKey(std::string_view commaList) {
  for (std::string& key : engine::text::split(commaList, ",")) {
    if (!key.empty()) profile().guideKeys.insert(std::move(key));
  }
}
void setUserGuideKey(std::string_view key) {
  profile().guideKeys.emplace(key);
}
bool getUserGuideKey(std::string_view key) {
  return profile().guideKeys.contains(key);
}

void saveNotifications(const Json& ids) {
  if (!ids.is_array()) return;
  for (const Json& id : ids) profile().notifications.insert(engine::json::text(id).value_or(""));
}
bool hasNotification(std::string_view id) {
  return profile().notifications.contains(id);
}
void clearNotification(std::string_view id) {
  if (const auto found = profile().notifications.find(id); found != profile().notifications.end()) {
    profile().notifications.erase(found);
  }
}

void setNewEmail(bool unread) {
  profile().newEmail = unread;
}
bool isNewEmail() {
  return profile().newEmail;
}

std::string getRandomName(engine::Random& random) {
  constexpr std::size_t longest = 18;  // bytes: six Chinese characters
  const auto parts = StaticDataManager::nameParts();
  if (parts.size() < 2 || parts[0].empty() || parts[1].empty()) return "";
  const auto pick = [&](const std::vector<std::string>& list) {
    return list[random.whole(0, static_cast<int>(list.size()) - 1)];
  };
  std::string name;
  for (int tries = 0; tries < 20; ++tries) {
    name = pick(parts[0]) + pick(parts[1]) + pick(parts[1]);
    if (name.size() <= longest) return name;
  }
  return std::string(engine::text::cut(name, longest));
}

}  // namespace client::DataManager
