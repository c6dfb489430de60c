#include "engine/scene/Label.h"
#include "fuzz/Noise.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  Noise& noise = Noise::get();
  noise.save("x.fnt", data, size);
  Fonts fonts(noise.engine.files);
  const auto font = fonts.bitmap("x.fnt", noise.engine.pictures);
  for (const char32_t character : U"0123456789国") font->find(character);
  return 0;
}
