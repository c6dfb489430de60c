#include "testserver/CampaignRoad.h"
#include "testserver/Entry.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace testserver {
namespace {

namespace data = client::StaticDataManager;
using client::ChestState;
using client::SceneType;

std::vector<const client::StaticForcesGroupRecord*> stagesOf(client::ChapterId chapter) {
  auto stages = data::getForcesGroupListBySceneId(chapter);
  std::ranges::sort(stages, {}, &client::StaticForcesGroupRecord::groupId);
  return stages;
}

// Forgotten at midnight.
struct CampaignDay {
  static constexpr const char* key = "campaign";
  bool hasBegun = false;
};
void fields(client::Fields& field, CampaignDay& day) { field("hasBegun", day.hasBegun); }

}  // namespace

std::vector<client::ItemRef> lootOf(client::StageId stage, bool first, engine::Random& random) {
  constexpr double chanceOfThings = .8;
  std::vector<client::ItemRef> loot;
  for (const auto* row : data::getForcesDrop(stage)) {
    const bool isMoney = row->toolId == static_cast<int>(row->toolType);
    if (first || isMoney || random.real() < chanceOfThings) loot.push_back(row->item());
  }
  return loot;
}

CampaignRoad& campaignOf(Player& player) {
  auto& road = player.part<CampaignRoad>();
  if (!std::exchange(player.today<CampaignDay>().hasBegun, true)) road.beginDay();
  return road;
}

void fields(client::Fields& field, ChapterProgress& chapter) {
  field("sid", chapter.id);
  field("pf", chapter.passed);
  field("st1", chapter.firstChest);
  field("st3", chapter.lastChest);
  field("fsl", chapter.stages);
}
void fields(client::Fields& field, CampaignRoad& road) { field("us", road.chapters); }

CampaignRoad::StageProgress CampaignRoad::of(client::StageId stage) const {
  for (const ChapterProgress& chapter : chapters)
    for (const StageProgress& known : chapter.stages)
      if (known.forcesGroupId == stage) return known;
  return {.forcesGroupId = stage};
}

bool CampaignRoad::isPassed(client::ChapterId chapter) const {
  const auto found = std::ranges::find(chapters, chapter, &ChapterProgress::id);
  return found != chapters.end() && found->passed;
}

std::size_t CampaignRoad::harderOpen() const {
  const auto& gentle = data::getSceneList(SceneType::normal);
  const auto& harder = data::getSceneList(SceneType::elite);
  std::size_t open = 0;
  while (open < std::min(gentle.size(), harder.size()) && isPassed(gentle[open]->sceneId) &&
         (open == 0 || isPassed(harder[open - 1]->sceneId)))
    ++open;
  return open;
}

client::CampaignFront CampaignRoad::front(SceneType type) const {
  const auto& all = data::getSceneList(type);
  const std::size_t open = type == SceneType::elite ? harderOpen() : all.size();
  client::CampaignFront newest;
  for (const auto* chapter : all | std::views::take(open))
    for (const auto* stage : stagesOf(chapter->sceneId)) {
      newest = {stage->groupId, isWon(stage->groupId)};
      if (!newest.won) return newest;
    }
  return newest;
}

client::StageId CampaignRoad::nextHarder() const {
  const auto& harder = data::getSceneList(SceneType::elite);
  const std::size_t open = harderOpen();
  if (open >= harder.size()) return {};
  return stagesOf(harder[open]->sceneId).front()->groupId;
}

bool CampaignRoad::isOpen(client::StageId stage) const {
  const auto* chapter = data::getSceneById(data::getSceneId(stage));
  return chapter && stage <= front(chapter->sceneType).groupIdMax;
}

void CampaignRoad::win(client::StageId stage, int stars) {
  const client::ChapterId id = data::getSceneId(stage);
  ChapterProgress& chapter = entryOf(chapters, &ChapterProgress::id, id);
  StageProgress& progress = entryOf(chapter.stages, &StageProgress::forcesGroupId, stage);
  ++progress.times;
  progress.star = std::max(progress.star, stars);

  const std::size_t all = data::getForcesGroupListBySceneId(id).size();
  chapter.passed = chapter.stages.size() == all;
  int earned = 0;
  for (const StageProgress& one : chapter.stages) earned += one.star;
  const auto earn = [&](ChestState& chest, std::size_t needed) {
    if (chest == ChestState::locked && chapter.passed && earned >= static_cast<int>(needed))
      chest = ChestState::claimable;
  };
  earn(chapter.firstChest, all);
  earn(chapter.lastChest, 3 * all);
}

void CampaignRoad::winChapters(SceneType type, std::size_t count) {
  for (const auto* chapter : data::getSceneList(type) | std::views::take(count)) {
    for (const auto* stage : stagesOf(chapter->sceneId)) win(stage->groupId, 3);
    chapters.back().firstChest = ChestState::claimed;
  }
}

void CampaignRoad::beginAnew(client::StageId stage) {
  for (ChapterProgress& chapter : chapters)
    for (StageProgress& known : chapter.stages)
      if (known.forcesGroupId == stage) known.times = 0;
}

void CampaignRoad::beginDay() {
  for (ChapterProgress& chapter : chapters)
    for (StageProgress& stage : chapter.stages) stage.times = 0;
}

}  // namespace testserver
