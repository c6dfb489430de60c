#pragma once

#include <memory>

#include "engine/base/Mailbox.h"
#include "engine/net/Http.h"

namespace engine {

// Web requests over the network, on a thread of their own. An answer of more than 8 MB counts as
// failed, and so does a download of more than 512 MB.
class CurlHttp : public Http {
 public:
  CurlHttp();
  ~CurlHttp() override;

  void deliverThrough(Mailbox* mail);  // null while no game runs
  void get(const std::string& address, const WebValues& query, Done done) override;
  void post(const std::string& address, const WebValues& form, Done done) override;
  void download(const std::string& address, Progress progress, Done done) override;

 private:
  struct Worker;
  std::unique_ptr<Worker> worker_;
};

}  // namespace engine
