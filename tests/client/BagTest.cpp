#include <fmt/format.h>

#include "ClientTest.h"
#include "client/bag/BagView.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Texts.h"
#include "client/events/BagEvents.h"
#include "client/events/StoneShopEvents.h"
#include "client/events/StonefusionEvents.h"
#include "client/layer/Controls.h"
#include "testserver/Makers.h"

namespace client {
namespace {

class BagTest : public ClientTest {
 protected:
  BagTest() { enterTown(); }
  testserver::Player& player() { return server.player("@d1"); }
  UIPanel& bag() { return view("BagView", ViewType::panel)->panel(); }
  void go(const Event<>& screen) {
    dispatchEvent(screen);
    ticks(25);
  }
  void openBag(int tab) {
    if (view("OpenBoxView")) tap("close_btn");
    go(Events::Bag_Controller_BagView_Show);
    if (tab == 1) return;
    tap(fmt::format("togglebar{}", tab));
    ticks(15);
  }
  // Of these alone the player has some.
  void setFragments(const std::vector<std::pair<int, int>>& fragments) {
    std::erase_if(player().tools,
                  [](const ItemRef& thing) { return thing.type == ItemType::fragment; });
    for (const auto& [id, count] : fragments)
      if (count > 0) player().tools.push_back({ItemType::fragment, id, count});
    pushAll();
  }
  void pushAll() {
    link.push("User.pushUserData", server.snapshot(player()));
    ticks(10);
  }
};

TEST_F(BagTest, AChestOpensOnTheWayFromTheTown) {
  tap("circle_btn");
  ticks(15);
  tap("bag");
  ticks(25);
  tap("togglebar2");
  ticks(15);
  const ToolRecord chest = DataManager::getToolByType({ItemType::chest}).front();
  const auto copper = DataManager::getUserInfoSilver();
  tap("cell 1/use_btn");
  ticks(15);
  EXPECT_EQ(view("OpenBoxView")->panel().list().count(), 1);
  EXPECT_EQ(DataManager::getToolNum(chest.row->toolId.value), chest.num - 1);
  EXPECT_EQ(DataManager::getUserInfoSilver(), copper + 3000);
  expectSameAsServer();
  EXPECT_FALSE(view("ToolInfoView"));  // the button's tap is not the cell's
  tap("cell 1");                       // money tells nothing more
  ticks(15);
  EXPECT_FALSE(view("StuffInfoView"));
}

TEST_F(BagTest, EveryChestHoldsSomethingAndAsksForRoom) {
  using Room = StaticToolRecord::Room;
  for (const ToolRecord& chest : DataManager::getToolByType({ItemType::chest})) {
    dispatchEvent(Events::Bag_Controller_BagProxy_OpenGiftBox, chest.row->toolId.value);
    ticks(5);
    ASSERT_TRUE(view("OpenBoxView")) << chest.row->name;
    tap("close_btn");
  }
  expectSameAsServer();

  player().user.equipBagLimit = static_cast<int>(player().equipment.size());
  player().user.heroBagLimit = static_cast<int>(player().heroes.size());
  pushAll();
  for (const ToolRecord& chest : DataManager::getToolByType({ItemType::chest})) {
    const std::size_t sent = link.sent.size();
    dispatchEvent(Events::Bag_Controller_ToolInfoView_Show,
                  {ItemType::chest, chest.row->toolId.value, 1});
    ticks(20);
    tap("use_btn");
    ticks(20);
    const Room room = chest.row->checkType;
    EXPECT_EQ(link.sent.size() == sent, room != Room::any) << chest.row->name;
    if (room != Room::any) {
      const std::string said = view("ReminderWarnView")->panel().textOf("msg");
      EXPECT_EQ(said.find("武将") != std::string::npos, room == Room::heroes) << said;
      tap("close_btn");
      ticks(10);
    }
    tap("close_btn");
    ticks(10);
    if (room == Room::any) continue;
    dispatchEvent(Events::Bag_Controller_BagProxy_OpenGiftBox, chest.row->toolId.value);
    ticks(5);  // the server keeps an eye on it too
    EXPECT_EQ(DataManager::getToolNum(chest.row->toolId.value),
              player().count(ItemType::chest, chest.row->toolId.value));
    EXPECT_FALSE(view("OpenBoxView")) << chest.row->name;
  }
}

TEST_F(BagTest, EveryKindOfThingHasItsTitleAndItsWords) {
  const std::vector<std::string> titles{"material_title", "equip_title",    "stone_title",
                                        "box_title",      "fragment_title", "hero_title"};
  struct Case {
    ItemRef thing;
    std::string title, words;
  };
  auto& tables = StaticDataManager::tables();
  const auto& universal = *std::ranges::find_if(tables.fragments.rows(),
                                                [](const auto& row) { return row.isUniversal(); });
  const auto& item = *StaticDataManager::getToolById(KnownItem::recruitOrder);
  const auto& piece = tables.equipment.rows().front();
  const auto& hero = tables.heroes.rows().front();
  const auto& gem = tables.stones.rows().front();
  const std::string copper =
      StaticDataManager::getToolById(static_cast<int>(ItemType::copper))->description;
  for (const Case& one : std::vector<Case>{
           {{ItemType::material, KnownItem::recruitOrder, 1}, "material_title", item.description},
           {{ItemType::equipment, piece.equipId.value, 1}, "equip_title", piece.equipDesc},
           {{ItemType::hero, hero.systemHeroId.value, 1}, "hero_title", hero.heroDesc},
           {{ItemType::fragment, universal.fragmentId, 1}, "fragment_title", universal.desc},
           {{ItemType::gem, gem.stoneId.value, 1}, "stone_title", gem.description},
           {{ItemType::copper, 0, 500}, "", copper},
           {{ItemType::copper, 2, 500}, "", copper},
           {{ItemType::chest, 999'999, 1}, "box_title", "很抱歉没有找到对应物品啊！！"}}) {
    dispatchEvent(Events::Bag_Controller_StuffInfoView_Show, one.thing);  // refills the open one
    UIPanel& shown = view("StuffInfoView")->panel();
    EXPECT_EQ(shown.textOf("detail"), one.words);
    for (const std::string& title : titles)
      EXPECT_EQ(shown.node(title).visible(), title == one.title) << one.words;
  }
}

TEST_F(BagTest, RewardsStandInOrderAndOpenTheirOwnDialogs) {
  const auto& rows = StaticDataManager::tables().fragments.rows();
  const auto fragment = [&](auto is) {
    return ItemRef{ItemType::fragment, std::ranges::find_if(rows, is)->fragmentId, 3};
  };
  Drop drop;
  drop.copper = 20;
  drop.gold = 10;
  drop.exp = 99;  // is never shown
  drop.gems = {{GemId(11003), 2}};
  drop.pieces = {player().equipment.front()};
  drop.tools = {{ItemType::material, 100006, 12},
                {ItemType::chest, 999999, 1},  // nobody knows it
                fragment([](const auto& row) { return row.isUniversal(); }),
                fragment([](const auto& row) { return row.isOfHero() && !row.isUniversal(); }),
                fragment([](const auto& row) { return !row.isOfHero() && !row.isUniversal(); })};
  drop.heroes = {player().heroes.front()};
  const char* dialogs[] = {"HeroInfoView",
                           "StuffInfoView",
                           "StuffInfoView",
                           "HeroInfoView",
                           "FragmentInfoView",
                           "StuffInfoView",
                           "StuffInfoView",
                           "",
                           ""};
  int cell = 0;
  for (const std::string dialog : dialogs) {
    dispatchEvent(Events::Bag_Controller_BagView_OpenBox, drop);
    ticks(20);
    ScrollGridView& row = view("OpenBoxView")->panel().list();
    EXPECT_EQ(row.count(), static_cast<int>(std::size(dialogs)));
    if (++cell > 4) row.area().setOffset({-75.F * static_cast<float>(std::min(cell, 9) - 5), 0});
    ticks(2);
    tap(fmt::format("cell {}", cell));
    ticks(20);
    EXPECT_EQ(top()->name(), dialog.empty() ? "OpenBoxView" : dialog) << cell;
    if (dialog == "HeroInfoView")  // whom the player has now can grow at once, a fragment cannot
      EXPECT_EQ(top()->panel().child("growth")->visible(), cell == 1);
    for (int open = dialog.empty() ? 1 : 2; open > 0; --open) top()->Close(), ticks(10);
  }
  dispatchEvent(Events::Bag_Controller_BagView_OpenBox, Drop{.exp = 5});
  EXPECT_FALSE(view("OpenBoxView"));
}

// Whatever becomes of a request, both sides know the same afterwards.
TEST_F(BagTest, RefusalsPushesAndCutLinesLeaveBothSidesEqual) {
  struct Deal {
    std::string act;
    std::function<void()> prepare;
    std::vector<std::string> taps;  // the last of them asks
  };
  const auto& fragments = StaticDataManager::tables().fragments.rows();
  const auto ofHero = std::ranges::find_if(
      fragments, [](const auto& row) { return row.isOfHero() && !row.isUniversal(); });
  const std::vector<Deal> deals{
      {"Tool.openGiftBox", [this] { openBag(2); }, {"cell 5/use_btn"}},
      {"Hero.merge",
       [&] {
         setFragments({{ofHero->fragmentId, ofHero->mergeNeedNum + 2}});
         openBag(5);
       },
       {"cell 1/merge_btn"}},
      {"Equipment.sell", [this] { openBag(1); }, {"sell_btn", "cell 1", "sell_btn"}},
      {"Stone.sellStone", [this] { openBag(4); }, {"sell_btn", "cell 1", "cell 1", "sure_btn"}},
      {"Gem.open", [this] { go(Events::StoneShop_Controller_StoneShopView_Show); }, {"step_1_btn"}},
      {"Gem.getAllStone",
       [this] { go(Events::StoneShop_Controller_StoneShopView_Show); },
       {"step_1_btn", "pick_all_btn"}},
      {"Stone.upgradeStone",
       [this] { go(Events::Stonefusion_Controller_StonefusionView_Show); },
       {"add_1_btn", "cell 2", "fusion_btn"}}};
  enum class Trouble { refused, pushesFirst, cut };
  for (const Deal& deal : deals)
    for (const Trouble trouble : {Trouble::refused, Trouble::pushesFirst, Trouble::cut}) {
      deal.prepare();
      for (const std::string& name : deal.taps) {
        if (&name == &deal.taps.back()) {
          if (trouble == Trouble::refused) server.mood.code = 2108, server.mood.codeOf = deal.act;
          server.mood.pushesFirst = trouble == Trouble::pushesFirst;
          link.holdAnswers = trouble == Trouble::cut;
        }
        tap(name);
        ticks(15);
      }
      if (view("ConsumeWarnView")) tap("sure_btn");
      ticks(15);
      EXPECT_EQ(link.sent.back()["act"], deal.act);
      if (trouble == Trouble::cut) {
        link.drop();
        link.holdAnswers = false;
        ticks(3);
        tap("sure_btn");
        ticks(30);
      }
      server.mood = {};
      expectSameAsServer(fmt::format("{} {}", deal.act, static_cast<int>(trouble)));
    }
}

// A universal fragment helps when it has the same stars and there is enough of it.
TEST_F(BagTest, UniversalFragmentsStandInForMissingOnes) {
  const auto& rows = StaticDataManager::tables().fragments.rows();
  const auto universal = [&](int star) {
    return std::ranges::find_if(rows,
                                [&](const auto& row) {
                                  return row.isUniversal() && row.isOfHero() && row.star == star;
                                })
        ->fragmentId;
  };
  const auto ofHero = std::ranges::find_if(
      rows, [](const auto& row) { return row.isOfHero() && !row.isUniversal() && row.star == 3; });
  const int all = ofHero->mergeNeedNum;
  struct Case {
    int own, others, star;
    bool merges;
  };
  for (const Case& one : {Case{all - 3, 3, 3, true},
                          {all - 3, 2, 3, false},
                          {all - 3, 30, 4, false},
                          {all, 0, 3, true}}) {
    setFragments({{ofHero->fragmentId, one.own}, {universal(one.star), one.others}});
    openBag(5);
    const int cell = one.others > 0 ? 2 : 1;  // the better colour comes first
    const auto button = std::dynamic_pointer_cast<GameButton>(
        bag().list().getItemList().at(static_cast<std::size_t>(cell - 1))->child("merge_btn"));
    ASSERT_TRUE(button) << DataManager::getFragmentList().size();
    EXPECT_EQ(button->enabled(), one.merges) << one.own << " " << one.others;
    if (!one.merges) continue;
    const std::size_t heroes = DataManager::getHeroList().size();
    tap(fmt::format("cell {}/merge_btn", cell));
    ticks(20);
    if (one.others > 0) {
      EXPECT_EQ(
          view("ConsumeWarnView")->panel().textOf("msg"),
          fmt::format("合成【{0}】\n消耗{0}碎片{1}个\n消耗三星空白页{2}个",
                      getToolName({ItemType::hero, ofHero->mergeToolId, 0}), one.own, one.others));
      tap("sure_btn");
      ticks(20);
    }
    EXPECT_TRUE(view("OpenBoxView"));
    EXPECT_EQ(DataManager::getHeroList().size(), heroes + 1);
    EXPECT_TRUE(DataManager::getFragmentList().empty());
    expectSameAsServer();
  }
}

TEST_F(BagTest, ASoldPieceBringsItsPriceAndGivesBackItsGem) {
  const GemId gem(11003);
  auto& pieces = player().equipment;
  std::erase_if(pieces, [](const EquipmentRecord& piece) { return !piece.isWorn(); });
  auto& spare = player().give(testserver::makers::piece(EquipRowId(20035), 12));
  spare.stoneList = {{gem, 1}};
  spare.basePhysicAttack = 123'456;  // what its gems add is told elsewhere
  const std::int64_t price = spare.recyclePrice;
  pushAll();
  openBag(1);
  tap("sell_btn");
  ticks(25);
  const auto total = [this] {
    return view("BagSellView", ViewType::panel)->panel().textOf("total_price");
  };
  EXPECT_EQ(textOf(*controlOf(*top(), "cell 1/att")), "攻击力+123456");
  tap("sell_btn");
  EXPECT_EQ(toast(), "请选择装备");
  for (const bool chosen : {true, false, true}) {
    tap("cell 1");
    EXPECT_EQ(total(), fmt::format("共计：获得铜币{}", chosen ? price : 0));
  }
  const auto copper = DataManager::getUserInfoSilver();
  const int gems = DataManager::getStoneNum(gem);
  tap("sell_btn");
  ticks(15);
  tap("sure_btn");  // it is blue
  ticks(15);
  EXPECT_EQ(toast(), "物品出售成功！");
  EXPECT_EQ(DataManager::getUserInfoSilver(), copper + price);
  EXPECT_EQ(DataManager::getStoneNum(gem), gems + 1);
  expectSameAsServer();
  tap("close_btn");
  ticks(10);
  EXPECT_TRUE(view("BagSellView", ViewType::panel)->panel().node("null").visible());
  tap("back_btn");
  ticks(25);
  EXPECT_TRUE(view("BagView", ViewType::panel));
}

TEST_F(BagTest, GemsAreChosenForSaleOneByOne) {
  const StaticStoneRecord& gem = *DataManager::getStoneById(GemId(11003));
  player().gems = {{gem.stoneId, 2}};
  pushAll();
  openBag(4);
  tap("sell_btn");
  ticks(25);
  UIPanel& sale = top()->panel();
  const auto expectChosen = [&](int count, int of) {
    EXPECT_EQ(textOf(*controlOf(*top(), "cell 1/stone_num")), fmt::format("{}/{}", count, of));
    EXPECT_EQ(controlOf(*top(), "cell 1/decrease_btn")->visible(), count > 0);
    EXPECT_EQ(sale.textOf("total_price"), fmt::to_string(count * gem.sellPrice));
  };
  for (const int count : {1, 2, 2}) {  // there are no more
    tap("cell 1");
    expectChosen(count, 2);
  }
  for (const int count : {1, 0}) {
    tap("cell 1/decrease_btn");
    expectChosen(count, 2);
  }
  tap("sure_btn");
  EXPECT_EQ(toast(), "请选择宝石");
  const std::int64_t pills = DataManager::getGoldenPills();
  tap("cell 1");
  tap("sure_btn");
  ticks(5);
  EXPECT_EQ(toast(), fmt::format("出售宝石成功，获得{}金丹", gem.sellPrice));
  EXPECT_EQ(DataManager::getGoldenPills(), pills + gem.sellPrice);
  expectChosen(0, 1);
  expectSameAsServer();
}

TEST_F(BagTest, TheTutorialFindsAWhiteHorseInTheFirstPlace) {
  auto& rows = StaticDataManager::tables().equipment.rows();
  const auto horse = std::ranges::find_if(rows, [](const auto& row) {
    return row.equipType == EquipSlot::mount && row.equipColor == 0;
  });
  for (const int level : {3, 2}) player().give(testserver::makers::piece(horse->equipId, level));
  pushAll();
  openBag(1);
  const auto order = [this] {
    ScrollGridView& list = bag().list();
    while (std::ssize(list.getItemList()) < list.count()) {  // cells are built as one gets there
      list.area().setOffset({-1e6F, 0});
      ticks(1);
    }
    std::vector<WireId> pieces;
    for (const auto& cell : list.getItemList())
      if (const auto* piece = std::any_cast<WireId>(&cell->data)) pieces.push_back(*piece);
    return pieces;
  };
  const auto isWhiteHorse = [](const WireId& id) {
    const auto* piece = DataManager::getEquipmentById(id);
    return piece->equipType == EquipSlot::mount && piece->row().equipColor == 0;
  };
  std::vector<WireId> expected = order();
  const auto first = std::ranges::find_if(expected, isWhiteHorse);
  ASSERT_NE(first, expected.end());
  std::rotate(expected.begin(), first, first + 1);
  dispatchEvent(Events::Bag_Controller_BagView_ShowHorse);
  ticks(2);
  EXPECT_EQ(bag().list().area().offset().x, 0);
  EXPECT_EQ(order(), expected);
}

TEST_F(BagTest, APrizeCardAsksWhereThePrizeShallGo) {
  const auto cards = DataManager::getToolByType({ItemType::prizeCard});
  ASSERT_FALSE(cards.empty());
  player().user.qq = "10001";
  player().user.mobile = "";
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  ticks(5);
  dispatchEvent(Events::Bag_Controller_ToolInfoView_Show,
                {ItemType::prizeCard, cards.front().row->toolId.value, 1});
  ticks(20);
  tap("use_btn");
  ticks(20);
  EXPECT_TRUE(view("FormView"));
  EXPECT_TRUE(view("ToolInfoView"));
  EXPECT_EQ(link.sent.back()["act"].get<std::string>().find("Tool."), std::string::npos);
  player().user.mobile = "13800000000";
  link.push("User.pushUser", {{"uinfo", writeRecord(player().user)}});
  ticks(5);
  tap("close_btn");
  ticks(15);
  tap("use_btn");
  ticks(20);
  EXPECT_EQ(toast(), "奖品已记录");
  expectSameAsServer();
}

TEST_F(BagTest, WhereThePiecesEndMoreRoomIsSold) {
  player().equipment.resize(3);
  const int room = player().user.equipBagLimit;
  pushAll();
  openBag(1);
  EXPECT_EQ(bag().textOf("bag_info"), fmt::format("装备数量：3/{}", room));
  tap("room");
  ticks(25);
  tap("sure_btn");
  ticks(15);
  EXPECT_GT(DataManager::getEquipBagLimit(), room);
  EXPECT_EQ(bag().textOf("bag_info"), fmt::format("装备数量：3/{}", player().user.equipBagLimit));
  expectSameAsServer();
}

TEST_F(BagTest, ALongBagOpensAtOnceAndKeepsItsPlace) {
  player().user.equipBagLimit = 500;
  while (player().equipment.size() < 500)
    player().give(testserver::makers::piece(EquipRowId(20035), 1));
  pushAll();
  openBag(1);
  // What the player cannot see yet costs nothing.
  EXPECT_EQ(bag().list().count(), 501);
  EXPECT_LT(bag().list().getItemList().size(), 40U);
  ScrollArea& area = bag().list().area();
  area.setOffset({-2000, 0});
  ticks(5);
  const Vec2 place = area.offset();
  EXPECT_LT(place.x, -1000);
  dispatchEvent(Events::Bag_Controller_BagView_RefreshBag);
  ticks(5);
  EXPECT_EQ(area.offset(), place);
}

}  // namespace
}  // namespace client
