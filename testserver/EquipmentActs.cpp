#include <algorithm>

#include "client/events/EquipmentRequests.h"
#include "client/store/Vip.h"
#include "testserver/Deeds.h"
#include "testserver/Festivals.h"
#include "testserver/Growth.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::AdvancePiece;
using client::ChangeGem;
using client::EquipmentRecord;
using client::GemChanged;
using client::HeroRecord;
using client::ItemRef;
using client::ItemType;
using client::NextStep;
using client::PiecePreview;
using client::PieceRaised;
using client::PieceRefined;
using client::RaisePiece;

constexpr int doesNotSuit = 2001;  // the piece its hero, or its place

// Who wears it, as the piece makes him now.
std::optional<HeroRecord> wearerOf(Player& player, const EquipmentRecord& piece) {
  if (!piece.isWorn()) return std::nullopt;
  return rules::fillValues(player, player.held(piece.userHeroId));
}

// --- Dressing

client::PieceDressed dress(Player& player, const client::DressPiece& ask) {
  EquipmentRecord& piece = player.heldPiece(ask.piece);
  const client::WireId before = piece.userHeroId, wearer = ask.hero.value_or(client::WireId());
  client::PieceDressed done{.hero = wearer, .on = ask.piece};
  if (wearer) {
    const int career = player.held(wearer).row().career, needed = piece.row().career;
    player.must(piece.equipType == ask.slot && (needed == client::anyCareer || needed == career),
                doesNotSuit);
    for (EquipmentRecord& other : player.equipment)
      if (other.userHeroId == wearer && other.equipType == piece.equipType) {
        done.off = other.userEquipID;
        other.userHeroId = {};
      }
  }
  piece.userHeroId = wearer;
  for (HeroRecord& hero : player.heroes)
    if (hero.userHeroId == wearer || hero.userHeroId == before)
      done.heroes.push_back(rules::fillValues(player, hero));
  return done;
}

// --- Levels

PiecePreview nextLevel(const Player& player, const EquipmentRecord& piece) {
  const Price price = rules::pieceLevelPrice(piece.equipLevel);
  return {.next = rules::atLevel(piece, piece.equipLevel + 1),
          .copper = static_cast<int>(price.copper),
          .step = piece.equipLevel >= 2 * player.user.level ? NextStep::levelTooLow
                  : player.user.copper < price.copper       ? NextStep::tooLittle
                                                            : NextStep::possible};
}

void gainLevel(Player& player, EquipmentRecord& piece) {
  player.must(piece.equipLevel < 2 * player.user.level, Code::levelTooLow);
  player.pay(rules::pieceLevelPrice(piece.equipLevel));
  piece = rules::atLevel(piece, piece.equipLevel + 1);
}

PieceRaised raised(Player& player, const EquipmentRecord& piece) {
  return {.piece = piece, .wearer = wearerOf(player, piece), .next = nextLevel(player, piece)};
}

// --- Qualities

const client::StaticEquipmentRecord* nextQuality(const EquipmentRecord& piece) {
  const auto* row = client::StaticDataManager::getEquipmentBySystemEquipId(
      client::EquipRowId(piece.equipId.value + 1));
  return row && row->predestinedId == piece.row().predestinedId ? row : nullptr;
}

std::vector<ItemRef> materials(const EquipmentRecord& piece) {
  std::vector<ItemRef> all;
  for (const auto* need : client::StaticDataManager::getEquipUpgradeToolBy(piece.equipId))
    all.push_back({need->toolType, need->toolId, need->needToolNum});
  return all;
}

PiecePreview previewOfQuality(Player& player, const EquipmentRecord& piece) {
  const auto* row = nextQuality(piece);
  if (!row) return {.step = NextStep::atTheTop};
  EquipmentRecord next = piece;
  next.equipId = row->equipId;
  PiecePreview preview{.next = rules::fillValues(next)};
  for (const ItemRef& item : materials(piece)) {
    if (player.count(item.type, item.id) < item.count) preview.step = NextStep::tooLittle;
    const auto* tool = client::StaticDataManager::getToolById(item.id);
    if (tool && item.type != ItemType::copper)
      preview.ingots += static_cast<int>(item.count) * tool->goldMerge;
  }
  if (piece.equipLevel < piece.upgradeLevel) preview.step = NextStep::levelTooLow;
  return preview;
}

PieceRaised advance(Player& player, const AdvancePiece& ask) {
  EquipmentRecord& piece = player.heldPiece(ask.piece);
  const auto* row = nextQuality(piece);
  player.must(row, Code::gone);
  player.must(piece.equipLevel >= piece.upgradeLevel, Code::levelTooLow);
  std::vector<client::UsedItem> used;
  if (ask.pay == AdvancePiece::Pay::ingots) {
    player.must(client::DataManager::getOpenGoldUpgradeByLevel(player.user.vipLevel) == 1,
                Code::levelTooLow);
    const int ingots = previewOfQuality(player, piece).ingots;
    player.pay({.ingots = ingots});
    spent(player, Spending::pieceQuality, ingots);
  } else {
    player.pay({.things = materials(piece)});
    for (const ItemRef& item : materials(piece))
      if (item.type != ItemType::copper) used.push_back({item.id, static_cast<int>(item.count)});
  }
  piece.equipId = row->equipId;
  rules::fillValues(piece);
  rules::fillRefining(player, piece);
  return {.piece = piece,
          .wearer = wearerOf(player, piece),
          .used = std::move(used),
          .next = previewOfQuality(player, piece)};
}

