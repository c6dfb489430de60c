#include "client/recharge/RechargeController.h"

#include "client/components/Toast.h"
#include "client/events/HomeEvents.h"
#include "client/recharge/RechargeProxy.h"

namespace client {
namespace {

// What is paid for must be what was tapped, at its price. Some servers count in hundredths.
bool isFor(const GoldSetRecord& package, const Json& order) {
  const auto price = engine::json::whole(order, "price", package.money);
  return engine::json::whole(order, "waresId", package.id) == package.id &&
         (price == package.money || price == std::int64_t{100} * package.money);
}

}  // namespace

void RechargeController::initListeners() {
  addEventListener(Events::Recharge_Controller_RechargeView_Show,
                   &RechargeController::showRechargeView);
  addEventListener(Events::Recharge_Controller_RechargeProxy_buy, &RechargeController::buy);
  refreshes(Events::Home_Controller_HomeView_Update, view_, &RechargeView::showVip);
  keepsCurrent(view_, &RechargeController::load);
}

void RechargeController::showRechargeView(const OpenRecharge& from) {
  purchase_.reset();  // some payment windows are left without a word
  view_.Show();
  view_.comesFrom(from);
  load();
}

void RechargeController::load() {
  sendReq(Requests::RechargeProxy_getRechargeList, {}, [this](const bool&) { refresh(); });
}

void RechargeController::refresh() {
  if (view_.isShow()) view_.update();
}

void RechargeController::buy(const GoldSetRecord& package) {
  if (!purchase_.expired()) return Tips("上一笔支付还没有完成");
  const auto purchase = std::make_shared<const GoldSetRecord>(package);
  purchase_ = purchase;
  RechargeProxy::createOrder(
      package, [this, purchase](const HttpData& answer) { startPay(purchase, answer); });
}

void RechargeController::startPay(const Purchase& purchase, const HttpData& answer) {
  constexpr int httpOk = 200;
  if (answer.code != httpOk) return Tips("网络异常,订单创建失败");
  if (answer.rc() != DATA_SUCC || !isFor(*purchase, answer.data)) return Tips("订单创建失败");
  Tips("创建订单成功");
  jni::startPay(answer.data, [this, purchase](const JniResult& result) { endPay(result); });
}

void RechargeController::endPay(const JniResult& result) {
  if (result.fields.is_null()) return;  // nobody knows how it ended
  if (result.status == JniResult::Status::cancelled) return Tips("取消支付");
  // Partners have numbers of their own for a payment that is done, but no words.
  if (result.status == JniResult::Status::failed || !(result.done() || result.error.empty()))
    return Tips(result.error.empty() ? "支付失败" : result.error);
  Tips("支付成功");
  // Nothing is doubled a second time: the open screen must not promise it any longer.
  if (view_.isShow())
    sendReq(Requests::RechargeProxy_getRechargeList, {}, [this](const bool&) { refresh(); },
            {.waits = false});
}

}  // namespace client
