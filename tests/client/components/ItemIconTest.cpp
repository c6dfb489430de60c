#include "client/components/ItemIcon.h"
#include "client/events/BagEvents.h"
#include "client/events/Controller.h"
#include "client/store/PlayerState.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class ItemIconTest : public ComponentTest {};

std::string countOn(const GameIcon& icon) {
  std::string words;
  for (const auto& part : icon.children())
    if (const auto* label = dynamic_cast<const BitmapLabel*>(part.get())) words += label->text();
  return words;
}

TEST_F(ItemIconTest, IconsCountByWhatTheyShow) {
  const StaticFragmentRecord& piece = game->tables.fragments.rows().front();
  const int gem = game->tables.stones.rows().front().stoneId.value;
  const StaticHeroRecord& hero = game->tables.heroes.rows()[4];
  HeroRecord held;
  held.systemHeroId = hero.systemHeroId;
  held.level = 12;
  const std::string need = std::to_string(piece.mergeNeedNum);
  const struct {
    ItemView item;
    const char* expected;
  } views[] = {
      {viewOf(held), "lv.12"},
      {{.ref = {ItemType::material, 1}, .owned = 5}, "x5"},
      {{.ref = {ItemType::material, 1, 1234567}, .owned = 5}, "x123W"},
      {{.ref = {ItemType::fragment, 1}, .owned = 3, .need = 40}, "3/40"},
  };
  for (const auto& one : views) EXPECT_EQ(countOn(GameIcon(one.item)), one.expected);
  EXPECT_EQ(countOn(GameIcon(ItemRef{ItemType::gem, gem, 3})), "x3");
  EXPECT_EQ(countOn(GameIcon(ItemRef{ItemType::hero, hero.systemHeroId.value})), "");

  GameIcon icon;
  EXPECT_EQ(icon.size().width, 0);
  icon.initUI(ItemRef{ItemType::fragment, piece.fragmentId});
  EXPECT_EQ(countOn(icon), "0/" + need);
  const std::size_t parts = icon.children().size();
  icon.initUI(ItemRef{ItemType::material, KnownItem::recruitOrder});
  EXPECT_EQ(countOn(icon), "");
  EXPECT_LT(icon.children().size(), parts);  // neither mask nor badge are left
}

TEST_F(ItemIconTest, ATouchOnAnIconTellsAboutIt) {
  const ItemRef order{ItemType::material, KnownItem::recruitOrder};
  std::vector<int> shown;
  struct Bag : Controller {
    void initListeners() override {}
  };
  game->facade.provide("Bag", {.controller = [] { return std::make_unique<Bag>(); }});
  listen(Events::Bag_Controller_StuffInfoView_Show,
         [&](const ItemRef& item) { shown.push_back(item.id); });
  const auto icon = scene->add<ToolIcon>(order);
  icon->setPosition({400, 240});
  tapAt({400, 240});
  EXPECT_TRUE(shown.empty());
  icon->showInfoByClick();
  game->engine.touches.down(0, {420, 240});
  ticks(1);
  EXPECT_EQ(shown, std::vector<int>{order.id});  // before it is lifted
  game->engine.touches.up(0, {420, 240});
  tapAt({375, 215});  // all of the picture answers
  EXPECT_EQ(shown.size(), 2U);
  tapAt({445, 285});
  EXPECT_EQ(shown.size(), 2U);
}

}  // namespace
}  // namespace client
