#include "testserver/Deeds.h"

#include <algorithm>

#include "client/tables/StaticData.h"
#include "testserver/Entry.h"

namespace testserver {
namespace {

struct Deeds {
  static constexpr const char* key = "deeds";
  struct Count {
    Deed deed = Deed::level;
    int times = 0;
  };
  std::vector<Count> done;

  int& of(Deed deed) { return entryOf(done, &Count::deed, deed).times; }
};
void fields(client::Fields& field, Deeds::Count& count) {
  field("deed", count.deed);
  field("times", count.times);
}
void fields(client::Fields& field, Deeds& deeds) { field("done", deeds.done); }

}  // namespace

Deed deedIn(client::StageId stage) {
  const auto* chapter =
      client::StaticDataManager::getSceneById(client::StaticDataManager::getSceneId(stage));
  return chapter && chapter->sceneType == client::SceneType::elite ? Deed::eliteStage : Deed::stage;
}

void did(Player& player, Deed deed, int times) {
  player.today<Deeds>().of(deed) += times;
  player.part<Deeds>().of(deed) += times;
}

std::vector<int> Told::news(std::vector<int> now) {
  std::vector<int> fresh = now;
  std::erase_if(fresh, [this](int id) { return std::ranges::find(ids, id) != ids.end(); });
  ids = std::move(now);
  return fresh;
}
void fields(client::Fields& field, Told& told) { field("ids", told.ids); }

int timesToday(Player& player, Deed deed) { return player.today<Deeds>().of(deed); }
int timesEver(Player& player, Deed deed) {
  return deed == Deed::level ? player.user.level : player.part<Deeds>().of(deed);
}

}  // namespace testserver
