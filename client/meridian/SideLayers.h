#pragma once

#include <functional>
#include <memory>
#include <string>

#include "client/components/GameButton.h"
#include "client/components/StrokeLabel.h"
#include "client/meridian/MeridianNode.h"
#include "engine/controls/ProgressBar.h"

// The right half of the meridian screen: three sheets, of which one lies there at a time.
namespace client {

struct SheetText {
  float size = 16;
  Align align = Align::left;
  Color color = white;
};

class SideLayer : public Node {
 public:
  SideLayer();
  void come();
  void go();

 protected:
  std::shared_ptr<StrokeLabel> write(Vec2 at, std::string_view text = "",
                                     const SheetText& look = {});
  void picture(Vec2 at, std::string_view file, float scale = 1) {
    put<Sprite>(at, 1, file)->setScale(scale);
  }
  void addButton(const std::string& name, Vec2 at, const Button::Pictures& pictures,
                 std::string_view words, std::function<void()> tap);
  void heading(std::function<void()> back);

 private:
  int slide_ = 0;
};

// The five nodes of one meridian on a figure that sits.
class NodeLayer : public SideLayer {
 public:
  using Choose = std::function<void(int n)>;
  NodeLayer(Choose open, Choose raise) : open_(std::move(open)), raise_(std::move(raise)) {}
  // `opened`: the node that has just been opened, 0: none.
  void show(const WireId& hero, int type, int opened = 0);

 private:
  void showNode(const MeridianNode& node, int n, int open, bool next);
  Choose open_, raise_;
};

// What it takes to open a node, and how much luck there is already.
class OpenLayer : public SideLayer {
 public:
  OpenLayer(std::function<void()> back, std::function<void()> ask);
  void show(const MeridianNode& node);
  void showMoney();

 private:
  std::shared_ptr<StrokeLabel> pills_, souls_, gain_, quality_, soulCost_, pillCost_, luck_;
  std::shared_ptr<Sprite> tooLow_;
  std::shared_ptr<ProgressBar> bar_;
};

// The next level of an open node.
class RaiseLayer : public SideLayer {
 public:
  RaiseLayer(std::function<void()> back, std::function<void()> ask);
  void show(const MeridianNode& node, int open);
  void showMoney();

 private:
  std::shared_ptr<StrokeLabel> power_, souls_, level_, most_, condition_, soulCost_, powerCost_,
      now_, next_;
};

}  // namespace client
