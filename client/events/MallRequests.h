#pragma once

#include "client/events/MallEvents.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

template <class Visitor>
void fields(Visitor& field, BuyGoods& ask) {
  field("mid", ask.good);
  field("nm", ask.count);
  field("dc", ask.percent);
}

struct Bought {
  Drop drop;
};
template <class Visitor>
void fields(Visitor& field, Bought& answer) {
  field("dr", answer.drop);
}

// Both answer whether the server agreed.
namespace Requests {
inline constexpr Request<NoData, bool> MallProxy_getMallList{"MallProxy.getMallList"};
inline constexpr Request<BuyGoods, bool> MallProxy_getBuyGoods{"MallProxy.getBuyGoods"};
}  // namespace Requests

}  // namespace client
