#pragma once

#include "client/events/HeroEvents.h"
#include "client/events/Request.h"
#include "client/store/Items.h"

namespace client {

inline void fields(Fields& field, AdvanceHero& ask) {
  field("tp", ask.step, AdvanceHero::Step::preview);
  field("uhid", ask.hero);
}

// The hero as he stands, as he would stand one level on, and what that takes.
struct HeroAdvanced {
  static constexpr int tooFewSouls = 2001, tooLittleCopper = 2002, asHighAsThePlayer = 2003;

  int code = 0;
  AdvanceHero::Step step = AdvanceHero::Step::preview;
  HeroRecord now, next;
  int copper = 0;
  int martialSouls = 0;
};
inline void fields(Fields& field, HeroAdvanced& answer) {
  field("tp", answer.step, AdvanceHero::Step::preview);
  field("bho", answer.now);
  field("aho", answer.next);
  field("snum", answer.copper);
  field("mnum", answer.martialSouls);
}

// One who is to gain all levels that he can, or his next quality.
struct RaiseHero {
  WireId hero;
};
inline void fields(Fields& field, RaiseHero& ask) { field("uhid", ask.hero); }
struct HeroRaised {
  HeroRecord hero;
};
inline void fields(Fields& field, HeroRaised& answer) { field("hero", answer.hero); }

inline void fields(Fields& field, LightNode& ask) {
  field("tp", ask.pay, LightNode::Pay::materials);
  field("uhid", ask.hero);
  field("nid", ask.node);
}
struct UsedItem {
  int id = 0;
  int count = 0;
};
inline void fields(Fields& field, UsedItem& item) {
  field("tid", item.id);
  field("cnt", item.count);
}
struct NodeLit {
  HeroRecord hero;
  std::vector<UsedItem> used;
};
inline void fields(Fields& field, NodeLit& answer) {
  field("hero", answer.hero);
  field("tls", answer.used);
}

inline void fields(Fields& field, PlaceHero& ask) {
  field("uhid", ask.hero);
  field("pos", ask.place);
}
struct HeroPlaced {
  bool succeeded = false;
  bool weaponOff = false;  // it does not suit who took it over
};

inline void fields(Fields& field, DismantleHeroes& ask) { field("uhids", ask.heroes); }
struct HeroesDismantled {
  std::vector<WireId> heroes;
  Drop drop;
};
inline void fields(Fields& field, HeroesDismantled& answer) {
  field("uhids", answer.heroes);
  field("dr", answer.drop);
}

namespace Requests {
inline constexpr Request<DismantleHeroes, std::optional<Drop>> HeroProxy_sell{"HeroProxy.sell"};
inline constexpr Request<PlaceHero, HeroPlaced> HeroProxy_embattleChange{
    "HeroProxy.embattleChange"};
inline constexpr Request<Formation, bool> HeroProxy_amend{"HeroProxy.amend"};
inline constexpr Request<AdvanceHero, HeroAdvanced> HeroProxy_advance{"HeroProxy.advance"};
inline constexpr Request<RaiseHero, HeroAdvanced> HeroProxy_autoAdvance{"HeroProxy.autoAdvance"};
inline constexpr Request<LightNode, NodeLit> HeroProxy_lightNode{"HeroProxy.lightNode"};
inline constexpr Request<RaiseHero, HeroRaised> HeroProxy_upgrade{"HeroProxy.upgrade"};
}  // namespace Requests

}  // namespace client
