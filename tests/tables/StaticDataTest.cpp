// The rules by which tables are read, on tables of a few rows.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "client/tables/FightData.h"
#include "client/tables/ResourcesManager.h"
#include "client/tables/StaticData.h"
#include "engine/base/Log.h"

namespace client {
namespace {

namespace fs = std::filesystem;
namespace data = StaticDataManager;

// Each test writes a few tiny tables into a temporary folder, then asks for rows through `data::`
// functions or straight from `tables`, and compares them with what was written. A table is read at
// the first question and kept, so a test writes its files before it asks. To see a later change it
// must call `reload()`, call `data::init()`, or build a second `StaticTables` over the same
// `files`. The expectations together fix how gaps, duplicates, broken text and odd cell formats
// are read.
class StaticDataTest : public testing::Test {
 protected:
  StaticDataTest() {
    // The order counts: a file under `updated` hides one of the same name under `shipped`.
    files.addSearchPath(folder / "updated"), files.addSearchPath(folder / "shipped");
  }
  // Tests in one process share the folder's name, so files left here would show up as tables in
  // the next test.
  ~StaticDataTest() override { fs::remove_all(folder); }

  // Parent folders are made first, as a stream does not create them. The stream is a temporary
  // that closes at the end of its statement, so the text is on disk before anything reads it.
  void write(const fs::path& file, std::string_view text) {
    fs::create_directories((folder / file).parent_path());
    std::ofstream(folder / file) << text;
  }
  void ship(const std::string& table, std::string_view text) {
    write("shipped/static_data/" + table + ".json", text);
  }

