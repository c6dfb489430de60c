/*
 * Describes rows of JSON tables and gathers the tables in OlderTables. For a row type, columns
 * hands a visitor the name of each column together with the field it belongs to, and keyOf gives
 * the value that a row is looked up by, which several rows may share. Some tables also take a
 * function that reworks the list of rows as a whole: it numbers stages, drops hidden events or
 * gives assistants their lines. The tables share one files reference, which must outlive them.
 * Tower floors go another way, with one file each, through towerMap.
 */
#pragma once

#include <map>
#include <span>
#include <string>
#include <unordered_map>
#include <vector>

#include "client/tables/Cells.h"
#include "client/tables/Table.h"

// Tables that no screen reads any more, or none yet. An installation may bring their files; without
// one a table is empty.
namespace client {

// A floor of the tower and who guards it.
struct StaticTowerStageRecord {
  // Not a column: countStages sets it, and it stays 0 until then.
  int index = 0;  // its place in the file, from 1
  int stage = 0;
  int bossImgId = 0;
  int level = 0;
  std::string bossName;
  std::string stageDesc;

  // A boss is shown with a hero's icon: bossImgId 12 gives drawable/hero_icon/12.png.
  std::string icon() const;
};
// The strings are column names and have to match the file, while the fields may be called
// anything. A field that isn't named here, such as index, gets nothing from the file.
template <class Visitor>
void columns(Visitor& cell, StaticTowerStageRecord& row) {
  cell("stage", row.stage);
  cell("bossImgId", row.bossImgId);
  cell("level", row.level);
  cell("bossName", row.bossName);
  cell("stageDesc", row.stageDesc);
}
inline int keyOf(const StaticTowerStageRecord& row) { return row.stage; }
// Numbers the rows by their order in the list and not by stage: stages 10, 20 and 30 get 1, 2 and
// 3. To match the place in the file, it has to run before rows are sorted or removed.
void countStages(std::vector<StaticTowerStageRecord>& rows);

// The ground of a tower's floor.
struct StaticTowerMapRecord {
  // Each cell carries its own four flags, so a way between two neighbours is written down twice,
  // once from either side.
  struct Cell {
    bool left = false, right = false, top = false, bottom = false;  // one may walk on that way
    int pos = 0;
    bool empty = false;  // nothing is in the way
    int deck_id = 0;     // what is
  };

