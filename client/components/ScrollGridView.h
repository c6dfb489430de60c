#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "client/components/GameButton.h"
#include "client/core/Layout.h"
#include "engine/controls/ProgressBar.h"
#include "engine/controls/ScrollArea.h"

namespace client {

// One cell of a list, built from the layout's item rows. Its place counts from its lower left
// corner.
class ScrollItem : public Node {
 public:
  ScrollItem(const PanelData& layout, int index);

  const int index;  // from 1
  std::any data;    // for the screen that fills the cell

  std::shared_ptr<Node> has(const std::string& name) const { return child(name); }
  Node& node(const std::string& name) const;
  Sprite& sprite(const std::string& name) const;
  GameButton& button(const std::string& name) const;
  void text(const std::string& name, std::string_view text);
  void textColor(const std::string& name, Color color);

  // Where the list has it, and how far it is from there while it comes in.
  void setPlace(Vec2 place) { setPosition((place_ = place) + shift_); }
  void setShift(Vec2 shift) { setPosition(place_ + (shift_ = shift)); }

 private:
  std::string layout_;
  Vec2 place_, shift_;
};

// A scrolling list or grid of equal cells in a window of a screen. Cells are built as the player
// gets near them, so a long list opens at once; built ones stay until the list is filled anew.
//
//   panel().list().fill(heroes, [](ScrollItem& cell, const HeroRecord& hero) { cell.text("name",
//   hero.name); },
//                       [this](ScrollItem&, const HeroRecord& hero, Vec2) { show(hero); });
class ScrollGridView : public Node {
 public:
  explicit ScrollGridView(const PanelData& layout);

  using Show = std::function<void(ScrollItem&)>;
  using Tap = std::function<void(ScrollItem&,
                                 Vec2 at)>;  // the place counts from the cell's lower left corner
  void fill(int count, Show show, Tap tap = nullptr);
  // More data at the end; the rows on the screen stay where they are.
  void grow(int count);

  template <class Row>
  void fill(
      std::vector<Row> rows,
      std::type_identity_t<std::function<void(ScrollItem&, const Row&)>> show,
      std::type_identity_t<std::function<void(ScrollItem&, const Row&, Vec2)>> tap = nullptr) {
    const auto held = std::make_shared<const std::vector<Row>>(std::move(rows));
    const auto row = [held](const ScrollItem& cell) -> const Row& {
      return (*held)[cell.index - 1];
    };
    Tap onTap;
    if (tap)
      onTap = [row, tap = std::move(tap)](ScrollItem& cell, Vec2 at) { tap(cell, row(cell), at); };
    fill(
        static_cast<int>(held->size()),
        [row, show = std::move(show)](ScrollItem& cell) { show(cell, row(cell)); },
        std::move(onTap));
  }

  const std::vector<std::shared_ptr<ScrollItem>>& getItemList() const { return cells_; }
  ScrollArea& area() { return *area_; }
  int count() const { return count_; }

 private:
  int lines(int cells) const { return (cells + block_.lineCount - 1) / block_.lineCount; }
  void buildMore();
  bool nearEnd() const;
  void layOut();
  ScrollItem* cellAt(Vec2 inContent) const;
  void focus(ScrollItem* cell);
  bool handle(const Touch& touch);

  PanelData layout_;
  ListBlock block_;
  std::shared_ptr<ScrollArea> area_;
  std::vector<std::shared_ptr<ScrollItem>> cells_;
  int count_ = 0;
  bool fresh_ = true;  // just filled: the list stands at its start
  std::weak_ptr<ScrollItem> focused_;
  Show show_;
  Tap tap_;
};

}  // namespace client
