#include "client/spare/MessageBoxes.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class MessageBoxesTest : public ComponentTest {};

TEST_F(MessageBoxesTest, MessageBoxesAnswerAndGo) {
  std::vector<int> answers;
  const auto take = [&](int answer) { answers.push_back(answer); };
  const auto tapOn = [&](const MessageBox& box, const char* name) {
    ticks(1);
    tapAt(box.node(name).parent()->toScreen()(box.node(name).position()));
  };
  auto box = DialogPanel::ShowMsg("没有回答");
  EXPECT_FALSE(box->holder("dialog_ok_btn_btn").visible());
  tapOn(*box, "dialog_top_close_btn_btn");
  EXPECT_FALSE(box->parent());
  for (const char* name : {"dialog_ok_btn_btn", "dialog_top_close_btn_btn"}) {
    box = DialogPanel::ShowMsg("是否继续？", {.buttonCount = 2, .callBackFun = take});
    save("message_box");
    tapOn(*box, name);
    EXPECT_FALSE(box->parent());
  }
  EXPECT_EQ(answers, (std::vector<int>{1, 2}));
  // Asked without a callback it still lets the player go on.
  EndGameDialogUIPanel::ShowMsg();
  ticks(1);
  save("quit_box");
  tapAt({581, 361});
  EXPECT_TRUE(scene->children().empty());
  ErrorDialogPanel::ShowMsg();
  ticks(1);
  save("error_box");
  drag({400, 141}, {0, 11});
  EXPECT_FALSE(scene->children().empty());
  tapAt({400, 141});
  EXPECT_TRUE(scene->children().empty());
}

}  // namespace
}  // namespace client
