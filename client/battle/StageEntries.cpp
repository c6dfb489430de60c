#include "client/battle/StageEntries.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ItemIcon.h"
#include "client/components/Stamina.h"
#include "client/components/Toast.h"
#include "client/core/Alert.h"
#include "client/core/Config.h"
#include "client/events/FightEvents.h"
#include "client/motion/Enliven.h"
#include "client/store/Campaign.h"
#include "client/store/Fights.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/store/Vip.h"

namespace client {
namespace {

// The tutorial points at the buttons: they stay where they are.
constexpr Vec2 framePlace{65, 80}, namePlace{65, 135}, starPlace{65, 40}, backPlace{65, 190},
    sweepPlace{65, 196}, fightPlace{65, 30}, attemptsPlace{65, 5};
constexpr float rise = 18;  // of the chosen one
constexpr float starsApart = 20;
constexpr int behind = -1, front = 2;

void putName(Node& on, std::string_view name) {
  on.put<Sprite>(namePlace, 0, "UIBattle/forceName_bg.png");
  on.put<StrokeLabel>(namePlace, 0, name, TextOptions{.size = 18, .align = Align::center});
}

}  // namespace

int starsFor(ChapterId chapter, StarChest chest) {
  const int all = DataManager::isEliteCampaignScene(chapter) ? 15 : 30;
  return chest == StarChest::first ? all / 3 : all;
}

// --- ChestEntry

ChestEntry::ChestEntry(ChapterId chapter, StarChest chest) : chapter_(chapter), chest_(chest) {
  constexpr int quality = 4;
  const int number = chest == StarChest::first ? 1 : 2;
  put<Sprite>(framePlace, 0, "UIBattle/item_scene_bg1.png");
  put<ToolIcon>(framePlace, 0,
                ItemView{.icon = fmt::format("UIBattle/gold_{}.png", number), .color = quality});
  putName(*this, "通关奖励");
  const int needed = starsFor(chapter, chest);
  put<Sprite>({40, 38}, 0, "UICommon/star_1b.png");
  put<StrokeLabel>(
      {78, 38}, 0,
      fmt::format("{}/{}", std::min(needed, DataManager::getSceneStar(chapter)), needed),
      TextOptions{.size = 16, .align = Align::center});
  state_ = add<Node>();
  update();
}

void ChestEntry::update() {
  constexpr int glow = 24;
  state_->removeChildren();
  const ChestState state = DataManager::getAwardStatus(chapter_, static_cast<int>(chest_));
  const auto* progress = DataManager::getSceneDataBySceneId(chapter_);
  if (state == ChestState::claimed) state_->put<Sprite>(framePlace, 0, "UIBattle/hasRec.png");
  if (state == ChestState::claimable && progress && progress->passFlag)
    enliven(*state_, glow, framePlace, 0);
}

// --- StageEntry

StageEntry::StageEntry(const OpenStage& stage)
    : stage_(stage),
      frame_(put<Sprite>(framePlace, 0, "UIBattle/item_scene_bg1.png")),
      face_(add<Node>()),
      ground_(put<Node>({}, behind)),
      controls_(put<Node>({}, front)) {
  ground_->put<Sprite>(backPlace, 0, "UIBattle/item_pass_bg.png");
  ground_->put<Sprite>(framePlace, 0, "UIBattle/item_scene_bg2.png");

  const StaticForcesRecord& leader = stage.row->last();
  face_->put<ToolIcon>(framePlace, 0, ItemView{.icon = leader.icon(), .color = 1})
      ->setImgScale(0.8F);
  putName(*face_, leader.forcesName);
  const float middle = static_cast<float>(stage.progress.star - 1) / 2;
  for (int i = 0; i < stage.progress.star; ++i)
    face_->put<Sprite>(starPlace + Vec2{(static_cast<float>(i) - middle) * starsApart, 0}, 0,
                       "UICommon/star_1b.png");
  addControls();
  update(stage);
  choose(false);
}

void StageEntry::addControls() {
  const Button::Pictures usual{"UIButton/yello_89_29_nor.png", "", "UIButton/yello_89_29_dis.png"};
  controls_->setName(fmt::format("stage {}", stage_.row->groupId.value));
  fight_ = controls_->put<VarButton>(fightPlace, 0);
  fight_->setName("fight");
  fight_->addButton(usual, "UIBattle/fight.png", {}, [this] { startFight(); });
  fight_->addButton({usual.disabled}, "UIBattle/fight.png", {}, [this] { tellLevel(); });
  fight_->addButton(usual, "UIBattle/reset.png", {}, [this] { offerReset(); });
  fight_->setScroll();
  sweep_ = controls_->put<VarButton>(sweepPlace, 0);
  sweep_->setName("sweep");
  sweep_->addButton(usual, "UIBattle/auto_fight.png", {}, [this] { openSweep(); });
  sweep_->setScroll();
  attempts_ = controls_->put<StrokeLabel>(attemptsPlace, 0, "",
                                          TextOptions{.size = 16, .align = Align::center});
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
  ground_->setVisible(chosen);
  controls_->setVisible(chosen);
  face_->setPosition({0, chosen ? rise : 0});
}

void StageEntry::startFight() const {
  const StaticForcesGroupRecord& row = *stage_.row;
  if (DataManager::getUserInfo().power < row.needPower()) return offerMissingStamina();
  const SceneType type = row.first().forcesType;
  FightInfo fight{.targetType = FightKind::battleFight, .forceType = static_cast<int>(type)};
  for (const auto& [order, wave] : row.forces) fight.targets.emplace_back(wave->forcesId.value);
  constexpr int allStars = 3;
  if (stage_.progress.star == allStars) fight.jumps = type == SceneType::elite ? 2 : 1;
  dispatchEvent(Events::Fight_Controller_FightView_Show, fight);
}

void StageEntry::openSweep() const {
  if (DataManager::getUserLevel() < Config::sweepMinLevel &&
      !DataManager::getOpenSweepByLevel(DataManager::getVipLevel()))
    return Tips(fmt::format("玩家等级到达{}后或者成为VIP1开启", Config::sweepMinLevel));
  dispatchEvent(Events::Battle_Controller_SweepSelectView_Show, stage_.row->groupId);
}

void StageEntry::offerReset() const {
  const int price = stage_.progress.resetCost;
  if (price == 0) return Tips("重置次数不足,请提升VIP等级");
  confirm(fmt::format("{:11}重置当前关卡需要消耗{}元宝", "", price), [stage = stage_.row->groupId] {
    dispatchEvent(Events::Battle_Controller_Battle_resetBattle, stage);
  });
}

}  // namespace client
