#include "client/store/Shop.h"

#include <algorithm>
#include <ranges>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {

std::string ProductRecord::smallIcon() const {
  return item.type == ItemType::hero ? smallHeroIcon() : ResourcesManager::getProductSmallIcon(img);
}
std::string ProductRecord::smallHeroIcon() const { return ResourcesManager::getHeroIcon(img); }
std::string ProductRecord::bigIcon() const { return ResourcesManager::getProductBigIcon(img); }

RebateRecord DataTranslator::tranRebate(const Json& dt) {
  return {engine::json::whole(dt, "amt"), tranRebateList(engine::json::at(dt, "srrs"))};
}
std::vector<RebateAward> DataTranslator::tranRebateList(const Json& srrs) {
  auto awards = readList<RebateAward>(srrs);
  std::ranges::stable_sort(awards, {}, &RebateAward::gold);
  return awards;
}

namespace DataManager {
namespace {

ShopState& shop() { return current().shop; }
std::vector<ProductRecord>& shelfOf(Shelf shelf) {
  return shop().shelves.at(static_cast<std::size_t>(shelf) - 1);
}
TavernRecord* tavern(int kind) { return findBy(shop().tavern, kind, &TavernRecord::type); }
int today() { return current().clock->local(getServerSystemTimeNow()).day; }

void useUp(int ProductRecord::*remainder, int goodId, int bought) {
  for (auto& shelf : shop().shelves)
    for (ProductRecord& good : shelf)
      if (int& left = good.*remainder; good.goodId == goodId && left > 0)
        left = std::max(0, left - bought);
}

}  // namespace

void saveGoods(Shelf shelf, const Json& ml) {
  auto& goods = shelfOf(shelf);
  goods = readList<ProductRecord>(ml);
  const std::string tag = std::to_string(static_cast<int>(shelf));
  std::erase_if(goods, [&](const ProductRecord& good) { return good.tag != tag; });
  if (std::ranges::any_of(goods, &ProductRecord::isDiscounted)) saveUserToolDiscounts(true);
}
const std::vector<ProductRecord>& getGoods(Shelf shelf) { return shelfOf(shelf); }
bool isCacheGoodList() { return !getGoodList().empty(); }
bool isCacheHeroGoodList() { return !getHeroGoodList().empty(); }
std::vector<const ProductRecord*> getGoodListByVipLevel(int vipLevel) {
  return select(getGoodList(),
                [&](const ProductRecord& good) { return good.seeVipLevel <= vipLevel; });
}
std::vector<const ProductRecord*> getVipGoodListByLv() {
  return select(getVipGoodList(),
                [](const ProductRecord& good) { return good.seeVipLevel <= getVipLevel(); });
}
const ProductRecord* getGoodsInfoById(int goodId) {
  const auto latestFirst = getGoodList() | std::views::reverse;  // of two, the later one counts
  const auto found = std::ranges::find(latestFirst, goodId, &ProductRecord::goodId);
  return found == latestFirst.end() ? nullptr : &*found;
}
void updateDailyRemainder(int goodId, int bought) {
  useUp(&ProductRecord::dailyRemainder, goodId, bought);
}
void updateTotalRemainder(int goodId, int bought) {
  useUp(&ProductRecord::totalRemainder, goodId, bought);
}
void saveUserToolDiscounts(bool exist) { shop().discounts = exist; }
bool getUserToolDiscounts() { return shop().discounts; }

void saveTavernData(const Json& tis, const std::optional<std::int64_t>& thirdCloses) {
  shop().tavern = readList<TavernRecord>(tis);
  std::ranges::stable_sort(shop().tavern, {}, &TavernRecord::type);
  if (TavernRecord* third = tavern(2)) third->closeTime = thirdCloses;
}
void updateTavernData(const Json& tif) {
  for (const auto& sent : readList<TavernRecord>(tif)) {
    TavernRecord* kind = tavern(sent.type);
    if (!kind) continue;
    kind->coolTime = sent.coolTime;
    kind->times = sent.times;
    kind->desc = sent.desc;
    kind->tips = sent.tips;
  }
}
void updateTavernDrawData(const Json& ti) {
  const auto sent = readRecord<TavernRecord>(ti);
  TavernRecord* kind = tavern(sent.type);
  if (!kind) return;
  const TavernRecord before = *kind;
  *kind = sent;
  kind->gold = before.gold;
  kind->open = before.open;
  if (sent.desc.empty()) kind->desc = before.desc;
  // A draw may open the next kind.
  if (sent.open) setTavernOpen(std::min(sent.type + 2, 3), true);
}
void setTavernOpen(int position, bool open) {
  if (TavernRecord* found = tavern(position - 1)) found->open = open;
}
void setTavernCloseTime(int position, std::int64_t serverMs) {
  if (TavernRecord* found = tavern(position - 1)) found->closeTime = serverMs;
}
const std::vector<TavernRecord>& getTavernData() { return shop().tavern; }
std::string getTavernTips(int kind) {
  const TavernRecord* found = tavern(kind);
  return found ? found->tips : "";
}
void setHaveNewHero(bool free) { shop().freeRecruit = free; }
bool isHaveNewHero() { return shop().freeRecruit; }

void saveHeroExchangeList(const Json& hels) {
  shop().heroExchange[today()] = DataTranslator::tranHeroExchangeList(hels);
}
const std::vector<HeroExchangeRecord>& getHeroExchangeList() {
  static const std::vector<HeroExchangeRecord> none;
  const auto found = shop().heroExchange.find(today());
  return found == shop().heroExchange.end() ? none : found->second;
}
void saveNextRefreshHeroCostMoney(int ingots) { shop().nextRefreshHeroPrice = ingots; }
int getNextRefreshHeroCostMoney() { return shop().nextRefreshHeroPrice; }
const StaticMallRefreshPriceRecord* getMysteryMallRefreshPrice(int mallType, int times) {
  const auto shops = StaticDataManager::loadMysteryMallRefreshPrice();
  if (mallType < 1 || mallType > static_cast<int>(shops.size())) return nullptr;
  const auto prices = shops[static_cast<std::size_t>(mallType - 1)];
  if (prices.empty()) return nullptr;
  // It rises until the list ends.
  const int place = std::clamp(times, 1, static_cast<int>(prices.size()));
  return &prices[static_cast<std::size_t>(place - 1)];
}

}  // namespace DataManager

