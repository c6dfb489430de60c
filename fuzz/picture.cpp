#include "fuzz/Noise.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  Noise& noise = Noise::get();
  noise.save("x.png", data, size);
  const auto file = noise.engine.files.find("x.png")->string();
  const Size head = imageSize(file);
  const Pixels pixels = decodeImage(file);
  // What can be decoded has the size that its head told.
  const bool same = static_cast<float>(pixels.width) == head.width &&
                    static_cast<float>(pixels.height) == head.height;
  if (!pixels.empty() && !same) __builtin_trap();
  return 0;
}
