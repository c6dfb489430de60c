#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "client/components/GameButton.h"
#include "engine/controls/ScrollArea.h"

// Rows that are turned by pages.
namespace client {

// Things side by side on pages, row by row from the top; a swipe turns the pages.
class PageScrollView : public Node {
 public:
  struct Arrow {
    std::string n, p;
    Vec2 position;
  };
  struct Look {
    Size size;         // of the window
    Size pageSize;     // missing: the window's; of narrower pages several show at once
    int l = 1, c = 1;  // lines and columns of things on a page
    Vec2 off;          // between things; its x also moves every page to the right
    int page = 1;      // to slide to when it opens
    // Arrows only say that there is more: nothing happens on them unless a screen enables them.
    std::optional<Arrow> leftButton, rightButton;
  };
  using Items = std::vector<std::shared_ptr<Node>>;  // each as large as its place on the page
  using Show = std::function<void(Node& item, int index)>;
  // The place counts from the lower left corner of the thing's place.
  using Tap = std::function<void(Node& item, Vec2 at)>;
  PageScrollView(const Look& look, Items items, Tap tap = nullptr, Show show = nullptr);

  // Other things in place of the present ones.
  void addChildToContentLayerByList(Items items, int page = 1);
  void turn(int pages);  // below 0: back
  int currentPage() const { return page_; }
  int maxPage() const;  // the last that can be turned to

  std::shared_ptr<MenuItemSprite> leftButton, rightButton;

 private:
  void layOut();
  std::shared_ptr<MenuItemSprite> makeArrow(const std::optional<Arrow>& arrow, int pages);

  Look look_;
  Items items_;
  Tap tap_;
  Show show_;
  std::shared_ptr<ScrollArea> area_;
  int page_ = 1;
};

// Equal cells in a row, made when they come near. They follow the finger at half its pace and come
// to rest at whole cells; arrows turn a page.
//
//   const auto strip = panel().add<StripScrollView>(look, show, tap);
//   strip->setPosition({224, 60});
//   strip->initScrollView(heroes.size(), chosen);
class StripScrollView : public Node {
 public:
  struct Arrow {
    std::string n, d, pic;  // normal, disabled, and the picture of its words
    Vec2 position;          // in the strip's parent
  };
  struct Look {
    Size size;                // of the window
    Size pageSize;            // of a cell
    int c = 1;                // cells a page
    bool clickFrame = false;  // around the chosen cell
    float frameScale = 1;
    std::optional<Arrow> leftButtonInfo, rightButtonInfo;  // both or none
  };
  using Show = std::function<void(Node& cell, int index)>;  // from 1
  using Tap = std::function<void(Node& cell, int index)>;
  StripScrollView(const Look& look, Show show, Tap tap);

  // Shows so many cells from `pos` on, which is the chosen one.
  void initScrollView(int count, int pos = 1);
  void turn(int pages);  // below 0: back; nothing happens while a turn is under way
  int getShowPos() const { return static_cast<int>(-target_ / look_.pageSize.width) + 1; }
  void setTouchEnabled(bool on) { touch()->enabled = on; }

 private:
  bool handle(const Touch& touch);
  void tapAt(Vec2 inContent);
  void build(int upTo);
  void slideTo(float target);  // stays within the pages
  void choose(Node& cell);
  void createScrollViewButton(const Arrow& left, const Arrow& right);

  Look look_;
  Show show_;
  Tap tap_;
  std::shared_ptr<ScrollArea> area_;
  std::vector<std::shared_ptr<Node>> cells_;
  std::vector<std::shared_ptr<GameButton>> arrows_;
  std::shared_ptr<Sprite> frame_;
  int count_ = 0;
  float target_ = 0;  // where the content rests
  bool turns_ = false;
};

}  // namespace client
