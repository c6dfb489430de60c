#pragma once

#include <optional>
#include <vector>

#include "client/events/CornucopiaEvents.h"
#include "client/events/Request.h"
#include "client/store/Record.h"

namespace client {

inline void fields(Fields& field, OpenBowl& ask) { field("type", ask.type); }

struct BowlUses {
  Bowl type = Bowl::copper;
  int times = 0;  // today
};
inline void fields(Fields& field, BowlUses& uses) {
  field("type", uses.type);
  field("on", uses.times);
}

// One for each bowl.
struct BowlAmounts {
  std::int64_t copper = 0, martialSouls = 0, pills = 0, essence = 0;

  std::int64_t& of(Bowl bowl) {
    switch (bowl) {
      case Bowl::copper:
        return copper;
      case Bowl::martialSouls:
        return martialSouls;
      case Bowl::pills:
        return pills;
      default:
        return essence;
    }
  }
};
inline void fields(Fields& field, BowlAmounts& amounts) {
  field("tb", amounts.copper);
  field("wh", amounts.martialSouls);
  field("hl", amounts.pills);
  field("jy", amounts.essence);
}

struct Bowls {
  std::vector<BowlUses> uses;
  BowlAmounts gains;   // of the next use
  BowlAmounts prices;  // in ingots
};
inline void fields(Fields& field, Bowls& bowls) {
  field("userData", bowls.uses);
  field("g", bowls.gains);
  field("p", bowls.prices);
}

struct BowlOpened {
  std::int64_t gained = 0;
  std::int64_t nextGain = 0;
  std::int64_t nextPrice = 0;
  int times = 2;  // as much as usual: 1, 2 or 4
};
inline void fields(Fields& field, BowlOpened& opened) {
  field("gt", opened.gained);
  field("ng", opened.nextGain);
  field("p", opened.nextPrice);
  field("ts", opened.times, 2);
}

// Nothing when the server has not agreed.
namespace Requests {
inline constexpr Request<NoData, std::optional<Bowls>> CornucopiaProxy_getExchangeTime{
    "CornucopiaProxy.getExchangeTime"};
inline constexpr Request<OpenBowl, std::optional<BowlOpened>> CornucopiaProxy_getExchangeNum{
    "CornucopiaProxy.getExchangeNum"};
}  // namespace Requests

}  // namespace client
