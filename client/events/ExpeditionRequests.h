#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/events/ExpeditionEvents.h"
#include "client/events/Request.h"

namespace client {

inline void fields(Fields& field, ShowCamp& ask) { field("exId", ask.exId); }

// Who waits at a camp, with what is left of them.
struct MonsterEmbattleRecord {
  std::vector<HeroRecord> heroes;
  std::string name;
  int level = 0;
  WireId id;

  std::int64_t power() const {
    std::int64_t sum = 0;
    for (const HeroRecord& hero : heroes) sum += hero.sword();
    return sum;
  }
};
inline void fields(Fields& field, MonsterEmbattleRecord& enemy) {
  field("bo", enemy.heroes);
  field("name", enemy.name);
  field("level", enemy.level);
  field("id", enemy.id);
}

inline void fields(Fields& field, MoveInExpedition& ask) {
  field("hId1", ask.hero);
  field("hId2", ask.other);
  field("p1", ask.place);
  field("p2", ask.otherPlace);
}

// Why the expedition does not begin anew.
namespace ExpeditionReset {
inline constexpr int noneLeft = 3001, tooFewIngots = 3002;
}

namespace Requests {
// Each says whether it succeeded, unless something else is said; what came is in the store then.
inline constexpr Request<NoData, bool> ExpeditionProxy_enterExpedition{
    "ExpeditionProxy.enterExpedition"};
inline constexpr Request<ShowCamp, std::optional<MonsterEmbattleRecord>>
    ExpeditionProxy_getMonsterEmbattle{"ExpeditionProxy.getMonsterEmbattle"};
inline constexpr Request<ShowCamp, bool> ExpeditionProxy_getGift{"ExpeditionProxy.getGift"};
inline constexpr Request<MoveInExpedition, bool> ExpeditionProxy_changePos{
    "ExpeditionProxy.changePos"};
// Its code
inline constexpr Request<NoData, int> ExpeditionProxy_startAgain{"ExpeditionProxy.startAgain"};
}  // namespace Requests

}  // namespace client
