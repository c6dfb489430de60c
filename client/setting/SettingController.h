#pragma once

#include "client/events/Controller.h"
#include "client/events/SettingEvents.h"
#include "client/net/Proxy.h"
#include "client/setting/SettingViews.h"

namespace client {

class SettingController : public Controller {
 public:
  void initListeners() override;

 private:
  void receiveGift(const std::string& code);

  SettingView setting_;
  GiftCodeView gift_;
};

class SettingProxy : public Proxy {
 public:
  SettingProxy();
};

}  // namespace client
