#include "engine/graphics/Pictures.h"

#include <algorithm>
#include <utility>

#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Mailbox.h"
#include "engine/base/Worker.h"
#include "engine/graphics/ImageFile.h"
#include "engine/graphics/Renderer.h"

namespace engine {
namespace {

Rect rectOf(const Json& record, std::string_view key) {
  const Json& list = json::list(record, key);
  if (list.size() != 4) return {};
  const auto at = [&](int i) { return static_cast<float>(json::number(list[i]).value_or(0)); };
  return {at(0), at(1), at(2), at(3)};
}

Vec2 pairOf(const Json& record, std::string_view key, Vec2 otherwise) {
  const Json& list = json::list(record, key);
  if (list.size() != 2) return otherwise;
  return {static_cast<float>(json::number(list[0]).value_or(0)),
          static_cast<float>(json::number(list[1]).value_or(0))};
}

Frame whole(std::shared_ptr<const Texture> texture, std::string_view name) {
  const Size size = texture->size();
  return {std::move(texture), {0, 0, size.width, size.height}, {}, size, std::string(name)};
}

}  // namespace

std::shared_ptr<const Texture> Pictures::texture(const std::string& file) {
  auto& known = textures_[file];
  if (known) return known;
  const ImageHead head = imageHead(file);
  if (head.width > 0) {
    const auto standIn = files_.find(defaultIcon_);
    return known = std::make_shared<const Texture>(file, head.width, head.height, head.density,
                                                   standIn ? standIn->string() : "");
  }
  textures_.erase(file);
  log::warning("{} is no picture", file);
  return nullptr;
}

std::shared_ptr<const Texture> Pictures::readable(std::string_view name) {
  auto& known = found_[std::string(name)];
  if (auto found = known.lock()) return found;
  const auto file = files_.find(name);
  auto found = file ? texture(file->string()) : nullptr;
  known = found;
  return found;
}

Frame Pictures::find(std::string_view name) {
  if (const Frame* found = frame(std::string(name))) return *found;
  if (auto found = readable(name)) return whole(std::move(found), name);
  if (std::find(missing_.begin(), missing_.end(), name) == missing_.end()) {
    missing_.emplace_back(name);
    log::warning("there is no picture '{}'", name);
  }
  if (auto icon = readable(defaultIcon_)) return whole(std::move(icon), name);
  return {.name = std::string(name)};
}

bool Pictures::exists(std::string_view name) { return frame(std::string(name)) || readable(name); }

std::vector<Pictures::Atlas>::iterator Pictures::atlas(std::string_view file) {
  return std::ranges::find(atlases_, file, &Atlas::file);
}

const Frame* Pictures::frame(const std::string& name) const {
  for (auto atlas = atlases_.rbegin(); atlas != atlases_.rend(); ++atlas) {
    const auto found = atlas->frames.find(name);
    if (found != atlas->frames.end()) return &found->second;
  }
  return nullptr;
}

bool Pictures::addAtlas(std::string_view file) {
  if (const auto known = atlas(file); known != atlases_.end()) {
    ++known->uses;
    return true;
  }
  const auto text = files_.read(file);
  const auto description = text ? json::parse(*text) : std::nullopt;
  const auto sheet = description ? readable(json::text(*description, "texture")) : nullptr;
  if (!sheet) {
    log::warning("the atlas {} cannot be read", file);
    return false;
  }
  Atlas added{.file = std::string(file)};
  const Rect page{0, 0, sheet->size().width, sheet->size().height};
  for (const auto& [name, record] : json::at(*description, "frames").items()) {
    const Rect area = rectOf(record, "rect");
    if (area.empty() || intersect(area, page) != area) {
      log::warning("{}: the frame {} lies outside its picture", file, name);
      continue;
    }
    const Vec2 size = pairOf(record, "size", {area.width, area.height});
    added.frames[name] = {sheet, area, pairOf(record, "trim", {}), {size.x, size.y}, name};
  }
  atlases_.push_back(std::move(added));
  return true;
}

void Pictures::removeAtlas(std::string_view file) {
  const auto known = atlas(file);
  if (known != atlases_.end() && --known->uses == 0) atlases_.erase(known);
}

std::shared_ptr<const FrameAnimation> Pictures::animation(std::string_view key,
                                                          const std::vector<std::string>& names) {
  auto& known = animations_[std::string(key)];
  if (known) return known;
  auto made = std::make_shared<FrameAnimation>();
  for (const std::string& name : names) {
    if (exists(name)) made->frames.push_back(find(name));
  }
  return known = std::move(made);
}

void Pictures::removeAnimation(std::string_view key) { animations_.erase(std::string(key)); }

void Pictures::loadInBackground(std::string_view name, std::function<void(bool)> done) {
  const Frame* found = frame(std::string(name));
  loadInBackground(found ? found->texture : readable(name), std::move(done));
}

void Pictures::loadInBackground(std::shared_ptr<const Texture> picture,
                                std::function<void(bool)> done) {
  const bool isSeen = Renderer::current();  // nothing is drawn without a driver
  if (!picture || !isSeen || picture->page_ >= 0 || !picture->pixels_.empty()) {
    mail_.post([done = std::move(done), found = picture != nullptr] { done(found); });
    return;
  }
  // The last hold on a picture ends on the game's thread, where the driver can be told.
  worker_.add([&mail = mail_, picture = std::move(picture), done = std::move(done)]() mutable {
    auto pixels = std::make_shared<Pixels>(decodeImage(picture->file()));
    mail.post([picture = std::move(picture), pixels, done = std::move(done)] {
      const bool fine = !pixels->empty();
      if (fine && picture->page_ < 0) picture->pixels_ = std::move(*pixels);
      if (fine && Renderer::current()) Renderer::current()->placed(*picture);
      done(fine);
    });
  });
}

void Pictures::endTick() {
  if (!std::exchange(purgeAsked_, false)) return;
  // Of what was never read only the head is known: that takes no room, but time to find out again.
  std::erase_if(textures_, [](const auto& entry) {
    const auto& texture = entry.second;
    return texture.use_count() == 1 && (texture->page_ >= 0 || !texture->pixels_.empty());
  });
}

Pictures::Usage Pictures::usage() const {
  Usage usage;
  for (const auto& [file, texture] : textures_) {
    ++usage.textures;
    usage.bytes += texture->bytes();
  }
  return usage;
}

}  // namespace engine
