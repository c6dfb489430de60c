#pragma once

#include <memory>
#include <string>
#include <string_view>

namespace engine {

class Files;

// One music track and up to 32 overlapping effects. A missing file or a machine without sound is
// silence and a line in the log, never an error.
class Audio {
 public:
  explicit Audio(const Files& files);
  ~Audio();

  void playMusic(std::string_view file, bool loop = true);  // replaces the track that plays
  void stopMusic();
  void pauseMusic();
  void resumeMusic();
  const std::string& music() const;  // the track that plays, or nothing

  void playEffect(std::string_view file);
  void preload(std::string_view file);
  void unload(std::string_view file);
  void setMusicVolume(float volume);  // 0 to 1
  void setEffectVolume(float volume);

 private:
  struct Device;
  std::unique_ptr<Device> device_;
};

}  // namespace engine
