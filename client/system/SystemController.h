#pragma once

#include "client/events/Controller.h"
#include "client/net/Proxy.h"
#include "client/system/SystemMarqueeView.h"

namespace client {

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
