#include <string>

#include "engine/net/Frames.h"
#include "tests/store/Conversation.h"

// What a game server sends: frames, texts in them, and what they say about the player.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  const std::string text(reinterpret_cast<const char*>(data), size);
  static const engine::Files files(std::filesystem::temp_directory_path() / "messages");
  static client::StaticTables tables(files);
  static const engine::ManualClock clock;
  engine::FrameReader reader;
  reader.take(text, [](const std::string&) {});
  if (const auto record = engine::json::parse(text)) {
    client::PlayerState state(clock);
    const client::DataManager::Use use(state);
    for (const client::Reply& reply : client::conversation::replies)
      reply.store({.ask = *record, .dt = *record});
  }
  return 0;
}
