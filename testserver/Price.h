#pragma once

#include <cstdint>
#include <vector>

#include "client/events/Codes.h"
#include "client/store/Items.h"

namespace testserver {

using engine::Json;

namespace Code = client::Code;  // with which acts refuse, unless one names its own
namespace Fault = client::Fault;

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
