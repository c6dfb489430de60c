#pragma once

#include "client/events/Controller.h"
#include "client/mail/MailView.h"
#include "client/mail/PrivateMailView.h"
#include "client/mail/SystemMailView.h"

namespace client {

class MailController : public Controller {
 public:
  void initListeners() override;

 private:
  void loggedIn();
  void showMails(const ShowMail& ask);
  void newMail();
  static void seen();
  void read(const MailRef& mail);
  void erase(const MailRef& mail);
  void receive(const std::int64_t& mail);

  MailView mails_;
  SystemMailView system_;
  PrivateMailView private_;
};

}  // namespace client
