#pragma once

#include "client/events/EverydaytaskRequests.h"
#include "client/net/Proxy.h"

namespace client {

class EverydaytaskProxy : public Proxy {
 public:
  EverydaytaskProxy();

 private:
  int loadTask(const NoData& ask);
  bool loadTaskRq(const ServerMessage& reply);
  int getAward(const ClaimTask& ask);
  bool getAwardRq(const ServerMessage& reply);
  int receivePower(const TakeMeal& ask);
  bool receivePowerRq(const ServerMessage& reply);
};

}  // namespace client
