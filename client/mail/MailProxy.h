#pragma once

#include "client/events/MailRequests.h"
#include "client/net/Proxy.h"

namespace client {

class MailProxy : public Proxy {
 public:
  MailProxy();

 private:
  int receiveMail(const MailRef& ask);
  std::optional<MailRef> receiveMailRq(const ServerMessage& reply);
  void isNewMail(const ServerMessage& push);
};

}  // namespace client
