#include "testserver/Mailbox.h"

#include <algorithm>
#include <utility>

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
  if (!mail.sentAt) mail.sentAt = now;
  mail.expires = mail.sentAt + lifetime;
  mail.taken = mail.tls.empty();
  std::erase_if(mailbox.mails, [now](const auto& one) { return one.expires < now; });
  // Letters that hold nothing go first, of these the ones that were read, the oldest before others.
  const auto worth = [](const client::MailRecord& one) { return std::pair(!one.taken, !one.read); };
  while (mailbox.mails.size() >= room)
    mailbox.mails.erase(std::ranges::min_element(mailbox.mails, {}, worth));
  mailbox.mails.push_back(std::move(mail));
}

void post(Player& to, client::MailRecord mail, std::int64_t now) {
  const int tab = mail.tp == client::MailKind::system ? 1 : 2;
  put(to, std::move(mail), now);
  to.push("Email.pushNewEmail", Json{{"tp", tab}});
}

}  // namespace testserver
