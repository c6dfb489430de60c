/*
 * Checks how the bag keeps tools, fragments and gems: what replaces a count, what adds to it and
 * what removes a stack. Each test starts from the same saved snapshot and changes the store
 * through the DataManager functions, some fed with JSON in the server's short keys and some called
 * directly. Within a test the steps build on each other, so changing one amount shifts the numbers
 * expected after it.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

const GemId small(11001), big(11002), top(11006);

class Bag : public StoreTest {
 protected:
  Bag() { saveAllUserData(snapshot()); }
};

TEST_F(Bag, IsReplacedByALoginAndGrowsWithDrops) {
  // A saved list replaces the old one, and a repeated id keeps its last count, 2 here and not 11.
  // A count of zero leaves no stack, a count given as text is read as a number, and 5001 sends an
  // entry to the fragments.
  saveToolList(json(R"([{"tid":11125,"cnt":9,"tlt":1001},{"tid":11125,"cnt":2,"tlt":1001},
      {"tid":11126,"cnt":0,"tlt":1001},{"tid":50011,"cnt":"4","tlt":5001},
      {"tid":77777,"cnt":3,"tlt":1001}])"));
  EXPECT_EQ(getGreenRefineStoneNum(), 2) << "the later entry counts";
  EXPECT_EQ(getToolList().size(), 1u);
  EXPECT_EQ(getToolNum(77777), 0) << "what no table knows";
  EXPECT_EQ(getFragmentNum(50011), 4);
  // Here repeated ids add up: 2 + 3 + 1 makes 6 stones, and 4 + 1 makes 5 fragments.
  insertToolsWithoutTranslate(
      json(R"([{"tid":11125,"cnt":3,"tlt":1001},{"tid":11125,"cnt":1,"tlt":1001},
      {"tid":50011,"cnt":1,"tlt":5001}])"));
  EXPECT_EQ(getGreenRefineStoneNum(), 6);
  EXPECT_EQ(getFragmentNum(50011), 5);
  // This call sets the count instead of adding to it, so 6 becomes 1.
  insertToolsWithoutTranslateAndUpdateNum(json(R"([{"tid":11125,"cnt":1},{"tid":11068,"cnt":8}])"));
  EXPECT_EQ(getGreenRefineStoneNum(), 1);
  EXPECT_EQ(getProtectNum(), 8);
  saveToolList(Json());
  EXPECT_TRUE(getToolList().empty());
  EXPECT_TRUE(getFragmentList().empty());
}

TEST_F(Bag, StacksEndAtZero) {
  insertToolById(11125, 5);
  // Taking 9 from 5 removes the stack instead of leaving it at -4.
  insertToolById(11125, -9);
  EXPECT_TRUE(getToolList().empty());
  changeGreenRefineStoneNum(1);
  EXPECT_EQ(getGreenRefineStoneNum(), 0);
  saveProtectNum(2);
  EXPECT_EQ(getProtectNum(), 0) << "there was none";
  insertToolById(11068, 3);
  saveProtectNum(2);
  EXPECT_EQ(getProtectNum(), 2);
  // Adding the largest int to the 2 already there would overflow a plain sum.
  insertToolById(11068, std::numeric_limits<int>::max());
  EXPECT_GT(getProtectNum(), 2) << "a count never wraps";
}

TEST_F(Bag, ListsTheLatestKindsFirst) {
  // The expected order is neither that of insertion nor plainly by id: 12054 comes before 12055,
  // although both follow 12066.
  for (const int id : {12066, 11125, 12055, 12054}) insertToolById(id, 1);
  std::vector<int> ids;
  for (const ToolRecord& stack : getToolList()) ids.push_back(stack.row->toolId.value);
  EXPECT_EQ(ids, (std::vector{12066, 12054, 12055, 11125}));
  EXPECT_EQ(getToolByType({ItemType::chest}).size(), 2u);
  EXPECT_EQ(getEquipmentListByType(ItemPage::materials).size(), 1u);
  EXPECT_EQ(getToolById(11126).row->name, "蓝晶石");
  // A known tool he does not own still has its row, with a count of 0; an unknown id has no row at
  // all.
  EXPECT_EQ(getToolById(11126).num, 0);
  EXPECT_FALSE(getToolById(5555).row);
}

TEST_F(Bag, MergingTakesFragments) {
  insertTools({{ItemType::fragment, 50021, 25},
               {ItemType::fragment, 59001, 3},
               {ItemType::fragment, 59008, 1}});
  EXPECT_EQ(getHeroFragmentList().size(), 1u);
  EXPECT_EQ(getMergeHeroSpecialFragments().size(), 1u);
  EXPECT_EQ(getMergeEquipSpecialFragments()[0].row->fragmentId, 59008);
  removeFragmentNum(50021);
  EXPECT_EQ(getFragmentNum(50021), 25 - getFragmentMergeNum(50021));
  removeFragmentById(59001, 3);
  removeFragment(50021);
  // The second call finds nothing to remove and must not touch another stack; of the three, one is
  // left.
  removeFragment(50021);
  EXPECT_EQ(getFragmentList().size(), 1u);
}

TEST_F(Bag, GemsFuseAndStayOwnedInTheirSockets) {
  insertStonesWithoutTranslate(json(R"([{"sid":11001,"nm":2},{"sid":11001,"nm":3}])"));
  EXPECT_EQ(getStoneList().size(), 1u) << "one stack a gem";
  // Success uses up four of the five small gems and adds one of the next level; the failure below
  // costs the last small one.
  updateStoneNum(small, Fusion::succeeded);
  EXPECT_EQ(getStoneNum(small), 1);
  EXPECT_EQ(getStoneNum(big), 1);
  updateStoneNum(small, Fusion::failed);
  EXPECT_FALSE(isHaveStone(small));
  updateStoneNum(top, Fusion::succeeded);
  EXPECT_EQ(getStoneList().size(), 1u) << "nothing comes after the highest level";

  updateStone(big, SocketChange::set);
  // The piece carries the gem in its socket. The loose count is 0, yet the gem still counts as
  // owned.
  insertEquipmentsWithoutTranslate(json(R"([{"ueid":5,"seid":20010,"dsl":[{"sid":11002}]}])"));
  EXPECT_EQ(getStoneNum(big), 0);
  EXPECT_TRUE(isHaveStone(big));
  updateStone(big, SocketChange::takenOut);
  EXPECT_EQ(getStoneNum(big), 1);
}

TEST_F(Bag, GemsAreListedByKindAndLevel) {
  insertStones({{GemId(11011), 1}, {small, 5}, {big, 1}, {GemId(99), 1}});
  std::vector<int> ids;
  for (const StoneRecord& stack : getStoneList()) ids.push_back(stack.row->stoneId.value);
  // Within a kind the higher level comes first, then the next kind follows; gem 99, which no table
  // knows, is left out.
  EXPECT_EQ(ids, (std::vector{11002, 11001, 11011}));
  EXPECT_EQ(getStoneList(2).size(), 1u);
  EXPECT_EQ(getStoneListByLevel(1).size(), 2u);
  decreaseStoneFromList(small, 3);
  EXPECT_EQ(getStoneNum(small), 2);
  // Three small gems are gone by now, so level 1 holds two of them and one 11011.
  EXPECT_EQ(getAllLevelStoneSellPrice()[1], 15);
}

TEST_F(Bag, TheAltarSellsWhatIsSwitchedOn) {
  // Each call flips a switch: 4 is flipped twice and ends off, while 0 and 5 lie outside the four
  // positions and change nothing.
  for (const int position : {1, 4, 4, 0, 5}) changeStoneShopAutoList(position);
  EXPECT_EQ(getStoneShopAutoList(), (std::array{true, false, false, false}));
}

TEST_F(Bag, AdvancingNamesItsMaterials) {
  insertToolById(12042, 7);
  const auto materials = getEquipUpgradeToolById(EquipRowId(20010));
  ASSERT_EQ(materials.size(), 2u);
  EXPECT_EQ(materials[0].tool.num, 7);
  EXPECT_EQ(materials[0].need->needToolNum, 2);
  EXPECT_FALSE(materials[0].need->dropSceneId.empty());
  // Of the two materials, the single lookup returns the second; a piece without an entry gives
  // nothing.
  EXPECT_EQ(getToolByEquipId(EquipRowId(20010))->need, materials[1].need);
  EXPECT_FALSE(getToolByEquipId(EquipRowId(1)));
}

}  // namespace
}  // namespace client
