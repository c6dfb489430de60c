#include "gallery/Tour.h"

#include "engine/base/Log.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "gallery/Pages.h"
#include "gallery/Stops.h"

namespace gallery {

// The build writes it: it calls the function of each <Name>Stops.cpp.
void allStops(Stops& stops);

namespace {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

// All pictures on a few sheets, to see at a glance.
void saveContactSheets(Stage& stage, const std::filesystem::path& out,
                       const std::vector<std::string>& names) {
  constexpr std::size_t perSheet = 16;
  stage.game->files.addSearchPath(out);
  for (std::size_t first = 0; first < names.size(); first += perSheet) {
    const auto show = [&](Node& on) {
      Grid grid(on, {195, 110});
      for (std::size_t i = first; i < std::min(first + perSheet, names.size()); ++i) {
        const auto picture = std::make_shared<Sprite>(names[i] + ".png");
        picture->setScale(0.2F);
        grid.add(picture, names[i]);
      }
    };
    stage.game->engine.scenes.replace(sceneOf({"", show}));
    stage.ticks(1);
    stage.savePicture(out / ("contact_sheet_" + std::to_string(first / perSheet + 1) + ".png"));
  }
}

void findOverflow(const client::Node& node, const std::string& where,
                  std::vector<std::string>& faults) {
  if (!node.visible()) return;
  if (const auto* label = dynamic_cast<const engine::Label*>(&node); label && label->overflows())
    faults.push_back(where + ": \"" + label->text() + "\" does not fit");
  for (const auto& child : node.children()) findOverflow(*child, where, faults);
}

// Listens to the log for as long as it lives.
class Errors {
 public:
  explicit Errors(std::vector<std::string>& faults)
      : before_(engine::log::setSink([&faults](engine::log::Level level, std::string_view text) {
          if (level == engine::log::Level::error) faults.emplace_back(text);
        })) {}
  ~Errors() { engine::log::setSink(before_); }
  Errors(const Errors&) = delete;
  Errors& operator=(const Errors&) = delete;

 private:
  engine::log::Sink before_;
};

void visit(Stage& stage, const std::vector<Stop>& stops, const std::filesystem::path& out,
           std::vector<std::string>& seen, std::vector<std::string>& faults) {
  for (const Stop& stop : stops) {
    stop.open();
    const std::string name = stop.picture.empty() ? stop.view : stop.picture;
    if (!stage.waitFor([&] { return stage.view(stop.view, stop.type) != nullptr; })) {
      faults.push_back(name + " does not open");
      continue;
    }
    if (!stop.tap.empty()) stage.ticks(stop.ticks);
    if (!stop.tap.empty()) stage.tap(*stage.view(stop.view, stop.type), stop.tap);
    stage.ticks(stop.ticks);
    stage.savePicture(out / (name + ".png"));
    seen.push_back(name);
    findOverflow(*stage.game->engine.scenes.running(), name, faults);
    if (stop.type != ViewType::panel)
      if (client::View* view = stage.view(stop.view, stop.type)) view->Close();
    stage.ticks(10);
  }
  for (const std::string& picture : stage.game->engine.pictures.missing())
    faults.push_back("the picture " + picture + " is missing");
  for (const std::string& character : stage.game->engine.fonts.missing())
    faults.push_back("a font lacks a character: " + character);
}

}  // namespace

std::vector<std::string> tour(Stage& stage, const std::filesystem::path& out) {
  Stops stops;
  allStops(stops);
  std::vector<std::string> faults, seen;
  const Errors errors(faults);
  const Platform platform = std::exchange(stage.platform, Platform::phone);
  stage.remake();
  stage.game->start();
  visit(stage, stops.beforeTown, out, seen, faults);
  stage.platform = platform;
  stage.remake();
  if (!stage.enterTown()) return {"the town does not open"};
  visit(stage, stops.inTown, out, seen, faults);
  saveContactSheets(stage, out, seen);
  return faults;
}

}  // namespace gallery
