#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "client/components/StrokeLabel.h"
#include "client/fight/FightActions.h"
#include "engine/scene/Layers.h"

namespace client {

// A text that types itself, one sign after the other; blanks part the signs.
class StepSay : public Node {
 public:
  explicit StepSay(std::string_view text);

  void say(std::function<void()> done);  // `done` comes with the last sign
  void showAll();                        // at once, and nobody is told

 private:
  std::vector<std::shared_ptr<StrokeLabel>> signs_;
};

// What is said before and after a fight, line by line, over a dimmed field. A tap completes the
// line that is being typed; the next one leads on.
class StoryPlayer : public Layer {
 public:
  explicit StoryPlayer(std::vector<StaticStoryLineRecord> lines);

  void start(std::function<void()> done);

 private:
  void showNext();
  void show(const StaticStoryLineRecord& line);
  void tap();

  std::deque<StaticStoryLineRecord> lines_;
  std::function<void()> done_;
  std::shared_ptr<ColorLayer> mask_;
  std::shared_ptr<Node> background_, line_;
  std::shared_ptr<StepSay> said_;
  bool complete_ = false;  // the line stands as a whole
};

// Everything that is seen while these lines are told.
std::set<std::string> picturesOf(const std::vector<StaticStoryLineRecord>& lines);

namespace FightActions {
// Without lines it is done at once.
Action story(FightField& field, std::vector<StaticStoryLineRecord> lines);
}  // namespace FightActions

}  // namespace client
