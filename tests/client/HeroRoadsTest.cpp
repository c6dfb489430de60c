#include "ClientTest.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// The ways that a player goes through the screens about heroes, from the town on.
class HeroRoadsTest : public ClientTest {
 protected:
  HeroRoadsTest() { enterTown(); }
  void go(const std::vector<std::string>& taps) {
    for (const std::string& name : taps) {
      tap(name);
      ticks(20);
    }
  }
  std::string where() const { return top()->name(); }
};

TEST_F(HeroRoadsTest, LeadToTheStageThatDropsAPiece) {
  drag({600, 300}, {-400, 0});  // it stands at the far end of the town
  ticks(30);
  go({"house 4"});
  EXPECT_EQ(where(), "HandBookView");
  tapAt({308, 230});  // the card of equipment
  ticks(30);
  drag({500, 100}, {0, 280});
  ticks(30);
  go({"cell 9"});
  EXPECT_EQ(where(), "FragmentInfoView");
  go({"get_btn"});
  EXPECT_EQ(where(), "InfoHeplerView");
  go({"cell 1"});
  EXPECT_EQ(where(), "SceneView");
}

TEST_F(HeroRoadsTest, LeadFromTheRosterToARelationsHeroAndOn) {
  go({"circle_btn", "hero"});
  EXPECT_EQ(where(), "HeroListView");
  go({"cell 1", "relation_btn"});
  EXPECT_EQ(where(), "HeroInfoView");
  tapAt({475, 292});  // whoever belongs to the first relation
  ticks(20);
  EXPECT_EQ(where(), "InfoHeplerView");
  go({"way 1"});
  EXPECT_NE(where(), "InfoHeplerView");
}

TEST_F(HeroRoadsTest, LeadFromTheAssistantToTheFormation) {
  go({"circle_btn", "helper", "choice 1", "choice 4", "list of choice 4/choice 1",
      "cell 1/go_btn"});
  EXPECT_EQ(where(), "HeroEmbattleView");
  go({"more_btn"});
  EXPECT_EQ(where(), "HeroListView");
  go({"back_btn"});
  EXPECT_EQ(where(), "HomeView");
}

}  // namespace
}  // namespace client
