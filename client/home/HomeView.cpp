#include "client/home/HomeView.h"

#include "client/components/UIPanel.h"
#include "client/core/NewLevel.h"
#include "client/core/News.h"
#include "client/events/ChatEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/UserEvents.h"
#include "client/home/ButtonRow.h"
#include "client/home/Header.h"
#include "client/home/Town.h"
#include "client/motion/ChatFlash.h"
#include "client/store/Festivities.h"
#include "client/store/Profile.h"
#include "client/store/Social.h"
#include "engine/actions/Action.h"

namespace client {
namespace {
constexpr int firstFightGuide = 1;  // a step of the tutorial
constexpr int townZ = 1, barsZ = 29, topRowZ = 98;
}  // namespace

HomeView::HomeView() : View("HomeView", "home.HomeUI", ViewType::panel) {}

void HomeView::initUI() {
  openDoors();
  UIPanel& p = panel();
  buildHeader(p);
  p.button("circle_btn").onTap([this] { slideBars(!panel().part<CornerBars>("bars").areOut()); });
  leadsTo(p.button("head_bg_btn"), Events::User_Controller_UserInfoView_Show);
  leadsTo(p.button("chat_btn"), Events::Chat_Controller_ChatView_Show);
}

void HomeView::openDoors() {
  const int level = level_ = DataManager::getUserLevel();
  const auto enter = [this](const Notice& notice, Badge badge) {
    light(badge, false);
    notice.send();
  };
  UIPanel& p = panel();
  p.setChild("town", std::make_shared<Town>(level, badges_, enter), townZ);
  p.setChild("bars", std::make_shared<CornerBars>(level, badges_, enter), barsZ);
  const auto row =
      std::make_shared<ButtonRow>(topButtons(), Vec2{-ButtonRow::pitch, 0}, level, badges_, enter);
  row->setPosition({750, 410});
  p.setChild("top row", row, topRowZ);
}

void HomeView::update() {
  if (level_ != DataManager::getUserLevel()) {
    slideBars(false);
    openDoors();
  }
  fillHeader(panel());
  dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, {.step = firstFightGuide});
  refreshMailStatus();
  showBadges();
  receiveGiftRemind();
  checkGuide();
}

void HomeView::setViewPos(float distance) { panel().part<Town>("town").scrollBy(distance); }
void HomeView::showHouse(const int& picture) {
  setViewPos(panel().part<Town>("town").wayTo(picture));
}

void HomeView::slideBars(bool out) {
  panel().part<CornerBars>("bars").slide(out);
  Node& cross = panel().node("circle");
  cross.stopActions();
  cross.run(ease(Easing::sineOut, rotateTo(0.2, out ? 45.F : 0.F)));
}

void HomeView::light(Badge badge, bool lit) {
  badges_.light(badge, lit);
  // Mail and friends lie in the bars, which may be in: the corner speaks for them.
  if (isShow())
    panel().node("tips").setVisible(badges_.isLit(Badge::mail) || badges_.isLit(Badge::friends));
}

void HomeView::showBadges() {
  light(Badge::recuit, waits(News::recruiting));
  light(Badge::vip, waits(News::vipGift));
  light(Badge::friends, waits(News::friendRequest) || waits(News::praise));
  light(Badge::sevenDay, waits(News::weekOfGifts));
  light(Badge::everyTask, waits(News::dailyTask));
  light(Badge::achieve, waits(News::achievement));
}

void HomeView::refreshMailStatus() { light(Badge::mail, DataManager::isNewEmail()); }
void HomeView::receiveGiftRemind() { light(Badge::carnival, DataManager::getGiftListState()); }

void HomeView::remindMessage() { flashChat(panel().node("chat_btn")); }

}  // namespace client
