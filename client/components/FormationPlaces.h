#pragma once

#include <array>
#include <functional>
#include <map>
#include <memory>
#include <vector>

#include "client/components/HeroPictures.h"
#include "client/store/Record.h"

namespace client {

class ScrollItem;

// The six places of a line-up and who stands on them: figures are chosen by a tap and, where
// somebody wants to hear of moves, dragged to other places. A move that the server refuses is
// undone by filling it anew.
class FormationPlaces : public Node {
 public:
  static constexpr int count = 6;

  struct Standing {
    int place = 0;
    WireId hero;
    const StaticHeroRecord* row = nullptr;
  };

  FormationPlaces();
  // With a plus on each free place while more may come.
  void fill(const std::vector<Standing>& heroes, bool moreMayCome);
  void choose(int place);  // light falls on it; 0: nowhere
  WireId heroAt(int place) const { return figures_.at(static_cast<std::size_t>(place)).hero; }

  void onChosen(std::function<void(int place)> told) { chosen_ = std::move(told); }
  void onFreePlace(std::function<void(int place)> told) { free_ = std::move(told); }
  void onMoved(std::function<void(int from, int to)> told) { moved_ = std::move(told); }
  // A drag begins; it ends with a choice or a move.
  void onDragged(std::function<void()> told) { dragBegins_ = std::move(told); }

  static Vec2 placeOf(int place);

 private:
  struct Figure {
    WireId hero;
    std::shared_ptr<EmbattleIcon> icon;
  };
  bool handle(const Touch& touch);
  void lift(Vec2 at);
  void drag(Vec2 to);
  void drop(Vec2 at);
  int figureAt(Vec2 at) const;
  static int standAt(Vec2 at);
  void putBack();

  std::array<Figure, count + 1> figures_;  // by their places
  std::shared_ptr<Node> light_, marks_;
  std::function<void(int)> chosen_, free_;
  std::function<void(int, int)> moved_;
  std::function<void()> dragBegins_;
  int lifted_ = 0;
  bool dragged_ = false;
  Vec2 grip_;  // from the finger to the figure's feet
};

// The first cell of a list beside a line-up takes away what is there.
void addLeaveButton(ScrollItem& cell, Vec2 at, std::function<void()> leave,
                    const char* words = "UIHero/embattle/theBattle_txt.png");

}  // namespace client
