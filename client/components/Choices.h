#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/core/Engine.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Sprite.h"

// Lists of picture buttons that scroll, with one of them chosen. They count from 1, from the top,
// or from the right when they lie side by side.
namespace client {

struct ChoiceLook {
  int num = 0;
  float offset = 48;             // from one middle to the next
  std::string normal, select;    // the button's two pictures
  std::vector<std::string> txt;  // a picture on each button, in the order of their numbers
  float txtOffset = 0;           // how far left of the middle it stands
  std::string arrow;             // in lists that unfold: points at the last choice of all
};

struct ChoiceWindow {
  Size view;
  Vec2 start{10, 10};  // the middle of the lowest button, or of the one on the left
  bool vertical = true;
};

class SingleButton : public ScrollArea {
 public:
  // Reports the first button at once.
  SingleButton(const ChoiceWindow& window, const ChoiceLook& look,
               std::function<void(int)> onChosen);

  void selectSet(int index);
  int index() const { return index_; }

 private:
  std::vector<std::shared_ptr<Sprite>> buttons_;
  ChoiceLook look_;
  std::function<void(int)> chosen_;
  int index_ = 0;
};

// The same with a second list below each button, which a tap on the button opens and closes. A
// choice is the numbers of both.
class SingleUnfoldButton : public ScrollArea {
 public:
  SingleUnfoldButton(const ChoiceWindow& window, const ChoiceLook& look, const ChoiceLook& unfold,
                     std::function<void(int, int)> onChosen);
  // Each button has a list of its own.
  SingleUnfoldButton(const ChoiceWindow& window, const ChoiceLook& look,
                     std::vector<ChoiceLook> unfolds, std::function<void(int, int)> onChosen);

  // Chooses the button and opens its list, or closes it.
  void selectSet(int index);
  void setUnfoldSelect(int index, int inner);
  int index() const { return index_; }

 private:
  struct Entry {
    std::shared_ptr<Sprite> button;
    std::shared_ptr<Node> list;  // when it is open
    std::vector<std::shared_ptr<Sprite>> inner;
    ChoiceLook unfold;
  };
  void toggle(Entry& entry);
  void arrange(double seconds);
  void tapped(Vec2 at);

  std::shared_ptr<Node> column_;  // its origin is the upper end of the content
  std::vector<Entry> entries_;
  ChoiceWindow window_;
  ChoiceLook look_;
  std::weak_ptr<Sprite> arrow_;
  std::function<void(int, int)> chosen_;
  int index_ = 0;
};

}  // namespace client
