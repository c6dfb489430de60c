#include <fmt/format.h>

#include <algorithm>

#include "client/events/DuelRules.h"
#include "client/events/PKRankRequests.h"
#include "client/store/DuelArena.h"
#include "testserver/Deeds.h"
#include "testserver/PlayerDetail.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::DuelGoal;
using client::duelGoals;
using client::FightResultRecord;
using client::WireId;

constexpr int duelsADay = 10;
constexpr int notHisOpponent = 2002;  // "Battle.fight"
constexpr int nobodyElse = 2001;      // "Arena.refresh"
constexpr std::ptrdiff_t alike = 4;   // an opponent is one of so many who come closest
constexpr std::size_t shownPlaces = 50;

// A day in the duel arena.
struct Duels {
  static constexpr const char* key = "duels";
  int fought = 0;
  int bought = 0;
  int streak = 0, longest = 0, won = 0;
  std::vector<int> claimed;    // goals
  std::vector<WireId> beaten;  // players
  WireId opponent;             // who stands there now
  std::vector<client::PKRankHistoryRecord> history;

  int left() const { return std::max(0, duelsADay + bought - fought); }
  bool reached(const DuelGoal& goal) const {
    return longest >= goal.wins || (&goal == &duelGoals.back() && won >= goal.wins);
  }
  bool waits(const DuelGoal& goal) const {
    return reached(goal) && !std::ranges::count(claimed, goal.wins);
  }
};
void fields(client::Fields& field, Duels& duels) {
  field("fought", duels.fought);
  field("bought", duels.bought);
  field("streak", duels.streak);
  field("longest", duels.longest);
  field("won", duels.won);
  field("claimed", duels.claimed);
  field("beaten", duels.beaten);
  field("opponent", duels.opponent);
  field("history", duels.history);
}

// The longest streak that he has ever had.
struct DuelFame {
  static constexpr const char* key = "duelFame";
  int streak = 0;
};
void fields(client::Fields& field, DuelFame& fame) { field("streak", fame.streak); }

class DuelArena {
 public:
  explicit DuelArena(TestServer& on) : on_(on) {}

  Json enter(Player& player) {
    Json dt = state(player);
    dt["pls"] = offer(player);
    if (dt["pls"].empty()) throw Refused{client::DuelCode::nobodyLeft, dt};
    return dt;
  }

  // Whoever has no opponent gets one.
  Json offer(Player& player) {
    auto& duels = player.today<Duels>();
    const Player* opponent = duels.opponent ? on_.find(duels.opponent) : nullptr;
    if (!opponent) {
      duels.opponent = findOpponent(player);
      if (!duels.opponent) return Json::array();
      opponent = on_.find(duels.opponent);
    }
    return Json::array(
        {client::writeRecord(client::PKRankOpponentRecord{.userId = opponent->user.playerId,
                                                          .userImgId = faceOf(*opponent),
                                                          .userName = opponent->user.username,
                                                          .level = opponent->user.level,
                                                          .playerId = opponent->user.playerId,
                                                          .strength = opponent->power()})});
  }

  void refresh(Player& player) {
    player.pay({.ingots = client::otherOpponentPrice});
    const WireId other = findOpponent(player);
    player.must(static_cast<bool>(other), nobodyElse);
    player.today<Duels>().opponent = other;
  }

  Encounter meet(Player& player, const Json& asked) {
    auto& duels = player.today<Duels>();
    const WireId wanted(engine::json::at(asked, "pa"));
    player.must(wanted && wanted == duels.opponent, notHisOpponent);
    player.must(duels.left() > 0, Code::usedUp);
    ++duels.fought;
    did(player, Deed::duel);
    const Player& opponent = *on_.find(wanted);
    return {.attackers = heroesSent(player, asked),
            .defenders = teamOf(opponent),
            .defender = opponent.user.username};
  }

  void settle(Player& player, FightResultRecord& answer) {
    auto& duels = player.today<Duels>();
    Player& opponent = *on_.find(duels.opponent);
    std::array<bool, duelGoals.size()> before{};
    std::ranges::transform(duelGoals, before.begin(),
                           [&](const DuelGoal& goal) { return duels.reached(goal); });
    record(player, opponent, answer.won());
    if (answer.won()) {
      player.user.soul += client::soulPowerOfVictory;
      duels.longest = std::max(duels.longest, ++duels.streak);
      ++duels.won;
      int& fame = player.part<DuelFame>().streak;
      fame = std::max(fame, duels.longest);
      duels.beaten.push_back(duels.opponent);
      duels.opponent = {};
      answer.playerList = client::readList<client::PKRankOpponentRecord>(offer(player));
    } else {
      duels.streak = 0;
    }
    answer.userPKRank = standing(duels);
    const auto told = [&](int goal) {
      return before.at(static_cast<std::size_t>(goal)) ? "1" : "0";
    };
    answer.isAward3 = told(0);
    answer.isAward5 = told(1);
    answer.isAward8 = told(2);
  }

