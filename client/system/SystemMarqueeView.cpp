#include "client/system/SystemMarqueeView.h"

#include "client/components/StrokeLabel.h"
#include "client/core/PicturesAndTexts.h"
#include "client/events/SystemEvents.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr float pace = 120;  // the line and both its ways through the window, in points a second

}  // namespace

SystemMarqueeView::SystemMarqueeView()
    : View("SystemMarqueeView", "system.SystemMarqueeUI", ViewType::info) {}

void SystemMarqueeView::initUI() {
  Sprite& strip = panel().sprite("bg");
  strip.setVisible(false);
  // The line comes and goes where the strip has faded in.
  constexpr float faded = 14;
  const Size whole = strip.size();
  const Rect place = strip.toParent().around({faded, 0, whole.width - 2 * faded, whole.height});
  window_ = {place.width, place.height};
  const auto window = createWindow(place);
  panel().addChild(window);
  line_ = window->add<Node>();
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
