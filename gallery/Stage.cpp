#include "gallery/Stage.h"

#include <unistd.h>

#include "client/core/UIPanel.h"
#include "engine/graphics/ImageFile.h"
#include "engine/graphics/Renderer.h"

namespace gallery {
namespace {

// One for all stages: opening it takes longer than most of what is done on them. It is never
// closed: what the driver leaks is told apart from our own leaks only while the driver is there.
engine::Window& window() {
  static auto& window = *new engine::Window({.title = "stage", .visible = false});
  return window;
}

std::filesystem::path freshFolder() {
  static int number = 0;
  return std::filesystem::temp_directory_path() /
         ("stage-" + std::to_string(getpid()) + "-" + std::to_string(++number));
}

}  // namespace

Stage::Stage(const std::filesystem::path& shipped, client::Platform on)
    : platform(on), folder(freshFolder()), shipped_(shipped) {
  remake();
}

void Stage::remake() {
  game.reset();
  game = std::make_unique<client::Game>(client::Surroundings{
      .shipped = shipped_,
      .writable = folder,
      .clock = clock,
      .connection = link,
      .http = http,
      .bridge = bridge,
      .secrets = secrets,
      .platform = platform,
      .gameServer = "test",
      .updateKey = updateKey,
      .testRequests = testRequests,
      .startShare = [this](const std::string& text) { shared.push_back(text); },
      .restart = [this] { ++restarts; }});
  link.deliverThrough(game->engine.mail);
  http.deliverThrough(game->engine.mail);
  bridge.deliverThrough(game->engine.mail);
}

Stage::~Stage() {
  game.reset();
  std::filesystem::remove_all(folder);
}

void Stage::ticks(int count) {
  while (count-- > 0) {
    clock.advance(33);
    server.passTime();
    game->engine.step(1.0 / 30);
  }
}

bool Stage::waitFor(const std::function<bool()>& condition) {
  for (int i = 0; i < 300; ++i) {
    if (condition()) return true;
    ticks(1);
  }
  return condition();
}

void Stage::tapAt(engine::Vec2 at) {
  game->engine.touches.down(0, at);
  ticks(1);
  game->engine.touches.up(0, at);
  ticks(1);
}

void Stage::tap(client::View& view, const std::string& button) {
  tapAt(view.panel().holder(button).toScreen()({0, 0}));
}

bool Stage::enterTown() {
  server.letIn("@d1");
  game->start();
  const bool arrived =
      waitFor([this] { return view("HomeView", client::ViewType::panel) != nullptr; });
  ticks(30);
  return arrived;
}

client::View* Stage::view(std::string_view name, client::ViewType type) const {
  return game->views.getView(name, type);
}

std::string Stage::toast() const {
  const auto toast = game->engine.scenes.running()->child("toast");
  const auto text = toast ? toast->child("text") : nullptr;
  return text ? static_cast<const client::StrokeLabel&>(*text).text() : "";
}

engine::Pixels Stage::draw() {
  window().draw(game->engine);
  return window().renderer().readBack();
}

bool Stage::savePicture(const std::filesystem::path& file) {
  std::filesystem::create_directories(file.parent_path());
  return engine::savePng(draw(), file.string());
}

}  // namespace gallery
