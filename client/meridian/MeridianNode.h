#pragma once

#include "client/store/Growth.h"
#include "client/store/Heroes.h"

namespace client {

// The n-th node of one of a hero's meridians: what the tables say of it, and how far it is.
struct MeridianNode {
  static constexpr int count = 5;

  MeridianNode(const WireId& hero, int type, int n);

  WireId hero;
  int type = 0;
  const StaticMeridianOpenRecord* row = nullptr;
  int level = 0;  // 0: not open yet
  int luck = 0;

  bool isOpen() const { return level > 0; }
  int id() const { return row ? row->nodeId : 0; }
  // What it adds at a level, and what the step from there costs; null where the tables end.
  const StaticMeridianUpgradeRecord* at(int of) const {
    return DataManager::getMeridianInfoByTypeNodeLevel(type, id(), of);
  }
  std::string bonus(int of) const;  // "攻击+24"
};

// Nodes open in their order: how many are. A node may reach one level more than that.
int openNodes(const WireId& hero, int type);
bool mayOpenMoreMeridians(const WireId& hero);  // four is the most

}  // namespace client
