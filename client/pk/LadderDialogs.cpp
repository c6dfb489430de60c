#include "client/pk/LadderDialogs.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/RankingRow.h"
#include "client/components/StrokeLabel.h"
#include "client/core/Readable.h"
#include "client/events/PkEvents.h"
#include "client/store/Ladder.h"
#include "engine/controls/ScrollArea.h"

namespace client {
namespace {

void showRow(ScrollItem& cell, const PkPlayerRecord& player) {
  showRankingRow(cell, {.place = player.totalRank,
                        .card = player.imgId,
                        .name = player.nickname,
                        .value = fmt::format("战力 {}", shortNumber(player.strength))});
}

}  // namespace

RankView::RankView() : View("RankView", "pk.RankUI", ViewType::dialog) { manner_.popIn = true; }

void RankView::update(std::vector<PkPlayerRecord> best) {
  bindClose(panel().button("close_btn"));
  panel().text("own", std::to_string(DataManager::getRank()));
  std::ranges::sort(best, {}, &PkPlayerRecord::totalRank);
  panel().list().fill(
      std::move(best), showRow, [](ScrollItem&, const PkPlayerRecord& player, Vec2) {
        dispatchEvent(Events::Pk_Controller_PlayerEmbattleView_Show, {.id = player.playerId});
      });
}

PkRewardListView::PkRewardListView()
    : View("PkRewardListView", "pk.PkRewardListUI", ViewType::dialog) {
  manner_.popIn = true;
}

void PkRewardListView::update() {
  bindClose(panel().button("close_btn"));
  constexpr Size window{432, 354}, table{410, 890};
  constexpr Color brown{74, 47, 0};
  const auto area = std::make_shared<ScrollArea>(window, ScrollArea::Axis::vertical);
  area->setPosition({195, 48});
  area->setContentSize(table);
  Node& content = area->content();
  content.put<Sprite>({table.width / 2, table.height / 2}, 0, "UIPk/list_award.png");
  const int rank = DataManager::getRank();
  const auto [ingots, prestige] = DataManager::getPkRankScore(rank);
  const auto write = [&content](std::string_view text, Vec2 at, Align align, Color color) {
    content.put<StrokeLabel>(at, 1, text, TextOptions{.size = 16, .color = color, .align = align});
  };
  write(fmt::format("第{}名", rank), {205, 862}, Align::center, brown);
  content.put<Sprite>({110, 828}, 1, "UICommon/rep_1.png");
  write(std::to_string(prestige), {132, 828}, Align::left, brown);
  content.put<Sprite>({240, 828}, 1, "UICommon/icon_gold_30_30.png");
  write(std::to_string(ingots), {262, 828}, Align::left, brown);
  if (const int best = DataManager::getUserPKBestRank(); best > 0) {
    write("历史最高", {196, 796}, Align::right, brown);
    content
        .put<BitmapLabel>({206, 797}, 1, std::to_string(best), "res/fnt/FADH36.fnt", Align::left)
        ->setScale(0.7F);
  }
  area->showStart();
  panel().setChild("table", area);
}

PkBuyChanceView::PkBuyChanceView() : View("PkBuyChanceView", "pk.PkBuyChanceUI", ViewType::dialog) {
  manner_.popIn = true;
}

void PkBuyChanceView::update() {
  const int price = std::max(0, DataManager::getUserPKInfo().buyTimesMoney);
  bindClose(panel().button("close_btn"));
  bindClose(panel().button("cancel_btn"));
  panel().text("number_txt", fmt::format("{}元宝", price));
  leadsTo(panel().button("buy_btn"),
          {Events::Pk_Controller_Proxy_PkBuyChanceView_BuyChance, {.cost = price}});
}

}  // namespace client
