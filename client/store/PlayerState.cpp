#include "client/store/PlayerState.h"

#include <stdexcept>
#include <utility>

#include "engine/base/Json.h"

namespace client::DataManager {
namespace {
PlayerState* state = nullptr;
}

PlayerState& current() {
  if (!state) throw std::logic_error("no player's state is in use");
  return *state;
}

Use::Use(PlayerState& next) : before_(std::exchange(state, &next)) {}
Use::~Use() {
  state = before_;
}

void saveAllUserData(const Json& dt) {
  if (!dt.is_object()) return;
  using engine::json::at;
  // Into a copy first: a snapshot that breaks half-way leaves the old state whole.
  PlayerState next = current();
  {
    const Use use(next);
    saveUserInfo(at(dt, "uinfo"));
    saveHeroList(at(dt, "hls"));
    if (engine::json::has(dt, "st")) saveServerSystemTimeAtStart(engine::json::whole(dt, "st"));
    if (engine::json::has(dt, "uc"))
      next.profile.config = readRecord<UserConfigRecord>(at(dt, "uc"));
    next.profile.noteUrl = engine::json::text(dt, "nurl");
    saveNextBuyPowerCostMoney(engine::json::small(dt, "nbpc"));
    saveSystemConfig(at(dt, "scfg"));
    saveUserGuideKey(engine::json::text(dt, "rgs"));
    saveBuyPowerTimes(engine::json::small(dt, "bpt", 1));
    setNewEmail(engine::json::whole(dt, "emst") == 1);
    next.profile.filled = true;
  }
  current() = std::move(next);
}

}  // namespace client::DataManager
