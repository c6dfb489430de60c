#pragma once

#include <optional>
#include <vector>

#include "client/events/Request.h"
#include "client/events/ResourcePassEvents.h"
#include "client/store/Record.h"

namespace client {

inline void fields(Fields& field, ShowDungeon& ask) { field("fbType", ask.dungeon); }
inline void fields(Fields& field, DungeonLevel& ask) {
  field("fbType", ask.dungeon);
  field("fbDif", ask.difficulty);
}
inline void fields(Fields& field, DungeonStage& ask) {
  field("fbType", ask.dungeon);
  field("fbDif", ask.difficulty);
  field("g", ask.stage);
}

// How often a dungeon may be entered today. A difficulty that has been begun needs no attempt.
struct DungeonAttempts {
  static constexpr int most = 2;  // with the one that can be bought

  std::vector<int> begun;
  int used = 0;
  int limit = 0;  // a purchase raises it

  int left() const { return limit - used; }
};
inline void fields(Fields& field, DungeonAttempts& attempts) {
  field("gk", attempts.begun);
  field("num", attempts.used);
  field("numMax", attempts.limit);
}
struct DungeonEntry {
  DungeonAttempts attempts;
  int price = 0;  // of one more attempt
};
inline void fields(Fields& field, DungeonEntry& entry) {
  field("view", entry.attempts);
  field("p", entry.price);
}

struct BuyDungeonAttempt {
  int dungeon = 0;
  int count = 1;
};
inline void fields(Fields& field, BuyDungeonAttempt& ask) {
  field("type", ask.dungeon);
  field("num", ask.count);
}
struct DungeonAttemptBought {
  int limit = 0;
  int price = 0;
};
inline void fields(Fields& field, DungeonAttemptBought& answer) {
  field("v", answer.limit);
  field("p", answer.price);
}

// Which stages have been won, and how many stars those have that were looked at.
struct DungeonMap {
  struct Won {
    int stage = 0;
  };
  struct Stars {
    int stage = 0;
    int stars = 0;
  };
  std::vector<Won> won;
  std::vector<Stars> stars;
};
inline void fields(Fields& field, DungeonMap::Won& won) { field("g", won.stage); }
inline void fields(Fields& field, DungeonMap::Stars& stars) {
  field("g", stars.stage);
  field("ss", stars.stars);
}
inline void fields(Fields& field, DungeonMap& map) {
  field("jd", map.won);
  field("bo", map.stars);
}

struct StageStars {
  int stars = 1;
};
inline void fields(Fields& field, StageStars& answer) { field("v", answer.stars, 1); }

// Nothing comes when the server refuses.
namespace Requests {
inline constexpr Request<ShowDungeon, std::optional<DungeonEntry>>
    ResourcePassProxy_chooseDifficulty{"ResourcePassProxy.chooseDifficulty"};
inline constexpr Request<DungeonLevel, std::optional<DungeonMap>> ResourcePassProxy_passMap{
    "ResourcePassProxy.passMap"};
inline constexpr Request<BuyDungeonAttempt, std::optional<DungeonAttemptBought>>
    ResourcePassProxy_buyTimes{"ResourcePassProxy.buyTimes"};
inline constexpr Request<DungeonStage, std::optional<StageStars>> ResourcePassProxy_enterFreshStar{
    "ResourcePassProxy.enterFreshStar"};
inline constexpr Request<DungeonStage, std::optional<StageStars>> ResourcePassProxy_freshStar{
    "ResourcePassProxy.freshStar"};
inline constexpr Request<DungeonStage, std::optional<StageStars>> ResourcePassProxy_freshFiveStar{
    "ResourcePassProxy.freshFiveStar"};
inline constexpr Request<DungeonLevel, std::optional<DungeonEntry>> ResourcePassProxy_resetMap{
    "ResourcePassProxy.resetMap"};
}  // namespace Requests

}  // namespace client
