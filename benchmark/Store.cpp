#include "benchmark/Figure.h"
#include "client/store/PlayerState.h"
#include "tests/Shipped.h"

namespace benchmark {
namespace {

using client::Json;

// Somebody who has everything: 800 heroes, 800 pieces and 2,000 other things.
struct Collector {
  engine::Files files{"/nonexistent"};
  client::StaticTables tables{files};
  engine::ManualClock clock;
  client::PlayerState state{clock};
  client::DataManager::Use use{state};
  Json login = {{"uinfo", {{"lv", 60}}}};

  Collector() {
    files.addSearchPath(shippedRoot() / "res");
    for (int i = 0; i < 800; ++i) {
      login["hls"].push_back({{"uhid", i + 1}, {"shid", 1010 + i * 7 % 600}, {"lv", i % 60 + 1}});
      login["eqs"].push_back({{"ueid", i + 1}, {"seid", 20010 + i % 260}, {"etype", 1 + i % 3}});
    }
    for (int i = 0; i < 2000; ++i)
      login["tls"].push_back({{"tid", 12001 + i % 68}, {"cnt", 1}, {"tlt", 1001}});
    client::DataManager::saveAllUserData(login);  // the tables are read
  }
};

const Figure login("store: a login of somebody who has everything", 20, [] {
  Collector collector;
  return milliseconds([&] { client::DataManager::saveAllUserData(collector.login); });
});

const Figure order("store: put 800 heroes in order", 1, [] {
  Collector collector;
  return milliseconds([] {
    client::HeroList heroes = client::DataManager::getUnFightHeros();
    client::HeroListSorter::StarColorLevelDesc(heroes);
  });
});

}  // namespace
}  // namespace benchmark
