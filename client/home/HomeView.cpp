#include "client/home/HomeView.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "client/core/Config.h"
#include "client/core/Game.h"
#include "client/core/ItemInfo.h"
#include "client/core/Toast.h"
#include "client/core/Utils.h"
#include "client/events/ChatEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/OpenFeature.h"
#include "client/events/RechargeEvents.h"
#include "client/events/UserEvents.h"
#include "client/events/WarnEvents.h"
#include "client/motion/ActionSprite.h"
#include "engine/actions/Action.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr float buttonWidth = 66;
constexpr float tapSlack = 10;
constexpr double highlightSeconds = 0.2;
constexpr int firstFightGuide = 1;  // a step of the tutorial
constexpr int headerZ = 30, barZ = 29, hotAreaZ = 20, topRowZ = 98;
constexpr float townWidth = 1200;
const Rect powerArea{388, 435, 192, 45}, goldArea{668, 435, 132, 45};

std::string picture(const char* kind, int number) {
  return fmt::format("UIHome/{}_{}.png", kind, number);
}

// An effect of the town, which never ends.
void enliven(Node& place, int effectId, Vec2 at, int z) {
  ActionSprite effect(effectId, EffectTable::ui);
  effect.getSprite()->setPosition(at);
  place.addChild(effect.getSprite(), z);
  effect.setRepeatForever(true);
  effect.run();
}

void tellLocked(int level) { Tips(fmt::format("{}级开放", level)); }

}  // namespace

// --- HomeNode

HomeNode::HomeNode(const TownEntry& entry, int userLevel)
    : info(entry), open_(userLevel >= entry.level) {
  setPosition(entry.place);
  add<Sprite>(entry.picture ? picture("base", entry.picture) : entry.rock);
  if (entry.effect) enliven(*this, entry.effect, entry.effectPlace, 1);
  if (entry.picture == 0) return;
  if (open_) {
    const auto holder = createUIButton(
        {.pictures = {picture("normal", entry.picture), "", ""}, .position = entry.house});
    addChild(holder);
    house_ = holder->item;
    house_->setScroll(Button::Axis::horizontal);
    const auto plate = std::make_shared<Sprite>("UIHome/name_bg.png");
    const auto name = plate->add<Sprite>(picture("name", entry.picture));
    name->setPosition({plate->size().width / 2, plate->size().height / 2});
    addChild(plate, 6);
  } else {
    add<Sprite>(fmt::format("UIHome/level_{}.png", entry.level))->setPosition({0, 80});
  }
}

void HomeNode::highlight(bool on) {
  if (glow_) glow_->remove();
  glow_.reset();
  if (!on) return;
  glow_ = add<Sprite>(picture("select", info.picture));
  glow_->setPosition(info.house);
}

// --- The panel

HomeView::HomeView() : View("HomeView", "home.HomeUI", ViewType::panel) {}

void HomeView::initUI() {
  town_.clear();
  badges_.clear();
  upBar_.reset();
  leftBar_.reset();
  scroll_.reset();
  offset_ = -100;
  barsOut_ = reminding_ = false;
  userLevel_ = DataManager::getUserLevel();
  startHotAreas();
  buildBar(topButtons(), panel(), {750, 410}, {-buttonWidth, 0}, topRowZ, {14, 14});

  const auto glow = std::make_shared<Sprite>("UIHome/gold_light.png");
  glow->setPosition(panel().node("vicon").position());
  glow->run(forever(sequence({fadeIn(2.0 / 3), fadeOut(2.0 / 3)})));
  panel().addChild(glow, headerZ);
  shineOnGold();

  panel().button("circle_btn").onTap([this] { barsOut_ ? recoverButton() : popupButton(); });
  panel().button("head_bg_btn").onTap([] {
    dispatchEvent(Events::User_Controller_UserInfoView_Show);
  });
  panel().button("chat_btn").onTap([] { openFeature(Events::Chat_Controller_ChatView_Show); });
}

