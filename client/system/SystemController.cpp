#include "client/system/SystemController.h"

#include "client/events/ChatEvents.h"
#include "client/events/SystemEvents.h"
#include "client/store/Social.h"

namespace client {

void SystemController::initListeners() {
  addEventListener(Events::System_Controller_SystemMarqueeView_Show,
                   &SystemController::showSystemMarqueeView);
  addEventListener(Events::System_Controller_SystemMarquee_NewMsg,
                   &SystemController::showSystemMarquee);
  addEventListener(Events::System_Controller_SystemMarquee_ShowEnd,
                   &SystemController::systemMarqueeEnd);
}

void SystemController::showSystemMarqueeView() {
  marquee_.Show();
  showSystemMarquee();
}

void SystemController::showSystemMarquee() {
  const auto& waiting = DataManager::getAllSystemMsg();
  // Before the strip is on the screen they wait; none is lost.
  if (marquee_.isShow() && !marquee_.plays() && !waiting.empty()) marquee_.update(waiting.front());
}

void SystemController::systemMarqueeEnd(const int& msgId) {
  DataManager::removeSystemMsg(msgId);
  showSystemMarquee();
}

SystemProxy::SystemProxy() { takePush("System.pushMsg", &SystemProxy::pushMsg); }

void SystemProxy::pushMsg(const ServerMessage& push) {
  const Json& sent = engine::json::at(push.dt, "ml");
  if (!push.succeeded() || !sent.is_array()) return;
  ChatMessageRecord line{.username = "系统消息", .fromSystem = true};
  auto runs = readList<SystemMsgRun>(sent);
  for (const SystemMsgRun& run : runs) line.content += run.text;
  DataManager::addSystemMsg(std::move(runs));
  dispatchEvent(Events::System_Controller_SystemMarquee_NewMsg);
  dispatchEvent(Events::Chat_Controller_Receive_Chat_Message, line);
  DataManager::saveChatMessage(std::move(line));
}

}  // namespace client
