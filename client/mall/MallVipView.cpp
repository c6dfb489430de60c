#include "client/mall/MallVipView.h"

#include <fmt/format.h>

#include "client/components/HeroPictures.h"
#include "client/components/ItemIcon.h"
#include "client/components/Pagers.h"
#include "client/core/Readable.h"
#include "client/events/MallEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/store/Payments.h"
#include "client/store/Profile.h"
#include "client/store/Vip.h"

namespace client {
namespace {

constexpr Size page{720, 186};
constexpr Vec2 pagesAt{40, 124}, levelAt{66, 93}, wordsAt{420, 93};
constexpr Color ink{72, 47, 0};
constexpr float giftsAround = 330, betweenGifts = 100, iconsAt = 80, namesAt = 36;

std::shared_ptr<Node> pageOf(int level) {
  const auto ground = std::make_shared<Sprite>("UIVipInfo/bg_vip1.png");
  ground->put<Sprite>(levelAt, 1, fmt::format("UIVipInfo/vip_{}.png", level));
  ground->put<Sprite>(wordsAt, 1, fmt::format("UIVipInfo/vip_text_{}.png", level));
  return ground;
}

}  // namespace

MallVipView::MallVipView() : View("MallVipView", "mall.MallVipUI", ViewType::panel) {}

void MallVipView::initUI() {
  bindBack(panel().button("back_btn"));
  leadsTo(panel().button("activity_btn"), Events::Recharge_Controller_RechargeView_Show);
  leadsTo(panel().button("get_btn"), Events::Mall_Controller_MallProxy_Receivegift);
}

void MallVipView::update() {
  showLevels();
  refresh();
}

void MallVipView::refresh() {
  showProgress();
  showGift();
  showGiftState();
}

void MallVipView::showProgress() {
  const VipProgress vip = vipProgress(DataManager::getVipLevel(), DataManager::getPayAmount());
  panel().sprite("badge").setPicture(fmt::format("UIVipInfo/vip_bg_{}.png", vip.level));
  for (const char* part : {"exp_progress", "exp_progress_frontground", "vip_text", "word", "word_1",
                           "word_2", "detail"})
    panel().node(part).setVisible(!vip.isTop());
  panel().node("maxVip").setVisible(vip.isTop());
  if (vip.isTop()) return;
  panel().progress("exp_progress_frontground").setPercent(vip.percent());
  panel().text("vip_text", shortCount(vip.paid) + "/" + shortCount(vip.need));
  panel().text("word_1", shortCount(vip.missing()));
  panel().text("word_2", fmt::format("VIP{}", vip.level + 1));
}

void MallVipView::showLevels() {
  PageScrollView::Items pages;
  for (int level = 0; level <= topVipLevel; ++level) pages.push_back(pageOf(level));
  const float border = (page.width - pages.front()->size().width) / 2;
  const auto view = std::make_shared<PageScrollView>(
      PageScrollView::Look{
          .size = page, .off = {border, 0}, .page = DataManager::getVipLevel() + 1},
      std::move(pages));
  view->setPosition(pagesAt);
  panel().setChild("levels", view, 1);
}

void MallVipView::showGift() {
  const auto icons = std::make_shared<Node>();
  const auto gifts = DataManager::getVipGiftByVipLevel(DataManager::getVipLevel());
  float x = giftsAround - (static_cast<float>(gifts.size()) - 1) / 2 * betweenGifts;
  for (const ItemRef& gift : gifts) {
    const auto icon = icons->put<GameIcon>({x, iconsAt}, 0, gift);
    icon->setScale(0.75F);
    const int quality = icon->data().color;
    icons->put<StrokeLabel>(
        {x, namesAt}, 0, icon->data().name,
        TextOptions{
            .size = 14, .color = quality ? nameColor(quality) : ink, .align = Align::center});
    x += betweenGifts;
  }
  panel().setChild("gift", icons, 1);
}

void MallVipView::showGiftState() {
  const bool claimed = DataManager::getVipData() == VipGift::claimed;
  panel().node("received").setVisible(claimed);
  panel().node("get").setVisible(!claimed);
  panel().node("get_btn").setVisible(!claimed);
}

}  // namespace client
