#include "client/sevenday/SevenDayView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/core/ItemInfo.h"
#include "client/core/Taps.h"
#include "client/events/SevenDayEvents.h"
#include "client/store/Items.h"
#include "client/store/LoginRewards.h"

namespace client {
namespace {

constexpr float iconWidth = 50, nameWidth = 82;
constexpr float firstIcon = 86, step = 69;  // from the card's lower edge upwards

void addGift(ScrollItem& card, const ItemRef& gift, float y) {
  const float middle = card.middle().x;
  const auto icon = card.put<ToolIcon>({middle, y}, 3, gift);
  icon->setScale(iconWidth / icon->size().width);
  icon->setToolNumText(gift.count);
  if (const auto known = getToolsInfoByToolTypeAndId(gift); known && known->star > 0)
    icon->setStar(known->star);
  onTap(*icon, [gift] { showRewardInfo(gift); });
  const auto name = createStrokeLabel(getToolName(gift), {.size = 14, .align = Align::center});
  name->setPosition({middle, y - 34});
  name->setScale(std::min(1.F, nameWidth / std::max(1.F, name->size().width)));
  card.addChild(name, 4);
}

void showDay(ScrollItem& card, const SevenDayRewardRecord& day, int today) {
  using Status = SevenDayRewardRecord::Status;
  const bool lit = card.index == std::min(today, 7);
  card.node("item_bg").setVisible(!lit);
  card.node("select_bg").setVisible(lit);
  card.sprite("day").setPicture(fmt::format("UISevenDay/day_{}.png", card.index));

  const bool waits = day.rewardStatus == Status::waiting;
  const bool missed = day.rewardStatus == Status::missed;
  card.node("receive").setVisible(waits);
  card.node("receive_btn").setVisible(waits);
  card.node("past_time").setVisible(missed);
  card.node("received").setVisible(!waits && !missed);
  GameButton& claim = card.button("receive_btn");
  claim.setEnabled(card.index <= today);
  leadsTo(claim, {Events::SevenDay_Controller_SevenDayProxy_Recieve, {card.index}});

  float y = firstIcon;
  for (const ItemRef& gift : day.data) {
    addGift(card, gift, y);
    y += step;
  }
}

}  // namespace

SevenDayView::SevenDayView() : View("SevenDayView", "sevenday.SevenDayUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SevenDayView::initUI() { bindClose(panel().button("close_btn")); }

void SevenDayView::update() {
  panel().list().fill(
      DataManager::getSevenDayLoadData(),
      [today = DataManager::getSevenDayHowMuchDay()](
          ScrollItem& card, const SevenDayRewardRecord& day) { showDay(card, day, today); });
}

}  // namespace client
