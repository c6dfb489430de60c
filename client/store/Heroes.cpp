#include "client/store/Heroes.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

#include "client/store/HeroListSorter.h"
#include "client/store/Lists.h"
#include "client/store/PlayerState.h"
#include "engine/base/Text.h"

namespace client {

const StaticHeroRecord& HeroRecord::row() const {
  static const StaticHeroRecord unknown;
  const auto* row = StaticDataManager::getHeroBySystemHeroId(systemHeroId);
  return row ? *row : unknown;
}

std::vector<std::string> HeroRecord::nodeList() const {
  return litNodes.empty() ? std::vector<std::string>() : engine::text::split(litNodes, ",");
}

std::string HeroRecord::level_info() const {
  return fmt::format("{}/{}", level, maxLevel);
}

namespace {
// Where a level starts and where it ends; the highest has no end.
std::pair<std::int64_t, std::int64_t> span(int level) {
  const std::int64_t start = StaticDataManager::getExpByHeroLevel(level);
  return {start, level + 1 > HeroRecord::maxLevel
                     ? start
                     : StaticDataManager::getExpByHeroLevel(level + 1)};
}
}  // namespace

std::string HeroRecord::exp_info() const {
  const auto [start, end] = span(level);
  return fmt::format("{}/{}", exp - start, end - start);
}

double HeroRecord::exp_percentage() const {
  const auto [start, end] = span(level);
  if (start < 0 || end < 0) return 0;
  return end == start ? 100
                      : static_cast<double>(exp - start) * 100 / static_cast<double>(end - start);
}

const StaticHeroStageRecord& HeroRecord::stageRow() const {
  static const StaticHeroStageRecord none;
  const auto* found = StaticDataManager::getHeroStage(row().career, stage);
  return found ? *found : none;
}

HeroRecord::StageEvent HeroRecord::stageEvent() const {
  const auto* limit = StaticDataManager::getHeroStageLimit(row().heroId);
  return limit && stage >= limit->maxStage ? StageEvent::end : stageRow().event;
}

int HeroRecord::maxStageExp() const {
  if (stageEvent() != StageEvent::breakThrough) return stageRow().needExp;
  const auto* limit = StaticDataManager::getHeroStageLimit(row().heroId);
  const auto* waste =
      limit ? StaticDataManager::getHeroStageWaste(limit->minStage, stage) : nullptr;
  return waste ? waste->wasteNum : 0;
}

namespace {
std::vector<const StaticCombinationSkillRecord*> relations(CharacterId hero, bool withEquipment) {
  auto found = StaticDataManager::getHeroCombinationSkillList(hero);
  std::erase_if(found,
                [&](const auto* row) { return static_cast<bool>(row->equipId) != withEquipment; });
  return found;
}
}  // namespace

std::vector<const StaticCombinationSkillRecord*> getHeroRelationHero(CharacterId hero) {
  return relations(hero, false);
}
std::vector<const StaticCombinationSkillRecord*> getHeroRelationEquip(CharacterId hero) {
  return relations(hero, true);
}

namespace DataManager {
namespace {

std::vector<HeroRecord>& heroes() {
  return current().heroes;
}

HeroRecord* held(const WireId& id) {
  return findBy(heroes(), id, &HeroRecord::userHeroId);
}

}  // namespace

void saveHeroList(const Json& hls) {
  heroes() = readList<HeroRecord>(hls);
}

void insertHero(HeroRecord hero) {
  if (HeroRecord* known = held(hero.userHeroId)) {
    *known = std::move(hero);
  } else {
    heroes().push_back(std::move(hero));
  }
}

bool UpdateHeroInfo(const Json& sent) {
  if (!sent.is_object()) return false;
  auto hero = readRecord<HeroRecord>(sent);
  HeroRecord* known = held(hero.userHeroId);
  if (known) *known = std::move(hero);
  return known != nullptr;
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

const std::vector<HeroRecord>& getHeroList() {
  return heroes();
}
const HeroRecord* getHeroById(const WireId& userHeroId) {
  return held(userHeroId);
}
bool isHasHero(int imgId) {
  return std::ranges::any_of(heroes(), [&](const auto& hero) { return hero.row().imgId == imgId; });
}
bool isHasHeroById(CharacterId id) {
  return std::ranges::any_of(heroes(), [&](const auto& hero) { return hero.row().heroId == id; });
}

HeroList getFightHeros() {
  HeroList fighting = select(heroes(), [](const HeroRecord& hero) { return hero.isFighting(); });
  std::ranges::stable_sort(fighting, {}, &HeroRecord::pos);
  return fighting;
}
HeroList getUnFightHeros() {
  return select(heroes(), [](const HeroRecord& hero) { return !hero.isFighting(); });
}
const HeroRecord* getHeroByBattlePos(int pos) {
  const HeroList found =
      select(heroes(), [&](const HeroRecord& hero) { return pos > 0 && hero.pos == pos; });
  return found.empty() ? nullptr : found.front();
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
const HeroRecord* getHightestPowerHero() {
  const HeroList fighting = getFightHeros();
  const auto found = std::ranges::max_element(fighting, {}, &HeroRecord::sword);
  return found == fighting.end() ? nullptr : *found;
}
const HeroRecord* getLowestPowerHero() {
  const HeroList fighting = getFightHeros();
  const auto found = std::ranges::min_element(fighting, {}, &HeroRecord::sword);
  return found == fighting.end() ? nullptr : *found;
}
bool isFightHerosFull() {
  return static_cast<int>(getFightHeros().size()) >=
         StaticDataManager::getBattleNumByUserLevel(getUserLevel());
}

bool getHeroHasYuanFenById(const WireId& viewed, std::span<const int> partnerPictures) {
  if (partnerPictures.empty()) return false;
  if (const HeroRecord* hero = viewed ? getHeroById(viewed) : nullptr; hero && !hero->isFighting())
    return false;
  const HeroList fighting = getFightHeros();
  return std::ranges::all_of(partnerPictures, [&](int picture) {
    return std::ranges::any_of(fighting,
                               [&](const auto* hero) { return hero->row().imgId == picture; });
  });
}

HeroList getHeroListOverTwenty() {
  return select(heroes(), [](const HeroRecord& hero) { return hero.level >= 20; });
}
HeroList getGhostSameHeros(const HeroRecord& of) {
  return select(heroes(), [&](const HeroRecord& hero) {
    return hero.row().heroId == of.row().heroId && hero.userHeroId != of.userHeroId &&
           !hero.isFighting() && !hero.locked;
  });
}
HeroList getSellHeroList() {
  HeroList list = getUnFightHeros();
  HeroListSorter::PriceAsc(list);
  return list;
}

std::vector<bool> checkCanUpStar(const std::vector<HeroRecord>& drawn) {
  std::set<HeroRowId> known;
  for (const HeroRecord& hero : heroes()) known.insert(hero.systemHeroId);
  std::vector<bool> can;
  for (const HeroRecord& hero : drawn)
    can.push_back(hero.star >= 4 && known.contains(hero.systemHeroId));
  return can;
}

int getHeroBagNum() {
  return static_cast<int>(heroes().size());
}
bool isReachHeroBagLimit() {
  return getUserInfo().heroBagLimit <= getHeroBagNum();
}

}  // namespace DataManager
}  // namespace client
