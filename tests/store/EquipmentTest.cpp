/*
 * Checks the store's equipment calls against a bag of five pieces. The fixture puts the bag into
 * the snapshot, which brings heroes 11 and 12, and saves both, so each test starts from the same
 * state in DataManager. Changes go in as JSON with short keys and are read back through the
 * getters, because the store is what the calls share. The later tests also turn JSON into records
 * that do not come from the store.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

// 20010 is a weapon for everybody, 20020 one for career 3.
class Equipment : public StoreTest {
 protected:
  Equipment() {
    // The arguments of piece are id, row, slot and, if it is worn, the hero. Hero 11 thus wears 1
    // and 5, hero 12 wears 3, and 2 and 4 lie in the bag.
    Json all = snapshot();
    all["eqs"] = Json::array({piece(1, 20010, 1, 11), piece(2, 20020, 1), piece(3, 20010, 1, 12),
                              piece(4, 20010, 2), piece(5, 20010, 3, 11)});
    // Integer division makes the prices 100, 100, 99, 99 and 98, so pieces 1 and 2 tie, as do 3
    // and 4.
    for (int i = 0; i < 5; ++i) all["eqs"][i]["pric"] = 100 - i / 2;
    saveAllUserData(all);
  }
  // Joins the ids in list order, so a wrong order fails as well as a wrong choice. It stays
  // readable only while ids have one digit.
  static std::string ids(const EquipmentList& pieces) {
    std::string found;
    for (const EquipmentRecord* piece : pieces) found += piece->userEquipID.text();
    return found;
  }
  static const EquipmentRecord& held(int id) { return *getEquipmentById(WireId(id)); }
};

TEST_F(Equipment, IsListedForEachScreen) {
  // For this hero the weapon list is just 3: she wears 1 herself, and 2 needs career 3. The same
  // career check empties her sell list of weapons, while EquipSlot::none lets 2 through.
  const HeroRecord& wearer = *getHeroById(WireId(11));  // of career 0
  const std::pair<EquipmentList, const char*> cases[] = {
      {getEquipmentListByBagType(EquipSlot::weapon, 3), "123"},
      {getEquipmentListByBagType(EquipSlot::weapon, 0), "13"},
      {getEquipmentListByBagType(EquipSlot::none, 0), ""},
      {getEquipmentListByType(EquipSlot::weapon), "123"},
      {getEquipmentListByType(EquipSlot::weapon, &wearer), "3"},
      {getSellEquipmentList(), "24"},
      {getSellEquipmentListByType(EquipSlot::none, &wearer), "24"},
      {getSellEquipmentListByType(EquipSlot::weapon, &wearer), ""},
      {getEquipmentUnHeroListByType(EquipSlot::weapon), "2"},
      {getEquipmentUnHeroListByType(EquipSlot::none), ""},
      {getEquipmentDress(), "135"},
      {getEquipmentListById(WireId(11)), "15"},
  };
  int row = 0;
  for (const auto& [pieces, expected] : cases) EXPECT_EQ(ids(pieces), expected) << "row " << row++;
  const auto worn = getEquipmentDicById(WireId(11));
  ASSERT_EQ(worn.size(), 2u);
  EXPECT_EQ(worn.at(EquipSlot::mount)->userEquipID, WireId(5));
  // Of the worn pieces 1, 3 and 5 the last has the lowest price, 98.
  EXPECT_EQ(getLowestEquipDress()->userEquipID, WireId(5));
  EXPECT_EQ(getEquipmentBySystemId(EquipRowId(20020))->userEquipID, WireId(2));
  // A relation needs the piece on that hero: 12 wears 3, of family 20010. For isHasEquipment it is
  // enough that 20020 lies in the bag.
  EXPECT_TRUE(getEquipHasRelationById(EquipFamilyId(20010), WireId(12)));
  EXPECT_FALSE(getEquipHasRelationById(EquipFamilyId(20020), WireId(12)));
  EXPECT_TRUE(isHasEquipment(EquipFamilyId(20020)));
}

TEST_F(Equipment, ChangesHands) {
  // Here ueid is put on, uueid comes off, and hls brings the changed heroes.
  UpdateEquipmentInfoAfterDress(
      {{"ueid", 2}, {"uhid", 11}, {"uueid", 1}, {"hls", Json::array({hero(11, 1021, 1)})}});
  EXPECT_EQ(held(2).userHeroId, WireId(11));
  EXPECT_FALSE(held(1).isWorn());
  EXPECT_EQ(getHeroById(WireId(11))->row().color, 1);
  // Without hls piece 4 stays unworn, yet piece 2 still comes off.
  UpdateEquipmentInfoAfterDress({{"ueid", 4}, {"uhid", 11}, {"uueid", 2}});
  EXPECT_FALSE(held(2).isWorn());
  EXPECT_FALSE(held(4).isWorn()) << "no hero came with it";
  // A record that names no hero takes the piece off, as with 3.
  UpdateHeroInfoAndEquipment(json(R"([{"userEquipId":3},{"userEquipId":1,"userHeroId":12}])"));
  EXPECT_STREQ(held(3).wornText(), "未装备");
  EXPECT_EQ(held(1).wearer(getHeroList())->userHeroId, WireId(12));
  dressDownEquipmentByIdList(json(R"([{"userEquipId":"1"}])"));
  EXPECT_FALSE(held(1).isWorn());
}

TEST_F(Equipment, OfOthersIsWornByTheirHeroes) {
  // Both sides have a hero 12, so the name depends on the list that is passed in.
  const auto theirs = readList<HeroRecord>(Json::array({hero(12, 1010, 1)}));
  const auto sword = readRecord<EquipmentRecord>(piece(900, 20010, 1, 12));
  EXPECT_EQ(sword.heroName(theirs), "班超") << "and not by ours of the same number";
  EXPECT_NE(sword.heroName(getHeroList()), "班超");
  EXPECT_EQ(readRecord<EquipmentRecord>(piece(901, 20010, 1, 13)).heroName(theirs), "");
}

TEST_F(Equipment, GemsChangeThePieceAlone) {
  updateEquipStone(WireId(1), GemId(11001), 1, SocketChange::set);
  updateEquipStone(WireId(1), GemId(11002), 2, SocketChange::set);
  EXPECT_TRUE(isHaveStone(GemId(11001)));
  // The position picks the gem to take out, so an empty GemId will do. What was at position 2 is
  // then first in the list.
  updateEquipStone(WireId(1), GemId(), 1, SocketChange::takenOut);
  ASSERT_EQ(held(1).stoneList.size(), 1u);
  EXPECT_EQ(held(1).stoneList[0].sid, GemId(11002));

  saveEquipmentInfo({{"ueid", 1}, {"uhid", 11}, {"seid", 20010}, {"etype", 1}, {"al", 40}});
  // The message has no al, uhid or etype, and those must keep the values saved just before.
  UpdateEquipment(json(R"({"ueid":1,"elv":7,"pha":55,"dsl":[{"sid":11003,"pos":1}]})"));
  EXPECT_EQ(held(1).physicalAttack, 55);
  EXPECT_EQ(held(1).stoneList.size(), 1u);
  EXPECT_EQ(held(1).upgradeLevel, 40);
  EXPECT_EQ(held(1).userHeroId, WireId(11));
  EXPECT_EQ(held(1).equipType, EquipSlot::weapon);
}

TEST_F(Equipment, IsReplacedWhereItStandsAndSold) {
  UpdateEquipmentAndHeroInfoAfterUpgrade(
      {{"eq", {{"ueid", 3}, {"seid", 20011}, {"elv", 9}}}, {"hero", hero(12, 1031, 0)}});
  EXPECT_EQ(getEquipmentList()[2].equipLevel, 9);
  EXPECT_EQ(getHeroById(WireId(12))->row().color, 1);
  EXPECT_FALSE(saveEquipmentInfo(piece(77, 20010, 1)));
  // Ids may be numbers or text, and the unknown 99 is passed over. Five less two leaves 3, which
  // also shows that the refused piece 77 was not added.
  removeEquipmentSellListAfterSell(json(R"({"ueids":[2,"4",99]})"));
  EXPECT_EQ(getEquipBagNum(), 3);
}

TEST_F(Equipment, ShowsWhatTheNextStepBrings) {
  using namespace DataTranslator;
  // The piece as it is stands in eq, the next step in eqPre. A field that eqPre lacks, such as
  // etype, comes from eq, and so does the price: 8, not 9.
  const Json dt = json(R"({"st":-1,"co":300,"eq":{"ueid":1,"etype":1,"elv":4,"pha":10,"pric":8},
                          "eqPre":{"elv":5,"pha":12,"ur":60,"pric":9}})");
  EXPECT_EQ(tranEquipmentPreInfo(dt).piece.equipLevel, 4);
  const auto strengthened = tranEquipmentPreInfoAfterUpdate(dt);
  EXPECT_EQ(strengthened.status, -1);
  EXPECT_EQ(strengthened.cost, 300);
  EXPECT_EQ(strengthened.piece.physicalAttack, 12);
  const auto advanced = tranEquipmentPreInfoAfterUpgrade(dt);
  EXPECT_EQ(advanced.upgradeRate, 60);
  EXPECT_EQ(advanced.piece.equipLevel, 5);
  EXPECT_EQ(advanced.piece.equipType, EquipSlot::weapon) << "it stays what it is";
  EXPECT_EQ(advanced.piece.recyclePrice, 8);
  EXPECT_EQ(tranEquipmentUpgradePreInfo(Json::object()).upgradeRate, 0);
}

TEST_F(Equipment, LuckHasItsLimit) {
  EXPECT_EQ(getEquipEvolveMaxLuck(WireId(), EquipSlot::weapon), 100);
  EXPECT_EQ(getEquipEvolveMaxLuck(WireId(1), EquipSlot::weapon), 200);
  EXPECT_EQ(getEquipEvolveMaxLuck(WireId(1), EquipSlot::none), 0);
}

}  // namespace
}  // namespace client