// --- Gems

void setGem(Player& player, EquipmentRecord& piece, const ChangeGem& ask) {
  const auto* gem = client::StaticDataManager::getStoneById(ask.gem);
  player.must(gem && gem->colorLimit <= piece.row().equipColor, Code::levelTooLow);
  player.must(ask.socket >= 1 && ask.socket <= piece.stoneHoleNum, Code::levelTooLow);
  for (const client::SetGem& set : piece.stoneList) {
    const auto* other = client::StaticDataManager::getStoneById(set.sid);
    player.must(set.pos != ask.socket && other && other->stoneType != gem->stoneType, Code::gone);
  }
  player.pay({.things = {{ItemType::gem, ask.gem.value, 1}}});
  piece.stoneList.push_back({ask.gem, ask.socket});
}

void takeGem(Player& player, EquipmentRecord& piece, const ChangeGem& ask) {
  const auto there = std::ranges::find_if(piece.stoneList, [&](const client::SetGem& set) {
    return set.pos == ask.socket && set.sid == ask.gem;
  });
  player.must(there != piece.stoneList.end(), Code::gone);
  piece.stoneList.erase(there);
  player.give({{ItemType::gem, ask.gem.value, 1}});
}

GemChanged gemChanged(Player& player, EquipmentRecord& piece, const ChangeGem& ask) {
  rules::fillValues(piece);
  return {ask.socket, ask.gem, piece, wearerOf(player, piece)};
}

// --- Refining

std::vector<client::RefineRecord> refineSteps(Player& player, const EquipmentRecord& piece) {
  std::vector<client::RefineRecord> steps;
  for (int kind = 1; kind <= rules::openRefineKinds(piece); ++kind)
    steps.push_back(rules::refineStep(player, piece, kind));
  return steps;
}

PieceRefined refine(Player& player, const client::RefinePiece& ask) {
  EquipmentRecord& piece = player.heldPiece(ask.piece);
  player.must(ask.kind >= 1 && ask.kind <= rules::openRefineKinds(piece), Code::levelTooLow);
  const client::RefineRecord step = rules::refineStep(player, piece, ask.kind);
  player.must(step.level < rules::topRefineLevel, Code::gone);
  constexpr std::array crystals{client::KnownItem::greenCrystal, client::KnownItem::blueCrystal,
                                client::KnownItem::purpleCrystal};
  player.pay({.copper = step.gold,
              .things = {{ItemType::material, crystals.at(static_cast<std::size_t>(ask.kind) - 1),
                          step.consumeValue}}});
  rules::setRefineLevel(player, piece, ask.kind, step.nextLevel);
  return {refineSteps(player, piece), piece, wearerOf(player, piece)};
}

}  // namespace

void EquipmentActs(TestServer& on) {
  on.act("Equipment.dress", dress);
  on.act("Equipment.upgradePre", [](Player& player, const RaisePiece& ask) -> PiecePreview {
    return nextLevel(player, player.heldPiece(ask.piece));
  });
  on.act("Equipment.upgrade", [](Player& player, const RaisePiece& ask) -> PieceRaised {
    EquipmentRecord& piece = player.heldPiece(ask.piece);
    gainLevel(player, piece);
    did(player, Deed::pieceLevel);
    return raised(player, piece);
  });
  on.act("Equipment.autoUpgrade", [](Player& player, const RaisePiece& ask) -> PieceRaised {
    EquipmentRecord& piece = player.heldPiece(ask.piece);
    int levels = 0;
    do {
      gainLevel(player, piece);
      ++levels;
    } while (nextLevel(player, piece).step == NextStep::possible);
    did(player, Deed::pieceLevel, levels);
    return raised(player, piece);
  });
  on.act("Equipment.mergePre", [](Player& player, const RaisePiece& ask) -> PiecePreview {
    return previewOfQuality(player, player.heldPiece(ask.piece));
  });
  on.act("Equipment.merge", advance);
  on.act("Stone.dressStone", [](Player& player, const ChangeGem& ask) -> GemChanged {
    EquipmentRecord& piece = player.heldPiece(ask.piece);
    setGem(player, piece, ask);
    return gemChanged(player, piece, ask);
  });
  on.act("Stone.undressStone", [](Player& player, const ChangeGem& ask) -> GemChanged {
    EquipmentRecord& piece = player.heldPiece(ask.piece);
    takeGem(player, piece, ask);
    return gemChanged(player, piece, ask);
  });
  on.act("Equipment.refinePre", [](Player& player, const RaisePiece& ask) -> PieceRefined {
    const EquipmentRecord& piece = player.heldPiece(ask.piece);
    return {.kinds = refineSteps(player, piece), .wearer = wearerOf(player, piece)};
  });
  on.act("Equipment.refine", refine);
}

}  // namespace testserver
