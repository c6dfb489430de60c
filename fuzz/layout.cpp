#include <string>

#include "client/core/Layout.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  try {
    client::PanelData::parse({reinterpret_cast<const char*>(data), size}, "layout");
  } catch (const engine::LiteralError&) {  // a mistake that is told
  }
  return 0;
}
