#pragma once

#include <optional>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Record.h"
#include "client/tables/StaticData.h"

// The daily tournament.
namespace client {

struct ContestRankRecord {
  std::string username;
  int rank = 0;
  int vipLevel = 0;
  int userLevel = 0;
  HeroRecord userHero;
};
void fields(Fields& field, ContestRankRecord& row);

struct ContestRewardRecord {
  struct Round {
    int reward = 0;
    int id = 0;
    int flag = 0;  // how far it is from being claimed
    std::vector<ItemRef> toolList;
  };
  int lunshu = 0;           // rounds
  std::int64_t jieshu = 0;  // the end
  std::int64_t cd = 0;
  std::vector<Round> rewardList;
};
template <class Visitor>
void fields(Visitor& field, ContestRewardRecord::Round& round) {
  field("ro", round.reward);
  field("id", round.id);
  field("flag", round.flag);
  field("tls", round.toolList);
}
void fields(Fields& field, ContestRewardRecord& reward);

struct ContestUserInfo {
  std::string nickname;
  WireId playerId;
  int level = 0;
  std::vector<HeroRecord> heroes;

  HeroList heroList() const { return shownHeroes(heroes); }
};
void fields(Fields& field, ContestUserInfo& player);

struct ArenaTip {
  int type = 0;
  std::string msg;
};
void fields(Fields& field, ArenaTip& tip);

struct TournamentState {
  std::optional<ArenaTip> tip;  // to be shown once
};

namespace DataTranslater {
std::vector<ContestRankRecord> tranContestRank(const Json& sent);
ContestRewardRecord tranContestReward(const Json& sent);
ContestUserInfo tranContestUserInfo(const Json& sent);
}  // namespace DataTranslater

namespace DataManager {

namespace sections {
TournamentState& tournament();
}
void saveArenaTips(const Json& sent);
const std::optional<ArenaTip>& getArenaTips();
void checkedArenaTips();  // it has been shown

// What its places are worth, in words.
inline constexpr auto& getSystemContestRewardList = StaticDataManager::getSystemContestReward;

}  // namespace DataManager
}  // namespace client
