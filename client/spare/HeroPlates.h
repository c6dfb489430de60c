#pragma once

#include "client/core/Engine.h"
#include "client/store/Heroes.h"

// Small plates that sum up a hero. They can be filled again.
namespace client {

// Attack, life, defence, and how far the level has come.
class HeroPropertyLabel : public Node {
 public:
  explicit HeroPropertyLabel(const HeroRecord& hero = {}) { initUI(hero); }
  void initUI(const HeroRecord& hero);
};

// The name over its stars.
class HeroStarName : public Node {
 public:
  explicit HeroStarName(const StaticHeroRecord& hero = {}) { initUI(hero); }
  void initUI(const StaticHeroRecord& hero);
};

}  // namespace client
