#pragma once

#include "client/events/Request.h"
#include "client/events/StonefusionEvents.h"
#include "client/store/Items.h"

namespace client {

// Four gems of a kind, to become one of the next level.
struct FuseGems {
  GemId gem;
  bool choosesCharms = false;  // takes as many as needed
  bool charmed = false;        // a failure costs no gem
};
template <class Visitor>
void fields(Visitor& field, FuseGems& ask) {
  field("sid", ask.gem);
  field("is", ask.choosesCharms);
  field("ispt", ask.charmed);
}
struct GemsFused {
  int succeeded = 0;  // 1, or 0: it failed
  GemId made;
};
template <class Visitor>
void fields(Visitor& field, GemsFused& answer) {
  field("sc", answer.succeeded, -1);
  field("sid", answer.made);
}

namespace Requests {
inline constexpr Request<FuseGems, std::optional<GemsFused>> StonefusionProxy_upgrade{
    "StonefusionProxy.upgrade"};
}  // namespace Requests

}  // namespace client
