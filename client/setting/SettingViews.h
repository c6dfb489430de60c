#pragma once

#include "client/layer/View.h"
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

}  // namespace client
