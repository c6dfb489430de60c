#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/components/GameButton.h"

// Controls that offer a choice among a few. They count from 1; 0 is none.
namespace client {

// Tabs of two pictures each. Those of a page overlap and the chosen one lies in front; single ones
// stand apart, and none needs to be chosen. Choosing by code reports too, also what is chosen
// already.
class ToggleBarPanel : public Node {
 public:
  enum class Kind { page, single };
  struct Look {
    std::vector<std::string> normal, selected;
    Kind kind = Kind::page;
    bool column = false;
    float interval = 0;  // between neighbours; below 0 they overlap
  };

  explicit ToggleBarPanel(const Look& look);

  void setToggleFunc(std::function<void(int)> chosen) { chosen_ = std::move(chosen); }
  void select(int index);
  void refresh() { select(0); }
  int getIndex() const { return index_; }
  GameButton& getToggle(int index) { return *tabs_.at(static_cast<std::size_t>(index) - 1); }
  void setToggleEnabled(int index, bool enabled);

 private:
  void show();

  Look look_;
  std::vector<std::shared_ptr<GameButton>> tabs_;
  std::vector<bool> locked_;
  std::function<void(int)> chosen_;
  int index_ = 0;
};

// Texts over a stack of bars, of which the chosen one lies on top. Every tap reports.
class TogglePanel : public Node {
 public:
  struct Look {
    std::vector<std::string> bars, texts;
    float offset = 12;    // of the first text from the bars' left edge
    float interval = 38;  // between texts
    float textY = 0;
  };
  explicit TogglePanel(const Look& look);

  void setToggleFunc(std::function<void(int)> chosen) { chosen_ = std::move(chosen); }
  void select(int index);
  int getIndex() const { return index_; }

 private:
  std::vector<std::shared_ptr<Node>> bars_;
  std::function<void(int)> chosen_;
  int index_ = 0;
};

// Several buttons in one place, of which one shows: the states of one control.
class VarButton : public Node {
 public:
  int addButton(std::shared_ptr<GameButton> button);  // its number
  void setButtonShow(int index);
  void setButtonEnabled(bool enabled);
  GameButton& shown() { return *buttons_.at(shown_ - 1); }
  Size size() const override { return buttons_.empty() ? Size{} : buttons_[shown_ - 1]->size(); }

 private:
  std::vector<std::shared_ptr<GameButton>> buttons_;
  std::size_t shown_ = 1;
};

}  // namespace client
