#include "client/motion/ActionTable.h"

#include <set>

#include "engine/base/Guard.h"
#include "engine/base/Log.h"

namespace client {
namespace {

using engine::Literal;

const std::map<std::string_view, Easing> easings = {{"exponentialIn", Easing::exponentialIn},
                                                    {"exponentialOut", Easing::exponentialOut},
                                                    {"exponentialInOut", Easing::exponentialInOut},
                                                    {"sineIn", Easing::sineIn},
                                                    {"sineOut", Easing::sineOut},
                                                    {"sineInOut", Easing::sineInOut},
                                                    {"elasticIn", Easing::elasticIn},
                                                    {"elasticOut", Easing::elasticOut},
                                                    {"elasticInOut", Easing::elasticInOut},
                                                    {"bounceIn", Easing::bounceIn},
                                                    {"bounceOut", Easing::bounceOut},
                                                    {"bounceInOut", Easing::bounceInOut},
                                                    {"backIn", Easing::backIn},
                                                    {"backOut", Easing::backOut},
                                                    {"backInOut", Easing::backInOut}};

// Turns one table's tree of steps into an action.
class Reader {
 public:
  Reader(const Literal& table, const MotionOptions& options)
      : table_(table),
        options_(options),
        speed_(table["speed"].number(1) * options.rate),
        scale_(static_cast<float>(table["scale"].number(1))) {}

  double speed() const { return speed_; }

  // A step without a kind does nothing.
  Action read(const Literal& step) const {
    if (step.fields().empty()) return {};
    const std::string& kind = entry(step, 0).text();
    if (const auto easing = easings.find(kind); easing != easings.end())
      return ease(easing->second, read(entry(step, 1)));
    if (kind == "sequence") return sequence(rest(step));
    if (kind == "spawn") return together(rest(step));
    if (kind == "forever") return forever(read(entry(step, 1)));
    if (kind == "repeat") return repeat(read(entry(step, 2)), entry(step, 1).whole(1));
    if (kind == "call") return call(options_.callback ? options_.callback : [] {});
    if (kind == "hide") return hide();
    if (kind == "place") return place(vec(step, 1));
    if (kind == "blink") return blink(value(step, 1), entry(step, 2).whole(1));

    const double time = value(step, 1) / speed_;
    if (kind == "delay") return delay(time);
    if (kind == "moveBy") return moveBy(time, vec(step, 2));
    if (kind == "moveTo") return moveTo(time, vec(step, 2));
    if (kind == "jumpBy") return jumpBy(time, vec(step, 2), real(step, 4), entry(step, 5).whole(1));
    if (kind == "jumpTo") return jumpTo(time, vec(step, 2), real(step, 4), entry(step, 5).whole(1));
    if (kind == "scaleTo") return scaleTo(time, scales(step));
    if (kind == "scaleBy") return scaleBy(time, scales(step));
    if (kind == "rotateTo") return rotateTo(time, real(step, 2));
    if (kind == "rotateBy") return rotateBy(time, real(step, 2));
    if (kind == "turn") return turn(time, real(step, 2), real(step, 3));
    if (kind == "fadeIn") return fadeIn(time);
    if (kind == "fadeOut") return fadeOut(time);
    if (kind == "fadeTo") return fadeTo(time, static_cast<int>(value(step, 2)));
    if (kind == "progress") return progress(time, real(step, 2), real(step, 3));
    throw engine::LiteralError("motion", step.line(), "no such step: " + kind);
  }

 private:
  static const Literal& entry(const Literal& step, std::size_t place) {
    static const Literal absent;
    return place < step.fields().size() ? step.fields()[place].value : absent;
  }
  std::vector<Action> rest(const Literal& steps) const {
    std::vector<Action> actions;
    for (std::size_t i = 1; i < steps.fields().size(); ++i)
      actions.push_back(read(entry(steps, i)));
    return actions;
  }
  // A number, or the name of a value that the caller may give; "-x" is its opposite.
  double value(const Literal& step, std::size_t place) const {
    const Literal& sent = entry(step, place);
    if (sent.kind() != Literal::Kind::text) return sent.number();
    std::string_view name = sent.text();
    const bool opposite = name.starts_with("-");
    if (opposite) name.remove_prefix(1);
    const auto given = options_.values.find(name);
    if (given == options_.values.end() && table_[name].kind() != Literal::Kind::number)
      throw engine::LiteralError("motion", step.line(), "no such value: " + std::string(name));
    const double found = given != options_.values.end() ? given->second : table_[name].number();
    return opposite ? -found : found;
  }
  float real(const Literal& step, std::size_t place) const {
    return static_cast<float>(value(step, place));
  }
  Vec2 vec(const Literal& step, std::size_t place) const {
    return {real(step, place), real(step, place + 1)};
  }
  Vec2 scales(const Literal& step) const {
    const float x = real(step, 2) * scale_;
    return {x, step.fields().size() > 3 ? real(step, 3) * scale_ : x};
  }

  const Literal& table_;
  const MotionOptions& options_;
  double speed_;
  float scale_;
};

ActionTable read(const Literal& table, const MotionOptions& options) {
  const Reader reader(table, options);
  ActionTable motion;
  for (const auto& [key, step] : table.fields())
    if (key.empty()) motion.action = reader.read(step);
  const auto seconds = [&](const char* key, double otherwise) {
    if (const auto given = options.values.find(key); given != options.values.end())
      return given->second / reader.speed();
    return table[key].present() ? table[key].number() / reader.speed() : otherwise;
  };
  motion.delay = seconds("delay", 0);
  motion.duration = seconds("duration", motion.action.duration());
  motion.duration_consume = seconds("consume", motion.duration);
  motion.offset = {static_cast<float>(table["offset_x"].number()),
                   static_cast<float>(table["offset_y"].number())};
  motion.sound = table["sound"].text();
  return motion;
}

}  // namespace

void ActionLibrary::load() {
  for (const char* room : {"fight", "screens", "results", "growth"}) {
    const std::string file = std::string("motions/") + room + ".motion";
    const auto text = files_.read(file);
    if (!text) {
      engine::log::error("{} is missing", file);
      continue;
    }
    engine::guarded(file, [&] {  // a damaged one spoils only itself
      const Literal tables = Literal::parse(*text, file);
      for (const auto& [tag, table] : tables.fields()) tables_[tag] = table;
    });
  }
}

std::vector<std::string> ActionLibrary::tags() {
  if (tables_.empty()) load();
  std::vector<std::string> tags;
  for (const auto& [tag, table] : tables_) tags.push_back(tag);
  return tags;
}

ActionTable ActionLibrary::get(std::string_view tag, const MotionOptions& options) {
  if (tables_.empty()) load();
  const auto found = tables_.find(tag);
  if (found == tables_.end()) {
    engine::log::error("there is no motion {}", tag);
    return {};
  }
  ActionTable motion;
  engine::guarded(tag, [&] { motion = read(found->second, options); });
  return motion;
}

ActionTable getActionTable(std::string_view tag, const MotionOptions& options) {
  return motions().get(tag, options);
}

}  // namespace client
