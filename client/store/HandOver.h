#pragma once

#include <string>
#include <string_view>

#include "client/store/Sections.h"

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
  int jump = 0;                 // fights that may be skipped
  ModuleData moduleData;
  std::string currentPanelName;
  int eventsPanelCurSlect = 0;
};

namespace DataManager {

namespace sections {
HandOverState& handOver();
}

inline constexpr auto& saveFromId = saveValue<sections::handOver, &HandOverState::fromId>;
inline constexpr auto& getFromId = getValue<sections::handOver, &HandOverState::fromId>;
inline constexpr auto& saveFromEquipInfo =
    saveValue<sections::handOver, &HandOverState::fromWhereToEquip>;
inline constexpr auto& getFromEquipInfo =
    getValue<sections::handOver, &HandOverState::fromWhereToEquip>;
inline constexpr auto& setSelectHeroPos =
    saveValue<sections::handOver, &HandOverState::selectHeroPos>;
inline constexpr auto& getSelectHeroPos =
    getValue<sections::handOver, &HandOverState::selectHeroPos>;
inline constexpr auto& saveThousandRankView =
    saveValue<sections::handOver, &HandOverState::fromThousandRank>;
inline constexpr auto& fromThousandRankView =
    getValue<sections::handOver, &HandOverState::fromThousandRank>;
inline constexpr auto& updateShowGuideStatus =
    saveValue<sections::handOver, &HandOverState::isCanShowGuide>;
inline constexpr auto& getShowGuideStatus =
    getValue<sections::handOver, &HandOverState::isCanShowGuide>;
inline constexpr auto& savePanelName =
    saveValue<sections::handOver, &HandOverState::currentPanelName>;
inline constexpr auto& getPanelName =
    getValue<sections::handOver, &HandOverState::currentPanelName>;
inline constexpr auto& saveEventsPanelCurSlect =
    saveValue<sections::handOver, &HandOverState::eventsPanelCurSlect>;
inline constexpr auto& getEventsPanelCurSlect =
    getValue<sections::handOver, &HandOverState::eventsPanelCurSlect>;

inline constexpr auto& saveJumpStatus = saveValue<sections::handOver, &HandOverState::jump>;
// Uses up one of the fights that may be skipped.
bool getJumpStatus();

inline constexpr auto& saveModuleData = saveValue<sections::handOver, &HandOverState::moduleData>;
inline constexpr auto& getModuleData = getValue<sections::handOver, &HandOverState::moduleData>;
// One value of it: `insertModuleData<&ModuleData::type>(2)`.
template <auto value>
inline constexpr auto& insertModuleData =
    saveValue<sections::handOver, &HandOverState::moduleData, value>;
template <auto value>
void removeModuleData() {
  insertModuleData<value>({});
}

// The invitation to friends.
std::string getShareContent(std::string_view serverName, bool withAddress);

}  // namespace DataManager
}  // namespace client
