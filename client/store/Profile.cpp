#include "client/store/Profile.h"

#include "client/store/PlayerState.h"
#include "engine/base/Text.h"

namespace client::DataManager {
namespace {
ProfileState& state() { return current().profile; }
}  // namespace

UserInfoRecord& sections::user() { return state().user; }

void saveUserInfo(const Json& uinfo) {
  if (!uinfo.is_object()) return;
  state().user = readRecord<UserInfoRecord>(uinfo);
  ++state().profilesSeen;
  saveBgCopperInfo(engine::json::at(uinfo, "bci"));
}

const UserInfoRecord& getUserInfo() { return state().user; }
int profilesSeen() { return state().profilesSeen; }
bool hasPlayer() { return state().filled; }
std::string getUserPlayerId() { return getUserInfo().playerId.text(); }
int getGuideStep() { return getUserInfo().guideStep.value_or(99999999); }
std::optional<std::int64_t> getFirstPayNum() {
  return hasPlayer() ? std::optional(getPayAmount()) : std::nullopt;
}

void saveUserConfig(const Json& uc) {
  if (uc.is_object()) state().config = readRecord<UserConfigRecord>(uc);
}
const UserConfigRecord& getUserConfig() { return state().config; }
void saveBgCopperInfo(const Json& bci) {
  if (bci.is_object()) state().copperPurchase = readRecord<BuyCopperInfoRecord>(bci);
}
const BuyCopperInfoRecord& getBgCopperInfo() { return state().copperPurchase; }
void saveNoteUrl(std::string_view url) { state().noteUrl = url; }
void saveApkUrl(std::string_view url) { state().apkUrl = url; }
const std::string& getApkUrl() { return state().apkUrl; }
void saveSystemConfig(const Json& scfg) { state().openAck = engine::json::whole(scfg, "ack") == 1; }
bool isOpenAck() { return state().openAck; }
void saveMaxBagNum(int most) { state().maxBagNum = most; }
int getMaxBagNum() { return state().maxBagNum; }

void saveBuyPowerTimes(int bpt) { state().powerPurchases = bpt - 1; }
void reduceBuyPowerLimit(int count) { state().powerPurchases += count; }
int getBuyPowerLimit() {
  return StaticDataManager::getVipByLevel(getVipLevel()).buyPowerLimit - state().powerPurchases;
}
void saveNextBuyPowerCostMoney(int price) { state().nextPowerPrice = price; }
int getNextBuyPowerCostMoney() { return state().nextPowerPrice; }

void saveServerSystemTimeAtStart(std::int64_t serverMs) {
  if (serverMs > 0) state().clock.sync(serverMs, *current().clock);
}
std::int64_t getServerSystemTimeAtStart() { return state().clock.atSync(); }
std::int64_t getClientSystemTimeAtStart() { return state().clock.deviceAtSync(); }
std::int64_t getServerSystemTimeNow() { return state().clock.now(*current().clock); }
int getCurrentWeek() { return current().clock->local(getServerSystemTimeNow()).weekday; }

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

namespace client {

void fields(Fields& field, UserInfoRecord& user) {
  field("un", user.username);
  field("lv", user.level);
  field("exp", user.exp);
  field("gd", user.gold);
  field("co", user.copper);
  field("soul", user.soul);
  field("coin", user.darkJade);
  field("mingwen", user.goldenPills);
  field("honour", user.honour);
  field("od", user.order);
  field("fc", user.power);
  field("fat", user.nextStaminaTime);
  field("fai", user.staminaInterval);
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
void fields(Fields& field, BuyCopperInfoRecord& purchase) {
  field("ncm", purchase.nextConsume);
  field("nco", purchase.nextCopper);
}
void fields(Fields& field, UserConfigRecord& config) {
  field("sid", config.serverId);
  field("puid", config.partnerUserId);
  field("rpg", config.resumePowerGold);
}

namespace DataManager {
const std::string& getUserName() { return sections::user().username; }
int getUserLevel() { return sections::user().level; }
int getUserPower() { return sections::user().power; }
int getVipLevel() { return sections::user().vipLevel; }
void saveVipLevel(int value) { sections::user().vipLevel = value; }
std::int64_t getVipExpire() { return sections::user().vipExpire; }
void saveVipExpire(std::int64_t value) { sections::user().vipExpire = value; }
std::int64_t getPayAmount() { return sections::user().payAmount; }
std::int64_t getUserInfoGold() { return sections::user().gold; }
void saveUserInfoGold(std::int64_t value) { sections::user().gold = value; }
void decreaseUserInfoGold(std::int64_t amount) { sections::user().gold -= amount; }
std::int64_t getUserInfoSilver() { return sections::user().copper; }
void saveUserInfoSilver(std::int64_t value) { sections::user().copper = value; }
void decreaseUserInfoSilver(std::int64_t amount) { sections::user().copper -= amount; }
std::int64_t getUserInfoSoul() { return sections::user().exploit; }
void saveUserInfoSoul(std::int64_t value) { sections::user().exploit = value; }
std::int64_t getSoulNum() { return sections::user().soul; }
void addSoulNum(std::int64_t amount) { sections::user().soul += amount; }
std::int64_t getGoldenPills() { return sections::user().goldenPills; }
void saveGoldenPills(std::int64_t value) { sections::user().goldenPills = value; }
void addGoldenPills(std::int64_t amount) { sections::user().goldenPills += amount; }
std::int64_t getDarkJade() { return sections::user().darkJade; }
void saveDarkJade(std::int64_t value) { sections::user().darkJade = value; }
std::int64_t getScore() { return sections::user().prestige; }
void setScore(std::int64_t value) { sections::user().prestige = value; }
std::int64_t getPop() { return sections::user().pop; }
std::int64_t getMind() { return sections::user().mind; }
int getEquipBagLimit() { return sections::user().equipBagLimit; }
void saveEquipBagLimit(int value) { sections::user().equipBagLimit = value; }
int getHeroBagLimit() { return sections::user().heroBagLimit; }
void saveHeroBagLimit(int value) { sections::user().heroBagLimit = value; }
const std::string& getUserQQ() { return sections::user().qq; }
void saveUserQQ(std::string value) { sections::user().qq = std::move(value); }
const std::string& getUserMobile() { return sections::user().mobile; }
void saveUserMobile(std::string value) { sections::user().mobile = std::move(value); }
}  // namespace DataManager

}  // namespace client
