#pragma once

#include "client/store/Assistant.h"
#include "client/store/Bag.h"
#include "client/store/Campaign.h"
#include "client/store/CampaignMaps.h"
#include "client/store/DuelArena.h"
#include "client/store/Equipment.h"
#include "client/store/EquipmentListSorter.h"
#include "client/store/Expedition.h"
#include "client/store/Festivities.h"
#include "client/store/Fights.h"
#include "client/store/Growth.h"
#include "client/store/HandOver.h"
#include "client/store/Handbook.h"
#include "client/store/HeroChoice.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Ladder.h"
#include "client/store/Leaderboards.h"
#include "client/store/LoginRewards.h"
#include "client/store/Marks.h"
#include "client/store/Payments.h"
#include "client/store/PointsMode.h"
#include "client/store/Profile.h"
#include "client/store/Shop.h"
#include "client/store/Social.h"
#include "client/store/Tasks.h"
#include "client/store/Tournament.h"
#include "client/store/Vip.h"
#include "client/store/older/BossTeams.h"
#include "client/store/older/HeroSkills.h"
#include "client/store/older/HundredKill.h"
#include "client/store/older/NationWar.h"
#include "client/store/older/TrainingTower.h"
#include "client/tables/StaticData.h"

namespace client {

// All that the client knows of its player, in one value. The functions of DataManager work on the
// one that is current on their thread: the game holds it, a test makes one in a line.
struct PlayerState {
  explicit PlayerState(const engine::Clock& time);
  ~PlayerState();
  PlayerState(const PlayerState&);
  PlayerState& operator=(PlayerState&&) noexcept;

  const engine::Clock* clock;
  ProfileState profile;
  std::vector<HeroRecord> heroes;
  std::vector<EquipmentRecord> equipment;
  bool equipEvolveFlag = false;
  BagState bag;
  CampaignState campaign;
  LadderState ladder;
  LeaderboardState leaderboards;
  DuelArenaState duelArena;
  PointsModeState pointsMode;
  TournamentState tournament;
  HundredKillState hundredKill;
  std::vector<FightActivityRecord> fightActivities;
  std::string decidedFight;
  ShopState shop;
  PaymentState payments;
  SocialState social;
  TaskBook tasks;
  EventState events;
  LoginRewardState loginRewards;
  std::vector<MeridianRecord> meridians;
  std::vector<HeroSkillRecord> heroSkills;
  ExpeditionState expedition;
  BossState bosses;
  NationWarState nationWar;
  TrainingTowerState trainingTower;
  HandbookState handbook;
  int assistant = 0;
  HandOverState handOver;
  MarkState marks;
};

namespace DataManager {
// Reads what the campaign needs, while the loading bar runs.
using StaticDataManager::init;

PlayerState& current();
// Makes the state current for as long as the scope lives.
class Use {
 public:
  explicit Use(PlayerState& state);
  ~Use();
  Use(const Use&) = delete;
  Use& operator=(const Use&) = delete;

 private:
  PlayerState* before_;
};

// The login's snapshot: all or nothing. False when there is no player in it.
bool saveAllUserData(const Json& dt);
// What the server sends when a day begins.
void saveMidnightData(const Json& dt);
}  // namespace DataManager

}  // namespace client
