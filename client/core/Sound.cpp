#include "client/core/Sound.h"

#include <fmt/format.h>

#include "client/core/ConfigManager.h"
#include "client/core/Game.h"

namespace client {
namespace {

constexpr const char* townMusic = "sound/normal_bg.mp3";
constexpr const char* fightMusic = "sound/fight_bg.mp3";
constexpr const char* towerMusic = "sound/tower_bg.mp3";

void play(const char* track) {
  if (!isNotPlaySound()) Engine::current().audio.playMusic(track);
}

// One phone model plays effects so badly that it is spared them.
bool isSoundEffectInvalid() {
  return ConfigManager::getPhoneModel() == "GT-I9100";
}

}  // namespace

bool isNotPlaySound() {
  return engine::json::whole(ConfigManager::getLoginInfoItem("sound")) == 0;
}

void setMusic(bool on) {
  ConfigManager::saveLoginInfo("sound", on ? 1 : 0);
  if (on) {
    MainBGMusic();
  } else {
    StopBGMusic();
  }
}

bool isNotPlayEffectSound() {
  return engine::json::whole(ConfigManager::getLoginInfoItem("effect_sound")).value_or(1) != 1;
}

void setEffects(bool on) {
  ConfigManager::saveLoginInfo("effect_sound", on ? 1 : 0);
}

void MainBGMusic() {
  play(townMusic);
}
void FightBGMusic() {
  play(fightMusic);
}

void TowerBGMusic() {
  if (Engine::current().audio.music() != towerMusic && !isSoundEffectInvalid()) play(towerMusic);
}

void StopBGMusic() {
  Engine::current().audio.stopMusic();
}

void playSoundEffect(std::string_view name) {
  if (isSoundEffectInvalid() || isNotPlayEffectSound()) return;
  const bool wave = name == "block" || name == "btn";
  Engine::current().audio.playEffect(fmt::format("sound/{}.{}", name, wave ? "wav" : "mp3"));
}

void BtnSoundEffect() {
  playSoundEffect("click");
}

}  // namespace client
