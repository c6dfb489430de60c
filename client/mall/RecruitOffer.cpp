#include "client/mall/RecruitOffer.h"

#include <algorithm>

#include "client/components/Texts.h"
#include "client/core/Readable.h"
#include "client/store/PlayerState.h"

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
  const bool limited = ask.kind == 0;
  return way && ask.price() > 0 && (!limited || way->times > 0);
}

bool isFree(const RecruitHeroes& ask) {
  const TavernRecord* way = wayToRecruit(ask.kind);
  return ask.times == 1 && way && timeUntil(way->coolTime).empty();
}

void addPrice(GameButton& button, const RecruitHeroes& ask) {
  button
      .put<StrokeLabel>({45, 1}, 2, std::to_string(ask.price()),
                        TextOptions{.size = 16, .align = Align::right})
      ->setName("price");
  button.put<Sprite>({59, 1}, 2, "UICommon/icon_gold_30_30.png")->setScale(0.8F);
}

}  // namespace client
