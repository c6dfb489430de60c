#include <algorithm>

#include "client/events/BagRequests.h"
#include "client/tables/StaticData.h"
#include "testserver/Growth.h"
#include "testserver/ServerTables.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::ItemRef;
using client::ItemType;

// A chest holds some things for sure, and draws from kinds of which each is as likely as the
// others.
struct Chest {
  static constexpr const char *file = "server_data/chests.json", *column = "chest";
  struct Kind {
    std::vector<ItemRef> things;
  };
  int chest = 0;
  std::vector<ItemRef> gifts;
  int draws = 0;
  std::vector<Kind> kinds;
};
template <class Visitor>
void columns(Visitor& cell, Chest::Kind& kind) {
  cell("things", kind.things);
}
template <class Visitor>
void columns(Visitor& cell, Chest& row) {
  cell("chest", row.chest);
  cell("gifts", row.gifts);
  cell("draws", row.draws);
  cell("kinds", row.kinds);
}
int keyOf(const Chest& row) { return row.chest; }

template <class One>
const One& anyOf(const std::vector<One>& list, engine::Random& random) {
  return list[static_cast<std::size_t>(random.whole(0, static_cast<int>(list.size()) - 1))];
}

// Whatever is in it, a chest that may hold heroes or pieces waits for room.
void mustHaveRoom(const Player& player, int chest) {
  using Room = client::StaticToolRecord::Room;
  const auto* row = client::StaticDataManager::getToolById(chest);
  const Room room = row ? row->checkType : Room::any;
  if (room == Room::equipment || room == Room::both)
    Player::must(std::ssize(player.equipment) < player.user.equipBagLimit, Code::bagFull);
  if (room == Room::heroes || room == Room::both)
    Player::must(std::ssize(player.heroes) < player.user.heroBagLimit, Code::bagFull);
}

std::vector<ItemRef> contentOf(const Chest& chest, engine::Random& random) {
  std::vector<ItemRef> things = chest.gifts;
  for (int i = 0; i < chest.draws; ++i)
    things.push_back(anyOf(anyOf(chest.kinds, random).things, random));
  return things;
}

client::PiecesSold sellPieces(Player& player, const client::SellPieces& ask) {
  client::PiecesSold sold{.pieces = ask.pieces};
  player.must(!ask.pieces.empty(), Code::tooFew);
  std::vector<ItemRef> gains;
  for (const client::WireId& id : ask.pieces) {
    const client::EquipmentRecord piece = player.heldPiece(id);
    player.must(!piece.isWorn(), Code::tooFew);
    gains.push_back({ItemType::copper, 0, piece.recyclePrice});
    for (const client::SetGem& gem : piece.stoneList)
      gains.push_back({ItemType::gem, gem.sid.value, 1});
    std::erase_if(player.equipment, [&](const auto& one) { return one.userEquipID == id; });
    std::erase_if(player.part<rules::Refinings>().pieces,
                  [&](const auto& refined) { return refined.piece == id; });
  }
  sold.drop = player.give(gains);
  return sold;
}

client::FragmentsMerged merge(Player& player, const client::MergeFragments& ask) {
  const auto order = client::mergeOf(ask.fragment, [&](int fragment) {
    return static_cast<int>(player.count(ItemType::fragment, fragment));
  });
  player.must(order.has_value(), Code::tooFew);
  player.pay({.things = {{ItemType::fragment, order->fragment, order->count},
                         {ItemType::fragment, order->universal, order->others}}});
  const auto* row = client::StaticDataManager::getFragmentById(ask.fragment);
  return {player.give({{row->mergeToolType, row->mergeToolId, row->mergeGainNum}})};
}

}  // namespace

void BagActs(TestServer& on) {
  on.act("Tool.openGiftBox", [&on](Player& player, const client::UseItem& ask) -> client::ItemUsed {
    const Chest* chest = serverTable<Chest>().find(ask.item);
    player.must(chest, Code::tooFew);
    mustHaveRoom(player, ask.item);
    player.pay({.things = {{ItemType::chest, ask.item, 1}}});
    return {ask.item, player.give(contentOf(*chest, on.random()))};
  });
  // What a card has won is for the operator to send: he needs to know where to.
  on.act("Tool.useCard", [](Player& player, const client::UseItem& ask) {
    const auto* card = client::StaticDataManager::getToolById(ask.item);
    player.must(card && client::isPrizeCard(card->type), Code::tooFew);
    player.must(!player.user.qq.empty() && !player.user.mobile.empty(), Code::tooFew);
    player.pay({.things = {{card->type, ask.item, 1}}});
  });
  on.act("Equipment.sell", sellPieces);
  on.act("Hero.merge", merge);
}

}  // namespace testserver
