#include "testserver/Partner.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "testserver/Kept.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr const char* accountsFile = "accounts.json";

// The numbers of the bridge's calls.
enum Call { makesGuest = 2, signsIn = 3, binds = 4, changesPassword = 5, signsUp = 6, pays = 7 };

Json failure(const std::string& words) { return {{"status", 3000}, {"error", words}}; }
Json success() { return {{"status", 0}}; }

std::string textOf(const Json& request, const char* key) {
  return engine::json::text(request, key);
}

// What fits into the fields of the login.
bool fits(const std::string& text) { return !text.empty() && text.size() <= 12; }
constexpr const char* whatFits = "1~12个字符，可由数字、字母组成";

}  // namespace

void Partner::keepIn(const std::filesystem::path& folder) {
  kept_.emplace(folder);
  const Json known = readKept(*kept_, accountsFile);
  for (const auto& [name, account] : known.items()) {
    accounts_[name] = {.userId = textOf(account, "userId"),
                       .password = textOf(account, "password"),
                       .session = textOf(account, "session"),
                       .bound = engine::json::flag(account, "bound")};
    countIn(accounts_[name].userId);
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
  const int call = engine::json::small(request, "javaMethodId");
  if (refuseWith != 0 && (refusedCall == 0 || refusedCall == call))
    return {{"status", refuseWith}, {"error", "暂时不能使用"}};
  switch (call) {
    case makesGuest:
      return makeGuest();
    case signsIn:
      return signIn(textOf(request, "userName"), textOf(request, "password"));
    case binds:
      return bind(request);
    case changesPassword:
      return changePassword(request);
    case signsUp:
      return signUp(textOf(request, "userName"), textOf(request, "password"));
    case pays:
      return pay(engine::json::parse(textOf(request, "payInfo")).value_or(nullptr));
    default:
      return success();
  }
}

Json Partner::makeGuest() {
  // Somebody may have signed up under such a name.
  while (accounts_.contains("guest" + std::to_string(++lastUser_))) continue;
  const std::string number = std::to_string(lastUser_);
  const std::string name = "guest" + number, password = "pass" + number;
  accounts_[name] = {.userId = "u" + number, .password = password};
  return {{"status", 0}, {"userName", name}, {"password", password}};
}

Json Partner::signIn(const std::string& name, const std::string& password) {
  const auto found = accounts_.find(name);
  if (found == accounts_.end() || found->second.password != password)
    return failure("用户名或密码错误");
  Account& account = found->second;
  account.session = "s" + std::to_string(++lastSession_);
  return {{"status", 0},
          {"isBind", account.bound ? 1 : 0},
          {"userId", account.userId},
          {"sessionId", account.session},
          {"sign", "sign-" + account.session}};
}

Partner::Accounts::iterator Partner::accountOf(const Json& request) {
  return std::ranges::find_if(accounts_, [&](const auto& one) {
    return one.second.userId == textOf(request, "userId") &&
           one.second.password == textOf(request, "oldPassword");
  });
}

// A guest gets a name and a password of his own.
Json Partner::bind(const Json& request) {
  const auto guest = accountOf(request);
  if (guest == accounts_.end()) return failure("当前密码错误");
  const std::string name = textOf(request, "newUserName");
  if (!fits(name) || accounts_.contains(name)) return failure("用户名不能使用");
  if (!fits(textOf(request, "newPassword"))) return failure(whatFits);
  Account account = guest->second;
  account.password = textOf(request, "newPassword");
  account.bound = true;
  accounts_.erase(guest);
  accounts_[name] = account;
  return success();
}

Json Partner::changePassword(const Json& request) {
  const auto found = accountOf(request);
  if (found == accounts_.end()) return failure("当前密码错误");
  if (!fits(textOf(request, "newPassword"))) return failure(whatFits);
  found->second.password = textOf(request, "newPassword");
  return success();
}

Json Partner::signUp(const std::string& name, const std::string& password) {
  if (!fits(name) || !fits(password)) return failure(whatFits);
  if (accounts_.contains(name)) return failure("用户名已经有人用了");
  accounts_[name] = {
      .userId = "u" + std::to_string(++lastUser_), .password = password, .bound = true};
  return success();
}

Json Partner::pay(const Json& order) {
  const Reply credited = game_.runErrand("creditOrder", textOf(order, "privateInfo"), order);
  return credited.rc == 1000 ? success() : failure("没有这个订单");
}

bool Partner::isOpen(const std::string& userId, const std::string& sessionId) const {
  return !sessionId.empty() && std::ranges::any_of(accounts_, [&](const auto& one) {
    return one.second.userId == userId && one.second.session == sessionId;
  });
}

}  // namespace testserver