void HomeView::dispose() {
  town_.clear();
  badges_.clear();
  upBar_.reset();
  leftBar_.reset();
  scroll_.reset();
}

void HomeView::update() {
  panel();
  userLevel_ = DataManager::getUserLevel();
  fillHeader();
  if (!scroll_) buildTown();
  if (!upBar_) buildBars();
  dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, firstFightGuide);
  refreshMailStaus();
  clearNotification();
  receiveGiftRemind();
  checkGuide();
}

void HomeView::shineOnGold() {
  ActionSprite shine(16, EffectTable::ui);
  const auto sprite = shine.getSprite();
  sprite->setPosition(panel().node("vicon").position() + Vec2{0, 2});
  panel().addChild(sprite, headerZ);
  shine.setOnFinishedCallback([this, at = sprite.get()] {
    at->setVisible(false);
    at->run(sequence({delay(2), call([this] { shineOnGold(); }), removeSelf()}));
  });
  shine.run();
}

void HomeView::fillHeader() {
  const UserInfoRecord& user = DataManager::getUserInfo();
  UIPanel& p = panel();
  p.text("name", user.username.empty() ? " " : user.username);
  p.text("gold_txt", shortNumber(user.gold));
  p.text("copper_txt", shortNumber(user.copper));
  p.text("level", fmt::format("lv.{}", user.level));
  p.sprite("vip_img").setPicture(fmt::format("UIHome/v_{}.png", user.vipLevel));

  const std::int64_t start = StaticDataManager::getExpByUserLevel(user.level);
  const std::int64_t next = StaticDataManager::getExpByUserLevel(user.level + 1);
  const bool highest = next < 0;
  const auto share =
      highest        ? 100
      : next > start ? std::clamp<std::int64_t>((user.exp - start) * 100 / (next - start), 0, 100)
                     : 0;
  p.text("exp_txt", highest ? "MAX" : fmt::format("{}%", share));
  p.progress("exp_progress_frontground").setPercent(static_cast<float>(share));

  const int powerMax = StaticDataManager::staminaLimit(user.level);
  p.text("power_txt", fmt::format("{}/{}", user.power, powerMax));
  p.progress("power_progress_frontground")
      .setPercent(powerMax > 0 ? std::floor(100.F * static_cast<float>(user.power) /
                                            static_cast<float>(powerMax))
                               : 0);

  const bool man = user.imgId == 999901 || user.imgId == 999904,
             woman = user.imgId == 999902 || user.imgId == 999903;
  p.sprite("user_head")
      .setPicture(man     ? "drawable/hero_icon/999901.png"
                  : woman ? "drawable/hero_icon/999902.png"
                          : "UICommon/default_icon.png");
  p.text("total_power", fmt::format("总战斗力：{}", DataManager::getUserTotalPower()));
}

// --- The header's hot areas

void HomeView::startHotAreas() {
  const auto layer = std::make_shared<Layer>();
  layer->setTouch({.swallows = false, .everywhere = true, .handle = [this](const Touch& touch) {
                     return touchHeader(touch);
                   }});
  panel().addChild(layer, hotAreaZ);
}

bool HomeView::touchHeader(const Touch& touch) {
  if (touch.phase == TouchPhase::began) {
    headerTaken_ = powerArea.contains(touch.start) || goldArea.contains(touch.start);
    headerTap_ = true;
  }
  const Vec2 way = touch.at - touch.start;
  if (std::abs(way.x) > tapSlack || std::abs(way.y) > tapSlack) headerTap_ = false;
  const bool ended = touch.phase == TouchPhase::ended || touch.phase == TouchPhase::cancelled;
  if (!ended || !headerTap_ || touch.heldByButton) return true;
  if (powerArea.contains(touch.start)) {
    dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show,
                  {.msg = powerOffer(), .callback = [] {
                     dispatchEvent(Events::User_Controller_UserProxy_resumePower);
                   }});
  } else if (goldArea.contains(touch.start)) {
    openFeature(Events::Recharge_Controller_RechargeView_Show);
  }
  return true;
}

