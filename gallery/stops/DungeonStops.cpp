/*
 * Registers the stops for the resource dungeons, from the overview to stages, stars and reward
 * boxes. Each stop sets the player's level, sends a notice and may bring prepared server answers,
 * so one notice can serve several pictures.
 */
#include "client/events/ResourcePassEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

constexpr int veteran = 60, halfWay = 38;

// As a player of that level sees it.
std::function<void()> seen(int level, const Notice& notice) {
  return [level, notice] {
    DataManager::sections::user().level = level;
    notice.send();
  };
}

}  // namespace

void DungeonStops(Stops& tour) {
  const auto dialog = [&](const char* view, const char* picture, const Notice& notice,
                          std::map<std::string, Json> says = {}, int level = veteran) {
    tour.inTown.push_back({.view = view,
                           .type = ViewType::dialog,
                           .open = seen(level, notice),
                           .picture = picture,
                           .says = std::move(says)});
  };
  // stages(2, {5, 3, 2}) lists stages 1 and 2 under "jd", and stages 1 to 3 with 5, 3 and 2 stars
  // under "bo". The two lists are independent, and stage numbers start at 1, hence the - 1 in the
  // index.
  const auto stages = [](int won, std::vector<int> stars) {
    Json map{{"jd", Json::array()}, {"bo", Json::array()}};
    for (int stage = 1; stage <= won; ++stage) map["jd"].push_back({{"g", stage}});
    for (int stage = 1; stage <= std::ssize(stars); ++stage)
      map["bo"].push_back({{"g", stage}, {"ss", stars[static_cast<std::size_t>(stage) - 1]}});
    return std::map<std::string, Json>{{"Resource.showJd", map}};
  };
  const auto begun =
      Json{{"view", {{"gk", Json::array({2})}, {"num", 2}, {"numMax", 2}}}, {"p", 50}};

  dialog("ResourcePassView", "dungeons", Events::ResourcePass_Controller_ResourcePassView_Show);
  dialog("ChoseDifficultyView", "dungeon_difficulties",
         {Events::ResourcePass_Controller_ChoseDifficultView_Show, {3}});
  dialog("ChoseDifficultyView", "dungeon_difficulties_begun",
         {Events::ResourcePass_Controller_ChoseDifficultView_Show, {1}}, {{"Resource.show", begun}},
         halfWay);
  // Shared by three stops; only the answer to "Resource.showJd" changes, and the first has none.
  const Notice map{Events::ResourcePass_Controller_PassMapView_Show, {1, 4}};
  dialog("PassMapView", "dungeon_stages_new", map);
  dialog("PassMapView", "dungeon_stages", map, stages(2, {5, 3, 2}));
  dialog("PassMapView", "dungeon_stages_won", map, stages(5, {5, 5, 5, 5, 5}));
  const Notice stars{Events::ResourcePass_Controller_PassStarView_Show, {1, 4, 5}};
  dialog("PassStarView", "dungeon_star", stars, {{"Resource.startShow", {{"v", 1}}}});
  dialog("PassStarView", "dungeon_five_stars", stars, {{"Resource.startShow", {{"v", 5}}}});
  dialog("AwardBoxView", "dungeon_box",
         {Events::ResourcePass_Controller_AwardBoxView_Show, {{2, 4}, false}});
  dialog("AwardBoxView", "dungeon_box_won",
         {Events::ResourcePass_Controller_AwardBoxView_Show, {{3, 4}, true}});
}

}  // namespace gallery
