#pragma once

#include <map>
#include <string>
#include <vector>

#include "client/tables/Cells.h"

// What is explained to the player, and how it is said. Installations may lack these files: their
// tables are empty then.
namespace client {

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
inline int keyOf(const StaticDiagramRecord& row) { return row.type; }

// What an assistant says: for a condition, or, without a `keyName`, by chance.
struct SecretaryLine {
  int secretaryId = 0;
  std::string content;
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
inline int keyOf(const SecretaryLine& row) { return row.secretaryId; }

struct StaticSecretaryRecord {
  int secretaryId = 0;
  int imgId = 0;
  std::string name;
  std::map<std::string, SecretaryLine> conditionContent;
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
inline const std::string& keyOf(const LanguageRecord& row) { return row.simplifiedChinese; }

}  // namespace client