  // The process number keeps test runs apart that go on at the same time. The members must stay in
  // this order, because `files` is built from `folder` and `tables` from `files`.
  fs::path folder = fs::path(testing::TempDir()) / ("tables" + std::to_string(::getpid()));
  engine::Files files{folder};
  StaticTables tables{files};
};

TEST_F(StaticDataTest, AMissingOrBrokenTableHasNoRowsUntilItIsReadAnew) {
  EXPECT_EQ(data::getExpByUserLevel(1), -1);
  // The call in the `exp` list is no plain value, and it spoils the whole table rather than one
  // cell: even level 2 has no row after the reload.
  ship("userLevelExp", "{userLevel={1,2},exp={0,os.exit()}}");
  tables.userLevels.reload();
  EXPECT_EQ(data::getExpByUserLevel(2), -1);
  ship("userLevelExp", "{userLevel={1,2},exp={0,50},battleNum={1,2},powerMax={100,101}}");
  // The good file is already on disk, but the table still holds the empty result of its last
  // reading until the next `reload()`.
  EXPECT_EQ(data::getExpByUserLevel(2), -1);
  tables.userLevels.reload();
  EXPECT_EQ(data::getExpByUserLevel(2), 50);
  EXPECT_EQ(data::staminaLimit(2), 101);
  EXPECT_EQ(data::staminaLimit(9), 0);
  EXPECT_EQ(data::getBattleNumByUserLevel(9), 2) << "beyond the table, the highest level counts";
}

TEST_F(StaticDataTest, ABrokenTableIsLoggedWithItsLine) {
  std::string said;
  // `setSink` hands back the sink used so far. It is put back at the end, as this one writes into
  // a local string. `said` keeps just the latest message.
  const auto before = engine::log::setSink([&](auto, std::string_view text) { said = text; });
  ship("hero", "{\n\nheroId=?}");
  EXPECT_FALSE(data::getHeroBySystemHeroId(HeroRowId(1)));
  EXPECT_NE(said.find("static_data/hero.json:3"), std::string::npos) << said;
  write("shipped/static_data_client/raiders.json", "[\n\n?]");
  EXPECT_TRUE(data::getRaiders().empty());
  EXPECT_NE(said.find("raiders.json: "), std::string::npos) << said;
  EXPECT_NE(said.find("line 3"), std::string::npos) << said;
  engine::log::setSink(before);
}

TEST_F(StaticDataTest, AFileThatIsNoTableHasNoRows) {
  for (const std::string_view text : {"5", "'text'", "true", "{}", "{1,2}"}) {
    ship("system_skill", text);
    // Every round needs its own `StaticTables`; the fixture's would keep the result of the first
    // text.
    EXPECT_FALSE(StaticTables(files).skills.find(1)) << text;
  }
}

// The keys `a` and `b` play no part in the search: a record is found by its own `skillId` in both
// layouts.
TEST_F(StaticDataTest, RecordsMayStandInAListOrUnderTheirKeys) {
  for (const std::string_view text :
       {"{{skillId=7,name='x'},{skillId=8}}", "{a={skillId=7,name='x'},b={skillId=8}}"}) {
    ship("system_skill", text);
    StaticTables anew(files);
    const auto* skill = anew.skills.find(7);
    ASSERT_TRUE(skill) << text;
    EXPECT_EQ(skill->name, "x") << text;
  }
}

// `groups` holds one-based places in `consume`. Step 2 costs the second price, 20, and step 3 the
// third, 30. The first price, 10, belongs to no step here, so there are two rows and not three.
TEST_F(StaticDataTest, AStepOfTheAltarNamesThePlaceOfItsPrice) {
  ship("gemAltarGroupsOpenConfig", "{groups={2,3},consume={10,20,30}}");
  const auto& steps = data::getStoneStepOpenPrice();
  ASSERT_EQ(steps.size(), 2u);
  EXPECT_EQ(steps[0].price, 20);
  EXPECT_EQ(tables.stoneSteps.find(3)->price, 30);
}

TEST_F(StaticDataTest, TheFirstOfTwoLimitsCounts) {
  ship("upstarHeroConfig", "{heroId={5,5},maxLevel={3,9}}");
  EXPECT_EQ(data::getHeroStageLimit(CharacterId(5))->maxStage, 3);
}

TEST_F(StaticDataTest, AnUpdatedCopyWins) {
  ship("heroLevelExp", "{level={1},exp={10}}");
  write("updated/static_data/heroLevelExp.json", "{level={1},exp={20}}");
  EXPECT_EQ(data::getExpByHeroLevel(1), 20);
}

// The own file lies in the root folder, outside both search paths. If it can't be parsed, the
// shipped news stay. An empty list is valid, though, and replaces them with nothing.
TEST_F(StaticDataTest, OwnAnnouncementsTakeTheShippedOnesPlace) {
  write("shipped/static_data_client/latestnews.json", R"([{"newsid":1,"title":"shipped"}])");
  EXPECT_EQ(StaticTables(files).news().at(0).title, "shipped");
  write("latestnews.txt", "no json");
  EXPECT_EQ(StaticTables(files).news().size(), 1u);
  write("latestnews.txt", "[]");
  EXPECT_TRUE(StaticTables(files).news().empty());
}

// Rows may stand in any order. With levels 3 and 0 in the table, 7 is answered by the row of level
// 3 and -3 by that of level 0. Without a table the highest level is 0.
TEST_F(StaticDataTest, VipLevelsAreClamped) {
  EXPECT_EQ(data::getVipMaxLevel(), 0);
  ship("systemVipLevel", "{vipLevel={3,0},buyPowerLimit={9,2},openSweep={1,0}}");
  tables.vipLevels.reload();
  EXPECT_EQ(data::getVipByLevel(7).buyPowerLimit, 9);
  EXPECT_EQ(data::getVipByLevel(-3).buyPowerLimit, 2);
  EXPECT_TRUE(data::getVipByLevel(3).openSweep);
}

// A -1 takes the value of the row above, after that row was itself filled. Row 2 gets `attBase` 5
// from row 1, and row 3 gets 5 and `attAdd` 2 from row 2. A stage that has no row, such as career
// 1 with star 2, is not made up from its neighbours.
TEST_F(StaticDataTest, StagesOfStarsCarryValuesDown) {
  ship("upstarValueConfig",
       "{id={1,2,3},job={0,0,1},starLevel={1,2,1},attBase={5,-1,-1},attAdd={1,2,-1}}");
  EXPECT_EQ(data::getHeroStageList(0, 2)->attBase, 5);
  EXPECT_EQ(data::getHeroStageList(1, 1)->attBase, 5) << "even from another career";
  EXPECT_EQ(data::getHeroStageList(1, 1)->attAdd, 2);
  EXPECT_FALSE(data::getHeroStageList(1, 2));
}

// Two orders meet here. The row that comes first in the file, `forcesId` 2, gives stage 7 its
// chapter 2 and limit 4. `first()` goes by `orderInGroup` and yields wave 1. The power is the sum
// over the waves, 5 + 6 = 11.
TEST_F(StaticDataTest, StagesTakeChapterAndLimitFromTheirFirstWave) {
  ship("forces",
       "{forcesId={2,1,3},groupId={7,7,8},sceneId={2,3,3},orderInGroup={2,1,1},timesLimit={4,9,1},"
       "needPower={5,6,1}}");
  const auto* stage = data::getForcesGroup(StageId(7));
  ASSERT_TRUE(stage);
  EXPECT_EQ(stage->timesLimit, 4);
  EXPECT_EQ(stage->first().forcesId.value, 1);
  EXPECT_EQ(stage->needPower(), 11);
  EXPECT_EQ(data::getSceneId(StageId(7)).value, 2);
  // Just stage 8 counts for chapter 3, although a wave of stage 7 names that chapter too.
  EXPECT_EQ(data::getForcesGroupListBySceneId(ChapterId(3)).size(), 1u);
  EXPECT_EQ(data::getSceneId(StageId(99)).value, 0);
}

TEST_F(StaticDataTest, CellsHoldLists) {
  // `gift` is read as id, type, count, and its second entry is dropped. `box` is read as type, id,
  // count, and keeps every entry, even the empty one.
  ship("resourseConfig", "{mapId={1},gift={'2,10,30|9,9,9'},box={'2,2,5000|1,1,10|'}}");
  const auto& pass = tables.resources.rows().at(0);
  EXPECT_EQ(pass.toolInfo, (ItemRef{ItemType::martialSoul, 2, 30})) << "here the id comes first";
  ASSERT_EQ(pass.boxInfo.size(), 3u) << "the bar at the end gives an empty entry";
  EXPECT_EQ(pass.boxInfo[1], (ItemRef{ItemType::ingots, 1, 10}));
  EXPECT_EQ(pass.boxInfo[2], ItemRef());
  ship("expeditionGift", "{indx={1,1},gift={'2,2,5000|1,1|','1,1,9'}}");
  EXPECT_EQ(data::getExpeditionBox(1)->boxInfo, (std::vector<ItemRef>{{ItemType::copper, 2, 5000}}))
      << "here what has no count is left out, and the first row counts";
  ship("systemFragment",
       "{toolId={5},mergedToolType={2001},mergedToolId={20},imgId={3},info={'巡将,30001,30011|'}}");
  const auto* fragment = data::getFragmentById(5);
  ASSERT_EQ(fragment->forceInfo.size(), 1u);
  // The third part of the cell is the stage. Unlike in `boxInfo` above, the closing bar adds no
  // entry here.
  EXPECT_EQ(fragment->forceInfo[0].groupId.value, 30011);
  EXPECT_EQ(fragment->icon(), "drawable/tool_icon/3.png");
}

// A step starts as a copy of the effect it names, and the fields it gives itself replace the
// copied ones: `scale` becomes 0.5 while `frame_count` 12, `flip_y` and both copies stay. A step
// that names no `prop` gets `self`.
TEST_F(StaticDataTest, StepsOfASkillOverrideTheirEffect) {
  write("shipped/static_data_client/fight_effect.json",
        R"([{"effect_id":7,"frame_count":12,"scale":2,"sound":"hit","flip_y":1,
             "copy_list":[{"offset_x":5},{"scale":3,"delay":0.5}]}])");
  write("shipped/static_data_client/SkillLinkTable.json",
        R"([{"skillId":5,"effect_id":7,"scale":0.5,"from_def":{"flip_x":1}}])");
  write("shipped/static_data_client/SkillTable.json",
        R"([{"skillId":5,"injureTimepoint":"0.4:1,0.9:1:1,","injureTimeInterval":[0.08,0]},
            {"skillId":8}])");
  const auto* steps = SkillLinkTable::getLinkSkill(SkillId(5));
  ASSERT_TRUE(steps);
  EXPECT_EQ(steps->at(0).effect.scale, 0.5);
  EXPECT_EQ(steps->at(0).effect.frame_count, 12);
  EXPECT_TRUE(steps->at(0).effect.flip_y);
  ASSERT_EQ(steps->at(0).effect.copy_list.size(), 2u);
  EXPECT_EQ(steps->at(0).effect.copy_list[1].delay, 0.5);
  EXPECT_EQ(steps->at(0).prop, EffectProp::self);
  EXPECT_TRUE(steps->at(0).from_def->x);
  // Hits are separated by commas and their parts by colons. The third part, present in the second
  // hit alone, makes it flash.
  const auto& hits = SkillTable::getSkill(SkillId(5))->injureTimepoint;
  ASSERT_EQ(hits.size(), 2u) << "a comma at the end adds no hit";
  EXPECT_FALSE(hits[0].flashes);
  EXPECT_TRUE(hits[1].flashes);
  EXPECT_EQ(SkillTable::getSkill(SkillId(5))->injureTimeInterval, (std::vector{0.08, 0.0}));
  EXPECT_EQ(SkillTable::getSkill(SkillId(8))->injureTimepoint.size(), 1u) << "one hit at the start";
  EXPECT_FALSE(SkillTable::getSkill(SkillId(6)));
  EXPECT_FALSE(SkillLinkTable::getLinkSkill(SkillId(6)));
}

