#pragma once

#include <memory>
#include <string>
#include <vector>

#include "client/components/StrokeLabel.h"
#include "client/core/Engine.h"
#include "client/store/Items.h"
#include "engine/controls/ScrollArea.h"
#include "engine/input/Touch.h"
#include "engine/scene/Label.h"

// Things as square icons: a ground and a frame in the colour of their quality, and what a screen
// adds to them. What is added goes when the icon is filled anew.
namespace client {

// What both kinds of icon share. An icon that shows nothing yet has no size.
class FramedIcon : public Node {
 public:
  const ItemView& data() const { return data_; }
  Size size() const override { return frame_ ? frame_->size() : Size{}; }
  void clear();

  void setStar(int stars);  // a row over its upper half

 protected:
  struct Depths {
    int picture, frame, mask;
  };
  void build(const ItemView& item, const Depths& depths);
  std::shared_ptr<Sprite> addMask(int depth);
  std::shared_ptr<BitmapLabel> addText(std::string_view text, Vec2 at, Align align, int depth);
  Rect ownBounds() const override;

  std::shared_ptr<Sprite> ground_, picture_, frame_;

 private:
  ItemView data_;
};

// The icon of lists, bags and rewards: the screen says what stands on it.
class ToolIcon : public FramedIcon {
 public:
  ToolIcon() = default;
  explicit ToolIcon(const ItemView& item) { initUI(item); }
  // What the tables do not know shows the default picture in white.
  explicit ToolIcon(const ItemRef& item);
  void initUI(const ItemView& item);

  void setToolNumText(std::string_view num);  // "x12", at the lower right
  void setToolNumText(std::int64_t num) { setToolNumText(std::to_string(num)); }
  void setToolNumText(std::int64_t num, std::int64_t total);  // "3/10"
  void setLevel(int level);
  void setName(std::string_view name = "");  // below; its own when empty
  void setIconColor(int quality);            // the frame alone
  void setIconColorBG(int quality);          // the ground alone
  void setFragmentMask();
  void setImgScale(float scale);
  void setGrey(bool grey);

  enum class Badge { small, large };
  void setCareerIcon(int career, Badge size = Badge::small);
  void setCareerPos(Vec2 at);
  void setCareerImgScale(float scale);

  // A touch opens at once what there is to know about the thing, or about another one. Where rows
  // follow the finger it waits for a tap: `onTap(*icon, [item] { showRewardInfo(item); })`.
  void showInfoByClick() { showInfoByClick(data().ref); }
  void showInfoByClick(const ItemRef& info);

 private:
  std::shared_ptr<BitmapLabel> num_;
  std::shared_ptr<Sprite> career_;
};

// The icon of shops, prizes and materials: it shows by itself how many there are, which level it
// has and whose it is.
class GameIcon : public FramedIcon {
 public:
  GameIcon() = default;
  explicit GameIcon(const ItemView& item) { initUI(item); }
  explicit GameIcon(const ItemRef& item) { initUI(item); }
  void initUI(const ItemView& item);
  void initUI(const ItemRef& item);

  void showName(float lowered = 0);  // below, in the colour of its quality
  void showUpStar();                 // its own stars
  void showLv();
  void setNumText(std::string_view text = "");  // the thing's own number when empty
  void hideNumTex();
  void hideOnlyNum();
  void hideNum() { hideNumTex(); }
  void hideColor();

  // For screens that colour or move them; nothing where the icon has none.
  const std::shared_ptr<BitmapLabel>& numTex() const { return numTex_; }
  const std::shared_ptr<StrokeLabel>& nameLabel() const { return name_; }

 private:
  void fit();
  void showCounts();
  void showFragment();
  void addCareer(const std::string& picture, Vec2 at, float scale, int depth);

  std::shared_ptr<BitmapLabel> numTex_, numOnly_;
  std::shared_ptr<StrokeLabel> name_;
};

// Icons with their names in a row that scrolls: what a stage may drop.
class DropListUI : public Node {
 public:
  explicit DropListUI(std::vector<ItemRef> items, float scale = 1);

  void setViewSize(Size size);
  void setIntervalWidth(float width);
  float getIntervalWidth() const { return interval_; }
  Size size() const override { return view_->size(); }

 private:
  void build();
  std::shared_ptr<GameIcon> createIcon(const ItemRef& item) const;

  std::vector<ItemRef> items_;
  float scale_;
  float interval_ = 15;
  Size window_{400, 80};
  std::shared_ptr<ScrollArea> view_;
};

}  // namespace client
