#include "client/store/Tournament.h"

#include "client/store/PlayerState.h"

namespace client::DataManager {

TournamentState& sections::tournament() {
  return current().tournament;
}

void checkedArenaTips() {
  sections::tournament().tip.reset();
}

}  // namespace client::DataManager
