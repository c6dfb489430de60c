#include "client/components/TimerTickLable.h"

#include "client/core/Utils.h"
#include "client/store/Profile.h"

namespace client {

void TimerTickLable::start(std::int64_t endTime, Form form,
                           std::function<void(const std::string&)> show,
                           std::function<void()> ended) {
  endTime_ = endTime;
  form_ = form;
  show_ = std::move(show);
  ended_ = std::move(ended);
  tick();
  timer_ = Engine::current().timers.every(1, [this](double) {
    if (tick()) return;
    timer_.stop();
    if (const auto callback = ended_) callback();
  });
}

bool TimerTickLable::tick() {
  const std::int64_t left = endTime_ - DataManager::getServerSystemTimeNow();
  show_(form_ == Form::minutes ? remainTimeToStringMMSS(left) : remainTimeToStringHHMMSS(left));
  return left > 0;
}

}  // namespace client
