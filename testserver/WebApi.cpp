#include "testserver/WebApi.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr const char* accountsFile = "accounts.json";

std::string valueOf(const Query& query, const std::string& key) {
  const auto found = query.find(key);
  return found == query.end() ? "" : found->second;
}

}  // namespace

// --- Partner

void Partner::keepIn(const std::filesystem::path& folder) {
  kept_.emplace(folder);
  const auto text = kept_->readOwn(accountsFile);
  const auto known = text ? engine::json::parse(*text) : std::nullopt;
  if (!known || !known->is_object()) return;
  for (const auto& [name, account] : known->items()) {
    const std::string id = engine::json::text(account, "userId");
    accounts_[name] = {.userId = id,
                       .password = engine::json::text(account, "password"),
                       .session = engine::json::text(account, "session"),
                       .bound = engine::json::flag(account, "bound")};
    countIn(id);
  }
}

void Partner::save() const {
  if (!kept_) return;
  Json accounts = Json::object();
  for (const auto& [name, account] : accounts_)
    accounts[name] = {{"userId", account.userId},
                      {"password", account.password},
                      {"session", account.session},
                      {"bound", account.bound}};
  kept_->writeOwn(accountsFile, engine::json::write(accounts));
}

// The next account gets a number that nobody has.
void Partner::countIn(const std::string& userId) {
  const auto number = engine::text::whole(std::string_view(userId).substr(userId.empty() ? 0 : 1));
  lastUser_ = std::max(lastUser_, static_cast<int>(number.value_or(0)));
}

Json Partner::call(const Json& request) {
  Json answer = judge(request);
  save();
  if (terse && answer["status"] == 0) answer.erase("status");
  return answer;
}

Json Partner::judge(const Json& request) {
  const int method = engine::json::small(request, "javaMethodId");
  if (refuseWith != 0 && (refusedCall == 0 || refusedCall == method))
    return {{"status", refuseWith}, {"error", "暂时不能使用"}};
  const auto text = [&](const char* key) { return engine::json::text(request, key); };
  const auto goodName = [](const std::string& name) { return !name.empty() && name.size() <= 12; };
  switch (method) {
    case 2: {
      const std::string name = "guest" + std::to_string(++lastUser_);
      accounts_[name] = {.userId = "u" + std::to_string(lastUser_),
                         .password = "pass" + std::to_string(lastUser_)};
      return {{"status", 0}, {"userName", name}, {"password", accounts_[name].password}};
    }
    case 3: {
      const auto found = accounts_.find(text("userName"));
      if (found == accounts_.end() || found->second.password != text("password"))
        return failure("用户名或密码错误");
      Account& account = found->second;
      account.session = "s" + std::to_string(++lastSession_);
      return {{"status", 0},
              {"isBind", account.bound ? 1 : 0},
              {"userId", account.userId},
              {"sessionId", account.session},
              {"sign", "sign-" + account.session}};
    }
    case 4: {
      const auto old = std::find_if(accounts_.begin(), accounts_.end(), [&](const auto& a) {
        return a.second.userId == text("userId");
      });
      if (old == accounts_.end()) return failure("没有这个账号");
      if (!goodName(text("newUserName")) || accounts_.contains(text("newUserName")))
        return failure("用户名不能使用");
      Account bound = old->second;
      bound.password = text("newPassword");
      bound.bound = true;
      accounts_.erase(old);
      accounts_[text("newUserName")] = bound;
      return {{"status", 0}};
    }
    case 5: {
      for (auto& [name, account] : accounts_) {
        if (account.userId != text("userId")) continue;
        if (account.password != text("oldPassword")) return failure("当前密码错误");
        account.password = text("newPassword");
        return {{"status", 0}};
      }
      return failure("没有这个账号");
    }
    case 6:
      if (!goodName(text("userName")) || !goodName(text("password")))
        return failure("1~12个字符，可由数字、字母组成");
      if (accounts_.contains(text("userName"))) return failure("用户名已经有人用了");
      accounts_[text("userName")] = {
          .userId = "u" + std::to_string(++lastUser_), .password = text("password"), .bound = true};
      return {{"status", 0}};
    case 7: {
      const Json order = engine::json::parse(text("payInfo")).value_or(nullptr);
      const Reply credited =
          game_.runErrand("creditOrder", engine::json::text(order, "privateInfo"), order);
      return credited.rc == 1000 ? Json{{"status", 0}} : failure("没有这个订单");
    }
    default:
      return {{"status", 0}};
  }
}

bool Partner::isOpen(const std::string& userId, const std::string& sessionId) const {
  return std::any_of(accounts_.begin(), accounts_.end(), [&](const auto& a) {
    return a.second.userId == userId && !sessionId.empty() && a.second.session == sessionId;
  });
}

// --- WebApi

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
    if (!opened) return {{"rc", 2010}, {"dt", signIn()}};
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
    if (full) return {{"rc", 2009}, {"dt", {{"tk", ""}}}};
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
