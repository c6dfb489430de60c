#pragma once

#include <string>
#include <vector>

#include "client/events/Event.h"
#include "client/store/Record.h"

namespace client {

// Why the web side lets nobody through: the servers open later, the chosen one has no place left.
namespace EntryCode {
inline constexpr int notOpenYet = 2010, serverFull = 2009;
}

// One game server of the list.
struct ServerInfo {
  std::string serverId;
  std::string serverName;
  int status = 1;  // 0 not open, 1 smooth, 2 busy, 3 newest
  std::int64_t openTime = 0;
  std::string serverPort;
};
inline void fields(Fields& field, ServerInfo& server) {
  field("serverId", server.serverId);
  field("serverName", server.serverName);
  field("status", server.status, 1);
  field("openTime", server.openTime);
  field("serverPort", server.serverPort);
}

struct ServerChoice {
  std::vector<ServerInfo> all;
  std::vector<ServerInfo> remembered;
};

// Before the servers open: what the players who sign in get.
struct LoginSignInfo {
  int total = 100000;
  int gold = 0;
  int state = 1;  // 0: may sign in now
  std::string title = "敬请期待";
};
inline void fields(Fields& field, LoginSignInfo& info) {
  field("total", info.total, 100000);
  field("gold", info.gold);
  field("st", info.state, 1);
  field("title", info.title, "敬请期待");
}

namespace Events {
// The login is complete: load the game.
inline constexpr Event<> Game_Enter_Logic{"Game_Enter_Logic"};
inline constexpr Event<> Login_Controller_LoginView_Show{"Login_Controller_LoginView_Show"};
inline constexpr Event<> Login_Controller_LoginServerView_Show{
    "Login_Controller_LoginServerView_Show"};
inline constexpr Event<ServerChoice> Login_Controller_SelectServerView_Show{
    "Login_Controller_SelectServerView_Show"};
inline constexpr Event<ServerInfo> Login_Controller_LoginServerView_UpdateServerInfo{
    "Login_Controller_LoginServerView_UpdateServerInfo"};
inline constexpr Event<> Login_Controller_LoginProxy_LoginGame{
    "Login_Controller_LoginProxy_LoginGame"};
inline constexpr Event<LoginSignInfo> Login_Controller_LoginSignView_Show{
    "Login_Controller_LoginSignView_Show"};
inline constexpr Event<> Login_Controller_LoginSignView_signOn{
    "Login_Controller_LoginSignView_signOn"};
inline constexpr Event<std::string> Login_Controller_LoginView_SetTip{
    "Login_Controller_LoginView_SetTip"};
inline constexpr Event<std::string> Login_Controller_GetApkView_Show{
    "Login_Controller_GetApkView_Show"};
inline constexpr Event<> Login_Controller_LoginProxy_CheckVersion{
    "Login_Controller_LoginProxy_CheckVersion"};
inline constexpr Event<> Login_Controller_VersionView_Show{"Login_Controller_VersionView_Show"};
inline constexpr Event<> Login_Controller_PortInfoView_Show{"Login_Controller_PortInfoView_Show"};
inline constexpr Event<> Login_Controller_PortBindView_Show{"Login_Controller_PortBindView_Show"};
inline constexpr Event<> Login_Controller_RegisterPortView_Show{
    "Login_Controller_RegisterPortView_Show"};
inline constexpr Event<> Login_Controller_ChangePortPassView_Show{
    "Login_Controller_ChangePortPassView_Show"};
}  // namespace Events

}  // namespace client
