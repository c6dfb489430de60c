#include "engine/skeleton/Skeleton.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/Engine.h"
#include "engine/base/Guard.h"
#include "engine/graphics/Painter.h"
#include "engine/scene/Sprite.h"
#include "engine/skeleton/SkeletonData.h"

namespace engine {
namespace {

// Between two poses a piece speeds up and slows down, as limbs do; a blow breaks loose at once.
SkeletonData::Pose poseAt(const std::vector<SkeletonData::Pose>& poses, double time) {
  if (poses.empty()) return {};
  if (time <= poses.front().time) return poses.front();
  for (std::size_t i = 1; i < poses.size(); ++i) {
    const auto &from = poses[i - 1], &to = poses[i];
    if (time > to.time) continue;
    const double span = to.time - from.time;
    const float share = span <= 0 ? 1
                                  : eased(to.hard ? Easing::sineOut : Easing::sineInOut,
                                          static_cast<float>((time - from.time) / span));
    return {time, from.rotation + (to.rotation - from.rotation) * share,
            from.shift + (to.shift - from.shift) * share,
            from.scale + (to.scale - from.scale) * share};
  }
  return poses.back();
}

}  // namespace

struct Skeleton::Playing {
  std::shared_ptr<const SkeletonData> data;
  std::string name;
  const SkeletonData::Movement* movement = nullptr;
  bool loop = false;
  bool ended = false;
  double time = 0;
  long born = 0;  // the tick in which the movement began
  float speed = 1;
  std::vector<std::function<void()>> done, replaced;

  std::vector<Affine> places() const {
    std::vector<Affine> places(data->bones.size());
    for (std::size_t i = 0; i < places.size(); ++i) {
      const auto& bone = data->bones[i];
      const auto pose = movement ? poseAt(movement->poses[i], time) : SkeletonData::Pose{};
      const Affine own =
          Affine::at(bone.at + pose.shift, bone.rotation + pose.rotation, pose.scale * bone.scale);
      places[i] = bone.parent < 0 ? own : places[static_cast<std::size_t>(bone.parent)] * own;
    }
    return places;
  }

  float light() const {
    if (!movement || movement->light.empty()) return 0;
    const auto& lights = movement->light;
    const auto next = std::ranges::find_if(lights, [this](const auto& l) { return l.time > time; });
    if (next == lights.begin() || next == lights.end())
      return next == lights.begin() ? next->share : lights.back().share;
    const auto before = std::prev(next);
    return std::lerp(before->share, next->share,
                     static_cast<float>((time - before->time) / (next->time - before->time)));
  }

  void draw(Painter& painter, Color tint, const PaintStyle& style) const {
    const auto at = places();
    for (const std::size_t i : data->drawing) {
      const auto& bone = data->bones[i];
      const Affine corner{1, 0, 0, 1, -bone.joint.x, -bone.joint.y};
      const Painter::Scope scope(painter, at[i] * corner, tint, false);
      painter.picture(movement ? movement->pictureOf(i, bone) : bone.picture, style);
    }
  }
};

Skeleton::Skeleton(std::string_view file) : playing_(std::make_unique<Playing>()) {
  playing_->data = SkeletonData::shared(file);
  if (!playing_->data) add<Sprite>("")->setAnchor({0.5F, 0});
}
Skeleton::~Skeleton() = default;

bool Skeleton::exists(std::string_view file) {
  return Engine::current().files.find(file).has_value();
}

void Skeleton::play(std::string_view movement, bool loop) {
  const auto replaced = std::exchange(playing_->replaced, {});
  const bool inTheMidst = !playing_->ended;
  playing_->done.clear();
  playing_->name = movement;
  playing_->movement = nullptr;
  if (playing_->data) {
    const auto found = playing_->data->movements.find(movement);
    if (found != playing_->data->movements.end()) playing_->movement = &found->second;
  }
  playing_->loop = loop && playing_->movement;
  playing_->time = 0;
  playing_->born = Engine::current().tick();
  playing_->ended = false;
  if (inTheMidst) tell("movement", replaced);
}

void Skeleton::play(std::string_view movement) {
  bool loops = false;
  if (playing_->data) {
    const auto found = playing_->data->movements.find(movement);
    loops = found != playing_->data->movements.end() && found->second.loops;
  }
  play(movement, loops);
}

const std::string& Skeleton::movement() const { return playing_->name; }
void Skeleton::setSpeed(float speed) { playing_->speed = speed; }
void Skeleton::whenDone(std::function<void()> callback) {
  playing_->done.push_back(std::move(callback));
}
void Skeleton::whenReplaced(std::function<void()> callback) {
  playing_->replaced.push_back(std::move(callback));
}

Vec2 Skeleton::place(std::string_view piece) const {
  if (!playing_->data) return {};
  const auto places = playing_->places();
  for (std::size_t i = 0; i < places.size(); ++i) {
    const auto& bone = playing_->data->bones[i];
    if (bone.name != piece) continue;
    const Vec2 middle =
        Vec2{bone.picture.size.width / 2, bone.picture.size.height / 2} - bone.joint;
    return places[i](bone.picture ? middle : Vec2{});
  }
  return {};
}

void Skeleton::step(double dt) {
  Playing& now = *playing_;
  if (!isOnScene() || now.ended || now.name.empty() || now.born == Engine::current().tick()) return;
  now.time += dt * now.speed;
  const double duration = now.movement ? now.movement->duration : 0;
  if (now.time + Timers::tolerance < duration) return;
  if (now.loop && duration > 0) {
    now.time = std::fmod(std::max(0.0, now.time - duration), duration);
  } else {
    now.time = duration;
    now.ended = true;
  }
  tell("movement", std::exchange(now.done, {}));
}

void Skeleton::cleanUp() {
  playing_->done.clear();
  playing_->replaced.clear();
  Node::cleanUp();
}

void Skeleton::draw(Painter& painter) {
  if (!playing_->data) return;
  // What the node passes on reaches its pieces already.
  Color tint = passesLookOn()
                   ? white
                   : Color{color().r, color().g, color().b, static_cast<std::uint8_t>(opacity())};
  playing_->draw(painter, tint, {});
  const float light = playing_->light();
  if (light <= 0.01F) return;
  tint.a = static_cast<std::uint8_t>(static_cast<float>(tint.a) * std::min(light, 1.F));
  playing_->draw(painter, tint, {.blend = Blend::additive});
}

Rect Skeleton::ownBounds() const { return {-45, 0, 90, 190}; }

}  // namespace engine
