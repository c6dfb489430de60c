#include "client/layer/Entrances.h"

#include "client/components/ResultDialog.h"
#include "client/components/ScrollGridView.h"
#include "client/components/UIPanel.h"
#include "client/motion/ActionSprite.h"

namespace client {

void dialogAction(Node& layer, std::function<void()> endCallBack, const DialogAction& how) {
  MotionOptions options;
  if (how.delay) options.values["delay"] = *how.delay;
  ActionTable motion = getActionTable(how.actionName, options);
  // Without its motion the dialog stands there at once; it must not stay invisible over its mask.
  if (motion.action) layer.setScale(0);
  ActionSprite unit(layer.shared_from_this(), std::move(motion));
  unit.setOnFinishedCallback(std::move(endCallBack));
  unit.run();
}

void listEntrance(UIPanel& panel) {
  if (!panel.hasList()) return;
  ScrollGridView& list = panel.list();
  if (list.getItemList().empty()) return list.onFilled([&panel] { listEntrance(panel); });
  constexpr float away = 770;
  constexpr double betweenLines = 0.1;
  const auto perLine = static_cast<std::size_t>(panel.data().list->lineCount);
  std::size_t place = 0;
  for (const auto& cell : list.getItemList()) {
    const double wait = betweenLines * static_cast<double>(place++ / perLine);
    cell->setShift({away, 0});
    const double slide = getActionTable("UI_PvpView_Action").duration;
    cell->run(sequence(
        {delay(wait), ease(Easing::sineOut, over(slide, [](Node& node, float share) {
                             static_cast<ScrollItem&>(node).setShift({away * (1 - share), 0});
                           }))}));
  }
}

void listDropIn(UIPanel& panel, int outside) {
  constexpr float above = 550;
  constexpr double apart = 2.0 / 60;
  const auto& cells = panel.list().getItemList();
  if (cells.empty()) return;
  const Action drop = motion("UI_carbon_List");
  for (const auto& cell : cells) {
    if (cell->index <= outside) continue;
    cell->setPosition({cell->position().x, above});
    cell->run(sequence({delay(apart * cell->index), drop}));
  }
  coverFor(panel, apart * static_cast<double>(cells.size()) + drop.duration());
}

void slideAside(Node& panel, double delaySeconds, Vec2 past, Vec2 to) {
  panel.run(sequence(
      {delay(delaySeconds),
       motion("UI_Move_Action",
              {.values = {{"pastX", past.x}, {"pastY", past.y}, {"x", to.x}, {"y", to.y}}})}));
}

void slideHome(Node& panel, Vec2 by, std::function<void()> done) {
  ActionSprite unit(panel.shared_from_this(),
                    getActionTable("UI_MoveBy_Action", {.values = {{"byX", by.x}, {"byY", by.y}}}));
  unit.setOnFinishedCallback(std::move(done));
  unit.run();
}

}  // namespace client
