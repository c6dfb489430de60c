#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "testserver/Parts.h"
#include "testserver/Price.h"

namespace testserver {

// One player as the server knows him, and what acts do with him.
struct Player {
  bool created = false;
  client::UserInfoRecord user;
  std::vector<client::HeroRecord> heroes;
  std::vector<client::EquipmentRecord> equipment;
  std::vector<client::ItemRef> tools;  // and fragments
  std::vector<client::GemCount> gems;
  std::vector<std::string> guideKeys;
  std::vector<std::string> badges;
  int made = 0;  // how many heroes and pieces he has ever got
  int day = 0;   // to which `daily` belongs, as 20261223
  Parts parts, daily;

  // Ends the act with that code unless the condition holds.
  static void must(bool holds, int code) {
    if (!holds) throw Refused{code};
  }
  // A hero, or a piece, of his own.
  client::HeroRecord& held(const client::WireId& hero);
  client::EquipmentRecord& heldPiece(const client::WireId& piece);
  // He leaves the player; what he wore stays in the bag.
  client::HeroRecord release(const client::WireId& hero);
  std::int64_t power() const;  // of all who fight for him
  // Of currencies, items, fragments and gems.
  std::int64_t count(client::ItemType type, int id = 0) const;

  void pay(const Price& price, const PriceCodes& codes = {});
  // Puts things of any kind where they belong, and says what came: the answer's reward. Experience
  // may raise his level.
  client::Drop give(const std::vector<client::ItemRef>& things);
  // The same for heroes and pieces that are more than new.
  client::HeroRecord& give(client::HeroRecord hero);
  client::EquipmentRecord& give(client::EquipmentRecord piece);
  client::HeroRecord& add(client::HeroRecord hero);  // whether there is room or not

  // Badges of his town: the login tells of all that are set. One that lights is told at once, also
  // when it was lit before, for he may have looked since.
  void setBadge(const std::string& badge, bool lit);
  void light(const std::string& badge);

  // How many he has now of these items, after an answer that does not tell.
  void tellCounts(const std::vector<client::ItemRef>& items);

  // What a feature keeps of him, for ever or until midnight.
  template <class Part>
  Part& part() {
    return parts.of<Part>();
  }
  template <class Part>
  const Part& part() const {
    return const_cast<Player*>(this)->part<Part>();  // read on the first call, the same ever after
  }
  template <class Part>
  Part& today() {
    return daily.of<Part>();
  }
  template <class Part>
  const Part& today() const {
    return const_cast<Player*>(this)->today<Part>();
  }

  // Goes out before the answer, or after it, unless the act is refused. His profile needs none: it
  // goes out by itself when it has changed.
  template <class Record>
  void push(const std::string& act, const Record& dt) {
    pushes.push_back({act, client::writeRecord(dt)});
  }
  template <class Record>
  void pushLater(const std::string& act, const Record& dt) {
    laterPushes.push_back({act, client::writeRecord(dt)});
  }
  struct Push {
    std::string act;
    Json dt;
  };
  std::vector<Push> pushes, laterPushes;

 private:
  void take(const client::ItemRef& thing, int code);
  void gain(const client::ItemRef& thing, client::Drop& drop);
  client::WireId newId();
};
void fields(client::Fields& field, Player& player);

}  // namespace testserver
