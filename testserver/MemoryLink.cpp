#include "testserver/MemoryLink.h"

#include "engine/base/Json.h"

namespace testserver {

MemoryLink::MemoryLink(TestServer& server) : server_(server) {
  client_.send = [this](const Json& message) {
    if (!connected_ || cutNow()) return;
    if (holdAnswers) {
      held_.push_back(message);
    } else {
      report(Happening::message, engine::json::write(message));
    }
  };
  client_.close = [this] { drop(); };
}

void MemoryLink::report(Happening happening, const std::string& text) {
  mail_->post([this, happening, text] {
    if (listener_) listener_(happening, text);
  });
}

bool MemoryLink::cutNow() {
  if (cutAfter < 0 || cutAfter-- > 0) return false;
  drop();
  return true;
}

void MemoryLink::open(const std::string&, int, Listener listener) {
  close();
  listener_ = std::move(listener);
  connected_ = !refuseReconnects;
  report(connected_ ? Happening::opened : Happening::failed);
}

void MemoryLink::send(const std::string& text) {
  const auto message = engine::json::parse(text);
  if (!connected_ || !message || cutNow()) return;
  sent.push_back(*message);
  server_.receive(client_, *message);
}

void MemoryLink::reconnect() {
  if (connected_) return;
  connected_ = !refuseReconnects;
  report(connected_ ? Happening::reconnected : Happening::reconnectFailed);
}

void MemoryLink::close() {
  connected_ = false;
  held_.clear();
  server_.leave(client_);
}

void MemoryLink::drop() {
  if (!connected_) return;
  close();
  report(Happening::closed);
}

void MemoryLink::release() {
  holdAnswers = false;
  while (!held_.empty()) {
    report(Happening::message, engine::json::write(held_.front()));
    held_.pop_front();
  }
}

}  // namespace testserver
