#pragma once

#include <array>

#include "client/components/Tabs.h"
#include "client/events/FriendsEvents.h"
#include "client/layer/View.h"

namespace client {

// One list of the friends' panel. It has no layer: its panel lies on that of the friends.
class FriendsTabView : public View {
 public:
  FriendsTabView(std::string name, std::string uiName)
      : View(std::move(name), std::move(uiName), ViewType::none) {}
  virtual void update() = 0;
};

// Friends, who may be praised once a day.
class FriendListView : public FriendsTabView {
 public:
  FriendListView() : FriendsTabView("FriendListView", "friends.FriendListUI") {}
  void update() override;
  void praised(const WireId& player);  // his button has done its work
};

// Who wants to become one.
class FriendApplyView : public FriendsTabView {
 public:
  FriendApplyView() : FriendsTabView("FriendApplyView", "friends.FriendApplyUI") {}
  void update() override;
};

// Who has praised the player.
class FriendMessageView : public FriendsTabView {
 public:
  FriendMessageView() : FriendsTabView("FriendMessageView", "friends.FriendMessageUI") {}
  void update() override;
};

// The home of friends: a list, applications and notices, each behind a tab.
class FriendsView : public View {
 public:
  FriendsView();
  void update(FriendsTab tab);
  void load();     // how things stand now, without a cover over the screen
  void refresh();  // the list that shows, and the counts
  void praised(const WireId& player);
  void showNews();  // marks where it lies, or adds it to the list that shows

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void select(FriendsTab tab);
  void showCounts();
  void markTabs();  // those that have something new

  std::shared_ptr<ToggleBarPanel> tabs_;
  FriendListView friends_;
  FriendApplyView applications_;
  FriendMessageView notices_;
  std::array<FriendsTabView*, 3> lists_{&friends_, &applications_, &notices_};
  FriendsTab tab_ = FriendsTab::friends;
  bool loads_ = false;
};

}  // namespace client
