#include "testserver/CampaignRoad.h"
#include "testserver/TestServer.h"

namespace testserver {

void SceneActs(TestServer& on) {
  on.atLogin([](Player& player, Json& dt) {
    const CampaignRoad& road = campaignOf(player);
    const client::CampaignFront gentle = road.front(client::SceneType::normal);
    const client::CampaignFront harder = road.front(client::SceneType::elite);
    dt["fid"] = gentle.groupIdMax.value;
    dt["adf"] = int(gentle.won);
    dt["efid"] = harder.groupIdMax.value;
    dt["eadf"] = int(harder.won);
    dt["sefid"] = road.nextHarder().value;
  });
  on.act("Scene.loadScenes", [](Player& player) -> CampaignRoad { return campaignOf(player); });
}

}  // namespace testserver
