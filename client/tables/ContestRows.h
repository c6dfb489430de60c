#pragma once

#include <string>
#include <vector>

#include "client/tables/Cells.h"
#include "client/tables/Ids.h"

// Dungeons, contests and catalogues.
namespace client {

// A stage of a resource dungeon at one difficulty and number of stars.
struct StaticResourcePassRecord {
  int mapId = 0;
  int dif = 0;
  int pass = 0;
  int starNum = 0;
  int forceId = 0;  // known to the server alone
  int power = 0;    // level that opens it
  ItemRef toolInfo;
  std::string box;
  std::vector<ItemRef> boxInfo;  // the last one is empty
};
template <class Visitor>
void columns(Visitor& cell, StaticResourcePassRecord& row) {
  cell("mapId", row.mapId);
  cell("dif", row.dif);
  cell("gk", row.pass);
  cell("startNum", row.starNum);
  cell("npc", row.forceId);
  cell("power", row.power);
  std::string gift;
  cell("gift", gift);
  row.toolInfo = idFirst(gift);
  cell("box", row.box);
  row.boxInfo = everyEntry(row.box);
}
inline int keyOf(const StaticResourcePassRecord& row) { return row.mapId; }

struct StaticExpeditionBoxRecord {
  int index = 0;
  std::vector<ItemRef> boxInfo;
};
template <class Visitor>
void columns(Visitor& cell, StaticExpeditionBoxRecord& row) {
  cell("indx", row.index);
  cell("gift", row.boxInfo);
}
inline int keyOf(const StaticExpeditionBoxRecord& row) { return row.index; }

struct StaticPkRankScoreRecord {
  int rank = 0;
  int giftYb = 0;  // ingots
  int giftScore = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticPkRankScoreRecord& row) {
  cell("rank", row.rank);
  cell("giftYb", row.giftYb);
  cell("giftScore", row.giftScore);
}
inline int keyOf(const StaticPkRankScoreRecord& row) { return row.rank; }

struct StaticContestRewardRecord {
  int rewardId = 0;
  std::string title;
  std::string description;
};
template <class Visitor>
void columns(Visitor& cell, StaticContestRewardRecord& row) {
  cell("rewardId", row.rewardId);
  cell("title", row.title);
  cell("description", row.description);
}
inline int keyOf(const StaticContestRewardRecord& row) { return row.rewardId; }

enum class BookType { heroes = 0, equipment = 1, gems = 2 };

struct StaticBookRecord {
  int id = 0;
  BookType bookType = BookType::heroes;
  int systemId = 0;  // a character, a family of equipment or a gem
  int page = 0;
  std::string desc1, desc2;
  std::string name;
  int career = 0;
  int star = 0;
  int image = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticBookRecord& row) {
  cell("initId", row.id);
  cell("listId", row.bookType);
  cell("goodId", row.systemId);
  cell("goodType", row.page);
  cell("goodDescribe", row.desc1);
  const auto bar = row.desc1.find('|');
  if (bar != std::string::npos) {
    row.desc2 = row.desc1.substr(bar + 1);
    row.desc1.resize(bar);
  }
  cell("goodName", row.name);
  cell("goodCareer", row.career);
  cell("star", row.star);
  cell("cardId", row.image);
}
inline int keyOf(const StaticBookRecord& row) { return static_cast<int>(row.bookType); }

// One hero of a recommended line-up.
struct StaticBestTeamRecord {
  int teamId = 0;
  HeroRowId id;
  int type = 0;
  int star = 0;
  int pos = 0;
  std::string heroName;
  std::string advantage;
  std::string justEquip;
  std::string feature;
  std::string modelId;
};
template <class Visitor>
void columns(Visitor& cell, StaticBestTeamRecord& row) {
  cell("labelId", row.teamId);
  cell("heroId", row.id);
  cell("type", row.type);
  cell("star", row.star);
  cell("pos", row.pos);
  cell("heroName", row.heroName);
  cell("deviation", row.advantage);
  cell("reEquip", row.justEquip);
  cell("feature", row.feature);
  cell("boneName", row.modelId);
}
inline int keyOf(const StaticBestTeamRecord& row) { return row.teamId; }

// Points for beating a player of that rank.
struct RankScoreRecord {
  int rank = 0;
  int score = 0;
};
template <class Visitor>
void columns(Visitor& cell, RankScoreRecord& row) {
  cell("rank", row.rank);
  cell("score", row.score);
}
inline int keyOf(const RankScoreRecord& row) { return row.rank; }

}  // namespace client
