#pragma once

#include "client/events/ExpeditionRequests.h"
#include "client/layer/View.h"

namespace client {

// Who waits at the camp: their places, what is left of them, and one of them at a time in full.
class EnemyTeamView : public View {
 public:
  EnemyTeamView();
  void update(int exId, const MonsterEmbattleRecord& enemy);

 protected:
  void initUI() override;

 private:
  void showPlaces(const std::vector<HeroRecord>& heroes);
  void showHero(const HeroRecord& hero);
};

}  // namespace client
