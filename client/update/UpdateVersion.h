#pragma once

#include <functional>
#include <string>

#include "client/components/UIPanel.h"
#include "client/update/VersionCheck.h"

namespace client {

// Asks whether this version is the newest, brings what is newer and then starts the game. An update
// that fails never stands in the way: only a package that is too old, a refusal and a missing
// network do.
class UpdateVersion : public Layer {
 public:
  UpdateVersion();

  void requestVersion();
  // One message with one button. It stays: there is nothing behind it to return to.
  void alert(const std::string& msg, std::function<void()> callback);
  // A question in front of it, which may be refused.
  void ask(const std::string& question, std::function<void()> yes);

 private:
  void answered(const VersionAnswer& answer);
  void loadHandler(UpdateManager::Event event, int percent);
  void percentHandler(int percent);

  std::shared_ptr<UIPanel> panel_;
  std::shared_ptr<UIPanel> alert_, question_;
  UpdateManager manager_;
};

}  // namespace client
