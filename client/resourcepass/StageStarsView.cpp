#include "client/resourcepass/StageStarsView.h"

#include <fmt/format.h>

#include "client/components/StrokeLabel.h"
#include "client/components/Toast.h"
#include "client/events/FightEvents.h"
#include "client/events/WarnEvents.h"
#include "client/resourcepass/DungeonWords.h"
#include "client/resourcepass/StarLine.h"
#include "client/store/CampaignMaps.h"
#include "client/store/Fights.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr Vec2 starsPlace{400, 358}, firstReward{330, 310};
constexpr float rewardHeight = 26, betweenSmall = 5, betweenLarge = 3, largeStar = 1.5F;
constexpr Vec2 amountPlace{78, 0};
constexpr Color outline{98, 55, 15};

}  // namespace

StageStarsView::StageStarsView()
    : View("PassStarView", "resourcepass.PassStarUI", ViewType::dialog) {
  manner_.popIn = true;
}

void StageStarsView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("getstar_btn").onTap([this] {
    askFor(Events::ResourcePass_Controller_ResourcePassProxy_FreshStar);
  });
  panel().button("fivestar_btn").onTap([this] {
    askFor(Events::ResourcePass_Controller_ResourcePassProxy_FreshFiveStar);
  });
  panel().button("challenge_btn").onTap([this] { challenge(); });
}

void StageStarsView::update(const DungeonStage& at, int stars) {
  at_ = at;
  stars_ = stars;
  panel().sprite("title").setPicture(dungeonTitle(at.dungeon));
  panel().sprite("stage").setPicture(dungeonStageTitle(at.stage));
  panel().text("one", std::to_string(newStarsPrice(at.stage)));
  panel().text("five", std::to_string(allStarsPrice(at.stage)));
  drawRewards();
  draw();
}

void StageStarsView::showNew(int stars) {
  Tips(stars == stars_ ? "星数不变" : "恭喜获得更高星数");
  stars_ = stars;
  draw();
}

void StageStarsView::draw() {
  const auto stars = std::make_shared<StarLine>("UICommon/star.png", stars_, betweenLarge);
  stars->setScale(largeStar);
  stars->setPosition(starsPlace);
  panel().setChild("stars", stars, 2);
}

void StageStarsView::drawRewards() {
  const auto table = std::make_shared<Node>();
  for (int stars = 1; stars <= mostDungeonStars; ++stars) {
    const Vec2 place = firstReward - Vec2{0, rewardHeight * static_cast<float>(stars - 1)};
    table->put<StarLine>(place, 0, "UICommon/star_21_21.png", stars, betweenSmall);
    const auto* row =
        DataManager::getResourceDifPassStarInfo(at_.dungeon, at_.difficulty, at_.stage, stars);
    const auto words = createStrokeLabel(
        fmt::format("奖励:{}{}", dungeonReward(at_.dungeon), row ? row->toolInfo.count : 0),
        {.size = 16, .align = Align::left});
    words->setOutlineColor(outline);
    words->setPosition(place + amountPlace);
    table->addChild(words);
  }
  panel().setChild("rewards", table, 1);
}

void StageStarsView::askFor(const Event<DungeonStage>& more) {
  if (stars_ == mostDungeonStars) return Tips("已达到最高品质");
  dispatchEvent(more, at_);
}

void StageStarsView::challenge() {
  if (stars_ == mostDungeonStars) return fight(false);
  const int price = allStarsPrice(at_.stage);
  dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show,
                {.msg = fmt::format("  是否消耗{}元宝一键五星直接挑战？", price),
                 .callback = panel().bind([this, price] {
                   if (DataManager::getUserInfoGold() < price) return Tips("元宝不足");
                   fight(true);
                 }),
                 .closeClickCallBack = panel().bind([this] { fight(false); })});
}

void StageStarsView::fight(bool withAllStars) {
  const auto* row = DataManager::getResourceDifPassInfo(at_.dungeon, at_.difficulty, at_.stage);
  if (!row) return;
  const FightInfo fight{.targetType = FightKind::resourceFight,
                        .targets = {WireId(row->forceId)},
                        .jumps = 1,
                        .dungeon = at_.dungeon,
                        .difficulty = at_.difficulty,
                        .stage = at_.stage,
                        .fastFive = withAllStars};
  Close();
  dispatchEvent(Events::Fight_Controller_FightView_Show, fight);
}

}  // namespace client
