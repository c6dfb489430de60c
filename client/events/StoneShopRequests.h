#pragma once

#include <optional>
#include <vector>

#include "client/events/Request.h"
#include "client/events/StoneShopEvents.h"

namespace client {

inline void fields(Fields& field, PrayAt& ask) { field("groups", ask.step, 1); }

struct OpenAltarStep {
  int step = 0;
};
inline void fields(Fields& field, OpenAltarStep& open) { field("g", open.step); }
inline void fields(Fields& field, AltarGem& one) {
  field("si", one.gem);
  field("d", one.stamp);
}
inline void fields(Fields& field, SoldGem& sold) {
  field("s", sold.gem);
  field("t", sold.stamp);
  field("g", sold.pills);
}

// The altar as the server keeps it.
struct GemAltar {
  static constexpr std::size_t room = 21;
  static constexpr int boughtStep = 4, boughtStepPrice = 498;  // opens for ingots too

  std::vector<OpenAltarStep> open;  // besides the first, which always is
  std::vector<AltarGem> gems;
  std::vector<int> soldAtOnce;  // the levels of gems
  std::vector<SoldGem> log;     // the latest first
};
inline void fields(Fields& field, GemAltar& altar) {
  field("os", altar.open);
  field("ps", altar.gems);
  field("auto", altar.soldAtOnce);
  field("log", altar.log);
}
struct AltarShown {
  GemAltar altar;
};
inline void fields(Fields& field, AltarShown& answer) { field("bo", answer.altar); }

struct Prayed {
  static constexpr int kept = -1;

  std::optional<int> opened;  // the step that this prayer has opened
  GemId gem;
  WireId stamp;
  int pills = kept;  // what the gem was sold for
};
inline void fields(Fields& field, Prayed& answer) {
  field("groups", answer.opened);
  field("stId", answer.gem);
  field("dates", answer.stamp);
  field("price", answer.pills, Prayed::kept);
}

// A gem that the player takes from the altar into his bag.
struct TakeGem {
  AltarGem gem;
};
inline void fields(Fields& field, TakeGem& ask) {
  field("stoneId", ask.gem.gem);
  field("dates", ask.gem.stamp);
}

struct GemLevel {
  int level = 0;
};
inline void fields(Fields& field, GemLevel& ask) { field("levels", ask.level); }

// Nothing, or false, when the server has not agreed.
namespace Requests {
inline constexpr Request<NoData, std::optional<GemAltar>> StoneShopProxy_show{
    "StoneShopProxy.show"};
inline constexpr Request<PrayAt, std::optional<Prayed>> StoneShopProxy_requestStone{
    "StoneShopProxy.requestStone"};
inline constexpr Request<TakeGem, bool> StoneShopProxy_getStone{"StoneShopProxy.getStone"};
inline constexpr Request<NoData, bool> StoneShopProxy_getAllStone{"StoneShopProxy.getAllStone"};
inline constexpr Request<GemLevel, bool> StoneShopProxy_openAuto{"StoneShopProxy.openAuto"};
inline constexpr Request<GemLevel, bool> StoneShopProxy_delAuto{"StoneShopProxy.delAuto"};
inline constexpr Request<NoData, bool> StoneShopProxy_toPo{"StoneShopProxy.toPo"};
}  // namespace Requests

}  // namespace client
