#include "client/hero/HeroEmbattleView.h"

#include "client/components/ScrollGridView.h"
#include "client/core/PicturesAndTexts.h"
#include "client/events/HeroEvents.h"
#include "client/motion/ActionTable.h"
#include "client/store/HandOver.h"
#include "engine/actions/Action.h"

namespace client {
namespace {
constexpr float half = 400, swing = 20;  // the strip overshoots a little and comes back
}

HeroEmbattleView::HeroEmbattleView()
    : View("HeroEmbattleView", "hero.HeroEmbattleUI", ViewType::panel) {}

void HeroEmbattleView::initUI() {
  area_ = Area::places;
  // "Back" closes an open list first.
  panel().button("back_btn").onTap([this] {
    if (area_ == Area::places) return Back();
    showPlaces();
  });
  leadsTo(panel().button("more_btn"), Events::Hero_Controller_HeroListView_Show);
  strip_ = panel().put<Node>({0, 0}, 1);
  const auto lay = [this](View& view, float x) {
    view.ShowOn(*strip_, 1);
    view.panel().setPosition(view.panel().position() + Vec2{x, 0});
  };
  lay(field_, 0);
  // An open list serves whoever is chosen.
  field_.onChosen([this](int place) {
    if (area_ == Area::heroes) chooseHero({place});
  });
  lay(heroes_, -half);
  lay(pieces_, half);
}

void HeroEmbattleView::dispose() {
  DataManager::saveModuleData({});
  field_.Close();
  heroes_.Close();
  pieces_.Close();
}

void HeroEmbattleView::update(const int& place) {
  refresh();
  if (place > 0) field_.choose(place);
}
void HeroEmbattleView::refresh() {
  field_.refresh();
  if (area_ != Area::places) fillList_();
}

void HeroEmbattleView::chooseHero(const ShowFormation& place) {
  slideTo(Area::heroes);
  fillList_ = [this, place] {
    field_.await(place.place);
    heroes_.update(place.place);
  };
  fillList_();
}
void HeroEmbattleView::choosePiece(const ChoosePiece& wanted) {
  slideTo(Area::pieces);
  pieces_.panel().list().area().showStart();  // the best of another kind lie in front
  fillList_ = [this, wanted] { pieces_.update(wanted); };
  fillList_();
}
void HeroEmbattleView::showPlaces() {
  slideTo(Area::places);
  field_.refresh();
}

void HeroEmbattleView::slideTo(Area area) {
  area_ = area;
  heroes_.endChoice();
  pieces_.endChoice();
  const float from = strip_->position().x;
  const float to = area == Area::heroes ? half : area == Area::pieces ? -half : 0;
  if (from == to) return;
  const float way = to > from ? swing : -swing;
  const auto step = [](double seconds, float x) {
    return ease(Easing::sineOut, moveTo(seconds, {x, 0}));
  };
  strip_->stopActions();
  strip_->run(sequence({step(0.1, from - way), step(0.2, to + way), step(0.1, to)}));
}

}  // namespace client
