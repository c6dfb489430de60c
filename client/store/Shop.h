#pragma once

#include <algorithm>
#include <array>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Record.h"

// Goods of the market, and recruiting.
namespace client {

struct ProductRecord {
  enum class Money { ingots = 1, copper = 2 };

  int goodId = 0;
  std::string goodName;
  std::string goodDesc;
  ItemRef item;  // what one purchase gives
  Money moneyType = Money::ingots;
  int moneyNum = 0;  // the full price
  std::string tag;
  int img = 0;
  int dailyRemainder = -1;  // below 0: as many as one likes
  int discounts = 100;      // per cent of the full price
  int needVipLevel = 0;
  int seeVipLevel = 0;
  int totalRemainder = -1;
  int ovl = 0;  // hidden below this VIP level

  bool isDiscounted() const { return discounts < 100; }
  int discountsNum() const {
    return isDiscounted() ? static_cast<int>(std::int64_t{moneyNum} * discounts / 100) : moneyNum;
  }
  std::string smallIcon() const;
  std::string smallHeroIcon() const;
  std::string bigIcon() const;
};
void fields(Fields& field, ProductRecord& good);

enum class Shelf { heroes = 1, items = 2, vip = 3 };  // as goods are tagged

// One way to recruit.
struct TavernRecord {
  int type = 0;               // 0, 1 or 2
  std::int64_t coolTime = 0;  // server's time at which the next draw is free
  int times = 0;              // draws left
  std::string desc;
  int gold = 0;
  std::string tips;
  int amt = 0;  // draws until a hero of five stars is certain
  std::optional<std::int64_t> closeTime;
  bool open = false;
};
void fields(Fields& field, TavernRecord& kind);

// A hero who is offered for things.
struct HeroExchangeRecord {
  int heroExchangeId = 0;
  HeroRowId systemHeroId;
  int toolId = 0;
  int toolNum = 0;
  int life = 0;
  int physicalAttack = 0;
  int physicalDefense = 0;
};
void fields(Fields& field, HeroExchangeRecord& offer);

// Events that give something back for spending, and for recruiting.
enum class RebateState { none = 0, claimable = 1, claimed = 2, notYet = 3 };
struct RebateAward {
  int id = 0;
  int gold = 0;  // what must have been spent
  RebateState isGet = RebateState::none;
  std::vector<ItemRef> dropToolList;
};
void fields(Fields& field, RebateAward& award);
struct RebateRecord {
  std::int64_t amt = 0;  // spent so far
  std::vector<RebateAward> awardList;
};
struct RecruitRebateAward {
  int id = 0;
  int times = 0;  // draws that it takes
  RebateState isGet = RebateState::none;
  int type = 0;
  std::vector<ItemRef> dropToolList;
};
void fields(Fields& field, RecruitRebateAward& award);
struct RecruitRebateRecord {
  int ats = 0;
  int bts = 0;
  std::vector<RecruitRebateAward> awardList;
};
void fields(Fields& field, RecruitRebateRecord& rebate);

struct ShopState {
  std::array<std::vector<ProductRecord>, 3> shelves;
  std::vector<TavernRecord> tavern;                             // by their kinds
  std::map<int, std::vector<HeroExchangeRecord>> heroExchange;  // by the day of the month
  int nextRefreshHeroPrice = 0;
  bool discounts = false;
  bool freeRecruit = false;
};

namespace DataTranslator {
ProductRecord tranProduct(const Json& sent);
std::vector<HeroExchangeRecord> tranHeroExchangeList(const Json& sent);
RebateRecord tranRebate(const Json& dt);
std::vector<RebateAward> tranRebateList(const Json& srrs);  // the cheapest first
RecruitRebateRecord tranRecruit(const Json& sent);
std::vector<RecruitRebateAward> tranRecruitList(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

// The goods of a shelf, out of the list of all.
void saveGoods(Shelf shelf, const Json& ml);
const std::vector<ProductRecord>& getGoods(Shelf shelf);

template <Shelf Which>
struct SaveGoods {
  void operator()(const Json& ml) const { saveGoods(Which, ml); }
};
template <Shelf Which>
struct GetGoods {
  const std::vector<ProductRecord>& operator()() const { return getGoods(Which); }
};
template <Shelf Which>
struct HasDiscount {
  bool operator()() const {
    return std::ranges::any_of(getGoods(Which), &ProductRecord::isDiscounted);
  }
};
inline constexpr SaveGoods<Shelf::items> saveGoodList;
inline constexpr SaveGoods<Shelf::heroes> saveHeroGoodList;
inline constexpr SaveGoods<Shelf::vip> saveVipGoodList;
inline constexpr GetGoods<Shelf::items> getGoodList;
inline constexpr GetGoods<Shelf::heroes> getHeroGoodList;
inline constexpr GetGoods<Shelf::vip> getVipGoodList;
inline constexpr HasDiscount<Shelf::items> getToolGoodDiscountStatus;
inline constexpr HasDiscount<Shelf::heroes> getHeroGoodDiscountStatus;
inline constexpr HasDiscount<Shelf::vip> getVipGoodDiscountStatus;

bool isCacheGoodList();
bool isCacheHeroGoodList();
std::vector<const ProductRecord*> getGoodListByVipLevel(
    int vipLevel = 0);  // items that may be seen
std::vector<const ProductRecord*> getVipGoodListByLv();
const ProductRecord* getGoodsInfoById(int goodId);  // of the items
// A purchase uses up what is left today, or in all; below 0 there is no limit.
void updateDailyRemainder(int goodId, int bought);
void updateTotalRemainder(int goodId, int bought);
// Whether anything is cheaper today.
void saveUserToolDiscounts(bool exist);
bool getUserToolDiscounts();

void saveTavernData(const Json& tis, const std::optional<std::int64_t>& thirdCloses);
void updateTavernData(const Json& tif);
void updateTavernDrawData(const Json& ti);
void setTavernOpen(int position, bool open);  // 1 to 3
void setTavernCloseTime(int position, std::int64_t serverMs);
const std::vector<TavernRecord>& getTavernData();
std::string getTavernTips(int kind);
void setHaveNewHero(bool free);
bool isHaveNewHero();

// Heroes offered today, and what it takes to see others.
void saveHeroExchangeList(const Json& hels);
const std::vector<HeroExchangeRecord>& getHeroExchangeList();
void saveNextRefreshHeroCostMoney(int ingots);
int getNextRefreshHeroCostMoney();
// What it costs to see other goods of a token shop, 1 to 3, for that time; null without prices.
const StaticMallRefreshPriceRecord* getMysteryMallRefreshPrice(int mallType, int times);

}  // namespace DataManager
}  // namespace client
