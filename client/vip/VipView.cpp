#include "client/vip/VipView.h"

#include <fmt/format.h>

#include "client/components/ItemIcon.h"
#include "client/components/TextColumn.h"
#include "client/core/Readable.h"
#include "client/events/RechargeEvents.h"
#include "client/events/VipEvents.h"
#include "client/store/Payments.h"
#include "client/store/Profile.h"
#include "client/store/Vip.h"

namespace client {
namespace {

constexpr Rect privileges{118, 50, 370, 222};  // the window in which they scroll
constexpr float giftColumns[] = {560, 645}, firstRow = 295, betweenRows = 85;
constexpr int giftFrame = 4;  // whatever the quality of what lies in it

}  // namespace

VipView::VipView() : View("VipView", "vip.VipUI", ViewType::dialog) { manner_.popIn = true; }

void VipView::initUI() {
  bindClose(panel().button("close_btn"));
  leadsTo(panel().button("recharge_btn"), Events::Recharge_Controller_RechargeView_Show);
  leadsTo(panel().button("receive_btn"), Events::Vip_Controller_VipView_GetGift);
  panel().button("turn_left_btn").onTap([this] { turn(-1); });
  panel().button("turn_right_btn").onTap([this] { turn(1); });
}

void VipView::update() {
  refresh();
  shownLevel_ = DataManager::getVipLevel();
  turn(0);
}

void VipView::refresh() {
  showProgress();
  showGift();
  showGiftState();
}

void VipView::showProgress() {
  const VipProgress vip = vipProgress(DataManager::getVipLevel(), DataManager::getPayAmount());
  panel().sprite("vip_bg").setPicture(fmt::format("UIVipInfo/vip_bg_{}.png", vip.level));
  for (const char* part :
       {"exp_progress", "exp_progress_frontground", "pro_text", "recharge_txt", "next_vip"})
    panel().node(part).setVisible(!vip.isTop());
  panel().node("maxVip").setVisible(vip.isTop());
  if (vip.isTop()) return;
  panel().progress("exp_progress_frontground").setPercent(vip.percent());
  panel().text("pro_text", fmt::format("{}/{}", vip.paid, vip.need));
  panel().text("recharge_txt", fmt::format("再充值 {} 元宝,即可到达", shortNumber(vip.missing())));
  const Node& sentence = panel().node("recharge_txt");
  Sprite& next = panel().sprite("next_vip");
  next.setPicture(fmt::format("UIVipInfo/vip_{}.png", vip.level + 1));
  next.setScale(0.8F);
  const float gap = 4 + next.size().width * next.scale().x / 2;
  next.setPosition(sentence.position() + Vec2{sentence.size().width + gap, 0});
}

void VipView::showGift() {
  const auto icons = std::make_shared<Node>();
  int index = 0;
  for (const ItemRef& gift : DataManager::getVipGiftByVipLevel(DataManager::getVipLevel())) {
    const auto row = static_cast<float>(index / 2);
    const auto icon =
        icons->put<ToolIcon>({giftColumns[index % 2], firstRow - row * betweenRows}, 0, gift);
    icon->setIconColor(giftFrame);
    icon->setIconColorBG(giftFrame);
    icon->setToolNumText(shortNumber(gift.count));
    icon->showInfoByClick();
    ++index;
  }
  panel().setChild("gift", icons, 1);
}

void VipView::showGiftState() {
  const bool claimed = DataManager::getVipData() == VipGift::claimed;
  panel().node("received").setVisible(claimed);
  panel().node("receive").setVisible(!claimed);
  panel().node("receive_btn").setVisible(!claimed);
}

void VipView::turn(int levels) {
  constexpr int pages = topVipLevel + 1;
  shownLevel_ = (shownLevel_ + levels + pages) % pages;
  panel().sprite("title").setPicture(fmt::format("UIVipInfo/vip_{}.png", shownLevel_));
  const auto list = std::make_shared<TextColumn>(privileges);
  const auto words =
      std::make_shared<Sprite>(fmt::format("UIVipInfo/vip_desc_{}.png", shownLevel_));
  words->setAnchor({0, 1});
  list->put(words, {16, 0});
  list->goOn(words->size().height);
  panel().setChild("privileges", list, 1);
}

}  // namespace client
