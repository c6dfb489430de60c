#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/scene/Node.h"
#include "engine/scene/Stepped.h"

namespace engine {

struct SkeletonData;  // pieces, joints and movements; read once and shared

// A jointed figure that moves. Its origin lies at the feet.
//
//   figure->play("attack");
//   figure->whenDone([&figure = *figure] { figure.play("stand"); });
//
// A movement replaces the one before at once. One that does not loop holds its last pose; one that
// the figure lacks is done in the next tick. Neither hiding the node nor stopping its actions
// freezes a movement.
class Skeleton : public Node, public Stepped {
 public:
  // `file` as it is named in the data; when it cannot be read, a stand-in figure shows and the log
  // tells.
  explicit Skeleton(std::string_view file);
  ~Skeleton() override;

  static bool exists(std::string_view file);

  void play(std::string_view movement, bool loop);
  void play(std::string_view movement);  // loops when the movement is made to
  const std::string& movement() const;
  void setSpeed(float speed);
  // Runs once, at the first completion or loop end from now on. A later `play` drops it.
  void whenDone(std::function<void()> callback);
  // Runs when `play` replaces a movement before its end.
  void whenReplaced(std::function<void()> callback);
  // The middle of a piece, in the node's coordinates, for what is to follow it.
  Vec2 place(std::string_view piece) const;

  void step(double dt) override;
  void cleanUp() override;

 protected:
  void draw(Painter& painter) override;
  Rect ownBounds() const override;

 private:
  struct Playing;
  std::unique_ptr<Playing> playing_;
};

}  // namespace engine
