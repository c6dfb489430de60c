#pragma once

#include <string>

#include "client/layer/View.h"
#include "client/update/VersionCheck.h"

namespace client {

// The installed package is too old: the button leads to the new one, as often as it is pressed.
class GetApkView : public View {
 public:
  GetApkView();
  void update(const std::string& url);
};

// Brings an update while the game runs.
class VersionView : public View {
 public:
  VersionView();
  void update(const UpdateManager::Addresses& addresses);

 protected:
  void initUI() override;

 private:
  void loadHandler(UpdateManager::Event event, int percent);
  void percentHandler(int percent);
  void climb();

  UpdateManager manager_;
  std::shared_ptr<Sprite> light_;  // rides on the bar's end
  int shown_ = 0, target_ = 0;     // per cent
  Timer leaving_;
};

}  // namespace client
