#include "client/store/HandOver.h"

#include "client/store/PlayerState.h"

namespace client::DataManager {

HandOverState& sections::handOver() { return current().handOver; }

bool getJumpStatus() {
  int& left = sections::handOver().jump;
  return left > 0 && left-- > 0;
}

std::string getShareContent(std::string_view serverName, bool withAddress) {
  const std::string id = getUserPlayerId();
  std::string text = "我在";
  text += serverName;
  text += "服，昵称是" + getUserName() + "，赶紧下载";
  if (withAddress) text += current().profile.apkUrl;
  text += "成为我的合伙人吧。创建角色时输入我的邀请代码" + (id.empty() ? "0000" : id);
  return text + "，领取超值礼包，强烈推荐！！";
}

void saveFromId(FromDailyTask value) { sections::handOver().fromId = std::move(value); }
const FromDailyTask& getFromId() { return sections::handOver().fromId; }
void saveFromEquipInfo(EquipmentFrom value) {
  sections::handOver().fromWhereToEquip = std::move(value);
}
const EquipmentFrom& getFromEquipInfo() { return sections::handOver().fromWhereToEquip; }
void setSelectHeroPos(int value) { sections::handOver().selectHeroPos = value; }
int getSelectHeroPos() { return sections::handOver().selectHeroPos; }
void saveThousandRankView(bool value) { sections::handOver().fromThousandRank = value; }
bool fromThousandRankView() { return sections::handOver().fromThousandRank; }
void updateShowGuideStatus(bool value) { sections::handOver().isCanShowGuide = value; }
bool getShowGuideStatus() { return sections::handOver().isCanShowGuide; }
void savePanelName(std::string value) { sections::handOver().currentPanelName = std::move(value); }
const std::string& getPanelName() { return sections::handOver().currentPanelName; }
void saveEventsPanelChosen(int value) { sections::handOver().eventsPanelChosen = value; }
int getEventsPanelChosen() { return sections::handOver().eventsPanelChosen; }
void saveJumpStatus(int value) { sections::handOver().jump = value; }
void saveModuleData(ModuleData value) { sections::handOver().moduleData = std::move(value); }
const ModuleData& getModuleData() { return sections::handOver().moduleData; }

}  // namespace client::DataManager
