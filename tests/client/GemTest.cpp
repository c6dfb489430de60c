#include <fmt/format.h>

#include <array>

#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/events/FusionEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/StoneShopRequests.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

class GemTest : public ClientTest {
 protected:
  GemTest() { enterTown(); }
  testserver::Player& player() { return server.player("@d1"); }
  UIPanel& screen(const char* name) { return view(name, ViewType::panel)->panel(); }

  void openAltar() {
    dispatchEvent(Events::StoneShop_Controller_StoneShopView_Show);
    ticks(25);
  }
  UIPanel& altar() { return screen("StoneShopView"); }
  std::size_t gemsShown() { return altar().child("gems")->children().size(); }
  void pray(int step) {
    tap(fmt::format("step_{}_btn", step));
    ticks(10);
  }
  Json kept() {  // what the server knows of him
    Json parts;
    writeSent(parts, player().parts);
    return {writeRecord(player().user), writeRecord(player().gems), parts["gemAltar"]};
  }
  std::size_t gemsKept() { return kept()[2]["altar"]["ps"].size(); }
  void layIntoAltar(const std::vector<AltarGem>& gems) {
    readSent({{"gemAltar", {{"altar", {{"ps", writeRecord(gems)}}}}}}, player().parts);
  }
  void give(std::int64_t ingots) {
    player().user.gold = ingots;
    link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
    ticks(2);
  }
};

TEST_F(GemTest, PrayersFillTheAltarAndOnePicksWhatTheyBring) {
  openAltar();
  const auto before = player().user.gold;
  // As fast as a finger can: what flies out of the fire is in nobody's way.
  for (int i = 0; i < 4; ++i) tap("step_1_btn");
  ticks(15);
  EXPECT_EQ(player().user.gold, before - 40);
  EXPECT_EQ(gemsShown(), 4U);
  for (const bool first : {false, true}) {
    server.mood.pushesFirst = first;
    tap("gem 2");
    ticks(10);
    expectSameAsServer();
  }
  EXPECT_EQ(gemsShown(), 2U);
  tap("pick_all_btn");
  ticks(10);
  EXPECT_EQ(gemsShown(), 0U);
  expectSameAsServer();
  tap("pick_all_btn");
  EXPECT_EQ(toast(), "祭坛内没有宝石！！");
}

TEST_F(GemTest, AStepIsUsedUpByItsPrayerAndTheFourthCanBeBought) {
  openAltar();
  const auto isOpen = [&](int step) {
    return altar().button(fmt::format("step_{}_btn", step)).enabled();
  };
  for (int i = 0; i < 60 && !isOpen(2); ++i) {
    pray(1);
    if (i % 10 == 9) tap("pick_all_btn");
  }
  ASSERT_TRUE(isOpen(2));
  pray(2);
  EXPECT_FALSE(isOpen(2));
  EXPECT_TRUE(isOpen(1));

  ASSERT_FALSE(isOpen(4));
  const int vip = std::exchange(player().user.vipLevel, 5);
  give(5000);
  tap("break_btn");
  EXPECT_EQ(toast(), "主人你目前的VIP等级还不能支持突破功能哦");
  player().user.vipLevel = vip;
  give(5000);
  tap("break_btn");
  ticks(25);
  const auto before = player().user.gold;
  tap("left_btn");
  ticks(15);
  EXPECT_EQ(player().user.gold, before - 498);
  EXPECT_TRUE(isOpen(4));
  EXPECT_FALSE(altar().node("break_btn").visible());
}

TEST_F(GemTest, WhoLacksIngotsOrRoomSendsNoPrayer) {
  openAltar();
  const auto refused = [&] {
    const std::size_t sent = link.sent.size();
    pray(1);
    EXPECT_EQ(link.sent.size(), sent);
    return toast();
  };
  give(9);
  EXPECT_EQ(refused(), "元宝数量不足！");
  give(210);
  for (int i = 0; i < 21; ++i) pray(1);
  EXPECT_EQ(gemsShown(), 21U);
  EXPECT_EQ(refused(), "祭坛空间已满！！");
}

// The oldest comes first, and goes back with the stamp that it came with; what finds no cell waits.
TEST_F(GemTest, AnOverfullAltarEmptiesInOrder) {
  Json gems = Json::array({{{"si", 11001}, {"d", "1000"}}, {{"si", 11002}, {"d", "999"}}});
  for (int i = 0; i < 21; ++i) gems.push_back({{"si", 11003}, {"d", 2000 + i}});
  server.mood.says = {{"Gem.show", {{"bo", {{"ps", gems}}}}}, {"Gem.getStone", nullptr}};
  openAltar();
  EXPECT_EQ(gemsShown(), 21U);
  pray(1);
  EXPECT_EQ(toast(), "祭坛空间已满！！");
  tap("gem 1");
  EXPECT_EQ(link.sent.back()["dt"], Json({{"stoneId", 11002}, {"dates", "999"}}));
  ticks(10);
  EXPECT_EQ(gemsShown(), 21U);
  tap("gem 1");
  EXPECT_EQ(link.sent.back()["dt"], Json({{"stoneId", 11001}, {"dates", "1000"}}));
}

