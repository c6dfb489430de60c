// The rules by which tables are read, on tables of a few rows.
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "client/tables/ResourcesManager.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

namespace fs = std::filesystem;
namespace data = StaticDataManager;

class Lookup : public testing::Test {
 protected:
  Lookup() { files.addSearchPath(folder / "updated"), files.addSearchPath(folder / "shipped"); }
  ~Lookup() override { fs::remove_all(folder); }

  void write(const fs::path& file, std::string_view text) {
    fs::create_directories((folder / file).parent_path());
    std::ofstream(folder / file) << text;
  }
  void ship(const std::string& table, std::string_view text) {
    write("shipped/static_data/" + table + ".json", text);
  }

  fs::path folder = fs::path(testing::TempDir()) / ("tables" + std::to_string(::getpid()));
  engine::Files files{folder};
  StaticTables tables{files};
};

TEST_F(Lookup, AMissingOrBrokenTableIsTriedAgain) {
  EXPECT_EQ(data::getExpByUserLevel(1), -1);
  ship("userLevelExp", "{userLevel={1,2},exp={0,os.exit()}}");
  EXPECT_EQ(data::getExpByUserLevel(2), -1);
  ship("userLevelExp", "{userLevel={1,2},exp={0,50},battleNum={1,2},powerMax={100,101}}");
  EXPECT_EQ(data::getExpByUserLevel(2), 50);
  EXPECT_EQ(data::getExpByPowerMax(2), 101);
  EXPECT_EQ(data::getExpByPowerMax(9), 0);
  EXPECT_EQ(data::getBattleNumByUserLevel(9), 2) << "beyond the table, the highest level counts";
}

TEST_F(Lookup, AFileThatIsNoTableHasNoRows) {
  for (const std::string_view text : {"5", "'text'", "true", "{}", "{1,2}"}) {
    ship("system_skill", text);
    EXPECT_FALSE(StaticTables(files).skills.find(1)) << text;
  }
}

TEST_F(Lookup, RecordsMayStandInAListOrUnderTheirKeys) {
  for (const std::string_view text :
       {"{{skillId=7,name='x'},{skillId=8}}", "{a={skillId=7,name='x'},b={skillId=8}}"}) {
    ship("system_skill", text);
    StaticTables anew(files);
    const auto* skill = anew.skills.find(7);
    ASSERT_TRUE(skill) << text;
    EXPECT_EQ(skill->name, "x") << text;
  }
}

TEST_F(Lookup, AStepOfTheAltarNamesThePlaceOfItsPrice) {
  ship("gemAltarGroupsOpenConfig", "{groups={2,3},consume={10,20,30}}");
  EXPECT_EQ(data::getStoneStepOpenPrice(), (std::vector<int>{20, 30}));
}

TEST_F(Lookup, TheFirstOfTwoLimitsCounts) {
  ship("upstarHeroConfig", "{heroId={5,5},maxLevel={3,9}}");
  EXPECT_EQ(data::getHeroStageLimit(CharacterId(5))->maxStage, 3);
}

TEST_F(Lookup, AnUpdatedCopyWins) {
  ship("heroLevelExp", "{level={1},exp={10}}");
  write("updated/static_data/heroLevelExp.json", "{level={1},exp={20}}");
  EXPECT_EQ(data::getExpByHeroLevel(1), 20);
}

TEST_F(Lookup, OwnAnnouncementsTakeTheShippedOnesPlace) {
  write("shipped/static_data_client/latestnews.json", R"([{"newsid":1,"title":"shipped"}])");
  EXPECT_EQ(data::getLatestNews().at(0).title, "shipped");
  write("latestnews.txt", "no json");
  EXPECT_EQ(data::getLatestNews().size(), 1u);
  write("latestnews.txt", "[]");
  EXPECT_TRUE(data::getLatestNews().empty());
}

TEST_F(Lookup, VipLevelsAreClamped) {
  EXPECT_EQ(data::getVipMaxLevel(), 0);
  ship("systemVipLevel", "{vipLevel={3,0},buyPowerLimit={9,2},openSweep={1,0}}");
  EXPECT_EQ(data::getVipByLevel(7).buyPowerLimit, 9);
  EXPECT_EQ(data::getVipByLevel(-3).buyPowerLimit, 2);
  EXPECT_TRUE(data::getVipByLevel(3).openSweep);
}

TEST_F(Lookup, StagesOfStarsCarryValuesDown) {
  ship("upstarValueConfig",
       "{id={1,2,3},job={0,0,1},starLevel={1,2,1},attBase={5,-1,-1},attAdd={1,2,-1}}");
  EXPECT_EQ(data::getHeroStage(0, 2)->attBase, 5);
  EXPECT_EQ(data::getHeroStage(1, 1)->attBase, 5) << "even from another career";
  EXPECT_EQ(data::getHeroStage(1, 1)->attAdd, 2);
  EXPECT_FALSE(data::getHeroStage(1, 2));
}

