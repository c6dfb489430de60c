/*
 * Checks the orders in which equipment can be listed. Pieces are saved to the store, all()
 * collects pointers to them, a sorter rearranges that list in place and ids() turns the result
 * into a short text to compare.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

class EquipmentListSorterTest : public StoreTest {
 protected:
  // The ids are joined without a separator, which is readable only because the tests use single
  // digits.
  static std::string ids(const EquipmentList& pieces) {
    std::string ids;
    for (const EquipmentRecord* piece : pieces) ids += piece->userEquipID.text();
    return ids;
  }
  // The pointers lead into the store's own list, so they are good only until equipment is saved
  // again.
  static EquipmentList all() {
    EquipmentList list;
    for (const EquipmentRecord& held : DataManager::getEquipmentList()) list.push_back(&held);
    return list;
  }
};

TEST_F(EquipmentListSorterTest, ThoseOfTheFormationComeFirst) {
  DataManager::saveHeroList(Json::array({hero(1, 1020, 2), hero(2, 1030, 1), hero(3, 1040, 0)}));
  DataManager::saveEquipmentList(json(R"([{"ueid":6,"seid":20010},{"ueid":7,"uhid":3,"seid":20010},
      {"ueid":8,"uhid":1,"seid":20010},{"ueid":9,"uhid":2,"seid":20010}])"));
  // Heroes 1 and 2 stand at places 2 and 1, hero 3 at none. The pieces of the given hero lead,
  // then those of the formation by place, then 7 of the idle hero, then 6, which nobody wears.
  // Without a hero this makes 9876; with hero 3, piece 7 moves to the front.
  const std::pair<WireId, const char*> cases[] = {
      {WireId(1), "8976"}, {WireId(), "9876"}, {WireId(3), "7986"}};
  for (const auto& [hero, expected] : cases) {
    EquipmentList list = all();
    EquipmentListSorter::compareFightPosDesc(list, hero);
    EXPECT_EQ(ids(list), expected) << hero.text();
  }
}

TEST_F(EquipmentListSorterTest, TheOthers) {
  // Rows 20010 to 20013 are one piece in rising qualities; 1 is worn.
  DataManager::saveEquipmentList(
      json(R"([{"ueid":1,"uhid":3,"seid":20010,"etype":1,"elv":2,"pric":9},
      {"ueid":2,"seid":20013,"etype":3,"elv":5,"pric":4},
      {"ueid":3,"seid":20013,"etype":1,"elv":1,"pric":4},
      {"ueid":4,"seid":20011,"etype":2,"elv":5,"pric":1}])"));
  using namespace EquipmentListSorter;
  // In the first order, 3 precedes 2 at equal quality because its type is lower. In the second, 2
  // precedes 4 at equal level by quality. Recycling starts with 4, the lesser quality, and ends
  // with 1, which is worn.
  const std::pair<void (*)(EquipmentList&), const char*> cases[] = {
      {IsDressedColorTypeLevelDesc, "1324"},
      {IsDressedLevelColorStarDesc, "1243"},
      {LevelStarColorDesc, "2413"},
      {LevelStarColorAsc, "3142"},
      {RecycleColorTypeLevelDesc, "4321"}};
  for (const auto& [sort, expected] : cases) {
    // A fresh list for each order, so that none starts from the result of the one before.
    EquipmentList list = all();
    sort(list);
    EXPECT_EQ(ids(list), expected);
  }
}

}  // namespace
}  // namespace client
