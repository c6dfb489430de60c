#include "ClientTest.h"
#include "client/events/LoginEvents.h"
#include "client/native/Jni.h"
#include "client/native/PartnerBridge.h"

namespace client {

class LoginTest : public ClientTest {
 protected:
  LoginTest() : ClientTest(Platform::phone) {}

  bool sees(std::string_view name, ViewType type = ViewType::panel) {
    return waitFor([&] { return view(name, type) != nullptr; });
  }
  // Taps a button once the screen has come to rest.
  void press(std::string_view name, const std::string& button, ViewType type = ViewType::panel) {
    ASSERT_TRUE(sees(name, type)) << name;
    ticks(12);
    tap(*view(name, type), button);
    ticks(2);
  }
  void type(const std::string& field, const char* text) {
    for (const char* name : {"PortInfoView", "PortBindView", "RegisterPortView"}) {
      View* form = view(name, ViewType::panel);
      if (!form) continue;
      engine::EditBox& box = form->panel().editBox(field);
      box.focus();
      while (!box.text().empty()) box.eraseLast();
      box.type(text);
      box.enter();
    }
  }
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

TEST_F(LoginTest, AGuestIsRemindedToBindHisAccountEveryFewHours) {
  bridge.call({{"javaMethodId", 2}}, nullptr);  // the guest
  const struct {
    std::optional<int> minutesAgo;  // that he put it off
    bool asks;
  } cases[] = {{{}, true}, {119, false}, {121, true}, {-5, false}};
  for (const auto& one : cases) {
    remake();
    ConfigManager::saveLoginInfoData(
        {{"userId", "u1"}, {"userName", "guest1"}, {"password", "pass1"}, {"isBind", 0}});
    ConfigManager::saveLoginInfo(
        "key_click_after_talk",
        one.minutesAgo ? Json(clock.wallSeconds() - 60 * *one.minutesAgo) : Json());
    game->start();
    ticks(20);
    EXPECT_EQ(view("MessageTipView") != nullptr, one.asks) << one.minutesAgo.value_or(0);
    if (!one.asks) EXPECT_TRUE(sees("LoginServerView"));
  }
  remake();
  ConfigManager::saveLoginInfo("key_click_after_talk", {});
  game->start();
  press("MessageTipView", "cancel_btn", ViewType::dialog);
  EXPECT_TRUE(sees("LoginServerView"));
  EXPECT_FALSE(ConfigManager::getLoginInfoItem("key_click_after_talk").is_null());
}

TEST_F(LoginTest, NoTroubleOnTheWayIsADeadEnd) {
  partner.refuseWith = 3000;
  partner.refusedCall = 2;
  game->start();
  ASSERT_TRUE(sees("MessageTipView", ViewType::dialog));  // no guest can be made
  partner.refuseWith = 0;
  http.status = 502;
  press("MessageTipView", "confirm_btn", ViewType::dialog);
  press("WarnView", "sure_btn", ViewType::warn);  // no list of servers
  http.status = 200;
  http.fails = true;
  press("WarnView", "close_btn", ViewType::warn);  // still none
  http.fails = false;
  press("WarnView", "sure_btn", ViewType::warn);  // the network was away
  web.full = true;
  press("LoginServerView", "start_btn_btn");
  web.full = false;
  press("LoginServerView", "start_btn_btn");
  press("CreateUserView", "woman_btn");
  press("CreateUserView", "create_btn");
  ASSERT_TRUE(sees("HomeView"));
  EXPECT_EQ(DataManager::getUserInfo().imgId, 999902);

  // The next start: all is ready, one tap leads to the town.
  remake();
  ConfigManager::saveLoginInfo("isBind", 1);
  game->start();
  press("LoginServerView", "start_btn_btn");
  EXPECT_TRUE(sees("HomeView"));
}

TEST_F(LoginTest, TheServerOfLastTimeIsChosenWhileThereIsOne) {
  const auto chosen = [this] {
    EXPECT_TRUE(sees("LoginServerView"));
    return ConfigManager::getSid() + " " +
           view("LoginServerView", ViewType::panel)->panel().textOf("server_name");
  };
  ConfigManager::saveLoginInfo("serverList", {{{"serverId", "d3"}, {"serverName", "旧名"}}});
  game->start();
  EXPECT_EQ(chosen(), "d3 3区 蜜宫");
  web.closed = "d3";
  press("LoginServerView", "loginInfo_btn_btn");
  press("PortInfoView", "back_btn");
  EXPECT_EQ(chosen(), "d7 7区 空白页");
}

TEST_F(LoginTest, AServerThatWasFullStaysChosen) {
  ConfigManager::saveLoginInfo("serverList", {{{"serverId", "d3"}, {"serverName", "旧名"}}});
  game->start();
  ASSERT_TRUE(sees("LoginServerView"));
  dispatchEvent(Events::Login_Controller_LoginServerView_UpdateServerInfo,
                {.serverId = "d5", .serverName = "5区"});
  web.full = true;
  press("LoginServerView", "start_btn_btn");
  ASSERT_TRUE(sees("LoginServerView"));
  EXPECT_EQ(ConfigManager::getSid(), "d5");
}

TEST_F(LoginTest, AGuestWhomTheServiceHasForgottenCanBeginAnew) {
  ConfigManager::saveLoginInfoData({{"userId", "u77"},
                                    {"userName", "guest77"},
                                    {"password", "pass77"},
                                    {"guest", "guest77"},
                                    {"key_click_after_talk", clock.wallSeconds()}});
  partner.refuseWith = 3000;
  partner.refusedCall = 3;  // also the new guest does not get in at once
  game->start();
  for (const char* account : {"guest77", "guest2"}) {
    press("MessageTipView", "cancel_btn", ViewType::dialog);
    press("MessageTipView", "confirm_btn", ViewType::dialog);
    EXPECT_EQ(ConfigManager::getLoginInfoText("userName"), account);
    partner.refuseWith = 0;
  }
  EXPECT_TRUE(sees("LoginServerView"));
}

// Sessions end, and a device without a keyring forgets them.
TEST_F(LoginTest, AnOldSessionIsRenewed) {
  game->start();
  ASSERT_TRUE(sees("LoginServerView"));
  ConfigManager::saveLoginInfo("sessionId", "old");
  press("LoginServerView", "start_btn_btn");
  press("MessageTipView", "cancel_btn", ViewType::dialog);
  press("LoginServerView", "start_btn_btn");
  EXPECT_TRUE(sees("CreateUserView"));
}

TEST_F(LoginTest, TheLineOfAFailedLoginDoesNotDisturbTheNext) {
  server.mood.code = 3000;
  game->start();
  press("LoginServerView", "start_btn_btn");
  press("WarnView", "sure_btn", ViewType::warn);
  press("MessageTipView", "cancel_btn", ViewType::dialog);
  ASSERT_TRUE(sees("LoginServerView"));
  link.drop();
  ticks(3);
  EXPECT_FALSE(view("WarnView", ViewType::warn));
}

TEST_F(LoginTest, AFormIsSentOnceAndNeverEmpty) {
  game->start();
  press("LoginServerView", "loginInfo_btn_btn");
  press("PortInfoView", "register_btn");
  const auto calls = [this](int method) {
    return std::ranges::count(bridge.asked, method,
                              [](const Json& call) { return call["javaMethodId"].get<int>(); });
  };
  const auto logins = calls(3);
  press("RegisterPortView", "finish_btn");
  EXPECT_EQ(calls(3), logins) << "nothing was typed";
  type("new_port", "meng");
  type("new_pass", "xyz");
  type("repeat_pass", "xyz");
  engine::Mailbox slow;
  bridge.deliverThrough(slow);
  for (int taps = 0; taps < 2; ++taps) press("RegisterPortView", "finish_btn");
  EXPECT_EQ(calls(6), 1);
  bridge.deliverThrough(game->engine.mail);
  slow.deliver();
  EXPECT_EQ(toast(), "注册成功");
  EXPECT_TRUE(sees("LoginServerView"));
}

TEST_F(LoginTest, AServerIsPickedByATapNotByADrag) {
  game->start();
  press("LoginServerView", "change_btn_btn");
  ticks(12);
  const engine::Vec2 server5{290, 252};
  game->engine.touches.down(0, server5);
  game->engine.touches.move(0, server5 + engine::Vec2{0, 14});
  ticks(1);
  game->engine.touches.up(0, server5 + engine::Vec2{0, 14});
  ticks(2);
  EXPECT_TRUE(view("SelectServerView"));
  EXPECT_EQ(ConfigManager::getSid(), "d7");
  tapAt(server5);
  ticks(2);
  EXPECT_FALSE(view("SelectServerView"));
  EXPECT_EQ(ConfigManager::getSid(), "d5");
  press("LoginServerView", "change_btn_btn");
  ticks(12);
  tapAt({30, 30});  // beside the dialog
  ticks(2);
  EXPECT_FALSE(view("SelectServerView"));
  EXPECT_EQ(ConfigManager::getSid(), "d5");
}

TEST_F(LoginTest, AnAccountThatTheServiceHasTakenIsNeverLost) {
  game->start();
  // A guest gets a name and a password; then the login fails.
  press("LoginServerView", "loginInfo_btn_btn");
  press("PortInfoView", "bind_btn");
  const std::size_t asked = bridge.asked.size();
  press("PortBindView", "finish_btn");
  type("new_port", "yun");
  type("new_pass", "abc1");
  type("repeat_pass", "abc2");
  press("PortBindView", "finish_btn");
  EXPECT_EQ(bridge.asked.size(), asked);  // nothing typed, then two that differ
  type("repeat_pass", "abc1");
  partner.refuseWith = 3000;
  partner.refusedCall = 3;
  press("PortBindView", "finish_btn");
  ticks(20);
  save("bind_failed");
  EXPECT_EQ(ConfigManager::getLoginInfoText("userName"), "yun");
  EXPECT_EQ(ConfigManager::getLoginInfoText("password"), "abc1");
  partner.refuseWith = 0;
  press("PortBindView", "finish_btn");  // only the login is missing
  press("LoginServerView", "loginInfo_btn_btn");

  // A new account changes nothing before it is open.
  press("PortInfoView", "register_btn");
  type("new_port", "meng");
  type("new_pass", "xyz");
  type("repeat_pass", "xyz");
  partner.refuseWith = 3000;
  press("RegisterPortView", "finish_btn");
  EXPECT_EQ(ConfigManager::getLoginInfoText("userName"), "yun");
  partner.refuseWith = 0;
  press("RegisterPortView", "finish_btn");
  ASSERT_TRUE(sees("LoginServerView"));
  EXPECT_EQ(ConfigManager::getLoginInfoText("userName"), "meng");
  EXPECT_EQ(ConfigManager::getLoginInfoText("userId"), "u2");
}

TEST_F(LoginTest, ThePartnersAnswersAreWeighed) {
  partner.terse = true;  // an answer without a status is a success
  game->start();
  press("LoginServerView", "loginInfo_btn_btn");
  press("PortInfoView", "bind_btn");
  type("new_port", "yun");
  type("new_pass", "abc");
  type("repeat_pass", "abc");
  press("PortBindView", "finish_btn");
  EXPECT_EQ(ConfigManager::getLoginInfoText("userName"), "yun");
  EXPECT_EQ(ConfigManager::getLoginInfoText("password"), "abc");

  http.files["partner"] = "<html>";
  std::optional<Json> answer;
  PartnerBridge(http, "partner").call({}, [&](const auto& came) { answer = came; });
  ticks(1);
  ASSERT_TRUE(answer);
  EXPECT_EQ((*answer)["status"], 3000);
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

  ConfigManager::saveLoginInfoData({{"ptk", nullptr}});
  jni::startPay({{"price", 6}}, nullptr);  // what is not known is left out
  EXPECT_FALSE(bridge.asked.back().contains("gameOrderId"));
  EXPECT_EQ(Json::parse(bridge.asked.back()["payInfo"].get<std::string>()),
            Json({{"price", 6}, {"puid", "u1"}}));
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
