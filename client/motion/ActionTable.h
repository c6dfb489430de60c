#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "client/core/Engine.h"
#include "engine/actions/Action.h"
#include "engine/base/Literal.h"

// Named motions. They are data, so that they can be tuned while one looks at them: see
// "motions/*.motion".
namespace client {

// A motion ready to run on a node, with its times in seconds.
struct ActionTable {
  Action action;
  double delay = 0;
  double duration = 0;          // until it counts as complete
  double duration_consume = 0;  // how long it holds up what comes after it
  Vec2 offset;                  // added to the node's place
  std::string sound;
};

struct MotionOptions {
  std::map<std::string, double, std::less<>> values = {};  // in place of the data's own
  double rate = 1;                                         // 2: twice as fast
  std::function<void()> callback = nullptr;                // what the step "call" does
};

class ActionLibrary {
 public:
  explicit ActionLibrary(const engine::Files& files) : files_(files) {}

  // A tag that is not there does nothing and says so in the log.
  ActionTable get(std::string_view tag, const MotionOptions& options = {});
  std::vector<std::string> tags();

 private:
  void load();

  const engine::Files& files_;
  std::map<std::string, engine::Literal, std::less<>> tables_;
};

ActionLibrary& motions();
// From it.
ActionTable getActionTable(std::string_view tag, const MotionOptions& options = {});
inline Action motion(std::string_view tag, const MotionOptions& options = {}) {
  return getActionTable(tag, options).action;
}

}  // namespace client
