#include "client/net/NetHttpReq.h"

#include "client/core/ConfigManager.h"
#include "client/core/Surroundings.h"
#include "client/store/Profile.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace client::NetHttpReq {
namespace {

constexpr std::size_t longestReport = 4096;

std::string info(const char* key) { return ConfigManager::getLoginInfoText(key); }

// The tag names the request in the log; an answer changes nothing.
engine::Http::Done logged(const char* tag) {
  return [tag](const engine::HttpReply& reply) { engine::log::info("{}: {}", tag, reply.status); };
}

}  // namespace

engine::WebValues tradeOrder(int amount, const std::string& tradeName) {
  // Who plays without an account is known to the server alone.
  const bool hasAccount = !info("tk").empty();
  const UserConfigRecord& player = DataManager::getUserConfig();
  const std::int64_t synced = DataManager::getServerSystemTimeNow();
  const std::int64_t now = synced ? synced : surroundings().clock.wallSeconds() * 1000;
  return {{"partnerId", std::to_string(Config::partnerId)},
          {"serverId",
           hasAccount || player.serverId.empty() ? ConfigManager::getSid() : player.serverId},
          {"partnerUserId", hasAccount ? info("puid") : player.partnerUserId},
          {"amount", std::to_string(amount)},
          {"timestamp", std::to_string(now)},
          {"sign", "null"},
          {"tradeName", tradeName},
          {"esqn", info("esqn")}};
}

void getTradeOrder(int amount, const std::string& tradeName) {
  const Surroundings& around = surroundings();
  around.http.get(around.webApi + createOrderPath, tradeOrder(amount, tradeName),
                  logged("TAG_getTradeOrder"));
}

void sendAppStoreOrder(const std::string& receipt, const Order& order) {
  const Surroundings& around = surroundings();
  around.http.post(
      around.webApi + "/webApi/applePayment.do",
      {{"receiptData", receipt}, {"appOrderId", order.reqFee}, {"gameOrderId", order.tradeId}},
      logged("app_store"));
}

void sendErrorLog(std::string_view error) {
  const Surroundings& around = surroundings();
  const Json report{{"playerId", DataManager::getUserPlayerId()},
                    {"timeStamp", around.clock.wallSeconds() * 1000},
                    {"phoneModel", ConfigManager::getPhoneModel()},
                    {"errorLog", engine::text::cut(error, longestReport)}};
  around.http.get(around.webApi + "/LogError/", {{"log", engine::json::write(report)}},
                  logged("sendErrorLog"));
}

void sendDot(int act) {
  const Surroundings& around = surroundings();
  engine::WebValues values{{"act", std::to_string(act)},
                           {"pid", std::to_string(Config::partnerId)},
                           {"qn", info("esqn")}};
  for (const char* field : {"gver", "imei", "mac", "idfa", "gt", "ua"})
    values.emplace_back(field, info(field));
  values.emplace_back("sid", "");  // the session opens the account: it stays here
  values.emplace_back("fid", ConfigManager::getSid());
  around.http.get(around.webApi + "/dot.e", values, logged("sendErrorLog"));
}

}  // namespace client::NetHttpReq
