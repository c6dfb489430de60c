#include "client/events/Controller.h"
#include "client/events/HomeEvents.h"
#include "tests/client/ClientTest.h"

namespace client {
namespace {

class FacadeTest : public ClientTest {};

TEST_F(FacadeTest, AFailingListenerEndsAlone) {
  enterTown();
  int heard = 0;
  listen(Events::Home_Controller_HomeView_Update,
         [](const NoData&) { throw std::runtime_error("broken"); });
  listen(Events::Home_Controller_HomeView_Update, [&](const NoData&) { ++heard; });
  dispatchEvent(Events::Home_Controller_HomeView_Update);
  EXPECT_EQ(heard, 1);
}

TEST_F(FacadeTest, AListenerThatComesDuringAWalkIsCalledToo) {
  const Event<> event{"Anything"};
  std::string heard;
  Listening first;
  first = game->facade.listen(event, [&](const NoData&) {
    heard += 'a';
    first.stop();
    listen(event, [&](const NoData&) { heard += 'c'; });
  });
  listen(event, [&](const NoData&) { heard += 'b'; });
  dispatchEvent(event);
  EXPECT_EQ(heard, "abc");
}

TEST_F(FacadeTest, AControllerThatCannotBeMadeDoesNotStopTheSender) {
  game->facade.provide("Broken", {.controller = []() -> std::unique_ptr<Controller> {
                         throw std::runtime_error("broken");
                       }});
  EXPECT_NO_THROW(dispatchEvent(Event<>{"Broken_Controller_AnyView_Show"}));
}

}  // namespace
}  // namespace client
