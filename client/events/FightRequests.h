#pragma once

#include <optional>
#include <string>

#include "client/events/Request.h"
#include "client/store/Fights.h"

namespace client {

// One wave as it is asked for. What is not there is not sent.
struct FightRequestRecord {
  FightKind targetType = FightKind::battleFight;
  std::string targetId = "nil";  // the expedition names nobody
  int star = 1;
  int inspireCount = 0;
  std::optional<int> dungeon, difficulty, stage, exId;
  std::optional<int> fastFive;
  bool again = false;  // the latest question once more, under its own stamp
};
inline void fields(Fields& field, FightRequestRecord& ask) {
  field("tp", ask.targetType);
  field("pa", ask.targetId);
  field("ps", ask.star);
  field("bc", ask.inspireCount);
  field("fbType", ask.dungeon);
  field("fbDif", ask.difficulty);
  field("g", ask.stage);
  field("exId", ask.exId);
  field("star", ask.fastFive);
}

// A wave that has been decided already, and whose answer got lost with the line: here it comes
// again. What it brought has been booked.
namespace FightCode {
inline constexpr int decidedBefore = 2013;
}

namespace Requests {
// Nothing when the server did not let it take place.
inline constexpr Request<FightRequestRecord, std::optional<FightResultRecord>> FightProxy_fight{
    "FightProxy.fight"};
}  // namespace Requests

}  // namespace client
