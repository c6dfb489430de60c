#include "client/events/Facade.h"
#include "client/thousandrank/PointsController.h"
#include "client/thousandrank/PointsProxy.h"

namespace client {

void ThousandRankModule(Facade& facade) {
  facade.provide<PointsController, PointsProxy>("ThousandRank");
}

}  // namespace client
