#include "client/events/Facade.h"
#include "client/ranklist/RankListController.h"
#include "client/ranklist/RankListProxy.h"

namespace client {

void RankListModule(Facade& facade) {
  facade.provide<RankListController, RankListProxy>("RankList");
}

}  // namespace client
