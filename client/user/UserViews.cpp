#include "client/user/UserViews.h"

#include <fmt/format.h>

#include "client/components/Stamina.h"
#include "client/core/Readable.h"
#include "client/events/RechargeEvents.h"
#include "client/store/Heroes.h"
#include "client/store/Ladder.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr const char* creationSound = "res/sound/chuangjianjiaose.mp3";
constexpr Vec2 hiddenPlace{-600, -20};

// Whole ten-thousands from 10000 on: what is reached is rounded down, what is needed up.
std::string inTenThousands(std::int64_t number, bool up) {
  if (number < 10000) return fmt::to_string(number);
  return fmt::format("{}W", (number + (up ? 9999 : 0)) / 10000);
}

std::string minutes(std::int64_t ms) {
  return fmt::format("{:02}:{:02}", ms / 60000, ms / 1000 % 60);
}

}  // namespace

// --- CreateUserView

CreateUserView::CreateUserView() : View("CreateUserView", "user.CreateUserUI", ViewType::panel) {}

void CreateUserView::initUI() {
  for (int i = 0; i < 2; ++i) {
    portraits_[i] = std::make_shared<Sprite>(fmt::format("UIUser/create/{}.png", i + 1));
    portraits_[i]->setAnchor({0, 0});
    portraits_[i]->setPosition(hiddenPlace);
    panel().addChild(portraits_[i]);
  }
  for (const std::string sex : {"man", "woman"})  // they turn grey and keep their size
    addPressEffect(panel().button(sex + "_btn"), {.text = panel().has(sex), .scale = 1});
  panel().button("man_btn").onTap([this] { choose(1); });
  panel().button("woman_btn").onTap([this] { choose(2); });
  const auto randomName = [this] {
    panel().editBox("name").setText(DataManager::getRandomName(Engine::current().random));
  };
  panel().button("random_btn").onTap(randomName);
  randomName();
  panel().button("create_btn").onTap([this] {
    dispatchEvent(Events::User_Controller_UserProxy_Create,
                  {.sex = sex_, .name = panel().editBox("name").text()});
  });
  sex_ = 0;
  choose(1);
}

void CreateUserView::choose(int sex) {
  if (sex == sex_) return;
  const auto slide = [](Node& portrait, std::initializer_list<float> places) {
    portrait.stopActions();
    std::vector<Action> steps;
    for (const float x : places)
      steps.push_back(ease(Easing::sineInOut, moveTo(0.2, {x, hiddenPlace.y})));
    portrait.run(sequence(std::move(steps)));
  };
  if (sex_ != 0) slide(*portraits_[sex_ - 1], {20, hiddenPlace.x});
  slide(*portraits_[sex - 1], {40, 0});
  sex_ = sex;
  const bool man = sex == 1;
  panel().sprite("man").setPicture(man ? "UIUser/create/man_1.png" : "UIUser/create/man_0.png");
  panel().sprite("woman").setPicture(man ? "UIUser/create/woman_0.png"
                                         : "UIUser/create/woman_1.png");
  panel().node("select1").setVisible(man);
  panel().node("select2").setVisible(!man);
}

void CreateUserView::update() { Engine::current().audio.playEffect(creationSound); }

void CreateUserView::dispose() { Engine::current().audio.unload(creationSound); }

// --- UserInfoView

UserInfoView::UserInfoView() : View("UserInfoView", "user.UserInfoUI", ViewType::dialog) {
  manner_.popIn = true;
}

void UserInfoView::initUI() {
  bindClose(panel().button("exit_btn"));
  panel().every(1, [this] { showTimes(); });
  panel().button("power_btn").onTap(offerStamina);
  panel().button("recharge_btn").onTap([this] {
    Close();
    dispatchEvent(Events::Recharge_Controller_RechargeView_Show);
  });
}

void UserInfoView::update() {
  const UserInfoRecord& user = DataManager::getUserInfo();
  UIPanel& p = panel();
  p.text("name_txt", user.username);
  p.text("level_txt", fmt::to_string(user.level));
  p.text("id_txt", user.playerId.text());
  p.text("copper_txt", shortNumber(user.copper));
  p.text("gold_txt", shortNumber(user.gold));
  const std::int64_t start = StaticDataManager::getExpByUserLevel(user.level);
  const std::int64_t next = StaticDataManager::getExpByUserLevel(user.level + 1);
  p.text("exp_txt", next < 0 ? "MAX"
                             : inTenThousands(user.exp - start, false) + "/" +
                                   inTenThousands(next - start, true));
  powerMax_ = StaticDataManager::staminaLimit(user.level);
  p.text("mountain_rank_txt", fmt::to_string(DataManager::getUserPKInfo().totalRank));
  p.text("mountain_score_txt", fmt::to_string(user.prestige));
  p.text("mountain_comat_txt", fmt::to_string(DataManager::getUserTotalPower()));
  showTimes();
}

void UserInfoView::showTimes() {
  const UserInfoRecord& user = DataManager::getUserInfo();
  const std::int64_t left =
      user.power >= powerMax_
          ? 0
          : std::max<std::int64_t>(0, user.nextStaminaTime - DataManager::getServerSystemTimeNow());
  const std::int64_t missing = powerMax_ - user.power - 1;
  const std::int64_t all = left + std::max<std::int64_t>(0, missing) * user.staminaInterval;
  panel().text("next_power_txt", minutes(left));
  panel().text("all_power_txt", all > 0 ? countdownWithHours(all) : "00:00:00");
}

}  // namespace client
