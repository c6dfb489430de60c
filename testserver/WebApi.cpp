#include "testserver/WebApi.h"

#include "client/events/LoginEvents.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

std::string valueOf(const Query& query, const std::string& key) {
  const auto found = query.find(key);
  return found == query.end() ? "" : found->second;
}

}  // namespace

Json WebApi::signIn() const {
  return {{"total", signedIn_}, {"gold", 50}, {"st", 0}, {"title", "腊月初八，同在一页"}};
}

// The partner hands `privateInfo` back with the payment: it says whose order it is.
Json WebApi::createOrder(const Query& query) {
  const std::string account = valueOf(query, "partnerUserId");
  const std::string player = account + "@" + valueOf(query, "serverId");
  const Reply made =
      game_.runErrand("createOrder", player, {{"waresId", valueOf(query, "waresId")}});
  Json order = made.dt.is_object() ? made.dt : Json::object();
  order["rc"] = made.rc;
  order["userId"] = account;
  order["privateInfo"] = player;
  order["notifyUrl"] = "/partner/paid";
  return order;
}

Json WebApi::answer(const std::string& path, const Query& query) {
  if (path == "/webApi/getSysTime.do")
    return {{"rc", 1000}, {"dt", {{"t", std::to_string(clock_.wallMs())}}}};
  if (path == "/webApi/checkVersion.do")
    return {{"rc", versionCode}, {"msg", "正在维护"}, {"dt", {{"dt", versions}}}};
  if (path == "/webApi/checkIn.do") {
    ++signedIn_;
    Json info = signIn();
    info["st"] = 1;
    return {{"rc", 1000}, {"dt", info}};
  }
  if (path == "/webApi/getServerList.do") {
    if (!opened) return {{"rc", client::EntryCode::notOpenYet}, {"dt", signIn()}};
    Json servers = Json::array();
    const char* names[] = {"空白页", "大河渡口", "雪夜", "雨村", "蜜宫", "纸城", "桃林"};
    for (int i = 0; i < 7; ++i) {
      if (closed == "d" + std::to_string(7 - i)) continue;
      servers.push_back({{"serverId", "d" + std::to_string(7 - i)},
                         {"serverName", std::to_string(7 - i) + "区 " + names[i]},
                         {"status", i == 0   ? 3
                                    : i == 5 ? 2
                                             : 1},
                         {"openTime", 0},
                         {"serverPort", std::to_string(gamePort)}});
    }
    return {{"rc", 1000}, {"sl", servers}};
  }
  if (path == "/webApi/createOrder.do") return createOrder(query);
  if (path == "/webApi/login.do") {
    if (full) return {{"rc", client::EntryCode::serverFull}, {"dt", {{"tk", ""}}}};
    const std::string user = valueOf(query, "uid");
    if (!partner_.isOpen(user, valueOf(query, "sid"))) return {{"rc", 2001}};
    return {{"rc", 1000},
            {"dt",
             {{"tk", TestServer::tokenOf(user, word)},
              {"uid", user},
              {"ptk", "p-" + user},
              {"puid", user},
              {"exti", ""},
              {"title", ""},
              {"notice", ""}}}};
  }
  return {{"rc", 1000}};
}

}  // namespace testserver
