#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "client/components/GameButton.h"

// Controls that offer a choice among a few. They count from 1; 0 is none.
namespace client {

// Where tabs stand; what is left out stays as it was.
struct TabPlaces {
  std::optional<float> offset;    // of the first one
  std::optional<float> interval;  // between neighbours; below 0 they overlap
  float txtOffsetY = 0;
};

// Tabs of two pictures each. Those of a page overlap and the chosen one lies in front; single ones
// stand apart, and none needs to be chosen. Choosing by code reports too, also what is chosen
// already.
//
// `standAt` places them by the first one. By `setProperties` they stand around the middle of the
// screen, and the bar is placed by its way from there.
class ToggleBarPanel : public Node {
 public:
  enum class Kind { page, single };
  enum class Direction { row, column };
  struct Pictures {
    std::vector<std::string> toggleBarsNormal = {"UIBattle/toggleBar_1.png",
                                                 "UIBattle/toggleBar_2.png"};
    std::vector<std::string> toggleBarsSelect = {"UIBattle/toggleBar_2.png",
                                                 "UIBattle/toggleBar_1.png"};
  };

  ToggleBarPanel() = default;
  explicit ToggleBarPanel(const Pictures& pictures, Kind kind = Kind::page) {
    initUI(pictures, kind);
  }
  // A page has its first tab chosen from the start.
  void initUI(const Pictures& pictures, Kind kind = Kind::page);
  void setProperties(const TabPlaces& places, Direction direction = Direction::row);
  // The middle of the first tab, and the way from each to the next.
  void standAt(Vec2 first, Vec2 next);

  void onToggle(std::function<void(int)> chosen) { chosen_ = std::move(chosen); }
  // A new choice makes all other tabs touchable again.
  void select(int index);
  void refresh() { select(0); }
  int getIndex() const { return index_; }
  void setToggleEnabled(int index, bool enabled) { tabButton(index).setTouchable(enabled); }

  GameButton& tabButton(int index) { return *tabs_.at(static_cast<std::size_t>(index) - 1); }
  // For pictures on a tab, placed from its lower left corner; nothing when there is no such tab.
  std::shared_ptr<Node> getToggle(int index) const;
  void setMark(int index, bool lit);  // something new lies behind it
  void clear();

 private:
  void show(int index);

  Pictures pictures_;
  Kind kind_ = Kind::page;
  TabPlaces places_{.offset = 12, .interval = 38};
  std::vector<std::shared_ptr<GameButton>> tabs_;
  std::function<void(int)> chosen_;
  int index_ = 0;
  int selections_ = 0;
};

// The pictures of so many tabs: those of the first are "<normal>_1.png" and "<pressed>_1.png".
ToggleBarPanel::Pictures numberedTabs(const std::string& normal, const std::string& pressed,
                                      int count);

// Texts over a stack of bars, of which the chosen one lies on top. Every tap reports.
class TogglePanel : public Node {
 public:
  struct Pictures {
    std::vector<std::string> toggleBars = {"UIBattle/toggleBar_1.png", "UIBattle/toggleBar_2.png"};
    std::vector<std::string> toggleTexts = {"UIBattle/toggleTxt_1.png", "UIBattle/toggleTxt_2.png"};
  };

  TogglePanel() = default;
  explicit TogglePanel(const Pictures& pictures) { initUI(pictures); }
  void initUI(const Pictures& pictures);
  void setProperties(const TabPlaces& places);

  void onToggle(std::function<void(int)> chosen) { chosen_ = std::move(chosen); }
  void select(int index);
  int getIndex() const { return index_; }
  void clear();

 private:
  void place();

  TabPlaces places_{.offset = 12, .interval = 38};
  std::vector<std::shared_ptr<Node>> bars_;
  std::vector<std::shared_ptr<GameButton>> texts_;
  std::function<void(int)> chosen_;
  int index_ = 0;
};

// Several buttons in one place, of which one shows: the states of one control.
class VarButton : public Node {
 public:
  // Both give the button's number.
  int addButton(const Button::Pictures& pictures, std::string_view textPicture = "",
                Vec2 textPosition = {}, std::function<void()> onTap = nullptr);
  int insertButton(std::shared_ptr<GameButton> button);

  // The one that showed is enabled again.
  void setButtonShow(int index);
  void setButtonEnabled(bool enabled);
  void setScroll(Button::Axis axis = Button::Axis::horizontal);
  // Of the button that shows, when `addButton` made it.
  void setButtonClickedScale(float pressed, float released);

  GameButton& showBtn() { return *buttons_.at(show_ - 1); }
  Size size() const override { return buttons_.empty() ? Size{} : buttons_[show_ - 1]->size(); }

 private:
  struct PressScale {
    float pressed = 0.8F, released = 1;
  };
  std::vector<std::shared_ptr<GameButton>> buttons_;
  std::map<int, PressScale> scales_;  // by the button's number
  std::size_t show_ = 1;
};

}  // namespace client
