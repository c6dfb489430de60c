#include "client/battle/TrainingRoomView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>

#include "client/components/HeroPictures.h"
#include "client/components/Toast.h"
#include "client/components/VerticalText.h"
#include "client/core/Alert.h"
#include "client/events/FightEvents.h"
#include "client/motion/Enliven.h"
#include "client/store/Fights.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr int footLight = 18;
constexpr Vec2 targetPlace{415, 220};
constexpr float discount = 0.6F;
constexpr std::array nameColors{defaultTextColor,    Color{99, 255, 24}, Color{0, 99, 206},
                                Color{189, 16, 206}, Color{255, 222, 0}, Color{255, 144, 0}};
constexpr std::array chestNames{"白木宝箱", "绿柚宝箱", "蓝海宝箱",
                                "紫气宝箱", "橙虹宝箱", "白木宝箱"};

template <class Values>
auto ofQuality(const Values& values, int quality) {
  return values[static_cast<std::size_t>(std::clamp(quality, 0, 5))];
}

void putName(Node& on, std::string_view name, int quality, Vec2 plate, Vec2 text) {
  on.put<Sprite>(plate, 0, fmt::format("UIHero/heroUpgrade/name_bg_{}.png", quality))
      ->setScale(0.8F);
  on.put<VerticalText>(text, 0)->setString(name, 14, ofQuality(nameColors, quality));
}

}  // namespace

TrainingRoomView::TrainingRoomView()
    : View("TrainRoomView", "battle.TrainRoomUI", ViewType::dialog) {}

void TrainingRoomView::initUI() {
  bindClose(panel().button("back_btn"));
  panel().button("fight_btn").onTap([this] { ask(); });
}

void TrainingRoomView::update(TrainingRoom room) {
  room_ = room;
  showPictures();
  showFigures();
  showFestival();
  showTarget();
}

void TrainingRoomView::showPictures() {
  const bool treasury = room_ == TrainingRoom::treasury;
  for (const char* part : {"bg_pic1", "title_txt1"}) panel().node(part).setVisible(!treasury);
  for (const char* part : {"bg_pic2", "title_txt2"}) panel().node(part).setVisible(treasury);
  if (!treasury) return;
  panel().sprite("get").setPicture("UIBattle/room/detail_copper.png");
  panel().sprite("remain").setPicture("UIBattle/room/detail_treasury.png");
  panel().sprite("fight").setPicture("UIBattle/room/button_rob.png");
}

void TrainingRoomView::showFigures() {
  panel().text("vip", fmt::format("VIP{}", DataManager::getVipLevel()));
  panel().text("time", std::to_string(std::max(0, next_.freeTimes - next_.challengeTimes)));
  panel().text("canbuy", std::to_string(next_.canBuyTimes));
  panel().text("canget", std::to_string(next_.gain));
  for (const char* part :
       {"beforeprice", "nowprice", "waste", "vicon1", "vicon2", "discount", "line"})
    panel().node(part).setVisible(next_.gold > 0);
  panel().text("nowprice", std::to_string(next_.gold));
  panel().text("beforeprice",
               std::to_string(std::lround(static_cast<float>(next_.gold) / discount)));
}

void TrainingRoomView::showFestival() {
  panel().node("mooncake").setVisible(next_.festival);
  if (!next_.festival) return;
  panel().text("canget", fmt::format("{} X2", next_.gain));
  const char* const cakes[] = {"五仁月饼X2", "五仁月饼X2", "莲蓉月饼X2", "双黄月饼X2",
                               "双黄月饼X2"};
  if (next_.color >= 0 && next_.color < 5) panel().text("mooncake", cakes[next_.color]);
}

void TrainingRoomView::showTarget() {
  if (target_) target_->remove();
  target_ = panel().put<Node>(targetPlace, 0);
  if (next_.usedUp()) return;
  if (room_ == TrainingRoom::training) addMonster();
  if (room_ == TrainingRoom::treasury) addChest();
}

void TrainingRoomView::addMonster() {
  enliven(*target_, footLight, {-5, 5}, 0);
  target_->put<Sprite>({0, 5}, 0, "UIBattle/room/shadow_treasury.png")->setScale(0.8F);
  const auto monster = target_->add<NpcBone>(next_.modelId);
  monster->setScale({-0.6F, 0.6F});
  putName(*target_, next_.monsterName, next_.color, {50, 80}, {50, 115});
}

void TrainingRoomView::addChest() {
  enliven(*target_, footLight, {-5, -10}, 0);
  target_->put<Sprite>({0, -15}, 0, "UIBattle/room/shadow_box.png");
  target_->put<Sprite>({0, 30}, 0, fmt::format("UIBattle/room/box_{}.png", next_.color));
  putName(*target_, ofQuality(chestNames, next_.color), next_.color, {70, 30}, {70, 60});
}

void TrainingRoomView::ask() {
  if (next_.usedUp()) return Tips("今日次数已用尽");
  if (next_.challengeTimes < next_.freeTimes) return fight();
  confirm(fmt::format("  您的免费攻打次数已用尽！是否花费{}元宝继续攻打", next_.gold),
          [this] { fight(); });
}

void TrainingRoomView::fight() const {
  if (room_ == TrainingRoom::none) return;
  const FightKind kind =
      room_ == TrainingRoom::training ? FightKind::roomFight : FightKind::treasuryFight;
  dispatchEvent(Events::Fight_Controller_FightView_Show,
                FightInfo{.targetType = kind, .targets = {WireId(next_.forcesId.value)}});
}

}  // namespace client
