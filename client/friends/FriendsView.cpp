#include "client/friends/FriendsView.h"

#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/core/KnownPicture.h"
#include "client/core/News.h"
#include "client/events/FriendsRequests.h"
#include "client/store/Profile.h"
#include "client/store/Social.h"
#include "client/store/Vip.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

constexpr Vec2 firstTab{102, 387}, nextTab{104, 0};

// The head in a frame that grows with the VIP level, the name, and the level.
void showPerson(ScrollItem& cell, const FriendRecord& one) {
  const int vip = std::max(0, one.vipLevel);
  const int frame = vip == 0 ? 0 : std::min(vip, topVipLevel) / 4 + 1;
  const Node& place = cell.node("head");
  const auto head =
      knownPicture(ResourcesManager::getHeroIcon(one.imgId.value), "common/head_img_normal.png");
  cell.put<Sprite>(place.position(), 2, head)->setScale(78.F / 98);
  cell.put<Sprite>(place.position(), 3, fmt::format("drawable/color_icon/{}.png", frame));
  if (vip <= topVipLevel) {
    const std::string digits = std::to_string(vip);
    Vec2 at = cell.node("vip").position() + Vec2{digits.size() > 1 ? -1.F : 4.F, 0};
    for (const char digit : digits) {
      cell.put<Sprite>(at, 4, fmt::format("UIFriends/{}.png", digit));
      at.x += 9;
    }
  }
  cell.text("name", one.name);
  cell.text("level", fmt::format("lv.{}", one.level));
}

std::string lastSeen(const FriendRecord& one) {
  if (one.isOnline) return "在线";
  constexpr std::int64_t hour = 3600, day = 24 * hour, month = 30 * day;
  const std::int64_t ago = (DataManager::getServerSystemTimeNow() - one.lastLoadingTime) / 1000;
  if (ago > month) return "最后登陆 一月前";
  if (ago >= day) return fmt::format("最后登陆 {}天前", ago / day);
  if (ago >= hour) return fmt::format("最后登陆 {}小时前", ago / hour);
  return "最后登陆 刚刚";
}

int praisesLeft() { return std::max(0, Config::PraiseTime - DataManager::getPraiseTime()); }

void search(const std::string& name, SearchUser::Buttons buttons) {
  dispatchEvent(Events::Friends_Controller_FriendsProxy_searchUser,
                {.name = name, .kind = buttons});
}

}  // namespace

// --- Friends

void FriendListView::update() {
  const auto& friends = DataManager::getFriendList();
  panel().node("null").setVisible(friends.empty());
  panel().list().fill(
      friends,
      [](ScrollItem& cell, const FriendRecord& one) {
        showPerson(cell, one);
        cell.data = one.userId;
        cell.text("leave", lastSeen(one));
        GameButton& praise = cell.button("praise_btn");
        praise.setEnabled(!one.isPraise && praisesLeft() > 0);
        praise.onTap([id = one.userId] {
          if (praisesLeft() == 0) return Tips("今日点赞次数已满！");
          dispatchEvent(Events::Friends_Controller_FriendsProxy_PraiseFriend, id);
        });
      },
      [](ScrollItem&, const FriendRecord& one, Vec2) {
        search(one.name, SearchUser::Buttons::ofFriend);
      });
}

void FriendListView::praised(const WireId& player) {
  for (const auto& cell : panel().list().getItemList())
    if (std::any_cast<const WireId&>(cell->data) == player)
      cell->button("praise_btn").setEnabled(false);
}

// --- Applications

