/*
 * Checks how the numbers of a server message become items with a name, a picture and a count, and
 * how a drop ends up in the bags. The fixture logs in with the common snapshot, so the expected
 * counts build on what that brings, such as its two heroes. A drop is turned into views without
 * touching the store, and only applying it books it. Other tests hold the static tables against
 * the ids that the code relies on.
 */
#include "engine/base/Log.h"
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class Items : public StoreTest {
 protected:
  Items() { saveAllUserData(snapshot()); }
  static std::string names(const std::vector<ItemView>& views) {
    std::string list;
    for (const ItemView& view : views) list += view.name + std::to_string(view.ref.count) + " ";
    return list;
  }
};

TEST_F(Items, DropsAreBookedAndShown) {
  const auto drop = readRecord<Drop>(
      json(R"({"tls":[{"tid":11125,"cnt":3,"tlt":1001},{"tid":50011,"cnt":2,"tlt":5001}],
      "uss":[{"sid":11001,"nm":1},{"sid":11001,"nm":2}],"co":500,"muh":0,"mw":4,
      "hls":[{"uhid":77,"shid":1500,"lv":1}],"eqs":[{"ueid":9,"seid":20010}]})"));
  // The views follow the tools, mw, co and eqs; the gems and the hero are not among them.
  const std::string listed = "绿晶石3 班超碎片2 金丹4 铜币500 桃木枪1 ";
  EXPECT_EQ(names(TransGiftList(drop)), listed);
  EXPECT_EQ(names(TransGiftList(drop)), listed) << "showing changes nothing";
  // Two tools, two gem entries, copper, mw, one hero and one piece make eight; muh is 0 and yields
  // no item.
  EXPECT_EQ(itemsOf(drop).size(), 8u) << "the hero and each gem, too";
  applyDrop(drop);
  EXPECT_EQ(getToolNum(11125), 3);
  EXPECT_EQ(getFragmentNum(50011), 2);
  // Both entries name the gem 11001, so their 1 and 2 add up.
  EXPECT_EQ(getStoneNum(GemId(11001)), 3);
  EXPECT_EQ(getHeroBagNum(), 3);
  EXPECT_EQ(getEquipBagNum(), 1);
  EXPECT_EQ(getUserInfoSilver(), 90000) << "currencies come with the profile";
  // The hero is recognised by his uhid 77, so booking him again leaves the bag at the two of the
  // snapshot plus one.
  applyDrop(drop);
  EXPECT_EQ(getHeroBagNum(), 3) << "a hero is held once";
}

TEST_F(Items, ResolveByTypeAndId) {
  insertToolById(11125, 4);
  // A fragment borrows name and picture from its hero: 50021 leads to the head of 1020. Currencies
  // mostly come with id 0, so their type alone has to decide. The last case has no row and must
  // give empty texts.
  const std::tuple<ItemRef, const char*, const char*> cases[] = {
      {{ItemType::material, 11125, 1}, "绿晶石", "drawable/tool_icon/11125.png"},
      {{ItemType::hero, 1020, 1}, "阿余", "drawable/hero_icon/1020.png"},
      {{ItemType::equipment, 20010, 1}, "桃木枪", "drawable/tool_icon/20010.png"},
      {{ItemType::fragment, 50021, 1}, "阿余碎片", "drawable/hero_icon/1020.png"},
      {{ItemType::gem, 11001, 1}, "火星玉", "drawable/tool_icon/11001.png"},
      {{ItemType(13001), 12065, 1}, "中平签", "drawable/tool_icon/12065.png"},
      {{ItemType::ingots, 0, 1}, "元宝", "res/drawable/tool_icon/1.png"},
      {{ItemType::copper, 0, 1}, "铜币", "res/drawable/tool_icon/2.png"},
      {{ItemType::heroBag, 0, 1}, "武将背包", "res/drawable/tool_icon/400016.png"},
      {{ItemType::martialSoul, 0, 1}, "武魂", "res/drawable/tool_icon/10.png"},
      {{ItemType::stamina, 0, 1}, "体力", "res/drawable/tool_icon/400008.png"},
      {{ItemType::experience, 0, 1}, "经验值", "res/drawable/tool_icon/40004.png"},
      {{ItemType::honour, 0, 1}, "荣誉", "res/drawable/tool_icon/15.png"},
      {{ItemType::jade, 13, 1}, "玄玉", "res/drawable/tool_icon/13.png"},
      {{ItemType::militaryOrder, 0, 1}, "军令", ""},
      {{ItemType::hero, 5, 1}, "", ""},
  };
  for (const auto& [item, name, picture] : cases) {
    EXPECT_EQ(getToolName(item), name);
    EXPECT_EQ(getHeadPathByIdType(item.id, item.type), picture) << name;
  }
  EXPECT_EQ(getToolsInfoByToolTypeAndId({ItemType::material, 11125, 1})->owned, 4);
  // Type 12 still finds the tool by its id, while a gem without a row gives nothing at all.
  EXPECT_EQ(getToolsInfoByToolTypeAndId({ItemType(12), 11125, 1})->name, "绿晶石");
  EXPECT_FALSE(getToolsInfoByToolTypeAndId({ItemType::gem, 1, 1}));
}

TEST_F(Items, ListsOfRewardsShowHeroesByTheirHeads) {
  // The second count arrives as text and has to be read as the number 30.
  const auto views =
      DataTranslator::tranDropTool(json(R"([{"tt":3001,"tid":1020,"cnt":1},{"tt":2,"cnt":"30"}])"));
  EXPECT_EQ(names(views), "阿余1 铜币30 ");
  EXPECT_EQ(views[0].icon, "drawable/hero_icon/1020.png");
  EXPECT_EQ(views[1].icon, "res/drawable/tool_icon/2.png");
  const auto prizes =
      DataTranslator::tranToolLottery(json(R"([{"tt":1,"cnt":5,"isl":1,"nm":"x","pos":3}])"));
  EXPECT_TRUE(prizes[0].isLight);
  EXPECT_EQ(prizes[0].item, (ItemRef{ItemType::ingots, 0, 5}));
}

TEST_F(Items, WhatTheCodeKnowsByNumberIsThere) {
  using namespace KnownItem;
  // These ids are constants in the code, so removing one of their rows from the table breaks
  // whatever uses them.
  for (const int id : {protectCharm, taiChiStone, greenCrystal, blueCrystal, purpleCrystal,
                       soulStone, loudspeaker, shopToken, recruitOrder})
    EXPECT_TRUE(StaticDataManager::getToolById(id)) << id;
}

TEST_F(Items, AMissingTableIsLookedForOnce) {
  OwnTables own;  // without any
  int lines = 0;
  // The sink writes to a local variable, so the former one must be put back before the test ends.
  const auto before = engine::log::setSink([&](auto, auto) { ++lines; });
  for (int i = 0; i < 5; ++i) EXPECT_FALSE(StaticDataManager::getToolById(1));
  engine::log::setSink(before);
  EXPECT_EQ(lines, 1);
}

TEST_F(Items, GiftBagsAreOpened) {
  EXPECT_FALSE(getGiftInfoById(GiftBagId(11)).empty());
  EXPECT_TRUE(getGiftInfoById(GiftBagId(12345)).empty());
  EXPECT_TRUE(getGiftInfo(12345).empty());
}

}  // namespace
}  // namespace client
