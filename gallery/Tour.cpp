#include "gallery/Tour.h"

#include <fmt/format.h>
#include <unistd.h>

#include <iostream>
#include <map>

#include "client/events/HomeEvents.h"
#include "engine/base/Log.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "gallery/Pages.h"
#include "gallery/Stops.h"

namespace gallery {

// The build writes them: they call the functions of each <Name>Stops.cpp, or of one.
void allStops(Stops& stops, std::string_view only);
std::vector<std::string_view> allStopsNames();

std::vector<std::string_view> tourFeatures() { return allStopsNames(); }

namespace {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

// All pictures on a few sheets, to see at a glance.
void saveContactSheets(Stage& stage, const std::filesystem::path& out, std::string_view feature,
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
    stage.savePicture(out / fmt::format("contact_sheet_{}{}.png", feature, first / perSheet + 1));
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

// Whatever a stop has opened, the next one begins in the town.
void goHome(Stage& stage) {
  for (const ViewType type :
       {ViewType::loading, ViewType::warn, ViewType::guide, ViewType::tip, ViewType::dialog})
    stage.game->views.closeAll(type);
  if (!stage.view("HomeView", ViewType::panel))
    dispatchEvent(Events::Home_Controller_HomeView_Show);
  stage.ticks(10);
}

bool reach(Stage& stage, const Stop& stop) {
  stage.server.mood.says = stop.says;
  stop.open();
  for (const std::string& name : stop.taps) stage.tap(name);
  return stage.waitFor([&] { return stage.view(stop.view, stop.type) != nullptr; });
}

class Walk {
 public:
  Walk(Stage& stage, std::filesystem::path out) : stage_(stage), out_(std::move(out)) {}

  void visit(const std::vector<Stop>& stops, bool inTown) {
    for (const Stop& stop : stops) {
      const std::string name = stop.picture.empty() ? stop.view : stop.picture;
      try {
        if (reach(stage_, stop)) {
          stage_.ticks(stop.ticks);
          if (!stage_.view(stop.view, stop.type)) faults.push_back(name + " does not stay");
          film(name, stop);
          look(name);  // how it ends
        } else {
          faults.push_back(name + " does not open");
        }
      } catch (const std::exception& error) {
        faults.push_back(name + ": " + error.what());
      }
      stage_.server.mood.says.clear();
      if (inTown) {
        goHome(stage_);
      } else if (stop.type != ViewType::panel) {
        if (client::View* view = stage_.view(stop.view, stop.type)) view->Close();
        stage_.ticks(10);
      }
    }
    for (const std::string& picture : stage_.game->engine.pictures.missing())
      faults.push_back("the picture " + picture + " is missing");
    for (const std::string& character : stage_.game->engine.fonts.missing())
      faults.push_back("a font lacks a character: " + character);
  }

  std::vector<std::string> seen, faults;
  std::map<std::string, std::vector<std::string>> films;

 private:
  void look(const std::string& name) {
    stage_.savePicture(out_ / (name + ".png"));
    seen.push_back(name);
    // All of them take more than a minute. What is printed next begins in the same place.
    if (isatty(STDOUT_FILENO)) std::cout << seen.size() << " screens seen\r" << std::flush;
    findOverflow(*stage_.game->engine.scenes.running(), name, faults);
  }

  void film(const std::string& name, const Stop& stop) {
    for (int i = 1; i <= stop.film; ++i) {
      const std::string picture = fmt::format("{}_film/{:02}", name, i);
      stage_.savePicture(out_ / (picture + ".png"));
      films[name].push_back(picture);
      if (stop.filmTaps) stage_.tapAt({400, 60});
      stage_.ticks(stop.filmTicks);
    }
  }

  Stage& stage_;
  std::filesystem::path out_;
};

}  // namespace

std::vector<std::string> tour(Stage& stage, const std::filesystem::path& out,
                              std::string_view feature) {
  Stops stops;
  allStops(stops, feature);
  if (stops.beforeTown.empty() && stops.inTown.empty())
    throw std::runtime_error(fmt::format("no stops belong to \"{}\", only to these: {}", feature,
                                         fmt::join(allStopsNames(), " ")));
  Walk walk(stage, out);
  const Errors errors(walk.faults);
  stage.isGuided = true;
  stage.remake();
  if (!stops.beforeTown.empty()) {
    const Platform platform = std::exchange(stage.platform, Platform::phone);
    stage.remake();
    stage.game->start();
    stage.ticks(60);  // the login opens by itself
    walk.visit(stops.beforeTown, false);
    stage.platform = platform;
    stage.remake();
  }
  if (!stops.inTown.empty()) {
    if (!stage.enterTown()) return {"the town does not open"};
    goHome(stage);
    walk.visit(stops.inTown, true);
  }
  saveContactSheets(stage, out, feature, walk.seen);
  for (const auto& [name, pictures] : walk.films)
    saveContactSheets(stage, out, name + "_film_", pictures);
  return walk.faults;
}

}  // namespace gallery
