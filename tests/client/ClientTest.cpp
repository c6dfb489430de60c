#include "ClientTest.h"

namespace client {
namespace {

// One for all tests: opening it takes longer than most of them.
engine::Window& window() {
  static engine::Window window({.title = "test", .visible = false});
  return window;
}

}  // namespace

ClientTest::ClientTest(Platform platform) {
  game = std::make_unique<Game>(Surroundings{.shipped = SHIPPED_ROOT,
                                             .writable = folder,
                                             .clock = clock,
                                             .connection = link,
                                             .http = http,
                                             .bridge = bridge,
                                             .secrets = secrets,
                                             .platform = platform,
                                             .gameServer = "test"});
  link.deliverThrough(game->engine.mail);
  http.deliverThrough(game->engine.mail);
  bridge.deliverThrough(game->engine.mail);
}

ClientTest::~ClientTest() {
  game.reset();
  std::filesystem::remove_all(folder);
}

void ClientTest::ticks(int count) {
  while (count-- > 0) {
    clock.advance(33);
    game->engine.step(1.0 / 30);
  }
}

bool ClientTest::waitFor(const std::function<bool()>& condition) {
  for (int i = 0; i < 300; ++i) {
    if (condition()) return true;
    ticks(1);
  }
  return condition();
}

void ClientTest::tapAt(Vec2 at) {
  game->engine.touches.down(0, at);
  ticks(1);
  game->engine.touches.up(0, at);
  ticks(1);
}

void ClientTest::tap(View& view, const std::string& button) {
  tapAt(view.panel().holder(button).toScreen()({0, 0}));
}

void ClientTest::enterTown() {
  auto& player = server.player("@d1");
  player.created = true;
  player.user.username = "云中客";
  player.user.level = 38;
  player.user.exp = 150000;
  player.user.gold = 12860;
  player.user.copper = 356000;
  player.user.power = 88;
  player.user.vipLevel = 5;
  player.user.imgId = 999901;
  player.user.playerId = WireId(873);
  HeroRecord hero;
  hero.userHeroId = WireId(1000001);
  hero.life = 30000;
  hero.physicalAttack = 12000;
  hero.physicalDefense = 5000;
  hero.pos = 1;
  player.heroes = {hero};
  player.badges = {"201", "403"};
  game->start();
  ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
  ticks(30);
}

void ClientTest::save(const std::string& name) {
  const auto pictures = std::filesystem::path(SHIPPED_ROOT).parent_path() / "pictures";
  std::filesystem::create_directories(pictures);
  window().draw(game->engine);
  EXPECT_TRUE(window().savePicture((pictures / (name + ".png")).string()));
}

}  // namespace client
