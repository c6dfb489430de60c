#include "client/core/Alert.h"

#include "client/events/WarnEvents.h"

namespace client {

void alert(const std::string& message, std::function<void()> then) {
  dispatchEvent(Events::Warn_Controller_WarnView_Show,
                {.msg = message, .callback = then, .closeCallback = then});
}

void confirm(const std::string& question, std::function<void()> then) {
  dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show,
                {.msg = question, .callback = std::move(then)});
}

}  // namespace client
