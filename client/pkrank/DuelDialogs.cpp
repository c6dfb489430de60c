#include "client/pkrank/DuelDialogs.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

#include "client/components/FightRecords.h"
#include "client/components/ItemIcon.h"
#include "client/components/RankingRow.h"
#include "client/components/Toast.h"
#include "client/events/DuelRules.h"
#include "client/store/DuelArena.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace client {
namespace {

using engine::RichText;

FightRecords::Line lineOf(const PKRankHistoryRecord& fight) {
  constexpr Color brown{96, 57, 19}, orange{210, 93, 36}, green{40, 120, 50}, red{184, 40, 28};
  const auto run = [](std::string text, Color color) {
    return RichText::Run{.text = std::move(text), .size = 16, .color = color};
  };
  const bool won = fight.result == 1;
  const auto name = run(fmt::format("【{}】", fight.userName), orange);
  const auto outcome = won ? run("胜利", green) : run("失败", red);
  if (fight.defiant)
    return {won, {run(fight.time + "挑战", brown), name, run("，", brown), outcome}};
  return {won, {run(fight.time + "被", brown), name, run("挑战，", brown), outcome}};
}

void showReward(ScrollItem& cell, const DuelGoal& goal, const PKRankRewardRecord& tier) {
  const auto gift = giftOf(goal);
  cell.text("name", goal.name);
  if (!gift.empty())
    cell.text("giftname", fmt::format("{}{}点", getToolName(gift.front()), gift.front().count));
  const bool claimed = tier.done && tier.n == 0;
  cell.node("received").setVisible(claimed);
  for (const char* name : {"receive", "receive_btn"}) cell.node(name).setVisible(!claimed);
  cell.button("receive_btn").setEnabled(tier.done && tier.n > 0);
  leadsTo(cell.button("receive_btn"), {Events::PKRank_Controller_PKRankAwardShowView_Show,
                                       {.giftList = gift, .winCount = goal.wins}});
}

}  // namespace

// --- BuyDuelsView

BuyDuelsView::BuyDuelsView()
    : View("PKRankBuyTimeView", "pkrank.PKRankBuyTimeUI", ViewType::dialog) {
  manner_.popIn = true;
}

void BuyDuelsView::update() {
  const std::int64_t price = duelPrice(DataManager::getPKRankBuyNum());
  bindClose(panel().button("close_btn"));
  bindClose(panel().button("cancel_btn"));
  panel().text("number_txt", fmt::format("{}元宝", price));
  panel().button("buy_btn").onTap([price] {
    if (DataManager::getUserInfoGold() < price) return Tips("元宝不足！");
    dispatchEvent(Events::PKRank_Controller_PKRankBuyTimeView_BuyTime, {.cost = price});
  });
}

// --- DuelRewardsView

DuelRewardsView::DuelRewardsView()
    : View("PKRankAwardView", "pkrank.PKRankAwardUI", ViewType::dialog) {
  manner_.popIn = true;
}

void DuelRewardsView::update() {
  bindClose(panel().button("close_btn"),
            [] { dispatchEvent(Events::PKRank_Controller_PKRankView_RefreshData); });
  panel().list().fill(static_cast<int>(duelGoals.size()), [](ScrollItem& cell) {
    const auto row = static_cast<std::size_t>(cell.index) - 1;
    showReward(cell, duelGoals.at(row), DataManager::getPKRankRewardInfo().at(row));
  });
}

// --- DuelGiftView

DuelGiftView::DuelGiftView()
    : View("PKRankAwardShowView", "pkrank.PKRankAwardShowUI", ViewType::dialog) {
  manner_.popIn = true;
}

void DuelGiftView::update(const std::vector<ItemRef>& gift) {
  bindClose(panel().button("close_btn"));
  if (gift.empty()) return;
  const float first =
      250 - 50 * static_cast<float>(gift.size());  // so the row stands in the middle
  panel().list().fill(gift, [first](ScrollItem& cell, const ItemRef& item) {
    ItemView thing = getToolsInfoByToolTypeAndId(item).value_or(ItemView{.ref = item});
    if (item.type == ItemType::soulPower) thing.color = 5;
    cell.put<GameIcon>({first, 72}, 1, thing);
    const auto name = createStrokeLabel(thing.name, {.size = 16, .color = white});
    name->setPosition({first, 20});
    cell.put<NineSlice>(name->position(), 1, "UICommon/cell_312_26.png", Size{80, 20});
    cell.addChild(name, 1);
  });
}

// --- DuelHistoryView

DuelHistoryView::DuelHistoryView()
    : View("PKRankHistoryView", "pkrank.PKRankHistoryUI", ViewType::dialog) {
  manner_.popIn = true;
}

// What is known already shows until the answer comes.
void DuelHistoryView::initUI() {
  bindClose(panel().button("close_btn"));
  showLines();
}

void DuelHistoryView::update() {
  showLines();
  const bool none = DataManager::getPKRankHistory().empty();
  for (const char* line : {"none_1", "none_2"}) panel().node(line).setVisible(none);
}

// The newest fights stand below.
void DuelHistoryView::showLines() {
  constexpr Rect window{122, 56, 555, 321};
  std::vector<FightRecords::Line> lines;
  std::ranges::transform(DataManager::getPKRankHistory(), std::back_inserter(lines), lineOf);
  const auto fights = std::make_shared<FightRecords>(window, lines);
  if (fights->contentSize().height > window.height) fights->setOffset({0, 0});
  panel().setChild("fights", fights);
}

// --- StreakRankingView

StreakRankingView::StreakRankingView()
    : View("PKRankRankingView", "pkrank.PKRankRankingUI", ViewType::dialog) {
  manner_.popIn = true;
}

void StreakRankingView::initUI() { bindClose(panel().button("close_btn")); }

void StreakRankingView::update(const OwnStreak& own) {
  panel().text("own_rank", own.rank ? fmt::format("我的排名: {}", own.rank) : "我的排名: 未上榜");
  panel().text("own_streak", fmt::format("我的最高连胜: {}", own.best));
  panel().list().fill(DataManager::getPKRankRanking(),
                      [](ScrollItem& cell, const PKRankRankingRecord& player) {
                        const auto* hero = DataManager::getHeroBySystemHeroId(player.systemHeroId);
                        showRankingRow(cell, {.place = player.rank,
                                              .card = hero ? hero->cardId : 0,
                                              .name = player.userName,
                                              .value = fmt::format("{} 场", player.winCount)});
                      });
}

}  // namespace client