  Json ranking(const Player& player) {
    struct Famous {
      const Player* who;
      int streak;
    };
    std::vector<Famous> all;
    on_.neighbours();
    for (const auto& [id, one] : on_.players())
      if (const int streak = fameOf(id, one); one.created && streak) all.push_back({&one, streak});
    std::ranges::stable_sort(all, std::greater(), &Famous::streak);
    Json rows = Json::array();
    int own = 0;
    for (std::size_t place = 1; place <= all.size(); ++place) {
      const auto& [who, streak] = all[place - 1];
      if (who == &player) own = static_cast<int>(place);
      if (place > shownPlaces) continue;
      const client::HeroRecord* leader = leaderOf(*who);
      rows.push_back(client::writeRecord(client::PKRankRankingRecord{
          .rank = static_cast<int>(place),
          .userName = who->user.username,
          .winCount = streak,
          .systemHeroId = leader ? leader->systemHeroId : client::HeroRowId(),
          .level = who->user.level}));
    }
    return {{"srls", rows}, {"rk", own}, {"sc", player.part<DuelFame>().streak}};
  }

 private:
  static client::UserPKRankRecord standing(const Duels& duels) {
    return {.pkNum = duels.left(),
            .maxWinCount = duels.longest,
            .winCount = duels.streak,
            .needGold = static_cast<int>(client::duelPrice(duels.bought)),
            .totalWin = duels.won};
  }

  static Json state(Player& player) {
    const auto& duels = player.today<Duels>();
    Json gifts = Json::array(), waiting = Json::array();
    for (const DuelGoal& goal : duelGoals) {
      gifts.push_back({{"wc", goal.wins}, {"gid", goal.gift.value}});
      waiting.push_back({{"c", goal.wins}, {"n", duels.waits(goal) ? 1 : 0}});
    }
    waiting.push_back({{"c", -1}, {"n", 0}});  // a tier that brings nothing
    return {{"uaf", client::writeRecord(standing(duels))},
            {"wls", gifts},
            {"bo", waiting},
            {"rid", 0},
            {"bn", duels.bought}};
  }

  // Whom the player has neither beaten today nor before him now.
  WireId findOpponent(Player& player) {
    const auto& duels = player.today<Duels>();
    std::vector<std::pair<std::int64_t, WireId>> others;
    const std::int64_t own = player.power();
    on_.neighbours();
    for (const auto& [id, one] : on_.players()) {
      const WireId& who = one.user.playerId;
      if (one.created && who != player.user.playerId && who != duels.opponent && one.power() > 0 &&
          !std::ranges::count(duels.beaten, who))
        others.emplace_back(std::abs(worthInFights(id, one) - own), who);
    }
    if (others.empty()) return {};
    const auto some = std::min(alike, std::ssize(others));
    std::ranges::partial_sort(others, others.begin() + some);
    return others[static_cast<std::size_t>(on_.random().whole(0, static_cast<int>(some) - 1))]
        .second;
  }

  // Both find it among their fights of the day.
  void record(Player& player, Player& opponent, bool won) {
    const engine::LocalTime time = on_.clock().local(on_.now());
    const std::string at = fmt::format("{:02}:{:02}", time.hour, time.minute);
    player.today<Duels>().history.push_back({at, opponent.user.username, true, won ? 1 : 0});
    opponent.today<Duels>().history.push_back({at, player.user.username, false, won ? 0 : 1});
  }

  // Neighbours have theirs from long ago.
  static int fameOf(const std::string& id, const Player& player) {
    if (!TestServer::isNeighbour(id)) return player.part<DuelFame>().streak;
    return player.user.level / 5 + player.user.username.size() % 3;
  }

  TestServer& on_;
};

}  // namespace

void DuelActs(TestServer& on) {
  const auto arena = std::make_shared<DuelArena>(on);
  on.act("Arena.enter", [arena](Player& player) { return arena->enter(player); });
  on.act("Arena.refresh", [arena](Player& player) -> Json {
    arena->refresh(player);
    return {{"pls", arena->offer(player)}};
  });
  on.act("Arena.buyNum", [](Player& player) -> Json {
    auto& duels = player.today<Duels>();
    player.pay({.ingots = client::duelPrice(duels.bought)});
    ++duels.bought;
    return {{"num", duels.left()}};
  });
  on.act("Arena.getGift", [](Player& player, const client::ClaimDuelGift& ask) {
    auto& duels = player.today<Duels>();
    const auto goal = std::ranges::find(duelGoals, ask.winCount, &DuelGoal::wins);
    player.must(goal != duelGoals.end() && duels.waits(*goal), Code::gone);
    duels.claimed.push_back(goal->wins);
    player.give(giftOf(*goal));
  });
  on.act("Arena.pkRecord", [](Player& player) -> Json {
    Json lines = Json::array();
    for (const auto& fight : player.today<Duels>().history)
      lines.push_back(client::writeRecord(fight));
    return {{"prl", lines}};
  });
  on.act("Arena.scoreRank", [arena](Player& player) { return arena->ranking(player); });

  on.battlefield().kinds[client::FightKind::PKRankFight] = {
      .meet = [arena](Player& player, const Json& asked) { return arena->meet(player, asked); },
      .settle = [arena](Player& player, const Json&, const Outcome&,
                        FightResultRecord& answer) { arena->settle(player, answer); }};
}

}  // namespace testserver
