#pragma once

#include "engine/base/Mailbox.h"
#include "engine/net/Http.h"

namespace engine {

// A machine without a network: every address fails, in the next tick.
class NoHttp : public Http {
 public:
  void deliverThrough(Mailbox& mail) { mail_ = &mail; }
  void get(const std::string&, const WebValues&, Done done) override { fail(std::move(done)); }
  void post(const std::string&, const WebValues&, Done done) override { fail(std::move(done)); }

 private:
  void fail(Done done) {
    if (mail_ && done) mail_->post([done = std::move(done)] { done({}); });
  }
  Mailbox* mail_ = nullptr;
};

}  // namespace engine
