#include "client/tables/StaticData.h"
#include "testserver/TestServer.h"

namespace testserver {

void TestServer::leadThrough(Player& player, client::SceneType type, std::size_t chapters) {
  client::StageId& front = type == client::SceneType::elite ? player.eliteStage : player.stage;
  for (const auto* chapter : client::StaticDataManager::getSceneList(type)) {
    const auto& stages = client::StaticDataManager::getForcesGroupListBySceneId(chapter->sceneId);
    if (stages.empty()) continue;
    front = stages.back()->groupId;  // a chapter's first stage stands last
    if (chapters-- == 0) return;
    front = stages.front()->groupId;
    Json won = Json::array();
    for (const auto* stage : stages)
      won.push_back({{"fid", stage->groupId.value}, {"ts", 0}, {"ps", 3}});
    constexpr int claimable = 1, claimed = 2;
    player.chapters.push_back({{"sid", chapter->sceneId.value},
                               {"pf", 1},
                               {"st1", claimed},
                               {"st3", claimable},
                               {"fsl", std::move(won)}});
  }
}

void SceneActs(TestServer& on) {
  on.atLogin([](Player& player, Json& dt) {
    dt["fid"] = player.stage.value;
    dt["adf"] = 0;
    dt["efid"] = player.eliteStage.value;
    dt["eadf"] = 0;
  });
  on.act("Scene.loadScenes", [](Player& player) -> Json { return {{"us", player.chapters}}; });
}

}  // namespace testserver
