/*
 * Follows one boss team through the store, from the parsed message to a change of captain, then
 * keeps the list of open teams and looks a boss up by its map.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class BossTeamsTest : public StoreTest {};

TEST_F(BossTeamsTest, ATeamHasOneCaptain) {
  saveUserInfo({{"lv", 30}, {"pid", 9}});
  EXPECT_FALSE(DataTranslator::tranTeamData(json("{}")));
  saveBossTeamData(
      DataTranslator::tranTeamData(json(R"({"bs":[{"pid":7,"ic":1},{"pid":8},{"pid":9}]})")));
  EXPECT_FALSE(getBossTeamData()->captainIsMe());
  // Member 8 leaves and 9 takes the lead, so captain 7 stays as a plain member. The player's own
  // pid is 9, which turns captainIsMe() true.
  removeBossTeamMember(WireId(8), WireId(9));
  const auto& members = getBossTeamData()->members;
  ASSERT_EQ(members.size(), 2u);
  EXPECT_FALSE(members[0].isCaptain) << "who handed over leads no more";
  EXPECT_TRUE(members[1].isCaptain);
  EXPECT_TRUE(getBossTeamData()->captainIsMe());

  addBossTeam(json(R"({"tid":1,"mn":3,"mmn":5})"));
  addBossTeam(json(R"({"tid":2})"));
  // Team 3 was never added, so this update must not create it.
  updateBossTeam(json(R"({"tid":3})"));
  removeBossTeam(2);
  ASSERT_EQ(getBossTeamList().size(), 1u);
  EXPECT_EQ(getBossTeamList()[0].teamNum(), "3/5");
  saveBossListData({DataTranslator::tranBossData(json(R"({"fid":50003,"ex":2})"))});
  EXPECT_TRUE(getBossListDataByMapID(3)->existing());
  EXPECT_FALSE(getBossListDataByMapID(4));
}

}  // namespace
}  // namespace client
