#pragma once

#include "client/store/Heroes.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"

namespace client {

// All that the client knows of its player, in one value. The functions of DataManager work on the
// one that is current: the game holds it, the test server its own, a test makes one in a line.
struct PlayerState {
  explicit PlayerState(const engine::Clock& time) : clock(&time) {}

  const engine::Clock* clock;
  ProfileState profile;
  std::vector<HeroRecord> heroes;
};

namespace DataManager {
PlayerState& current();
// Makes the state current for as long as the scope lives.
class Use {
 public:
  explicit Use(PlayerState& state);
  ~Use();
  Use(const Use&) = delete;
  Use& operator=(const Use&) = delete;

 private:
  PlayerState* before_;
};

// The login's snapshot: all or nothing.
void saveAllUserData(const Json& dt);
}  // namespace DataManager

}  // namespace client
