#include "client/handbook/HandBookView.h"

#include <fmt/format.h>

#include <array>

#include "client/events/HandBookEvents.h"
#include "engine/actions/Action.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr int resting = 1, raised = 10;  // the shade lies between
constexpr double secondsToOpen = 0.3;

const Notice& doorOf(int card) {
  static const std::array<Notice, 4> doors{
      Notice(Events::HandBook_Controller_HeroBookView_Show, BookType::heroes),
      Notice(Events::HandBook_Controller_HeroBookView_Show, BookType::equipment),
      Notice(Events::HandBook_Controller_HeroBookView_Show, BookType::gems),
      Notice(Events::HandBook_Controller_EmbattleBookView_Show)};
  return doors.at(static_cast<std::size_t>(card) - 1);
}

std::string nameOf(int card) { return fmt::format("card_{}", card); }

}  // namespace

HandBookView::HandBookView() : View("HandBookView", "handbook.HandBookUI", ViewType::panel) {}

void HandBookView::initUI() {
  lit_ = 0;
  bindBack(panel().button("back_btn"));
  for (int card = 1; card <= 4; ++card)
    panel().node(nameOf(card)).setTouch({.handle = [this, card](const Touch& touch) {
      return this->touch(card, touch);
    }});
}

bool HandBookView::touch(int card, const Touch& touch) {
  switch (touch.phase) {
    case TouchPhase::began:
      if (lit_) return false;  // one is about to open
      light(card);
      return true;
    case TouchPhase::moved:
      return true;
    case TouchPhase::lost:
      putBack();
      return true;
    default:
      panel().run(sequence({delay(secondsToOpen), call([this, card] {
                              putBack();
                              doorOf(card).send();
                            })}));
      return true;
  }
}

void HandBookView::light(int card) {
  lit_ = card;
  Node& chosen = panel().node(nameOf(card));
  chosen.setZ(raised);
  panel().node("light").setPosition(chosen.position() + Vec2{0, -13});
  for (const char* part : {"light", "shade"}) panel().node(part).setVisible(true);
}

void HandBookView::putBack() {
  panel().node(nameOf(lit_)).setZ(resting);
  for (const char* part : {"light", "shade"}) panel().node(part).setVisible(false);
  lit_ = 0;
}

}  // namespace client
