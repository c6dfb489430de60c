#pragma once

#include "client/events/MallEvents.h"
#include "client/events/Request.h"
#include "client/store/Items.h"
#include "client/store/Shop.h"

namespace client {

inline void fields(Fields& field, BuyGoods& ask) {
  field("mid", ask.good);
  field("nm", ask.count);
  field("dc", ask.percent);
}

struct Bought {
  Drop drop;
};
inline void fields(Fields& field, Bought& answer) { field("dr", answer.drop); }

inline void fields(Fields& field, RecruitHeroes& ask) {
  field("tp", ask.kind);
  field("ts", ask.times);
}
struct HeroesRecruited {
  std::vector<HeroRecord> heroes;  // in the order in which they were drawn
  TavernRecord kind;               // `open`: they have opened the third way

  RecruitHeroes asked;          // the client adds what it asked for,
  std::vector<bool> canUpStar;  // and of each hero whether he could raise another one's stars
};
inline void fields(Fields& field, HeroesRecruited& answer) {
  field("hs", answer.heroes);
  field("ti", answer.kind);
}

// Both answer whether the server agreed.
namespace Requests {
inline constexpr Request<NoData, bool> MallProxy_getMallList{"MallProxy.getMallList"};
inline constexpr Request<BuyGoods, bool> MallProxy_getBuyGoods{"MallProxy.getBuyGoods"};
inline constexpr Request<RecruitHeroes, std::optional<HeroesRecruited>> MallProxy_getRecuit{
    "MallProxy.getRecuit"};  // nothing when the server refuses
}  // namespace Requests

}  // namespace client
