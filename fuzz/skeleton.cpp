#include "engine/skeleton/Skeleton.h"
#include "fuzz/Noise.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  Noise& noise = Noise::get();
  constexpr std::string_view figure = R"({"body": "x.body", "pictures": ""})";
  noise.save("x.figure", reinterpret_cast<const std::uint8_t*>(figure.data()), figure.size());
  noise.save("x.body", data, size);
  const auto skeleton = std::make_shared<Skeleton>("x.figure");
  skeleton->play("attack", true);
  skeleton->place("head");
  noise.live(skeleton);
  return 0;
}
