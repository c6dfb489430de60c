#include "client/store/Handbook.h"
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class Things : public StoreTest {
 protected:
  Things() { saveAllUserData(snapshot()); }
};

TEST_F(Things, AreBookedAndShown) {
  const Json sent =
      json(R"({"tls":[{"tid":11125,"cnt":3,"tlt":1001},{"tid":50011,"cnt":2,"tlt":5001}],
      "uss":[{"sid":11001,"nm":1},{"sid":11001,"nm":2}],"co":500,"muh":0,
      "hls":[{"uhid":77,"shid":1500,"lv":1}],"eqs":[{"ueid":9,"seid":20010}]})");
  const auto drop = readRecord<Drop>(sent);
  const auto shown = TransGiftList(drop);
  ASSERT_EQ(shown.size(), 7u);
  EXPECT_EQ(shown[0].name, "铜币");
  EXPECT_EQ(TransGiftList(drop).size(), 7u) << "showing changes nothing";
  applyDrop(drop);
  EXPECT_EQ(getToolNum(11125), 3);
  EXPECT_EQ(getFragmentNum(50011), 2);
  EXPECT_EQ(getStoneNum(GemId(11001)), 3) << "one stack a gem";
  EXPECT_EQ(getHeroBagNum(), 3);
  EXPECT_EQ(getUserInfoSilver(), 90000) << "currencies come with the profile";
  EXPECT_TRUE(isReachHeroBagLimit());
}

TEST_F(Things, ResolveByTypeAndId) {
  insertToolById(11125, 4);
  const std::pair<ItemRef, const char*> cases[] = {
      {{ItemType::material, 11125, 1}, "绿晶石"},  {{ItemType::hero, 1020, 1}, "阿余"},
      {{ItemType::equipment, 20010, 1}, "桃木枪"}, {{ItemType::fragment, 50021, 1}, "阿余碎片"},
      {{ItemType::gem, 11001, 1}, "火星玉"},       {{ItemType::honour, 0, 1}, "荣誉"},
      {{ItemType::jade, 13, 1}, "玄玉"},           {{ItemType::hero, 5, 1}, ""},
  };
  for (const auto& [item, name] : cases) EXPECT_EQ(getToolName(item), name);
  EXPECT_EQ(getToolsInfoByToolTypeAndId({ItemType::material, 11125, 1})->owned, 4);
  EXPECT_EQ(getHeadPathByIdType(0, ItemType::ingots), "res/drawable/tool_icon/1.png");
  EXPECT_EQ(getHeadPathByIdType(50021, ItemType::fragment), "drawable/hero_icon/1020.png");
  EXPECT_EQ(getHeadPathByIdType(1, ItemType::stamina), "");
}

TEST_F(Things, StacksEndAtZero) {
  insertToolById(11125, 5);
  insertToolById(11125, -9);
  EXPECT_EQ(getToolNum(11125), 0);
  EXPECT_TRUE(getToolList().empty());
  saveToolNum(11068, 2);
  EXPECT_EQ(getToolNum(11068), 2);
}

TEST_F(Things, GemsFuseAndStayOwnedInTheirSockets) {
  const GemId small(11001), big(11002);
  insertStones({{small, 5}});
  fuseStone(small, true);
  EXPECT_EQ(getStoneNum(small), 1);
  EXPECT_EQ(getStoneNum(big), 1);
  fuseStone(small, false);
  EXPECT_FALSE(isHaveStone(small));
  insertEquipment(readRecord<EquipmentRecord>(
      json(R"({"ueid":5,"seid":20010,"dsl":[{"sid":11001,"pos":1}]})")));
  EXPECT_TRUE(isHaveStone(small));
}

TEST_F(Things, PricesDependOnTheGoodAlone) {
  saveGoodList(json(R"([{"mid":1,"tag":"2","am":100,"dc":120},{"mid":2,"tag":"2","am":999,"dc":50},
      {"mid":3,"tag":"2","am":100,"dc":120},{"mid":4,"tag":"1","am":7,"dc":0},{"mid":5,"tag":"4"}])"),
               {Shelf::heroes, Shelf::items});
  const auto& goods = getGoodList(Shelf::items);
  ASSERT_EQ(goods.size(), 3u);
  EXPECT_EQ(goods[0].discountsNum(), 100);
  EXPECT_EQ(goods[1].discountsNum(), 499);
  EXPECT_EQ(goods[2].discountsNum(), 100) << "whatever stood before it";
  EXPECT_EQ(getGoodsInfoById(4)->discountsNum(), 7);
  EXPECT_TRUE(getUserToolDiscounts());
}

TEST_F(Things, RemaindersStopAtZero) {
  saveGoodList(json(R"([{"mid":1,"tag":"2","rd":1,"trd":5},{"mid":2,"tag":"2","rd":-1}])"),
               {Shelf::items});
  updateRemainder(1, 2);
  updateRemainder(2, 2);
  EXPECT_EQ(getGoodsInfoById(1)->dailyRemainder, 0);
  EXPECT_EQ(getGoodsInfoById(1)->totalRemainder, 3);
  EXPECT_EQ(getGoodsInfoById(2)->dailyRemainder, -1) << "no cap";
}

TEST_F(Things, ADrawMayOpenTheNextKind) {
  updateTavernDrawData(json(R"({"tp":1,"cd":9,"ts":2,"open":true})"));
  EXPECT_TRUE(getTavernData()[2].open);
  EXPECT_FALSE(getTavernData()[1].open);
  EXPECT_EQ(getTavernData()[1].times, 2);
}

TEST_F(Things, NodesAddUpOverQualities) {
  const auto one = getNodeAddPropByColor(0, 0);
  const std::string lit[] = {"201", "nonsense"};
  const auto total = getNodeTotalAddPropByColor(1, 0, lit);
  EXPECT_GT(one.att, 0);
  EXPECT_EQ(total.att, one.att + tables.heroNodes.find(201)->property.att);
  EXPECT_EQ(getPropertyName("bogey"), "破击");
}

TEST_F(Things, MeridiansAreUpdatedNodeByNode) {
  saveMeridianInfoList(json(R"([{"uhi":11,"mt":1,"mn":11,"level":1},{"uhi":11,"mt":-1,"mn":-1}])"));
  saveMeridianInfoList(json("[]"));
  updateMeridianInfo(json(R"({"uhi":11,"mt":1,"mn":11,"level":2})"));
  updateMeridianInfo(json(R"({"uhi":11,"mt":1,"mn":12,"level":1})"));
  const WireId hero(11);
  const int value = getMeridianLevel(11, 2)->value + getMeridianLevel(12, 1)->value;
  EXPECT_EQ(getMeridianPropertyByType(hero, 1), "攻击+" + std::to_string(value));
  EXPECT_TRUE(getTaijiStateById(hero));
  EXPECT_FALSE(getMeridianNode(1, 6, 0));
  EXPECT_EQ(getMeridianNode(1, 2, 3)->nodeId, 12);
}

TEST_F(Things, AreMarkedInTheHandbook) {
  int held = 0;
  for (const BookEntry& entry : getBookList(BookType::heroes)) held += entry.isHave;
  EXPECT_EQ(held, 2);
  const GemId gem(getBookList(BookType::gems).front().row->systemId);
  EXPECT_FALSE(getBookList(BookType::gems).front().isHave);
  saveStoneList({{{"sid", gem.value}, {"nm", 1}}});
  EXPECT_TRUE(getBookList(BookType::gems).front().isHave);
}

}  // namespace
}  // namespace client
