#include <algorithm>

#include "client/events/EquipmentRequests.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

// Soul refining turns a good piece into another one.
namespace testserver {
namespace {

using client::EquipmentRecord;
using client::ItemType;
using client::RaisePiece;

constexpr int soulCopper = 2000;  // of each try

struct PieceList {
  std::vector<EquipmentRecord> pieces;
};
void fields(client::Fields& field, PieceList& list) { field("eqls", list.pieces); }

// The luck of each choice for each piece.
struct SoulLuck {
  client::WireId piece;
  client::EquipRowId into;
  int luck = 0;
};
void fields(client::Fields& field, SoulLuck& one) {
  field("piece", one.piece);
  field("into", one.into);
  field("luck", one.luck);
}
struct SoulLucks {
  static constexpr const char* key = "soulLuck";
  std::vector<SoulLuck> all;
};
void fields(client::Fields& field, SoulLucks& lucks) { field("all", lucks.all); }

int& luckOf(Player& player, const client::WireId& piece, client::EquipRowId into) {
  auto& all = player.part<SoulLucks>().all;
  for (SoulLuck& one : all)
    if (one.piece == piece && one.into == into) return one.luck;
  return all.emplace_back(piece, into).luck;
}

const client::StaticRefineSoulRecord* priceOfSoul(const EquipmentRecord& piece, bool chosen) {
  for (const auto* row : client::StaticDataManager::tables().refineSoul.all(chosen ? 1 : 0))
    if (row->equipType == piece.equipType) return row;
  return nullptr;
}

// Other good pieces for the same place that its wearer may wear, in its own quality.
std::vector<client::EquipRowId> offered(Player& player, const EquipmentRecord& piece) {
  constexpr int leastStars = 5, mostStars = 6;
  const auto& own = piece.row();
  const int career =
      piece.isWorn() ? player.held(piece.userHeroId).row().career : client::anyCareer;
  std::vector<client::EquipRowId> found;
  for (const auto& row : client::StaticDataManager::getEquipmentDic())
    if (row.equipType == own.equipType && row.equipColor == own.equipColor &&
        row.predestinedId != own.predestinedId && row.equipStar >= leastStars &&
        row.equipStar <= mostStars &&
        (career == client::anyCareer || row.career == client::anyCareer || row.career == career))
      found.push_back(row.equipId);
  return found;
}

client::SoulOffer offerSouls(Player& player, const RaisePiece& ask) {
  const EquipmentRecord& piece = player.heldPiece(ask.piece);
  const auto pieces = offered(player, piece);
  player.must(piece.row().equipStar >= 5 && !pieces.empty(), Code::levelTooLow);
  client::SoulOffer offer;
  const auto add = [&](client::EquipRowId into) {
    const auto* price = priceOfSoul(piece, static_cast<bool>(into));
    EquipmentRecord next = piece;
    if (into) next.equipId = into;
    rules::fillValues(next);
    offer.choices.push_back({.piece = into,
                             .soulStones = price ? price->costValue : 1,
                             .value = next.mainValue(),
                             .luck = luckOf(player, piece.userEquipID, into),
                             .copper = soulCopper});
  };
  add({});
  for (const client::EquipRowId into : pieces) add(into);
  return offer;
}

client::SoulRefined refineSoul(Player& player, engine::Random& random,
                               const client::TurnPiece& ask) {
  EquipmentRecord& piece = player.heldPiece(ask.piece);
  const auto pieces = offered(player, piece);
  player.must(piece.row().equipStar >= 5 && !pieces.empty() &&
                  (!ask.into || std::ranges::count(pieces, ask.into) > 0),
              Code::levelTooLow);
  const auto* price = priceOfSoul(piece, static_cast<bool>(ask.into));
  player.must(price, Code::gone);
  player.pay({.copper = soulCopper,
              .things = {{ItemType::material, client::KnownItem::soulStone, price->costValue}}});
  int& luck = luckOf(player, ask.piece, ask.into);
  if (luck < price->maxLuck && random.whole(1, price->maxLuck) > luck / 2) {
    luck = std::min(price->maxLuck, luck + random.whole(8, 15));
    return {{.luck = luck}};
  }
  luck = 0;
  piece.equipId =
      ask.into
          ? ask.into
          : pieces[static_cast<std::size_t>(random.whole(0, static_cast<int>(pieces.size()) - 1))];
  rules::fillValues(piece);
  rules::fillRefining(player, piece);
  if (piece.isWorn()) rules::fillValues(player, player.held(piece.userHeroId));
  player.push("Equipment.pushEquipList", PieceList{player.equipment});
  return {{.piece = piece.equipId}};
}

}  // namespace

void SoulRefineActs(TestServer& on) {
  on.act("Equipment.refineSoulPre", offerSouls);
  on.act("Equipment.refineSoul", [&on](Player& player, const client::TurnPiece& ask) {
    return refineSoul(player, on.random(), ask);
  });
}

}  // namespace testserver
