#pragma once

#include "client/events/Controller.h"
#include "client/events/SettingEvents.h"
#include "client/layer/View.h"
#include "client/net/Proxy.h"
#include "engine/scene/Sprite.h"

namespace client {

// Music, effects, and the doors to announcements, gift codes and out of the game.
class SettingView : public View {
 public:
  SettingView();
  void update();

 protected:
  void initUI() override;

 private:
  std::shared_ptr<Sprite> addTick(const char* box);
  std::shared_ptr<Sprite> musicTick_, soundTick_;
};

class GiftCodeView : public View {
 public:
  GiftCodeView();

 protected:
  void initUI() override;
};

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

 private:
  int giftCodeReceive(const std::string& code);
  std::optional<Drop> giftCodeReceiveRq(const ServerMessage& reply);
};

}  // namespace client
