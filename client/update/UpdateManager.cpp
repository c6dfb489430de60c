#include "client/update/UpdateManager.h"

#include "engine/base/Log.h"

namespace client {

void UpdateManager::start(const Addresses& addresses, const std::string& installed,
                          const UpdateRules& rules, Handler handler) {
  handler_ = std::move(handler);
  const auto unpacks = lifetime_.bind([this, rules](const engine::HttpReply& reply) {
    if (reply.status != 200) return handler_(Event::errorNetwork, 0);
    unpack(reply.body, rules);
  });
  const auto progress = lifetime_.bind([this](int percent) { handler_(Event::progress, percent); });
  http_.get(addresses.version, {},
            lifetime_.bind([this, package = addresses.package, installed, unpacks,
                            progress](const engine::HttpReply& reply) {
              if (reply.status != 200) return handler_(Event::errorNetwork, 0);
              // The file may end with a line break.
              if (reply.body.substr(0, reply.body.find_last_not_of("\r\n ") + 1) == installed)
                return handler_(Event::errorNoNewVersion, 0);
              http_.download(package, progress, unpacks);
            }));
}

void UpdateManager::unpack(std::string package, const UpdateRules& rules) {
  // Files take their time; the bar goes on meanwhile.
  const std::function<void(Event)> done =
      lifetime_.bind([this](Event event) { handler_(event, 0); });
  worker_ = std::jthread([package = std::move(package), rules, done, &mail = mail_] {
    Event event = Event::errorUnknown;
    try {
      event = unpackSigned(package, rules) ? Event::success : Event::errorUncompress;
    } catch (const std::exception& error) {
      engine::log::warning("the update cannot be unpacked: {}", error.what());
    }
    mail.post([done, event] { done(event); });
  });
}

}  // namespace client
