#include "client/components/ItemIcon.h"
#include "client/components/Pagers.h"
#include "client/components/ScrollGridView.h"
#include "client/core/Readable.h"
#include "client/game/Game.h"
#include "client/spare/MessageBoxes.h"
#include "gallery/Pages.h"

namespace gallery {
namespace {

using namespace client;  // NOLINT(google-build-using-namespace): shows the client's things

constexpr Color light{255, 250, 190};

// Each text beside the point at which it is placed.
void words(Node& on) {
  Grid qualities(on, {78, 60});
  for (int quality = 0; quality < 10; ++quality)
    qualities.add(createStrokeLabel(qualityWord(quality), {.color = qualityColor(quality)}),
                  std::to_string(quality));
  const std::vector<std::pair<Align, const char*>> aligns = {
      {Align::left, "从左边开始"}, {Align::center, "站在中间"}, {Align::right, "到右边为止"}};
  float y = 350;
  for (const auto& [align, text] : aligns) {
    for (const float x : {200.F, 600.F}) {
      on.addChild(std::make_shared<Line>(Vec2{x, y - 16}, Vec2{x, y + 16}, 1.F, light));
      const TextOptions look{.size = 22, .color = light, .align = align};
      const std::shared_ptr<Node> label =
          x < 400 ? std::static_pointer_cast<Node>(createStrokeLabel(text, look))
                  : std::static_pointer_cast<Node>(createLabel(text, look));
      label->setPosition({x, y});
      on.addChild(label);
    }
    y -= 44;
  }
  const std::vector<std::pair<std::string, std::string>> formats = {
      {"199999", shortNumber(199999)},
      {"1234567", shortNumber(1234567)},
      {"x100000", shortCount("x100000")},
      {"90061 s", countdownWithHours(90061000)},
      {"100 s", countdown(100000)}};
  const auto below = on.add<Node>();
  Grid row(*below, {156, 60});
  for (const auto& [from, shown] : formats) row.add(createLabel(shown, {.color = light}), from);
  below->setPosition({0, -230});
}

// In its three states, with words and without.
void buttons(Node& on) {
  Grid grid(on, {156, 90});
  const Button::Pictures red{"UIButton/red_116_47_normal.png", "UIButton/red_116_47_pressed.png",
                             "UIButton/116_47_disable.png"};
  const auto normal = createUIButton({.pictures = red, .label = "确定"});
  grid.add(normal, "normal");
  const auto disabled = createUIButton({.pictures = red, .label = "确定"});
  disabled->item->setEnabled(false);
  grid.add(disabled, "disabled");
  grid.add(createButton({"UIButton/blue_116_36_nor.png", "", ""}, "UIButton/sure_52_30.png"),
           "with a picture of its words");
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
  on.add<DialogPanel>("是否继续？", DialogOptions{.buttonCount = 2, .callBackFun = [](int) {}});
}
void quitBox(Node& on) { on.add<EndGameDialogUIPanel>(nullptr); }
void errorBox(Node& on) { on.add<ErrorDialogPanel>("服务器返回错误消息"); }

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
    icon->showName();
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

}  // namespace

std::vector<Page> toolkitPages() {
  return {{"words", words},       {"buttons", buttons},        {"lists", lists},
          {"pagers", pagers},     {"message_box", messageBox}, {"quit_box", quitBox},
          {"error_box", errorBox}};
}

}  // namespace gallery
