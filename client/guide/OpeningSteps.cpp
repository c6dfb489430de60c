#include "client/core/ConfigManager.h"
#include "client/core/Sound.h"
#include "client/events/BattleEvents.h"
#include "client/events/CornucopiaEvents.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/ExpeditionEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/PvpEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/events/SevenDayEvents.h"
#include "client/events/StoneShopEvents.h"
#include "client/events/ThousandRankEvents.h"
#include "client/events/VipEvents.h"
#include "client/guide/GuideSteps.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"
#include "client/store/LoginRewards.h"

// Features that open when the player has reached their level.
namespace client {

using namespace Events;  // NOLINT(google-build-using-namespace): tables of them

namespace {

// A contest, behind its gate in the competitive hub.
std::vector<GuideStage> contest(const char* first, const char* gate, GuideStage::Work enter,
                                const char* last = nullptr) {
  std::vector<GuideStage> stages{say(first, goHome), house(7, send(Pvp_Controller_PvpView_Show)),
                                 point("PvpView", gate, std::move(enter))};
  if (last) stages.push_back(say(last));
  return stages;
}

GuideStep placeStep(int id, const char* words, GuideStage::Work tap = nullptr) {
  return {.id = id, .stages = {say(words, std::move(tap))}};
}

// --- Somebody new for the formation

void seekPlace(GuideChoice& choice) {
  choice.place = 0;
  for (int place = 6; place >= 1; --place)
    if (!DataManager::getHeroByBattlePos(place)) choice.place = place;
  choice.over = choice.place == 0;
  if (!choice.over) dispatchEvent(Hero_Controller_HeroEmbattleView_Show);
}

void offerHeroes(GuideChoice& choice) {
  choice.over = DataManager::getUnFightHeros().empty();
  if (choice.over) return;
  DataManager::setSelectHeroPos(choice.place);
  dispatchEvent(Hero_Controller_AlertHeroList, {.place = choice.place});
}

void placeHero(GuideChoice& choice) {
  choice.hero = choice.tapped();
  dispatchEvent(Hero_Controller_HeroProxy_EmbattleChange, {choice.hero, choice.place});
  speak(ConfigManager::shopVoice);
}

// --- The gift of the day

void claimDay(GuideChoice& /*choice*/) {
  dispatchEvent(SevenDay_Controller_SevenDayProxy_Recieve,
                {std::min(DataManager::getSevenDayHowMuchDay(), 7)});
}

}  // namespace

std::vector<GuideStep> openingSteps() {
  return {
      {.id = 6,
       .voice = ConfigManager::dailyTasksVoice,
       .stages = {say("everydayTask_guide1", goHome),
                  house(3, send(Everydaytask_Controller_EverydaytaskView_Show))}},
      {.id = 10,
       .voice = ConfigManager::recruitVoice,
       .stages = {say("recuit_guide1", goHome), house(2, send(Mall_Controller_MallRecuitView_Show)),
                  point("MallRecuitView", "free_1_btn", send(Mall_Controller_MallProxy_Recuit, {})),
                  sayAt("TheRecruitmentOfGainView", "lit stars", "recuit_guide2"),
                  point("TheRecruitmentOfGainView", "embattle_btn", seekPlace),
                  point("HeroEmbattleView", "place {place}", offerHeroes),
                  point("HeroEmbattleView", "HeroEmbattleLeftView/cell 2", placeHero),
                  say("embattle_guide1",
                      [](GuideChoice& choice) {
                        choice.hero = {};
                        chooseBestHero(choice);
                        offerPieces(EquipSlot::weapon)(choice);
                      })}},
      {.id = 12,
       .voice = ConfigManager::ladderVoice,
       .stages = contest("pk_guide1", "cell 1", send(Pk_Controller_PkView_Show), "pk_guide2")},
      {.id = 13,
       .voice = ConfigManager::treasureVoice,
       .stages = {say("treasure_guide1", goHome),
                  house(10, send(Cornucopia_Controller_CornucopiaView_Show)),
                  say("treasure_guide2")}},
      {.id = 23,
       .voice = ConfigManager::gemVoice,
       .stages = {say("getStone_guide1", goHome),
                  house(9, send(StoneShop_Controller_StoneShopView_Show)), say("getStone_guide2"),
                  say("getStone_guide3")}},
      {.id = 25,
       .voice = ConfigManager::resourcesVoice,
       .stages = {say("resource_guide1", goHome), house(5, send(Battle_Controller_BattleView_Show)),
                  point("BattleView", "cell 3",
                        send(ResourcePass_Controller_ResourcePassView_Show))}},
      {.id = 26,
       .voice = ConfigManager::expeditionVoice,
       .stages =
           contest("expedition_guide1", "cell 3", send(Expedition_Controller_ExpeditionView_Show))},
      {.id = 28,
       .stages = contest("pkRank_guide1", "cell 4", send(PKRank_Controller_PKRankView_Show),
                         "pkRank_guide2")},
      {.id = 30,
       .recordedAfter = 1,
       .stages = {say("login_guide1", goHome),
                  point("HomeView", "award", send(SevenDay_Controller_SevenDayView_Show)),
                  point("SevenDayView", "cell {day}/receive_btn", claimDay), say("login_guide2"),
                  say("vip_guide1", send(SevenDay_Controller_SevenDayView_Close))},
       .then = 35},
      placeStep(31, "embattlePos3_guide", send(Mall_Controller_MallRecuitView_Show)),
      placeStep(32, "embattlePos4_guide"),
      placeStep(33, "embattlePos5_guide"),
      placeStep(34, "embattlePos6_guide"),
      {.id = 35,
       .begin = goHome,
       .stages = {point("HomeView", "vip", send(Vip_Controller_VipView_Show)),
                  point("VipView", "receive_btn", send(Vip_Controller_VipView_GetGift)),
                  say("vip_guide2")}},
      {.id = 37,
       .stages =
           contest("qianrenzhan_guide1", "cell 2",
                   send(ThousandRank_Controller_ThousandRankView_Show), "qianrenzhan_guide2")},
  };
}

}  // namespace client
