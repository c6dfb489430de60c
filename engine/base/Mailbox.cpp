#include "engine/base/Mailbox.h"

#include <utility>

#include "engine/base/Guard.h"

namespace engine {

void Mailbox::post(std::function<void()> delivery) {
  std::lock_guard lock(guard_);
  waiting_.push_back(std::move(delivery));
}

void Mailbox::deliver() {
  {
    std::lock_guard lock(guard_);
    std::swap(waiting_, delivering_);
  }
  for (auto& delivery : delivering_) guarded("delivery", delivery);
  delivering_.clear();
}

}  // namespace engine