// The outer key is the moment, the inner one the occurrence; a line that names neither goes to
// moment 0, occurrence 1. Moments 0 to 10 are all present, so asking for one without lines gives
// an empty entry.
TEST_F(StaticDataTest, StoriesGoByMomentAndOccurrence) {
  write(
      "shipped/static_data_client/ForcesStory.json",
      R"([{"forcesId":7,"say":"a"},{"forcesId":7,"say":"b"},{"forcesId":7,"timePoint":10,"times":2},
            {"forcesId":-9999,"say":"c"}])");
  const auto story = ForcesStory::getFightStorys(WaveId(7));
  EXPECT_EQ(story.size(), 11u);
  ASSERT_EQ(story.at(0).at(1).size(), 2u);
  EXPECT_EQ(story.at(0).at(1)[1].say, "b");
  EXPECT_FALSE(story.at(10).contains(1));
  EXPECT_EQ(story.at(10).at(2).size(), 1u);
  EXPECT_TRUE(story.at(5).empty());
  EXPECT_EQ(ForcesStory::getTimeStory(ForcesStory::getGuideForces(), 0).at(1)[0].say, "c");
}

TEST_F(StaticDataTest, TheLoadingBarReadsTheDropsAnew) {
  ship("forcesDropTool", "{groupId={7},toolNum={1}}");
  EXPECT_EQ(data::getForcesDrop(StageId(7)).size(), 1u);
  ship("forcesDropTool", "{groupId={7,7},toolNum={1,2}}");
  EXPECT_EQ(data::getForcesDrop(StageId(7)).size(), 1u);
  // The second file changed nothing until here, since the drops had been read; `init()` makes them
  // be read again.
  data::init();
  EXPECT_EQ(data::getForcesDrop(StageId(7)).size(), 2u);
}

