#include "client/system/SystemController.h"

#include "client/components/StrokeLabel.h"
#include "client/core/FeatureEvents.h"
#include "client/core/UIPanel.h"
#include "client/core/UIUtils.h"
#include "client/store/PlayerState.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr float pointsPerSecond = 120;

std::shared_ptr<StrokeLabel> runOf(const Json& run) {
  const Json& color = engine::json::at(run, "cor");
  const auto part = [&](const char* key) {
    return static_cast<std::uint8_t>(std::clamp(engine::json::small(color, key, 255), 0, 255));
  };
  return CreateStrokeLabel(
      engine::json::text(run, "txt"),
      {.size = 16, .color = Color{part("r"), part("g"), part("b")}, .align = Align::left});
}

}  // namespace

SystemMarqueeView::SystemMarqueeView()
    : View("SystemMarqueeView", "system.SystemMarqueeUI", ViewType::info) {}

void SystemMarqueeView::initUI() {
  Sprite& strip = panel().sprite("bg");
  strip.setVisible(false);
  const Size size = strip.size();
  const Vec2 corner = strip.position() - Vec2{size.width / 2, size.height / 2};
  const auto window = CreateMaskLayer({corner.x + 12, corner.y, size.width - 24, size.height});
  panel().addChild(window);
  line_ = window->add<Node>();
}

void SystemMarqueeView::showMsg(const Json& runs, std::function<void()> ended) {
  Sprite& strip = panel().sprite("bg");
  strip.setVisible(true);
  plays_ = true;
  line_->removeChildren();
  const Rect window{0, 0, strip.size().width - 24, strip.size().height};
  float end = 0;
  for (const Json& run : runs) {
    const auto label = runOf(run);
    label->setPosition({end, window.height / 2});
    end += label->size().width;
    line_->addChild(label);
  }
  const Vec2 right{window.width, 0}, left{-end, 0};
  line_->run(sequence({place(right), moveTo((window.width + end) / pointsPerSecond, left),
                       call([this, ended = std::move(ended)] {
                         plays_ = false;
                         panel().sprite("bg").setVisible(false);
                         ended();
                       })}));
}

void SystemController::initListeners() {
  addEventListener(Events::System_Controller_SystemMarqueeView_Show,
                   &SystemController::showSystemMarqueeView);
  addEventListener(Events::System_Controller_SystemMarquee_NewMsg, &SystemController::playNext);
}

void SystemController::showSystemMarqueeView() {
  marquee_.Show();
  playNext();
}

void SystemController::playNext() {
  const auto& waiting = DataManager::getSocial().announcements;
  // Before the strip is on the screen they wait; none is lost.
  if (!marquee_.isShow() || marquee_.plays() || waiting.empty()) return;
  const SystemMsgRecord next = waiting.front();
  marquee_.showMsg(next.msgList, [this, id = next.msgId] {
    DataManager::removeSystemMsg(id);
    playNext();
  });
}

SystemProxy::SystemProxy() {
  takePush("System.pushMsg", &SystemProxy::pushMsg);
}

void SystemProxy::pushMsg(const ServerMessage& push) {
  const Json& runs = engine::json::at(push.dt, "ml");
  if (!push.succeeded() || !runs.is_array()) return;
  DataManager::addSystemMsg(runs);
  dispatchEvent(Events::System_Controller_SystemMarquee_NewMsg);
  ChatMessageRecord line{.username = "系统消息", .fromSystem = true};
  for (const Json& run : runs) line.content += engine::json::text(run, "txt");
  dispatchEvent(Events::Chat_Controller_Receive_Chat_Message, line);
  DataManager::saveChatMessage(std::move(line));
}

}  // namespace client
