#include "client/loading/WaitView.h"

#include <fmt/format.h>

#include "client/components/UIPanel.h"
#include "client/core/PicturesAndTexts.h"
#include "client/motion/ActionSprite.h"

namespace client {

WaitView::WaitView() : View("WaitView", "loading.WaitUI", ViewType::loading) {}

void WaitView::initUI() {
  const auto put = [this](const char* picture, Vec2 at) {
    auto sprite = std::make_shared<Sprite>(picture);
    sprite->setPosition(at);
    panel().addChild(sprite, -1);
    return sprite;
  };
  left_ = put("UILoading/left_side.png", {400, 242});
  right_ = put("UILoading/right_side.png", {400, 242});
  top_ = put("UILoading/top_side.png", {400, 443});
  bottom_ = put("UILoading/top_side.png", {400, 37});
  bottom_->setFlippedY(true);
  const auto title = top_->add<Sprite>("UILoading/title.png");
  title->setPosition({top_->size().width / 2, top_->size().height / 2});
  title->setScale(0.38F);
  panel().every(Timers::everyTick, [this] { tick(); });
  // The bar moves and hides as a whole.
  bar_ = panel().add<Layer>();
  for (const char* part : {"words_bg", "loading", "loading_frontground", "progress_val"})
    panel().node(part).moveTo(*bar_);
  coverTouches(panel());  // nobody reaches through closed doors
}

void WaitView::startAction() {
  percent_ = 0;
  ready_ = parted_ = false;
  opened_ = nullptr;
}

void WaitView::tick() {
  if (percent_ >= 100) return;
  percent_ += 2;
  panel().progress("loading_frontground").setPercent(static_cast<float>(percent_));
  panel().text("progress_val", fmt::format("加载中:{}%", percent_));
  if (percent_ < 100) return;
  part();
}

void WaitView::part() {
  UIActionSegment doors;
  doors.add({bar_, getActionTable("jindutiao")});
  doors.add({top_, getActionTable("topAction")});
  doors.add({bottom_, getActionTable("bottomAction")});
  doors.add({left_, getActionTable("leftAction")});
  doors.add({right_, getActionTable("rightAction")});
  doors.setOnActionEndCallback(panel().bind([this] {
    parted_ = true;
    if (ready_) clear();
  }));
  doors.run();
}

void WaitView::open(std::function<void()> opened) {
  ready_ = true;
  opened_ = std::move(opened);
  if (parted_) clear();
}

void WaitView::clear() {
  bar_->setVisible(false);
  UIActionSegment doors;
  doors.add({left_, getActionTable("leftAction")});
  doors.add({right_, getActionTable("rightAction")});
  doors.setOnActionEndCallback(panel().bind([this] {
    const auto opened = std::exchange(opened_, nullptr);
    Close();
    if (opened) opened();
  }));
  doors.run();
}

}  // namespace client