void fields(Fields& field, ProductRecord& good) {
  field("mid", good.goodId);
  field("nm", good.goodName);
  field("ds", good.goodDesc);
  field("tp", good.item.type);
  field("tid", good.item.id);
  field("tn", good.item.count);
  field("mt", good.moneyType, ProductRecord::Money::ingots);
  field("am", good.moneyNum);
  field("tag", good.tag);
  field("img", good.img);
  field("rd", good.dailyRemainder, -1);
  field("dc", good.discounts, 100);
  if (good.discounts <= 0) good.discounts = 100;
  field("nvl", good.needVipLevel);
  field("svl", good.seeVipLevel);
  field("trd", good.totalRemainder, -1);
  field("ovl", good.ovl);
}
void fields(Fields& field, TavernRecord& kind) {
  field("tp", kind.type, -1);
  field("cd", kind.coolTime);
  field("ts", kind.times);
  field("ds", kind.desc);
  field("gd", kind.gold);
  field("tips", kind.tips);
  field("amt", kind.amt);
  field("closeTime", kind.closeTime);
  field("open", kind.open);
}
void fields(Fields& field, HeroExchangeRecord& offer) {
  field("eid", offer.heroExchangeId);
  field("shid", offer.systemHeroId);
  field("tid", offer.toolId);
  field("tn", offer.toolNum);
  field("life", offer.life);
  field("pa", offer.physicalAttack);
  field("pd", offer.physicalDefense);
}
void fields(Fields& field, RebateAward& award) {
  field("id", award.id);
  field("gl", award.gold);
  field("ig", award.isGet);
  field("tls", award.dropToolList);
}
void fields(Fields& field, RecruitRebateAward& award) {
  field("id", award.id);
  field("ts", award.times);
  field("ig", award.isGet);
  field("tp", award.type);
  field("tls", award.dropToolList);
}
void fields(Fields& field, RecruitRebateRecord& rebate) {
  field("ats", rebate.ats);
  field("bts", rebate.bts);
  field("strs", rebate.awardList);
}

namespace DataTranslator {
ProductRecord tranProduct(const Json& sent) { return readRecord<ProductRecord>(sent); }
std::vector<HeroExchangeRecord> tranHeroExchangeList(const Json& sent) {
  return readList<HeroExchangeRecord>(sent);
}
RecruitRebateRecord tranRecruit(const Json& sent) { return readRecord<RecruitRebateRecord>(sent); }
std::vector<RecruitRebateAward> tranRecruitList(const Json& sent) {
  return readList<RecruitRebateAward>(sent);
}
}  // namespace DataTranslator

}  // namespace client
