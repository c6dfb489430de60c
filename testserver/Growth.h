#pragma once

#include "client/store/Growth.h"
#include "testserver/Player.h"

// How heroes, pieces and players grow: the one place that knows it, for acts, previews, fights and
// the players that tests use. The numbers themselves come from content/growth.py.
namespace testserver::rules {

// All nodes that the player's heroes have opened.
struct Meridians {
  static constexpr const char* key = "meridians";
  std::vector<client::MeridianRecord> nodes;
};
void fields(client::Fields& field, Meridians& meridians);

int levelAt(std::int64_t playerExp);
// Adds the stamina that has come until now; false when none has.
bool rest(client::UserInfoRecord& user, std::int64_t now);

// As they come: level 1, nothing done to them. They get their ids when a player gets them.
client::HeroRecord newHero(client::HeroRowId row);
client::EquipmentRecord newPiece(client::EquipRowId row);

// Fills all values in a hero's record: what his row, his level and stars, lit
// nodes and the pieces he wears make of him.
// Whoever changes one of these calls it; fights and previews read the record.
client::HeroRecord& fillValues(const Player& player, client::HeroRecord& hero);
// The values in a piece's own record, by its row and level.
client::EquipmentRecord& fillValues(client::EquipmentRecord& piece);

// The hero as he would be at another level, all else as it is.
client::HeroRecord atLevel(client::HeroRecord hero, int level);
client::EquipmentRecord atLevel(client::EquipmentRecord piece, int level);
// Only what the next level adds, with the hero's id, level and place.
client::HeroRecord nextLevel(const client::HeroRecord& hero);

// Refining goes by kinds of crystals, of which a piece's stars open one to three.
constexpr int refineKinds = 3, topRefineLevel = 10;
struct PieceRefining {
  client::WireId piece;
  std::vector<int> levels;
};
void fields(client::Fields& field, PieceRefining& one);
struct Refinings {
  static constexpr const char* key = "refinings";
  std::vector<PieceRefining> pieces;
};
void fields(client::Fields& field, Refinings& refinings);
int openRefineKinds(const client::EquipmentRecord& piece);
// What the kind gives the piece, and what the next step brings and costs.
client::RefineRecord refineStep(Player& player, const client::EquipmentRecord& piece, int kind);
void setRefineLevel(Player& player, client::EquipmentRecord& piece, int kind, int level);
// Its values by row and levels, after either has changed.
void fillRefining(Player& player, client::EquipmentRecord& piece);

// From that level to the next.
Price levelPrice(int heroLevel);
Price pieceLevelPrice(int pieceLevel);
// The martial souls that his levels have cost.
std::int64_t soulsIn(const client::HeroRecord& hero);

}  // namespace testserver::rules