  // towerMap keeps a floor under the number it was asked for, not under this column.
  int towerMapId = 0;
  int width = 0;
  int height = 0;
  int startPos = 0;
  int endPos = 0;
  // A flat list. How many cells it holds comes from the file and not from width and height.
  std::vector<Cell> grid;
};
template <class Visitor>
void columns(Visitor& cell, StaticTowerMapRecord::Cell& ground) {
  cell("left", ground.left);
  cell("right", ground.right);
  cell("top", ground.top);
  cell("bottom", ground.bottom);
  cell("pos", ground.pos);
  cell("empty", ground.empty);
  cell("deck_id", ground.deck_id);
}
// This row needs no keyOf, since floors are kept in towerMaps_ and not in a Table.
template <class Visitor>
void columns(Visitor& cell, StaticTowerMapRecord& row) {
  cell("towerMapId", row.towerMapId);
  cell("width", row.width);
  cell("height", row.height);
  cell("startPos", row.startPos);
  cell("endPos", row.endPos);
  // The overload for Cell above describes the elements of this list.
  cell("grid", row.grid);
}

struct StaticPassiveSkillRecord {
  int skillGroupId = 0;
  int skillId = 0;
  int type = 0;
  int value = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticPassiveSkillRecord& row) {
  cell("skillGroupId", row.skillGroupId);
  cell("skillId", row.skillId);
  cell("type", row.type);
  cell("value", row.value);
}
// The key is the group and not the skill: skills 1 and 2 of group 7 are two rows that both have
// the key 7.
inline int keyOf(const StaticPassiveSkillRecord& row) { return row.skillGroupId; }

// The group of skills that a book leads to.
struct StaticSkillUpgradeRecord {
  int skillGroupId = 0;
  int upgradeSkillGroupId = 0;
  int needToolId = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticSkillUpgradeRecord& row) {
  cell("skillGroupId", row.skillGroupId);
  cell("upgradeSkillGroupId", row.upgradeSkillGroupId);
  cell("needToolId", row.needToolId);
}
// A row is found by the group before the upgrade. To follow a chain, look up upgradeSkillGroupId
// as the next key: with rows from 1 to 2 and from 2 to 3, group 1 leads to 3 in two lookups.
inline int keyOf(const StaticSkillUpgradeRecord& row) { return row.skillGroupId; }

struct StaticSkillGroupRecord {
  int skillGroupId = 0;
  int type = 0;
  int toolId = 0;
  int color = 0;
  int trainPrice = 0;
  int lockPrice = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticSkillGroupRecord& row) {
  cell("skillGroupId", row.skillGroupId);
  cell("type", row.type);
  cell("toolId", row.toolId);
  cell("color", row.color);
  cell("trainPrice", row.trainPrice);
  cell("lockPrice", row.lockPrice);
}
inline int keyOf(const StaticSkillGroupRecord& row) { return row.skillGroupId; }

// What a rebirth takes, and who comes of it.
struct StaticRegenerateFilterRecord {
  int preHeroId = 0;
  int postHeroId = 0;
  int pillNum = 0;
  int contractNum = 0;
  int heroNum = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticRegenerateFilterRecord& row) {
  cell("preHeroId", row.preHeroId);
  cell("postHeroId", row.postHeroId);
  cell("pillNum", row.pillNum);
  cell("contractNum", row.contractNum);
  cell("heroNum", row.heroNum);
}
// Found by the hero who goes into the rebirth, not by the one who comes of it. Rows with the same
// preHeroId and different outcomes share a key.
inline int keyOf(const StaticRegenerateFilterRecord& row) { return row.preHeroId; }

struct StaticDeifyNodeRecord {
  int heroId = 0;
  int deifyNodeLevel = 0;
  int type = 0;
  int life = 0;
  int physicalAttack = 0;
  int physicalDefense = 0;
  int systemDeityNode = 0;
  int needGodSoulNum = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticDeifyNodeRecord& row) {
  cell("heroId", row.heroId);
  cell("deifyNodeLevel", row.deifyNodeLevel);
  cell("type", row.type);
  cell("life", row.life);
  cell("physicalAttack", row.physicalAttack);
  cell("physicalDefense", row.physicalDefense);
  cell("systemDeityNode", row.systemDeityNode);
  cell("needGodSoulNum", row.needGodSoulNum);
}
// Rows that differ only in deifyNodeLevel share this key, so a hero's number alone doesn't settle
// which level is meant.
inline int keyOf(const StaticDeifyNodeRecord& row) { return row.heroId; }

// What may be exchanged for what.
struct StaticToolExchangeRecord {
  int exchangeId = 0;
  std::string description;
  // Both sides are lists, so one exchange may take several items and give several.
  std::vector<ItemRef> preExchangeItems;
  std::vector<ItemRef> postExchangeItems;
};
template <class Visitor>
void columns(Visitor& cell, StaticToolExchangeRecord& row) {
  cell("exchangeId", row.exchangeId);
  cell("description", row.description);
  cell("preExchangeItems", row.preExchangeItems);
  cell("postExchangeItems", row.postExchangeItems);
}
inline int keyOf(const StaticToolExchangeRecord& row) { return row.exchangeId; }

// An entry of the handbook's older diagrams.
struct StaticDiagramRecord {
  int type = 0;
  int diagramId = 0;
  int diagramAssId = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticDiagramRecord& row) {
  cell("type", row.type);
  cell("diagramId", row.diagramId);
  cell("diagramAssId", row.diagramAssId);
}
// The key is the type, so diagrams of one type share it; diagramId isn't looked up by.
inline int keyOf(const StaticDiagramRecord& row) { return row.type; }

// What an assistant says: for a condition, or, without a `keyName`, by chance.
struct SecretaryLine {
  int secretaryId = 0;
  std::string content;
  // giveLines asks only whether this is empty. A line that has it is filed under condition, not
  // under this text.
  std::string keyName;
  std::string condition;
  std::string jumpName;
};
template <class Visitor>
void columns(Visitor& cell, SecretaryLine& row) {
  cell("secretaryId", row.secretaryId);
  cell("content", row.content);
  cell("keyName", row.keyName);
  cell("condition", row.condition);
  cell("jumpName", row.jumpName);
}
// The number of the assistant who speaks, not one of the line's own. That is how giveLines gets
// the lines of one assistant with a single lookup.
inline int keyOf(const SecretaryLine& row) { return row.secretaryId; }

struct StaticSecretaryRecord {
  int secretaryId = 0;
  int imgId = 0;
  std::string name;
  // Neither this nor randomContent is a column; giveLines fills both with copies of the lines.
  // This one is sorted by the text of condition and holds one line for each condition.
  std::map<std::string, SecretaryLine> conditionContent;
  // Lines without a keyName, in the order in which secretaryLines gives them. Equal lines are
  // kept, not merged.
  std::vector<SecretaryLine> randomContent;
};
template <class Visitor>
void columns(Visitor& cell, StaticSecretaryRecord& row) {
  cell("secretaryId", row.secretaryId);
  cell("imgId", row.imgId);
  cell("name", row.name);
}
inline int keyOf(const StaticSecretaryRecord& row) { return row.secretaryId; }

// An article of the strategy guide.
struct StaticRaidersRecord {
  int raidersid = 0;
  std::string title;
  std::string detail;
};
template <class Visitor>
void columns(Visitor& cell, StaticRaidersRecord& row) {
  cell("raidersid", row.raidersid);
  cell("title", row.title);
  cell("detail", row.detail);
}
inline int keyOf(const StaticRaidersRecord& row) { return row.raidersid; }

struct StaticEventRecord {
  static constexpr int noPicture = -1;  // while 0 hides the event

