#include "testserver/Mailbox.h"

#include <algorithm>

namespace testserver {
namespace {

constexpr std::size_t room = 50;
constexpr std::int64_t lifetime = 30LL * 24 * 3600 * 1000;

}  // namespace

client::MailRecord* Mailbox::find(std::int64_t number) {
  const auto found = std::ranges::find(mails, number, &client::MailRecord::mid);
  return found == mails.end() ? nullptr : &*found;
}
bool Mailbox::hasUnread() const { return !std::ranges::all_of(mails, &client::MailRecord::read); }

void fields(client::Fields& field, Mailbox& mailbox) {
  field("mails", mailbox.mails);
  field("last", mailbox.last);
  field("greeted", mailbox.greeted);
}

void put(Player& to, client::MailRecord mail, std::int64_t now) {
  auto& mailbox = to.part<Mailbox>();
  mail.mid = ++mailbox.last;
  mail.sentAt = mail.sentAt ? mail.sentAt : now;
  mail.expires = mail.sentAt + lifetime;
  mail.taken = mail.tls.empty();
  std::erase_if(mailbox.mails, [now](const auto& one) { return one.expires < now; });
  // The oldest that was read goes first, else the oldest.
  while (mailbox.mails.size() >= room) {
    const auto read = std::ranges::find_if(mailbox.mails, &client::MailRecord::read);
    mailbox.mails.erase(read == mailbox.mails.end() ? mailbox.mails.begin() : read);
  }
  mailbox.mails.push_back(std::move(mail));
}

void post(Player& to, client::MailRecord mail, std::int64_t now) {
  const int tab = mail.tp == client::MailKind::system ? 1 : 2;
  put(to, std::move(mail), now);
  to.push("Email.pushNewEmail", Json{{"tp", tab}});
}

}  // namespace testserver
