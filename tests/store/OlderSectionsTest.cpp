/*
 * Checks the nation war, the training tower with its rooms and floors, and an assistant whose
 * lines come from tables. Messages pass through the translator or straight into the store and are
 * read back through its getters. The assistant's test writes its own tables to a temporary folder
 * and adds that to the search path, so they have to be in place before anything loads them.
 */
#include <fstream>

#include "client/store/ReportedFight.h"
#include "client/store/Tower.h"
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;  // NOLINT(google-build-using-namespace): what is tested

class OlderSectionsTest : public StoreTest {};

TEST_F(OlderSectionsTest, NationWar) {
  EXPECT_EQ(getMyDefenseNum(), 0);
  setMyDefenseNum(4);
  // Without war info there is nowhere to keep the number, so it is dropped.
  EXPECT_EQ(getMyDefenseNum(), 0) << "the player takes no part yet";
  setWarInfo(DataTranslator::tranEnterInfo(
      {{"stm", 5}, {"hl", {2}}, {"uws", {{"po", 12}, {"mdn", 3}, {"icd", 7}}}}));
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
  // The fifth fight found the queue full, which is why the last one is 4 and not 5.
  ASSERT_EQ(fights.size(), 3U);
  EXPECT_EQ(fights.front()->report["rid"], 2);
  EXPECT_EQ(fights.back()->report["rid"], 4);
  removeAllFight();
  EXPECT_TRUE(getFight().empty());
}

TEST_F(OlderSectionsTest, TrainingTower) {
  saveRepairRoomInfo({{{"rid", 1}, {"ilu", 1}, {"uid", 9}}, {{"rid", 2}, {"ilu", 0}}});
  // Room 2 was sent second but is listed first.
  EXPECT_EQ(getRepairRoomInfo().front()["rid"], 2);
  // True stands for a room with ilu 0 and no uid. Room 1, which has both ilu 1 and a uid, gives
  // false, and so does the unknown room 3.
  EXPECT_TRUE(getRepairRoomHasPersonByRoomId(WireId(2)));
  EXPECT_FALSE(getRepairRoomHasPersonByRoomId(WireId(1)));
  EXPECT_FALSE(getRepairRoomHasPersonByRoomId(WireId(3)));
  saveRepairReportInfo({{"type", 4}, {"tp", 3}});
  // The id is not in the message but assigned on saving; removal goes by this id and not by the
  // type.
  EXPECT_EQ((*getRepairReportInfoByType(4))["id"], 2);
  removeRepairReportInfo(2);
  EXPECT_FALSE(getRepairReportInfoByType(4));

  saveUserInfo({{"un", "我"}});
  // A report that names only the defender has the player himself as the attacker, so his name must
  // be stored first.
  EXPECT_EQ(DataTranslator::tranRepairerReport({{"defu", "他"}}).atkUsername(), "我");
  EXPECT_EQ(DataTranslator::tranRepairerReport({{"atu", "他"}}).atkUsername(), "他");
}

TEST_F(OlderSectionsTest, FloorsAreCounted) {
  const auto floor = DataTranslator::tranFloorData(
      json(R"([{"mid":3,"fl":2,"pos":5,"obt":0,"psd":1},{"pos":6,"obt":0},{"pos":7,"obt":1}])"));
  EXPECT_EQ(floor.mapId, 3);
  // Entries with obt 0 are troops, two here, of which only the one at 5 has psd 1. The box at 7
  // has no psd and so does not count in boxCount.
  EXPECT_EQ(floor.troopCount, 1);
  EXPECT_EQ(floor.totalTroopCount, 2);
  EXPECT_EQ(floor.boxCount, 0);
  EXPECT_TRUE(floor.monsters.at(7).isBox());
  EXPECT_TRUE(DataTranslator::tranFloorData(Json()).monsters.empty());
}

// Tables that do not ship: an installation may bring them.
class BroughtTablesTest : public StoreTest {
 protected:
  BroughtTablesTest() {
    // The member folder is initialised before this body runs, so its path is ready here.
    std::filesystem::create_directories(folder / "static_data");
    files.addSearchPath(folder.string());
  }
  ~BroughtTablesTest() override { std::filesystem::remove_all(folder); }
  void bring(const char* name, const char* rows) const {
    // The stream is a temporary that closes at the end of the statement, so the rows are on disk
    // when bring returns.
    std::ofstream(folder / "static_data" / name) << rows;
  }

  std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "brought_tables";
};

TEST_F(BroughtTablesTest, TheAssistantSpeaksInTurn) {
  bring("secretary.json", "{secretaryId={1},imgId={7},name={'小青'}}");
  // Tables are written by column: the fourth value of each list together makes the row with the
  // condition login.
  bring("secretaryDialog.json",
        "{secretaryId={1,1,1,1},content={'一','二','三','来了'},keyName={'','','','k'},"
        "condition={'','','','login'},jumpName={'','','',''}}");
  // The tables alone give no name; an assistant must be loaded first.
  EXPECT_EQ(getSecretaryName(), "");
  loadSecretary(1);
  EXPECT_EQ(getSecretaryImg(), "npc/7.png");
  // Only the three lines without a condition take turns, starting from the second for 0 and
  // wrapping round to the first for 2.
  const char* lines[] = {"二", "三", "一"};
  for (std::size_t i = 0; i < 3; ++i) EXPECT_EQ(getSecretaryRandomContent(i), lines[i]);
  ASSERT_TRUE(getSecretaryConditionContent("login"));
  EXPECT_EQ(getSecretaryConditionContent("login")->content, "来了");
  EXPECT_FALSE(getSecretaryConditionContent("other"));
  // Assistant 2 has no rows, so the lines of the first one must be gone and the text is empty.
  loadSecretary(2);
  EXPECT_EQ(getSecretaryRandomContent(0), "");
}

}  // namespace
}  // namespace client
