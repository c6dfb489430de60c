#include "testserver/Player.h"

#include <algorithm>

#include "client/events/MallEvents.h"
#include "client/tables/StaticData.h"
#include "testserver/Growth.h"

namespace testserver {
namespace {

using client::ItemRef;
using client::ItemType;

// Where a reward counts a currency; the others stand among its things.
std::int64_t* counter(client::Drop& drop, ItemType type) {
  switch (type) {
    case ItemType::ingots:
      return &drop.gold;
    case ItemType::copper:
      return &drop.copper;
    case ItemType::experience:
      return &drop.exp;
    case ItemType::martialSoul:
      return &drop.martialSouls;
    case ItemType::pills:
      return &drop.pills;
    case ItemType::soulPower:
      return &drop.soulPower;
    case ItemType::honour:
      return &drop.honour;
    default:
      return nullptr;
  }
}

template <class Record>
Record& find(std::vector<Record>& held, const client::WireId& id, client::WireId Record::*key) {
  const auto found = std::ranges::find(held, id, key);
  Player::must(id && found != held.end(), Code::tooFew);
  return *found;
}

}  // namespace

client::HeroRecord& Player::held(const client::WireId& hero) {
  return find(heroes, hero, &client::HeroRecord::userHeroId);
}
client::EquipmentRecord& Player::heldPiece(const client::WireId& piece) {
  return find(equipment, piece, &client::EquipmentRecord::userEquipID);
}

client::HeroRecord Player::release(const client::WireId& hero) {
  client::HeroRecord leaver = held(hero);
  for (client::EquipmentRecord& piece : equipment)
    if (piece.userHeroId == leaver.userHeroId) piece.userHeroId = {};
  std::erase_if(heroes, [&](const auto& one) { return one.userHeroId == leaver.userHeroId; });
  return leaver;
}

std::int64_t Player::power() const {
  std::int64_t sum = 0;
  for (const client::HeroRecord& hero : heroes)
    if (hero.isFighting()) sum += hero.sword();
  return sum;
}

std::int64_t Player::count(ItemType type, int id) const {
  if (type == ItemType::stamina) return user.power;
  if (const auto* amount = client::amountOf(const_cast<client::UserInfoRecord&>(user), type))
    return *amount;
  if (type == ItemType::gem) {
    const auto gem = std::ranges::find(gems, client::GemId(id), &client::GemCount::sid);
    return gem == gems.end() ? 0 : gem->nm;
  }
  const auto stack = std::ranges::find(tools, id, &ItemRef::id);
  return stack == tools.end() ? 0 : stack->count;
}

void Player::take(const ItemRef& thing, int code) {
  must(thing.count >= 0 && count(thing.type, thing.id) >= thing.count, code);
  if (thing.count == 0) return;
  if (thing.type == ItemType::stamina) {
    user.power -= static_cast<int>(thing.count);
  } else if (auto* amount = client::amountOf(user, thing.type)) {
    *amount -= thing.count;
  } else if (thing.type == ItemType::gem) {
    std::ranges::find(gems, client::GemId(thing.id), &client::GemCount::sid)->nm -=
        static_cast<int>(thing.count);
    std::erase_if(gems, [](const client::GemCount& gem) { return gem.nm == 0; });
  } else {
    std::ranges::find(tools, thing.id, &ItemRef::id)->count -= thing.count;
    std::erase_if(tools, [](const ItemRef& stack) { return stack.count == 0; });
  }
}

void Player::pay(const Price& price, const PriceCodes& codes) {
  take({ItemType::ingots, 0, price.ingots}, codes.ingots);
  take({ItemType::copper, 0, price.copper}, codes.copper);
  take({ItemType::stamina, 0, price.stamina}, codes.stamina);
  take({ItemType::martialSoul, 0, price.martialSouls}, codes.martialSouls);
  take({ItemType::soulPower, 0, price.soulPower}, codes.soulPower);
  take({ItemType::pills, 0, price.pills}, codes.pills);
  take({ItemType::honour, 0, price.honour}, codes.honour);
  for (const ItemRef& thing : price.things)
    take(thing, thing.type == ItemType::ingots   ? codes.ingots
                : thing.type == ItemType::copper ? codes.copper
                                                 : codes.things);
}

client::WireId Player::newId() {
  constexpr std::int64_t perPlayer = 1'000'000;
  return engine::json::whole(user.playerId.sent()).value_or(0) * perPlayer + ++made;
}

client::HeroRecord& Player::give(client::HeroRecord hero) {
  must(static_cast<int>(heroes.size()) < user.heroBagLimit, Code::bagFull);
  return add(std::move(hero));
}
client::HeroRecord& Player::add(client::HeroRecord hero) {
  if (!hero.userHeroId) hero.userHeroId = newId();
  return heroes.emplace_back(std::move(hero));
}
client::EquipmentRecord& Player::give(client::EquipmentRecord piece) {
  must(static_cast<int>(equipment.size()) < user.equipBagLimit, Code::bagFull);
  if (!piece.userEquipID) piece.userEquipID = newId();
  return equipment.emplace_back(std::move(piece));
}

void Player::gain(const ItemRef& thing, client::Drop& drop) {
  const int count = static_cast<int>(thing.count);
  switch (thing.type) {
    case ItemType::hero:
      for (int i = 0; i < count; ++i)
        drop.heroes.push_back(give(rules::newHero(client::HeroRowId(thing.id))));
      return;
    case ItemType::equipment:
      for (int i = 0; i < count; ++i)
        drop.pieces.push_back(give(rules::newPiece(client::EquipRowId(thing.id))));
      return;
    case ItemType::gem: {
      const client::GemId id(thing.id);
      const auto held = std::ranges::find(gems, id, &client::GemCount::sid);
      if (held == gems.end()) {
        gems.push_back({id, count});
      } else {
        held->nm += count;
      }
      const auto told = std::ranges::find(drop.gems, id, &client::GemCount::sid);
      if (told == drop.gems.end()) {
        drop.gems.push_back({id, count});
      } else {
        told->nm += count;
      }
      return;
    }
    default:
      break;
  }
  if (auto* counted = counter(drop, thing.type)) {
    *counted += thing.count;
  } else {
    const auto told = std::ranges::find_if(drop.tools, [&](const ItemRef& other) {
      return other.type == thing.type && other.id == thing.id;
    });
    if (told == drop.tools.end()) {
      drop.tools.push_back(thing);
    } else {
      told->count += thing.count;
    }
  }
  if (auto* amount = client::amountOf(user, thing.type)) {
    *amount += thing.count;
  } else if (thing.type == ItemType::stamina) {
    user.power += count;
  } else if (thing.type == ItemType::heroBag) {
    user.heroBagLimit += client::placesInOne * count;
  } else if (thing.type == ItemType::equipmentBag) {
    user.equipBagLimit += client::placesInOne * count;
  } else if (const auto held = std::ranges::find(tools, thing.id, &ItemRef::id);
             held != tools.end()) {
    held->count += thing.count;
  } else {
    tools.push_back(thing);
  }
}

client::Drop Player::give(const std::vector<ItemRef>& things) {
  client::Drop drop;
  for (const ItemRef& thing : things)
    if (thing.count > 0) gain(thing, drop);
  const int before = user.level;
  user.level = std::max(before, rules::levelAt(user.exp));
  drop.levels = user.level - before;
  return drop;
}

void Player::setBadge(const std::string& badge, bool lit) {
  std::erase(badges, badge);
  if (lit) badges.push_back(badge);
}
void Player::light(const std::string& badge) {
  setBadge(badge, true);
  pushLater("User.pushNotifications", Json{{"nfs", Json::array({badge})}});
}

void Player::tellCounts(const std::vector<ItemRef>& items) {
  std::vector<ItemRef> now;
  for (const ItemRef& item : items)
    if (item.type >= ItemType::material)
      now.push_back({item.type, item.id, count(item.type, item.id)});
  if (!now.empty()) pushLater("Hero.pushTools", Json{{"tls", client::writeRecord(now)}});
}

void fields(client::Fields& field, Player& player) {
  field("created", player.created);
  field("user", player.user);
  field("heroes", player.heroes);
  field("equipment", player.equipment);
  field("tools", player.tools);
  field("gems", player.gems);
  field("guideKeys", player.guideKeys);
  field("badges", player.badges);
  field("made", player.made);
  field("day", player.day);
  field("parts", player.parts);
  field("daily", player.daily);
}

}  // namespace testserver
