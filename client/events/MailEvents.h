#pragma once

#include "client/events/Event.h"
#include "client/store/Social.h"

namespace client {

struct ShowMail {
  MailTab tab = MailTab::system;
};

// Private and system mails are numbered apart in some answers: the kind belongs to the number.
struct MailRef {
  std::int64_t id = 0;
  MailKind kind = MailKind::none;
};

namespace Events {
inline constexpr Event<ShowMail> Mail_Controller_MailView_Show{"Mail_Controller_MailView_Show"};
inline constexpr Event<MailRef> Mail_Controller_Mail_read{"Mail_Controller_Mail_read"};
inline constexpr Event<MailRef> Mail_Controller_Mail_Delete{"Mail_Controller_Mail_Delete"};
inline constexpr Event<std::int64_t> Mail_Controller_Mail_Receive{"Mail_Controller_Mail_Receive"};
// Something new has come: its tab bears a mark.
inline constexpr Event<> Mail_Controller_MailView_NewMail{"Mail_Controller_MailView_NewMail"};
inline constexpr Event<MailRef> Mail_Controller_PrivateMailView_Show{
    "Mail_Controller_PrivateMailView_Show"};
inline constexpr Event<MailRef> Mail_Controller_SystemMailView_Show{
    "Mail_Controller_SystemMailView_Show"};
}  // namespace Events

}  // namespace client
