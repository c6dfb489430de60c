#include "gallery/Stage.h"

#include <unistd.h>

#include <cmath>

#include "client/components/ScrollGridView.h"
#include "client/components/UIPanel.h"
#include "engine/base/Text.h"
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

std::shared_ptr<engine::Node> below(const engine::Node& node, std::string_view name) {
  if (const auto child = node.child(name)) return child;
  for (const auto& child : node.children())
    if (const auto found = below(*child, name)) return found;
  return nullptr;
}

std::shared_ptr<engine::Node> find(const client::View* view, const std::string& path) {
  const auto panel = view ? view->getPanel() : nullptr;
  std::shared_ptr<engine::Node> found = panel;
  for (const std::string& name : engine::text::split(path, "/")) {
    if (!found) return nullptr;
    const auto* on = dynamic_cast<const client::UIPanel*>(found.get());
    const auto element = on ? on->has(name) : nullptr;
    found = element ? element : below(*found, name);
  }
  return found;
}

// Buttons lie around their place; what else is tapped is met in its middle.
engine::Vec2 middleOf(const engine::Node& thing) {
  if (dynamic_cast<const client::MenuItemSprite*>(&thing) ||
      dynamic_cast<const engine::Button*>(&thing))
    return thing.toScreen()({0, 0});
  if (dynamic_cast<const client::ScrollItem*>(&thing)) return thing.toScreen()(thing.middle());
  const engine::Rect box = thing.screenBounds();
  return {box.x + box.width / 2, box.y + box.height / 2};
}

std::string whyNotTapped(const engine::Node& thing, engine::Vec2 at) {
  if (!thing.visibleOnScreen()) return "is hidden";
  const auto* button = dynamic_cast<const client::MenuItemSprite*>(&thing);
  const engine::TouchReceiver* own = button ? button->item->touch() : thing.touch();
  if (own && !own->enabled) return "is switched off";
  if (!engine::Rect{0, 0, engine::designSize.width, engine::designSize.height}.contains(at))
    return "lies beside the screen";
  const auto scene = engine::Engine::current().scenes.running();
  for (const auto& taker : engine::TouchDispatcher::under(*scene, at)) {
    const engine::TouchReceiver& touch = *taker->touch();
    if (touch.role == engine::TouchRole::observes) continue;
    const bool its = taker.get() == &thing || taker->isBelow(thing) ||
                     (thing.isBelow(*taker) && !touch.everywhere);
    if (its && touch.role == engine::TouchRole::takes) return "";
    if (touch.role == engine::TouchRole::shields || touch.swallows) return "is covered";
  }
  return "takes no touches";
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
  remake();
}

void Stage::remake() {
  game.reset();
  link.close();  // a connection ends with its game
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
    if (const auto thing = find(view(), name)) {
      const engine::Vec2 at = middleOf(*thing);
      const engine::Vec2 way = at - before;
      const bool rests = std::abs(way.x) < 1 && std::abs(way.y) < 1;  // or only floats
      fault = rests ? whyNotTapped(*thing, at) : "does not come to rest";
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
