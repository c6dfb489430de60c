#pragma once

#include <unistd.h>

#include <cstdint>
#include <filesystem>
#include <fstream>

#include "engine/Engine.h"
#include "engine/base/Log.h"
#include "engine/graphics/ImageFile.h"

namespace engine {

// An engine with two files: a good picture and whatever the fuzzer makes up.
class Noise {
 public:
  static Noise& get() {
    static Noise noise;
    return noise;
  }

  void save(const char* name, const std::uint8_t* data, std::size_t size) const {
    std::ofstream(folder_ / name, std::ios::binary)
        .write(reinterpret_cast<const char*>(data), static_cast<std::streamsize>(size));
  }
  // A short life on the screen, and then nothing is left of it.
  void live(const std::shared_ptr<Node>& node) {
    scene_->addChild(node);
    for (int i = 0; i < 5; ++i) engine.step(0.1);
    node->remove();
  }

 private:
  Noise() {
    log::setSink([](auto...) {});
    files_.addSearchPath(folder_);
    Pixels picture{64, 64, std::vector<std::uint8_t>(64 * 64 * 4, 255)};
    savePng(picture, (folder_ / "a.png").string());
    engine.pictures.setDefaultIcon("a.png");
    engine.scenes.run(scene_);
  }

  const std::filesystem::path folder_ = [] {
    auto folder = std::filesystem::temp_directory_path() / ("noise-" + std::to_string(getpid()));
    std::filesystem::create_directories(folder);
    return folder;
  }();
  Files files_{folder_};
  ManualClock clock_;

 public:
  Engine engine{files_, clock_};

 private:
  std::shared_ptr<Scene> scene_ = std::make_shared<Scene>();
};

}  // namespace engine
