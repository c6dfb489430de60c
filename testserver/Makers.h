#pragma once

#include "testserver/Growth.h"

// Heroes, pieces and players who have come some way, as a real player could own them. They ask the
// tables, so they stay right when the world changes.
namespace testserver::makers {

// The level that a hero must have had to be of that quality.
int leastLevel(const client::StaticHeroRecord& row);
// The best quality of that character at a level.
client::HeroRowId bestRow(client::CharacterId hero, int level);
// On the way to his next quality and his next star.
client::HeroRecord hero(client::HeroRowId row, int level);

// What suits him best in that quality, of as many stars as one finds by his level: his own piece if
// it is among them. Null when nothing does.
const client::StaticEquipmentRecord* bestPiece(const client::HeroRecord& hero,
                                               client::EquipSlot slot, int quality);
client::EquipmentRecord piece(client::EquipRowId row, int level);
// In every socket the best gem that the piece's quality allows, each of another kind.
void setGems(client::EquipmentRecord& piece);
// One piece of each kind, as strong as they are at his level.
void dress(Player& player, client::HeroRecord& hero);

// As many fighters as his level allows, dressed; `choice` takes others for each number.
void gatherTeam(Player& player, int choice);

}  // namespace testserver::makers
