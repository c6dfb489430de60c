#include "client/battle/StageEntries.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/battle/Stamina.h"
#include "client/components/ItemIcon.h"
#include "client/core/Config.h"
#include "client/core/Toast.h"
#include "client/events/FightEvents.h"
#include "client/events/OpenFeature.h"
#include "client/events/WarnEvents.h"
#include "client/motion/Enliven.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// The tutorial points at the buttons: they stay where they are.
constexpr Vec2 framePlace{65, 80}, namePlace{65, 135}, starPlace{65, 40}, backPlace{65, 190},
    sweepPlace{65, 196}, fightPlace{65, 30}, attemptsPlace{65, 5};
constexpr float rise = 18;  // of the chosen one
constexpr int behind = -1, front = 2;

template <class Part>
std::shared_ptr<Part> put(Node& on, std::shared_ptr<Part> part, Vec2 at, int z = 0) {
  part->setPosition(at);
  on.addChild(part, z);
  return part;
}

void putName(Node& on, std::string_view name) {
  put(on, createSprite("UIBattle/forceName_bg.png"), namePlace);
  put(on, CreateStrokeLabel(name, {.size = 18, .align = Align::center}), namePlace);
}

}  // namespace

int starsFor(ChapterId chapter, StarChest chest) {
  const int all = DataManager::isEliteCampaignScene(chapter) ? 15 : 30;
  return chest == StarChest::first ? all / 3 : all;
}

// --- ChestEntry

ChestEntry::ChestEntry(ChapterId chapter, StarChest chest) : chapter_(chapter), chest_(chest) {
  constexpr int frameQuality = 4;
  put(*this, createSprite("UIBattle/item_scene_bg1.png"), framePlace);
  put(*this,
      std::make_shared<ToolIcon>(
          ItemView{.icon = fmt::format("UIBattle/gold_{}.png", chest == StarChest::first ? 1 : 2),
                   .color = frameQuality}),
      framePlace);
  putName(*this, "通关奖励");
  const int needed = starsFor(chapter, chest);
  put(*this, createSprite("UICommon/star_1b.png"), {40, 30});
  put(*this,
      CreateStrokeLabel(
          fmt::format("{}/{}", std::min(needed, DataManager::getSceneStar(chapter)), needed),
          {.size = 16, .align = Align::center}),
      {78, 30});
  state_ = add<Node>();
  update();
}

void ChestEntry::update() {
  state_->removeChildren();
  const ChestState state = DataManager::getAwardStatu(chapter_, static_cast<int>(chest_));
  const auto* progress = DataManager::getSceneDataBySceneId(chapter_);
  if (state == ChestState::claimed) put(*state_, createSprite("UIBattle/hasRec.png"), framePlace);
  if (state == ChestState::claimable && progress && progress->passFlag) {
    constexpr int chestGlow = 24;
    enliven(*state_, chestGlow, framePlace, 0);
  }
}

// --- StageEntry

StageEntry::StageEntry(const OpenStage& stage) : stage_(stage), raised_(std::make_shared<Node>()) {
  back_ = put(*this, createSprite("UIBattle/item_pass_bg.png"), backPlace, behind);
  frame_ = put(*this, createSprite("UIBattle/item_scene_bg1.png"), framePlace);
  chosenFrame_ = put(*this, createSprite("UIBattle/item_scene_bg2.png"), framePlace);
  addChild(raised_);

  const StaticForcesRecord& boss = stage.row->last();
  const auto icon = put(
      *raised_, std::make_shared<ToolIcon>(ItemView{.icon = boss.icon(), .color = 1}), framePlace);
  icon->setImgScale(0.8F);
  putName(*raised_, boss.forcesName);
  constexpr float apart = 20;
  for (int i = 0; i < stage.progress.star; ++i)
    put(*raised_, createSprite("UICommon/star_1b.png"),
        starPlace +
            Vec2{(static_cast<float>(i) - static_cast<float>(stage.progress.star - 1) / 2) * apart,
                 0});
  addButtons();
  update(stage);
  choose(false);
}

