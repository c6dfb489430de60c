/*
 * Plays one piece of music and many effects through SDL_mixer. The first call that needs sound
 * opens the device, and the outcome, good or bad, stands from then on; without a device nothing is
 * played. Effects stay in memory by path until they are unloaded, while music is read anew each
 * time it is played.
 */
#include "engine/audio/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <unordered_map>

#include "engine/base/Files.h"
#include "engine/base/Log.h"

namespace engine {
namespace {
constexpr int voices = 32;
int volumeOf(float share) { return static_cast<int>(std::clamp(share, 0.F, 1.F) * MIX_MAX_VOLUME); }
}  // namespace

struct Audio::Device {
  struct FreeChunk {
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
  };
  struct FreeMusic {
    void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
  };

  explicit Device(const Files& all) : files(all) {}

  // The machine's sound is opened when the first thing is to be heard.
  bool ready() {
    if (asked) return open;
    // Marked before trying, so a machine without sound is asked and logged once.
    asked = true;
    open =
        SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(44100, AUDIO_S16SYS, 2, 1024) == 0;
    if (open) {
      Mix_AllocateChannels(voices);
    } else {
      log::info("no sound: {}", SDL_GetError());
    }
    return open;
  }
  ~Device() {
    if (!open) return;
    // The samples and the track have to be freed before the mixer closes; the members' own
    // destructors would run after it.
    Mix_HaltChannel(-1);
    effects.clear();
    track.reset();
    Mix_CloseAudio();
  }

  // The effect's samples, read once.
  Mix_Chunk* effect(std::string_view name) {
    const auto file = ready() ? files.find(name) : std::nullopt;
    if (!file) {
      if (open) log::info("there is no sound '{}'", name);
      return nullptr;
    }
    // Keyed by the path found, so two names for one file share their samples. A failed read leaves
    // a null entry, and the next call tries again.
    auto& known = effects[file->string()];
    if (!known) known.reset(Mix_LoadWAV(file->c_str()));
    if (!known) log::warning("the sound {} cannot be read: {}", name, Mix_GetError());
    return known.get();
  }

  const Files& files;
  bool asked = false;
  bool open = false;
  std::unordered_map<std::string, std::unique_ptr<Mix_Chunk, FreeChunk>> effects;
  std::unique_ptr<Mix_Music, FreeMusic> track;
  std::string trackName;
};

Audio::Audio(const Files& files) : device_(std::make_unique<Device>(files)) {}
Audio::~Audio() = default;

void Audio::playMusic(std::string_view file, bool loop) {
  // The old music ends even if the new one is not found.
  stopMusic();
  const auto found = device_->ready() ? device_->files.find(file) : std::nullopt;
  if (found) device_->track.reset(Mix_LoadMUS(found->c_str()));
  if (!device_->track) {
    if (device_->open) log::info("there is no music '{}'", file);
    return;
  }
  Mix_PlayMusic(device_->track.get(), loop ? -1 : 1);
  device_->trackName = file;
}

void Audio::stopMusic() {
  device_->track.reset();  // stops it too
  device_->trackName.clear();
}

void Audio::pauseMusic() {
  if (device_->open) Mix_PauseMusic();
}

void Audio::resumeMusic() {
  if (device_->open) Mix_ResumeMusic();
}

const std::string& Audio::music() const {
  // A reference is returned, so the empty name has to outlive the call. Paused music still counts
  // as playing.
  static const std::string none;
  return device_->open && Mix_PlayingMusic() != 0 ? device_->trackName : none;
}

void Audio::playEffect(std::string_view file) {
  // The -1 picks a free channel; with all 32 in use the effect is not heard.
  if (Mix_Chunk* samples = device_->effect(file)) Mix_PlayChannel(-1, samples, 0);
}

void Audio::preload(std::string_view file) { device_->effect(file); }

void Audio::unload(std::string_view file) {
  if (const auto found = device_->files.find(file)) device_->effects.erase(found->string());
}

void Audio::setMusicVolume(float volume) {
  // Opens the device if need be, since the mixer holds the volume and there is no other place to
  // keep it.
  if (device_->ready()) Mix_VolumeMusic(volumeOf(volume));
}

void Audio::setEffectVolume(float volume) {
  if (device_->ready()) Mix_Volume(-1, volumeOf(volume));
}

}  // namespace engine
