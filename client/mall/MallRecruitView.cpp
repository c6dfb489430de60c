#include "client/mall/MallRecruitView.h"

#include "client/components/Toast.h"
#include "client/events/MallEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/events/WarnEvents.h"
#include "client/mall/RecruitOffer.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

void recruit(const RecruitHeroes& ask) {
  if (DataManager::isReachHeroBagLimit())
    return dispatchEvent(Events::Warn_Controller_HeroBagReminder_Show);
  dispatchEvent(Events::Mall_Controller_MallProxy_Recuit, ask);
}

}  // namespace

MallRecruitView::MallRecruitView() : View("MallRecuitView", "mall.MallRecuitUI", ViewType::panel) {}

void MallRecruitView::initUI() {
  UIPanel& p = panel();
  bindBack(p.button("back_btn"));
  leadsTo(p.button("activity_btn"), Events::Recharge_Controller_RechargeView_Show);
  struct Door {
    const char* button;
    RecruitHeroes ask;
  };
  for (const Door& door : {Door{"paid_1_btn", {0, 1}},
                           {"free_1_btn", {0, 1}},
                           {"paid_2_btn", {1, 1}},
                           {"free_2_btn", {1, 1}},
                           {"ten_2_btn", {1, 10}},
                           {"ten_3_btn", {2, 10}}}) {
    GameButton& button = p.button(door.button);
    button.onTap([ask = door.ask] { recruit(ask); });
    if (door.ask.times == 10) showPrice(button, door.ask);  // that of one may change
  }
  showPrice(p.button("closed_3_btn"), {2, 10});
  p.button("closed_3_btn").onTap([] { Tips("百里挑一的十连抽，可能激活"); });
  mayUseThird_ = DataManager::getVipLevel() >= RecruitHeroes::thirdWayVip;
  p.every(1, [this] { update(); });
}

// Always from the store: what the server pushes shows at once.
void MallRecruitView::update() {
  openThird();
  showFree(0);
  showFree(1);
  showThird();
}

// Some servers only say that it is open: then it is for a day.
void MallRecruitView::openThird() {
  constexpr int place = 3;
  constexpr std::int64_t day = 86'400'000;
  const std::int64_t now = DataManager::getServerSystemTimeNow();
  const TavernRecord* way = wayToRecruit(place - 1);
  if (!way || !way->open || way->closeTime.value_or(0) > now) return;
  DataManager::setTavernCloseTime(place, now + day);
  DataManager::setTavernOpen(place, false);  // from here on only the time counts
}

void MallRecruitView::showFree(int kind) {
  const TavernRecord* way = wayToRecruit(kind);
  const std::string left = way ? timeUntil(way->coolTime) : "";
  const bool free = isFree({kind, 1});
  const bool limited = kind == 0;
  const bool enabled = isOffered({kind, 1});
  const std::string number = std::to_string(kind + 1);
  panel().text("time_" + number, left);
  showPrice(panel().button("paid_" + number + "_btn"), {kind, 1});
  panel().node("free_after_" + number).setVisible(!left.empty());
  panel().node("free_now_" + number).setVisible(free);
  showButton("free_" + number, free, enabled);
  showButton("paid_" + number, way && !free, enabled);
  if (limited) panel().text("draws_left", way ? std::to_string(way->times) : "");
  if (!limited) showButton("ten_" + number, way);
}

// Whoever may not use it sees all the same that it is open.
void MallRecruitView::showThird() {
  const TavernRecord* way = wayToRecruit(2);
  const std::string left = way ? timeUntil(way->closeTime.value_or(0)) : "";
  panel().text("time_3", left);
  panel().node("closes_after").setVisible(!left.empty());
  showButton("ten_3", mayUseThird_ && !left.empty());
  showButton("closed_3", mayUseThird_ && way && left.empty());
  panel().node("vip_tips").setVisible(!mayUseThird_);
  panel().node("label_3").setVisible(mayUseThird_);
}

void MallRecruitView::showButton(const std::string& name, bool visible, bool enabled) {
  if (const auto words = panel().has(name)) words->setVisible(visible);
  panel().node(name + "_btn").setVisible(visible);
  panel().button(name + "_btn").setEnabled(enabled);
}

}  // namespace client
