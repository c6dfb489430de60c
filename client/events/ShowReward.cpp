#include "client/events/ShowReward.h"

#include "client/events/BagEvents.h"

namespace client {

void showReward(const Drop& drop) { dispatchEvent(Events::Bag_Controller_BagView_OpenBox, drop); }

}  // namespace client
