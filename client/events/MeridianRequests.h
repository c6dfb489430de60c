#pragma once

#include <optional>

#include "client/events/MeridianEvents.h"
#include "client/events/Request.h"
#include "client/store/Growth.h"
#include "client/store/Heroes.h"

namespace client {

inline void fields(Fields& field, TrainMeridian& ask) {
  field("userHeroId", ask.hero);
  field("type", ask.type);
  field("nodeId", ask.node);
}

struct MeridianTrained {
  static constexpr int qualityTooLow = 1002, tooLittleSoulPower = 1003, stoneMissing = 1007;
  enum class Result { opened = 0, failed = 1 };
  int code = 0;
  MeridianRecord node;
  Result result = Result::opened;
  std::optional<HeroRecord> hero;
};
inline void fields(Fields& field, MeridianTrained& answer) {
  field("info", answer.node);
  field("code", answer.result);
  field("hero", answer.hero);
}

namespace Requests {
inline constexpr Request<NoData, bool> MeridianProxy_enter{"MeridianProxy.enter"};
inline constexpr Request<TrainMeridian, MeridianTrained> MeridianProxy_openMeridian{
    "MeridianProxy.openMeridian"};
inline constexpr Request<TrainMeridian, MeridianTrained> MeridianProxy_updateNode{
    "MeridianProxy.updateNode"};
}  // namespace Requests

}  // namespace client
