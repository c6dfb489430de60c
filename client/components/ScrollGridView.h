#pragma once

#include <any>
#include <deque>
#include <functional>
#include <iterator>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "client/components/GameButton.h"
#include "client/core/Layout.h"
#include "engine/controls/ProgressBar.h"
#include "engine/controls/ScrollArea.h"

namespace client {

class Fields;
// Whatever the server sends can move; see client/store/Record.h.
template <class Row>
concept pointsToHeld = std::is_pointer_v<Row> && requires(Fields& field, Row row) {
  fields(field, const_cast<std::remove_const_t<std::remove_pointer_t<Row>>&>(*row));
};

// What an item row of a layout becomes in a cell; either half may be missing. Of a row's fields,
// cells leave out `pic_offset`, `progress`, `input`, a button's scale and a text's `valign` and
// `btn`; `hide` and `zorder` are the picture's alone.
struct CellElement {
  std::shared_ptr<Sprite> picture;
  std::shared_ptr<MenuItemSprite> button;
};
CellElement ParseImg(const SpriteRow& row);
std::shared_ptr<Node> ParseTxt(const TextRow& row);

// One cell of a list, built from the layout's item rows. Its place counts from its lower left
// corner.
class ScrollItem : public Node {
 public:
  ScrollItem(const PanelData& layout, int index);

  const int index;  // from 1
  std::any data;    // for the screen that fills the cell, and the tutorial: whom or what it shows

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
// Where a grid or a column leaves room in its window, the grounds of further cells lie faintly.
//
//   panel().list().fill(
//       heroes, [](ScrollItem& cell, const HeroRecord& hero) { cell.text("name", hero.name); },
//       [this](ScrollItem&, const HeroRecord& hero, Vec2) { show(hero); });
//
// Filled anew it stands where the player had it; `area().showStart()` leads back to the start. It
// takes no pointers to what the player holds, for the next answer moves that: give it copies or
// ids. Rows of the tables stay where they are.
class ScrollGridView : public Node {
 public:
  explicit ScrollGridView(const PanelData& layout);

  using Show = std::function<void(ScrollItem&)>;
  // The place counts from the cell's lower left corner.
  using Tap = std::function<void(ScrollItem&, Vec2 at)>;
  void fill(int count, Show show, Tap tap = nullptr);
  // More of them at the end; the rows on the screen stay where they are.
  void grow(int count);

  template <class Row>
  using ShowRow = std::type_identity_t<std::function<void(ScrollItem&, const Row&)>>;
  template <class Row>
  using TapRow = std::type_identity_t<std::function<void(ScrollItem&, const Row&, Vec2)>>;
  template <class Row>
  void fill(std::vector<Row> rows, ShowRow<Row> show, TapRow<Row> tap = nullptr);
  // For a list that was filled with rows of that kind.
  template <class Row>
  void addData(std::vector<Row> rows);
  // Asked, with the number of cells built, when the data comes to its end, and again each time the
  // player gets there: it may add more, at once or later.
  void setDataGet(std::function<void(int)> dataGet) { dataGet_ = std::move(dataGet); }

  // Brings that cell, from 1, to the end of the window, unless the list itself ends there before.
  void showUpTo(int index);

  // After the next fill, once.
  void onFilled(std::function<void()> then) { filled_ = std::move(then); }

  const std::vector<std::shared_ptr<ScrollItem>>& getItemList() const { return cells_; }
  // Whichever is seen at that point of the screen, or null.
  ScrollItem* cellOn(Vec2 onScreen) const;
  ScrollArea& area() { return *area_; }
  int count() const { return count_; }
  int lineCount() const { return block_.lineCount; }
  // Built and in all.
  std::pair<int, int> getDirectionNum() const {
    return {lines(static_cast<int>(cells_.size())), lines(count_)};
  }
  // Where in a cell a place of the layout lies.
  Vec2 toItemXY(Vec2 offset) const { return screenCenter + offset - Vec2{block_.x, block_.y}; }
  ListBlock& listBlock() { return block_; }

 protected:
  // For lists that do more when a cell is pressed, let go or tapped.
  virtual void cellFocused(ScrollItem& /*cell*/, bool /*on*/) {}
  virtual void cellTapped(ScrollItem& /*cell*/) {}

 private:
  int lines(int cells) const { return (cells + block_.lineCount - 1) / block_.lineCount; }
  void start(int count, Show show, Tap tap);
  void buildMore();
  void ask();
  void goBackTo(float way);
  bool atEnd() const;
  bool nearEnd() const;
  void layOut();
  Vec2 cornerOf(int index, float height) const;
  void showFreePlaces(float height);
  ScrollItem* cellAt(Vec2 inContent) const;
  void focus(ScrollItem* cell);
  void showFocusPicture(ScrollItem& cell);
  void showBar();
  void placeThumb();
  bool handle(const Touch& touch);

  PanelData layout_;
  ListBlock block_;
  std::shared_ptr<ScrollArea> area_;
  std::vector<std::shared_ptr<ScrollItem>> cells_;
  std::vector<std::shared_ptr<Node>> freePlaces_;
  std::any rows_;  // shared, a deque: rows stay in place when others come
  int count_ = 0;
  bool fresh_ = true;   // just filled: the list stands at its start
  bool asks_ = false;   // for more data, at this moment
  bool asked_ = false;  // since the player came to the end
  std::weak_ptr<ScrollItem> focused_;
  std::shared_ptr<Sprite> focusPicture_, track_, thumb_;
  Show show_;
  Tap tap_;
  std::function<void(int)> dataGet_;
  std::function<void()> filled_;
};

template <class Row>
void ScrollGridView::fill(std::vector<Row> rows, ShowRow<Row> show, TapRow<Row> tap) {
  static_assert(!pointsToHeld<Row>, "the next answer moves what the player holds: copy it");
  const auto held = std::make_shared<std::deque<Row>>(std::make_move_iterator(rows.begin()),
                                                      std::make_move_iterator(rows.end()));
  const auto row = [held](const ScrollItem& cell) -> const Row& { return (*held)[cell.index - 1]; };
  Tap onTap;
  if (tap)
    onTap = [row, tap = std::move(tap)](ScrollItem& cell, Vec2 at) { tap(cell, row(cell), at); };
  rows_ = held;
  start(
      static_cast<int>(held->size()),
      [row, show = std::move(show)](ScrollItem& cell) { show(cell, row(cell)); }, std::move(onTap));
}

template <class Row>
void ScrollGridView::addData(std::vector<Row> rows) {
  auto& held = *std::any_cast<const std::shared_ptr<std::deque<Row>>&>(rows_);
  held.insert(held.end(), std::make_move_iterator(rows.begin()),
              std::make_move_iterator(rows.end()));
  grow(static_cast<int>(held.size()));
}

}  // namespace client
