#pragma once

#include <span>
#include <string_view>

#include "client/events/Request.h"

namespace client {

// What an answer or a push of an older server brings for which no feature waits (a feature that
// comes to ask for it takes its rows away): under which codes, where it lies in the message, and
// how it is booked. What is missing is passed over. An act goes through all its rows.
struct OlderAnswer {
  std::string_view act;
  bool (*when)(int rc);
  const char* key;  // null: all of its `dt`
  void (*book)(const Json& part);

  static constexpr const char* message = "";  // a key for the message itself, with its code

  static bool succeeded(int rc) { return rc == DATA_SUCC; }
  static bool always(int /*rc*/) { return true; }
};

std::span<const OlderAnswer> olderAnswers();
std::span<const OlderAnswer> bossAnswers();          // of teams against bosses
bool bookOlderAnswer(const ServerMessage& message);  // false: no row knows the act

}  // namespace client
