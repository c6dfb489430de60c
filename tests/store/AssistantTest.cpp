/*
 * Checks the assistant's texts against tables that the test writes itself. The fixture makes a
 * temporary folder, adds it to the search path and removes it at the end; bring has to run before
 * loadSecretary, which is what makes the rows visible.
 */
#include <fstream>

#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

// Tables that do not ship: an installation may bring them.
class AssistantTest : public StoreTest {
 protected:
  AssistantTest() {
    std::filesystem::create_directories(folder / "static_data");
    files.addSearchPath(folder.string());
  }
  ~AssistantTest() override { std::filesystem::remove_all(folder); }
  void bring(const char* name, const char* rows) const {
    // The stream is a temporary, so the file is flushed and closed by the end of this statement
    // and can be read straight away.
    std::ofstream(folder / "static_data" / name) << rows;
  }

  std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "brought_tables";
};

TEST_F(AssistantTest, TheAssistantSpeaksInTurn) {
  bring("secretary.json", "{secretaryId={1},imgId={7},name={'小青'}}");
  bring("secretaryDialog.json",
        "{secretaryId={1,1,1,1},content={'一','二','三','来了'},keyName={'','','','k'},"
        "condition={'','','','login'},jumpName={'','','',''}}");
  EXPECT_EQ(getSecretaryName(), "");
  loadSecretary(1);
  EXPECT_EQ(getSecretaryImg(), "npc/7.png");
  // Turn 0 gives the second line and turn 2 wraps round to the first. The row with a condition
  // stays out of the turn.
  const char* lines[] = {"二", "三", "一"};
  for (std::size_t i = 0; i < 3; ++i) EXPECT_EQ(getSecretaryRandomContent(i), lines[i]);
  ASSERT_TRUE(getSecretaryConditionContent("login"));
  EXPECT_EQ(getSecretaryConditionContent("login")->content, "来了");
  EXPECT_FALSE(getSecretaryConditionContent("other"));
  loadSecretary(2);
  EXPECT_EQ(getSecretaryRandomContent(0), "");
}

}  // namespace
}  // namespace client
