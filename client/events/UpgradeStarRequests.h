#pragma once

#include <optional>
#include <vector>

#include "client/events/Request.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/store/Items.h"

namespace client {

struct EatHeroes {
  WireId hero;
  std::vector<WireId> eaten;
};
inline void fields(Fields& field, EatHeroes& ask) {
  field("userHeroId", ask.hero);
  field("eatHeroIds", ask.eaten);
}
struct EatFragments {
  WireId hero;
  std::vector<int> stacks;
};
inline void fields(Fields& field, EatFragments& ask) {
  field("userHeroId", ask.hero);
  field("ids", ask.stacks);
}

struct StarRaised {
  HeroRecord hero;
  std::optional<Drop> back;  // what the eaten heroes leave behind
};
inline void fields(Fields& field, StarRaised& answer) {
  field("bo", answer.hero);
  field("dr", answer.back);
}

namespace Requests {
inline constexpr Request<EatHeroes, std::optional<StarRaised>> UpgradeStarProxy_swallowHero{
    "UpgradeStarProxy.swallowHero"};
inline constexpr Request<EatFragments, std::optional<StarRaised>> UpgradeStarProxy_swallowFragment{
    "UpgradeStarProxy.swallowFragment"};
inline constexpr Request<EatHeroes, std::optional<StarRaised>> UpgradeStarProxy_breakHero{
    "UpgradeStarProxy.breakHero"};
}  // namespace Requests

}  // namespace client
