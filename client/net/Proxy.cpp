#include "client/net/Proxy.h"

#include "client/events/Controller.h"
#include "client/net/Network.h"
#include "client/net/WaitingUIPanel.h"
#include "engine/base/Guard.h"

namespace client {

const Proxy::Served* Proxy::served(std::string_view request) const {
  const auto found = served_.find(request);
  return found == served_.end() ? nullptr : &found->second;
}

bool Proxy::receive(const ServerMessage& push) {
  const auto found = pushes_.find(push.act);
  if (found == pushes_.end()) return false;
  engine::guarded(push.act, found->second, push);
  return true;
}

int Proxy::NetReqAct(std::string_view act, Json data) {
  return network().NetReqAct(act, std::move(data));
}

void sendAny(std::string_view request, std::any ask, std::function<void(const std::any&)> callback,
             RequestOptions options) {
  const std::string module(request.substr(0, request.find("Proxy.")));
  const Proxy* proxy = facade().proxy(module);
  const Proxy::Served* served = proxy ? proxy->served(request) : nullptr;
  if (!served) {
    engine::guard::fail(request, "nobody serves this request");
    if (options.onEnd) options.onEnd(Outcome::refused);
    return;
  }
  const int id = served->ask(ask);
  if (id == 0) {
    if (options.onEnd) options.onEnd(Outcome::refused);
    return;
  }
  auto answered = [served, asked = std::move(ask),
                   callback = std::move(callback)](const ServerMessage& message) {
    const std::any got = served->answer(message, asked);
    if (callback) callback(got);
  };
  network().await(id, {.answer = std::move(answered),
                       .onEnd = std::move(options.onEnd),
                       .overlay = options.waits ? overlay().hold(options.waitText) : Hold{}});
}

}  // namespace client
