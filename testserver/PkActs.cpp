#include <algorithm>

#include "client/events/PkRequests.h"
#include "client/store/Ladder.h"
#include "client/store/OpenLevels.h"
#include "client/tables/StaticData.h"
#include "testserver/Deeds.h"
#include "testserver/Ladder.h"
#include "testserver/PlayerDetail.h"

namespace testserver {
namespace {

using client::FightResultRecord;
using client::WireId;

constexpr int offered = 5;
constexpr int noSuchRival = 2002;
constexpr int shownPlaces = 50;

struct Challenges {
  static constexpr const char* key = "ladderChallenges";
  int fought = 0;
  int bought = 0;

  int price() const { return 20 * (bought + 1); }
};
void fields(client::Fields& field, Challenges& today) {
  field("fought", today.fought);
  field("bought", today.bought);
}

const client::StaticVipLevelRecord& rightsOf(const Player& player) {
  return client::StaticDataManager::getVipByLevel(player.user.vipLevel);
}
int challengesLeft(Player& player) {
  const auto& today = player.today<Challenges>();
  return std::max(0, rightsOf(player).pkLimit + today.bought - today.fought);
}

// More for a place near the top.
int prestigeAt(int place) { return std::max(8, 40 - place); }
// A new best place is paid by how far the player has risen.
int ingotsFor(int before, int now) { return before > now ? 5 * (before - now) : 0; }

Json rowOf(const Player& player, int place) {
  const client::HeroRecord* leader = leaderOf(player);
  return client::writeRecord(client::PkPlayerRecord{.nickname = player.user.username,
                                                    .level = player.user.level,
                                                    .playerId = player.user.playerId,
                                                    .totalRank = place,
                                                    .vipLevel = player.user.vipLevel,
                                                    .imgId = faceOf(player),
                                                    .color = leader ? leader->row().color : 0,
                                                    .strength = player.power()});
}

class Rivals {
 public:
  explicit Rivals(TestServer& on) : on_(on), ladder_(on) {}

  Ladder& ladder() { return ladder_; }

  Json standing(Player& player) {
    const int place = ladder_.join(player);
    const auto& today = player.today<Challenges>();
    return {{"pkt", challengesLeft(player)},
            {"fr", player.part<LadderStanding>().best},
            {"rk", place},
            {"sc", player.user.prestige},
            {"grk", 0},
            {"bpkt", today.bought},
            {"bpktm", today.price()},
            {"grep", prestigeAt(place)}};
  }

  // From just above the player to some fifth above him; near the top those below as well.
  Json offer(Player& player) {
    const int own = ladder_.join(player);
    Json rows = Json::array();
    std::vector<int> places;
    const int stride = std::max(1, own / 20);
    for (int i = 1; i <= offered && own - i * stride >= 1; ++i)
      places.push_back(own - i * stride - (i > 1 ? on_.random().whole(0, stride - 1) : 0));
    for (int below = own + 1; std::ssize(places) < offered && below <= ladder_.size(); ++below)
      places.push_back(below);
    for (const int place : places)
      if (place >= 1) rows.push_back(rowOf(ladder_.at(place), place));
    return rows;
  }

  Json best() {
    Json rows = Json::array();
    for (int place = 1; place <= std::min(shownPlaces, ladder_.size()); ++place)
      rows.push_back(rowOf(ladder_.at(place), place));
    return rows;
  }

 private:
  TestServer& on_;
  Ladder ladder_;
};

}  // namespace

void PkActs(TestServer& on) {
  const auto rivals = std::make_shared<Rivals>(on);
  on.whenTimePasses([rivals] { rivals->ladder().passTime(); });
  const auto tellStanding = [rivals](Player& player, Json& dt) {
    if (player.user.level >= client::Config::pkMinLevel) dt["pkif"] = rivals->standing(player);
  };
  on.atLogin(tellStanding);
  on.atMidnight(tellStanding);
  on.act("Pk.enter", [rivals](Player& player) -> Json {
    return {{"upi", rivals->standing(player)}, {"ps", rivals->offer(player)}};
  });
  on.act("Pk.replace", [rivals](Player& player) -> Json {
    player.pay({.copper = client::newRivalsPrice});
    return {{"ps", rivals->offer(player)}};
  });
  on.act("Pk.loadRank", [rivals](Player&) -> Json { return {{"ps", rivals->best()}}; });
  on.act("Pk.userDetail", [&on](Player& player, const Json& ask) -> client::PlayerDetailRecord {
    const Player* found = engine::json::has(ask, "un")
                              ? on.findByName(engine::json::text(ask, "un"))
                              : on.find(WireId(engine::json::at(ask, "pid")));
    player.must(found, Code::gone);
    return detailOf(*found);
  });
  on.act("Pk.buyNum", [](Player& player) {
    auto& today = player.today<Challenges>();
    player.must(today.bought < rightsOf(player).pkBuyTimes, client::BuyChallenge::noneLeft);
    player.pay({.ingots = today.price()});
    ++today.bought;
  });

  on.battlefield().kinds[client::FightKind::pkFight] = {
      .meet = [&on, rivals](Player& player, const Json& asked) -> Encounter {
        const Player* rival = on.find(WireId(engine::json::at(asked, "pa")));
        player.must(rival && rival != &player && rivals->ladder().placeOf(*rival) > 0, noSuchRival);
        player.must(challengesLeft(player) > 0, Code::usedUp);
        ++player.today<Challenges>().fought;
        did(player, Deed::ladderFight);
        return {.attackers = heroesSent(player, asked),
                .defenders = teamOf(*rival),
                .defender = rival->user.username};
      },
      .settle =
          [&on, rivals](Player& player, const Json& asked, const Outcome&,
                        FightResultRecord& answer) {
            Player& rival = *on.find(WireId(engine::json::at(asked, "pa")));
            const int before = rivals->ladder().join(player);
            const int best = player.part<LadderStanding>().best;
            const int prestige = answer.won() ? prestigeAt(before) : client::prestigeOfLoss;
            if (answer.won()) rivals->ladder().exchange(player, rival);
            const int now = rivals->ladder().placeOf(player);
            const int ingots = best ? ingotsFor(best, now) : 0;
            player.user.prestige += prestige;
            player.user.gold += ingots;
            answer.pkTimes = challengesLeft(player);
            answer.dropList =
                client::Drop{.gold = ingots, .prestige = prestige, .ladderRankBefore = before};
          }};
}

}  // namespace testserver
