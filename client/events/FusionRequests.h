#pragma once

#include <optional>

#include "client/events/Request.h"
#include "client/events/StonefusionEvents.h"
#include "client/store/Record.h"

namespace client {

// Its choices are numbers on the way.
inline void writeSent(Json& sent, const FuseGems& ask) {
  sent = {{"sid", ask.gem.value}, {"is", ask.addsCharms ? 1 : 0}, {"ispt", ask.guarded ? 1 : 0}};
}
inline void readSent(const Json& sent, FuseGems& ask) {
  Fields field = Fields::of(sent);
  field("sid", ask.gem);
  field("is", ask.addsCharms);
  field("ispt", ask.guarded);
}

struct GemsFused {
  enum class Result { failed = 0, succeeded = 1, unknown = -1 };
  Result result = Result::unknown;
  GemId made;
};
inline void fields(Fields& field, GemsFused& answer) {
  field("sc", answer.result, GemsFused::Result::unknown);
  field("sid", answer.made);
}

// Both ask the same. Nothing when the server has not agreed.
namespace Requests {
inline constexpr Request<FuseGems, std::optional<GemsFused>> StonefusionProxy_upgrade{
    "StonefusionProxy.upgrade"};
inline constexpr Request<FuseGems, std::optional<GemsFused>> FusionProxy_upgrade{
    "FusionProxy.upgrade"};
}  // namespace Requests

}  // namespace client
