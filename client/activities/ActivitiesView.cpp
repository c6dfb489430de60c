#include "client/activities/ActivitiesView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/components/Choices.h"
#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/TextColumn.h"
#include "client/components/Ticker.h"
#include "client/core/ItemInfo.h"
#include "client/core/Readable.h"
#include "client/core/Taps.h"
#include "client/events/ActivitiesEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/store/Festivities.h"
#include "client/store/Items.h"

namespace client {
namespace {

enum EventId {
  firstRecharge = 5,
  singleRecharge = 8,
  totalRecharge = 9,
  prizeDraw = 33,
  firstSpending = 41,
  lastSpending = 44
};
// All that have a page, in the order of their tabs.
constexpr std::array<int, 15> knownEvents = {firstRecharge,
                                             totalRecharge,
                                             singleRecharge,
                                             prizeDraw,
                                             34,
                                             35,
                                             36,
                                             37,
                                             38,
                                             firstSpending,
                                             42,
                                             43,
                                             lastSpending,
                                             45,
                                             46};
constexpr bool isSpending(int event) { return event >= firstSpending && event <= lastSpending; }
constexpr bool hasGifts(int event) {
  return event == firstRecharge || event == singleRecharge || event == totalRecharge ||
         event == prizeDraw || isSpending(event);
}

constexpr Rect tabWindow{20, 38, 200, 356}, marqueeWindow{252, 367, 312, 30},
    textWindow{233, 272, 540, 96};
constexpr float betweenTabs = 56;  // the seventh peeps in
constexpr float firstIcon = 70, betweenIcons = 98, iconHeight = 62, iconScale = 0.8F;
constexpr int largePicture = 11201;  // would fill its frame

std::vector<int> eventsOn() {
  std::vector<int> events;
  for (const int event : knownEvents)
    if (DataManager::getSystemActivityListItemById(event)) events.push_back(event);
  return events;
}

SystemActivityRecord recordOf(int event) {
  const auto* record = DataManager::getSystemActivityListItemById(event);
  SystemActivityRecord found = record ? *record : SystemActivityRecord{};
  const auto otherwise = [](std::string& text, const char* usual) {
    if (text.empty()) text = usual;
  };
  if (event == firstRecharge) {
    found.title = "超值首冲";
    found.tips = "888元礼包大放送，充值就给，走过路过不要错过！";
    found.describe = "首次充值100元宝以上即可获得价值888元大礼包";
  }
  otherwise(found.title, "精彩连连");
  otherwise(found.describe, "敬请期待");
  otherwise(found.date, "持续开放");
  return found;
}

// The line runs for as long as the screen is open.
std::shared_ptr<Node> makeMarquee(const std::string& text) {
  constexpr double seconds = 10;
  const auto window = std::make_shared<Ticker>(marqueeWindow);
  const auto line = window->content().put<StrokeLabel>({}, 0, text, TextOptions{.size = 20});
  const float width = line->size().width, right = marqueeWindow.width + width / 2;
  line->run(forever(sequence({engine::moveTo(0, {right, marqueeWindow.height / 2}),
                              engine::moveBy(seconds, {-(marqueeWindow.width + 2 * width), 0})})));
  return window;
}

std::shared_ptr<TextColumn> makeTexts(const SystemActivityRecord& event) {
  constexpr float line = 26, wide = 418;
  auto texts = std::make_shared<TextColumn>(textWindow);
  texts->onWood();
  const auto write = [&](const char* heading, const std::string& text) {
    const auto picture = std::make_shared<Sprite>(heading);
    texts->put(picture, {60, -13});
    const auto label = texts->write(text, {116, -4}, wide - 16);
    texts->goOn(std::max(line, label->size().height + 4));
  };
  write("UIActivities/act_name.png", event.title);
  write("UIActivities/act_time.png", event.date);
  write("UIActivities/act_rule.png", event.describe);
  return texts;
}

void addGift(ScrollItem& row, const ItemRef& gift, float x) {
  const auto icon = row.put<ToolIcon>({x, iconHeight}, 3, gift);
  icon->setToolNumText(shortCount(gift.count));
  icon->setName();
  if (const auto known = getToolsInfoByToolTypeAndId(gift);
      known && gift.type == ItemType::fragment)
    icon->setStar(known->star);
  if (gift.id == largePicture) icon->setImgScale(0.8F);
  icon->setScale(iconScale);
  onTap(*icon, [gift] { showRewardInfo(gift); });
}

void showRow(ScrollItem& row, const EventRow& event) {
  row.text("name", event.title);
  row.text("times", event.count);
  const bool claimed = event.state == ClaimState::claimed;
  row.node("received").setVisible(claimed);
  row.node("receive").setVisible(!claimed);
  row.node("receive_btn").setVisible(!claimed);
  row.sprite("receive").setPicture(event.draws ? "UIButton/choujiang.png"
                                               : "UIButton/recieve_word.png");
  row.button("receive_btn").setEnabled(event.state == ClaimState::claimable);
  row.button("receive_btn").onTap(event.claim);
  float x = firstIcon;
  for (const ItemRef& gift : event.gifts) {
    addGift(row, gift, x);
    x += betweenIcons;
  }
}

}  // namespace

ActivitiesView::ActivitiesView()
    : View("ActivitiesView", "activities.ActivitiesUI", ViewType::panel) {}

void ActivitiesView::initUI() {
  bindBack(panel().button("back_btn"));
  leadsTo(panel().button("recharge_btn"), Events::Recharge_Controller_RechargeView_Show);
  addTabs();
}

void ActivitiesView::addTabs() {
  events_ = eventsOn();
  panel().setChild("tabs", nullptr);
  if (events_.empty()) return choose(0);
  ChoiceLook look{.num = static_cast<int>(events_.size()),
                  .offset = betweenTabs,
                  .normal = "UIButton/btn_194_50_nor.png",
                  .select = "UIButton/btn_194_50.png",
                  .txtOffset = 14};
  for (const int event : events_) look.txt.push_back(fmt::format("UIActivities/pic_{}.png", event));
  const auto tabs = std::make_shared<SingleButton>(
      ChoiceWindow{.view = {tabWindow.width, tabWindow.height}, .start = {100, 28}}, look,
      [this](int tab) { choose(events_.at(static_cast<std::size_t>(tab) - 1)); });
  tabs->setPosition({tabWindow.x, tabWindow.y});
  panel().setChild("tabs", tabs);
}

void ActivitiesView::update() {
  draws_.ask();
  showRows();
}

void ActivitiesView::dispose() {
  left_.release();
  draws_.ask();
}

void ActivitiesView::reload() {
  if (events_ == eventsOn()) return choose(event_);
  addTabs();
}

void ActivitiesView::choose(int event) {
  event_ = event;
  const SystemActivityRecord record = recordOf(event);
  panel().setChild("marquee", makeMarquee(record.tips), 2);
  panel().setChild("texts", makeTexts(record), 2);
  countDown(event == firstRecharge ? 0 : record.endTime);
  panel().list().area().showStart();
  showRows();
  if (event == totalRecharge)
    dispatchEvent(Events::Activities_Controller_ActivitiesView_getTotalRecharge);
  if (event == singleRecharge)
    dispatchEvent(Events::Activities_Controller_ActivitiesView_getOnceAwardData);
  if (event == prizeDraw) dispatchEvent(Events::Activities_Controller_ActivitiesView_getJingxiData);
  if (isSpending(event))
    dispatchEvent(Events::Activities_Controller_ActivitiesView_getWasteActivity, {event});
}

void ActivitiesView::countDown(std::int64_t end) {
  left_.release();
  const auto write = [this](const std::string& text) { panel().text("dao", text); };
  panel().node("ddd").setVisible(end > 0);
  if (end <= 0) return write("");
  left_.create(write, end);
  left_.startTick();
}

void ActivitiesView::showRows() {
  panel().node("null").setVisible(event_ == 0);
  panel().node("scene").setVisible(event_ != 0 && !hasGifts(event_));
  panel().list().fill(rows(), showRow);
}

std::vector<EventRow> ActivitiesView::rows() {
  if (event_ == firstRecharge) return firstRechargeRows();
  if (event_ == totalRecharge) return totalRechargeRows();
  if (event_ == singleRecharge) return singleRechargeRows();
  if (event_ == prizeDraw) return draws_.rows();
  if (isSpending(event_)) return spendingRows(event_);
  return {};
}

}  // namespace client