TEST_F(GemTest, ChosenLevelsAreSoldWhenTheyCome) {
  openAltar();
  const auto toggle = [&](int level) {  // says whether it is chosen now, also in a new dialog
    tap("helper_btn");
    tap(fmt::format("icon_{}_btn", level));
    ticks(10);
    for (const char* way : {"sure_btn", "close_btn"}) {
      tap(way);
      ticks(15);
      tap("helper_btn");
    }
    const bool ticked =
        view("StoneShopHelperView")->panel().node(fmt::format("tick_{}", level)).visible();
    tap("sure_btn");
    ticks(15);
    return ticked;
  };
  EXPECT_TRUE(toggle(1));
  EXPECT_TRUE(toggle(2));
  const auto before = player().user.goldenPills;
  pray(1);
  pray(1);
  EXPECT_EQ(gemsShown(), 0U);
  expectSameAsServer();
  EXPECT_EQ(altar().textOf("reward"), fmt::to_string(player().user.goldenPills - before));
  tap("record_btn");
  ticks(20);
  EXPECT_EQ(view("StoneShopRecordView")->panel().list().count(), 2);
  tap("close_btn");
  ticks(15);
  EXPECT_FALSE(toggle(1));
  EXPECT_FALSE(toggle(2));
  pray(1);
  EXPECT_EQ(gemsShown(), 1U);
}

// However an act ends, store and server hold the same afterwards, and the altar shows what lies in
// it.
TEST_F(GemTest, HoweverAnActEndsTheStoreHoldsWhatTheServerHolds) {
  const Event<> altar = Events::StoneShop_Controller_StoneShopView_Show;
  const struct {
    const char* act;
    Event<> screen;
    std::vector<std::string> taps;  // the last one sends it
  } acts[] = {{"Gem.open", altar, {"step_1_btn"}},
              {"Gem.getStone", altar, {"gem 1"}},
              {"Gem.getAllStone", altar, {"pick_all_btn"}},
              {"Gem.openAuto", altar, {"helper_btn", "icon_4_btn"}},
              {"Gem.toPo", altar, {"break_btn", "left_btn"}},
              {"Stone.upgradeStone",
               Events::Stonefusion_Controller_StonefusionView_Show,
               {"add_1_btn", "cell 1", "fusion_btn"}},
              {"Stone.upgradeStone",
               Events::Fusion_Controller_FusionView_Show,
               {"stone_hp_btn", "protect_frame_btn", "combine_btn"}}};
  enum class End { plain, pushed, refused, cut };
  for (const auto& [act, open, taps] : acts) {
    for (const End end : {End::refused, End::plain, End::pushed, End::cut}) {
      const std::string when = fmt::format("{} ends {}", act, static_cast<int>(end));
      layIntoAltar({{GemId(11001), 1}, {GemId(11002), 2}, {GemId(11002), 2}});
      dispatchEvent(open);
      ticks(25);
      const Json before = kept();
      server.mood = {.pushesFirst = end == End::pushed};
      if (end == End::refused) server.mood.code = 2101, server.mood.codeOf = act;
      if (end == End::cut) server.mood.loses = act;
      for (const std::string& name : taps) tap(name);
      EXPECT_EQ(link.sent.back()["act"], act) << when;
      ticks(5);
      if (end == End::cut) {
        link.drop();
        ticks(3);
        tap("sure_btn");
      }
      ticks(90);
      EXPECT_EQ(kept() == before, end == End::refused) << when;
      expectSameAsServer(when);
      if (open.name == altar.name) EXPECT_EQ(gemsShown(), gemsKept()) << when;
      if (View* settings = view("StoneShopHelperView"))
        EXPECT_EQ(settings->panel().node("tick_4").visible(), !kept()[2]["altar"]["auto"].empty())
            << when;
      server.mood = {};
      for (const ViewType type : {ViewType::warn, ViewType::dialog}) game->views.closeAll(type);
      dispatchEvent(Events::Home_Controller_HomeView_Show);
      ticks(25);
    }
  }
}

