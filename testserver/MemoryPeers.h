#pragma once

#include "engine/base/Mailbox.h"
#include "engine/net/Http.h"
#include "engine/platform/Bridge.h"
#include "testserver/WebApi.h"

namespace testserver {

// The web API in the same process: answers come with the next tick.
class MemoryHttp : public engine::Http {
 public:
  explicit MemoryHttp(WebApi& api) : api_(api) {}
  void deliverThrough(engine::Mailbox& mail) { mail_ = &mail; }

  void get(const std::string& address, const engine::WebValues& query, Done done) override {
    asked.push_back({address, query});
    if (const auto file = files.find(address); file != files.end()) {
      mail_->post(
          [done = std::move(done), reply = engine::HttpReply{200, file->second}] { done(reply); });
      return;
    }
    const Query values(query.begin(), query.end());
    const engine::HttpReply reply =
        fails ? engine::HttpReply{}
              : engine::HttpReply{status, engine::json::write(api_.answer(address, values))};
    mail_->post([done = std::move(done), reply] { done(reply); });
  }
  void post(const std::string& address, const engine::WebValues& form, Done done) override {
    get(address, form, std::move(done));
  }

  void download(const std::string& address, Progress progress, Done done) override {
    mail_->post([progress = std::move(progress)] { progress(35); });
    get(address, {}, std::move(done));
  }

  std::map<std::string, std::string> files;  // by address, beside what the web API answers
  bool fails = false;
  int status = 200;
  struct Asked {
    std::string address;
    engine::WebValues query;  // or form
  };
  std::vector<Asked> asked;

 private:
  WebApi& api_;
  engine::Mailbox* mail_ = nullptr;
};

// The partner's service in the same process.
class MemoryBridge : public engine::Bridge {
 public:
  explicit MemoryBridge(Partner& partner) : partner_(partner) {}
  void deliverThrough(engine::Mailbox& mail) { mail_ = &mail; }

  void call(const engine::Json& request, Done done) override {
    asked.push_back(request);
    if (stalls) return waiting_.push_back(std::move(done));
    std::optional<engine::Json> answer = partner_.call(request);
    if (loses) answer.reset();
    mail_->post([done = std::move(done), answer = std::move(answer)] {
      if (done) done(answer);
    });
  }

  bool stalls = false;  // nothing happens, and nobody answers
  bool loses = false;   // it happens, and nobody hears of it

  std::vector<engine::Json> asked;

 private:
  std::vector<Done> waiting_;  // for an answer that never comes
  Partner& partner_;
  engine::Mailbox* mail_ = nullptr;
};

}  // namespace testserver
