#pragma once

#include <optional>
#include <string>

#include "client/events/BagEvents.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

// What using, selling or merging something gave; nothing when it was refused.
using Gained = std::optional<Drop>;

// A chest to open, or a prize card to use.
struct UseItem {
  int item = 0;
};
inline void fields(Fields& field, UseItem& ask) { field("tid", ask.item); }
struct ItemUsed {
  int item = 0;
  Drop drop;
};
inline void fields(Fields& field, ItemUsed& answer) {
  field("tid", answer.item);
  field("dr", answer.drop);
}

struct SellPieces {
  std::vector<WireId> pieces;
};
inline void fields(Fields& field, SellPieces& ask) { field("ueids", ask.pieces); }
struct PiecesSold {
  std::vector<WireId> pieces;
  Drop drop;
};
inline void fields(Fields& field, PiecesSold& answer) {
  field("ueids", answer.pieces);
  field("dr", answer.drop);
}

// The server finds by itself what stands in for missing fragments.
struct MergeFragments {
  int fragment = 0;
};
inline void fields(Fields& field, MergeFragments& ask) { field("fid", ask.fragment); }
struct FragmentsMerged {
  Drop drop;
};
inline void fields(Fields& field, FragmentsMerged& answer) { field("dr", answer.drop); }

// Each as "gem:count".
struct SellGems {
  std::vector<std::string> gems;
};
inline void fields(Fields& field, SellGems& ask) { field("ids", ask.gems); }
struct GemsSold {
  std::int64_t pills = 0;
};
inline void fields(Fields& field, GemsSold& answer) { field("v", answer.pills); }

namespace Requests {
inline constexpr Request<UseItem, Gained> BagProxy_openGiftBox{"BagProxy.openGiftBox"};
inline constexpr Request<SellPieces, Gained> BagProxy_sell{"BagProxy.sell"};
inline constexpr Request<MergeFragments, Gained> BagProxy_mergeFragment{"BagProxy.mergeFragment"};
inline constexpr Request<SellGems, std::optional<GemsSold>> BagProxy_sellStone{
    "BagProxy.sellStone"};
inline constexpr Request<UseItem, bool> BagProxy_userCard{"BagProxy.userCard"};
}  // namespace Requests

}  // namespace client
