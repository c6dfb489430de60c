/*
 * Checks upgrade nodes, meridians and skills, by which heroes grow. Static tables supply the
 * values and the store supplies what each hero has reached, so expected sums are read from the
 * tables instead of being written down.
 */
#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class GrowthTest : public StoreTest {};

TEST_F(GrowthTest, NodesAddUpOverQualities) {
  const auto one = getNodeAddPropByColor(0, 0);
  // The total for quality 1 is all of quality 0 plus the nodes lit so far. A name that is no node
  // adds nothing.
  const std::string lit[] = {"201", "nonsense"};
  const auto total = getNodeTotalAddPropByColor(1, 0, lit);
  EXPECT_GT(one.att, 0);
  EXPECT_EQ(total.att, one.att + getHeroUpgradeNodeInfoById(NodeId(201))->property.att);
  EXPECT_EQ(getNodeTotalAddPropByColor(0, 0, {}).att, 0);
  EXPECT_EQ(getHeroNodes(2, 1).front(), NodeId(311));
  EXPECT_FALSE(getToolListByNodeId(NodeId(201)).empty());
  EXPECT_EQ(getPropertyName("bogey"), "破击");
  EXPECT_EQ(getPropertyName("luck"), "");
}

TEST_F(GrowthTest, MeridiansAreUpdatedNodeByNode) {
  saveMeridianInfoList(json(R"([{"uhi":11,"mt":1,"mn":11,"level":1},{"uhi":11,"mt":-1,"mn":-1},
      {"uhi":12,"mt":1,"mn":11,"level":9}])"));
  // An empty list removes nothing. Three saved nodes, one new one and one raised from level 1 to 2
  // therefore make 4.
  saveMeridianInfoList(json("[]"));
  updateMeridianInfo(json(R"({"uhi":11,"mt":1,"mn":12,"level":1})"));
  updateMeridianInfo(json(R"({"uhi":11,"mt":1,"mn":11,"level":2})"));
  EXPECT_EQ(getListMeridian().size(), 4u);
  const WireId hero(11);
  EXPECT_EQ(getMeridianList(hero).size(), 3u);
  EXPECT_EQ(getMeridianInfoByIdAndTypeNode(hero, 1, 11)->level, 2);
  EXPECT_TRUE(getTaiChiStateById(hero));
  // The text adds node 11 at level 2 and node 12 at level 1; hero 12's level 9 must not get in.
  const int value = getMeridianInfoByTypeNodeLevel(1, 11, 2)->value +
                    getMeridianInfoByTypeNodeLevel(1, 12, 1)->value;
  EXPECT_EQ(getMeridianPropertyByType(hero, 1), "攻击+" + std::to_string(value));
  EXPECT_EQ(getMeridianPropertyByType(hero, 2), "");
}

TEST_F(GrowthTest, FiveNodesOpenForACareer) {
  EXPECT_EQ(getMeridianInfoByTypeNodeIdHeroCareer(1, 2, 3)->nodeId, 12);
  // The sixth position lies past the five of a career.
  EXPECT_FALSE(getMeridianInfoByTypeNodeIdHeroCareer(1, 6, 0));
  EXPECT_TRUE(getMeridianInfoByTypeOpenLevel(1, 12));
  EXPECT_FALSE(getMeridianInfoByTypeOpenLevel(2, 12));
}

TEST_F(GrowthTest, SkillsBelongToTheirHeroes) {
  saveHeroSkillLists(json(R"([{"uhid":1,"sgid":1},{"uhid":1,"sgid":3},{"uhid":2,"sgid":5},
      {"uhid":1,"sgid":2}])"));
  // Hero 1's skills come with the highest group first, 3, 2, 1, not as they were sent.
  const auto skills = getHeroSkill(WireId(1));
  ASSERT_EQ(skills.size(), 3u);
  EXPECT_EQ(skills[0]->skillGroupId, 3);
  EXPECT_EQ(skills[2]->skillGroupId, 1);
  // Updates match by group; 6 is unknown and is not added, which the final count of 1 relies on.
  UpdateHeroSkillList(json(R"([{"sgid":5,"skid":51},{"sgid":6,"skid":61}])"));
  EXPECT_EQ(getHeroSkill(WireId(2))[0]->skillId, 51);
  ReplaceHeroSkill(WireId(1), json("[]"));
  EXPECT_EQ(getHeroSkillLists().size(), 1u);
}

}  // namespace
}  // namespace client
