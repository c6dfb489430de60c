#pragma once

#include "client/events/HeroEvents.h"
#include "client/events/Request.h"

namespace client {

template <class Visitor>
void fields(Visitor& field, AdvanceHero& ask) {
  field("tp", ask.step, AdvanceHero::Step::preview);
  field("uhid", ask.hero);
}

// The hero as he stands, as he would stand one level on, and what that takes.
struct HeroAdvanced {
  int code = 0;
  AdvanceHero::Step step = AdvanceHero::Step::preview;
  HeroRecord now, next;
  int copper = 0;
  int martialSouls = 0;
};
template <class Visitor>
void fields(Visitor& field, HeroAdvanced& answer) {
  field("tp", answer.step, AdvanceHero::Step::preview);
  field("bho", answer.now);
  field("aho", answer.next);
  field("snum", answer.copper);
  field("mnum", answer.martialSouls);
}

namespace Requests {
inline constexpr Request<AdvanceHero, HeroAdvanced> HeroProxy_advance{"HeroProxy.advance"};
}

}  // namespace client
