#include "client/net/ErrorInterceptor.h"

#include "client/components/Toast.h"
#include "client/core/Run.h"
#include "client/events/HomeEvents.h"
#include "client/events/WarnEvents.h"
#include "client/layer/ViewManager.h"
#include "client/net/RcManager.h"
#include "client/store/Equipment.h"
#include "client/store/Profile.h"

namespace client::ErrorInterceptor {
namespace {

bool sysErrorIntercept(const ServerMessage& message) {
  if (message.rc != Fault::ofServer) return false;
  dispatchEvent(
      Events::Warn_Controller_WarnView_Show,
      {.msg = "哎呀呀T_T，主人\n不知道什么原因系统错误啦\n可能需要重新登录哦！", .callback = [] {
         // Before the first data there is no home to go to: the login begins anew.
         if (!DataManager::hasPlayer()) return startAnew();
         views().leaveFor(Events::Home_Controller_HomeView_Show);
       }});
  return true;
}

// Who has no room is led to where he can make some.
bool offersRoom(const ServerMessage& message) {
  if (message.rc != Code::bagFull || message.act.starts_with("Gem."))
    return false;  // the altar itself is
  const bool pieces = DataManager::isReachEquipBagLimit();
  if (!pieces && !DataManager::isReachHeroBagLimit()) return false;
  dispatchEvent(pieces ? Events::Warn_Controller_EquipBagReminder_Show
                       : Events::Warn_Controller_HeroBagReminder_Show);
  return true;
}

bool errorIntercept(const ServerMessage& message) {
  const auto refusal = RcManager::getError(message.act, message.rc);
  if (!refusal) return false;
  if (!offersRoom(message)) Tips(refusal->text);
  return !refusal->pass;
}

}  // namespace

bool intercept(const ServerMessage& message) {
  return !message.succeeded() && (sysErrorIntercept(message) || errorIntercept(message));
}

}  // namespace client::ErrorInterceptor