TEST_F(Lookup, StagesTakeChapterAndLimitFromTheirFirstWave) {
  ship("forces",
       "{forcesId={2,1,3},groupId={7,7,8},sceneId={2,3,3},orderInGroup={2,1,1},timesLimit={4,9,1},"
       "needPower={5,6,1}}");
  const auto* stage = data::getForcesGroup(StageId(7));
  ASSERT_TRUE(stage);
  EXPECT_EQ(stage->timesLimit, 4);
  EXPECT_EQ(stage->first().forcesId.value, 1);
  EXPECT_EQ(stage->needPower(), 11);
  EXPECT_EQ(data::getSceneId(StageId(7)).value, 2);
  EXPECT_EQ(data::getForcesGroupListBySceneId(ChapterId(3)).size(), 1u);
  EXPECT_EQ(data::getSceneId(StageId(99)).value, 0);
}

TEST_F(Lookup, CellsHoldLists) {
  ship("resourseConfig", "{mapId={1},gift={'2,10,30|9,9,9'},box={'2,2,5000|1,1,10|'}}");
  const auto& pass = tables.resources.rows().at(0);
  EXPECT_EQ(pass.toolInfo, (ItemRef{ItemType::martialSoul, 2, 30})) << "here the id comes first";
  ASSERT_EQ(pass.boxInfo.size(), 2u);
  EXPECT_EQ(pass.boxInfo[1], (ItemRef{ItemType::ingots, 1, 10}));
  ship("systemFragment",
       "{toolId={5},mergedToolType={2001},mergedToolId={20},imgId={3},info={'巡将,30001,30011|'}}");
  const auto* fragment = data::getFragmentById(5);
  ASSERT_EQ(fragment->forceInfo.size(), 1u);
  EXPECT_EQ(fragment->forceInfo[0].groupId.value, 30011);
  EXPECT_EQ(fragment->icon(), "drawable/tool_icon/3.png");
}

TEST_F(Lookup, StepsOfASkillOverrideTheirEffect) {
  write("shipped/static_data_client/fight_effect.json",
        R"([{"effect_id":7,"frame_count":12,"scale":2,"sound":"hit","flip_y":1}])");
  write("shipped/static_data_client/SkillLinkTable.json",
        R"({"5":[{"effect_id":7,"scale":0.5,"from_def":{"flip_x":1}}]})");
  write("shipped/static_data_client/SkillTable.json",
        R"({"5":{"injureTimepoint":"0.4:1,0.9:1:1","name":"x"}})");
  const auto* steps = tables.skillLinks(SkillId(5));
  ASSERT_TRUE(steps);
  EXPECT_EQ(steps->at(0).effect.scale, 0.5);
  EXPECT_EQ(steps->at(0).effect.frame_count, 12);
  EXPECT_TRUE(steps->at(0).effect.flip_y);
  EXPECT_EQ(steps->at(0).prop, EffectProp::self);
  EXPECT_TRUE(steps->at(0).from_def->x);
  const auto& hits = tables.skillTiming(SkillId(5))->hits;
  ASSERT_EQ(hits.size(), 2u);
  EXPECT_FALSE(hits[0].flashes);
  EXPECT_TRUE(hits[1].flashes);
  EXPECT_FALSE(tables.skillTiming(SkillId(6)));
}

TEST_F(Lookup, OlderTablesAreReadWhereTheyAre) {
  EXPECT_TRUE(tables.older.warCities.rows().empty());
  ship("systemWarCity", "{cityId={7,8},cityName={'雪城','纸城'},attackCity={'8','7'}}");
  EXPECT_EQ(tables.older.warCities.find(8)->cityName, "纸城");
  ship("toolExchange",
       "{exchangeId={3},preExchangeItems={'1001,11068,2|1001,11119,1'},postExchangeItems={'1,1,50'}"
       "}");
  const auto* exchange = tables.older.toolExchanges.find(3);
  ASSERT_TRUE(exchange);
  ASSERT_EQ(exchange->preExchangeItems.size(), 2U);
  EXPECT_EQ(exchange->preExchangeItems[0], (ItemRef{ItemType::material, 11068, 2}));
}

TEST_F(Lookup, PicturesOfFixedKindsIgnoreTheNumber) {
  EXPECT_EQ(ResourcesManager::getIcon(ItemType::ingots, 7), "drawable/tool_icon/gold_10.png");
  EXPECT_EQ(ResourcesManager::getIcon(ItemType::hero, 7), "drawable/hero_icon/7.png");
  EXPECT_EQ(ResourcesManager::getIcon(ItemType::equipment, 7), "drawable/tool_icon/7.png");
  EXPECT_EQ(ResourcesManager::getProductBigIcon(0), "drawable/tool/1.png");
  EXPECT_EQ(ResourcesManager::getFightBg("3-1"), "drawable/fight_bg/3-1.png");
}

}  // namespace
}  // namespace client
