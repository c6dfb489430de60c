#include "engine/particles/Particles.h"
#include "fuzz/Noise.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  Noise& noise = Noise::get();
  noise.save("x.json", data, size);
  noise.live(std::make_shared<Particles>("x.json"));
  return 0;
}
