#pragma once

#include "client/store/Deed.h"
#include "client/tables/Ids.h"
#include "testserver/Player.h"

namespace testserver {

using client::Deed;

Deed deedIn(client::StageId stage);  // a victory there

// Stands in every act that counts as one.
void did(Player& player, Deed deed, int times = 1);

// What a player has been told he can claim.
struct Told {
  std::vector<int> ids;

  // Those among all of now that he does not know yet. From here on he does.
  std::vector<int> news(std::vector<int> now);
};
void fields(client::Fields& field, Told& told);

int timesToday(Player& player, Deed deed);
int timesEver(Player& player, Deed deed);

}  // namespace testserver
