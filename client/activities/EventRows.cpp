#include "client/activities/EventRows.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/core/Alert.h"
#include "client/events/ActivitiesEvents.h"
#include "client/store/Bag.h"
#include "client/store/Festivities.h"
#include "client/store/Payments.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

constexpr int firstRecharge = 100;  // ingots from which on there is the gift for it
constexpr int leastSpending = 100;  // that a step asks for when it says nothing

ClaimState firstState() {
  if (!DataManager::isGetVipFirstCharge()) return ClaimState::claimed;
  return DataManager::getPayAmount() >= firstRecharge ? ClaimState::claimable : ClaimState::notYet;
}

const std::string& ticketName(const DrawRecord& pool) {
  static const std::string unknown = "抽奖券";
  const auto* ticket = StaticDataManager::getToolById(pool.toolId);
  return ticket ? ticket->name : unknown;
}

std::string priceOf(const DrawRecord& pool) {
  if (pool.freeTimes > 0) return fmt::format("(免费次数:{})", pool.freeTimes);
  if (pool.moneyType == DrawRecord::Money::ingots)
    return fmt::format("(消耗:{}元宝)", pool.toolNum);
  return fmt::format("(消耗:{}张{})", pool.toolNum, ticketName(pool));
}

}  // namespace

std::vector<EventRow> firstRechargeRows() {
  return {{.title = "首次充值100元宝以上即可获得价值888元大礼包",
           .gifts = DataManager::getFirstGiftInfo(),
           .state = firstState(),
           .claim = [] {
             dispatchEvent(Events::Activities_Controller_ActivitiesProxy_getFirstAward);
           }}};
}

std::vector<EventRow> totalRechargeRows() {
  std::vector<EventRow> rows;
  for (const OncePayRewardRecord& step : DataManager::getUserTotalPayRewards())
    rows.push_back({.title = fmt::format("活动期间累计充值{}元宝可以获得", step.payMoney),
                    .count = fmt::format("{}/{}", step.money, step.payMoney),
                    .gifts = step.giftList,
                    .state = step.status,
                    .claim = [id = step.rewardId] {
                      dispatchEvent(Events::Activities_Controller_ActivitiesView_getTotalAward,
                                    {id});
                    }});
  return rows;
}

std::vector<EventRow> singleRechargeRows() {
  std::vector<EventRow> rows;
  for (const OncePayRewardRecord& step : DataManager::getUserOncePayRewards())
    rows.push_back({.title = fmt::format("单笔充值{}元宝", step.payMoney),
                    .count = fmt::format("{}/{}", step.times, step.timesLimit),
                    .gifts = step.giftList,
                    .state = step.status,
                    .claim = [id = step.rewardId] {
                      dispatchEvent(Events::Activities_Controller_ActivitiesView_getOnceAward,
                                    {id});
                    }});
  return rows;
}

std::vector<EventRow> spendingRows(int event) {
  std::vector<EventRow> rows;
  if (DataManager::sections::events().wasteEvent != event) return rows;
  for (const WasteRewardRecord& step : DataManager::getWasteList())
    rows.push_back(
        {.title = step.title,
         .count = fmt::format("{}/{}", DataManager::getWasteActMoney(),
                              step.needMoney ? step.needMoney : leastSpending),
         .gifts = step.toolList,
         .state = step.state,
         .claim = [event, id = step.rewardId] {
           dispatchEvent(Events::Activities_Controller_ActivitiesView_getWasteAward, {event, id});
         }});
  return rows;
}

std::vector<EventRow> PrizeDraws::rows() {
  std::vector<EventRow> rows;
  for (const DrawRecord& pool : DataManager::getDrawList())
    rows.push_back({.title = pool.title,
                    .count = priceOf(pool),
                    .gifts = pool.toolList,
                    .claim = [this, pool] { draw(pool); },
                    .draws = true});
  return rows;
}

void PrizeDraws::draw(const DrawRecord& pool) {
  using Money = DrawRecord::Money;
  const bool isFree = pool.freeTimes > 0, inIngots = pool.moneyType == Money::ingots;
  DrawPrize ask{.pool = pool.id};
  if (!isFree && !inIngots) ask.tickets = {ItemType::material, pool.toolId, pool.toolNum};
  const auto go = [ask] {
    dispatchEvent(Events::Activities_Controller_ActivitiesView_getJingxiAward, ask);
  };
  if (isFree || std::ranges::find(agreed_, pool.moneyType) != agreed_.end()) return go();
  confirm(fmt::format("您今天的免费次数已用完，是否花费{}{}继续抽奖？", pool.toolNum,
                      inIngots ? "元宝" : "张" + ticketName(pool)),
          [this, go, money = pool.moneyType] {
            agreed_.push_back(money);
            go();
          });
}

}  // namespace client
