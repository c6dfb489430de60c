#include "client/store/Heroes.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"
#include "engine/base/Text.h"

namespace client {
namespace {

// What the tables lack reads as an empty row.
template <class Row>
const Row& orNone(const Row* row) {
  static const Row none;
  return row ? *row : none;
}

}  // namespace

const StaticHeroRecord& HeroRecord::row() const {
  return orNone(StaticDataManager::getHeroBySystemHeroId(systemHeroId));
}

std::string HeroRecord::icon() const { return ResourcesManager::getHeroIcon(row().imgId); }
std::string HeroRecord::cardIcon() const { return ResourcesManager::getHero(row().cardId); }

std::vector<std::string> HeroRecord::nodeList() const {
  return litNodes.empty() ? std::vector<std::string>() : engine::text::split(litNodes, ",");
}

std::string HeroRecord::levelText() const { return fmt::format("{}/{}", level, maxLevel); }

namespace {
// Where a level starts and where it ends; the highest has no end.
std::pair<std::int64_t, std::int64_t> span(int level) {
  const std::int64_t start = StaticDataManager::getExpByHeroLevel(level);
  return {start, level + 1 > HeroRecord::maxLevel
                     ? start
                     : StaticDataManager::getExpByHeroLevel(level + 1)};
}
}  // namespace

std::string HeroRecord::expText() const {
  const auto [start, end] = span(level);
  return fmt::format("{}/{}", exp - start, end - start);
}

double HeroRecord::expPercentage() const {
  const auto [start, end] = span(level);
  if (start < 0 || end < 0) return 0;
  return end == start ? 100
                      : static_cast<double>(exp - start) * 100 / static_cast<double>(end - start);
}

const StaticHeroUpgradeRecord& HeroRecord::upgradeRow() const {
  return orNone(StaticDataManager::getHeroUpgradesById(systemHeroId));
}
const StaticHeroStageRecord& HeroRecord::stageRow() const {
  return orNone(StaticDataManager::getHeroStageList(row().career, stage));
}
const StaticHeroStageLimitRecord& HeroRecord::stageLimit() const {
  return orNone(StaticDataManager::getHeroStageLimit(row().heroId));
}
int HeroRecord::stageRatioNext() const {
  return orNone(StaticDataManager::getHeroStageList(row().career, stage + 1)).ratio;
}

HeroRecord::StageEvent HeroRecord::stageEvent() const {
  const int highest = stageLimit().maxStage;
  return highest && stage >= highest ? StageEvent::end : stageRow().event;
}

int HeroRecord::maxStageExp() const {
  if (stageEvent() != StageEvent::breakThrough) return stageRow().needExp;
  return orNone(StaticDataManager::getHeroStageWaste(stageLimit().minStage, stage)).wasteNum;
}

namespace DataManager {
namespace {

std::vector<HeroRecord>& heroes() { return current().heroes; }

HeroRecord* held(const WireId& id) {
  return id ? findBy(heroes(), id, &HeroRecord::userHeroId) : nullptr;
}

std::vector<const StaticCombinationSkillRecord*> relations(CharacterId hero, bool withEquipment) {
  auto found = getHeroCombinationSkillList(hero);
  std::erase_if(found,
                [&](const auto* row) { return static_cast<bool>(row->equipId) != withEquipment; });
  return found;
}

// How many of those who fight pass the test.
template <class Test>
int countFighting(const Test& test) {
  return static_cast<int>(std::ranges::count_if(
      heroes(), [&](const HeroRecord& hero) { return hero.isFighting() && test(hero); }));
}

}  // namespace

std::string skillInfo(SkillId skill) {
  const auto* row = getSkillData(skill);
  return row ? row->name + "-" + row->remark : "";
}
const StaticCombinationSkillRecord* getOneHeroCombinationSkill(HeroRowId hero, int skillId) {
  const auto* row = getHeroBySystemHeroId(hero);
  return row ? StaticDataManager::getOneHeroCombinationSkill(row->heroId, skillId) : nullptr;
}
std::vector<const StaticCombinationSkillRecord*> getHeroRelationHero(CharacterId hero) {
  return relations(hero, false);
}
std::vector<const StaticCombinationSkillRecord*> getHeroRelationEquip(CharacterId hero) {
  return relations(hero, true);
}

void saveHeroList(const Json& hls) { heroes() = readList<HeroRecord>(hls); }

void insertHero(HeroRecord hero) {
  if (HeroRecord* known = held(hero.userHeroId)) {
    *known = std::move(hero);
  } else {
    heroes().push_back(std::move(hero));
  }
}

void insertHerosWithoutTranslate(const Json& hls) {
  for (HeroRecord& hero : readList<HeroRecord>(hls)) insertHero(std::move(hero));
}

bool replaceHero(HeroRecord hero) {
  HeroRecord* known = held(hero.userHeroId);
  if (known) *known = std::move(hero);
  return known != nullptr;
}
std::optional<HeroRecord> UpdateHeroInfo(const Json& sent) {
  if (!sent.is_object()) return std::nullopt;
  const auto hero = readRecord<HeroRecord>(sent);
  return replaceHero(hero) ? std::nullopt : std::optional(hero);
}

void UpdateHeroInfos(const Json& sentList) {
  if (!sentList.is_array()) return;
  for (const Json& hero : sentList) UpdateHeroInfo(hero);
}

void RemoveHeroById(const WireId& userHeroId) {
  takeOffEquipFromHeroByHeroId(userHeroId);
  std::erase_if(heroes(), [&](const HeroRecord& hero) { return hero.userHeroId == userHeroId; });
}

void setHeroPos(const WireId& userHeroId, int pos) {
  if (HeroRecord* hero = held(userHeroId)) hero->pos = pos;
}

const std::vector<HeroRecord>& getHeroList() { return heroes(); }
const HeroRecord* getHeroById(const WireId& userHeroId) { return held(userHeroId); }
bool isHasHero(int imgId) {
  return std::ranges::any_of(heroes(), [&](const auto& hero) { return hero.row().imgId == imgId; });
}
bool isHasHeroById(CharacterId id) {
  return std::ranges::any_of(heroes(), [&](const auto& hero) { return hero.row().heroId == id; });
}
int getHeroBagNum() { return static_cast<int>(heroes().size()); }
bool isReachHeroBagLimit() { return getHeroBagLimit() <= getHeroBagNum(); }

HeroList getFightHeros() {
  HeroList fighting = select(heroes(), [](const HeroRecord& hero) { return hero.isFighting(); });
  std::ranges::stable_sort(fighting, {}, &HeroRecord::pos);
  return fighting;
}
HeroList getUnFightHeros() {
  return select(heroes(), [](const HeroRecord& hero) { return !hero.isFighting(); });
}
int getFightHerosCount() {
  return countFighting([](const HeroRecord&) { return true; });
}
const HeroRecord* getHeroByBattlePos(int pos) {
  return pos > 0 ? findBy(heroes(), pos, &HeroRecord::pos) : nullptr;
}
WireId getFirstFightHeroId() {
  const HeroList fighting = getFightHeros();
  return fighting.empty() ? WireId() : fighting.front()->userHeroId;
}
bool checkHeroIsFightById(const WireId& userHeroId) {
  const HeroRecord* hero = held(userHeroId);
  return hero && hero->isFighting();
}
const HeroRecord* checkHeroRelation(CharacterId id) {
  for (const HeroRecord* hero : getFightHeros())
    if (hero->row().heroId == id) return hero;
  return nullptr;
}

std::int64_t getUserTotalPower() {
  std::int64_t total = 0;
  for (const HeroRecord* hero : getFightHeros()) total += hero->sword();
  return total;
}
const HeroRecord* getHighestPowerHero() {
  const HeroList fighting = getFightHeros();
  const auto found = std::ranges::max_element(fighting, {}, &HeroRecord::sword);
  return found == fighting.end() ? nullptr : *found;
}
const HeroRecord* getLowestPowerHero() {
  const HeroList fighting = getFightHeros();
  const auto found = std::ranges::min_element(fighting, {}, &HeroRecord::sword);
  return found == fighting.end() ? nullptr : *found;
}
bool isFightHerosFull() { return getFightHerosCount() >= getBattleNumByUserLevel(getUserLevel()); }
std::optional<int> getNextLevelForOpenBattleNum() {
  const int open = getBattleNumByUserLevel(getUserLevel());
  std::optional<int> next;
  for (const auto& row : StaticDataManager::tables().userLevels.rows())
    if (row.userLevel > getUserLevel() && row.battleNum > open)
      next = std::min(next.value_or(row.userLevel), row.userLevel);
  return next;
}
int getCanFightHeroNum() { return 3 + std::clamp(getUserLevel() / 20, 0, 3); }
bool isFightHeroFullStar() {
  return countFighting([](const HeroRecord& hero) { return hero.heroStar() != 5; }) == 0;
}
int getCanGhostHerosNum() {
  return countFighting([](const HeroRecord& hero) {
    return hero.level == 100 && hero.heroStar() == 5 && hero.row().color == 5;
  });
}
int getCanLevelUpHerosNum() {
  return countFighting(
      [](const HeroRecord& hero) { return hero.canLevelUp() && hero.level <= getUserLevel(); });
}
int getNotFullEquipHeroNum() {
  return countFighting(
      [](const HeroRecord& hero) { return getEquipmentListById(hero.userHeroId).size() < 3; });
}

bool getHeroHasRelationById(const WireId& viewed, std::span<const int> partnerPictures) {
  const HeroRecord* hero = getHeroById(viewed);
  if (hero && !hero->isFighting()) return false;
  const auto fights = [](int picture) {
    return countFighting([&](const HeroRecord& one) { return one.row().imgId == picture; }) > 0;
  };
  const auto isNobody = [](int picture) { return picture == 0; };
  return !std::ranges::all_of(partnerPictures, isNobody) &&
         std::ranges::all_of(partnerPictures,
                             [&](int picture) { return isNobody(picture) || fights(picture); });
}
bool isWornByItsHero(CharacterId id, const WireId& wearer) {
  const HeroRecord* hero = held(wearer);
  return hero && hero->isFighting() && hero->row().heroId == id;
}

}  // namespace DataManager

void fields(Fields& field, HeroRecord& hero) {
  field("uhid", hero.userHeroId);
  field("shid", hero.systemHeroId);
  field("lv", hero.level, 1);
  field("exp", hero.exp);
  field("dexp", hero.forUpdateExp);
  field("hp", hero.life);
  field("pha", hero.physicalAttack);
  field("phd", hero.physicalDefense);
  field("hit", hero.hit);
  field("dk", hero.dodge);
  field("cri", hero.crit);
  field("pry", hero.parry);
  field("thgs", hero.toughness);
  field("bgy", hero.bogey);
  field("mhp", hero.expeditionLife);
  field("rage", hero.expeditionAngle);
  field("sl", hero.stage, 1);
  field("se", hero.stageExp);
  field("stpi", hero.swallowExp);
  field("sna", hero.nextStageAttack);
  field("snd", hero.nextStageDefence);
  field("snp", hero.nextStageLife);
  field("star", hero.star);
  hero.star = std::min(hero.star, 10);  // each is drawn
  field("un", hero.litNodes);
  field("ul", hero.upgradeLevel);
  field("cu", hero.canUpgrade);
  field("sco", hero.sellPrice);
  field("sexp", hero.sellExploits);
  field("sjso", hero.sellOrders);
  field("ol", hero.outLine);
  field("bssid", hero.BloodSacrificeSkillID);
  field("sskid", hero.ExclusivePackageID);
  field("sdfid", hero.systemDeifyId);
  field("ls", hero.locked);
  field("pos", hero.pos);
}

namespace DataTranslator {
HeroRecord tranHero(const Json& sent) { return readRecord<HeroRecord>(sent); }
std::vector<HeroRecord> tranHeroList(const Json& sent) { return readList<HeroRecord>(sent); }
}  // namespace DataTranslator

}  // namespace client
