#include "client/components/CountdownLabel.h"
#include "client/store/PlayerState.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class CountdownLabelTest : public ClientTest {};

TEST_F(CountdownLabelTest, ACountDownEndsOnce) {
  enterTown();
  std::string shown;
  int ended = 0;
  CountdownLabel countDown;
  EXPECT_THROW(countDown.create(nullptr, 1), std::invalid_argument);
  const auto write = [&](const std::string& text) { shown = text; };
  countDown.create(write, DataManager::getServerSystemTimeNow() + 3903000, 1,
                   CountdownLabel::Form::minutes);
  EXPECT_EQ(shown, "05:03");
  countDown.create(write, DataManager::getServerSystemTimeNow() + 2000);
  countDown.setOnEndCallback([&] {
    ++ended;
    countDown.release();
  });
  countDown.startTick();
  countDown.startTick();
  ticks(150);
  EXPECT_EQ(shown, "00:00");
  EXPECT_EQ(ended, 1);
}

}  // namespace
}  // namespace client
