#include "client/system/SystemMarqueeView.h"

#include "client/components/StrokeLabel.h"
#include "client/components/Ticker.h"
#include "client/core/PicturesAndTexts.h"
#include "client/events/SystemEvents.h"
#include "client/layer/ViewManager.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr float pace = 120;   // the line and both its ways through the window, in points a second
constexpr float haste = 0.3;  // share of its way aside in a tick: whoever reads can follow

}  // namespace

SystemMarqueeView::SystemMarqueeView()
    : View("SystemMarqueeView", "system.SystemMarqueeUI", ViewType::info) {}

void SystemMarqueeView::initUI() {
  const Sprite& strip = panel().sprite("bg");
  const Rect room = strip.toParent().around({0, 0, strip.size().width, strip.size().height});
  window_ = {room.width, room.height};
  line_ = panel().add<Ticker>(room)->content().add<Node>();
  panel().every(Timers::everyTick, [this] { keepClear(); });
}

void SystemMarqueeView::keepClear() {
  const Sprite& strip = panel().sprite("bg");
  Vec2 aside;
  for (const ViewType type : {ViewType::panel, ViewType::dialog}) {
    const View* front = views().top(type);
    if (!front) continue;
    const auto place = front->getPanel()->has("news");
    aside = place ? place->toScreen()(place->middle()) - strip.toParent()(strip.middle()) : Vec2{};
  }
  const Vec2 now = panel().position();
  panel().setPosition(now + (aside - now) * haste);
}

void SystemMarqueeView::update(const SystemMsgRecord& announcement) {
  panel().sprite("bg").setVisible(true);
  plays_ = true;
  line_->removeChildren();
  float end = window_.width;
  for (const SystemMsgRun& run : announcement.msgList) {
    const auto label =
        createStrokeLabel(run.text, {.size = 16, .color = run.color, .align = Align::left});
    label->setPosition({end, window_.height / 2});
    end += label->size().width;
    line_->addChild(label);
  }
  line_->run(sequence({place({0, 0}), moveTo((window_.width + end) / pace, {-end, 0}),
                       call([this, id = announcement.msgId] {
                         plays_ = false;
                         line_->removeChildren();
                         panel().sprite("bg").setVisible(false);
                         dispatchEvent(Events::System_Controller_SystemMarquee_ShowEnd, id);
                       })}));
}

}  // namespace client
