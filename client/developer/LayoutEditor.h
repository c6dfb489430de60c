#pragma once

#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "client/components/StrokeLabel.h"
#include "client/core/Engine.h"
#include "engine/base/Literal.h"

namespace client {

// Shows one layout and lets a developer move what is on it: by finger, or point by point with the
// arrows. Saving changes their numbers in the layout's file.
class LayoutEditor : public Scene {
 public:
  // `uiName` as screens name it, "battle.SceneUI"; `folder` holds the layouts' sources.
  LayoutEditor(const std::string& uiName, std::filesystem::path folder);

  void save();

 private:
  // What a row shows, and what moves with it: a button's ground, a bar.
  struct Element {
    std::shared_ptr<Node> node;
    std::vector<std::shared_ptr<Node>> companions;
    bool isText = false;
    bool outlined = false;
    bool isHit(Vec2 point) const;
  };

  void build(const std::string& text);
  void addControls();
  bool touch(const Touch& touch);
  Element* elementAt(Vec2 point);
  void choose(Element& element);
  void move(Vec2 by);
  void tell();

  std::filesystem::path file_;
  std::string text_;  // of the file, and what it holds
  engine::LiteralModule layout_;
  std::vector<Element> elements_;  // pictures, then texts, as in the file
  Element* chosen_ = nullptr;
  std::optional<Vec2> finger_;
  std::shared_ptr<Node> stage_;
  std::shared_ptr<StrokeLabel> readout_;
};

}  // namespace client
