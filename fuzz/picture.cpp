#include "fuzz/Noise.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  Noise& noise = Noise::get();
  noise.save("x.png", data, size);
  const auto file = noise.engine.files.find("x.png")->string();
  const ImageHead head = imageHead(file);
  const Pixels pixels = decodeImage(file);
  // What can be decoded has the size that its head told.
  const bool same = pixels.width == head.width && pixels.height == head.height;
  if (!pixels.empty() && !same) __builtin_trap();
  return 0;
}
