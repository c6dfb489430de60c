#include "client/warn/WarnController.h"

#include <algorithm>
#include <map>

#include "client/components/GameButton.h"
#include "client/core/ConfigManager.h"
#include "client/core/FeatureEvents.h"
#include "client/core/UIPanel.h"
#include "client/core/UIUtils.h"
#include "client/tables/StaticData.h"
#include "engine/base/Text.h"
#include "engine/controls/ScrollArea.h"

namespace client {
namespace {

// Closes first: what the button does may open the same dialog again.
std::function<void()> closeThen(View& view, std::function<void()> action) {
  return [&view, action = std::move(action)] {
    const auto then = action;
    view.Close();
    if (then) then();
  };
}

}  // namespace

WarnView::WarnView() : View("WarnView", "warn.WarnUI", ViewType::warn) {
  manner_.popIn = true;
}

void WarnView::update(const WarnRecord& record) {
  panel().text("msg", record.msg);
  panel().button("sure_btn").onTap(closeThen(*this, record.callback));
  panel().button("close_btn").onTap(closeThen(*this, record.closeCallback));
}

ConsumeWarnView::ConsumeWarnView()
    : View("ConsumeWarnView", "warn.ConsumeWarnUI", ViewType::dialog) {
  manner_.popIn = true;
}

void ConsumeWarnView::update(const ConsumeWarnRecord& record) {
  panel().text("msg", record.msg);
  panel().button("sure_btn").onTap(closeThen(*this, record.callback));
  panel().button("cancel_btn").onTap(closeThen(*this, record.cancelCallback));
}

MessageTipView::MessageTipView() : View("MessageTipView", "warn.MessageTipUI", ViewType::dialog) {
  manner_.popIn = true;
}

void MessageTipView::update(const MessageTipRecord& record) {
  panel().text("msg", record.tip);
  panel().holder("confirm_btn").label->setText(record.confirm.label);
  panel().holder("cancel_btn").label->setText(record.cancel.label);
  panel().button("confirm_btn").onTap(closeThen(*this, record.confirm.onClick));
  panel().button("cancel_btn").onTap(closeThen(*this, record.cancel.onClick));
}

CommonTipsView::CommonTipsView() : View("CommonTipsView", "warn.CommonTipsUI", ViewType::warn) {
  manner_.popIn = true;
}

void CommonTipsView::initUI() {
  bindClose(panel().button("close_btn"));
  left_.reset();
  right_.reset();
}

void CommonTipsView::update(const CommonTipsRecord& record) {
  using Kind = CommonTipsRecord::ViewType;
  static const std::map<Kind, const char*> words = {
      {Kind::cost, "UIButton/btn_txt_buy_56_24.png"},
      {Kind::confirm, "UIButton/btn_txt_sure_56_26.png"},
      {Kind::recharge, "UIButton/recharge_83_24.png"},
      {Kind::breakThrough, "UIStoneShop/break.png"}};
  panel().text("msg", record.labelString);
  const auto place = [this](std::shared_ptr<GameButton>& button, const char* text, float x,
                            std::function<void()> tap) {
    if (button) button->remove();
    button = createButton({"UIButton/blue_116_36_nor.png", "", ""}, text, {0, 2}, std::move(tap));
    button->setPosition({x, 141});
    panel().addChild(button, 10);
  };
  place(left_, words.at(record.viewType), 316,
        closeThen(*this, [left = record.left] { left.send(); }));
  place(right_, "UIButton/btn_txt_cancel_56_24.png", 484, [this, right = record.right] {
    if (right) return right->send();
    Close();
  });
}

ReminderWarnView::ReminderWarnView()
    : View("ReminderWarnView", "warn.ReminderWarnUI", ViewType::dialog) {
  manner_.popIn = true;
}
void ReminderWarnView::initUI() {
  bindClose(panel().button("close_btn"));
}
void ReminderWarnView::update(std::string_view text, const Way& left, const Way& right) {
  panel().text("msg", text);
  const auto bind = [this](const char* name, const char* button, const Way& way) {
    panel().sprite(name).setPicture(way.picture);
    panel().button(button).onTap(closeThen(*this, [to = way.leadsTo] { to.send(); }));
  };
  bind("left", "left_btn", left);
  bind("right", "right_btn", right);
}

namespace {

// What the login sent as a notice takes the place of the shipped announcements.
std::vector<StaticNewsRecord> announcements() {
  const std::string title = ConfigManager::getLoginInfoText("title");
  const std::string notice = ConfigManager::getLoginInfoText("notice");
  if (!title.empty() || !notice.empty()) return {{1, title, notice}};
  return StaticDataManager::getLatestNews();
}

constexpr Size newsWindow{380, 240};

// A title above its paragraphs; returns the height.
float fillNews(Node& entry, const StaticNewsRecord& news) {
  float height = 12;
  auto paragraphs = engine::text::split(news.detail, "&");
  std::ranges::reverse(paragraphs);
  for (const std::string& paragraph : paragraphs) {
    const auto label = CreateLabel(paragraph, {.size = 16,
                                               .color = Color{76, 58, 47},
                                               .align = Align::left,
                                               .box = {newsWindow.width - 20, 0}});
    label->setAnchor({0, 0});
    label->setPosition({10, height});
    entry.addChild(label);
    height += label->size().height + 4;
  }
  const auto title =
      CreateLabel(news.title, {.size = 20, .color = Color{139, 45, 16}, .align = Align::center});
  title->setPosition({newsWindow.width / 2, height + title->size().height / 2 + 4});
  entry.addChild(title);
  return height + title->size().height + 10;
}

}  // namespace

LatestNewsView::LatestNewsView() : View("LatestNewsView", "warn.LatestNewsUI", ViewType::dialog) {
  manner_.popIn = true;
}
void LatestNewsView::initUI() {
  bindClose(panel().button("close_btn"));
}
void LatestNewsView::update() {
  if (const auto before = panel().child("news")) before->remove();
  const auto list = panel().add<ScrollArea>(newsWindow, ScrollArea::Axis::vertical);
  list->setName("news");
  list->setPosition({210, 106});
  float total = 0;
  auto entries = announcements();
  std::ranges::reverse(entries);
  for (const StaticNewsRecord& news : entries) {
    const auto entry = list->content().add<Node>();
    entry->setPosition({0, total});
    total += fillNews(*entry, news);
  }
  list->setContentSize({newsWindow.width, total});
  list->showStart();
}

void WarnController::initListeners() {
  addEventListener(Events::Warn_Controller_CommonTipsView_Show, &WarnController::showCommonTips);
  addEventListener(Events::Warn_Controller_HeroBagReminder_Show,
                   &WarnController::showHeroBagReminder);
  addEventListener(Events::Warn_Controller_EquipBagReminder_Show,
                   &WarnController::showEquipBagReminder);
  addEventListener(Events::Warn_Controller_LatestNewsView_Show,
                   &WarnController::showLatestNewsView);
  addEventListener(Events::Warn_Controller_MessageTipView_Show,
                   &WarnController::showMessageTipView);
  addEventListener(Events::Warn_Controller_WarnView_Show, &WarnController::showWarnView);
  addEventListener(Events::Warn_Controller_ConsumeWarnView_Show,
                   &WarnController::showConsumeWarnView);
}

void WarnController::showWarnView(const WarnRecord& record) {
  warn_.Show();
  warn_.update(record);
}

void WarnController::showConsumeWarnView(const ConsumeWarnRecord& record) {
  consume_.Show();
  consume_.update(record);
}

void WarnController::showMessageTipView(const MessageTipRecord& record) {
  messageTip_.Show();
  messageTip_.update(record);
}

void WarnController::showCommonTips(const CommonTipsRecord& record) {
  commonTips_.Show();
  commonTips_.update(record);
}

void WarnController::showHeroBagReminder() {
  constexpr int heroBagExtension = 101;
  reminder_.Show();
  reminder_.update("您的武将背包数量已到达上限",
                   {"UIButton/goto_resolve.png", Events::Hero_Controller_HeroSell_Show},
                   {"UIButton/bag_extension.png",
                    {Events::Mall_Controller_MallPopupView_Show, heroBagExtension}});
}

void WarnController::showEquipBagReminder() {
  constexpr int equipBagExtension = 102;
  reminder_.Show();
  reminder_.update("您的装备背包数量已到达上限",
                   {"UIButton/gotosell.png", Events::Bag_Controller_BagSellView_Show},
                   {"UIButton/bag_extension.png",
                    {Events::Mall_Controller_MallPopupView_Show, equipBagExtension}});
}

void WarnController::showLatestNewsView() {
  news_.Show();
  news_.update();
}

}  // namespace client
