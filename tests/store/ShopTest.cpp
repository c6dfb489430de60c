#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class Shop : public StoreTest {
 protected:
  Shop() { saveAllUserData(snapshot()); }
};

TEST_F(Shop, PricesDependOnTheGoodAlone) {
  struct Row {
    int price, discount, pays;
  };
  const Row rows[] = {{100, 120, 100}, {1000, 75, 750}, {999, 50, 499},
                      {100, 120, 100}, {7, 0, 7},       {100, -5, 100}};
  Json goods = Json::array();
  for (const Row& row : rows)
    goods.push_back({{"tag", "2"}, {"am", row.price}, {"dc", row.discount}});
  saveGoodList(goods);
  ASSERT_EQ(getGoodList().size(), std::size(rows));
  for (std::size_t i = 0; i < std::size(rows); ++i)
    EXPECT_EQ(getGoodList()[i].discountsNum(), rows[i].pays) << "whatever stood before " << i;
  EXPECT_EQ(getGoodList()[4].discounts, 100) << "what is sent back when it is bought";
}

TEST_F(Shop, GoodsStandOnTheirShelves) {
  const Json all =
      json(R"([{"mid":1,"tag":"2","svl":5},{"mid":2,"tag":"1","dc":80},{"mid":3,"tag":"3"},
      {"mid":4,"tag":"4"},{"mid":5,"tag":"2","tp":3001,"img":1020},{"mid":6,"tag":"3","svl":4}])");
  saveGoodList(all);
  EXPECT_FALSE(getUserToolDiscounts());
  saveHeroGoodList(all);
  saveVipGoodList(all);
  EXPECT_TRUE(getUserToolDiscounts()) << "the shop's badge lights";
  EXPECT_TRUE(getHeroGoodDiscountStatus());
  EXPECT_FALSE(getToolGoodDiscountStatus());
  EXPECT_EQ(getGoodList().size(), 2u);
  EXPECT_EQ(getGoodListByVipLevel().size(), 1u);
  EXPECT_EQ(getGoodListByVipLevel(5).size(), 2u);
  EXPECT_EQ(getVipGoodListByLv().size(), 1u) << "at VIP level 3";
  EXPECT_EQ(getGoodsInfoById(5)->smallIcon(), "drawable/hero_icon/1020.png");
  EXPECT_FALSE(getGoodsInfoById(2)) << "a hero";
  saveHeroGoodList(Json());
  EXPECT_FALSE(isCacheHeroGoodList());
  saveGoodList(json(R"([{"mid":1,"tag":"2","am":20},{"mid":1,"tag":"2","am":30}])"));
  EXPECT_EQ(getGoodsInfoById(1)->moneyNum, 30) << "the later of two";
}

TEST_F(Shop, RemaindersStopAtZero) {
  saveGoodList(json(R"([{"mid":1,"tag":"2","rd":1,"trd":5},{"mid":2,"tag":"2","rd":-1}])"));
  updateDailyRemainder(1, 2);
  updateDailyRemainder(2, 2);
  EXPECT_EQ(getGoodsInfoById(1)->dailyRemainder, 0);
  EXPECT_EQ(getGoodsInfoById(1)->totalRemainder, 5);
  EXPECT_EQ(getGoodsInfoById(2)->dailyRemainder, -1) << "no cap";
  updateTotalRemainder(1, 2);
  EXPECT_EQ(getGoodsInfoById(1)->totalRemainder, 3);
}

TEST_F(Shop, OnlyTheThirdWayToRecruitCloses) {
  saveTavernData(json(R"([{"tp":2},{"tp":0},{"tp":1,"tips":"x"}])"), 77);
  ASSERT_EQ(getTavernData().size(), 3u);
  EXPECT_FALSE(getTavernData()[1].closeTime);
  EXPECT_EQ(getTavernData()[2].closeTime, 77);
  EXPECT_EQ(getTavernTips(1), "x");
  EXPECT_EQ(getTavernTips(8), "");
  saveTavernData(json(R"([{"tp":0}])"), std::nullopt);
  EXPECT_EQ(getTavernData().size(), 1u) << "nothing of an older list stays";
}

TEST_F(Shop, ADrawMayOpenTheNextKind) {
  updateTavernDrawData(json(R"({"tp":0,"cd":9,"ts":2,"ds":"x"})"));
  updateTavernDrawData(json(R"({"tp":0,"cd":8,"ts":1})"));
  EXPECT_EQ(getTavernData()[0].times, 1);
  EXPECT_EQ(getTavernData()[0].desc, "x");
  EXPECT_FALSE(getTavernData()[1].open);
  updateTavernDrawData(json(R"({"tp":1,"open":true})"));
  EXPECT_TRUE(getTavernData()[2].open);
  EXPECT_FALSE(getTavernData()[1].open);
  setTavernOpen(3, false);
  setTavernOpen(4, true);
  EXPECT_FALSE(getTavernData()[2].open);
  updateTavernDrawData(json(R"({"tp":2,"open":1})"));
  EXPECT_TRUE(getTavernData()[2].open);
  updateTavernData(json(R"([{"tp":2,"ts":4,"ds":"y"},{"tp":9}])"));
  EXPECT_TRUE(getTavernData()[2].open) << "a push changes only what it names";
  EXPECT_EQ(getTavernData()[2].times, 4);
}

TEST_F(Shop, HeroesAreOfferedForADay) {
  saveHeroExchangeList(json(R"([{"eid":4,"shid":1020,"tid":11125,"tn":3}])"));
  EXPECT_EQ(getHeroExchangeList()[0].systemHeroId, HeroRowId(1020));
  clock.advance(24 * 3'600'000);
  EXPECT_TRUE(getHeroExchangeList().empty());
}

TEST_F(Shop, SeeingOtherGoodsCostsMoreEachTime) {
  EXPECT_FALSE(getMysteryMallRefreshPrice(1, 1)) << "no prices ship";
  OwnTables own;
  std::string amounts, types;
  for (int row = 1; row <= 69; ++row) {
    amounts += std::to_string(row) + ",";
    types += "1,";
  }
  amounts.pop_back(), types.pop_back();
  own.write("static_data/mysteryMallRefreshPrice.json",
            "{monunt={" + amounts + "},toolType={" + types + "}}");
  for (const auto& [shop, times, price] :
       {std::tuple(1, 1, 1), {1, 30, 23}, {2, 2, 25}, {3, 23, 69}, {3, 0, 47}})
    EXPECT_EQ(getMysteryMallRefreshPrice(shop, times)->monunt, price) << shop << " " << times;
  EXPECT_FALSE(getMysteryMallRefreshPrice(4, 1));
}

TEST_F(Shop, RebatesBeginWithTheCheapest) {
  const auto rebate = DataTranslator::tranRebate(json(
      R"({"amt":50,"srrs":[{"id":1,"gl":90,"ig":3},{"id":2,"gl":40,"ig":1,"tls":[{"tt":1,"cnt":5}]}]})"));
  EXPECT_EQ(rebate.amt, 50);
  ASSERT_EQ(rebate.awardList.size(), 2u);
  EXPECT_EQ(rebate.awardList[0].isGet, RebateState::claimable);
  EXPECT_EQ(rebate.awardList[0].dropToolList[0].count, 5);
  EXPECT_EQ(DataTranslator::tranRecruit(json(R"({"ats":2,"strs":[{"ts":9}]})")).awardList[0].times,
            9);
}

}  // namespace
}  // namespace client
