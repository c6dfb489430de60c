#include "client/system/SystemMarqueeView.h"

#include "client/components/StrokeLabel.h"
#include "client/core/PicturesAndTexts.h"
#include "client/events/SystemEvents.h"
#include "client/layer/ViewManager.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr float pace = 120;  // the line and both its ways through the window, in points a second

}  // namespace

SystemMarqueeView::SystemMarqueeView()
    : View("SystemMarqueeView", "system.SystemMarqueeUI", ViewType::info) {}

void SystemMarqueeView::initUI() {
  window_ = createWindow();
  panel().addChild(window_);
  line_ = window_->add<Node>();
}

void SystemMarqueeView::update(const SystemMsgRecord& announcement) {
  Sprite& strip = panel().sprite(views().getView("HomeView", ViewType::panel) ? "town_bg" : "bg");
  strip.setVisible(true);
  // The line comes and goes where the strip has faded in.
  constexpr float faded = 14;
  const Size whole = strip.size();
  const Rect room = strip.toParent().around({faded, 0, whole.width - 2 * faded, whole.height});
  window_->setPosition({room.x, room.y});
  window_->setWindow({0, 0, room.width, room.height});
  plays_ = true;
  line_->removeChildren();
  float end = room.width;
  for (const SystemMsgRun& run : announcement.msgList) {
    const auto label =
        createStrokeLabel(run.text, {.size = 16, .color = run.color, .align = Align::left});
    label->setPosition({end, room.height / 2});
    end += label->size().width;
    line_->addChild(label);
  }
  line_->run(sequence({place({0, 0}), moveTo((room.width + end) / pace, {-end, 0}),
                       call([this, &strip, id = announcement.msgId] {
                         plays_ = false;
                         line_->removeChildren();
                         strip.setVisible(false);
                         dispatchEvent(Events::System_Controller_SystemMarquee_ShowEnd, id);
                       })}));
}

}  // namespace client