// --- The town

void HomeView::buildTown() {
  scroll_ = std::make_shared<ScrollArea>(designSize, ScrollArea::Axis::horizontal);
  scroll_->setContentSize({townWidth, designSize.height});
  scroll_->setBounce(false);
  scroll_->setOffsetSilently({offset_, 0});
  scroll_->whenScrolled([this] { scrollTown(); });
  panel().addChild(scroll_);
  drift();

  double wait = 0;
  for (const TownEntry& entry : townEntries()) {
    wait += 0.1;
    const auto node = std::make_shared<HomeNode>(entry, userLevel_);
    if (node->house()) {
      node->house()->onTap([this, at = node.get()] { tapHouse(*at); });
      if (entry.badge != Badge::none) {
        const auto badge = makeBadge(entry.badge);
        badge->setPosition({40, 80});
        node->addChild(badge, 10);
      }
    }
    if (entry.rise > 0) {
      node->run(sequence(
          {delay(wait),
           forever(sequence({ease(Easing::sineInOut, moveBy(entry.seconds, {0, entry.rise})),
                             ease(Easing::sineInOut, moveBy(entry.seconds, {0, -entry.rise}))}))}));
    }
    panel().addChild(node, entry.depth);
    town_.push_back(node);
  }
}

void HomeView::drift() {
  const auto crane = [this](Vec2 from, Vec2 to, double seconds) {
    const auto bird = std::make_shared<Node>();
    bird->setScale({to.x < from.x ? -0.5F : 0.5F, 0.5F});  // it is drawn flying to the right
    enliven(*bird, 52, {}, 0);
    bird->run(forever(sequence({place(from), moveTo(seconds, to)})));
    panel().addChild(bird, 2);
  };
  crane({820, -20}, {-20, 500}, 60);
  crane({-20, 200}, {400, 500}, 40);
  const auto cloud = [this](float height, double seconds) {
    const auto sprite = std::make_shared<Sprite>("UIHome/cloud.png");
    sprite->run(forever(sequence({place({-120, height}), moveTo(seconds, {920, height})})));
    panel().addChild(sprite, 25);
  };
  cloud(360, 180);
  cloud(100, 100);
}

void HomeView::scrollTown() {
  const float by = scroll_->offset().x - offset_;
  offset_ = scroll_->offset().x;
  for (const auto& node : town_)
    node->setPosition(node->position() + Vec2{by * node->info.parallax, 0});
}

void HomeView::setViewPos(float distance) {
  if (scroll_) scroll_->setOffset({offset_ - distance, 0});
}

void HomeView::tapHouse(HomeNode& node) {
  const int depth = node.info.depth;
  if (headerTaken_ || tapDepth_ > depth) return;
  tapDepth_ = depth;
  node.highlight(true);
  // The tap counts even when the screen closes meanwhile.
  Engine::current()
      .timers
      .after(highlightSeconds,
             [this, held = std::static_pointer_cast<HomeNode>(node.shared_from_this())] {
               tapDepth_ = -1;
               held->highlight(false);
               open(held->info.opens, held->info.badge);
             })
      .letGo();
}

void HomeView::open(const Notice& notice, Badge badge) {
  if (badge != Badge::none) setBadge(badge, false);
  openFeature(notice);
}

// --- The bars

void HomeView::buildBar(const std::vector<BarEntry>& entries, Node& on, Vec2 first, Vec2 step,
                        int z, Vec2 badgeShift) {
  Vec2 at = first;
  for (const BarEntry& entry : entries) {
    const bool isOpen = userLevel_ >= entry.level;
    const std::string suffix = isOpen || entry.sameWhenLocked ? "" : "_dis";
    const auto button =
        createButton({fmt::format("UIHome/{}{}.png", entry.picture, suffix), "", ""}, "", {},
                     [this, &entry, isOpen] {
                       if (isOpen) {
                         open(entry.opens, entry.badge);
                       } else {
                         tellLocked(entry.level);
                       }
                     });
    button->setPosition(at);
    on.addChild(button, z);
    if (entry.badge != Badge::none) {
      const auto badge = makeBadge(entry.badge);
      badge->setPosition(at + badgeShift);
      on.addChild(badge, z + 1);
    }
    at += step;
  }
}

