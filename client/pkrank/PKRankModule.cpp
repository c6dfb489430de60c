#include "client/events/Facade.h"
#include "client/pkrank/DuelController.h"
#include "client/pkrank/DuelProxy.h"

namespace client {

void PKRankModule(Facade& facade) { facade.provide<DuelController, DuelProxy>("PKRank"); }

}  // namespace client
