#pragma once

#include "engine/net/Http.h"
#include "engine/platform/Bridge.h"
#include "engine/platform/Browser.h"

namespace client {

// Leads the platform's calls to a partner service that speaks HTTP: on the desktop the test
// server's. Web pages open in the player's browser.
class PartnerBridge : public engine::Bridge {
 public:
  PartnerBridge(engine::Http& http, std::string address)
      : http_(http), address_(std::move(address)) {}

  void call(const engine::Json& request, Done done) override {
    constexpr int payment = 7, webPage = 8;
    const int method = engine::json::small(request, "javaMethodId");
    if (method == webPage) return engine::openInBrowser(engine::json::text(request, "url"));
    // Nobody knows how a payment ended whose answer got lost.
    const bool pays = method == payment;
    const char* const lost =
        pays ? "支付结果还没有返回。付款成功后，元宝会自动到账。" : "账号服务没有回应";
    http_.get(address_, {{"request", engine::json::write(request)}},
              [done = std::move(done), lost](const engine::HttpReply& reply) {
                if (!done) return;
                const auto answer =
                    reply.answered() ? engine::json::parse(reply.body) : std::nullopt;
                done(answer.value_or(engine::Json{{"status", 3000}, {"error", lost}}));
              });
  }

 private:
  engine::Http& http_;
  std::string address_;
};

}  // namespace client
