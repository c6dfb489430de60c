#pragma once

#include "client/events/Controller.h"
#include "client/user/UserViews.h"

namespace client {

class UserController : public Controller {
 public:
  void initListeners() override;

 private:
  void showCreateView();
  void proxyCreate(const CreatePlayer& player);
  void resumePower();

  CreateUserView create_;
  UserInfoView info_;
  bool created_ = false;
};

}  // namespace client