TEST_F(StaticDataTest, ChaptersUpToOne) {
  ship("scene", "{sceneId={3,1,2,9},sceneType={1,1,1,2}}");
  // Scene 9 is of another type and is not counted. With a limit of 2, chapters 1 and 2 remain.
  EXPECT_EQ(data::getSceneList(SceneType::normal).size(), 3u);
  EXPECT_EQ(data::getSceneList(SceneType::normal, ChapterId(2)).size(), 2u);
  EXPECT_TRUE(data::getSceneList(SceneType::normal, ChapterId(0)).empty());
  write("shipped/map/map.json", R"([{"sceneId":3,"x":40,"y":50}])");
  EXPECT_EQ(data::getScenePosition(ChapterId(3))->y, 50);
}

// Rows 12 and 11 share character 5 and fragment 70. The answer is 11 although 12 stands first, so
// the order of the file does not decide.
TEST_F(StaticDataTest, OfSeveralTheLowestIsFound) {
  ship("hero", "{systemHeroId={12,11,13},heroId={5,5,6},heroFragmentId={70,70,0},color={2,1,3}}");
  EXPECT_EQ(data::getHeroByHeroId(CharacterId(5))->systemHeroId.value, 11);
  EXPECT_EQ(data::getSystemHeroIdByHeroFragmentId(70).value, 11);
  EXPECT_EQ(data::getHeroColorBySystemHeroId(HeroRowId(13)), 3);
  // An unknown hero gives no value instead of 0, as 0 is itself a quality.
  EXPECT_FALSE(data::getHeroColorBySystemHeroId(HeroRowId(14)));
  ship("systemFragment", "{toolId={72,71},mergedToolType={3001,3001},mergedToolId={11,11}}");
  EXPECT_EQ(data::getFragmentByMergeId(11)->fragmentId, 71);
  EXPECT_FALSE(data::getFragmentByMergeId(0));
}

