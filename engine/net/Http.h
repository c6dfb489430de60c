#pragma once

#include <functional>
#include <map>
#include <string>
#include <utility>
#include <vector>

namespace engine {

// Values of a web address or a form, in order. They are encoded when they are sent.
using WebValues = std::vector<std::pair<std::string, std::string>>;

struct HttpReply {
  int status = 0;  // 0: no answer came
  std::string body;
  bool answered() const { return status != 0; }
};

// Asks web addresses. One answer comes for each, in a later tick; after five seconds without one
// the request counts as failed. Addresses must be https, or http to this machine. Queries are never
// logged: they carry tokens.
class Http {
 public:
  using Done = std::function<void(const HttpReply&)>;
  using Progress = std::function<void(int percent)>;

  virtual ~Http() = default;
  virtual void get(const std::string& address, const WebValues& query, Done done) = 0;
  virtual void post(const std::string& address, const WebValues& form, Done done) = 0;
  // Something large: it may take as long as it needs while bytes keep coming.
  virtual void download(const std::string& address, Progress progress, Done done) = 0;
};

std::string encodeQuery(const WebValues& values);

}  // namespace engine
