#include "client/fight/StartBanner.h"
#include "client/motion/ActionTable.h"

namespace client::FightActions {

Action startBanner(FightField& field) {
  return [&field](const Done& done) {
    const auto banner = field.effects().add<Node>();
    UIActionSegment group;
    const auto show = [&](const char* picture, Vec2 at, float scale, const char* motion) {
      const auto part = banner->add<Sprite>(picture);
      part->setPosition(at);
      part->setScale(scale);
      group.add({part, getActionTable(motion)});
    };
    show("UILoading/guang.png", {-400, 200}, 1, "lineAction");
    show("UILoading/left_jian.png", {-48, 653}, 0, "leftJianAction");
    show("UILoading/right_jian.png", {867, 653}, 0, "rightJianAction");
    show("UILoading/dun.png", {400, 250}, 0, "dunAction");
    show("UILoading/txt.png", {400, 250}, 0, "txtAction");
    run(group, [done, held = std::weak_ptr(banner)] {
      if (const auto shown = held.lock()) shown->remove();
      done();
    });
  };
}

}  // namespace client::FightActions