  int eventsId = 0;
  std::string dec_1;
  std::string dec_2;
  // The default is the value that counts as hidden, so a row stays in the list only if another
  // number is written here.
  int imgId = 0;
  std::string panel_name;
};
template <class Visitor>
void columns(Visitor& cell, StaticEventRecord& row) {
  cell("eventsId", row.eventsId);
  cell("dec_1", row.dec_1);
  cell("dec_2", row.dec_2);
  // Hands the visitor noPicture along with the field. That value must differ from 0, or
  // leaveOutHidden would drop the events that have it.
  cell("imgId", row.imgId, StaticEventRecord::noPicture);
  cell("panel_name", row.panel_name);
}
inline int keyOf(const StaticEventRecord& row) { return row.eventsId; }
// Removes rows in place and keeps the order of the others. Only 0 is dropped: of the picture
// numbers 5, 0 and -1, the rows with 5 and -1 stay.
void leaveOutHidden(std::vector<StaticEventRecord>& rows);

struct ActivityDrawToolRecord {
  int toolID = 0;
  std::string toolName;
  int toolType = 0;
  int isLight = 0;
  int pos = 0;
};
template <class Visitor>
void columns(Visitor& cell, ActivityDrawToolRecord& row) {
  cell("toolID", row.toolID);
  cell("toolName", row.toolName);
  cell("toolType", row.toolType);
  cell("isLight", row.isLight);
  cell("pos", row.pos);
}
inline int keyOf(const ActivityDrawToolRecord& row) { return row.toolID; }

struct StaticActivityTaskRecord {
  int activityTaskId = 0;
  int targetType = 0;
  std::string targetDesc;
  int needFinishTimes = 0;
  int point = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticActivityTaskRecord& row) {
  cell("activityTaskId", row.activityTaskId);
  cell("targetType", row.targetType);
  cell("targetDesc", row.targetDesc);
  cell("needFinishTimes", row.needFinishTimes);
  cell("point", row.point);
}
inline int keyOf(const StaticActivityTaskRecord& row) { return row.activityTaskId; }

struct StaticActivityTaskRewardRecord {
  int activityTaskRewardId = 0;
  int toolNum = 0;
  int toolId = 0;
  int toolType = 0;
  int point = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticActivityTaskRewardRecord& row) {
  cell("activityTaskRewardId", row.activityTaskRewardId);
  cell("toolNum", row.toolNum);
  cell("toolId", row.toolId);
  cell("toolType", row.toolType);
  cell("point", row.point);
}
inline int keyOf(const StaticActivityTaskRewardRecord& row) { return row.activityTaskRewardId; }

// A city of the nation war, and where its signs stand on the map.
struct StaticWarCityRecord {
  int id = 0;
  int cityId = 0;
  std::string cityName;
  int cityType = 0;
  int cityFull = 0;
  int multiple = 0;
  int ratio = 0;
  // Kept as the text that the file has; nothing here splits it or turns it into city numbers.
  std::string attackCity;
  int centerXPoint = 0;
  int centerYPoint = 0;
  int nameRelativeXPoint = 0;
  int nameRelativeYPoint = 0;
  int bannerRelativeXPoint = 0;
  int bannerRelativeYPoint = 0;
  int markRelativeXPoint = 0;
  int markRelativeYPoint = 0;
  std::string cityNameImg;
  std::string cityImg;
};
template <class Visitor>
void columns(Visitor& cell, StaticWarCityRecord& row) {
  cell("id", row.id);
  cell("cityId", row.cityId);
  cell("cityName", row.cityName);
  cell("cityType", row.cityType);
  cell("cityFull", row.cityFull);
  cell("multiple", row.multiple);
  cell("ratio", row.ratio);
  cell("attackCity", row.attackCity);
  cell("centerXPoint", row.centerXPoint);
  cell("centerYPoint", row.centerYPoint);
  cell("nameRelativeXPoint", row.nameRelativeXPoint);
  cell("nameRelativeYPoint", row.nameRelativeYPoint);
  cell("bannerRelativeXPoint", row.bannerRelativeXPoint);
  cell("bannerRelativeYPoint", row.bannerRelativeYPoint);
  cell("markRelativeXPoint", row.markRelativeXPoint);
  cell("markRelativeYPoint", row.markRelativeYPoint);
  cell("cityNameImg", row.cityNameImg);
  cell("cityImg", row.cityImg);
}
// The key is cityId and not id, so a number taken from id must not be used for a lookup.
inline int keyOf(const StaticWarCityRecord& row) { return row.cityId; }

// A tower in which heroes train.
struct StaticDeifyTowerRecord {
  int systemTowerId = 0;
  int id = 0;
  std::string towerName;
  int openLevel = 0;
  int roomNum = 0;
  int img = 0;
  int practiceImg = 0;
  int doubleOutputPrice = 0;
  int protectTimePrice = 0;
  int output = 0;
  int copper = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticDeifyTowerRecord& row) {
  cell("systemTowerId", row.systemTowerId);
  cell("id", row.id);
  cell("towerName", row.towerName);
  cell("openLevel", row.openLevel);
  cell("roomNum", row.roomNum);
  cell("img", row.img);
  cell("practiceImg", row.practiceImg);
  cell("doubleOutputPrice", row.doubleOutputPrice);
  cell("protectTimePrice", row.protectTimePrice);
  cell("output", row.output);
  cell("copper", row.copper);
}
// The key is systemTowerId and not id; the two are separate columns.
inline int keyOf(const StaticDeifyTowerRecord& row) { return row.systemTowerId; }

struct StaticDeifyRoomRecord {
  int id = 0;
  std::string roomName;
  int roomId = 0;
  int towerId = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticDeifyRoomRecord& row) {
  cell("id", row.id);
  cell("roomName", row.roomName);
  cell("roomId", row.roomId);
  cell("towerId", row.towerId);
}
// Found by the tower, so the rooms of one tower share a key. Neither id nor roomId can be used to
// look up a room.
inline int keyOf(const StaticDeifyRoomRecord& row) { return row.towerId; }

// What it costs to see new goods, for each time.
struct StaticMallRefreshPriceRecord {
  // This spelling is also in columns and in mallRefreshPrices. The two strings have to agree with
  // the file, so they can't be changed along with the field alone.
  int monunt = 0;
  int toolType = 0;
  int times = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticMallRefreshPriceRecord& row) {
  cell("monunt", row.monunt);
  cell("toolType", row.toolType);
  cell("times", row.times);
}
// Found by which time it is, so each time can have a price of its own. Rows for the same time with
// different toolType share a key.
inline int keyOf(const StaticMallRefreshPriceRecord& row) { return row.times; }

struct RefineSoulMapRecord {
  int equipId = 0;
  int mapId = 0;
};
template <class Visitor>
void columns(Visitor& cell, RefineSoulMapRecord& row) {
  cell("equipId", row.equipId);
  cell("mapId", row.mapId);
}
inline int keyOf(const RefineSoulMapRecord& row) { return row.equipId; }

struct HeroUpgradeToolRecord {
  int systemHeroId = 0;
  int upgradeHeroId = 0;
  int toolTypeId = 0;
  int toolId = 0;
  int toolNum = 0;
};
template <class Visitor>
void columns(Visitor& cell, HeroUpgradeToolRecord& row) {
  cell("systemHeroId", row.systemHeroId);
  cell("upgradeHeroId", row.upgradeHeroId);
  cell("toolTypeId", row.toolTypeId);
  cell("toolId", row.toolId);
  cell("toolNum", row.toolNum);
}
// Found by the hero before the upgrade. If an upgrade takes several kinds of tools, its rows share
// this key and have to be read together.
inline int keyOf(const HeroUpgradeToolRecord& row) { return row.systemHeroId; }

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

// A text in simplified and in traditional characters.
struct LanguageRecord {
  std::string simplifiedChinese;
  std::string complexChinese;
};
template <class Visitor>
void columns(Visitor& cell, LanguageRecord& row) {
  cell("simplifiedChinese", row.simplifiedChinese);
  cell("complexChinese", row.complexChinese);
}
// The only key here that is text. It refers into the row, so it holds only as long as the row is
// neither changed nor destroyed.
inline const std::string& keyOf(const LanguageRecord& row) { return row.simplifiedChinese; }

// Holds the tables and the floors read so far. A table is given its file, the name of one column
// and, in three cases, a function that works on its rows.
class OlderTables {
 public:
  explicit OlderTables(const engine::Files& all);
  ~OlderTables();
  // Without a copy there is no move either, so the object stays where it was made. The lambda of
  // secretaries holds its address, and a copied lambda would still call giveLines on the old
  // object.
  OlderTables(const OlderTables&) = delete;
  OlderTables& operator=(const OlderTables&) = delete;

