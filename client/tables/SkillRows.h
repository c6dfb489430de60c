/*
 * Describes three plain row types for skill tables, together with what generic table code needs to
 * handle them. For each type, columns() pairs the names used in the data with the members and
 * hands each pair to a visitor, and keyOf() gives the number that stands for the row. A new member
 * stays at its default unless it is added to columns() as well.
 */
#pragma once

#include "client/tables/Cells.h"

// Skills that heroes learn. Installations may lack these files: their tables are empty then.
namespace client {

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
// Rows that share a group also share a key, whatever their skillId.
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

}  // namespace client
