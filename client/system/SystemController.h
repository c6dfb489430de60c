#pragma once

#include "client/events/Controller.h"
#include "client/events/SystemEvents.h"
#include "client/layer/View.h"
#include "client/net/Proxy.h"
#include "client/store/Social.h"
#include "engine/scene/Clip.h"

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
  std::shared_ptr<Node> line_;
  bool plays_ = false;
};

class SystemController : public Controller {
 public:
  void initListeners() override;

 private:
  void showSystemMarqueeView();
  void showSystemMarquee();
  void systemMarqueeEnd(const int& msgId);

  SystemMarqueeView marquee_;
};

// Takes the server's announcements.
class SystemProxy : public Proxy {
 public:
  SystemProxy();

 private:
  void pushMsg(const ServerMessage& push);
};

}  // namespace client
