#include "client/events/ShowReward.h"

#include "client/events/BagEvents.h"
#include "client/events/CommonEvents.h"
#include "client/events/Facade.h"

namespace client {

void showReward(const Drop& drop) {
  if (facade().isBuilt(Events::Bag_Controller_BagView_OpenBox.name)) {
    dispatchEvent(Events::Bag_Controller_BagView_OpenBox, drop);
  } else {  // until the bag brings its own way to unpack things
    dispatchEvent(Events::Common_Controller_BoxView_Show,
                  DataManager::TransGiftList(itemsOf(drop)));
  }
}

}  // namespace client
