#pragma once

#include "client/layer/View.h"
#include "client/store/Social.h"

namespace client {

// The strip through which announcements run, one after the other, over whatever screen is open.
class SystemMarqueeView : public View {
 public:
  SystemMarqueeView();
  bool plays() const { return plays_; }
  // Says when it has run through.
  void update(const SystemMsgRecord& announcement);

 protected:
  void initUI() override;
  void dispose() override { plays_ = false; }

 private:
  // In the middle, unless the screen in front needs it for its buttons: then its layout has the
  // place as "news".
  void keepClear();

  Size window_;  // through which the line runs
  std::shared_ptr<Node> line_;
  bool plays_ = false;
};

}  // namespace client
