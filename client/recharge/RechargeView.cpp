#include "client/recharge/RechargeView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/core/MonthCard.h"
#include "client/events/MallEvents.h"
#include "client/events/VipEvents.h"
#include "client/store/Payments.h"
#include "client/store/Profile.h"
#include "client/store/Vip.h"

namespace client {
namespace {

constexpr float betweenDigits = 22;

std::string pictureOf(const GoldSetRecord& package) {
  if (package.money == GoldSetRecord::monthCard) return "UIRecharge/month_card.png";
  int shown = 648;  // also for what is cheaper than all others
  for (const int from : {10, 98, 198, 328, 648})
    if (package.money >= from) shown = std::max(from, 30);
  return fmt::format("UIRecharge/recharge_{}.png", shown);
}

// One month card goes first, then the others, the cheapest first.
std::vector<GoldSetRecord> packagesToShow() {
  std::vector<GoldSetRecord> cards, packages;
  for (const GoldSetRecord* package : DataManager::getGoldSetList())
    (package->money == GoldSetRecord::monthCard ? cards : packages).push_back(*package);
  if (!cards.empty() && sellsMonthCards()) packages.insert(packages.begin(), cards.front());
  return packages;
}

void showPackage(ScrollItem& cell, const GoldSetRecord& package) {
  cell.text("vicon", fmt::format("{}元", package.money));
  cell.text("decs_txt", package.title);
  cell.text("extra",
            package.money == GoldSetRecord::monthCard ? "每日可领取120元宝" : package.description);
  cell.sprite("card").setPicture(pictureOf(package));
  cell.node("first").setVisible(package.first);
}

}  // namespace

RechargeView::RechargeView() : View("RechargeView", "recharge.RechargeUI", ViewType::panel) {
  manner_.listEntrance = true;
}

void RechargeView::initUI() {
  panel().button("back_btn").onTap([this] { goBack(); });
  panel().button("view_vip_freedom_btn").onTap([this] { openVip(); });
  showVip();
}

void RechargeView::goBack() {
  Back();
  if (from_.fromMarket) dispatchEvent(Events::Mall_Controller_MallView_Show);
}

void RechargeView::openVip() {
  if (DataManager::getUserLevel() < Config::vipMinLevel)
    return Tips(fmt::format("{}级以上开放", Config::vipMinLevel));
  Back();
  dispatchEvent(Events::Vip_Controller_VipView_Show);
}

void RechargeView::update() {
  showVip();
  panel().list().fill(packagesToShow(), showPackage,
                      [](ScrollItem&, const GoldSetRecord& package, Vec2) {
                        dispatchEvent(Events::Recharge_Controller_RechargeProxy_buy, package);
                      });
}

void RechargeView::showVip() {
  const VipProgress vip = vipProgress(DataManager::getVipLevel(), DataManager::getPayAmount());
  panel().sprite("vip1").setPicture(fmt::format("UIVipInfo/vip_bg_{}.png", vip.level));
  for (const char* part : {"exp_progress", "exp_progress_frontground", "vip_text", "recharging_txt",
                           "img_Recharging", "ingots", "vip2"})
    panel().node(part).setVisible(!vip.isTop());
  panel().node("maxVip").setVisible(vip.isTop());

  const auto digits = std::make_shared<Node>();
  if (!vip.isTop()) {
    panel().text("recharging_txt", fmt::to_string(vip.missing()));
    panel().text("vip_text", fmt::format("{}/{}", vip.paid, vip.need));
    panel().progress("exp_progress_frontground").setPercent(vip.percent());
    Vec2 at{};
    for (const char digit : fmt::to_string(vip.level + 1)) {
      digits->put<Sprite>(at, 0, fmt::format("UIRecharge/num_{}.png", digit));
      at.x += betweenDigits;
    }
  }
  digits->setPosition(panel().node("vip2").position() + Vec2{48, 0});
  panel().setChild("digits", digits, 1);
}

}  // namespace client