void FriendApplyView::update() {
  const auto& applications = DataManager::getFriendApplyList();
  panel().node("null").setVisible(applications.empty());
  panel().list().fill(
      applications,
      [](ScrollItem& cell, const FriendRecord& one) {
        showPerson(cell, one);
        cell.text("fightNum", fmt::format("战斗力 {}", one.totalPower));
        leadsTo(cell.button("ignore_btn"),
                {Events::Friends_Controller_FriendsView_Ignore, one.userId});
        cell.button("agree_btn").onTap([id = one.userId] {
          if (std::ssize(DataManager::getFriendList()) >= DataManager::getUserLevel())
            return Tips("好友数量已达上限");
          dispatchEvent(Events::Friends_Controller_FriendsView_AgreeFriend, id);
        });
      },
      [](ScrollItem&, const FriendRecord& one, Vec2) {
        search(one.name, SearchUser::Buttons::none);
      });
}

// --- Notices

void FriendMessageView::update() {
  const auto& notices = DataManager::getFriendMessageList();
  panel().node("null").setVisible(notices.empty());
  panel().list().fill(notices, [](ScrollItem& cell, const FriendMessageRecord& notice) {
    cell.text(
        "message",
        fmt::format("您的好友【{}】狠狠的赞美了你，您获得2点体力，是不是狠给力啊！", notice.name));
  });
}

// --- The panel

FriendsView::FriendsView() : View("FriendsView", "friends.FriendsUI", ViewType::panel) {}

void FriendsView::initUI() {
  tab_ = FriendsTab::friends;
  loads_ = false;
  bindBack(panel().button("back_btn"));
  leadsTo(panel().button("search_friend_btn"), Events::Friends_Controller_SearchFriendView_Show);
  tabs_ =
      panel().add<ToggleBarPanel>(numberedTabs("UIFriends/bar_normal", "UIFriends/bar_pressed", 3));
  tabs_->standAt(firstTab, nextTab);
  tabs_->onToggle([this](int chosen) { select(static_cast<FriendsTab>(chosen)); });
}

void FriendsView::dispose() {
  for (FriendsTabView* list : lists_) list->Close();
}

void FriendsView::update(FriendsTab tab) {
  tabs_->select(static_cast<int>(tab));
  showCounts();
}

void FriendsView::select(FriendsTab tab) {
  tab_ = tab;
  FriendsTabView& chosen = *lists_.at(static_cast<std::size_t>(tab) - 1);
  chosen.ShowOn(panel(), 1);
  for (FriendsTabView* list : lists_)
    if (list->isShow()) list->panel().setVisible(list == &chosen);
  chosen.update();
  if (tab == FriendsTab::applications) {
    if (waits(News::friendRequest)) load();
    seen(News::friendRequest);
  }
  if (tab == FriendsTab::notices) seen(News::praise);
  markTabs();
}

// One question at a time: who comes meanwhile is in its answer.
void FriendsView::load() {
  if (std::exchange(loads_, true)) return;
  const auto loaded = panel().bind([this](bool succeeded) {
    if (succeeded) refresh();
  });
  sendReq(Requests::FriendsProxy_getFriendList, {}, loaded,
          {.waits = false, .onEnd = panel().bind([this](Outcome) { loads_ = false; })});
}

void FriendsView::refresh() {
  select(tab_);
  showCounts();
}

void FriendsView::showNews() {
  const bool isHere = (tab_ == FriendsTab::applications && waits(News::friendRequest)) ||
                      (tab_ == FriendsTab::notices && waits(News::praise));
  if (isHere) return refresh();  // else a tap that has begun would be lost
  markTabs();
}

void FriendsView::praised(const WireId& player) {
  if (friends_.isShow()) friends_.praised(player);
  showCounts();
}

void FriendsView::showCounts() {
  panel().text("num_limit", fmt::format("{}/{}", DataManager::getFriendList().size(),
                                        DataManager::getUserLevel()));
  if (DataManager::getPraiseTime() >= 0) panel().text("residue", std::to_string(praisesLeft()));
}

void FriendsView::markTabs() {
  tabs_->setMark(static_cast<int>(FriendsTab::applications), waits(News::friendRequest));
  tabs_->setMark(static_cast<int>(FriendsTab::notices), waits(News::praise));
}

}  // namespace client
