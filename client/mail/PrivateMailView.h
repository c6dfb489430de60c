#pragma once

#include "client/events/MailEvents.h"
#include "client/layer/View.h"

namespace client {

// What another player wrote, and a field for the reply.
class PrivateMailView : public View {
 public:
  PrivateMailView();
  void update(const MailRef& mail);

 private:
  void reply(const std::string& to);
};

}  // namespace client
