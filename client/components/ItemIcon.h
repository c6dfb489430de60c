#pragma once

#include <memory>
#include <string>
#include <vector>

#include "client/components/StrokeLabel.h"
#include "client/core/Engine.h"
#include "client/store/Items.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Label.h"

// Things as square icons: a ground and a frame in the colour of their quality, and what a screen
// adds to them.
namespace client {

class ToolIcon : public Node {
 public:
  explicit ToolIcon(const ItemView& item);
  // What the tables do not know shows the default picture in white.
  explicit ToolIcon(const ItemRef& item);

  const ItemView& data() const { return item_; }
  Size size() const override { return frame_->size(); }
  Sprite& picture() { return *picture_; }

  void setStar(int stars);
  void setNumText(std::string_view text);  // at the lower right; "" for none
  void setToolNumText(std::int64_t num) { setNumText("x" + std::to_string(num)); }
  void setToolNumText(std::int64_t num, std::int64_t total);  // "3/10"
  void setLevel(int level);
  void setName(std::string_view name = "");  // below, in the quality's colour; its own when empty
  void setCareerIcon(int career);
  void setFragmentMask();
  void setIconColor(int quality);
  void setGrey(bool grey);
  // A tap opens what there is to know about it. Lists scroll on.
  void showInfoByClick();

 protected:
  Rect ownBounds() const override;

  ItemView item_;

 private:
  std::shared_ptr<Sprite> ground_, picture_, frame_;
  std::shared_ptr<BitmapLabel> num_;
  std::shared_ptr<StrokeLabel> name_;
};

// The same with what lists and shops want to see at once: how many, which level, whose career.
class GameIcon : public ToolIcon {
 public:
  explicit GameIcon(const ItemView& item);
  explicit GameIcon(const ItemRef& item);

 private:
  void fit();
  void showCount();
};

// Icons with their names in a row that scrolls.
class DropListUI : public ScrollArea {
 public:
  explicit DropListUI(const std::vector<ItemRef>& items, Size window = {400, 112}, float gap = 15);
};

}  // namespace client
