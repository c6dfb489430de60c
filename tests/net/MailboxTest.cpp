#include "testserver/Mailbox.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace testserver {
namespace {

// However many letters come, what somebody has won and not fetched yet stays.
TEST(MailboxTest, LettersMakeRoomBeforeGifts) {
  Player player;
  auto& mails = player.part<Mailbox>().mails;
  const auto write = [&](const std::string& title, bool withGift, bool read) {
    put(player, {.title = title}, 1);
    if (withGift) mails.back().tls = {{client::ItemType::copper, 0, 1}};
    mails.back().taken = !withGift;
    mails.back().read = read;
  };
  write("gift", true, true);
  write("unread", false, false);
  write("read", false, true);
  const auto titles = [&] {
    std::vector<std::string> found;
    for (const auto& mail : mails)
      if (mail.title != "chat") found.push_back(mail.title);
    return found;
  };
  while (mails.size() < 50) write("chat", false, false);
  write("chat", false, false);
  EXPECT_THAT(titles(), testing::ElementsAre("gift", "unread"));
  write("chat", false, false);
  EXPECT_THAT(titles(), testing::ElementsAre("gift"));
  for (int more = 0; more < 100; ++more) write("chat", false, false);
  EXPECT_THAT(titles(), testing::ElementsAre("gift"));
  EXPECT_EQ(mails.size(), 50U);
}

}  // namespace
}  // namespace testserver