TEST_F(GemTest, FourGemsBecomeOne) {
  dispatchEvent(Events::Stonefusion_Controller_StonefusionView_Show);
  ticks(25);
  tap("fusion_btn");
  EXPECT_EQ(toast(), "请添加宝石");
  for (const char* choice : {"cell 4", "cell 1"}) {  // a new choice takes the place of the old one
    tap("add_2_btn");
    tap(choice);
  }
  ticks(20);
  const auto isFilled = [&] { return screen("StonefusionView").child("gem 4") != nullptr; };
  EXPECT_TRUE(isFilled());
  bool succeeded = false;
  for (int i = 0; i < 20 && isFilled(); ++i) {  // until fewer than four are left
    const GemId first = DataManager::getStoneListByLevel(2).front().row->stoneId;
    tap("fusion_btn");
    EXPECT_EQ(link.sent.back()["dt"]["sid"], first.value);
    ticks(5);
    succeeded |= toast() == "合成成功";
    ticks(25);
    expectSameAsServer();
  }
  EXPECT_TRUE(succeeded);
  tap("fusion_btn");
  ticks(5);
  EXPECT_EQ(toast(), "数量不足");
}

// A guarded fusion uses up its charms and loses no gem; an unguarded failure loses one.
TEST_F(GemTest, CharmsGuardAFusion) {
  dispatchEvent(Events::Fusion_Controller_FusionView_Show);
  ticks(25);
  tap("combine_btn");
  EXPECT_EQ(toast(), "请添加宝石");
  const GemId gem(11021);  // the first level of what gives life
  for (const bool guarded : {true, false}) {
    for (const int succeeds : {0, 1}) {
      player().gems = {{gem, 5}};
      link.push("User.pushUserData", server.snapshot(player()));
      ticks(10);
      const int charms = DataManager::getProtectNum();
      tap("stone_hp_btn");
      if (guarded) tap("protect_frame_btn");
      server.mood.says["Stone.upgradeStone"] = {{"sc", succeeds}, {"sid", 11022}};
      tap("combine_btn");
      ticks(90);
      EXPECT_EQ(link.sent.back()["dt"]["ispt"], guarded ? 1 : 0);
      EXPECT_EQ(DataManager::getProtectNum(), charms - (guarded ? 1 : 0));
      EXPECT_EQ(DataManager::getStoneNum(gem), succeeds ? 1 : guarded ? 5 : 4);
      EXPECT_EQ(DataManager::getStoneNum(GemId(11022)), succeeds);
      if (!succeeds) tapAt({400, 240});  // puts the notice away
      ticks(5);
    }
  }
  // Whoever logs in anew while gems fly finds the screen at rest.
  player().gems = {{gem, 5}};
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  tap("stone_hp_btn");
  tap("combine_btn");
  ticks(10);
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  tap("stone_att_btn");
  EXPECT_EQ(toast(), "该类型宝石不足");
}

TEST_F(GemTest, ACutLineLeavesGemAndCharmWhereTheyLie) {
  dispatchEvent(Events::Fusion_Controller_FusionView_Show);
  ticks(25);
  tap("stone_hp_btn");
  tap("protect_frame_btn");
  const auto charms = [&] { return screen("FusionView").textOf("material_num"); };
  const std::string before = charms();
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  EXPECT_EQ(charms(), before);
  EXPECT_TRUE(screen("FusionView").child("gem 4"));
  player().gems.clear();
  link.push("User.pushUserData", server.snapshot(player()));
  ticks(5);
  EXPECT_FALSE(screen("FusionView").child("gem 4"));
}

// Who lets the screen add charms has them there for each fusion, until he takes them away.
TEST_F(GemTest, CharmsAreAddedByThemselvesWhereThePlayerWishesIt) {
  const GemId gem(11024);  // may fail, and takes four charms
  player().gems = {{gem, 40}};
  link.push("User.pushUserData", server.snapshot(player()));
  dispatchEvent(Events::Fusion_Controller_FusionView_Show);
  tap("chose_no_btn");
  const auto fuse = [&] {
    tap("stone_hp_btn");
    EXPECT_EQ(screen("FusionView").textOf("probability"), "64%");
    const std::string charms = screen("FusionView").textOf("material_num");
    tap("combine_btn");
    ticks(90);
    tapAt({400, 240});  // puts the notice away, if there is one
    ticks(5);
    expectSameAsServer();
    return std::pair(charms, link.sent.back()["dt"]);
  };
  const auto asked = [&](int adds, int guards) {
    return Json({{"sid", gem.value}, {"is", adds}, {"ispt", guards}});
  };
  for (int i = 0; i < 2; ++i) EXPECT_EQ(fuse(), std::pair(std::string("4/4"), asked(1, 1)));
  while (DataManager::getProtectNum() >= 4) fuse();
  const std::string left = fmt::format("{}/4", DataManager::getProtectNum());
  EXPECT_EQ(fuse(), std::pair(left, asked(1, 0)));
  tap("protect_frame_btn");
  EXPECT_EQ(fuse(), std::pair(std::string("0/4"), asked(0, 0)));
}

}  // namespace
}  // namespace client
