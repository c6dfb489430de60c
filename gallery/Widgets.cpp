#include "client/components/Cards.h"
#include "client/components/Choices.h"
#include "client/components/HeroPlayer.h"
#include "client/components/ItemIcon.h"
#include "client/components/Pagers.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Tabs.h"
#include "client/core/Game.h"
#include "client/core/MessageBoxes.h"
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

// Five hundred things twice: a grid with its bar, and a row.
void lists(Node& on) {
  const auto list = [&on](const ListBlock& block) {
    PanelData layout{.name = "Lists"};
    layout.list = block;
    layout.sprites.push_back({.name = "ground",
                              .pic = "UICommon/cell_86_96.png",
                              .offset = Vec2{block.x + 48, block.y + 50} - screenCenter,
                              .item = true});
    on.add<ScrollGridView>(layout)->fill(500, [](ScrollItem& cell) {
      const auto& pieces = game().tables.equipment.rows();
      const auto& piece = pieces[static_cast<std::size_t>(cell.index) % pieces.size()];
      const auto icon = cell.add<ToolIcon>(ItemRef{ItemType::equipment, piece.equipId.value, 1});
      icon->setPosition({48, 56});
      icon->setToolNumText(cell.index);
    });
  };
  list({.x = 60,
        .y = 150,
        .view_w = 672,
        .view_h = 280,
        .item_w = 96,
        .item_h = 104,
        .vertical = true,
        .lineCount = 7,
        .bar = ListBlock::Bar{.x_offset = 16}});
  list({.x = 60, .y = 30, .view_w = 672, .view_h = 104, .item_w = 96, .item_h = 104});
}

void messageBox(Node& on) {
  on.add<DialogPanel>("是否继续？", DialogOptions{.btnNum = 2, .callBackFun = [](int) {}});
}
void quitBox(Node& on) {
  on.add<EndGameDialogUIPanel>(nullptr);
}
void errorBox(Node& on) {
  on.add<ErrorDialogPanel>("服务器返回错误消息");
}

void pagers(Node& on) {
  PageScrollView::Items items;
  const auto& heroes = game().tables.heroes.rows();
  for (std::size_t i = 0; i < 9; ++i) {
    const auto place = std::make_shared<Node>();
    place->setSize({240, 130});
    place->setAnchor({0.5F, 0.5F});
    const auto icon =
        place->add<GameIcon>(ItemRef{ItemType::hero, heroes[i * 30].systemHeroId.value, 1});
    icon->setPosition({120, 70});
    icon->setName();
    items.push_back(place);
  }
  const auto pages =
      on.add<PageScrollView>(PageScrollView::Look{.size = {720, 130}, .c = 3, .page = 2}, items);
  pages->setPosition({40, 290});
  const auto strip = on.add<StripScrollView>(
      StripScrollView::Look{
          .size = {352, 85},
          .pageSize = {88, 80},
          .c = 4,
          .clickFrame = true,
          .frameScale = 0.78F,
          .leftButtonInfo =
              StripScrollView::Arrow{.n = "UIButton/btn_arrow_1.png", .position = {190, 140}},
          .rightButtonInfo =
              StripScrollView::Arrow{.n = "UIButton/btn_arrow_2.png", .position = {610, 140}}},
      [&heroes](Node& cell, int index) {
        const auto& hero = heroes[static_cast<std::size_t>(index) * 9];
        const auto icon = cell.add<GameIcon>(ItemRef{ItemType::hero, hero.systemHeroId.value, 1});
        icon->setPosition({44, 40});
        icon->setScale(0.85F);
      },
      nullptr);
  strip->setPosition({224, 100});
  strip->initScrollView(10, 2);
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
  return {{"icons", icons},      {"cards", cards},        {"choices", choices},
          {"lists", lists},      {"pagers", pagers},      {"message_box", messageBox},
          {"quit_box", quitBox}, {"error_box", errorBox}, {"carousel", carousel},
          {"plates", plates}};
}

}  // namespace gallery
