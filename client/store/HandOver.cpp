#include "client/store/HandOver.h"

#include "client/store/PlayerState.h"

namespace client::DataManager {

HandOverState& sections::handOver() {
  return current().handOver;
}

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

}  // namespace client::DataManager
