#pragma once

#include <string>
#include <vector>

#include "client/store/Social.h"
#include "testserver/Player.h"

namespace testserver {

// A player's letters, on the server. Features put what they grant into a system mail by `post`.
struct Mailbox {
  static constexpr const char* key = "mailbox";
  std::vector<client::MailRecord> mails;
  std::int64_t last = 0;  // number given, over both kinds
  bool greeted = false;

  client::MailRecord* find(std::int64_t number);
  bool hasUnread() const;
};
void fields(client::Fields& field, Mailbox& mailbox);

// Who plays hears of it at once, unless it lies there before he comes.
void put(Player& to, client::MailRecord mail, std::int64_t now);
void post(Player& to, client::MailRecord mail, std::int64_t now);

}  // namespace testserver
