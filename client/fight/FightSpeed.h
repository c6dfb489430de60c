#pragma once

// The speed that the player has chosen for his fights. It is kept on the device.
namespace client::FightSpeed {

int get();  // Config::SPEED1 to SPEED3
void save(int speed);

}  // namespace client::FightSpeed
