#include "client/components/Toast.h"
#include "client/events/CommonEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/LoadingEvents.h"
#include "client/events/SettingEvents.h"
#include "client/events/SystemEvents.h"
#include "client/events/UserEvents.h"
#include "client/events/WarnEvents.h"
#include "client/layer/SureView.h"
#include "client/store/Social.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

std::vector<ItemView> presents() {
  std::vector<ItemView> found;
  for (const ItemRef& item :
       {ItemRef{ItemType::ingots, 1, 50}, ItemRef{ItemType::material, 100006, 3},
        ItemRef{ItemType::hero, 1044, 1}, ItemRef{ItemType::equipment, 20033, 1}})
    if (const auto view = getToolsInfoByToolTypeAndId(item)) found.push_back(*view);
  return found;
}

}  // namespace

void HomeStops(Stops& tour) {
  const std::string question = "您的武将背包已满，是否花费20元宝扩充5个位置？";
  const Notice nothing{Events::Home_Controller_HomeView_Update};
  tour.inTown.insert(
      tour.inTown.end(),
      {
          {"HomeView", ViewType::panel, open(Events::Home_Controller_HomeView_Show), "town_menu",
           "circle_btn"},
          // A second tap folds the menu again.
          {"HomeView", ViewType::panel, open(Events::Home_Controller_HomeView_Show), "",
           "circle_btn"},
          {"UserInfoView", ViewType::dialog, open(Events::User_Controller_UserInfoView_Show)},
          {"SettingView", ViewType::dialog, open(Events::Setting_Controller_SettingView_Show)},
          {"GiftCodeView", ViewType::dialog, open(Events::Setting_Controller_GiftView_Show)},
          {"LatestNewsView", ViewType::dialog, open(Events::Warn_Controller_LatestNewsView_Show)},
          {"BoxView", ViewType::dialog, open(Events::Common_Controller_BoxView_Show, presents())},
          {"CommonTipsView", ViewType::warn,
           open(Events::Warn_Controller_CommonTipsView_Show,
                CommonTipsRecord{.viewType = CommonTipsRecord::ViewType::cost,
                                 .labelString = question,
                                 .leftBtnEvents = nothing}),
           "tips_cost"},
          {"CommonTipsView", ViewType::warn,
           open(Events::Warn_Controller_CommonTipsView_Show,
                CommonTipsRecord{.viewType = CommonTipsRecord::ViewType::recharge,
                                 .labelString = question,
                                 .leftBtnEvents = nothing}),
           "tips_recharge"},
          {"ReminderWarnView", ViewType::dialog, open(Events::Warn_Controller_HeroBagReminder_Show),
           "reminder_heroes"},
          {"ReminderWarnView", ViewType::dialog,
           open(Events::Warn_Controller_EquipBagReminder_Show), "reminder_equipment"},
          {"ConsumeWarnView", ViewType::dialog,
           open(Events::Warn_Controller_ConsumeWarnView_Show, ConsumeWarnRecord{.msg = question})},
          {"MessageTipView", ViewType::dialog,
           open(Events::Warn_Controller_MessageTipView_Show,
                MessageTipRecord{.tip = question,
                                 .confirm = {.label = "重试", .onClick = [] {}},
                                 .cancel = {.label = "取消", .onClick = [] {}}})},
          {"WarnView", ViewType::warn,
           open(Events::Warn_Controller_WarnView_Show, WarnRecord{.msg = question})},
          {"SureView", ViewType::dialog,
           [asks = std::make_shared<SureView>()] {
             asks->Show();
             asks->update({.tips = "确定要离开吗？", .callbackFunc = [] {}});
           }},
          {"HomeView", ViewType::panel, [] { Tips("武将武器不匹配，自动放入背包"); }, "toast", "",
           15},
          {"SystemMarqueeView", ViewType::info,
           [] {
             DataManager::addSystemMsg({{.text = "阿余在论剑中连胜十场！"}});
             dispatchEvent(Events::System_Controller_SystemMarquee_NewMsg);
           },
           "", "", 75},
          {"WaitView", ViewType::loading, open(Events::Loading_Controller_WaitView_Show), "", "",
           30},
      });
}

}  // namespace gallery
