/*
 * Checks the state of the nation war: the player's own part in it, the cities looked at and the
 * queue of fights.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class NationWarTest : public StoreTest {};

TEST_F(NationWarTest, NationWar) {
  EXPECT_EQ(getMyDefenseNum(), 0);
  setMyDefenseNum(4);
  EXPECT_EQ(getMyDefenseNum(), 0) << "the player takes no part yet";
  setWarInfo(DataTranslator::tranEnterInfo(
      {{"stm", 5}, {"hl", {2}}, {"uws", {{"po", 12}, {"mdn", 3}, {"icd", 7}}}}));
  // An update merges: icd goes from 7 to 9, while the point stays 12.
  updateCityWarInfo({{"icd", 9}});
  EXPECT_EQ(getCurUserWarInfo()->inspireCD, 9);
  EXPECT_EQ(getCurUserWarInfo()->point, 12);
  EXPECT_EQ(getMyDefenseNum(), 3);
  setLookCityList(DataTranslator::tranCityInfo(json(R"([{"po":12,"pn":5}])")));
  EXPECT_EQ(getLookCityInfoByPoint(12), 5);
  EXPECT_FALSE(getLookCityInfoByPoint(13));
  clearWarData();
  EXPECT_FALSE(getCurUserWarInfo());

  for (int i = 1; i <= 5; ++i) addWarFight({{"rid", i}});
  removeFight(WireId(1));
  const auto fights = getFight();
  // Four fights are held at most and a fifth is turned away: 1 to 4 are queued, and without 1
  // there remain 2, 3 and 4.
  ASSERT_EQ(fights.size(), 3U);
  EXPECT_EQ(fights.front()->report["rid"], 2);
  EXPECT_EQ(fights.back()->report["rid"], 4);
  removeAllFight();
  EXPECT_TRUE(getFight().empty());
}

}  // namespace
}  // namespace client