void HomeView::buildBars() {
  const auto window = [this](const Rect& place) {
    const auto clip = std::make_shared<ClipRect>(Rect{0, 0, place.width, place.height});
    clip->setPosition({place.x, place.y});
    panel().addChild(clip, barZ);
    return clip->add<Node>();
  };
  const float up = buttonWidth * static_cast<float>(upButtons().size());
  const float left = buttonWidth * static_cast<float>(leftButtons().size());
  upBar_ = window({720, 70, 70, up});
  buildBar(upButtons(), *upBar_, {35, 30}, {0, buttonWidth}, 0, {15, 15});
  leftBar_ = window({720 - left, 0, left, 70});
  buildBar(leftButtons(), *leftBar_, {30, 35}, {buttonWidth, 0}, 0, {15, 15});
  upBar_->setPosition({0, -up});
  leftBar_->setPosition({left, 0});
}

void HomeView::popupButton() { slideBars(true); }
void HomeView::recoverButton() { slideBars(false); }

void HomeView::slideBars(bool out) {
  if (barsOut_ == out || !upBar_) return;
  barsOut_ = out;
  const float up = buttonWidth * static_cast<float>(upButtons().size());
  const float left = buttonWidth * static_cast<float>(leftButtons().size());
  // To places, not by distances: a tap in the midst of a slide leaves nothing shifted.
  const auto change = [](Node& node, Action how) {
    node.stopActions();
    node.run(ease(Easing::sineOut, std::move(how)));
  };
  change(*upBar_, moveTo(0.2, {0, out ? 0 : -up}));
  change(*leftBar_, moveTo(0.2, {out ? 0 : left, 0}));
  change(panel().node("circle"), rotateTo(0.2, out ? 45.F : 0.F));
}

// --- Badges

std::shared_ptr<Sprite> HomeView::makeBadge(Badge badge) {
  auto sprite = std::make_shared<Sprite>("UICommon/have_new_tips.png");
  sprite->setVisible(false);
  badges_[badge] = sprite;
  return sprite;
}

void HomeView::setBadge(Badge badge, bool lit) {
  if (const auto found = badges_.find(badge); found != badges_.end())
    found->second->setVisible(lit);
  showSummary();
}

void HomeView::showSummary() {
  const auto lit = [this](Badge badge) {
    const auto found = badges_.find(badge);
    return found != badges_.end() && found->second->visible();
  };
  if (getPanel()) panel().node("tips").setVisible(lit(Badge::mail) || lit(Badge::friends));
}

void HomeView::clearNotification() {
  const auto lit = [](std::string_view id) { return DataManager::hasNotification(id); };
  setBadge(Badge::recuit, lit("201"));
  setBadge(Badge::vip, lit("202"));
  setBadge(Badge::friends, lit("301") || lit("302"));
  setBadge(Badge::sevenDay, lit("402"));
  setBadge(Badge::everyTask, lit("403"));
  setBadge(Badge::achieve, lit("404"));
}

void HomeView::refreshMailStaus() { setBadge(Badge::mail, DataManager::isNewEmail()); }
void HomeView::receiveGiftRemind() { setBadge(Badge::carnival, DataManager::getGiftListState()); }

void HomeView::remindMessage() {
  if (reminding_ || !getPanel()) return;
  reminding_ = true;
  const auto lit = panel().node("chat_btn").add<Sprite>("UIHome/message_2.png");
  lit->setOpacity(0);
  lit->run(
      sequence({motion("RemindChatMessage"), call([this] { reminding_ = false; }), removeSelf()}));
}

}  // namespace client
