#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/components/UIPanel.h"
#include "client/events/Turn.h"
#include "client/store/HandOver.h"

// What the screens share on which heroes and pieces grow stronger.
namespace client {

// Where an arrow leads from `shown`. The list has no end; who is not in it stands before the first.
// None when it is empty.
WireId neighbour(const std::vector<WireId>& list, const WireId& shown, Turn turn);

struct GainLook {
  Color color{255, 131, 9};
  bool evenNone = false;  // "+0"; otherwise nothing rises when nothing has changed
};
// "+12" rises beside a text of the screen and fades.
void floatGain(UIPanel& panel, const std::string& text, std::int64_t gain,
               const GainLook& look = {});

// A burst of light that goes when it has played. With a cover nobody can tap before that.
struct Burst {
  int effect = 0;
  Vec2 at;
  float scale = 1;
  bool covers = true;
};
void playBurst(UIPanel& panel, const Burst& burst, std::function<void()> then = nullptr);

// The picture slides into its place, the way that `turn` points.
void slideIn(Node& picture, Turn turn);

// "12/5", on paper: how much there is of what is needed; red when that is too little.
std::shared_ptr<Node> heldOfNeeded(std::int64_t held, std::int64_t needed);

// The daily tasks have opened this screen, and wait for the player to come back. Whoever closes it,
// and however, ends that; otherwise details of equipment would never open again.
void endVisit(FromDailyTask task);

}  // namespace client
