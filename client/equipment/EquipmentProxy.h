#pragma once

#include "client/net/Proxy.h"

namespace client {

// Asks for all that is done with pieces of equipment, and keeps the store true to the answers.
class EquipmentProxy : public Proxy {
 public:
  EquipmentProxy();

 private:
  void pushEquip(const ServerMessage& push);
};

}  // namespace client
