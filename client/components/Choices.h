#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/core/Engine.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Sprite.h"

// Lists of picture buttons that scroll, with one of them chosen. They count from 1, from the top.
namespace client {

struct ChoiceLook {
  std::string normal, select;      // the button's two pictures
  std::vector<std::string> texts;  // a picture for each button
  float offset = 48;               // from one middle to the next
};

class SingleButton : public ScrollArea {
 public:
  // Reports the first button at once.
  SingleButton(Size window, const ChoiceLook& look, std::function<void(int)> chosen);

  void selectSet(int index);
  int index() const { return index_; }

 private:
  std::vector<std::shared_ptr<Sprite>> buttons_;
  ChoiceLook look_;
  std::function<void(int)> chosen_;
  int index_ = 0;
};

// The same with a second list below each button, which a tap on the button opens and closes.
class SingleUnfoldButton : public ScrollArea {
 public:
  SingleUnfoldButton(Size window, const ChoiceLook& look, const ChoiceLook& inner,
                     std::function<void(int, int)> chosen);

  void selectSet(int index);
  void setUnfoldSelect(int index, int inner);

 private:
  struct Entry {
    std::shared_ptr<Sprite> button;
    std::shared_ptr<Node> list;  // when it is open
    std::vector<std::shared_ptr<Sprite>> inner;
  };
  float listHeight() const;
  void unfold(Entry& entry);
  void arrange(double seconds);

  std::vector<Entry> entries_;
  ChoiceLook look_, innerLook_;
  std::function<void(int, int)> chosen_;
  int index_ = 0;
};

}  // namespace client
