#pragma once

#include <memory>

#include "client/components/Tabs.h"
#include "client/layer/View.h"
#include "client/store/Equipment.h"

namespace client {

// Everything that the player has besides heroes, on five tabs.
class BagView : public View {
 public:
  enum class Tab { equipment = 1, items, materials, gems, fragments };

  BagView();
  void update();        // from the first tab
  void updateCurTab();  // as it stands, with what the player has now
  // For the tutorial: brings the first white mount, if there is one, to the first place.
  void guideGetHorse();

 protected:
  void initUI() override;

 private:
  void selectList(Tab tab);
  void showEquipment(const WireId& first = {});
  void showItems();
  void showMaterials();
  void showGems();
  void showFragments();
  void sell();

  Tab shown_ = Tab::equipment;
  std::shared_ptr<ToggleBarPanel> tabs_;
};

}  // namespace client