void StageEntry::addButtons() {
  const Button::Pictures usual{"UIButton/yello_89_29_nor.png"},
      grey{"UIButton/yello_89_29_dis.png"};
  fight_ = put(*this, std::make_shared<VarButton>(), fightPlace, front);
  fight_->setName("fight");
  fight_->addButton(usual, "UIBattle/fight.png", {}, [this] { startFight(); });
  fight_->addButton(grey, "UIBattle/fight.png", {}, [this] { tellLevel(); });
  fight_->addButton(usual, "UIBattle/reset.png", {}, [this] { offerReset(); });
  fight_->setScroll();
  sweep_ = put(*this, std::make_shared<VarButton>(), sweepPlace, front);
  sweep_->setName("sweep");
  sweep_->addButton({usual.normal, "", grey.normal}, "UIBattle/auto_fight.png", {},
                    [this] { openSweep(); });
  sweep_->setScroll();
  attempts_ =
      put(*this, CreateStrokeLabel("", {.size = 16, .align = Align::center}), attemptsPlace, front);
}

bool StageEntry::isAbovePlayer() const {
  return DataManager::getUserLevel() < stage_.row->first().openLevel;
}

void StageEntry::tellLevel() const { Tips(fmt::format("{}级开启", stage_.row->first().openLevel)); }

void StageEntry::update(const OpenStage& stage) {
  stage_ = stage;
  attempts_->setText(fmt::format("{}/{}", stage.progress.times, stage.row->timesLimit));
  fight_->setButtonShow(isAbovePlayer() ? tooHigh : stage.attemptsLeft() <= 0 ? reset : fight);
  sweep_->setButtonEnabled(stage.row->first().forcesType != SceneType::normal || !isAbovePlayer());
}

void StageEntry::choose(bool chosen) {
  frame_->setVisible(!chosen);
  raised_->setPosition({0, chosen ? rise : 0});
  for (const std::shared_ptr<Node>& part :
       {chosenFrame_, back_, std::static_pointer_cast<Node>(fight_),
        std::static_pointer_cast<Node>(sweep_), std::static_pointer_cast<Node>(attempts_)})
    part->setVisible(chosen);
}

void StageEntry::startFight() const {
  const StaticForcesGroupRecord& row = *stage_.row;
  if (DataManager::getUserInfo().power < row.needPower()) return offerStamina();
  const SceneType type = row.first().forcesType;
  FightInfo fight{.targetType = FightKind::battleFight, .forceType = static_cast<int>(type)};
  for (const auto& [order, wave] : row.forces) fight.targets.emplace_back(wave->forcesId.value);
  constexpr int allStars = 3;
  if (stage_.progress.star == allStars) fight.jumps = type == SceneType::elite ? 2 : 1;
  openFeature({Events::Fight_Controller_FightView_Show, fight});
}

void StageEntry::openSweep() const {
  if (DataManager::getUserLevel() < Config::scene_sweep_open_level &&
      !DataManager::getOpenSweepByLevel(DataManager::getVipLevel()))
    return Tips(fmt::format("玩家等级到达{}后或者成为VIP1开启", Config::scene_sweep_open_level));
  dispatchEvent(Events::Battle_Controller_SweepSelectView_Show, stage_.row->groupId);
}

void StageEntry::offerReset() const {
  const int price = stage_.progress.resetCost;
  if (price == 0) return Tips("重置次数不足,请提升VIP等级");
  dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show,
                {.msg = fmt::format("{:11}重置当前关卡需要消耗{}元宝", "", price),
                 .callback = [stage = stage_.row->groupId] {
                   dispatchEvent(Events::Battle_Controller_Battle_resetBattle, stage);
                 }});
}

}  // namespace client
