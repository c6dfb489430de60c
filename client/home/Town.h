#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "client/components/GameButton.h"
#include "client/core/Engine.h"
#include "client/home/Badges.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Layers.h"

namespace client {

// One building of the town on its floating rock. One enters by either and by its name plate.
class HomeNode : public Node {
 public:
  HomeNode(const TownEntry& entry, int userLevel);

  const TownEntry& info;
  std::shared_ptr<GameButton> house() const { return house_; }  // null while it is closed
  void onTap(const std::function<void()>& tap);
  void highlight(bool on);

 private:
  std::shared_ptr<GameButton> addDoor(const std::string& normal, Vec2 at, int z);

  std::shared_ptr<GameButton> house_, plate_;
};

// The buildings, which scroll sideways, the nearer the farther, and what drifts by between them.
class Town : public Layer {
 public:
  using Enter = std::function<void(const Notice&, Badge)>;
  Town(int userLevel, Badges& badges, Enter enter);

  void scrollBy(float distance);  // towards its right end
  // How far until the house of that picture stands in the window; 0 when it does.
  float wayTo(int picture) const;

 private:
  void build(const TownEntry& entry, int userLevel, Badges& badges, double wait);
  void drift();
  void scrolled();
  void tapped(HomeNode& node);

  Enter enter_;
  std::shared_ptr<ScrollArea> scroll_;
  std::vector<std::shared_ptr<HomeNode>> nodes_;
  float offset_ = -100;
  int tapDepth_ = -1;  // of the building whose tap is under way
};

}  // namespace client
