#pragma once

#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/graphics/Pictures.h"

// What a figure is made of, and how it moves. Both are read once for each figure and shared.
namespace engine {

struct SkeletonData {
  // A piece hangs on another one, or on the origin, and turns about its joint.
  struct Bone {
    std::string name;
    int parent = -1;
    Vec2 at;  // the joint, in the parent's coordinates
    float rotation = 0;
    float scale = 1;
    int depth = 0;  // those of a higher one lie in front
    Frame picture;  // none: a joint alone
    Vec2 joint;     // in the picture, from its lower left corner
  };
  // How far a piece has left its rest at some moment.
  struct Pose {
    double time = 0;
    float rotation = 0;
    Vec2 shift;
    Vec2 scale{1, 1};
    bool hard = false;  // the way to it begins at full speed
  };
  struct Movement {
    double duration = 0;
    bool loops = false;
    std::vector<std::vector<Pose>> poses;  // for each piece, by time; none: at rest
    std::map<std::size_t, Frame> shown;  // for some pieces another picture, such as a face in pain
    struct Light {
      double time = 0;
      float share = 0;  // 1: twice as bright
    };
    std::vector<Light> light;  // by time

    const Frame& pictureOf(std::size_t piece, const Bone& bone) const {
      const auto own = shown.find(piece);
      return own == shown.end() ? bone.picture : own->second;
    }
  };

  std::vector<Bone> bones;           // parents before what hangs on them
  std::vector<std::size_t> drawing;  // back to front
  std::map<std::string, Movement, std::less<>> movements;

  // Read once for all who show the figure. Null when the file cannot be read; the log tells why.
  static std::shared_ptr<const SkeletonData> shared(std::string_view file);

 private:
  static std::shared_ptr<const SkeletonData> load(std::string_view file);
};

}  // namespace engine
