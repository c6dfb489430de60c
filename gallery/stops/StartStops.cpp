#include "client/events/LoadingEvents.h"
#include "client/events/LoginEvents.h"
#include "client/events/UserEvents.h"
#include "client/game/Game.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

// Between the start and the town.
void StartStops(Stops& tour) {
  using namespace Events;  // NOLINT(google-build-using-namespace): a table of them
  const ServerInfo one{.serverId = "d7", .serverName = "7区 空白页", .status = 3},
      other{.serverId = "d6", .serverName = "6区 大河渡口", .status = 2},
      closed{.serverId = "d5", .serverName = "5区 雪夜", .status = 0};
  const ServerChoice servers{{one, other, closed}, {one, other}};
  const std::vector<Stop> stops{
      {"LoginServerView", ViewType::panel, [] {}},
      {"SelectServerView", ViewType::dialog, open(Login_Controller_SelectServerView_Show, servers)},
      {"GetApkView", ViewType::dialog, open(Login_Controller_GetApkView_Show, "https://a.example")},
      {"PortInfoView", ViewType::panel, open(Login_Controller_PortInfoView_Show)},
      {"PortBindView", ViewType::panel, open(Login_Controller_PortBindView_Show)},
      {"RegisterPortView", ViewType::panel, open(Login_Controller_RegisterPortView_Show)},
      {"ChangePortPassView", ViewType::panel, open(Login_Controller_ChangePortPassView_Show)},
      {"LoginSignView", ViewType::panel, open(Login_Controller_LoginSignView_Show)},
      {"CreateUserView", ViewType::panel, open(User_Controller_CreateView_Show)},
      {"LoadingView", ViewType::loading,
       [] {
         views().closeAll(ViewType::panel);
         dispatchEvent(Loading_Controller_LoadingView_Show);
       }},
      {"LoginView", ViewType::panel, open(Login_Controller_LoginView_Show), "", "", 1},
  };
  tour.beforeTown.insert(tour.beforeTown.begin(), stops.begin(), stops.end());
}

}  // namespace gallery
