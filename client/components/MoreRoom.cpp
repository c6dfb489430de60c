#include "client/components/MoreRoom.h"

#include "client/components/ScrollGridView.h"
#include "client/events/MallEvents.h"

namespace client {

GameButton& offerRoom(ScrollItem& cell, const std::string& picture, int good) {
  cell.removeChildren();
  const auto place = createMenuItem({picture}, {cell.size().width / 2, cell.size().height / 2});
  GameButton& button = *place->item;
  button.setScroll(Button::Axis::horizontal);
  addPressEffect(button);
  leadsTo(button, {Events::Mall_Controller_MallPopupView_Show, good});
  cell.addChild(place);
  return button;
}

}  // namespace client
