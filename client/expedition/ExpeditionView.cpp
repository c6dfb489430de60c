#include "client/expedition/ExpeditionView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/components/HeroPictures.h"
#include "client/components/Toast.h"
#include "client/core/Alert.h"
#include "client/core/Covers.h"
#include "client/events/ExpeditionEvents.h"
#include "client/store/Expedition.h"
#include "client/store/Profile.h"
#include "client/store/Vip.h"
#include "engine/controls/ScrollArea.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

struct Camp {
  Vec2 place, box;
  int boxType;
};
// On the map, from its lower left corner.
constexpr std::array<Camp, expeditionCamps> camps{{{{147, 258}, {232, 200}, 1},
                                                   {{317, 142}, {406, 190}, 1},
                                                   {{425, 268}, {461, 156}, 2},
                                                   {{537, 85}, {615, 138}, 1},
                                                   {{613, 230}, {739, 255}, 1},
                                                   {{865, 280}, {837, 218}, 2},
                                                   {{928, 156}, {1027, 113}, 1},
                                                   {{1125, 190}, {1205, 220}, 1},
                                                   {{1245, 270}, {1350, 290}, 2},
                                                   {{1401, 204}, {1513, 270}, 1},
                                                   {{1625, 276}, {1612, 188}, 1},
                                                   {{1719, 140}, {1804, 208}, 2},
                                                   {{1849, 276}, {1933, 233}, 1},
                                                   {{2017, 190}, {2100, 213}, 1},
                                                   {{2133, 275}, {2283, 142}, 3}}};

constexpr Vec2 windowPlace{10, 12};
constexpr Size window{780, 394}, map{2440, 394};
constexpr Rect grip{30, 10, 740, 374};  // where a finger takes hold of the map
constexpr float partWidth = 610;
constexpr float campInWindow = 400;  // where the newest camp stands at first
constexpr Vec2 graveAbove{0, 38};
constexpr Rect figureBox{-30, 0, 60, 75};  // on its camp
constexpr float figureScale = 0.4F, fogBehindCamp = 30, fogStretch = 2;
constexpr int campZ = 1, fogZ = 50;

const Camp& campAt(int number) { return camps.at(static_cast<std::size_t>(number) - 1); }

std::shared_ptr<GameButton> makeButton(const std::string& picture, Vec2 place) {
  auto button = std::make_shared<GameButton>(Button::Pictures{picture, "", ""});
  button->setPosition(place);
  button->setScroll(Button::Axis::horizontal);
  addPressEffect(*button);
  return button;
}

std::shared_ptr<Node> makeCamp(int number, const ExpeditionStateRecord& march) {
  const auto camp = makeButton("UIExpedition/pos_base.png", campAt(number).place);
  camp->setName(fmt::format("camp {}", number));
  const bool waits = number == march.index && boxOf(march) == CampBox::locked;
  if (waits) {
    const auto figure = camp->add<NpcBone>(march.bone);
    figure->setScale(figureScale);
    figure->setFlippedX(true);
    leadsTo(*camp, {Events::Expedition_Controller_MonsterEmbattleView_Show, {march.exId}});
    // One taps the figure as well as what it stands on.
    camp->touch()->inside = [stone = camp->touch()->inside](Vec2 at) {
      return stone(at) || figureBox.contains(at);
    };
  } else {
    camp->put<Sprite>(graveAbove, 0, "UIExpedition/tombstone.png");
    camp->setEnabled(false);
  }
  return camp;
}

std::shared_ptr<Node> makeBox(int number, const ExpeditionStateRecord& march) {
  const int type = campAt(number).boxType;
  const CampBox state = number < march.index ? CampBox::claimed : boxOf(march);
  const auto box = makeButton(
      fmt::format("UIExpedition/box_{}_{}.png", type, static_cast<int>(state)), campAt(number).box);
  box->setName(fmt::format("box {}", number));
  box->onTap([=, id = march.exId] {
    dispatchEvent(Events::Expedition_Controller_BoxAwardView_Show, {state, number, type, id});
  });
  return box;
}

// The map keeps to the finger and stays where it is let go.
void followFinger(ScrollArea& area) {
  area.setDraggable(false);
  const auto from = std::make_shared<float>();
  area.content().setTouch({.handle = [&area, from](const Touch& touch) {
    if (touch.phase == TouchPhase::began) *from = area.offset().x;
    if (touch.phase == TouchPhase::moved) area.setOffset({*from + touch.at.x - touch.start.x, 0});
    return grip.contains(touch.start);
  }});
}

int resetsAllowed() {
  return DataManager::getExpeditionResetTimesByLevel(DataManager::getVipLevel());
}

}  // namespace

ExpeditionView::ExpeditionView()
    : View("ExpeditionView", "expedition.ExpeditionUI", ViewType::panel) {}

void ExpeditionView::initUI() {
  bindBack(panel().button("back_btn"));
  leadsTo(panel().button("rule_btn"), Events::Expedition_Controller_CheckRuleView_Show);
  leadsTo(panel().button("shop_btn"), Events::Expedition_Controller_ExchangeAwardView_Show);
  panel().button("reset_btn").onTap([this] { reset(); });
}

void ExpeditionView::update() {
  showMap();
  showResets();
}

void ExpeditionView::showMap() {
  ExpeditionStateRecord march = DataManager::getExpeditionData();
  march.index = std::clamp(march.index, 1, expeditionCamps);
  const auto area = std::make_shared<ScrollArea>(window, ScrollArea::Axis::horizontal);
  area->setPosition(windowPlace);
  area->setBounce(false);
  area->setFading(false);
  area->setContentSize(map);
  followFinger(*area);
  Node& ground = area->content();
  for (int part = 1; part <= 4; ++part)
    ground
        .put<Sprite>({partWidth * static_cast<float>(part - 1), 0}, 0,
                     part == 1 ? "UIExpedition/scroll_bg.png"
                               : fmt::format("UIExpedition/scroll_bg_{}.png", part))
        ->setAnchor({0, 0});
  for (int number = 1; number <= march.index; ++number) {
    ground.addChild(makeCamp(number, march), campZ);
    ground.addChild(makeBox(number, march), campZ);
  }
  const float newest = campAt(march.index).place.x;
  const auto fog = ground.put<Sprite>({newest + fogBehindCamp, 0}, fogZ, "UIExpedition/fog.png");
  fog->setAnchor({0, 0});
  fog->setScale({fogStretch, 1});
  area->setOffset({campInWindow - newest, 0});
  panel().setChild("map", area, 1);
}

void ExpeditionView::showResets() {
  const int used = DataManager::getExpeditionResetTimes();
  panel().node("free").setVisible(used == 0);
  panel().node("left").setVisible(used > 0);
  panel().text("times", std::to_string(used > 0 ? std::max(0, resetsAllowed() - used) : 1));
}

void ExpeditionView::reset() {
  const int used = DataManager::getExpeditionResetTimes();
  if (used >= resetsAllowed()) return Tips("今日重置次数已用尽");
  if (used == 0) return beginAnew();
  confirm(fmt::format("您今天的免费次数已用完，是否花费{}元宝继续重置？", expeditionResetPrice),
          panel().bind([this] { beginAnew(); }));
}

void ExpeditionView::beginAnew() {
  coverTouches(panel());
  dispatchEvent(Events::Expedition_Controller_ExpeditionProxy_StarAgain);
}

void ExpeditionView::removeCover() { uncoverTouches(panel()); }

}  // namespace client
