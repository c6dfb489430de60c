#include "client/mall/RecruitOffer.h"

#include <algorithm>

#include "client/components/Texts.h"
#include "client/core/Readable.h"
#include "client/store/Bag.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {

const TavernRecord* wayToRecruit(int kind) {
  const auto& ways = DataManager::getTavernData();
  const auto found = std::ranges::find(ways, kind, &TavernRecord::type);
  return found == ways.end() ? nullptr : &*found;
}

std::string timeUntil(std::int64_t serverMs) {
  const std::int64_t left = serverMs - DataManager::getServerSystemTimeNow();
  return left < 1000 ? "" : formatTime(left / 1000);
}

bool isOffered(const RecruitHeroes& ask) {
  const TavernRecord* way = wayToRecruit(ask.kind);
  if (!way || ask.price() == 0) return false;
  if (ask.kind == 0) return way->times > 0;
  return ask.kind != 2 || !timeUntil(way->closeTime.value_or(0)).empty();
}

bool isFree(const RecruitHeroes& ask) {
  const TavernRecord* way = wayToRecruit(ask.kind);
  return ask.times == 1 && way && timeUntil(way->coolTime).empty();
}

void showPrice(GameButton& button, const RecruitHeroes& ask) {
  const bool orders = ask.kind == 0 && ask.times == 1 &&
                      DataManager::getToolNum(KnownItem::recruitOrder) >= RecruitHeroes::orders;
  const std::string amount = std::to_string(orders ? RecruitHeroes::orders : ask.price());
  if (const auto shown = button.child("price"); shown && textOf(*shown) == amount) return;

  const auto price =
      std::make_shared<StrokeLabel>(amount, TextOptions{.size = 16, .align = Align::right});
  const auto coin =
      std::make_shared<Sprite>(orders ? ResourcesManager::getToolIcon(KnownItem::recruitOrder)
                                      : "UICommon/icon_gold_30_30.png");
  price->setPosition({45, 1});
  coin->setPosition({59, 1});
  coin->setScale(24 / coin->size().width);
  button.setChild("price", price, 2);
  button.setChild("coin", coin, 2);
}

}  // namespace client
