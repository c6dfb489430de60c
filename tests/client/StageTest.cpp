#include <gmock/gmock.h>

#include "ClientTest.h"
#include "client/events/SettingEvents.h"
#include "client/events/WarnEvents.h"

namespace client {
namespace {

class StageTest : public ClientTest {
 protected:
  std::string faultOf(View& view, const std::string& name) {
    try {
      tap(view, name);
    } catch (const std::exception& error) {
      return error.what();
    }
    return "";
  }
};

TEST_F(StageTest, ATapFailsAloudWhereNobodyCouldTap) {
  enterTown();
  View& home = *view("HomeView", ViewType::panel);
  dispatchEvent(Events::Setting_Controller_SettingView_Show);
  EXPECT_EQ(faultOf(home, "circle_btn"), "circle_btn of HomeView is covered");
  View& settings = *view("SettingView");
  settings.panel().node("gift_btn").setVisible(false);
  EXPECT_EQ(faultOf(settings, "gift_btn"), "gift_btn of SettingView is hidden");
  EXPECT_EQ(faultOf(settings, "gitf_btn"), "gitf_btn of SettingView is not there");
  settings.panel().button("notice_btn").setEnabled(false);
  EXPECT_EQ(faultOf(settings, "notice_btn"), "notice_btn of SettingView is switched off");
}

TEST_F(StageTest, ATapWaitsUntilTheDialogHasComeToRest) {
  enterTown();
  int sure = 0;
  dispatchEvent(Events::Warn_Controller_WarnView_Show, {.msg = "?", .callback = [&] { ++sure; }});
  tap("sure_btn");  // it still pops in
  EXPECT_EQ(sure, 1);
}

}  // namespace
}  // namespace client
