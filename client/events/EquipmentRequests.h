#pragma once

#include <optional>
#include <vector>

#include "client/events/EquipmentEvents.h"
#include "client/events/HeroRequests.h"

namespace client {

inline void fields(Fields& field, DressPiece& ask) {
  field("uhid", ask.hero);
  field("dp", ask.slot);
  field("ueid", ask.piece);
}
struct PieceDressed {
  WireId hero, on, off;
  std::vector<HeroRecord> heroes;  // whose values have changed
};
inline void fields(Fields& field, PieceDressed& answer) {
  field("uhid", answer.hero);
  field("ueid", answer.on);
  field("uueid", answer.off);
  field("hls", answer.heroes);
}

struct RaisePiece {
  WireId piece;
};
inline void fields(Fields& field, RaisePiece& ask) { field("ueid", ask.piece); }
inline void fields(Fields& field, AdvancePiece& ask) {
  field("ueid", ask.piece);
  field("tp", ask.pay);
}

// What the next level or quality makes of a piece, what that costs, and whether it can be had.
enum class NextStep { possible = 1, tooLittle = -1, levelTooLow = -2, atTheTop = -3 };
struct PiecePreview {
  std::optional<EquipmentRecord> next;
  int copper = 0;
  int ingots = 0;  // that stand in for all materials
  NextStep step = NextStep::possible;
};
inline void fields(Fields& field, PiecePreview& answer) {
  field("eq", answer.next);
  field("co", answer.copper);
  field("ng", answer.ingots);
  field("st", answer.step);
}

struct PieceRaised {
  EquipmentRecord piece;
  std::optional<HeroRecord> wearer;
  std::vector<UsedItem> used;
  PiecePreview next;
};
inline void fields(Fields& field, PieceRaised& answer) {
  field("eq", answer.piece);
  field("hero", answer.wearer);
  field("tr", answer.used);
  field("eqPre", answer.next.next);
  field("co", answer.next.copper);
  field("ng", answer.next.ingots);
  field("st", answer.next.step);
}

inline void fields(Fields& field, ChangeGem& ask) {
  field("pos", ask.socket);
  field("sid", ask.gem);
  field("ueid", ask.piece);
}
struct GemChanged {
  int socket = 0;
  GemId gem;
  EquipmentRecord piece;
  std::optional<HeroRecord> wearer;
};
inline void fields(Fields& field, GemChanged& answer) {
  field("pos", answer.socket);
  field("sid", answer.gem);
  field("eq", answer.piece);
  field("hero", answer.wearer);
}

inline void fields(Fields& field, RefinePiece& ask) {
  field("ueid", ask.piece);
  field("tp", ask.kind);
}
struct PieceRefined {
  std::vector<RefineRecord> kinds;  // one to three, those that are open
  std::optional<EquipmentRecord> piece;
  std::optional<HeroRecord> wearer;
};
inline void fields(Fields& field, PieceRefined& answer) {
  field("er", answer.kinds);
  field("eq", answer.piece);
  field("hero", answer.wearer);
}

// What a piece can be turned into; the first choice is left to chance.
struct SoulChoice {
  EquipRowId piece;
  int soulStones = 0;
  int value = 0;  // that the new piece will have
  int luck = 0;
  int copper = 0;
};
inline void fields(Fields& field, SoulChoice& choice) {
  field("eqid", choice.piece);
  field("co", choice.soulStones);
  field("def", choice.value);
  field("lc", choice.luck);
  field("cn", choice.copper);
}
struct SoulOffer {
  std::vector<SoulChoice> choices;
};
inline void fields(Fields& field, SoulOffer& answer) { field("eql", answer.choices); }
inline void fields(Fields& field, TurnPiece& ask) {
  field("ueid", ask.piece);
  field("reid", ask.into);
}
struct SoulOutcome {
  EquipRowId piece;  // none: it has failed,
  int luck = 0;      // and this is how much luck there is now
};
inline void fields(Fields& field, SoulOutcome& outcome) {
  field("eqid", outcome.piece);
  field("lc", outcome.luck);
}
struct SoulRefined {
  SoulOutcome outcome;
};
inline void fields(Fields& field, SoulRefined& answer) { field("bo", answer.outcome); }

// Answers come only when the server has agreed.
template <class Answer>
using Agreed = std::optional<Answer>;

namespace Requests {
inline constexpr Request<DressPiece, Agreed<PieceDressed>> EquipmentProxy_dress{
    "EquipmentProxy.dress"};
inline constexpr Request<RaisePiece, Agreed<PiecePreview>> EquipmentProxy_upgradePre{
    "EquipmentProxy.upgradePre"};
inline constexpr Request<RaisePiece, Agreed<PieceRaised>> EquipmentProxy_upgrade{
    "EquipmentProxy.upgrade"};
inline constexpr Request<RaisePiece, Agreed<PieceRaised>> EquipmentProxy_autoUpgrade{
    "EquipmentProxy.autoUpgrade"};
inline constexpr Request<RaisePiece, Agreed<PiecePreview>> EquipmentProxy_mergePre{
    "EquipmentProxy.mergePre"};
inline constexpr Request<AdvancePiece, Agreed<PieceRaised>> EquipmentProxy_merge{
    "EquipmentProxy.merge"};
inline constexpr Request<ChangeGem, Agreed<GemChanged>> EquipmentProxy_addStone{
    "EquipmentProxy.addStone"};
inline constexpr Request<ChangeGem, Agreed<GemChanged>> EquipmentProxy_removeStone{
    "EquipmentProxy.removeStone"};
inline constexpr Request<RaisePiece, Agreed<PieceRefined>> EquipmentProxy_refinePre{
    "EquipmentProxy.refinePre"};
inline constexpr Request<RefinePiece, Agreed<PieceRefined>> EquipmentProxy_refine{
    "EquipmentProxy.refine"};
inline constexpr Request<RaisePiece, Agreed<SoulOffer>> EquipmentProxy_refineSoulPre{
    "EquipmentProxy.refineSoulPre"};
inline constexpr Request<TurnPiece, Agreed<SoulRefined>> EquipmentProxy_refineSoul{
    "EquipmentProxy.refineSoul"};
}  // namespace Requests

}  // namespace client
