#include "client/store/Social.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

constexpr std::int64_t minute = 60'000, untilFirst = 2 * minute, between = 10 * minute;
constexpr int greatStars = 5;
constexpr engine::Color gold{255, 208, 64};

struct Announcement {
  std::vector<client::SystemMsgRun> runs;
};
void fields(client::Fields& field, Announcement& line) { field("ml", line.runs); }

// Who on the server has which great hero.
std::vector<Announcement> boasts(TestServer& on) {
  std::vector<Announcement> all;
  for (const std::string& id : on.neighbours()) {
    const Player& player = on.players().at(id);
    for (const client::HeroRecord& hero : player.heroes)
      if (hero.heroStar() >= greatStars)
        all.push_back({{{"【" + player.user.username + "】在酒馆喊了一声，"},
                        {hero.row().heroName, gold},
                        {"应声而来！"}}});
  }
  return all;
}

}  // namespace

// From time to time a line runs over the screens of all who play.
void SystemActs(TestServer& on) {
  on.whenTimePasses([&on, next = std::int64_t{0}]() mutable {
    if (on.playing().empty() || on.now() < next) return;
    const bool begins = next == 0;
    next = on.now() + (begins ? untilFirst : between);
    if (begins) return;
    const auto all = boasts(on);
    if (all.empty()) return;
    const Announcement& line = all[static_cast<std::size_t>(on.now() / minute) % all.size()];
    for (const std::string& id : on.playing()) on.player(id).push("System.pushMsg", line);
  });
}

}  // namespace testserver
