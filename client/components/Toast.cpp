#include "client/components/Toast.h"

#include <algorithm>

#include "client/components/StrokeLabel.h"
#include "engine/actions/Action.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace client {
namespace {

constexpr int toastZ = 1024;
constexpr float smallestText = 14;
constexpr const char* toastName = "toast";
// So many characters are read while the message comes and goes; each further one takes its time.
constexpr std::size_t readInPassing = 8;
constexpr double readingTime = 0.1;

double timeToRead(std::string_view text) {
  const std::size_t length = engine::text::length(text);
  return length > readInPassing ? readingTime * static_cast<double>(length - readInPassing) : 0;
}

void show(const std::shared_ptr<Sprite>& ground, double hold, Vec2 from = screenCenter) {
  const auto scene = Engine::current().scenes.running();
  if (const auto old = scene->child(toastName)) old->remove();
  ground->setName(toastName);
  ground->setPosition(from);
  ground->setPassesLookOn(true);
  scene->addChild(ground, toastZ);
  ground->run(sequence(
      {fadeIn(0.1), moveTo(0.3, from + Vec2{0, 30}), delay(hold), fadeOut(0.5), removeSelf()}));
}

}  // namespace

void Tips(std::string_view text, const ToastOptions& options) {
  if (!Engine::current().scenes.running()) {
    log::info("Cannot show tips : {}", text);
    return;
  }
  const auto ground = createSprite("UICommon/tips_main_bg.png");
  const Size room = ground->size();
  TextOptions look{.size = options.size, .color = options.color};
  auto label = createStrokeLabel(text, look);
  // A long message gets smaller rather than running over the edge.
  while (label->size().width > room.width - 24 && look.size > smallestText) {
    look.size -= 2;
    label = createStrokeLabel(text, look);
  }
  label->setPosition({room.width / 2, room.height / 2});
  label->setPassesLookOn(true);
  label->setName("text");
  ground->addChild(label);
  show(ground, std::max(options.hold, timeToRead(text)), options.from);
}

void ImgTips(std::string_view picture) {
  if (!Engine::current().scenes.running()) return;
  const auto ground = createSprite("pvp/wait_bg.png");
  const auto image = ground->add<Sprite>(picture);
  image->setPosition({ground->size().width / 2, ground->size().height / 2});
  show(ground, 0);
}

}  // namespace client
