#include "gallery/Stage.h"

#include <unistd.h>

#include <cmath>

#include "client/components/UIPanel.h"
#include "client/layer/Controls.h"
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

std::string whyNot(client::Reach reach) {
  using client::Reach;
  switch (reach) {
    case Reach::reaches:
      return "";
    case Reach::hidden:
      return "is hidden";
    case Reach::switchedOff:
      return "is switched off";
    case Reach::besideScreen:
      return "lies beside the screen";
    case Reach::covered:
      return "is covered";
    case Reach::deaf:
      return "takes no touches";
  }
  return "";
}

std::set<std::string>& layoutsSeen() {
  static std::set<std::string> seen;
  return seen;
}

void noteLayouts(const engine::Node& on, int depth) {
  for (const auto& child : on.children()) {
    if (const auto* panel = dynamic_cast<const client::UIPanel*>(child.get())) {
      layoutsSeen().insert(panel->data().name);
      noteLayouts(*panel, 2);  // its pages, and the views it is made of
    } else if (depth > 0) {
      noteLayouts(*child, depth - 1);
    }
  }
}

}  // namespace

const std::set<std::string>& Stage::shownLayouts() { return layoutsSeen(); }

Stage::Stage(const std::filesystem::path& shipped, client::Platform on)
    : platform(on), folder(freshFolder()), shipped_(shipped) {
  server.random() = engine::Random(1);  // what failed once fails again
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
  if (!isGuided) game->facade.provide("Guide", client::Facade::Module{});
  game->engine.random = engine::Random(static_cast<std::uint64_t>(clock.wallMs()));
  game->engine.worker.workAtOnce();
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
    if (const auto scene = game->engine.scenes.running()) noteLayouts(*scene, 2);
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

void Stage::tap(client::View& view, const std::string& name) {
  tapIn([&view] { return &view; }, name);
}
void Stage::tap(const std::string& name) {
  tapIn([this] { return top(); }, name);
}

void Stage::tapIn(const std::function<client::View*()>& view, const std::string& name) {
  std::string fault = "is not there";
  engine::Vec2 before{-1000, -1000};
  for (int tick = 0; tick < 60; ++tick) {
    // What congratulates the player goes at the first touch.
    if (client::View* banner = this->view("FinishAchieveView", client::ViewType::warn))
      banner->Close();
    const client::View* on = view();
    if (const auto thing = on ? client::controlOf(*on, name) : nullptr) {
      const engine::Vec2 at = client::middleOf(*thing);
      const engine::Vec2 way = at - before;
      const bool rests = std::abs(way.x) < 1 && std::abs(way.y) < 1;  // or only floats
      fault = rests ? whyNot(client::reachOf(*thing, at)) : "does not come to rest";
      if (fault.empty()) return tapAt(at);
      before = at;
    }
    ticks(1);
  }
  throw std::runtime_error(name + " of " + (view() ? view()->name() : "the empty screen") + " " +
                           fault);
}

client::View* Stage::top() const {
  using client::ViewType;
  for (const ViewType type : {ViewType::warn, ViewType::loading, ViewType::guide, ViewType::tip,
                              ViewType::dialog, ViewType::panel})
    if (client::View* view = game->views.top(type)) return view;
  return nullptr;
}

bool Stage::enterTown() {
  testserver::Player& player = server.letIn("@d1");
  if (!isGuided) player.guideKeys.clear();  // the news would open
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
