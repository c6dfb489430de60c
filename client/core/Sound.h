#pragma once

#include <string_view>

// What the player hears, and the two switches that silence it.
namespace client {

// The switches are kept with the login information and hold for all players of the device.
bool isNotPlaySound();  // music is off
void setMusic(bool on);
bool isNotPlayEffectSound();
void setEffects(bool on);

void MainBGMusic();
void FightBGMusic();
void TowerBGMusic();  // goes on when it plays already
void StopBGMusic();

// A sound by its name: "upgrade", "fight_succ" ...
void playSoundEffect(std::string_view name);
void BtnSoundEffect();  // the click of every button

}  // namespace client
