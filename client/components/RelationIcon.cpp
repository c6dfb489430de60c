#include "client/components/RelationIcon.h"

#include "client/events/InfoHeplerEvents.h"
#include "client/motion/Enliven.h"
#include "engine/input/Touch.h"

namespace client {

std::shared_ptr<ToolIcon> relationIcon(const ItemRef& item, const RelationMark& mark) {
  const auto icon = std::make_shared<ToolIcon>(item);
  icon->setScale(0.8F);
  icon->setStar(icon->data().star);
  icon->setCareerIcon(icon->data().career);
  icon->setCareerPos({20, -20});
  if (mark.missing) icon->add<Sprite>("drawable/color_icon/icon_hui.png")->setZ(10);
  if (mark.active) enliven(*icon, 44, {}, 20);
  return icon;
}

void tellSources(TextColumn& column, RelationIcons icons) {
  column.whenTapped([icons = std::move(icons)](const Touch& touch) {
    for (const auto& icon : icons)
      if (icon->screenBounds().contains(touch.at))
        return dispatchEvent(Events::InfoHepler_Controller_InfoHeplerView_Show, icon->data().ref);
  });
}

}  // namespace client
