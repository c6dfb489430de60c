#include "client/userhelper/Advice.h"

#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/AchievementEvents.h"
#include "client/events/BattleEvents.h"
#include "client/events/CornucopiaEvents.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/ExpeditionEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/events/SevenDayEvents.h"
#include "client/events/StoneShopEvents.h"
#include "client/events/ThousandRankEvents.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/events/VipEvents.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"

namespace client {
namespace {

using namespace Config;  // NOLINT(google-build-using-namespace): a table of levels
using namespace Events;  // NOLINT(google-build-using-namespace): and of what they open

std::function<Notice()> to(const Notice& feature) {
  return [feature] { return feature; };
}

// The cheapest piece that anybody wears needs it most.
std::function<Notice()> withWeakestPiece(const Event<ShowEquipment>& event) {
  return [event]() -> Notice {
    const EquipmentRecord* piece = DataManager::getLowestEquipDress();
    if (!piece) return Tips("您还没有装备!"), Notice();
    return {
        event,
        {.piece = piece->userEquipID, .wearer = piece->userHeroId, .slot = piece->row().equipType}};
  };
}
std::function<Notice()> withWeakestHero(const Event<WireId>& event) {
  return [event]() -> Notice {
    const HeroRecord* hero = DataManager::getLowestPowerHero();
    if (!hero) return Tips("还没有武将上阵"), Notice();
    return {event, hero->userHeroId};
  };
}

}  // namespace

const std::vector<Wish>& wishes() {
  const auto chapters = [](SceneType type) {
    return to({Battle_Controller_CarbonView_Show, type});
  };
  static const std::vector<Wish> all{
      {"levelup",
       {{{"完成每日任务可获得海量升级经验", taskMinLevel,
          to(Everydaytask_Controller_EverydaytaskView_Show)},
         {"扫荡剧情关卡可以获得中量经验", 0, chapters(SceneType::normal)},
         {"扫荡精英关卡可以获得中量经验", eliteMinLevel, chapters(SceneType::elite)}}}},
      {"resource",
       {{{"宝藏峡谷中可快速获得大量铜币", cornucopiaMinLevel,
          to(Cornucopia_Controller_CornucopiaView_Show)},
         {"资源副本中可战斗获得大量铜币", resourcePassMinLevel,
          to(ResourcePass_Controller_ResourcePassView_Show)},
         {"特权奖励中可以兑换获得大量铜币", vipMinLevel, to(Mall_Controller_VipInfoView_Show)},
         {"登录奖励中可以兑换获得中量铜币", awardMinLevel,
          to(SevenDay_Controller_SevenDayView_Show)},
         {"论剑中可以兑换获得中量铜币", pkMinLevel, to(Pk_Controller_PkView_Show)}},
        {{"宝藏峡谷中可快速获得大量武魂", cornucopiaMinLevel,
          to(Cornucopia_Controller_CornucopiaView_Show)},
         {"资源副本中可战斗获得大量武魂", resourcePassMinLevel,
          to(ResourcePass_Controller_ResourcePassView_Show)},
         {"特权奖励中可以兑换获得大量武魂", vipMinLevel, to(Mall_Controller_VipInfoView_Show)},
         {"登录奖励中可以兑换获得中量武魂", awardMinLevel,
          to(SevenDay_Controller_SevenDayView_Show)},
         {"论剑中可以兑换获得中量武魂", pkMinLevel, to(Pk_Controller_PkView_Show)}},
        {{"花费少量铜币可直接在商城购买", mallMinLevel, to(Mall_Controller_MallView_Show)},
         {"精英副本中可战斗获得装备", eliteMinLevel, chapters(SceneType::elite)},
         {"千人斩中可战斗获得装备", thousandRankMinLevel,
          to(ThousandRank_Controller_ThousandRankView_Show)}},
        {{"充值成功可以直接获得海量元宝", 0, to(Recharge_Controller_RechargeView_Show)},
         {"购买月卡可每日领取120元宝奖励", 0, to(Recharge_Controller_RechargeView_Show)},
         {"论剑中排位前进可领取相应的元宝奖励", pkMinLevel, to(Pk_Controller_PkView_Show)},
         {"成就完成可领取相应的元宝奖励", achievementMinLevel,
          to(Achievement_Controller_AchievementView_Show)}},
        {{"进阶材料可以在剧情副本中获得", 0, chapters(SceneType::normal)}},
        {{"宝石祭坛中可获得大量珍贵宝石", stoneMinLevel,
          to(StoneShop_Controller_StoneShopView_Show)}},
        {{"热血远征中可战斗获得大量玄玉", expeditionMinLevel,
          to(Expedition_Controller_ExpeditionView_Show)}},
        {{"分解英雄可以战斗获得大量江山令", 0, to(Hero_Controller_HeroSell_Show)}},
        {{"比武场中可以战斗获得大量魂力", pkRankMinLevel, to(PKRank_Controller_PKRankView_Show)}},
        {{"宝藏峡谷中可快速获得大量金丹", cornucopiaMinLevel,
          to(Cornucopia_Controller_CornucopiaView_Show)},
         {"资源副本中可战斗获得大量金丹", resourcePassMinLevel,
          to(ResourcePass_Controller_ResourcePassView_Show)}},
        {{"论剑中战胜对手可以获得声望", pkMinLevel, to(Pk_Controller_PkView_Show)}}}},
      {"hero",
       {{{"酒馆中可以快速招募到各类珍贵的英雄", tavernMinLevel,
          to(Mall_Controller_MallRecuitView_Show)}},
        {{"神秘商店中可兑换各类珍贵英雄的碎片", mallMinLevel,
          to(Mall_Controller_SecretShowView_Enter)},
         {"远征商店中可兑换各类珍贵英雄的碎片", expeditionMinLevel,
          to(Expedition_Controller_ExchangeAwardView_Show)},
         {"精英副本中战斗可获得各类英雄的碎片", eliteMinLevel, chapters(SceneType::elite)}}}},
      {"strength",
       {{{"将开启的出战位上放置你想出战的英雄", formationMinLevel,
          to(Hero_Controller_HeroEmbattleView_Show)}},
        {{"提升装备的等级可大幅度增加英雄属性", equipLevelUpMinLevel,
          withWeakestPiece(Equipment_Controller_EquipUpdateView_Show)}},
        {{"提升功勋的爵位可大幅度增加英雄属性", upgradeMinLevel,
          withWeakestHero(Hero_Controller_HeroUpgradeView_Show)}},
        {{"提升装备的品质可大幅度增加英雄属性", equipUpgradeMinLevel,
          withWeakestPiece(Equipment_Controller_EquipMergeView_Show)}},
        {{"装备上镶嵌宝石可大幅度增加英雄属性", 0,
          withWeakestPiece(Equipment_Controller_EquipmentInfoView_Show)}},
        {{"提升英雄的星级可大幅度增加英雄属性", heroStarMinLevel,
          withWeakestHero(UpgradeStar_Controller_UpgradeStarView_Show)}},
        {{"提升英雄的信仰可大幅度增加英雄属性", meridianMinLevel,
          withWeakestHero(Meridian_Controller_MeridianView_Show)}}}},
      {"recharge",
       {{{"让我们看看充值可获得哪些惊喜奖励吧", 0, to(Recharge_Controller_RechargeView_Show)}},
        {{"让我们看看有哪些尊贵的VIP特权吧", vipMinLevel, to(Vip_Controller_VipView_Show)}}}}};
  return all;
}

}  // namespace client
