#include "client/user/UserController.h"

#include "client/components/Toast.h"
#include "client/events/HomeEvents.h"
#include "client/events/UserRequests.h"
#include "client/net/Network.h"

namespace client {

void UserController::initListeners() {
  addEventListener(Events::User_Controller_UserProxy_Create, &UserController::proxyCreate);
  opens(Events::User_Controller_UserInfoView_Show, info_);
  refreshes(Events::Home_Controller_HomeView_Update, info_);
  addEventListener(Events::User_Controller_UserProxy_resumePower, &UserController::resumePower);
  addEventListener(Events::User_Controller_CreateView_Show, &UserController::showCreateView);
}

// The server asks for a name only when it has no player: whatever was created before lies
// elsewhere.
void UserController::showCreateView() {
  created_ = false;
  create_.Show();
  create_.update();
}

void UserController::proxyCreate(const CreatePlayer& player) {
  if (created_) return;
  sendReq(Requests::UserProxy_create, player, [this](const int& code) {
    if (code != DATA_SUCC && code != CreatePlayer::createdAlready)
      return Tips("创建用户数据异常！");
    created_ = true;
    create_.Close();
    if (code == CreatePlayer::createdAlready)
      network().NetInit();  // the player's data got lost on the way
  });
}

void UserController::resumePower() { sendReq(Requests::UserProxy_resumePower); }

}  // namespace client
