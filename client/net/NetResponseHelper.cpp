#include "client/net/NetResponseHelper.h"

#include <algorithm>

#include "client/events/Facade.h"
#include "client/net/OlderAnswers.h"
#include "client/net/Proxy.h"
#include "engine/base/Log.h"

namespace client::NetResponseHelper {

void route(const ServerMessage& message) {
  const auto takes = [&message](Proxy* proxy) { return proxy->receive(message); };
  if (std::ranges::any_of(facade().proxies(), takes)) return;
  if (!bookOlderAnswer(message)) engine::log::info("nobody takes {}", message.act);
}

}  // namespace client::NetResponseHelper
