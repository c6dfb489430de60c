#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/graphics/Geometry.h"

namespace engine {

class Files;
class Mailbox;
class Texture;  // pixels in the driver's memory; see Renderer.h

// A piece of a texture as a picture. Trimmed pictures keep the size and place they had before empty
// edges were cut off.
struct Frame {
  std::shared_ptr<const Texture> texture;
  Rect pixels;  // in the texture, from its upper left corner
  Vec2 trim;    // lower left corner of the pixels within the full picture
  Size size;    // of the full picture, in points
  std::string name;

  explicit operator bool() const { return texture != nullptr; }
};

// Pictures for some frames of time, shown by the action `animate`.
struct FrameAnimation {
  std::vector<Frame> frames;
};

// Finds pictures by name and keeps them: first a frame of a loaded atlas, spelt exactly so, then an
// image file, then the default icon, with a line in the log. Nothing that cannot be read ends the
// program.
class Pictures {
 public:
  Pictures(const Files& files, Mailbox& mail);
  ~Pictures();

  Frame find(std::string_view name);
  bool exists(std::string_view name);
  void setDefaultIcon(std::string name);

  // An atlas names many frames in one texture. Adding it twice needs removing it twice.
  bool addAtlas(std::string_view file);
  void removeAtlas(std::string_view file);

  // Pictures named by `pattern`, in which {:02} stands for 1, 2, 3 ...; missing ones are skipped.
  // Kept under `key`.
  std::shared_ptr<const FrameAnimation> animation(std::string_view key,
                                                  const std::vector<std::string>& names);
  void removeAnimation(std::string_view key);

  // Reads the picture on a worker; the callback always comes, in a later tick, and tells whether it
  // can be shown.
  void loadInBackground(std::string name, std::function<void(bool)> done);

  // Drops what nothing uses at the end of the tick: no node, no held frame, no animation.
  void purgeUnused() { purgeAsked_ = true; }
  void endTick();

  struct Usage {
    std::size_t textures = 0;
    std::size_t bytes = 0;
  };
  Usage usage() const;
  const std::vector<std::string>& missing() const;  // names asked for and not found

 private:
  struct Store;
  std::unique_ptr<Store> store_;
  bool purgeAsked_ = false;
};

}  // namespace engine
