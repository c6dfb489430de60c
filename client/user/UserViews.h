#pragma once

#include "client/events/UserEvents.h"
#include "client/layer/View.h"

namespace client {

// A new player chooses a figure and a name.
class CreateUserView : public View {
 public:
  CreateUserView();
  void update();

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void choose(int sex);
  std::shared_ptr<Sprite> portraits_[2];
  int sex_ = 1;
};

// Who the player is, what he has, and when stamina comes back.
class UserInfoView : public View {
 public:
  UserInfoView();
  void update();

 protected:
  void initUI() override;

 private:
  void showTimes();
  int powerMax_ = 0;
};

}  // namespace client
