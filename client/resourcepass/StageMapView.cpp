#include "client/resourcepass/StageMapView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/components/GameButton.h"
#include "client/components/Toast.h"
#include "client/resourcepass/DungeonWords.h"
#include "client/resourcepass/StarLine.h"

namespace client {
namespace {

// Where the road of the map passes.
constexpr std::array<Vec2, dungeonStages> places{
    {{80, 84}, {240, 114}, {400, 164}, {550, 214}, {710, 294}}};
constexpr Vec2 flagAbove{0, 40}, wordAbove{0, 49}, unknownPlace{-8, 16}, starsBelow{0, -52};
constexpr float betweenStars = 3;

}  // namespace

StageMapView::StageMapView() : View("PassMapView", "resourcepass.PassMapUI", ViewType::dialog) {}

void StageMapView::initUI() {
  bindClose(panel().button("back_btn"));
  panel().button("box_btn").onTap([this] { showBox(); });
}

void StageMapView::update(const DungeonLevel& where, const DungeonMap& map) {
  where_ = where;
  map_ = map;
  draw();
}

void StageMapView::setStars(int stage, int stars) {
  const auto known = std::ranges::find(map_.stars, stage, &DungeonMap::Stars::stage);
  if (known == map_.stars.end()) {
    map_.stars.push_back({stage, stars});
  } else {
    known->stars = stars;
  }
  draw();
}

// Whoever wins the last stage with all stars has got the box too.
void StageMapView::win() {
  if (!isWon(pressed_)) map_.won.push_back({pressed_});
  draw();
  if (pressed_ == dungeonStages && isComplete()) showBox();
}

void StageMapView::draw() {
  panel().sprite("title").setPicture(dungeonTitle(where_.dungeon));
  const auto flags = std::make_shared<Node>();
  for (int stage = 1; stage <= dungeonStages; ++stage) flags->addChild(makeFlag(stage));
  panel().setChild("flags", flags, 1);
}

std::shared_ptr<Node> StageMapView::makeFlag(int stage) {
  const auto flag =
      createButton({"UIResourcePass/flag.png", "", "UIResourcePass/flag_dis.png"},
                   dungeonStageTitle(stage), wordAbove, [this, stage] { press(stage); });
  flag->setName(fmt::format("stage {}", stage));
  flag->setPosition(places.at(static_cast<std::size_t>(stage) - 1) + flagAbove);
  flag->setEnabled(stage <= lastWon() + 1);
  if (!isWon(stage)) flag->put<Sprite>(unknownPlace, 1, "UIResourcePass/question.png");
  flag->put<StarLine>(starsBelow, 1, "UICommon/star_21_21.png", starsOf(stage), betweenStars);
  return flag;
}

void StageMapView::press(int stage) {
  pressed_ = stage;
  if (isWon(stage)) return Tips("该关卡已通过");
  dispatchEvent(Events::ResourcePass_Controller_PassStarView_Show,
                {where_.dungeon, where_.difficulty, stage});
}

int StageMapView::starsOf(int stage) const {
  const auto known = std::ranges::find(map_.stars, stage, &DungeonMap::Stars::stage);
  return known == map_.stars.end() ? 0 : known->stars;
}
bool StageMapView::isWon(int stage) const {
  return std::ranges::find(map_.won, stage, &DungeonMap::Won::stage) != map_.won.end();
}
int StageMapView::lastWon() const {
  int last = 0;
  for (const auto& won : map_.won) last = std::max(last, won.stage);
  return last;
}
bool StageMapView::isComplete() const {
  return map_.stars.size() >= dungeonStages && std::ranges::all_of(map_.stars, [](const auto& one) {
           return one.stars == mostDungeonStars;
         });
}

void StageMapView::showBox() const {
  dispatchEvent(Events::ResourcePass_Controller_AwardBoxView_Show, {where_, isComplete()});
}

}  // namespace client
