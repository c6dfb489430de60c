#include "client/meridian/MeridianView.h"

#include <fmt/format.h>

#include "client/components/HeroStrip.h"
#include "client/components/ItemIcon.h"
#include "client/components/Stars.h"
#include "client/motion/Enliven.h"
#include "client/store/Growth.h"
#include "client/store/HeroChoice.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Lists.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr int groundLight = 53, stoneLight = 36;
constexpr Vec2 ringMiddle{252, 166};

void showInStrip(Node& cell, const HeroRecord& hero) {
  cell.put<GameIcon>({43, 42}, 1, viewOf(hero))->setScale(0.82F);
  const auto stars =
      cell.put<StarListUI>({43, 80}, 2, hero.heroStar(), 0.7F, -7.F, hero.row().isSuper);
  stars->align(Align::center);
}

}  // namespace

MeridianView::MeridianView() : View("MeridianView", "meridian.MeridianUI", ViewType::dialog) {}

void MeridianView::initUI() {
  type_ = n_ = 1;
  bindClose(panel().button("back_btn"));
  panel().button("left_btn").onTap([this] { ring_->turn(-1); });
  panel().button("right_btn").onTap([this] { ring_->turn(1); });
  Node& ground = panel().node("ground");
  enliven(ground, groundLight, ground.middle(), 1);
  const auto back = [this] { chooseType(type_); };
  nodes_ = panel().add<NodeLayer>(
      [this](int n) {
        n_ = n;
        show(open_);
      },
      [this](int n) {
        n_ = n;
        show(raise_);
      });
  open_ = panel().add<OpenLayer>(back, [this] { askToOpen(); });
  raise_ = panel().add<RaiseLayer>(back, [this] {
    dispatchEvent(Events::Meridian_Controller_MeridianProxy_UpdateNode, chosen());
  });
  nodes_->setName("nodes");
  open_->setName("open");
  raise_->setName("raise");
}

void MeridianView::dispose() {
  ring_.reset();
  nodes_.reset();
  open_.reset();
  raise_.reset();
  shown_.reset();
}

void MeridianView::update(const WireId& hero) {
  hero_ = hero;
  addStrip();
  showHero(hero);
}

void MeridianView::addStrip() {
  HeroList list = DataManager::getHeroListOverTwenty();
  HeroListSorter::StarColorLevelDesc(list);
  auto heroes = copiesOf(list);

  showStrip(
      panel(), std::move(heroes), hero_,
      {.place = {80, 276},
       .look = {.size = {344, 92},
                .pageSize = {86, 92},
                .c = 4,
                .clickFrame = true,
                .frameScale = 0.84F,
                .leftButtonInfo = {{.n = "UIMeridian/left_arrow.png", .position = {50, 322}}},
                .rightButtonInfo = {{.n = "UIMeridian/right_arrow.png", .position = {454, 322}}}},
       .show = showInStrip,
       .chosen = [this](const WireId& hero) { showHero(hero); }});
}

void MeridianView::showHero(const WireId& hero) {
  hero_ = hero;
  ring_ = std::make_shared<BallRing>([this](int type) { chooseType(type); });
  ring_->onTurning(
      [this](bool turning) { panel().part<StripScrollView>("strip").setTouchEnabled(!turning); });
  panel().setChild("ring", ring_, 3);
  chooseType(1);
  refresh();
}

void MeridianView::refresh() {
  if (const HeroRecord* hero = DataManager::getHeroById(hero_)) {
    panel().text("hero_name", hero->row().heroName);
    panel().text("hero_power", fmt::format("英雄战力：{}", hero->sword()));
  }
  ring_->show(hero_);
  showStone();
  fillLayer();
}

void MeridianView::showStone() {
  const MeridianRecord* stone = DataManager::getTaiChiStateById(hero_);
  const bool open = stone != nullptr;
  if (open && stone->meridianType != MeridianRecord::taiChi)
    return panel().setChild("stone", nullptr);
  const auto button =
      createButton({open ? "UIMeridian/taiji_2.png" : "UIMeridian/taiji_1.png"}, "", {},
                   [open] { dispatchEvent(Events::Meridian_Controller_SunStoneView_Show, open); });
  button->setScale(0.8F);
  button->setScroll(Button::Axis::horizontal);
  button->setPosition(ringMiddle);
  if (open) enliven(*button, stoneLight, {}, 2);
  panel().setChild("stone", button, 4);
}

void MeridianView::chooseType(int type) {
  type_ = type;
  show(nodes_);
}

void MeridianView::show(const std::shared_ptr<SideLayer>& layer) {
  if (shown_ != layer) {
    if (shown_) shown_->go();
    shown_ = layer;
    layer->come();
  }
  fillLayer();
}

void MeridianView::fillLayer() {
  if (shown_ == nodes_) nodes_->show(hero_, type_);
  if (shown_ == open_) open_->show(MeridianNode(hero_, type_, n_));
  if (shown_ == raise_) raise_->show(MeridianNode(hero_, type_, n_), openNodes(hero_, type_));
}

void MeridianView::opened(const TrainMeridian& node) {
  if (node.hero != hero_ || node.type != type_) return;
  chooseType(type_);
  refresh();
  nodes_->show(hero_, type_, openNodes(hero_, type_));  // they open in their order
}

void MeridianView::showMoney() {
  open_->showMoney();
  raise_->showMoney();
}

TrainMeridian MeridianView::chosen() const {
  return {hero_, type_, MeridianNode(hero_, type_, n_).id()};
}

void MeridianView::askToOpen() {
  const MeridianNode node(hero_, type_, n_);
  if (!node.row) return;
  const bool pills = DataManager::getGoldenPills() >= node.row->mingwenNeed;
  if (!pills || DataManager::getUserInfoSoul() < node.row->muhonNeed)
    return dispatchEvent(Events::Meridian_Controller_RemindView_Show,
                         {.what = pills ? Shortage::martialSouls : Shortage::pills});
  dispatchEvent(Events::Meridian_Controller_MeridianProxy_OpenMeridian, chosen());
}

}  // namespace client
