#include "engine/graphics/PictureLoader.h"

#include <chrono>
#include <utility>

#include "engine/Engine.h"
#include "engine/base/Guard.h"

namespace engine {
namespace {
constexpr std::chrono::milliseconds patience{2};  // finding looks at the heads of many files
constexpr int atOnce = 12;  // read beside the game; as many may reach the driver in one tick
}  // namespace

PictureLoader::Find PictureLoader::picture(std::string_view name) {
  return [name = std::string(name)] { return Held{{Engine::current().pictures.find(name)}, {}}; };
}

PictureLoader::Find PictureLoader::font(std::string_view name) {
  return [name = std::string(name)] {
    Engine& engine = Engine::current();
    const auto font = engine.fonts.bitmap(name, engine.pictures);
    return Held{{{.texture = font->texture}}, font};
  };
}

void PictureLoader::load(std::vector<Find> wanted, std::function<void()> done) {
  present_.renew();
  before_.insert(before_.end(), std::make_move_iterator(held_.begin()),
                 std::make_move_iterator(held_.end()));
  held_.clear();
  found_.clear();
  wanted_.assign(std::make_move_iterator(wanted.begin()), std::make_move_iterator(wanted.end()));
  reading_ = 0;
  done_ = std::move(done);
  ticker_ = Engine::current().timers.every(Timers::everyTick, [this](double) { step(); });
  if (wanted_.empty()) step();
}

void PictureLoader::letGo() { load({}, nullptr); }

void PictureLoader::step() {
  using Time = std::chrono::steady_clock;
  for (const auto begun = Time::now(); !wanted_.empty() && Time::now() - begun < patience;) {
    const Find find = std::move(wanted_.front());
    wanted_.pop_front();
    guarded("loading", [&] {
      held_.push_back(find());
      for (const Frame& frame : held_.back().pictures)
        if (frame) found_.push_back(frame.texture);
    });
  }
  for (; reading_ < atOnce && !found_.empty(); ++reading_) {
    Engine::current().pictures.loadInBackground(found_.front(),
                                                present_.bind([this](bool) { --reading_; }));
    found_.pop_front();
  }
  if (reading_ > 0 || !found_.empty() || !wanted_.empty()) return;
  ticker_.stop();
  before_.clear();
  if (const auto done = std::exchange(done_, nullptr)) done();
}

}  // namespace engine
