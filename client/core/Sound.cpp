/*
 * Plays music, effects and spoken lines through the engine's audio, after asking the switches kept
 * with the login information. Music starts go through play and named effects through isHeard, so
 * the switches are read anew at each call. The spoken lines follow the steps in ConfigManager
 * instead: preEffect loads lines still to come, playVoice plays one, and unLoadEffect drops those
 * already heard.
 */
#include "client/core/Sound.h"

#include <fmt/format.h>

#include "client/core/ConfigManager.h"

namespace client {
namespace {

constexpr const char* townMusic = "sound/normal_bg.mp3";
constexpr const char* fightMusic = "sound/fight_bg.mp3";
constexpr const char* towerMusic = "sound/tower_bg.mp3";

// By the step that remembers that the line has been heard.
struct Voice {
  const char* key;
  const char* file;
};
// The first row must stay first: preEffect treats it apart by its place.
constexpr Voice voices[] = {{ConfigManager::campaignVoice, "res/sound/chuangguan.mp3"},
                            {ConfigManager::levelVoice, "res/sound/shengjiyindao.mp3"},
                            {ConfigManager::dailyTasksVoice, "res/sound/meirirenwu.mp3"},
                            {ConfigManager::stageChestVoice, "res/sound/fubenbaoxiang.mp3"},
                            {ConfigManager::recruitVoice, "res/sound/zhaomuyingxiong.mp3"},
                            {ConfigManager::shopVoice, "res/sound/shangcheng.mp3"},
                            {ConfigManager::eliteVoice, "res/sound/jingyingfuben.mp3"},
                            {ConfigManager::ladderVoice, "res/sound/lunjian.mp3"},
                            {ConfigManager::treasureVoice, "res/sound/baozhangxiagu.mp3"},
                            {ConfigManager::meritVoice, "res/sound/wuxing.mp3"},
                            {ConfigManager::equipUpgradeVoice, "res/sound/zhuangbeijinjie.mp3"},
                            {ConfigManager::gemVoice, "res/sound/baoshijitan.mp3"},
                            {ConfigManager::resourcesVoice, "res/sound/ziyuanfuben.mp3"},
                            {ConfigManager::expeditionVoice, "res/sound/rexueyuanzheng.mp3"}};

void play(const char* track) {
  if (!isNotPlaySound()) Engine::current().audio.playMusic(track);
}

// One phone model plays effects so badly that it is spared them.
bool isSoundEffectInvalid() { return ConfigManager::getPhoneModel() == "GT-I9100"; }

bool isHeard() { return !isSoundEffectInvalid() && !isNotPlayEffectSound(); }

std::string effectFile(std::string_view name) {
  // These two names have wave files; other names become mp3, so "click" is "sound/click.mp3".
  const bool wave = name == "block" || name == "btn";
  return fmt::format("sound/{}.{}", name, wave ? "wav" : "mp3");
}

}  // namespace

bool isNotPlaySound() { return engine::json::whole(ConfigManager::getLoginInfoItem("sound")) == 0; }

// Despite the name, true turns music on and is kept as 1.
void setNotPlaySound(bool on) {
  // Saved before the music starts, because play reads the switch again and would stay silent on
  // the old value.
  ConfigManager::saveLoginInfo("sound", on ? 1 : 0);
  if (on) {
    playTownMusic();
  } else {
    stopMusic();
  }
}

bool isNotPlayEffectSound() {
  const Json& kept = ConfigManager::getLoginInfoItem("effect_sound");
  // Nothing kept yet means that effects are on; a kept value other than 1 means off.
  return !kept.is_null() && engine::json::whole(kept) != 1;
}

void setNotPlayEffectSound(bool on) { ConfigManager::saveLoginInfo("effect_sound", on ? 1 : 0); }

void playTownMusic() { play(townMusic); }
void playFightMusic() { play(fightMusic); }

void playTowerMusic() {
  if (Engine::current().audio.music() != towerMusic && !isSoundEffectInvalid()) play(towerMusic);
}

void stopMusic() { Engine::current().audio.stopMusic(); }

void stopSounds() { Engine::current().audio.pauseMusic(); }

void playSoundEffect(std::string_view name) {
  if (isHeard()) Engine::current().audio.playEffect(effectFile(name));
}

void preloadSoundEffect(std::string_view name) {
  if (isHeard()) Engine::current().audio.preload(effectFile(name));
}

void playClick() { playSoundEffect("click"); }

void preEffect() {
  engine::Audio& audio = Engine::current().audio;
  // The keys are compared as they stand in the table, so just the first row asks for
  // firstFightGuide.
  for (const Voice& voice : voices) {
    // The first line belongs to the first fight, which has a step of its own.
    const bool first = voice.key == voices[0].key;
    if (!ConfigManager::getValueByKey(first ? ConfigManager::firstFightGuide : voice.key))
      audio.preload(voice.file);
  }
  // This one is not in the table, so unLoadEffect leaves it loaded.
  audio.preload("res/sound/duanwangtishi.mp3");
}

void unLoadEffect() {
  // Here the first row is judged by its own key too, not by firstFightGuide.
  for (const Voice& voice : voices)
    if (ConfigManager::getValueByKey(voice.key)) Engine::current().audio.unload(voice.file);
}

void playVoice(std::string_view key) {
  // The comparison is by content, since `key` is a string_view; an unknown key plays nothing.
  for (const Voice& voice : voices)
    if (voice.key == key) Engine::current().audio.playEffect(voice.file);
}

}  // namespace client
