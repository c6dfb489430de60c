#include "client/events/FriendsRequests.h"
#include "client/events/MailRequests.h"
#include "client/store/PlainText.h"
#include "engine/base/Text.h"
#include "testserver/Mailbox.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::ItemType;
using client::MailKind;
using client::MailRef;
using client::MailTaken;

constexpr std::size_t longestLetter = 150;

// Walks ahead of everybody, and is no player.
constexpr const char* walker = "阿余";

client::MailRecord letterFrom(const std::string& name, std::string words) {
  return {.tp = MailKind::personal, .title = "【" + name + "】的来信", .content = std::move(words)};
}

// The first letters that everybody finds.
void greet(Player& player, std::int64_t now) {
  if (std::exchange(player.part<Mailbox>().greeted, true)) return;
  put(player,
      {.tp = MailKind::system,
       .title = "砚台翻了",
       .content = "少侠，书里的墨洒了一地，一千年的人都落在了同一页上。路上用得着的东西，先替你收拾"
                  "了一小包。不够了再来找我。——小砚",
       .tls = {{ItemType::copper, 0, 2000}, {ItemType::material, 100006, 2}}},
      now);
  put(player, letterFrom(walker, "我在前面走。路不太好认，跟着旗子就是。"), now);
}

}  // namespace

void MailActs(TestServer& on) {
  on.atLogin([&on](Player& player, Json& dt) {
    greet(player, on.now());
    dt["emst"] = player.part<Mailbox>().hasUnread() ? 1 : 0;
  });
  on.act("Email.getList", [](Player& player, const client::ListMails& ask) -> client::Mails {
    const auto& mailbox = player.part<Mailbox>();
    if (ask.newest == mailbox.last) return {};
    return {.all = mailbox.mails};
  });
  on.act("Email.read", [](Player& player, const MailRef& ask) -> Json {
    client::MailRecord* mail = player.part<Mailbox>().find(ask.id);
    player.must(mail, Code::gone);
    mail->read = true;
    return {{"emid", ask.id}};
  });
  on.act("Email.delete", [](Player& player, const MailRef& ask) -> Json {
    auto& mails = player.part<Mailbox>().mails;
    player.must(std::erase_if(mails, [&](const auto& one) { return one.mid == ask.id; }) > 0,
                Code::gone);
    return {{"emid", ask.id}};
  });
  on.act("Email.receive", [&on](Player& player, const MailRef& ask) -> MailTaken {
    client::MailRecord* mail = player.part<Mailbox>().find(ask.id);
    player.must(mail && !mail->taken && mail->expires >= on.now(), Code::gone);
    mail->taken = true;
    return {.mail = ask.id, .drop = player.give(mail->tls)};
  });
  on.act("Email.sendPersonalMail", [&on](Player& player, const client::PersonalMail& ask) {
    player.must(!ask.content.empty(), 2002);
    player.must(engine::text::length(client::fromEntities(ask.content)) <= longestLetter, 2003);
    Player* to = on.findByName(ask.name);
    if (!to && ask.name == walker)
      return post(player, letterFrom(walker, "信收到了，谢谢。"), on.now());
    player.must(to, 2001);
    post(*to, letterFrom(player.user.username, ask.content), on.now());
  });
}

}  // namespace testserver
