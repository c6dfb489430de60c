#pragma once

#include <string>
#include <string_view>

#include "client/store/Record.h"

// What one screen leaves for the next: where it was opened from and what it was about. Nothing of
// it reaches the server.
namespace client {

enum class FromDailyTask { none = 0, equipmentLevel = 1, heroAdvance = 2, heroLevel = 3 };
enum class EquipmentFrom { none = 0, heroSlot = 1, bag = 2 };

// Between the formation and the equipment screens
struct ModuleData {
  bool exchange = false;    // the piece may be changed for another
  bool EvolveSucc = false;  // soul refining has succeeded
  WireId userHeroId;
  int type = 0;
  int career = 0;
};

struct HandOverState {
  FromDailyTask fromId = FromDailyTask::none;
  EquipmentFrom fromWhereToEquip = EquipmentFrom::none;
  int selectHeroPos = 0;
  bool fromThousandRank = false;
  bool isCanShowGuide = false;  // the player has gained a level
  int jump = 0;                 // waves of a fight that may be skipped
  ModuleData moduleData;
  std::string currentPanelName;
  int eventsPanelChosen = 0;
};

namespace DataManager {

namespace sections {
HandOverState& handOver();
}

void saveFromId(FromDailyTask value);
const FromDailyTask& getFromId();
void saveFromEquipInfo(EquipmentFrom value);
const EquipmentFrom& getFromEquipInfo();
void setSelectHeroPos(int value);
int getSelectHeroPos();
void saveThousandRankView(bool value);
bool fromThousandRankView();
void updateShowGuideStatus(bool value);
bool getShowGuideStatus();
void savePanelName(std::string value);
const std::string& getPanelName();
void saveEventsPanelChosen(int value);
int getEventsPanelChosen();

void saveJumpStatus(int value);
// Uses up one of the waves that may be skipped.
bool getJumpStatus();

void saveModuleData(ModuleData value);
const ModuleData& getModuleData();
// One value of it: `insertModuleData<&ModuleData::type>(2)`.
template <auto member, class Value>
void insertModuleData(Value&& value) {
  sections::handOver().moduleData.*member = std::forward<Value>(value);
}
template <auto member>
void removeModuleData() {
  sections::handOver().moduleData.*member = {};
}

// The invitation to friends.
std::string getShareContent(std::string_view serverName, bool withAddress);

}  // namespace DataManager
}  // namespace client
