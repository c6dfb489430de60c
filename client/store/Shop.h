#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

// Goods of the market, and recruiting.
namespace client {

struct ProductRecord {
  enum class Money { ingots = 1, copper = 2 };

  int good_Id = 0;
  std::string good_Name;
  std::string good_Desc;
  ItemRef item;  // what one purchase gives
  Money money_Type = Money::ingots;
  int money_Num = 0;  // the full price
  std::string tag;
  int img = 0;
  int dailyRemainder = -1;  // below 0: as many as one likes
  int discounts = 100;      // per cent of the full price
  int need_VipLevel = 0;
  int see_VipLevel = 0;
  int totalRemainder = -1;
  int ovl = 0;  // hidden below this VIP level

  bool isDiscounted() const { return discounts > 0 && discounts < 100; }
  int discountsNum() const { return isDiscounted() ? money_Num * discounts / 100 : money_Num; }
  std::string smallIcon() const;
  std::string bigIcon() const;
};
template <class Visitor>
void fields(Visitor& field, ProductRecord& good) {
  field("mid", good.good_Id);
  field("nm", good.good_Name);
  field("ds", good.good_Desc);
  field("tp", good.item.type);
  field("tid", good.item.id);
  field("tn", good.item.count);
  field("mt", good.money_Type, ProductRecord::Money::ingots);
  field("am", good.money_Num);
  field("tag", good.tag);
  field("img", good.img);
  field("rd", good.dailyRemainder, -1);
  field("dc", good.discounts, 100);
  field("nvl", good.need_VipLevel);
  field("svl", good.see_VipLevel);
  field("trd", good.totalRemainder, -1);
  field("ovl", good.ovl);
}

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
template <class Visitor>
void fields(Visitor& field, TavernRecord& kind) {
  field("tp", kind.type);
  field("cd", kind.coolTime);
  field("ts", kind.times);
  field("ds", kind.desc);
  field("gd", kind.gold);
  field("tips", kind.tips);
  field("amt", kind.amt);
  field("closeTime", kind.closeTime);
  field("open", kind.open);
}

struct ShopState {
  std::array<std::vector<ProductRecord>, 3> shelves;
  std::vector<TavernRecord> tavern;  // by their kinds
  bool discounts = false;
  bool freeRecruit = false;
};

namespace DataManager {

void saveGoodList(const Json& ml, std::initializer_list<Shelf> shelves);
const std::vector<ProductRecord>& getGoodList(Shelf shelf);
std::vector<const ProductRecord*> getGoodListByVipLevel(Shelf shelf, int vipLevel);
const ProductRecord* getGoodsInfoById(int goodId);
void updateRemainder(int goodId, int bought);
void saveUserToolDiscounts(bool exist);
bool getUserToolDiscounts();

void saveTavernData(const Json& tis, std::int64_t thirdCloses);
void updateTavernData(const Json& tif);
void updateTavernDrawData(const Json& ti);
void setTavernOpen(int kind, bool open);
void setTavernCloseTime(int kind, std::int64_t serverMs);
const std::vector<TavernRecord>& getTavernData();
void setHaveNewHero(bool free);
bool isHaveNewHero();

}  // namespace DataManager
}  // namespace client
