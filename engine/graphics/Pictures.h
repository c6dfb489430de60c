#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/graphics/Geometry.h"
#include "engine/graphics/Texture.h"

namespace engine {

class Files;
class Mailbox;
class Worker;

// A piece of a texture as a picture. Trimmed pictures keep the size and place they had before empty
// edges were cut off.
struct Frame {
  std::shared_ptr<const Texture> texture;
  Rect area;  // in the texture, from its upper left corner, in points like all here
  Vec2 trim;  // lower left corner of the area within the full picture
  Size size;  // of the full picture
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
  Pictures(const Files& files, Mailbox& mail, Worker& worker)
      : files_(files), mail_(mail), worker_(worker) {}

  Frame find(std::string_view name);
  bool exists(std::string_view name);
  void setDefaultIcon(std::string name) { defaultIcon_ = std::move(name); }

  // An atlas names many frames in one texture. Adding it twice needs removing it twice. Frames of
  // one added later go before earlier ones of the same name.
  bool addAtlas(std::string_view file);
  void removeAtlas(std::string_view file);

  // The pictures of those names that exist, in order. Kept under `key` until removed; who plays
  // them keeps them for as long as it takes.
  std::shared_ptr<const FrameAnimation> animation(std::string_view key,
                                                  const std::vector<std::string>& names);
  void removeAnimation(std::string_view key);

  // Reads the picture on a worker and brings it to the driver; the callback always comes, in a
  // later tick, and tells whether it can be shown.
  void loadInBackground(std::string_view name, std::function<void(bool)> done);
  void loadInBackground(std::shared_ptr<const Texture> picture, std::function<void(bool)> done);

  // Drops what nothing uses at the end of the tick: no node, no held frame, no animation.
  void purgeUnused() { purgeAsked_ = true; }
  void endTick();

  struct Usage {
    std::size_t textures = 0;
    std::size_t bytes = 0;
  };
  Usage usage() const;
  const std::vector<std::string>& missing() const { return missing_; }  // asked for and not found

 private:
  struct Atlas {
    std::string file;
    int uses = 1;
    std::unordered_map<std::string, Frame> frames;  // by name
  };

  std::shared_ptr<const Texture> texture(const std::string& file);
  std::shared_ptr<const Texture> readable(std::string_view name);
  std::vector<Atlas>::iterator atlas(std::string_view file);
  const Frame* frame(const std::string& name) const;  // of an atlas, if one has it

  const Files& files_;
  Mailbox& mail_;
  Worker& worker_;
  std::string defaultIcon_;
  std::unordered_map<std::string, std::shared_ptr<const Texture>> textures_;  // by the file found
  // The same by the names asked for, so that a screen need not search the folders for each sprite.
  std::unordered_map<std::string, std::weak_ptr<const Texture>> found_;
  std::vector<Atlas> atlases_;  // in the order in which they were added
  std::unordered_map<std::string, std::shared_ptr<const FrameAnimation>> animations_;
  std::vector<std::string> missing_;
  bool purgeAsked_ = false;
};

}  // namespace engine
