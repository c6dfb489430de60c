#pragma once

#include <optional>
#include <vector>

#include "client/events/MailEvents.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

struct ListMails {
  std::int64_t newest = 0;  // that is held
};
inline void fields(Fields& field, ListMails& ask) { field("mid", ask.newest); }

// The whole mailbox, or nothing when none is newer.
struct Mails {
  std::vector<MailRecord> all;
};
inline void fields(Fields& field, Mails& answer) { field("ems", answer.all); }

inline void fields(Fields& field, MailRef& mail) {
  field("emid", mail.id);
  field("type", mail.kind);
}

struct MailTaken {
  std::int64_t mail = 0;
  std::optional<Drop> drop;
};
inline void fields(Fields& field, MailTaken& answer) {
  field("emid", answer.mail);
  field("dr", answer.drop);
}

// They answer whether, or with which mail, the server agreed.
namespace Requests {
inline constexpr Request<ListMails, bool> MailProxy_getMailList{"MailProxy.getMailList"};
inline constexpr Request<MailRef, std::optional<MailRef>> MailProxy_readMail{"MailProxy.readMail"};
inline constexpr Request<MailRef, std::optional<MailRef>> MailProxy_deleteMail{
    "MailProxy.deleteMail"};
inline constexpr Request<MailRef, std::optional<MailRef>> MailProxy_receiveMail{
    "MailProxy.receiveMail"};
}  // namespace Requests

}  // namespace client
