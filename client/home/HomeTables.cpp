#include "client/home/HomeTables.h"

#include "client/core/Config.h"
#include "client/events/AchievementEvents.h"
#include "client/events/ActivitiesEvents.h"
#include "client/events/BagEvents.h"
#include "client/events/BattleEvents.h"
#include "client/events/CarnivalEvents.h"
#include "client/events/CornucopiaEvents.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/FriendsEvents.h"
#include "client/events/HandBookEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/MailEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/PvpEvents.h"
#include "client/events/RankListEvents.h"
#include "client/events/SettingEvents.h"
#include "client/events/SevenDayEvents.h"
#include "client/events/StoneShopEvents.h"
#include "client/events/UserHelperEvents.h"
#include "client/events/VipEvents.h"

namespace client {

using namespace Events;  // NOLINT(google-build-using-namespace): a table of them

const std::vector<TownEntry>& townEntries() {
  static const std::vector<TownEntry> entries{
      {.rock = "UIHome/stone_2.png", .place = {200, 400}, .depth = 1, .parallax = 0.01F},
      {.rock = "UIHome/stone_3.png", .place = {500, 200}, .depth = 1, .parallax = 0.005F},
      {.picture = 1,
       .place = {44, 84},
       .depth = 19,
       .house = {-8, 84},
       .parallax = 0.4F,
       .rise = 14,
       .seconds = 2.5,
       .level = Config::rankListMinLevel,
       .opens = RankList_Controller_RankListView_Show},
      {.picture = 2,
       .place = {260, 90},
       .depth = 18,
       .house = {0, 56},
       .parallax = 0.5F,
       .rise = 18,
       .seconds = 3,
       .level = Config::tavernMinLevel,
       .opens = Mall_Controller_MallRecuitView_Show,
       .badge = Badge::recuit},
      {.picture = 3,
       .place = {580, 90},
       .depth = 18,
       .house = {-6, 54},
       .parallax = 0.5F,
       .rise = 10,
       .seconds = 2.1,
       .level = Config::taskMinLevel,
       .opens = Everydaytask_Controller_EverydaytaskView_Show,
       .badge = Badge::everyTask},
      {.picture = 4,
       .place = {810, 80},
       .depth = 20,
       .house = {0, 70},
       .parallax = 0.4F,
       .rise = 8,
       .seconds = 2.3,
       .level = Config::handbookMinLevel,
       .opens = HandBook_Controller_HandBookView_Show},
      {.picture = 5,
       .place = {670, 226},
       .depth = 16,
       .house = {0, 70},
       .parallax = 0.5F,
       .rise = 20,
       .seconds = 2.5,
       .level = 1,
       .opens = Battle_Controller_BattleView_Show,
       .effect = 48,
       .effectPlace = {-14, 46}},
      {.picture = 6,
       .place = {426, 250},
       .depth = 12,
       .house = {20, 96},
       .parallax = 0.6F,
       .level = Config::formationMinLevel,
       .opens = Hero_Controller_HeroEmbattleView_Show,
       .effect = 50,
       .effectPlace = {73, -150}},
      {.picture = 7,
       .place = {180, 214},
       .depth = 8,
       .house = {-6, 60},
       .parallax = 0.5F,
       .rise = 16,
       .seconds = 1.9,
       .level = 1,
       .opens = Pvp_Controller_PvpView_Show,
       .effect = 49,
       .effectPlace = {0, 52}},
      {.picture = 8,
       .place = {70, 324},
       .depth = 4,
       .house = {0, 54},
       .parallax = 0.3F,
       .rise = 14,
       .seconds = 3.3,
       .level = Config::mallMinLevel,
       .opens = Mall_Controller_MallView_Show,
       .effect = 51,
       .effectPlace = {-35, -83}},
      {.picture = 9,
       .place = {290, 292},
       .depth = 3,
       .house = {0, 80},
       .parallax = 0.3F,
       .rise = 10,
       .seconds = 3.5,
       .level = Config::stoneMinLevel,
       .opens = StoneShop_Controller_StoneShopView_Show},
      {.picture = 10,
       .place = {850, 300},
       .depth = 4,
       .house = {0, 30},
       .parallax = 0.4F,
       .rise = 10,
       .seconds = 2.5,
       .level = Config::cornucopiaMinLevel,
       .opens = Cornucopia_Controller_CornucopiaView_Show},
  };
  return entries;
}

const std::vector<BarEntry>& topButtons() {
  static const std::vector<BarEntry> entries{
      {"vip", Config::vipMinLevel, Vip_Controller_VipView_Show, Badge::vip},
      {"recharge_activity", 1, Activities_Controller_ActivitiesView_Show},
      {"achieve", Config::achievementMinLevel, Achievement_Controller_AchievementView_Show,
       Badge::achieve},
      {"award", Config::awardMinLevel, SevenDay_Controller_SevenDayView_Show, Badge::sevenDay},
      {"gift", Config::awardMinLevel, Carnival_Controller_CarnivalView_Show, Badge::carnival},
  };
  return entries;
}

const std::vector<BarEntry>& upButtons() {
  static const std::vector<BarEntry> entries{
      {"setting", Config::settingMinLevel, Setting_Controller_SettingView_Show},
      {"mail", Config::mailMinLevel, Mail_Controller_MailView_Show, Badge::mail},
  };
  return entries;
}

const std::vector<BarEntry>& leftButtons() {
  static const std::vector<BarEntry> entries{
      {"helper", 1, UserHelper_Controller_UserHelperView_Show, Badge::none, true},
      {"hero", 1, Hero_Controller_HeroListView_Show},
      {"friend", Config::friendMinLevel, Friends_Controller_FriendsView_Show, Badge::friends},
      {"bag", 1, Bag_Controller_BagView_Show},
  };
  return entries;
}

}  // namespace client
