#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/events/Event.h"
#include "client/store/Record.h"

namespace engine {
class Node;
}

namespace client {

struct ServerMessage;

// A step of the tutorial that a screen asks for; the tutorial decides whether it plays.
struct AskGuide {
  int step = 0;
  WireId hero;  // whom the screen shows; none: the tutorial chooses
};

// One overlay of the tutorial: a hole around a control of an open screen, which the player is to
// tap, or something that the guide says, or both.
struct GuideLayerRecord {
  std::string view;  // the screen, and what on it the hole lies around, by name (see
                     // client/layer/Controls.h). Asked for again and again; missing: no hole
  std::function<std::vector<std::string>()> controls;
  std::vector<std::string> lines;  // one after the other
  bool onlyWaits = false;          // for the controls, without a hole: then she speaks
  bool isClear = false;            // the rest of the screen stays as bright as it is
  std::function<void()> shown;     // the player sees it
  // He has tapped the hole, with its first control, or heard the last line.
  std::function<void(engine::Node* tapped)> callBack;
  std::function<void()> givenUp;  // the control did not come, or it went
};

namespace Events {
inline constexpr Event<AskGuide> Guide_Controller_ConditionGuide_Show{
    "Guide_Controller_ConditionGuide_Show"};
inline constexpr Event<GuideLayerRecord> Guide_Controller_CommonUseGuideView_Show{
    "Guide_Controller_CommonUseGuideView_Show"};
inline constexpr Event<> Guide_Controller_CommonUseGuideView_Close{
    "Guide_Controller_CommonUseGuideView_Close"};
// A feature that has just opened, by its number.
inline constexpr Event<int> Guide_Controller_NewModuleGuideView_Show{
    "Guide_Controller_NewModuleGuideView_Show"};
// The story before a new player's first steps, with the answer to his login; it ends in the choice
// of a name.
inline constexpr Event<ServerMessage> Guide_Controller_OpeningaAnimationView_Show{
    "Guide_Controller_OpeningaAnimationView_Show"};
}  // namespace Events

}  // namespace client
