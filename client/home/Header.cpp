#include "client/home/Header.h"

#include <fmt/format.h>

#include <cmath>

#include "client/components/Stamina.h"
#include "client/core/LevelProgress.h"
#include "client/core/Readable.h"
#include "client/events/RechargeEvents.h"
#include "client/motion/ActionSprite.h"
#include "client/store/Heroes.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr int headerZ = 30, bandZ = 28;  // the band takes what no button wants
constexpr float pricesFrom = 435, staminaFrom = 388, staminaTo = 580, goldFrom = 668;

void shineOnGold(UIPanel& panel) {
  ActionSprite shine(16, EffectTable::ui);
  const auto sprite = shine.getSprite();
  sprite->setPosition(panel.node("vicon").position() + Vec2{0, 2});
  panel.addChild(sprite, headerZ);
  shine.setOnFinishedCallback([&panel, at = sprite.get()] {
    at->setVisible(false);
    at->run(sequence({delay(2), call([&panel] { shineOnGold(panel); }), removeSelf()}));
  });
  shine.run();
}

std::string portrait(int id) {
  const bool man = id == 999901 || id == 999904, woman = id == 999902 || id == 999903;
  return man     ? "drawable/hero_icon/999901.png"
         : woman ? "drawable/hero_icon/999902.png"
                 : "UICommon/default_icon.png";
}

}  // namespace

void buildHeader(UIPanel& panel) {
  panel.put<Sprite>(panel.node("vicon").position(), headerZ, "UIHome/gold_light.png")
      ->run(forever(sequence({fadeIn(2.0 / 3), fadeOut(2.0 / 3)})));
  shineOnGold(panel);
  // What lies behind the band is not meant.
  const Rect whole = panel.node("header").screenBounds();
  const auto taps = panel.put<Node>({whole.x, whole.y}, bandZ);
  taps->setSize({whole.width, whole.height});
  taps->setTouch({.handle = [](const Touch& touch) {
    if (!touch.isTap() || touch.start.y < pricesFrom) return true;
    if (touch.start.x >= staminaFrom && touch.start.x < staminaTo) offerStamina();
    if (touch.start.x >= goldFrom) dispatchEvent(Events::Recharge_Controller_RechargeView_Show);
    return true;
  }});
}

void fillHeader(UIPanel& panel) {
  const UserInfoRecord& user = DataManager::getUserInfo();
  panel.text("name", user.username.empty() ? " " : user.username);
  panel.text("gold_txt", shortNumber(user.gold));
  panel.text("copper_txt", shortNumber(user.copper));
  panel.text("level", fmt::format("lv.{}", user.level));
  panel.sprite("vip_img").setPicture(fmt::format("UIHome/v_{}.png", user.vipLevel));
  panel.sprite("user_head").setPicture(portrait(user.imgId));
  panel.text("total_power", fmt::format("总战斗力：{}", DataManager::getUserTotalPower()));

  const bool highest = StaticDataManager::getExpByUserLevel(user.level + 1) < 0;
  const int share = static_cast<int>(levelProgress(user.exp, user.level));
  panel.text("exp_txt", highest ? "MAX" : fmt::format("{}%", share));
  panel.progress("exp_progress_frontground").setPercent(static_cast<float>(share));

  const int powerMax = StaticDataManager::staminaLimit(user.level);
  panel.text("power_txt", fmt::format("{}/{}", user.power, powerMax));
  panel.progress("power_progress_frontground")
      .setPercent(powerMax > 0 ? std::floor(100.F * static_cast<float>(user.power) /
                                            static_cast<float>(powerMax))
                               : 0);
}

}  // namespace client
