#pragma once

#include "client/store/Fights.h"

namespace client {

// Tells how a fight has ended, in front of it: what told of an earlier one may lie open below.
template <class Won, class Lost>
void tellResult(const FightResultRecord& fight, Won& victory, Lost& defeat) {
  const auto tell = [&fight](auto& dialog) {
    dialog.Show();
    dialog.update(fight);
  };
  victory.Close();
  defeat.Close();
  fight.won() ? tell(victory) : tell(defeat);
}

}  // namespace client
