#include "client/battle/StageInfoView.h"

#include <fmt/format.h>

#include "client/components/ItemIcon.h"
#include "client/events/FightEvents.h"
#include "client/store/Campaign.h"
#include "client/store/CampaignMaps.h"
#include "client/store/Fights.h"

namespace client {
namespace {

constexpr Vec2 headPlace{212, 330}, dropsCorner{169, 124};
constexpr Size dropsWindow{462, 120};

// The head of the stage's leader over a plate. It answers a finger and leads nowhere.
std::shared_ptr<Node> createHead() {
  auto head = std::make_shared<Node>();
  head->add<Sprite>("UIBattle/head_bg.png");
  const auto face = createMenuItem({"UIBattle/head.png"}, {0, 20});
  addPressEffect(*face->item, {.scale = 1});
  head->addChild(face);
  head->put<Sprite>({0, -27}, 0, "UIBattle/name_bg.png");
  head->put<Sprite>({0, -27}, 0, "UIBattle/name.png");
  return head;
}

}  // namespace

StageInfoView::StageInfoView() : View("ForcesInfoView", "battle.ForcesInfoUI", ViewType::dialog) {}

void StageInfoView::initUI() {
  bindClose(panel().button("close_btn"));
  const auto head = createHead();
  head->setPosition(headPlace);
  panel().addChild(head);
}

void StageInfoView::update(const OpenStage& stage) {
  panel().text("needPower", std::to_string(stage.row->needPower()));
  panel().text("timesLimit", fmt::format("{}/{}", stage.progress.times, stage.row->timesLimit));
  showDrops(stage.row->groupId);
  for (int stars = 1; stars <= 3; ++stars)
    panel().button(fmt::format("fight_{}_btn", stars)).onTap([this, stage, stars] {
      fight(stage, stars);
    });
}

void StageInfoView::showDrops(StageId stage) {
  std::vector<ItemRef> things;
  for (const auto* drop : DataManager::getForcesDrop(stage)) {
    if (drop->toolType == ItemType::copper) {
      panel().text("gold", std::to_string(drop->toolNum));
    } else if (drop->toolType == ItemType::experience) {
      panel().text("exp", std::to_string(drop->toolNum));
    } else {
      things.push_back({drop->toolType, drop->toolId, 0});
    }
  }
  const auto row = std::make_shared<DropListUI>(std::move(things));
  row->setPosition(dropsCorner);
  row->setViewSize(dropsWindow);
  panel().setChild("drops", row);
}

void StageInfoView::fight(const OpenStage& stage, int stars) {
  FightInfo fight{.targetType = FightKind::battleFight, .star = stars};
  for (const auto& [order, wave] : stage.row->forces)
    fight.targets.emplace_back(wave->forcesId.value);
  Close();
  dispatchEvent(Events::Fight_Controller_FightView_Show, fight);
}

}  // namespace client
