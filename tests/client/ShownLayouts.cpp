#include <cstdlib>
#include <fstream>

#include "ClientTest.h"

namespace client {
namespace {

// Writes down which layouts the tests of this shard have shown; tests/layouts.py reads it.
class ShownLayouts : public testing::Environment {
  void TearDown() override {
    const char* shard = std::getenv("GTEST_SHARD_INDEX");
    if (!shard) return;
    const auto folder = shippedRoot().parent_path() / "layouts seen";
    std::filesystem::create_directories(folder);
    std::ofstream file(folder / (std::string(shard) + ".txt"));
    for (const std::string& name : gallery::Stage::shownLayouts()) file << name << '\n';
  }
};

const auto* const written = testing::AddGlobalTestEnvironment(new ShownLayouts);

}  // namespace
}  // namespace client
