#pragma once

#include <vector>

#include "client/store/Campaign.h"
#include "engine/base/Random.h"
#include "testserver/Player.h"

// How far a player has come in the campaign. Only what he has won is kept; what is open follows.
namespace testserver {

struct ChapterProgress {
  client::ChapterId id;
  bool passed = false;
  client::ChestState firstChest = client::ChestState::locked;
  client::ChestState lastChest = client::ChestState::locked;
  std::vector<client::ForcesGroupProgressRecord> stages;  // those that he has fought
};
void fields(client::Fields& field, ChapterProgress& chapter);

class CampaignRoad {
 public:
  using Stage = client::StaticForcesGroupRecord;
  using StageProgress = client::ForcesGroupProgressRecord;

  static constexpr const char* key = "campaign";

  std::vector<ChapterProgress> chapters;

  // What there is to know of a stage: attempts of this day, stars.
  StageProgress of(client::StageId stage) const;
  bool isWon(client::StageId stage) const { return of(stage).star > 0; }
  bool isOpen(client::StageId stage) const;

  // The newest stage of its kind that may be fought, and whether it has been won. A harder chapter
  // opens when its gentle side and the harder one before it have been passed.
  client::CampaignFront front(client::SceneType type) const;
  // The first stage of the next harder chapter, which clients show locked; none after the last.
  client::StageId nextHarder() const;

  void win(client::StageId stage, int stars);
  // So many chapters from the first one on, with all their stars and one chest fetched.
  void winChapters(client::SceneType type, std::size_t count);
  void beginDay();                        // all attempts are there again,
  void beginAnew(client::StageId stage);  // or those of one stage

 private:
  bool isPassed(client::ChapterId chapter) const;
  std::size_t harderOpen() const;  // how many harder chapters are
};

void fields(client::Fields& field, CampaignRoad& road);

// What a stage brings: all that it can to those who win it for the first time, later money and some
// of the things.
std::vector<client::ItemRef> lootOf(client::StageId stage, bool first, engine::Random& random);

// Where the player stands on this day.
CampaignRoad& campaignOf(Player& player);

}  // namespace testserver
