#include "testserver/Parts.h"

namespace testserver {

void readSent(const Json& sent, Parts& parts) {
  parts.entries_.clear();
  parts.stored_ = sent.is_object() ? sent : Json::object();
}
void writeSent(Json& record, const Parts& parts) {
  record = parts.stored_;
  for (const auto& [key, entry] : parts.entries_) record[key] = entry.written(entry.value);
}

}  // namespace testserver
