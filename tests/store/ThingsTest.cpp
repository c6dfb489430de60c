#include "client/store/Handbook.h"
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class Things : public StoreTest {
 protected:
  Things() { saveAllUserData(snapshot()); }
};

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
