#pragma once

#include <cstdint>
#include <vector>

#include "client/store/Items.h"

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

}  // namespace testserver
