#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "client/core/Engine.h"

namespace gallery {

// Something to look at: what an area of the engine or the toolkit can do, in all its states.
struct Page {
  std::string name;
  std::function<void(client::Node& on)> show;
};

// Each area brings its own; they need a running game.
std::vector<Page> enginePages();  // the place to begin: how the engine is used
std::vector<Page> toolkitPages();
std::vector<Page> widgetPages();
std::vector<Page> figurePages();
std::vector<Page> effectPages();
std::vector<Page> motionPages();
std::vector<Page> allPages();

// The page on paper, with its name at the top.
std::shared_ptr<client::Scene> sceneOf(const Page& page);

// Puts things side by side in rows from the upper left, each with a few words below it.
class Grid {
 public:
  Grid(client::Node& on, client::Size cell) : on_(on), cell_(cell) {}
  void add(const std::shared_ptr<client::Node>& thing, const std::string& words,
           client::Vec2 shift = {});

 private:
  client::Node& on_;
  client::Size cell_;
  int count_ = 0;
};

}  // namespace gallery
