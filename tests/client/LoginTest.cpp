#include "ClientTest.h"
#include "client/native/Jni.h"

namespace client {

class LoginTest : public ClientTest {
 protected:
  LoginTest() : ClientTest(Platform::phone) {}
};

TEST_F(LoginTest, FirstStartMakesAGuestAndLeadsToTheGame) {
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("LoginServerView", ViewType::panel) != nullptr; }));
  ticks(5);
  save("server");
  EXPECT_EQ(ConfigManager::getLoginInfoText("userId"), "u1");
  View& servers = *view("LoginServerView", ViewType::panel);
  tap(servers, "change_btn_btn");
  ticks(15);
  ASSERT_TRUE(view("SelectServerView", ViewType::dialog));
  save("select_server");
  tap(*view("SelectServerView", ViewType::dialog), "last1_btn");
  tap(servers, "loginInfo_btn_btn");
  ticks(10);
  save("account");
  tap(*view("PortInfoView", ViewType::panel), "register_btn");
  ticks(10);
  save("register");
  tap(*view("RegisterPortView", ViewType::panel), "back_btn");
  tap(*view("PortInfoView", ViewType::panel), "back_btn");
  ASSERT_TRUE(waitFor([this] { return view("LoginServerView", ViewType::panel) != nullptr; }));
  ticks(5);
  tap(*view("LoginServerView", ViewType::panel), "start_btn_btn");
  ASSERT_TRUE(waitFor([this] { return view("LoadingView", ViewType::loading) != nullptr; }));
  ticks(20);
  save("loading");
  EXPECT_TRUE(waitFor([this] { return view("CreateUserView", ViewType::panel) != nullptr; }));
  EXPECT_TRUE(game->engine.pictures.missing().empty()) << game->engine.pictures.missing().front();
  // No secret lies in the file.
  const auto file = game->files.readOwn("loginInfoTempFile");
  ASSERT_TRUE(file);
  for (const char* secret : {"pass1", "token-", "sign-"})
    EXPECT_EQ(file->find(secret), std::string::npos) << secret;
}

TEST_F(LoginTest, CancelledLoginKeepsTheAccount) {
  ConfigManager::saveLoginInfoData(
      {{"userId", "u9"}, {"userName", "abc"}, {"password", "secret"}, {"isBind", 1}});
  partner.refuseWith = 2000;
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("MessageTipView", ViewType::dialog) != nullptr; }));
  ticks(15);
  save("login_failed");
  EXPECT_EQ(ConfigManager::getLoginInfoText("userId"), "u9");
  EXPECT_EQ(ConfigManager::getLoginInfoText("password"), "secret");
}

TEST_F(LoginTest, AnOrderCarriesTheAccountToThePartner) {
  ConfigManager::saveLoginInfoData({{"ptk", "p1"}, {"puid", "u1"}});
  jni::startPay({{"price", 6}, {"gameOrderId", "o7"}}, nullptr);
  const Json& asked = bridge.asked.back();
  EXPECT_EQ(asked["javaMethodId"], 7);
  EXPECT_EQ(asked["amount"], 6);
  EXPECT_EQ(asked["gameOrderId"], "o7");
  const Json order = Json::parse(asked["payInfo"].get<std::string>());
  EXPECT_EQ(order["ptk"], "p1");
  EXPECT_EQ(order["puid"], "u1");
}

TEST_F(LoginTest, BeforeTheServersOpenPlayersSignIn) {
  web.opened = false;
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("LoginSignView", ViewType::panel) != nullptr; }));
  ticks(5);
  save("sign");
  View& sign = *view("LoginSignView", ViewType::panel);
  tap(sign, "sign_btn");
  ticks(3);
  EXPECT_EQ(sign.panel().textOf("people"), "1025");
  EXPECT_FALSE(sign.panel().button("sign_btn").enabled());
}

}  // namespace client