  // Must stay above the tables: members are initialised in the order of their declaration, and
  // each table's initialiser uses this reference.
  const engine::Files& files;

  // A row can't tell its own place, so countStages has to see the whole list.
  Table<StaticTowerStageRecord> towerStages{files, "static_data/systemTowerStage.json", "stage",
                                            countStages};
  // The column named here need not be the key: it is skillId, while keyOf gives skillGroupId.
  Table<StaticPassiveSkillRecord> passiveSkills{files, "static_data/systemPassiveSkill.json",
                                                "skillId"};
  Table<StaticSkillUpgradeRecord> skillUpgrades{files, "static_data/systemSkillUpgrade.json",
                                                "skillGroupId"};
  Table<StaticSkillGroupRecord> skillGroups{files, "static_data/systemSkillGroup.json",
                                            "skillGroupId"};
  Table<StaticRegenerateFilterRecord> rebirths{files, "static_data/regenerateFilter.json",
                                               "preHeroId"};
  // Names life, although rows are found by heroId. The path says Deity where the type says Deify,
  // and it is the path that has to match the file.
  Table<StaticDeifyNodeRecord> deifyNodes{files, "static_data/systemDeityNode.json", "life"};
  // The column named here is a list; the key is exchangeId.
  Table<StaticToolExchangeRecord> toolExchanges{files, "static_data/toolExchange.json",
                                                "preExchangeItems"};
  // Names diagramId, while rows are found by type.
  Table<StaticDiagramRecord> diagrams{files, "static_data/systemDiagram.json", "diagramId"};
  // The function looks up secretaryLines, which is declared after this table, so it must not run
  // before the constructor has finished.
  Table<StaticSecretaryRecord> secretaries{files, "static_data/secretary.json", "secretaryId",
                                           [this](auto& rows) { giveLines(rows); }};
  Table<SecretaryLine> secretaryLines{files, "static_data/secretaryDialog.json", "secretaryId"};
  Table<StaticRaidersRecord> raiders{files, "static_data_client/raiders.json", "raidersid"};
  // leaveOutHidden takes the hidden events out of the list, so looking one up by its eventsId
  // finds nothing.
  Table<StaticEventRecord> events{files, "static_data_client/events.json", "eventsId",
                                  leaveOutHidden};
  Table<ActivityDrawToolRecord> drawTools{files, "static_data/activityDrawTool.json", "toolID"};
  Table<StaticActivityTaskRecord> activityTasks{files, "static_data/activityTask.json",
                                                "activityTaskId"};
  Table<StaticActivityTaskRewardRecord> activityTaskRewards{
      files, "static_data/activityTaskReward.json", "activityTaskRewardId"};
  Table<StaticWarCityRecord> warCities{files, "static_data/systemWarCity.json", "cityId"};
  Table<StaticDeifyTowerRecord> deifyTowers{files, "static_data/systemDeifyTower.json",
                                            "systemTowerId"};
  // Names id, while rooms are found by towerId.
  Table<StaticDeifyRoomRecord> deifyRooms{files, "static_data/systemDeifyRoom.json", "id"};
  // Names monunt, while prices are found by times.
  Table<StaticMallRefreshPriceRecord> mallRefreshPrices{
      files, "static_data/mysteryMallRefreshPrice.json", "monunt"};
  Table<RefineSoulMapRecord> refineSoulMaps{files, "static_data/systemRefineSoulMap.json",
                                            "equipId"};
  Table<HeroUpgradeToolRecord> heroUpgradeTools{files, "static_data/system_hero_upgrade_tool.json",
                                                "systemHeroId"};
  Table<RankScoreRecord> rankScores{files, "static_data/rankScoreCfg.json", "rank"};
  // Looked up by the whole simplified text, which must match to the character.
  Table<LanguageRecord> languages{files, "static_data/chineseTranslate.json", "simplifiedChinese"};

  // Each floor has a file of its own; null when there is none.
  const StaticTowerMapRecord* towerMap(int towerMapId);

 private:
  // Adds to each row the lines with its secretaryId. Random lines are appended, so it must run
  // once on fresh rows: a second run would double randomContent, while conditionContent would stay
  // the same. An assistant without lines keeps both empty.
  void giveLines(std::vector<StaticSecretaryRecord>& rows);

  // Floors already read, by the number asked for. towerMap returns pointers into this map. They
  // outlast later insertions, since an unordered_map doesn't move its elements when it grows, but
  // not the removal of a floor or the end of this object.
  std::unordered_map<int, StaticTowerMapRecord> towerMaps_;
};

}  // namespace client
