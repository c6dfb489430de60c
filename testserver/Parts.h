#pragma once

#include <any>
#include <map>
#include <string>

#include "client/store/Record.h"

namespace testserver {

using engine::Json;

// What single features keep of a player, each in a record of its own that names itself:
//
//   struct Sweeps {
//     static constexpr const char* key = "sweeps";
//     int done = 0;
//   };
//   void fields(client::Fields& field, Sweeps& sweeps) { field("done", sweeps.done); }
class Parts {
 public:
  template <class Part>
  Part& of() {
    Entry& entry = entries_[Part::key];
    if (!entry.value.has_value()) {
      entry.value = client::readRecord<Part>(engine::json::at(stored_, Part::key));
      entry.written = [](const std::any& part) {
        return client::writeRecord(std::any_cast<const Part&>(part));
      };
    }
    return std::any_cast<Part&>(entry.value);
  }

  friend void readSent(const Json& sent, Parts& parts);
  friend void writeSent(Json& record, const Parts& parts);

 private:
  struct Entry {
    std::any value;
    Json (*written)(const std::any&) = nullptr;
  };
  std::map<std::string, Entry> entries_;
  Json stored_ = Json::object();  // those that nobody has asked for since the server started
};

}  // namespace testserver
