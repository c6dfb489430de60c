#include <gtest/gtest.h>

#include <stdexcept>
#include <string>

#include "engine/base/Guard.h"
#include "engine/base/Mailbox.h"

namespace engine {

TEST(Mailbox, DeliversInOrderAndKeepsNewcomersForTheNextTick) {
  Mailbox mail;
  std::string seen;
  mail.post([&] {
    seen += 'a';
    mail.post([&] { seen += 'c'; });
    throw std::runtime_error("ends this delivery alone");
  });
  mail.post([&] { seen += 'b'; });
  std::string reported;
  guard::onError([&](std::string_view text) { reported = text; });
  mail.deliver();
  guard::onError(nullptr);
  EXPECT_EQ(seen, "ab");
  EXPECT_EQ(reported, "delivery: ends this delivery alone");
  mail.deliver();
  EXPECT_EQ(seen, "abc");
}

}  // namespace engine
