#include "client/components/Cards.h"
#include "client/components/Choices.h"
#include "client/components/CountdownLabel.h"
#include "client/components/HeroPictures.h"
#include "client/components/HeroPlayer.h"
#include "client/components/ItemIcon.h"
#include "client/components/Tabs.h"
#include "client/core/PicturesAndTexts.h"
#include "client/game/Game.h"
#include "client/spare/CardManager.h"
#include "client/spare/HeroPlates.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"
#include "gallery/Pages.h"

namespace gallery {
namespace {

using namespace client;  // NOLINT(google-build-using-namespace): shows the client's things

constexpr int qualities = 10;

// Somebody else, or something else, for each quality.
template <class Row>
const Row& ofQuality(Table<Row>& table, int Row::*colour, int quality) {
  const Row* found = &table.rows().front();
  int toPass = 6 * quality + 1;
  for (const Row& row : table.rows()) {
    if (row.*colour != quality) continue;
    found = &row;
    if (toPass-- == 0) break;
  }
  return *found;
}
const StaticHeroRecord& someHero(int quality) {
  return ofQuality(game().tables.heroes, &StaticHeroRecord::color, quality);
}
HeroRecord heldHero(int quality) {
  HeroRecord hero;
  hero.systemHeroId = someHero(quality).systemHeroId;
  hero.level = 12 + 4 * quality;
  hero.exp = (StaticDataManager::getExpByHeroLevel(hero.level) +
              2 * StaticDataManager::getExpByHeroLevel(hero.level + 1)) /
             3;
  hero.physicalAttack = 860 + 90 * quality;
  hero.life = 4200 + 800 * quality;
  hero.physicalDefense = 330 + 40 * quality;
  return hero;
}
ItemView somePiece(int quality) {
  EquipmentRecord piece;
  piece.equipId =
      ofQuality(game().tables.equipment, &StaticEquipmentRecord::equipColor, quality).equipId;
  piece.equipLevel = 5 * quality;
  return viewOf(piece);
}

template <class Widget, class... Args>
std::shared_ptr<Widget> put(Node& on, Vec2 at, Args&&... args) {
  const auto widget = on.add<Widget>(std::forward<Args>(args)...);
  widget->setPosition(at);
  return widget;
}

// --- Icons

void gameIcons(Node& on) {
  Grid grid(on, {97, 108});
  const auto add = [&](const auto& item) {
    const auto icon = std::make_shared<GameIcon>(item);
    icon->showName();
    grid.add(icon, "");
    return icon;
  };
  for (int quality = 0; quality < qualities; ++quality) add(somePiece(quality));
  for (int quality = 0; quality < qualities; quality += 3) add(viewOf(heldHero(quality)));
  for (const StaticToolRecord& tool : game().tables.tools.rows()) {
    add(ItemRef{tool.type, tool.toolId.value, 12 * tool.toolId.value});
    if (tool.toolId.value == 14) break;
  }
  const auto& gems = game().tables.stones.rows();
  for (std::size_t i = 0; i < 3; ++i) add(ItemRef{ItemType::gem, gems[i * 7].stoneId.value, 3});
  const auto& fragments = game().tables.fragments.rows();
  for (std::size_t i = 0; i < 4; ++i)
    add(ItemRef{ItemType::fragment, fragments[i * (fragments.size() - 1) / 3].fragmentId, 0})
        ->showUpStar();
}

void toolIcons(Node& on) {
  Grid grid(on, {97, 108});
  for (int quality = 0; quality < qualities; ++quality) {
    const auto icon = std::make_shared<ToolIcon>(somePiece(quality));
    icon->setStar(quality / 2 + 1);
    icon->setLevel(icon->data().level);
    icon->setName();
    grid.add(icon, "");
  }
  for (int quality = 1; quality < qualities; quality += 3) {
    const auto icon = std::make_shared<ToolIcon>(viewOf(heldHero(quality)));
    icon->setStar(icon->data().star);
    icon->setCareerIcon(icon->data().career,
                        quality % 2 ? ToolIcon::Badge::small : ToolIcon::Badge::large);
    icon->setName();
    grid.add(icon, "");
  }
  const ItemRef scroll{ItemType::material, KnownItem::recruitOrder, 0};
  const auto counted = [&](const char* words) {
    const auto icon = std::make_shared<ToolIcon>(scroll);
    grid.add(icon, words);
    return icon;
  };
  counted("x12")->setToolNumText(12);
  counted("3/10")->setToolNumText(3, 10);
  counted("frame")->setIconColor(8);
  counted("ground")->setIconColorBG(8);
  counted("grey")->setGrey(true);
  counted("fragment")->setFragmentMask();
  counted("picture")->setImgScale(0.6F);
  grid.add(std::make_shared<ToolIcon>(ItemRef{ItemType::material, 4711, 1}), "unknown");
}

void heroIcons(Node& on) {
  Grid grid(on, {130, 140});
  for (int quality = 0; quality < qualities; ++quality) {
    const auto icon = std::make_shared<HeroIcon>(heldHero(quality));
    icon->showName(18);
    grid.add(icon, "");
  }
}

void drops(Node& on) {
  std::vector<ItemRef> items;
  for (int quality = 0; quality < 8; ++quality)
    items.push_back({ItemType::equipment, somePiece(quality).ref.id, 0});
  const auto row = put<DropListUI>(on, {170, 280}, items);
  row->setViewSize({462, 112});
  const auto small = put<DropListUI>(on, {170, 120}, items, 0.8F);
  small->setViewSize({462, 112});
  small->setIntervalWidth(4);
}

// --- Cards

void heroCards(Node& on) {
  Grid grid(on, {155, 210});
  for (int quality = 0; quality < qualities; ++quality) {
    const auto card = std::make_shared<GameCard>(viewOf(heldHero(quality)));
    card->showHeroLevel();
    card->showHeroCall();
    card->showVerticalName();
    card->setScale(0.66F);
    grid.add(card, "");
  }
}

void moreCards(Node& on) {
  Grid grid(on, {155, 215});
  const auto add = [&](const std::shared_ptr<Node>& card, const char* words) {
    card->setScale(0.56F);
    grid.add(card, words);
  };
  for (const int quality : {2, 5, 8})
    add(std::make_shared<GameCard>(somePiece(quality)), "equipment");
  add(std::make_shared<GameCard>(), "nothing yet");
  const auto named = std::make_shared<GameCard>(viewOf(heldHero(7)));
  named->showSpecialName();
  named->showSpecialStar();
  add(named, "name, stars");
  const auto strong = std::make_shared<GameCard>(viewOf(heldHero(9)));
  strong->showSpecialPower(heldHero(9).sword());
  add(strong, "power");
  const auto sliding = std::make_shared<GameActionCard>(viewOf(heldHero(3)));
  sliding->showHeroLevel();
  sliding->showHeroCall();
  sliding->update(viewOf(heldHero(5)));
  add(sliding, "slides to the next");
}

void smallCards(Node& on) {
  Grid grid(on, {155, 210});
  const auto add = [&](const ItemView& item, const char* words) {
    const auto card = std::make_shared<GameSmallCard>(item);
    card->setStar(item.star);
    card->setScale(0.6F);
    grid.add(card, words);
    return card;
  };
  const auto viewed = [](const ItemRef& item) { return *getToolsInfoByToolTypeAndId(item); };
  add(viewOf(heldHero(4)), "hero");
  const auto piece = add(somePiece(6), "equipment");
  piece->setLevel(35, {-20, -115});
  piece->setName("已装备");
  add(viewed({ItemType::material, KnownItem::recruitOrder, 1}), "material");
  add(viewed({ItemType::gem, game().tables.stones.rows()[12].stoneId.value, 1}), "gem");
  const auto& fragments = game().tables.fragments.rows();
  add(viewed({ItemType::fragment, fragments.front().fragmentId, 1}), "fragment");
  add(viewed({ItemType::fragment, fragments.back().fragmentId, 1}), "fragment");
  add(viewOf(heldHero(9)), "hero");
}

void olderCards(Node& on) {
  Grid grid(on, {155, 215});
  HeroRecord hero = heldHero(5);
  hero.outLine = 2;
  grid.add(std::make_shared<CardManager::HeroCardSmall>(hero), "");
  grid.add(std::make_shared<CardManager::HeroCardSmallNormal>(heldHero(7)), "");
  const auto add = [&](const std::shared_ptr<Node>& card) {
    card->setScale(0.6F);
    grid.add(card, "");
  };
  add(std::make_shared<CardManager::HeroCard>(hero.systemHeroId, 5));
  EquipmentRecord piece;
  piece.equipId = EquipRowId(somePiece(6).ref.id);
  add(std::make_shared<CardManager::EquipmentCard>(piece));
  add(CardManager::EquipmentBigCard(piece));
  add(std::make_shared<CardManager::MaterialCard>(KnownItem::recruitOrder));
  for (const ItemRef& item : {ItemRef{ItemType::ingots}, ItemRef{ItemType::copper},
                              ItemRef{ItemType::hero, someHero(3).systemHeroId.value}})
    add(std::make_shared<CardManager::IdTypeCard>(item));
}

// --- Heroes

void windows(Node& on) {
  const int cardId = someHero(6).cardId;
  put<HeroBust>(on, {10, 170})->init(cardId);
  put<HeroCard>(on, {660, 290}, someHero(7).cardId);
  const auto any = put<HeroMakeIcon>(on, {140, 90}, someHero(8).cardId);
  any->setScale(0.4F);
  put<HeroMakeIcon>(on, {400, 90}, someHero(2).cardId, Size{300, 200})->setScale(0.7F);
}

void formation(Node& on) {
  for (int place = 0; place < 6; ++place) {
    const auto x = static_cast<float>(place % 3), y = static_cast<float>(place / 3);
    put<EmbattleIcon>(on, {170 + 220 * x, 270 - 190 * y}, someHero(place + 1), place + 1);
  }
}

void carousel(Node& on) {
  HeroPlayer::Heroes heroes;
  for (int quality = 4; quality < 9; ++quality) heroes.push_back(&someHero(quality));
  on.add<HeroPlayer>(heroes)->start();
}

void plates(Node& on) {
  Grid grid(on, {260, 125});
  for (const int quality : {0, 3, 6})
    grid.add(std::make_shared<HeroPropertyLabel>(heldHero(quality)), "");
  for (const int quality : {1, 4, 9})
    grid.add(std::make_shared<HeroStarName>(someHero(quality)), "");
  grid.add(std::make_shared<HeroStarName>(), "nobody yet");
}

// --- Controls

std::vector<std::string> numbered(const std::string& stem, int count) {
  std::vector<std::string> names;
  for (int i = 1; i <= count; ++i) names.push_back(stem + std::to_string(i) + ".png");
  return names;
}

void tabs(Node& on) {
  const auto page =
      put<ToggleBarPanel>(on, {-260, 170},
                          ToggleBarPanel::Pictures{numbered("UIBag/bar_normal_", 5),
                                                   numbered("UIBag/bar_pressed_", 5)});
  page->setProperties({.interval = -15});
  page->select(2);

  const auto sockets = put<ToggleBarPanel>(
      on, {-260, 60},
      ToggleBarPanel::Pictures{std::vector<std::string>(4, "UICommon/icon_80_80_normal.png"),
                               std::vector<std::string>(4, "UICommon/icon_80_80_selected.png")},
      ToggleBarPanel::Kind::single);
  sockets->setProperties({.interval = 20});
  sockets->select(3);
  for (const int socket : {1, 3}) {
    const auto& gem = game().tables.stones.rows()[static_cast<std::size_t>(socket) * 6];
    const auto picture =
        sockets->getToggle(socket)->add<Sprite>(ResourcesManager::getStoneIcon(gem.imgId));
    picture->setPosition({40, 40});
    picture->setScale(0.8F);
  }
  const auto column =
      put<ToggleBarPanel>(on, {260, -170},
                          ToggleBarPanel::Pictures{numbered("UIMall/bar_normal_", 2),
                                                   numbered("UIMall/bar_pressed_", 2)});
  column->setProperties({.interval = 20}, ToggleBarPanel::Direction::column);

  put<TogglePanel>(on, {200, 180}, TogglePanel::Pictures{})->setProperties({.interval = 10});

  const auto states = put<VarButton>(on, {430, 180});
  states->addButton({"UIButton/yellow_116_36_nor.png", "", ""}, "UIButton/btn_txt_sure_56_26.png");
  states->addButton({"UIButton/blue_116_36_nor.png", "", ""}, "UIButton/btn_txt_cancel_56_24.png");
  states->setButtonShow(2);
}

void choices(Node& on) {
  put<SingleButton>(on, {60, 40}, ChoiceWindow{.view = {170, 340}, .start = {85, 24}},
                    ChoiceLook{.num = 6,
                               .normal = "UIButton/btn_176_48_nor.png",
                               .select = "UIButton/btn_176_48.png",
                               .txt = numbered("UIHandBook/hero_txt_", 6),
                               .txtOffset = 14},
                    [](int) {})
      ->selectSet(3);
  put<SingleUnfoldButton>(on, {310, 40}, ChoiceWindow{.view = {176, 340}, .start = {88, 24}},
                          ChoiceLook{.num = 2,
                                     .normal = "UIButton/btn_176_48_nor.png",
                                     .select = "UIButton/btn_176_48.png",
                                     .txt = numbered("UIHandBook/embattle_txt_", 2),
                                     .txtOffset = 14},
                          ChoiceLook{.num = 3,
                                     .offset = 42,
                                     .normal = "UIButton/btn_142_38_nor.png",
                                     .select = "UIButton/btn_142_38.png",
                                     .txt = numbered("UIHandBook/embattle_type_", 3),
                                     .txtOffset = 10},
                          [](int, int) {});
}

// --- Texts

void texts(Node& on) {
  Grid grid(on, {97, 52});
  for (int quality = 0; quality < qualities; ++quality) {
    const auto label = createStrokeLabel(qualityWord(quality), {.align = Align::center});
    label->setTextColor(qualityColor(quality));
    grid.add(label, "");
  }
  const auto column = [&](Vec2 at, std::string_view text, Color color) {
    put<VerticalText>(on, at)->setString(text, 18, color);
  };
  column({60, 320}, "桃花潭水", defaultTextColor);
  column({130, 320}, "千军万马避白袍", {250, 255, 0});
  const auto plate = put<Sprite>(on, {210, 230}, "UICommon/name.png");
  const auto name = put<HeroName>(*plate, {plate->size().width / 2, 160});
  name->setString("阿·骨打", qualityColor(4));
  for (int stars = 1; stars <= 5; ++stars)
    put<StarListUI>(on, {280, 330 - 30 * static_cast<float>(stars)}, stars);
  put<StarListUI>(on, {480, 300}, 5, 1.F, -7.F, true)->align(Align::center);

  // The count-down lives as long as what it writes on.
  const auto left = put<Label>(on, {480, 230}, "");
  const auto clock = std::make_shared<CountdownLabel>();
  clock->create(
      [label = std::weak_ptr(left)](const std::string& text) {
        if (const auto held = label.lock()) held->setText(text);
      },
      DataManager::getServerSystemTimeNow() + 3723000);
  clock->startTick();
  left->whenExited([clock] { clock->release(); });
}

}  // namespace

std::vector<Page> widgetPages() {
  return {{"game_icons", gameIcons},
          {"tool_icons", toolIcons},
          {"hero_icons", heroIcons},
          {"drops", drops},
          {"hero_cards", heroCards},
          {"more_cards", moreCards},
          {"small_cards", smallCards},
          {"older_cards", olderCards},
          {"windows", windows},
          {"formation", formation},
          {"carousel", carousel},
          {"plates", plates},
          {"tabs", tabs},
          {"choices", choices},
          {"texts", texts}};
}

}  // namespace gallery
