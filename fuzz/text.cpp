#include "engine/scene/Label.h"
#include "fuzz/Noise.h"

// Texts come from other players: any bytes, in any box.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  using namespace engine;
  Noise& noise = Noise::get();
  if (size < 2) return 0;
  const std::string text(reinterpret_cast<const char*>(data) + 2, size - 2);
  const Size box{static_cast<float>(data[0]), static_cast<float>(data[1])};
  noise.live(std::make_shared<Label>(text, TextStyle{.box = box}));
  const auto rich = std::make_shared<RichText>(box.width);
  rich->addRow({{.text = text}, {.text = text, .size = 12}});
  noise.live(rich);
  return 0;
}