TEST_F(StaticDataTest, OlderTablesAreReadWhereTheyAre) {
  ship("systemWarCity", "{cityId={7,8},cityName={'雪城','纸城'},attackCity={'8','7'}}");
  EXPECT_EQ(tables.warCities.find(8)->cityName, "纸城");
  ship("toolExchange",
       "{exchangeId={3},preExchangeItems={'1001,11068,2|1001,11119,1'},postExchangeItems={'1,1,50'}"
       "}");
  const auto* exchange = tables.toolExchanges.find(3);
  ASSERT_TRUE(exchange);
  ASSERT_EQ(exchange->preExchangeItems.size(), 2U);
  EXPECT_EQ(exchange->preExchangeItems[0], (ItemRef{ItemType::material, 11068, 2}));

  write("shipped/static_data_client/events.json",
        R"([{"eventsId":1,"imgId":0},{"eventsId":2},{"eventsId":3,"imgId":4}])");
  ASSERT_EQ(data::getEvents().size(), 2u) << "picture 0 hides an event, none does not";
  EXPECT_EQ(data::getEvents()[0].eventsId, 2);

  // Asking for a floor without a file must not spoil later questions: the same number is found
  // once its file is there.
  EXPECT_FALSE(data::getSystemTowerMap(6));
  write("shipped/static_data_client/tower_map/6.json",
        R"({"towerMapId":6,"startPos":2,"grid":[{"left":1,"pos":1},{"empty":true,"deck_id":9}]})");
  const auto* floor = data::getSystemTowerMap(6);
  ASSERT_TRUE(floor && floor->grid.size() == 2);
  EXPECT_EQ(floor->startPos, 2);
  EXPECT_TRUE(floor->grid[0].left && floor->grid[1].empty);

  ship("secretary", "{secretaryId={1},name={'小砚'}}");
  // Lines with an empty `keyName` go to the random ones, the others are filed under their
  // condition. For condition 5 the last line, `c`, replaces `b`, whereas in other tables the first
  // of two rows counts.
  ship("secretaryDialog",
       "{secretaryId={1,1,1},content={'a','b','c'},keyName={'','k','k'},condition={'','5','5'}}");
  const auto& secretary = data::getSecretary().at(0);
  EXPECT_EQ(secretary.randomContent.at(0).content, "a");
  EXPECT_EQ(secretary.conditionContent.at("5").content, "c") << "the later line counts";

  ship("chineseTranslate", "{simplifiedChinese={'云'},complexChinese={'雲'}}");
  EXPECT_EQ(data::getComplexLang("云"), "雲");
  EXPECT_EQ(data::getComplexLang("x"), "");

  std::string prices, times;
  for (int i = 1; i <= 70; ++i) prices += std::to_string(i) + ",", times += "1,";
  ship("mysteryMallRefreshPrice", "{monunt={" + prices + "},times={" + times + "}}");
  // The list is cut into three shops of 23 prices: 1 to 23, 24 to 46 and 47 to 69. The seventieth
  // row belongs to none.
  const auto shops = data::loadMysteryMallRefreshPrice();
  EXPECT_EQ(shops[1].size(), 23u);
  EXPECT_EQ(shops[1][0].monunt, 24);
  EXPECT_EQ(shops[2].back().monunt, 69);
}

TEST_F(StaticDataTest, PicturesOfFixedKindsIgnoreTheNumber) {
  EXPECT_EQ(ResourcesManager::getIcon(ItemType::ingots, 7), "drawable/tool_icon/gold_10.png");
  EXPECT_EQ(ResourcesManager::getIcon(ItemType::hero, 7), "drawable/hero_icon/7.png");
  EXPECT_EQ(ResourcesManager::getIcon(ItemType::equipment, 7), "drawable/tool_icon/7.png");
  EXPECT_EQ(ResourcesManager::getProductBigIcon(0), "drawable/tool/1.png");
  EXPECT_EQ(ResourcesManager::getFightBg("3-1"), "drawable/fight_bg/3-1.png");
}

}  // namespace
}  // namespace client
