#pragma once

#include "client/core/Event.h"
#include "client/net/Request.h"
#include "client/store/Fights.h"
#include "client/store/Items.h"
#include "client/store/Social.h"
#include "client/store/Tasks.h"

// Doors of features that are not built yet. Who first sends a notification declares it here; the
// feature takes it over into its own events when it comes.
namespace client {

// For the buttons that lead to a feature: tells the player when it is not built yet.
void openFeature(const Notice& feature);

struct ShowBattle {
  std::string_view from;  // the screen that leads back to the chapters
};

// A thing whose information is to open.
struct ItemInfoRecord {
  ItemRef item;
  int id = 0;  // of a fragment: what it becomes
  int num = 0;
  int needNum = 0;
  bool isFragment = false;
};

// The stages of a dungeon of resources.
struct ResourceStages {
  int index = 0;
  int dif = 0;
};

namespace Events {
inline constexpr Event<Drop> Bag_Controller_BagView_OpenBox{"Bag_Controller_BagView_OpenBox"};
inline constexpr Event<ChatMessageRecord> Chat_Controller_Receive_Chat_Message{
    "Chat_Controller_Receive_Chat_Message"};
inline constexpr Event<ItemInfoRecord> Bag_Controller_FragmentInfoView_Show{
    "Bag_Controller_FragmentInfoView_Show"};
inline constexpr Event<ItemInfoRecord> Bag_Controller_StuffInfoView_Show{
    "Bag_Controller_StuffInfoView_Show"};
inline constexpr Event<> Bag_Controller_BagSellView_Show{"Bag_Controller_BagSellView_Show"};
inline constexpr Event<int> Mall_Controller_MallPopupView_Show{
    "Mall_Controller_MallPopupView_Show"};
// The number of a tutorial step; the tutorial decides whether it plays.
inline constexpr Event<int> Guide_Controller_ConditionGuide_Show{
    "Guide_Controller_ConditionGuide_Show"};
// The story before a new player's first steps, with the answer to his login; it ends in the choice
// of a name.
inline constexpr Event<ServerMessage> Guide_Controller_OpeningaAnimationView_Show{
    "Guide_Controller_OpeningaAnimationView_Show"};
inline constexpr Event<> Achievement_Controller_AchievementView_Show{
    "Achievement_Controller_AchievementView_Show"};
inline constexpr Event<> Activities_Controller_ActivitiesView_Show{
    "Activities_Controller_ActivitiesView_Show"};
inline constexpr Event<> Arena_Controller_ArenaView_Show{"Arena_Controller_ArenaView_Show"};
inline constexpr Event<> Bag_Controller_BagView_Show{"Bag_Controller_BagView_Show"};
inline constexpr Event<ShowBattle> Battle_Controller_BattleView_Show{
    "Battle_Controller_BattleView_Show"};
// How a fight has ended; the dialog that tells it closes the fight by
// `Fight_Controller_FightView_Close`.
inline constexpr Event<FightResultRecord> Battle_Controller_BattleResultView_Show{
    "Battle_Controller_BattleResultView_Show"};
inline constexpr Event<FightResultRecord> Battle_Controller_RoomResult_Show{
    "Battle_Controller_RoomResult_Show"};
inline constexpr Event<FightResultRecord> Pk_Controller_PkResultView_Show{
    "Pk_Controller_PkResultView_Show"};
inline constexpr Event<FightResultRecord> Arena_Controller_ArenaResultView_Show{
    "Arena_Controller_ArenaResultView_Show"};
inline constexpr Event<FightResultRecord> PKRank_Controller_PKRankFightResult_Show{
    "PKRank_Controller_PKRankFightResult_Show"};
// The best rank ever held on the ladder, and its award.
inline constexpr Event<> Pk_Controller_HistroyResultView_Show{
    "Pk_Controller_HistroyResultView_Show"};
inline constexpr Event<ResourceStages> ResourcePass_Controller_PassMapView_Show{
    "ResourcePass_Controller_PassMapView_Show"};
inline constexpr Event<TaskRecord> Achievement_Controller_FinishAchieve_Show{
    "Achievement_Controller_FinishAchieve_Show"};
// What a screen shows of the player's record has changed.
inline constexpr Event<> Battle_Controller_SceneView_updatePower{
    "Battle_Controller_SceneView_updatePower"};
inline constexpr Event<> Battle_Controller_SceneView_refreshPower{
    "Battle_Controller_SceneView_refreshPower"};
inline constexpr Event<> Meridian_Controller_MeridianView_refreshMoney{
    "Meridian_Controller_MeridianView_refreshMoney"};
inline constexpr Event<> ThousandRank_Controller_ExchangeAwardView_refreshHonour{
    "ThousandRank_Controller_ExchangeAwardView_refreshHonour"};
inline constexpr Event<> Carnival_Controller_CarnivalView_Update{
    "Carnival_Controller_CarnivalView_Update"};
inline constexpr Event<> Battle_Controller_LoadScene{"Battle_Controller_LoadScene"};
inline constexpr Event<> Carnival_Controller_CarnivalView_Show{
    "Carnival_Controller_CarnivalView_Show"};
inline constexpr Event<> Chat_Controller_ChatView_Show{"Chat_Controller_ChatView_Show"};
inline constexpr Event<> Cornucopia_Controller_CornucopiaView_Show{
    "Cornucopia_Controller_CornucopiaView_Show"};
inline constexpr Event<> Everydaytask_Controller_EverydaytaskView_Show{
    "Everydaytask_Controller_EverydaytaskView_Show"};
inline constexpr Event<> Friends_Controller_FriendsView_Show{"Friends_Controller_FriendsView_Show"};
inline constexpr Event<> HandBook_Controller_HandBookView_Show{
    "HandBook_Controller_HandBookView_Show"};
inline constexpr Event<> Mail_Controller_MailView_Show{"Mail_Controller_MailView_Show"};
inline constexpr Event<> Mall_Controller_MallRecuitView_Show{"Mall_Controller_MallRecuitView_Show"};
inline constexpr Event<> Mall_Controller_MallView_Show{"Mall_Controller_MallView_Show"};
inline constexpr Event<> Pvp_Controller_PvpView_Show{"Pvp_Controller_PvpView_Show"};
inline constexpr Event<> RankList_Controller_RankListView_Show{
    "RankList_Controller_RankListView_Show"};
inline constexpr Event<> Recharge_Controller_RechargeView_Show{
    "Recharge_Controller_RechargeView_Show"};
inline constexpr Event<> SevenDay_Controller_SevenDayView_Show{
    "SevenDay_Controller_SevenDayView_Show"};
inline constexpr Event<> StoneShop_Controller_StoneShopView_Show{
    "StoneShop_Controller_StoneShopView_Show"};
inline constexpr Event<> UserHelper_Controller_UserHelperView_Show{
    "UserHelper_Controller_UserHelperView_Show"};
inline constexpr Event<WireId> UpgradeStar_Controller_UpgradeStarView_Show{
    "UpgradeStar_Controller_UpgradeStarView_Show"};
inline constexpr Event<WireId> Meridian_Controller_MeridianView_Show{
    "Meridian_Controller_MeridianView_Show"};
// Where a hero or a piece can be had.
inline constexpr Event<ItemRef> InfoHepler_Controller_InfoHeplerView_Show{
    "InfoHepler_Controller_InfoHeplerView_Show"};
inline constexpr Event<> Vip_Controller_VipView_Show{"Vip_Controller_VipView_Show"};
}  // namespace Events

}  // namespace client
