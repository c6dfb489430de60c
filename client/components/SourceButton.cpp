#include "client/components/SourceButton.h"

#include "client/events/InfoHeplerEvents.h"

namespace client {

std::shared_ptr<GameButton> sourceButton(const ItemRef& thing) {
  auto button = createButton({"UIButton/blue_116_36_nor.png"}, "UIHandBook/get_hero.png");
  leadsTo(*button, {Events::InfoHepler_Controller_InfoHeplerView_Show, thing});
  return button;
}

}  // namespace client
