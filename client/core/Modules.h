#pragma once

namespace client {

class Facade;

// Tells the router all modules of the game. A module that is not built yet is missing here:
// notifications to it do nothing.
void provideModules(Facade& facade);

}  // namespace client
