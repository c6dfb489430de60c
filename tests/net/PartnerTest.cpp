#include "testserver/Partner.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include "testserver/TestServer.h"

namespace testserver {
namespace {

// The numbers of the bridge's calls.
constexpr int makeGuest = 2, signIn = 3, bind = 4, signUp = 6;

class PartnerTest : public testing::Test {
 protected:
  static int statusOf(Partner& partner, const Json& call) { return partner.call(call)["status"]; }
  static Json binding(const std::string& password) {
    return {{"javaMethodId", bind},
            {"userId", "u1"},
            {"oldPassword", password},
            {"newUserName", "yun"},
            {"newPassword", "abc"}};
  }

  const engine::ManualClock clock;
  TestServer server{clock};
};

TEST_F(PartnerTest, OnlyWhoKnowsThePasswordCanBindAnAccount) {
  Partner partner(server);
  const Json guest = partner.call({{"javaMethodId", makeGuest}});
  EXPECT_EQ(statusOf(partner, binding("guessed")), 3000);
  EXPECT_EQ(statusOf(partner, binding(guest["password"])), 0);
}

TEST_F(PartnerTest, AGuestTakesNobodysName) {
  Partner partner(server);
  const Json taken{{"javaMethodId", signUp}, {"userName", "guest2"}, {"password", "abc"}};
  EXPECT_EQ(statusOf(partner, taken), 0);
  EXPECT_NE(partner.call({{"javaMethodId", makeGuest}})["userName"], "guest2");
  const Json back{{"javaMethodId", signIn}, {"userName", "guest2"}, {"password", "abc"}};
  EXPECT_EQ(statusOf(partner, back), 0);
}

TEST_F(PartnerTest, ABoundAccountIsKnownAtTheNextStart) {
  const auto folder =
      std::filesystem::temp_directory_path() / ("partner" + std::to_string(getpid()));
  {
    Partner partner(server);
    partner.keepIn(folder);
    const Json guest = partner.call({{"javaMethodId", makeGuest}});
    partner.call(binding(guest["password"]));
  }
  Partner partner(server);
  partner.keepIn(folder);
  const auto userOf = [&partner](const char* name) {
    return partner.call(
        {{"javaMethodId", signIn}, {"userName", name}, {"password", "abc"}})["userId"];
  };
  EXPECT_EQ(userOf("yun"), "u1");
  partner.call({{"javaMethodId", signUp}, {"userName", "meng"}, {"password", "abc"}});
  EXPECT_EQ(userOf("meng"), "u2");  // a new account is a new player
  std::filesystem::remove_all(folder);
}

}  // namespace
}  // namespace testserver
