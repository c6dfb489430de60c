#include "client/events/ChatRequests.h"
#include "client/store/PlainText.h"
#include "client/store/Social.h"
#include "engine/base/Text.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

enum Refusal { tooLong = 2001, tooOften = 2003, empty = 2004 };

struct Said {
  static constexpr const char* key = "said";
  std::vector<std::int64_t> at;
};
void fields(client::Fields& field, Said& said) { field("at", said.at); }

}  // namespace

void ChatActs(TestServer& on) {
  on.act("Chat.sendMessage", [&on](Player& player, const client::SendChatMessage& ask) {
    const std::string words = client::fromEntities(ask.message);
    player.must(words.find_first_not_of(" \n\t　") != std::string::npos, empty);
    player.must(engine::text::length(words) <= 25, tooLong);
    auto& said = player.today<Said>().at;
    std::erase_if(said, [&on](std::int64_t at) { return at < on.now() - 30'000; });
    player.must(said.size() < 5, tooOften);
    said.push_back(on.now());
    const client::ChatMessageRecord line{.username = player.user.username,
                                         .level = player.user.level,
                                         .vipLevel = player.user.vipLevel,
                                         .content = ask.message,
                                         .userId = player.user.playerId};
    for (const std::string& id : on.playing())
      on.player(id).push("Chat.pushChatInfo", Json{{"cbo", client::writeRecord(line)}});
  });
}

}  // namespace testserver
