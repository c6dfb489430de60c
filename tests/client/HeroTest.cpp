#include <fmt/format.h>

#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/HeroEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class HeroTest : public ClientTest {
 protected:
  HeroTest() { enterTown(); }
  UIPanel& opened(const char* name, ViewType type) {
    ticks(25);
    View* found = view(name, type);
    if (!found) throw std::runtime_error(std::string(name) + " is not open");
    return found->panel();
  }
};

TEST_F(HeroTest, AHeroIsFoundInTheRosterAndGainsALevel) {
  UserInfoRecord young = DataManager::getUserInfo();
  young.level = 38;
  link.push("User.pushUser", {{"uinfo", writeRecord(young)}});
  // The strongest waits outside the formation: he stands behind all who fight.
  DataManager::setHeroPos(500, 0);
  dispatchEvent(Events::Hero_Controller_HeroListView_Show);
  UIPanel& roster = opened("HeroListView", ViewType::panel);
  EXPECT_EQ(roster.textOf("bag_info"),
            fmt::format("{}/{}", DataManager::getHeroBagNum(), DataManager::getHeroBagLimit()));
  tap(*view("HeroListView", ViewType::panel), "cell 6");
  UIPanel& details = opened("HeroInfoView", ViewType::dialog);
  const HeroRecord before = *DataManager::getHeroById(500);
  EXPECT_EQ(details.textOf("attack_value"), std::to_string(before.physicalAttack));
  tap("intro_btn");
  EXPECT_FALSE(details.node("attack").visible());
  EXPECT_TRUE(details.child("texts"));
  tap("property_btn");
  EXPECT_TRUE(details.node("attack").visible());
  EXPECT_FALSE(details.child("texts"));
  tap("faith_btn");  // his level would do, the player's does not
  EXPECT_EQ(toast(), "40级以上开放");

  const auto souls = DataManager::getUserInfo().exploit;
  dispatchEvent(Events::Hero_Controller_HeroProxy_Advance,
                {.step = AdvanceHero::Step::take, .hero = 500});
  ticks(5);
  EXPECT_EQ(toast(), "升级成功！");
  const HeroRecord& now = *DataManager::getHeroById(500);
  EXPECT_EQ(now.level, before.level + 1);
  EXPECT_GT(now.physicalAttack, before.physicalAttack);
  EXPECT_EQ(details.textOf("attack_value"), std::to_string(now.physicalAttack));
  EXPECT_LT(DataManager::getUserInfo().exploit, souls);
  EXPECT_TRUE(view("HeroInfoView")->isShow());
}

TEST_F(HeroTest, NobodyIsLeft) {
  const std::vector<HeroRecord> all = DataManager::getHeroList();
  for (const HeroRecord& hero : all) DataManager::RemoveHeroById(hero.userHeroId);
  dispatchEvent(Events::Hero_Controller_HeroListView_Show);
  UIPanel& roster = opened("HeroListView", ViewType::panel);
  EXPECT_TRUE(roster.node("null").visible());
  EXPECT_EQ(roster.list().count(), 0);  // nor is there more room to buy
  EXPECT_EQ(roster.textOf("bag_info"), fmt::format("0/{}", DataManager::getHeroBagLimit()));
  save("roster_empty");
  tap("sell_btn");
  EXPECT_TRUE(opened("HeroSellView", ViewType::panel).node("null").visible());
  tap("back_btn");
  EXPECT_TRUE(opened("HeroListView", ViewType::panel).node("null").visible());
}

// The page is filled anew while it shows: nothing of the last hero stays.
TEST_F(HeroTest, EachRequestShowsWhatHoldsThere) {
  using From = ShowHeroInfo::From;
  HeroRecord others = *DataManager::getHeroById(501);
  others.userHeroId = {};
  struct Case {
    ShowHeroInfo request;
    bool values, growth, works, source;
  };
  const std::vector<Case> cases{
      {{.hero = 500}, true, true, true, false},
      {{.hero = 506, .from = From::preview, .greyGrowth = true}, false, true, false, false},
      {{.row = HeroRowId(1044), .from = From::preview, .onlyInfo = true},
       false,
       false,
       true,
       false},
      {{.row = HeroRowId(1500), .from = From::handbook, .onlyInfo = true, .source = true},
       true,
       false,
       true,
       true},
      {{.other = others, .from = From::otherPlayer}, true, true, false, false},
      {{.hero = 500}, true, true, true, false}};
  for (std::size_t i = 0; i < cases.size(); ++i) {
    SCOPED_TRACE(i);
    const Case& one = cases[i];
    dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, one.request);
    UIPanel& page = opened("HeroInfoView", ViewType::dialog);
    EXPECT_EQ(page.node("property_btn").visible(), one.values);
    EXPECT_EQ(page.node("attack").visible(), one.values);
    EXPECT_EQ(page.child("growth")->visible(), one.growth);
    EXPECT_EQ(page.child("extras")->child("source_btn") != nullptr, one.source);
    if (!one.growth) continue;
    tapAt({360, 100});  // may he gain a level?
    ticks(20);
    EXPECT_EQ(top()->name(), one.works ? "HeroUpdataView" : "HeroInfoView");
    if (one.works) top()->Close();
  }
}

// Each place of the body raises one of his values.
TEST_F(HeroTest, AValueIsGreenWhileAPieceRaisesIt) {
  const auto green = [this](const char* value) {
    UIPanel& page = opened("HeroInfoView", ViewType::dialog);
    auto& text = dynamic_cast<StrokeLabel&>(page.node(value));
    return text.label().style().color == Color{174, 255, 0};
  };
  const WireId hero = DataManager::getHeroByBattlePos(1)->userHeroId;
  for (const auto& [slot, value] : {std::pair{EquipSlot::weapon, "attack_value"},
                                    {EquipSlot::armour, "defense_value"},
                                    {EquipSlot::mount, "blood_value"}}) {
    dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = hero});
    EXPECT_TRUE(green(value)) << value;
    const WireId piece = DataManager::getEquipmentDicById(hero).at(slot)->userEquipID;
    dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                  {.slot = slot, .piece = piece});
    ticks(5);
    dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = hero});
    EXPECT_FALSE(green(value)) << value;
  }
}

TEST_F(HeroTest, ADialogMayCloseByItsOwnButton) {
  dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show, {.piece = 706});
  opened("EquipInfoView", ViewType::dialog);
  tap("strengthen_btn");
  ticks(20);
  EXPECT_EQ(view("EquipInfoView"), nullptr);
  EXPECT_TRUE(view("EquipUpdateView"));
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = 500});
  opened("HeroInfoView", ViewType::dialog);
  tap("star_btn");
  ticks(20);
  EXPECT_EQ(view("HeroInfoView"), nullptr);
  EXPECT_TRUE(view("UpgradeStarView"));
}

}  // namespace
}  // namespace client
