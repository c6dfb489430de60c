#include "engine/scene/Sprite.h"
#include "fuzz/Noise.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  Noise& noise = Noise::get();
  noise.save("x.plist", data, size);
  noise.engine.pictures.addAtlas("x.plist");
  const auto sprite = std::make_shared<Sprite>("a");
  sprite->cut({1, 2, 3, 4});
  noise.live(sprite);
  noise.engine.pictures.removeAtlas("x.plist");
  return 0;
}
