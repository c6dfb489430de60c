#pragma once

#include <map>
#include <memory>
#include <vector>

#include "client/core/View.h"
#include "client/home/HomeTables.h"
#include "engine/controls/ScrollArea.h"

namespace client {

// One building of the town on its floating rock.
class HomeNode : public Node {
 public:
  HomeNode(const TownEntry& entry, int userLevel);

  const TownEntry& info;
  bool open() const { return open_; }
  std::shared_ptr<GameButton> house() const { return house_; }
  void highlight(bool on);

 private:
  bool open_;
  std::shared_ptr<GameButton> house_;
  std::shared_ptr<Sprite> glow_;
};

// The town to which the player returns between all features: a header with what the player has,
// buildings that scroll sideways, a row of buttons on top and two bars that slide out of the
// corner.
class HomeView : public View {
 public:
  HomeView();

  void update();
  void clearNotification();
  void refreshMailStaus();
  void receiveGiftRemind();
  void remindMessage();

  // For the tutorial: slides the bars out, and the town by a distance towards its right end.
  void popupButton();
  void recoverButton();
  void setViewPos(float distance);

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void fillHeader();
  void shineOnGold();
  void buildTown();
  void buildBar(const std::vector<BarEntry>& entries, Node& on, Vec2 first, Vec2 step, int z,
                Vec2 badgeShift);
  void buildBars();
  void drift();
  void startHotAreas();
  bool touchHeader(const Touch& touch);
  void scrollTown();
  void tapHouse(HomeNode& node);
  void open(const Notice& notice, Badge badge);
  void slideBars(bool out);
  std::shared_ptr<Sprite> makeBadge(Badge badge);
  void setBadge(Badge badge, bool lit);
  void showSummary();

  int userLevel_ = 0;
  std::vector<std::shared_ptr<HomeNode>> town_;
  std::shared_ptr<ScrollArea> scroll_;
  float offset_ = -100;
  std::map<Badge, std::shared_ptr<Sprite>> badges_;
  std::shared_ptr<Node> upBar_, leftBar_;
  bool barsOut_ = false;
  int tapDepth_ = -1;         // of the building whose tap is under way
  bool headerTaken_ = false;  // the touch belongs to the header
  bool headerTap_ = false;    // and has not moved away yet
  bool reminding_ = false;
};

}  // namespace client
