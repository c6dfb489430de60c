#pragma once

#include <string_view>

// What the player hears, and the two switches that silence it.
namespace client {

// The switches are kept with the login information and hold for all players of the device.
bool isNotPlaySound();          // music is off
void setNotPlaySound(bool on);  // on starts the town's music, wherever the player is
bool isNotPlayEffectSound();
void setNotPlayEffectSound(bool on);

void playTownMusic();
void playFightMusic();
void playTowerMusic();  // goes on when it plays already
void stopMusic();
void stopSounds();  // until the next music

// A sound by its name: "upgrade", "fight_succ" ...
void playSoundEffect(std::string_view name);
void preloadSoundEffect(std::string_view name);  // so that its first time is not late
void playClick();                                // the click of every button

// The tutorial's spoken lines: each is heard once, and what has been heard need not stay in memory.
void preEffect();
void unLoadEffect();
void playVoice(std::string_view key);  // whatever the switches say

}  // namespace client
