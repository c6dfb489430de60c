#include "client/components/Cards.h"
#include "client/components/Choices.h"
#include "client/components/HeroPlayer.h"
#include "client/components/ItemIcon.h"
#include "client/components/Tabs.h"
#include "client/core/Game.h"
#include "client/core/UIUtils.h"
#include "gallery/Pages.h"

namespace gallery {
namespace {

using namespace client;  // NOLINT(google-build-using-namespace): shows the client's things

// The first thing of each quality.
template <class Row>
std::vector<const Row*> onePerColour(Table<Row>& table, int Row::*colour) {
  std::vector<const Row*> found;
  for (const Row& row : table.rows()) {
    const auto same = [&](const Row* other) { return other->*colour == row.*colour; };
    if (std::none_of(found.begin(), found.end(), same)) found.push_back(&row);
  }
  return found;
}

void icons(Node& on) {
  Grid grid(on, {97, 108});
  StaticTables& tables = game().tables;
  for (const auto* piece : onePerColour(tables.equipment, &StaticEquipmentRecord::equipColor)) {
    const auto icon =
        std::make_shared<GameIcon>(ItemRef{ItemType::equipment, piece->equipId.value, 1});
    icon->setStar(piece->equipStar);
    grid.add(icon, piece->equipName);
  }
  for (const auto* hero : onePerColour(tables.heroes, &StaticHeroRecord::color))
    grid.add(std::make_shared<GameIcon>(ItemRef{ItemType::hero, hero->systemHeroId.value, 1}),
             hero->heroName);
  for (const StaticToolRecord& tool : tables.tools.rows()) {
    const auto icon = std::make_shared<GameIcon>(ItemRef{tool.type, tool.toolId.value, 12});
    if (tool.toolId.value == KnownItem::soulStone) icon->setGrey(true);
    grid.add(icon, tool.name);
    if (tool.toolId.value == KnownItem::recruitOrder) break;
  }
}

void cards(Node& on) {
  Grid grid(on, {155, 210});
  StaticTables& tables = game().tables;
  for (const auto* hero : onePerColour(tables.heroes, &StaticHeroRecord::color)) {
    HeroRecord record;
    record.systemHeroId = hero->systemHeroId;
    record.level = 24;
    const auto card = std::make_shared<GameCard>(viewOf(record));
    card->showHeroLevel();
    card->showHeroCall();
    card->showVerticalName();
    card->setScale(0.66F);
    grid.add(card, "");
  }
}

void choices(Node& on) {
  const auto tabs = std::make_shared<ToggleBarPanel>(ToggleBarPanel::Look{
      .normal = {"UIButton/btn_142_38_nor.png", "UIButton/btn_142_38_nor.png",
                 "UIButton/btn_142_38_nor.png"},
      .selected = {"UIButton/btn_142_38.png", "UIButton/btn_142_38.png", "UIButton/btn_142_38.png"},
      .interval = 8});
  tabs->setPosition({400, 400});
  on.addChild(tabs);
  tabs->select(2);
  const ChoiceLook look{.normal = "UIButton/btn_194_50_nor.png",
                        .select = "UIButton/btn_194_50.png",
                        .texts = std::vector<std::string>(6, "UIButton/continue_word.png"),
                        .offset = 56};
  const auto list = std::make_shared<SingleButton>(Size{200, 300}, look, [](int) {});
  list->setPosition({300, 60});
  on.addChild(list);
  list->selectSet(3);
}

void carousel(Node& on) {
  HeroPlayer::Heroes heroes;
  for (std::size_t i = 0; i < 5; ++i) heroes.push_back(&game().tables.heroes.rows()[i * 50 + 4]);
  on.add<HeroPlayer>(heroes);
}

void plates(Node& on) {
  Grid grid(on, {270, 160});
  for (const auto* row : onePerColour(game().tables.heroes, &StaticHeroRecord::color)) {
    HeroRecord hero;
    hero.systemHeroId = row->systemHeroId;
    hero.physicalAttack = 860;
    hero.life = 4200;
    hero.physicalDefense = 330;
    const auto stats = std::make_shared<HeroPropertyLabel>();
    stats->initUI(hero);
    grid.add(stats, "");
    const auto name = std::make_shared<HeroStarName>();
    name->initUI(*row);
    grid.add(name, "");
    if (row->color >= 3) break;
  }
}

}  // namespace

std::vector<Page> widgetPages() {
  return {{"icons", icons},
          {"cards", cards},
          {"choices", choices},
          {"carousel", carousel},
          {"plates", plates}};
}

}  // namespace gallery
