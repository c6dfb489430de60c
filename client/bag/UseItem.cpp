#include "client/bag/UseItem.h"

#include "client/events/BagEvents.h"
#include "client/events/CarnivalEvents.h"
#include "client/events/WarnEvents.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "client/store/Profile.h"

namespace client {

bool useItem(int item) {
  using Room = StaticToolRecord::Room;
  const ToolRecord held = DataManager::getToolById(item);
  if (!held.row) return false;
  const Room room = held.row->checkType;
  if ((room == Room::equipment || room == Room::both) && DataManager::isReachEquipBagLimit()) {
    dispatchEvent(Events::Warn_Controller_EquipBagReminder_Show);
    return false;
  }
  if ((room == Room::heroes || room == Room::both) && DataManager::isReachHeroBagLimit()) {
    dispatchEvent(Events::Warn_Controller_HeroBagReminder_Show);
    return false;
  }
  if (!isPrizeCard(held.row->type)) {
    dispatchEvent(Events::Bag_Controller_BagProxy_OpenGiftBox, item);
    return true;
  }
  const auto use = [item] { dispatchEvent(Events::Bag_Controller_BagData_UserCard, item); };
  if (DataManager::getUserQQ().empty() || DataManager::getUserMobile().empty()) {
    dispatchEvent(Events::Carnival_Controller_FormView_Show, {use});
    return false;
  }
  use();
  return true;
}

}  // namespace client
