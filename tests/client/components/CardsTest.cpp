#include "client/components/Cards.h"
#include "client/store/PlayerState.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class CardsTest : public ComponentTest {};

TEST_F(CardsTest, CardsKeepWhatTheyWereAskedFor) {
  HeroRecord hero;
  hero.systemHeroId = game->tables.heroes.rows()[4].systemHeroId;
  const auto shows = [](const GameCard& card, std::string_view words) {
    for (const auto& part : card.children())
      if (const auto* text = dynamic_cast<const StrokeLabel*>(part.get());
          text && text->visible() && text->text() == words)
        return true;
    return false;
  };
  GameCard card(viewOf(hero));
  EXPECT_FALSE(shows(card, "lv.1"));
  card.showHeroLevel();
  hero.level = 7;
  card.initUI(viewOf(hero));
  EXPECT_TRUE(shows(card, "lv.7"));
  EXPECT_TRUE(shows(GameCard(), "Lv.1"));
  EXPECT_TRUE(GameCard({.ref = {ItemType::material, KnownItem::recruitOrder}}).children().empty());
}

}  // namespace
}  // namespace client
