#include "client/components/ResultDialog.h"

#include "client/components/ScrollGridView.h"
#include "client/core/Covers.h"
#include "engine/actions/Action.h"
#include "engine/input/Touch.h"

namespace client {

std::shared_ptr<Layer> gather(UIPanel& panel, std::initializer_list<const char*> names) {
  const auto layer = panel.add<Layer>();
  for (const char* name : names) panel.node(name).moveTo(*layer);
  return layer;
}

void coverFor(UIPanel& panel, double seconds) {
  coverTouches(panel);
  panel.run(sequence({delay(seconds), call([&panel] { uncoverTouches(panel); })}));
  if (const auto invitation = panel.has("return")) {
    invitation->stopActions();
    invitation->setOpacity(0);
    invitation->run(sequence({delay(seconds), fadeIn(0.2)}));
  }
}

void leaveByTouch(UIPanel& panel, std::function<void()> leave, const Rect& except) {
  constexpr int behindAll = -1;
  panel.put<Layer>({}, behindAll)
      ->setTouch({.everywhere = true,
                  .handle = [&panel, leave = std::move(leave), except](const Touch& touch) {
                    const auto things = panel.listIfMade();
                    if (touch.phase != TouchPhase::began || touch.heldByButton ||
                        except.contains(touch.at) || (things && things->cellOn(touch.at)))
                      return false;
                    const auto go = leave;  // it closes the panel, and with it this
                    go();
                    return true;
                  }});
}

}  // namespace client
