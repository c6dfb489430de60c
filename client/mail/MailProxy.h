#pragma once

#include "client/events/MailRequests.h"
#include "client/net/Proxy.h"

namespace client {

class MailProxy : public Proxy {
 public:
  MailProxy();

 private:
  int getMailList(const ListMails& ask);
  bool getMailListRq(const ServerMessage& reply);
  int readMail(const MailRef& ask);
  int deleteMail(const MailRef& ask);
  std::optional<MailRef> mailRq(const ServerMessage& reply);
  int receiveMail(const MailRef& ask);
  std::optional<MailRef> receiveMailRq(const ServerMessage& reply);
  void isNewMail(const ServerMessage& push);
};

}  // namespace client
