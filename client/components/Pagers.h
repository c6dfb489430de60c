#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "client/components/GameButton.h"
#include "engine/controls/ScrollArea.h"

// Rows that are turned by pages.
namespace client {

// Pages of things side by side; a swipe turns them.
class PageScrollView : public ScrollArea {
 public:
  struct Look {
    Size window;
    int lines = 1, columns = 1;  // of things on a page
    int page = 1;                // to begin with
  };
  using Tap = std::function<void(std::size_t)>;  // counts from 0
  PageScrollView(const Look& look, std::vector<std::shared_ptr<Node>> items, Tap tap = nullptr);

  void show(int page);
  int page() const { return page_; }
  int pages() const { return pages_; }

 private:
  Look look_;
  std::vector<std::shared_ptr<Node>> items_;
  int page_ = 1;
  int pages_ = 1;
};

// Equal cells in a row, made when they come near. Dragging stops at whole cells; arrows turn a
// page.
class StripScrollView : public Node {
 public:
  struct Look {
    Size window;
    Size cell;
    int perPage = 1;
    float frameScale = 0;  // of the frame around the chosen cell; 0: none
  };
  using Show = std::function<void(Node& cell, int index)>;  // from 1
  using Tap = std::function<void(int index)>;
  StripScrollView(const Look& look, int count, Show show, Tap tap, int first = 1);

  void turn(int pages);  // below 0: back
  void setTouchable(bool on) { area_->setDraggable(on); }

 private:
  void build(int upTo);
  void settle();
  void choose(int index);

  Look look_;
  int count_;
  Show show_;
  Tap tap_;
  std::shared_ptr<ScrollArea> area_;
  std::vector<std::shared_ptr<Node>> cells_;
  std::shared_ptr<Sprite> frame_;
};

}  // namespace client
