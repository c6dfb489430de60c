#pragma once

#include <vector>

#include "client/store/Campaign.h"

// How far a player has come in the campaign. Only what he has won is kept; what is open follows.
namespace testserver {

struct ChapterProgress {
  client::ChapterId id;
  bool passed = false;
  client::ChestState firstChest = client::ChestState::locked;
  client::ChestState lastChest = client::ChestState::locked;
  std::vector<client::ForcesGroupProgressRecord> stages;  // those that he has fought
};
template <class Visitor>
void fields(Visitor& field, ChapterProgress& chapter) {
  field("sid", chapter.id);
  field("pf", chapter.passed);
  field("st1", chapter.firstChest);
  field("st3", chapter.lastChest);
  field("fsl", chapter.stages);
}

class CampaignRoad {
 public:
  using Stage = client::StaticForcesGroupRecord;
  using StageProgress = client::ForcesGroupProgressRecord;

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
  void beginDay();  // all attempts are there again

 private:
  bool isPassed(client::ChapterId chapter) const;
  std::size_t harderOpen() const;  // how many harder chapters are
};

}  // namespace testserver
