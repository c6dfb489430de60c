#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "client/layer/View.h"

namespace client {

class RollLayer;
class UILayer;

// Puts views onto their layers and keeps the rules that hold across them: a full screen closes all
// dialogs, but no alert.
class ViewManager {
 public:
  void initScene(Scene& scene);

  void addView(View& view);
  void removeView(View& view, const std::shared_ptr<UIPanel>& panel);
  void back(View& view);
  View* getView(std::string_view name, ViewType type = ViewType::dialog) const;
  View* top(ViewType type) const;  // of its layer; null when nothing is open there
  void closeAll(ViewType type);
  // Closes all dialogs first: what the notification opens may lie below them already.
  void leaveFor(const Notice& place);
  // Hides the full screen while a fight plays above it.
  void setPanelVisible(bool visible);
  void removeRollLayer();
  void setRollLayerVisible(bool visible);

 private:
  UILayer* layer(ViewType type) const;
  std::map<ViewType, std::shared_ptr<UILayer>> layers_;
  std::shared_ptr<RollLayer> roll_;
};

ViewManager& views();

}  // namespace client
