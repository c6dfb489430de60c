#include <gtest/gtest.h>

#include <optional>
#include <string>

#include "engine/base/Lifetime.h"

namespace engine {

TEST(Lifetime, BoundCallbackDoesNothingOnceItsOwnerIsGone) {
  int calls = 0;
  std::optional<Lifetime> owner(std::in_place);
  auto callback = owner->bind([&](int by) { calls += by; });
  callback(2);
  owner->renew();
  callback(2);
  auto late = owner->bind([&](int by) { calls += by; });
  owner.reset();
  late(2);
  EXPECT_EQ(calls, 2);
}

}  // namespace engine
