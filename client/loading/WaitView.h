#pragma once

#include "client/layer/View.h"

namespace client {

// Two doors with a bar across them, closed between a screen and its fight. They open when the bar
// is full and the fight is ready, whichever comes last.
class WaitView : public View {
 public:
  // What they are made of, beside their layout
  static constexpr const char* pictures[] = {"UILoading/left_side.png", "UILoading/right_side.png",
                                             "UILoading/top_side.png", "UILoading/title.png"};

  WaitView();
  void startAction();
  void open(std::function<void()> opened = nullptr);
  int getProgress() const { return percent_; }

 protected:
  void initUI() override;

 private:
  void tick();
  void part();
  void clear();

  std::shared_ptr<Node> left_, right_, top_, bottom_, bar_;
  int percent_ = 0;
  bool ready_ = false;   // the fight can be seen
  bool parted_ = false;  // the plates are gone, the doors still cover
  std::function<void()> opened_;
};

}  // namespace client
