/*
 * Draws the bowls, decides whether a tap may open one, and plays what was gained. The view keeps
 * its own copy of prices, gains and uses: update replaces it, updateData patches it after an
 * opening, and showBowls draws the list from it. Money comes from DataManager each time. A tap
 * either sends the exchange event or opens the note that says why not.
 */
#include "client/cornucopia/CornucopiaView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ScrollGridView.h"
#include "client/components/StrokeLabel.h"
#include "client/components/Toast.h"
#include "client/core/Readable.h"
#include "client/events/RechargeEvents.h"
#include "client/motion/ActionTable.h"
#include "client/motion/Frame.h"
#include "client/store/Profile.h"
#include "client/store/Vip.h"

namespace client {
namespace {

// Belongs to the bowl whose number is 1; floatUp moves right from here by the spacing below.
constexpr Vec2 floatFrom{100, 290};  // of the first bowl
constexpr float betweenBowls = 180;

const char* iconOf(Bowl bowl) {
  switch (bowl) {
    case Bowl::copper:
      return "UICommon/icon_coin_30_30.png";
    case Bowl::martialSouls:
      return "UICommon/icon_soul_30_30.png";
    case Bowl::pills:
      return "UICommon/icon_pill_30_30.png";
    default:
      return "UICommon/icon_power_30_30.png";
  }
}

std::shared_ptr<StrokeLabel> amount(std::int64_t number) {
  return createStrokeLabel(fmt::to_string(number),
                           {.size = 18, .color = white, .align = Align::left});
}

// Makes a cell show its lock alone; showBowls returns straight after it, so the hidden texts are
// not filled.
void showClosed(ScrollItem& cell) {
  for (const char* part :
       {"name_bg", "name", "light", "pot", "reward_bg", "reward", "cost", "cost_icon", "surplus"})
    cell.node(part).setVisible(false);
  cell.node("lock").setVisible(true);
}

}  // namespace

// --- BowlNoteView

BowlNoteView::BowlNoteView() : View("BowlNoteView", "cornucopia.BowlNoteUI", ViewType::dialog) {
  manner_.popIn = true;
}

void BowlNoteView::initUI() {
  bindClose(panel().button("close_btn"));
  bindClose(panel().button("recharge_btn"),
            [] { dispatchEvent(Events::Recharge_Controller_RechargeView_Show); });
}

void BowlNoteView::update(const std::string& message) {
  // `message` is the path of a picture, not a text to show.
  panel().sprite("message").setPicture(message);
}

// --- CornucopiaView

CornucopiaView::CornucopiaView()
    : View("CornucopiaView", "cornucopia.CornucopiaUI", ViewType::panel) {}

void CornucopiaView::initUI() {
  bindBack(panel().button("back_btn"));
  // Money is known already, so it appears before the bowls' answer arrives.
  showMoney();
}

void CornucopiaView::showMoney() {
  // shortNumber shortens from 200000 on with its usual limit: 150000 stands in full, 250000 as
  // "25W".
  panel().text("gold_txt", shortNumber(DataManager::getUserInfoGold()));
  panel().text("copper_txt", shortNumber(DataManager::getUserInfoSilver()));
  panel().text("soul_txt", shortNumber(DataManager::getUserInfoSoul()));
  panel().text("mingwen_txt", shortNumber(DataManager::getGoldenPills()));
}

void CornucopiaView::update(const Bowls& bowls) {
  bowls_ = bowls;
  showMoney();
  showBowls();
}

int CornucopiaView::usesLeft(Bowl bowl) const {
  // A bowl without an entry has not been used. The result can fall below zero, for instance -1
  // with a limit of 3 and 4 uses, so showBowls raises it to 0 and tap asks for more than 0.
  const auto uses = std::ranges::find(bowls_.uses, bowl, &BowlUses::type);
  const int used = uses == bowls_.uses.end() ? 0 : uses->times;
  return DataManager::getVipByLevel(DataManager::getVipLevel()).buyTreasureTimesLimit - used;
}

void CornucopiaView::showBowls() {
  // Fills the whole list again from `bowls_`, so a change there must be followed by this call to
  // be seen.
  panel().list().fill(
      std::vector{Bowl::copper, Bowl::martialSouls, Bowl::pills, Bowl::essence},
      [this](ScrollItem& cell, Bowl bowl) {
        const int number = static_cast<int>(bowl);
        cell.sprite("item_bg").setPicture(fmt::format("UICornucopia/item_bg_{}.png", number));
        if (bowl == Bowl::essence) return showClosed(cell);
        cell.sprite("name").setPicture(fmt::format("UICornucopia/cor_txt_{}.png", number));
        cell.sprite("reward_bg").setPicture(fmt::format("UICornucopia/txt_colorbg_{}.png", number));
        cell.sprite("pot").setPicture(fmt::format("UICornucopia/pot_{}.png", number));
        cell.sprite("reward").setPicture(iconOf(bowl));
        cell.text("cost_txt", fmt::to_string(bowls_.prices.of(bowl)));
        // Gains are shortened sooner than money: 150000 is "15W" here.
        cell.text("gain_txt", shortCount(bowls_.gains.of(bowl)));
        cell.text("times_txt", fmt::to_string(std::max(0, usesLeft(bowl))));
      },
      [this](ScrollItem&, Bowl bowl, Vec2) { tap(bowl); });
  panel().list().area().setDraggable(false);  // all four fit
}

void CornucopiaView::tap(Bowl bowl) {
  if (bowl == Bowl::essence) return Tips("暂未开放！请耐心等候");
  // The price on display is the one checked and sent on; the proxy later books that same amount.
  const std::int64_t price = bowls_.prices.of(bowl);
  const bool poor = DataManager::getUserInfoGold() < price;
  if (!poor && usesLeft(bowl) > 0)
    return dispatchEvent(Events::Cornucopia_Controller_CornucopiaView_Exchange, {bowl, price});
  note_.Show();
  // Lack of money comes first: a player who has neither the money nor uses left sees the money
  // warning.
  note_.update(poor ? "UICornucopia/warn.png" : "UICornucopia/tips_vip_txt.png");
}

void CornucopiaView::updateData(Bowl bowl, const BowlOpened& opened) {
  // The reply brings the next price and gain, and the use is counted here, so the list is right
  // without asking the server again.
  bowls_.prices.of(bowl) = opened.nextPrice;
  bowls_.gains.of(bowl) = opened.nextGain;
  const auto uses = std::ranges::find(bowls_.uses, bowl, &BowlUses::type);
  if (uses == bowls_.uses.end()) {
    // The first use of a bowl that the server listed no uses for.
    bowls_.uses.push_back({bowl, 1});
  } else {
    ++uses->times;
  }
  showMoney();
  showBowls();
  // A plain gain has times 1 and gets no board, just the floating amount.
  if (opened.times != 1) showTimes(bowl, opened);
  floatUp(bowl, opened.gained);
}

// A board comes up from below, a stamp falls on it, and both fly off.
void CornucopiaView::showTimes(Bowl bowl, const BowlOpened& opened) {
  constexpr float below = -430;
  // Board and stamp hang on one node, so that a single motion carries both off and a single
  // removal takes both away.
  const auto whole = panel().put<Node>({400, 240}, 10);
  const auto board = whole->put<Node>({0, below}, 0);
  board->add<Sprite>("UICornucopia/reward_bg.png");
  board->put<Sprite>({-78, 0}, 1, "UICornucopia/gain.png");
  board->put<Sprite>({-24, 0}, 1, iconOf(bowl));
  const auto gained = amount(opened.gained);
  gained->setPosition({0, 0});
  board->addChild(gained, 1);
  board->run(motion("UI_WinFrame_Action"));
  board->run(sequence({delay(27 * frame), motion("UI_WinFrameScale_Action")}));

  // Only 4 has a picture of its own; other values reaching this point show the double one.
  const auto stamp = whole->put<Sprite>(
      {0, 60}, 1, opened.times == 4 ? "UICornucopia/quadruple.png" : "UICornucopia/double.png");
  stamp->setScale(3);
  // Hidden for the first 20 frames, so that the stamp at three times its size is not seen waiting
  // over the board.
  stamp->run(sequence({hide(), delay(20 * frame), show(), motion("UI_Sheng_Action_1")}));
  // The 1 is added to the delay itself, not to the number of frames.
  whole->run(sequence({delay(20 * frame + 1), motion("MoveOut")}));
  // Runs beside the motion above, not after it: the removal is timed from the start, at 60 frames,
  // so a change to one delay may call for a change to the other.
  whole->run(sequence({delay(60 * frame), removeSelf()}));
}

void CornucopiaView::floatUp(Bowl bowl, std::int64_t gained) {
  // Numbers start at 1, hence the -1: bowl 3 floats from x = 100 + 2 * 180 = 460.
  const Vec2 at =
      floatFrom + Vec2{betweenBowls * static_cast<float>(static_cast<int>(bowl) - 1), 0};
  const Action rise = sequence({motion("UpScaleFadeOut"), removeSelf()});
  // Depth 11 keeps icon and amount above the board of showTimes, which lies at 10.
  panel().put<Sprite>(at, 11, iconOf(bowl))->run(rise);
  const auto text = amount(gained);
  text->setPosition(at + Vec2{22, 0});
  panel().addChild(text, 11);
  // Icon and amount run the same motion from the same moment, so they rise together, and each
  // removes itself at the end.
  text->run(rise);
}

}  // namespace client
