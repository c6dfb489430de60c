#include "client/store/Shop.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {

std::string ProductRecord::smallIcon() const {
  return item.type == ItemType::hero ? ResourcesManager::getHeroIcon(img)
                                     : ResourcesManager::getProductSmallIcon(img);
}
std::string ProductRecord::bigIcon() const {
  return ResourcesManager::getProductBigIcon(img);
}

namespace DataManager {
namespace {

ShopState& shop() {
  return current().shop;
}
std::vector<ProductRecord>& shelfOf(Shelf shelf) {
  return shop().shelves.at(static_cast<std::size_t>(shelf) - 1);
}
TavernRecord* tavern(int kind) {
  return findBy(shop().tavern, kind, &TavernRecord::type);
}

}  // namespace

void saveGoodList(const Json& ml, std::initializer_list<Shelf> shelves) {
  const auto goods = readList<ProductRecord>(ml);
  for (const Shelf shelf : shelves) {
    shelfOf(shelf).clear();
    std::ranges::copy_if(goods, std::back_inserter(shelfOf(shelf)), [&](const auto& good) {
      return good.tag == std::to_string(static_cast<int>(shelf));
    });
  }
  shop().discounts = std::ranges::any_of(goods, &ProductRecord::isDiscounted);
}
const std::vector<ProductRecord>& getGoodList(Shelf shelf) {
  return shelfOf(shelf);
}
std::vector<const ProductRecord*> getGoodListByVipLevel(Shelf shelf, int vipLevel) {
  return select(shelfOf(shelf), [&](const ProductRecord& good) {
    return good.see_VipLevel <= vipLevel && good.ovl <= vipLevel;
  });
}
const ProductRecord* getGoodsInfoById(int goodId) {
  for (auto& shelf : shop().shelves)
    if (const auto* good = findBy(shelf, goodId, &ProductRecord::good_Id)) return good;
  return nullptr;
}
void updateRemainder(int goodId, int bought) {
  const auto use = [&](int& left) {
    if (left > 0) left = std::max(0, left - bought);
  };
  for (auto& shelf : shop().shelves)
    for (ProductRecord& good : shelf) {
      if (good.good_Id != goodId) continue;
      use(good.dailyRemainder);
      use(good.totalRemainder);
    }
}
void saveUserToolDiscounts(bool exist) {
  shop().discounts = exist;
}
bool getUserToolDiscounts() {
  return shop().discounts;
}

void saveTavernData(const Json& tis, std::int64_t thirdCloses) {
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
  if (sent.open) setTavernOpen(std::min(sent.type + 1, 2), true);
}
void setTavernOpen(int kind, bool open) {
  if (TavernRecord* found = tavern(kind)) found->open = open;
}
void setTavernCloseTime(int kind, std::int64_t serverMs) {
  if (TavernRecord* found = tavern(kind)) found->closeTime = serverMs;
}
const std::vector<TavernRecord>& getTavernData() {
  return shop().tavern;
}
void setHaveNewHero(bool free) {
  shop().freeRecruit = free;
}
bool isHaveNewHero() {
  return shop().freeRecruit;
}

}  // namespace DataManager
}  // namespace client
