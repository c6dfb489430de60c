#include "client/net/Network.h"

#include <fmt/format.h>

#include <utility>

#include "client/core/Surroundings.h"
#include "client/net/ErrorInterceptor.h"
#include "client/net/NetReq.h"
#include "client/net/NetResponseHelper.h"
#include "client/store/Profile.h"
#include "engine/base/Guard.h"
#include "engine/base/Log.h"

namespace client {

// --- Requests

int Network::NetReqAct(std::string_view act, Json data) {
  const int id = ++lastRequest_;
  if (!events.online()) return id;  // `await` ends it
  Json request{{"act", act}, {"reqId", id}};
  if (!data.is_null()) request["dt"] = std::move(data);
  if (DataManager::isOpenAck()) request["rt"] = DataManager::getServerSystemTimeNow();
  if (act != "System.ack") asked_[id].profilesSeen = DataManager::profilesSeen();
  engine::log::info("asks {} ({})", act, id);  // never the data: some of it is secret
  connection_.send(engine::json::write(request));
  return id;
}

// Takes the overlay away and tells how it ended, once.
void Network::finish(Pending& pending, Outcome outcome, const ServerMessage* answer) {
  const bool waited = static_cast<bool>(pending.overlay);
  pending.overlay.stop();
  if (waited && !(answer && answer->succeeded())) engine::tell("refusal", refused_);
  if (answer) engine::guarded("answer", pending.answer, *answer);
  if (pending.onEnd) engine::guarded("end of request", pending.onEnd, outcome);
}

std::string Network::formationStamp() const {
  const auto seconds = surroundings().clock.wallMs() / 1000;
  return fmt::format("{}{:04}", seconds, fightsAsked % 1000);
}

void Network::await(int request, Pending pending) {
  if (const auto asked = asked_.find(request); asked != asked_.end()) {
    asked->second.pending = std::move(pending);
    return;
  }
  // It never left, and no later connection will answer it.
  const bool waits = static_cast<bool>(pending.overlay);
  finish(pending, Outcome::lost);
  if (waits) events.tellLoss();
}

void Network::loseAll() {
  for (auto& [id, asked] : std::exchange(asked_, {})) finish(asked.pending, Outcome::lost);
}

// --- Messages

void Network::receive(const std::string& text) {
  auto decoded = engine::json::parse(text);
  if (!decoded || !decoded->is_object()) {
    engine::log::warning("a message is no record");
    return;
  }
  ServerMessage message;
  message.act = engine::json::text(*decoded, "act");
  message.rc = engine::json::small(*decoded, "rc");
  message.reqId = engine::json::small(*decoded, "reqId");
  if (const auto dt = decoded->find("dt"); dt != decoded->end()) message.dt = std::move(*dt);
  if (message.rc == Fault::loggedInElsewhere) events.expectTakeOver();

  // Any other act is a push, even if it bears the number of what caused it.
  const bool answers = message.act.ends_with("Rq") || message.act == "error" || message.act.empty();
  const auto found = asked_.find(message.reqId);
  // An answer that comes again has been booked already; it may only lack its acknowledgement.
  if (found == asked_.end() && message.act.ends_with("Rq") && message.reqId != 0)
    return acknowledge(message);
  Asked asked;
  if (found != asked_.end()) {
    message.profileCame = found->second.profilesSeen != DataManager::profilesSeen();
    if (answers) {
      asked = std::move(found->second);
      asked_.erase(found);
    }
  }
  if (ErrorInterceptor::intercept(message)) return finish(asked.pending, Outcome::refused);
  acknowledge(message);
  if (asked.pending.answer) return finish(asked.pending, Outcome::answered, &message);
  NetResponseHelper::route(message);
}

void Network::acknowledge(const ServerMessage& message) {
  if (DataManager::isOpenAck() && !message.act.empty() && message.act != "System.ackRq" &&
      message.act != "error")
    NetReq::acknowledge(message.reqId, message.act);
}

}  // namespace client
