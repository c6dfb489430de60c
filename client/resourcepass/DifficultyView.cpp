#include "client/resourcepass/DifficultyView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/resourcepass/DungeonWords.h"
#include "client/store/CampaignMaps.h"
#include "client/store/Profile.h"

namespace client {
namespace {

struct Look {
  Color color;
  const char* amount;
};
constexpr std::array looks{Look{{255, 255, 255}, "少量"}, Look{{47, 174, 255}, "中量"},
                           Look{{228, 0, 255}, "大量"}, Look{{255, 105, 0}, "海量"}};

int levelOf(int dungeon, int difficulty) {
  const auto* row = DataManager::getResourceDifInfo(dungeon, difficulty);
  return row ? row->power : 0;
}

}  // namespace

DifficultyView::DifficultyView()
    : View("ChoseDifficultyView", "resourcepass.ChoseDifficultyUI", ViewType::dialog) {
  manner_.popIn = true;
}

void DifficultyView::initUI() {
  bindClose(panel().button("back_btn"));
  panel().button("add_btn").onTap([this] { offerMore(); });
  panel().node("time_bg").setTouch({.handle = [this](const Touch& touch) {
    if (touch.phase == TouchPhase::began) offerMore();
    return true;
  }});
}

void DifficultyView::update(int dungeon, const DungeonEntry& entry) {
  dungeon_ = dungeon;
  entry_ = entry;
  panel().sprite("title").setPicture(dungeonTitle(dungeon));
  panel().sprite("detail").setPicture(
      fmt::format("UIResourcePass/pass_detail_{}.png", dungeon % 2));
  showAttempts();
  panel().list().fill(static_cast<int>(looks.size()),
                      [this](ScrollItem& row) { showRow(row, row.index); });
}

void DifficultyView::showBought(int limit, int price) {
  entry_.attempts.limit = limit;
  entry_.price = price;
  showAttempts();
}

void DifficultyView::showAttempts() {
  panel().text("time", std::to_string(entry_.attempts.left()));
}

void DifficultyView::showRow(ScrollItem& row, int difficulty) {
  const Look& look = looks.at(static_cast<std::size_t>(difficulty) - 1);
  const int level = levelOf(dungeon_, difficulty);
  const bool isOpen = DataManager::getUserLevel() >= level;
  row.sprite("level").setPicture(isOpen ? fmt::format("UIResourcePass/hardlevel_{}.png", difficulty)
                                        : "UIResourcePass/lock_pic.png");
  row.text("power_word", fmt::format("进入等级：{}", level));
  row.text("award_word", fmt::format("奖励：{}{}", look.amount, dungeonReward(dungeon_)));
  for (const char* line : {"power_word", "award_word"}) row.textColor(line, look.color);
  const bool goesOn = isOpen && hasBegun(difficulty);
  row.node("enter").setVisible(!goesOn);
  row.node("enter_btn").setVisible(!goesOn);
  row.node("continue").setVisible(goesOn);
  row.node("continue_btn").setVisible(goesOn);
  row.button("enter_btn").setEnabled(isOpen);
  for (const char* button : {"enter_btn", "continue_btn"})
    row.button(button).onTap([this, difficulty] { enter(difficulty); });
}

bool DifficultyView::hasBegun(int difficulty) const {
  return std::ranges::find(entry_.attempts.begun, difficulty) != entry_.attempts.begun.end();
}

void DifficultyView::enter(int difficulty) {
  if (entry_.attempts.left() > 0 || hasBegun(difficulty))
    return dispatchEvent(Events::ResourcePass_Controller_PassMapView_Show, {dungeon_, difficulty});
  offerAttempt({.callback = panel().bind([this] { buy(); }),  // if the server sells another one
                .surePicture = "UIButton/btn_txt_sure_56_26.png",
                .cancelPicture = "UIButton/btn_txt_cancel_56_24.png"});
}

void DifficultyView::offerMore() {
  offerAttempt({.callback = panel().bind([this] {
    if (entry_.attempts.limit >= DungeonAttempts::most) return Tips("今天购买次数已达到上限");
    buy();
  })});
}

void DifficultyView::offerAttempt(ConsumeWarnRecord question) const {
  question.msg = fmt::format("  是否花费{}元宝购买一次挑战机会", entry_.price);
  dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show, question);
}

void DifficultyView::buy() const {
  dispatchEvent(Events::ResourcePass_Controller_ResourcePassProxy_BuyTimes, {dungeon_});
}

}  // namespace client
