#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/Literal.h"
#include "engine/graphics/Geometry.h"

namespace engine {
class Files;
}

// What a screen is built from: its layout file, read into rows. Places count from the middle of the
// screen. A row "sell" with `btn` makes the button "sell_btn", one "exp" with `progress` the bar
// "exp_frontground".
namespace client {

struct SpriteRow {
  struct Button {
    std::string normal, pressed, disabled, label;
    std::optional<float> scale;
  };
  struct Progress {
    std::string fg;
    bool radial = false;
    float percent = 0;
  };
  struct Input {
    std::optional<engine::Size> size;
    std::string placeholder, pic;
    engine::Color color;
    int maxLength = 120;
    int lines = 1;
    bool masked = false;
  };

  std::string name, pic;
  std::string tab;  // shows while that one is chosen; several are joined by a comma
  engine::Vec2 offset, picOffset;
  std::optional<float> scaleX, scaleY;
  float rotation = 0;
  std::optional<engine::Color> color;
  bool flipX = false, flipY = false;
  bool hidden = false;
  bool item = false;  // a pattern for the cells of the list: it lies where the lowest left one is
  bool plainButton = false;
  std::optional<int> zorder;
  std::optional<Button> btn;
  std::optional<Progress> progress;
  std::optional<Input> input;
};

struct TextRow {
  std::string name, txt, font, atlas;
  std::string tab;
  engine::Vec2 offset;
  float size = 20;
  engine::Color color;
  std::optional<int> align;   // 0 left, 1 middle, 2 right
  std::optional<int> valign;  // 0 top, 1 middle, 2 bottom
  engine::Size dimension;
  bool stroke = false;
  bool hidden = false;
  bool item = false;
  std::optional<int> zorder;
  std::optional<SpriteRow::Button> btn;
};

// The block of a scrolling list; its place counts from the lower left corner of the screen.
struct ListBlock {
  struct Bar {
    float x_offset = 0, y_offset = 0;
  };
  float x = 0, y = 0, view_w = 0, view_h = 0, item_w = 0, item_h = 0;
  bool vertical = false;
  int lineCount = 1;
  std::string item_bg;         // the element that is a cell's ground
  std::string item_focus_pic;  // lies behind a pressed cell in place of its ground
  std::optional<Bar> bar;      // shown while the content is longer than the window
  bool noFocus = false;
  int zorder = 10;
  int outViewAddNum = 2;  // cells built beyond one window at each fill
  int outViewMinNum = 1;  // more are built when no more lines than these lie beyond the window

  // Where its pattern lies, counted from the middle of the screen.
  engine::Rect cell() const {
    return {x - engine::screenCenter.x, y - engine::screenCenter.y, item_w, item_h};
  }
};

// An atlas that is there while the panel lives. The named pictures lie under all the others.
struct BatchBlock {
  std::string plist;
  std::vector<std::string> batchs;
};

struct PanelData {
  std::string name;
  std::vector<SpriteRow> sprites;
  std::vector<TextRow> texts;
  std::optional<ListBlock> list;
  std::optional<BatchBlock> batch;

  // `uiName` is the folder and the layout's name, joined by a full stop: "battle.SceneUI". Throws
  // with file and line.
  static PanelData load(const engine::Files& files, const std::string& uiName);
  static PanelData parse(std::string_view text, std::string_view file);
};

// "battle.SceneUI" lies in "battle/SceneUI.layout".
std::string layoutFile(const std::string& uiName);

}  // namespace client
