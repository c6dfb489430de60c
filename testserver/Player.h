#pragma once

#include <any>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace testserver {

using engine::Json;

// The codes with which acts refuse, unless one names its own. Clients have words for them.
namespace Code {
constexpr int cannotFight = 2001;  // "Battle.fight": a closed wave, an impossible line-up
constexpr int tooFew = 2101;       // not held, or not enough of it
constexpr int bagFull = 2102;
constexpr int tooFewIngots = 2103;
constexpr int tooLittleCopper = 2104;
constexpr int levelTooLow = 2105;  // the player's, a hero's, a piece's or the VIP level
constexpr int tooLittleStamina = 2106;
constexpr int usedUp = 2107;  // no attempt, purchase or use left today
constexpr int gone = 2108;    // claimed, sold, exchanged
}  // namespace Code

// Ends an act. Whatever it has done until then is undone.
struct Refused {
  int code = 0;
  Json dt = nullptr;
};

// What something costs. Things may be currencies too, as tables list them side by side.
struct Price {
  std::int64_t ingots = 0;
  std::int64_t copper = 0;
  std::int64_t stamina = 0;
  std::int64_t martialSouls = 0;
  std::int64_t soulPower = 0;
  std::int64_t pills = 0;
  std::int64_t honour = 0;
  std::vector<client::ItemRef> things;
};
// What an act says when one part of its price is lacking.
struct PriceCodes {
  int ingots = Code::tooFewIngots;
  int copper = Code::tooLittleCopper;
  int stamina = Code::tooLittleStamina;
  int martialSouls = Code::tooFew;
  int soulPower = Code::tooFew;
  int pills = Code::tooFew;
  int honour = Code::tooFew;
  int things = Code::tooFew;
};

// What single features keep of a player, each in a record of its own that names itself:
//
//   struct Sweeps {
//     static constexpr const char* key = "sweeps";
//     int done = 0;
//   };
//   void fields(client::Fields& field, Sweeps& sweeps) { field("done", sweeps.done); }
class Parts {
 public:
  template <class Part>
  Part& of() {
    Entry& entry = entries_[Part::key];
    if (!entry.value.has_value()) {
      entry.value = client::readRecord<Part>(engine::json::at(stored_, Part::key));
      entry.written = [](const std::any& part) {
        return client::writeRecord(std::any_cast<const Part&>(part));
      };
    }
    return std::any_cast<Part&>(entry.value);
  }

  friend void readSent(const Json& sent, Parts& parts);
  friend void writeSent(Json& record, const Parts& parts);

 private:
  struct Entry {
    std::any value;
    Json (*written)(const std::any&) = nullptr;
  };
  std::map<std::string, Entry> entries_;
  Json stored_ = Json::object();  // those that nobody has asked for since the server started
};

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
  int day = 0;   // when he was last here, as 20261223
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
