#include "testserver/Tournament.h"
#include "testserver/TournamentPast.h"

namespace testserver {

void TournamentActs(TestServer& on) {
  const auto tournament = std::make_shared<Tournament>(on);
  on.whenTimePasses([tournament] { tournament->passTime(); });

  on.act("Contest.enter", [tournament](Player& player) { tournament->enter(player); });
  on.act("Contest.reg", [tournament](Player& player) { tournament->signUp(player); });
  on.act("Contest.endCoolTime", [tournament](Player& player) { tournament->endCoolDown(player); });
  on.act("Contest.bet", [tournament](Player& player, const Json& ask) {
    tournament->bet(player, engine::json::small(ask, "ind"));
  });
  on.act("Contest.getReport", [tournament](Player& player, const Json& ask) {
    constexpr int ofOthers = 2;
    player.pushLater("Contest.pushBattle", engine::json::small(ask, "tp") == ofOthers
                                               ? tournament->report(engine::json::text(ask, "aun"),
                                                                    engine::json::text(ask, "dun"))
                                               : tournament->report(player));
  });
  on.act("Contest.getHistorys", [](Player& player) -> Json {
    return {{"ls", client::writeRecord(player.part<TournamentPast>().fights)}};
  });
}

}  // namespace testserver
