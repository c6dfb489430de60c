#include "client/arena/TournamentController.h"
#include "client/arena/TournamentProxy.h"
#include "client/events/Facade.h"

namespace client {

void TournamentModule(Facade& facade) {
  facade.provide<TournamentController, TournamentProxy>("Arena");
}

}  // namespace client
