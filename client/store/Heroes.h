#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/StaticData.h"

// Heroes as the server describes them, the player's roster and the formation.
namespace client {

// What one hero is worth in a fight.
constexpr std::int64_t fightingStrength(std::int64_t attack, std::int64_t defence,
                                        std::int64_t life) {
  return (attack * 4 + defence * 8 + life * 3) / 2;
}

// A hero of the player or of somebody else. What the tables know is asked of `row()`.
struct HeroRecord {
  static constexpr ItemType type = ItemType::hero;
  static constexpr int maxLevel = 60;
  static constexpr const char* noUpgradeText = "不可进阶";
  using StageEvent = StaticHeroStageRecord::Event;

  WireId userHeroId;
  HeroRowId systemHeroId;
  int level = 1;
  std::int64_t exp = 0;  // in all
  int forUpdateExp = 0;  // what eating this hero gives

  int life = 0;
  int physicalAttack = 0;
  int physicalDefense = 0;
  int hit = 0;
  int dodge = 0;
  int crit = 0;
  int parry = 0;
  int toughness = 0;
  int bogey = 0;
  int expeditionLife = 0;   // when unhurt; there `life` is what is left
  int expeditionAngle = 0;  // rage

  int stage = 1;
  int stageExp = 0;
  int swallowExp = 0;
  int nextStageAttack = 0;  // what the next stage adds
  int nextStageDefence = 0;
  int nextStageLife = 0;
  int star = 0;  // 0: as the tables say

  std::string litNodes;  // of advancement, in this quality
  int upgradeLevel = 0;
  bool canUpgrade = false;
  int sellPrice = 0;
  int sellExploits = 0;
  int sellOrders = 0;
  int outLine = 0;  // grade of the blood sacrifice
  SkillId BloodSacrificeSkillID;
  SkillId ExclusivePackageID;
  int systemDeifyId = 0;
  bool locked = false;
  int pos = 0;  // in the formation, 1 to 6; 0: not in it

  const StaticHeroRecord& row() const;
  int heroStar() const { return star ? star : row().heroStar; }
  bool isFighting() const { return pos > 0; }
  const char* fightingText() const { return pos == 0 ? "未上阵" : "已上阵"; }
  std::string icon() const;
  std::string cardIcon() const;

  std::int64_t sword() const { return fightingStrength(physicalAttack, physicalDefense, life); }
  std::int64_t nextSword() const {
    return fightingStrength(std::int64_t{physicalAttack} + nextStageAttack,
                            std::int64_t{physicalDefense} + nextStageDefence,
                            std::int64_t{life} + nextStageLife);
  }
  std::vector<std::string> nodeList() const;

  bool canLevelUp() const { return level < maxLevel; }
  std::string levelText() const;  // "37/60"
  std::string expText() const;    // how far into the level, of how much
  double expPercentage() const;

  const StaticHeroUpgradeRecord& upgradeRow() const;  // to the next quality
  const StaticHeroStageRecord& stageRow() const;
  const StaticHeroStageLimitRecord& stageLimit() const;
  int stageRatioNext() const;
  StageEvent stageEvent() const;  // nothing more at the character's highest stage
  // Experience that the next stage takes, or copies that a breakthrough takes.
  int maxStageExp() const;
};

void fields(Fields& field, HeroRecord& hero);

using HeroList = std::vector<const HeroRecord*>;

namespace DataTranslator {
HeroRecord tranHero(const Json& sent);
std::vector<HeroRecord> tranHeroList(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

// What the tables say of heroes.
using StaticDataManager::getBattleCardLevel;
using StaticDataManager::getBattleNumByUserLevel;
using StaticDataManager::getExpByHeroLevel;
using StaticDataManager::getHeroBySystemHeroId;
using StaticDataManager::getHeroCombinationSkillList;
using StaticDataManager::getSystemHeroIdByHeroFragmentId;
inline constexpr auto& getSystemHeroByHeroId = StaticDataManager::getHeroByHeroId;
inline constexpr auto& getSkillData = StaticDataManager::getSkill;
std::string skillInfo(SkillId skill);  // its name and what it does, "" when there is none
const StaticCombinationSkillRecord* getOneHeroCombinationSkill(HeroRowId hero, int skillId);
// Which relations of a character ask for heroes, and which for a piece of equipment.
std::vector<const StaticCombinationSkillRecord*> getHeroRelationHero(CharacterId hero);
std::vector<const StaticCombinationSkillRecord*> getHeroRelationEquip(CharacterId hero);

void saveHeroList(const Json& hls);
// A hero that is already held is replaced where it stands.
void insertHero(HeroRecord hero);
void insertHerosWithoutTranslate(const Json& hls);
// Takes the place of the held one; false when he is not held.
bool replaceHero(HeroRecord hero);
// The same with what was sent; one that is not held comes back.
std::optional<HeroRecord> UpdateHeroInfo(const Json& sent);
inline constexpr auto& saveHeroInfoFromRefine = UpdateHeroInfo;
void UpdateHeroInfos(const Json& sentList);
// The hero's equipment is taken off first.
void RemoveHeroById(const WireId& userHeroId);
void setHeroPos(const WireId& userHeroId, int pos);

const std::vector<HeroRecord>& getHeroList();
const HeroRecord* getHeroById(const WireId& userHeroId);
bool isHasHero(int imgId);
bool isHasHeroById(CharacterId hero);
int getHeroBagNum();
bool isReachHeroBagLimit();

// The formation

HeroList getFightHeros();  // by their places
HeroList getUnFightHeros();
int getFightHerosCount();
const HeroRecord* getHeroByBattlePos(int pos);
WireId getFirstFightHeroId();
bool checkHeroIsFightById(const WireId& userHeroId);
// The one who stands for the character in the formation.
const HeroRecord* checkHeroRelation(CharacterId hero);
std::int64_t getUserTotalPower();
const HeroRecord* getHighestPowerHero();
const HeroRecord* getLowestPowerHero();
bool isFightHerosFull();
// The player's level that lets one more hero fight; nothing when all may.
std::optional<int> getNextLevelForOpenBattleNum();
int getCanFightHeroNum();
bool isFightHeroFullStar();
int getCanGhostHerosNum();  // who are as good as they get
int getCanLevelUpHerosNum();
int getNotFullEquipHeroNum();

// Whether the hero fights beside all who have these pictures; 0 is nobody. Somebody else's hero has
// no id.
bool getHeroHasRelationById(const WireId& viewed, std::span<const int> partnerPictures);
// Whether the wearer of a piece is the character it belongs to, and fights.
bool isWornByItsHero(CharacterId hero, const WireId& wearer);

}  // namespace DataManager

}  // namespace client
