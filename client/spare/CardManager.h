#pragma once

#include <memory>
#include <string>

#include "client/core/Engine.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "engine/controls/ProgressBar.h"
#include "engine/scene/Sprite.h"

// The cards of older lists: each is a picture with all that belongs to one hero or thing on it.
namespace client::CardManager {

// The row of stars on the large card of a hero.
inline constexpr int STAR_TAG = 200;

// Small cards of heroes: one for fights, with bars for health and morale, both full at first, ...
class HeroCardSmall : public Sprite {
 public:
  explicit HeroCardSmall(const HeroRecord& hero);
  const std::shared_ptr<ProgressBar> healthBar, moraleBar;
};
// ... and one for lists, with stars and name.
class HeroCardSmallNormal : public Sprite {
 public:
  explicit HeroCardSmallNormal(const HeroRecord& hero);
};

// Large cards.
class HeroCard : public Sprite {
 public:
  HeroCard(HeroRowId hero, int heroStar);
};
class EquipmentCard : public Sprite {
 public:
  explicit EquipmentCard(const EquipmentRecord& piece);
};
class MaterialCard : public Sprite {
 public:
  explicit MaterialCard(int toolId);
};
// Anything that can be named by type and id.
class IdTypeCard : public Sprite {
 public:
  explicit IdTypeCard(const ItemRef& item);
};
// A piece of equipment and nothing beside it.
std::shared_ptr<Sprite> EquipmentBigCard(const EquipmentRecord& piece);

}  // namespace client::CardManager
