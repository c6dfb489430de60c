#include "client/net/WebApi.h"

#include "client/core/ConfigManager.h"
#include "client/core/Run.h"
#include "client/core/Surroundings.h"
#include "client/events/WarnEvents.h"
#include "client/net/WaitingUIPanel.h"

namespace client {

void createHTTPRequest(const std::string& path, engine::WebValues query,
                       std::function<void(const HttpData&)> callback) {
  engine::WebValues values = query;
  values.emplace_back("imei", ConfigManager::getLoginInfoText("imei"));
  values.emplace_back("channel", std::to_string(Config::partnerChannel));
  const auto wait = std::make_shared<Hold>(overlay().hold());
  surroundings().http.get(
      surroundings().webApi + path, values,
      [path, query = std::move(query), callback = std::move(callback),
       wait](const engine::HttpReply& reply) {
        wait->stop();
        if (reply.answered()) {
          return callback({reply.status, engine::json::parse(reply.body).value_or(nullptr)});
        }
        const auto again = [=] { createHTTPRequest(path, query, callback); };
        dispatchEvent(
            Events::Warn_Controller_WarnView_Show,
            {.msg = "请检查网络", .callback = again, .closeCallback = [=] { GameExit(again); }});
      });
}

}  // namespace client
