#include "ClientTest.h"
#include "client/components/ListView.h"
#include "client/components/Pagers.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/ConfigManager.h"
#include "client/core/ItemInfo.h"
#include "client/core/Sound.h"
#include "client/core/UIUtils.h"
#include "client/core/Utils.h"
#include "client/layer/MessageBoxes.h"
#include "client/store/PlayerState.h"
#include "engine/base/Log.h"

namespace client {
namespace {

class ToolkitTest : public ClientTest {
 protected:
  ToolkitTest() {
    scene = std::make_shared<Scene>();
    game->engine.scenes.run(scene);
  }
  std::shared_ptr<Scene> scene;
};

// A list of cells with a ground, a button and texts, in a window whose lower left corner is
// 100, 50.
PanelData listLayout(const std::string& block) {
  return PanelData::parse(
      "function SomeUIPanelData()\n local spriteList={"
      "{name='ground',pic='UICommon/cell_86_96.png',offset={x=-255,y=-145},item=1,scale=0.5},"
      "{name='go',pic='UIButton/go.png',offset={x=-255,y=-170},hide=1,zorder=3,item=1,"
      "btn={n='UIButton/button_86_36.png',p='',d=''}},}\n"
      " local txtList={{name='who',txt='?',offset={x=-255,y=-120},item=1,size=16},}\n"
      " local scroll_info={x=100,y=50,item_bg='ground'," +
          block +
          "}\n"
          " return spriteList,txtList,scroll_info\nend",
      "SomeUI.layout");
}

TEST_F(ToolkitTest, ACellIsBuiltFromTheLayoutsItemRows) {
  const ScrollItem cell(listLayout("view_w=200,view_h=340,item_w=90,item_h=100"), 1);
  EXPECT_EQ(cell.node("ground").position(), (Vec2{45, 45}));
  EXPECT_EQ(cell.node("ground").scale(), (Vec2{0.5F, 0.5F}));
  EXPECT_FALSE(cell.node("go").visible());
  EXPECT_TRUE(cell.node("go_btn").visible());
  EXPECT_EQ(cell.node("go").z(), 3);
  EXPECT_EQ(cell.node("go_btn").z(), 0);
  EXPECT_THROW(cell.node("missing"), std::runtime_error);
}

TEST_F(ToolkitTest, AGridFillsAsItIsScrolledAndNothingOnTheScreenMoves) {
  const auto list = scene->add<ScrollGridView>(
      listLayout("view_w=380,view_h=340,item_w=190,item_h=170,direction=1,grid={line_count=2}"));
  int tapped = 0;
  Vec2 at;
  list->fill(20, nullptr, [&](ScrollItem& cell, Vec2 where) {
    tapped = cell.index;
    at = where;
  });
  ASSERT_EQ(list->getItemList().size(), 6U);
  EXPECT_EQ(list->area().offset().y, -170);
  const auto first = list->getItemList()[0];
  const Vec2 before = first->toScreen()({0, 0});
  EXPECT_EQ(before, (Vec2{100, 220}));
  list->area().setOffset({0, -169});
  EXPECT_EQ(list->getItemList().size(), 12U);
  EXPECT_EQ(first->toScreen()({0, 0}), (Vec2{100, 221}));
  list->area().setOffset(list->area().smallestOffset());
  tapAt({300, 340});
  EXPECT_EQ(tapped, 2);
  EXPECT_EQ(at, (Vec2{10, 120}));
  tapped = 0;
  drag({300, 340}, {11, 0});  // no tap
  drag({300, 387}, {0, 6});   // ends outside of the window
  tapAt({482, 340});          // beside the columns
  EXPECT_EQ(tapped, 0);
  game->engine.touches.down(0, {300, 340});
  ticks(1);
  EXPECT_EQ(list->getItemList()[1]->scale().x, 0.9F);
  game->engine.touches.cancel();  // the system took the finger away
  ticks(1);
  EXPECT_EQ(tapped, 2);
  EXPECT_EQ(list->getItemList()[1]->scale().x, 1);
  list->fill(3, nullptr);
  EXPECT_EQ(list->getItemList().size(), 3U);
  EXPECT_EQ(list->getItemList()[0]->toScreen()({0, 0}), before);
}

TEST_F(ToolkitTest, AListAsksForMoreAndShowsHowFarItIs) {
  const auto list = scene->add<ScrollGridView>(
      listLayout("view_w=200,view_h=320,item_w=190,item_h=90,direction=1,bar={x_offset=8},"
                 "item_focus_pic='UICommon/cell_73_106.png'"));
  std::vector<int> asked;
  list->setDataGet([&](int built) {
    asked.push_back(built);
    if (asked.size() == 1) list->addData<std::string>({"g", "h", "i", "j"});
  });
  list->fill<std::string>({"a", "b", "c", "d", "e", "f"},
                          [](ScrollItem& cell, const std::string& who) { cell.text("who", who); });
  EXPECT_EQ(asked, (std::vector<int>{0}));
  EXPECT_EQ(list->count(), 10);
  ASSERT_EQ(list->children().size(), 3U);  // the window, the track, the thumb
  const Node& thumb = *list->children().back();
  EXPECT_NEAR(thumb.scale().y, 320.F / 900, 0.001);
  const float half = thumb.size().height * thumb.scale().y / 2;
  EXPECT_NEAR(thumb.position().y, 50 + 320 - half, 0.01);
  while (list->getItemList().size() < 10)
    list->area().setOffset(list->area().offset() + Vec2{0, 90});
  list->area().setOffset({0, 0});
  EXPECT_NEAR(thumb.position().y, 50 + half, 0.01);
  EXPECT_EQ(dynamic_cast<Label&>(list->getItemList().back()->node("who")).text(), "j");
  game->engine.touches.down(0, {150, 90});
  ticks(1);
  save("list_bar");
  EXPECT_FALSE(list->getItemList().back()->node("ground").visible());
  game->engine.touches.up(0, {150, 90});
  ticks(1);
  EXPECT_TRUE(list->getItemList().back()->node("ground").visible());
  list->fill(2, nullptr);
  EXPECT_FALSE(thumb.visible());
}

// Lists refuse what the next answer moves, and take rows of the tables.
static_assert(pointsToHeld<const HeroRecord*> && pointsToHeld<EquipmentRecord*>);
static_assert(!pointsToHeld<const StaticHeroRecord*> && !pointsToHeld<HeroRecord>);

TEST_F(ToolkitTest, AListFilledAnewStandsWhereThePlayerHadIt) {
  for (const bool vertical : {true, false}) {
    const auto list = scene->add<ScrollGridView>(
        listLayout(vertical ? "view_w=200,view_h=300,item_w=190,item_h=90,direction=1"
                            : "view_w=300,view_h=100,item_w=90,item_h=90"));
    list->fill(100, nullptr);
    const auto way = [&] { return list->area().offset() - list->area().smallestOffset(); };
    while (list->getItemList().size() < 60)
      list->area().setOffset(list->area().offset() + (vertical ? Vec2{0, 80} : Vec2{-80, 0}));
    const auto firstShown = [&] {
      for (const auto& cell : list->getItemList())
        if (!cell->isClippedAway({45, 45})) return cell->index;
      return 0;
    };
    const int before = firstShown();
    ASSERT_GT(before, 40);
    list->fill(100, nullptr);
    EXPECT_EQ(firstShown(), before);
    list->fill(20, nullptr);  // fewer than that: it stands at their end
    EXPECT_EQ(way().x, 0);
    EXPECT_EQ(list->getItemList().size(), 20U);
    list->area().showStart();
    EXPECT_EQ(firstShown(), 1);
    list->remove();
  }
}

TEST_F(ToolkitTest, AFingerThatStopsAGlideTapsNothing) {
  const auto list = scene->add<ScrollGridView>(
      listLayout("view_w=200,view_h=300,item_w=190,item_h=90,direction=1"));
  int tapped = 0, pressed = 0;
  list->fill(
      100,
      [&](ScrollItem& cell) {
        cell.addChild(createMenuItem({"UIButton/btn_2.png"}, {40, 40}, [&] { ++pressed; }));
      },
      [&](ScrollItem&, Vec2) { ++tapped; });
  const auto flick = [&] {
    game->engine.touches.down(0, {150, 100});
    for (const float y : {130.F, 180.F, 230.F}) {
      ticks(1);
      game->engine.touches.move(0, {150, y});
    }
    game->engine.touches.up(0, {150, 230});
    ticks(3);
  };
  const auto buttonPlace = [&] {
    for (const auto& cell : list->getItemList())
      if (const Vec2 at = cell->toScreen()({40, 40}); at.y < 300) return at;
    return Vec2{};
  };
  flick();
  tapAt({240, 200});
  flick();
  tapAt(buttonPlace());
  EXPECT_EQ(tapped + pressed, 0);
  tapAt({240, 200});
  tapAt(buttonPlace());
  EXPECT_EQ(tapped, 1);
  EXPECT_EQ(pressed, 1);
}

TEST_F(ToolkitTest, ATappedRowSlidesAwayAndTheRestClosesUp) {
  std::string heard;
  const auto list =
      scene->add<ListView>(listLayout("view_w=200,view_h=270,item_w=190,item_h=90,direction=1"),
                           ListView::Look{.pic = "UICommon/chose_frame.png",
                                          .segmentLen = 10,
                                          .onFocus = [&](ScrollItem& cell, bool on) {
                                            heard += (on ? "+" : "-") + std::to_string(cell.index);
                                          }});
  std::vector<std::string> names;
  for (char name = 'a'; name < 'a' + 26; ++name) names.emplace_back(1, name);
  const auto show = [&] {
    list->fill<std::string>(
        names, [](ScrollItem& cell, const std::string& who) { cell.text("who", who); });
  };
  const auto nameAt = [&](float y) {
    for (const auto& cell : list->getItemList())
      if (cell->toScreen()({0, 0}).y == y) return dynamic_cast<Label&>(cell->node("who")).text();
    return std::string();
  };
  show();
  EXPECT_EQ(list->getItemList().size(), 10U);
  list->setRemoveItemAnimation([] { FAIL(); });  // nothing was tapped
  list->area().setOffset(list->area().offset() + Vec2{0, 180});
  tapAt({250, 180});
  EXPECT_EQ(heard, "+4-4");
  names.erase(names.begin() + 3);
  list->setRemoveItemAnimation(show);
  ticks(15);
  save("list_removal");
  tapAt({250, 100});  // nothing answers meanwhile
  ticks(20);
  EXPECT_EQ(heard, "+4-4");
  EXPECT_EQ(nameAt(230), "c");
  EXPECT_EQ(nameAt(140), "e");
  // At the end the rows above come down.
  list->area().setOffset({0, -1800});
  while (list->getItemList().size() < names.size()) list->area().setOffset({0, 0});
  list->area().setOffset({0, 0});
  tapAt({250, 180});
  names.pop_back();
  list->setRemoveItemAnimation(show);
  ticks(35);
  EXPECT_EQ(nameAt(50), "y");
}

TEST_F(ToolkitTest, PagesTurnByTheWayOfTheSwipe) {
  const auto things = [](int count) {
    PageScrollView::Items items;
    for (int i = 0; i < count; ++i) {
      items.push_back(std::make_shared<Node>());
      items.back()->setSize({360, 180});
    }
    return items;
  };
  Node* tapped = nullptr;
  Vec2 where;
  const auto all = things(6);
  const auto pages = scene->add<PageScrollView>(
      PageScrollView::Look{.size = {720, 180}, .pageSize = {360, 180}, .page = 3}, all,
      [&](Node& item, Vec2 at) {
        tapped = &item;
        where = at;
      });
  EXPECT_EQ(pages->maxPage(), 5);  // two at once
  ticks(8);
  tapAt({100, 90});
  EXPECT_EQ(tapped, all[2].get());
  EXPECT_EQ(where, (Vec2{100, 90}));
  struct Case {
    float by;
    int page;
  };
  for (const Case& swipe : {Case{40, 3}, Case{51, 2}, Case{-361, 4}, Case{-600, 5}, Case{700, 3}}) {
    drag({swipe.by > 0 ? 5.F : 715.F, 90}, {swipe.by, 0});
    EXPECT_EQ(pages->currentPage(), swipe.page) << swipe.by;
  }
  pages->addChildToContentLayerByList(things(2), 4);
  EXPECT_EQ(pages->currentPage(), 1);
}

TEST_F(ToolkitTest, AStripRestsAtWholeCells) {
  std::vector<int> made;
  int tapped = 0;
  const StripScrollView::Arrow arrow{.n = "UIButton/btn_arrow_1.png", .position = {50, 200}};
  const auto strip = scene->add<StripScrollView>(
      StripScrollView::Look{
          .size = {352, 85},
          .pageSize = {88, 80},
          .c = 4,
          .clickFrame = true,
          .leftButtonInfo = arrow,
          .rightButtonInfo =
              StripScrollView::Arrow{.n = "UIButton/btn_arrow_2.png", .position = {650, 200}}},
      [&](Node&, int index) { made.push_back(index); }, [&](Node&, int index) { tapped = index; });
  strip->setPosition({100, 100});
  strip->initScrollView(10, 1);
  EXPECT_EQ(made.size(), 8U);
  struct Case {
    float by;
    int shows;
    int taps;
  };
  for (const Case& way : {Case{5, 1, 2}, Case{8, 1, 0}, Case{-30, 1, 0}, Case{-60, 2, 0},
                          Case{-180, 4, 0}, Case{60, 3, 0}}) {
    tapped = 0;
    drag({200, 140}, {way.by, 0});
    EXPECT_EQ(strip->getShowPos(), way.shows) << way.by;
    EXPECT_EQ(tapped, way.taps) << way.by;
  }
  for (int i = 0; i < 3; ++i) {
    tapAt({650, 200});  // the second tap comes while the page still turns
    ticks(i == 0 ? 1 : 8);
  }
  EXPECT_EQ(strip->getShowPos(), 9);  // the last page has two empty places
  EXPECT_EQ(made.size(), 10U);
  strip->initScrollView(3, 2);
  EXPECT_EQ(strip->getShowPos(), 1);
}

TEST_F(ToolkitTest, OneMessageAtATimeRisesAndFades) {
  const auto toasts = [this] { return scene->children().size(); };
  Tips("一");
  ticks(6);
  Tips("二", {.hold = 1.5});
  ticks(1);
  ASSERT_EQ(toasts(), 1U);
  ticks(12);
  const Node& toast = *scene->children().front();
  EXPECT_EQ(toast.position(), (Vec2{400, 270}));
  ticks(40);
  EXPECT_EQ(toast.opacity(), 255);
  ticks(22);
  EXPECT_EQ(toasts(), 0U);
  ImgTips("UIButton/go.png");
  EXPECT_EQ(toasts(), 1U);
  ticks(29);
  EXPECT_EQ(toasts(), 0U);
}

TEST_F(ToolkitTest, ButtonsAnswerTheFinger) {
  int taps = 0;
  const auto button = createButton({"UIButton/blue_116_36_nor.png", "", ""}, "UIButton/go.png",
                                   {0, 2}, [&] { ++taps; });
  addPressEffect(*button, {.scale = 0.5F});  // has one already
  button->setPosition({300, 200});
  scene->addChild(button);
  game->engine.touches.down(0, {300, 200});
  ticks(1);
  EXPECT_EQ(button->scale().x, 0.8F);
  EXPECT_EQ(button->color(), (Color{200, 200, 200}));
  game->engine.touches.move(0, {500, 200});
  ticks(1);
  EXPECT_EQ(button->scale().x, 1);
  EXPECT_EQ(button->color(), white);
  game->engine.touches.up(0, {500, 200});
  ticks(1);
  EXPECT_EQ(taps, 0);
  tapAt({300, 200});
  EXPECT_EQ(taps, 1);
  EXPECT_FALSE(createUIButton({.pictures = button->pictures()})->label);
}

TEST_F(ToolkitTest, HitTestsTakeThePlaceForTheMiddle) {
  Node node;
  node.setSize({100, 50});
  node.setPosition({200, 100});
  EXPECT_TRUE(isClickSprite(node, {249, 100}));
  EXPECT_FALSE(isClickSprite(node, {250, 100}));
  EXPECT_FALSE(isClickSpriteToScreen(node, {200, 100}));  // without a parent
  EXPECT_TRUE(isInRect(node, {250, 100}, Size{102, 50}));
  node.setScale(0.5F);
  EXPECT_FALSE(isClickSprite(node, {225, 100}));
  EXPECT_FALSE(isInRange({10, 5}, 10, 0, 20, 10));
  EXPECT_TRUE(isInRange({11, 5}, 10, 0, 20, 10));
}

TEST_F(ToolkitTest, CoversAddUp) {
  int taps = 0;
  const auto button =
      createMenuItem({"UIButton/blue_116_36_nor.png", "", ""}, {300, 200}, [&] { ++taps; });
  scene->addChild(button);
  coverTouches(*scene);
  coverTouches(*scene);
  uncoverTouches(*scene);
  tapAt({300, 200});
  EXPECT_EQ(taps, 0);
  uncoverTouches(*scene);
  uncoverTouches(*scene);
  tapAt({300, 200});
  EXPECT_EQ(taps, 1);
}

TEST_F(ToolkitTest, TextsAreAsHighAsTheirRows) {
  const float row = getLabelRowHeight("中", 20, 400);
  EXPECT_EQ(getLabelRowHeight("", 20, 400), 0);
  EXPECT_NEAR(getLabelRowHeight("一\n二\n三", 20, 400), 3 * row, 1);
  EXPECT_NEAR(getLabelRowHeight("一二三四五六七八九十", 20, 110), 2 * row, 1);
  EXPECT_EQ(createLabel()->text(), "0");
  EXPECT_EQ(createLabel("a", {.align = Align::right})->anchor(), (Vec2{1, 0.5F}));
}

TEST_F(ToolkitTest, MusicAndEffectsAreSwitchedApart) {
  EXPECT_FALSE(isNotPlaySound());
  EXPECT_FALSE(isNotPlayEffectSound());
  playFightMusic();
  setNotPlaySound(false);
  EXPECT_EQ(game->engine.audio.music(), "");
  playTowerMusic();
  EXPECT_EQ(game->engine.audio.music(), "");
  remake();  // they outlive the run
  EXPECT_TRUE(isNotPlaySound());
  setNotPlaySound(true);
  EXPECT_EQ(game->engine.audio.music(), "sound/normal_bg.mp3");
  for (const Json& off : {Json(0), Json(2), Json("no")}) {
    ConfigManager::saveLoginInfo("effect_sound", off);
    EXPECT_TRUE(isNotPlayEffectSound()) << off;
  }
}

TEST_F(ToolkitTest, AllSpokenLinesAreThere) {
  std::vector<std::string> told;
  const auto before =
      log::setSink([&](log::Level, std::string_view text) { told.emplace_back(text); });
  preEffect();
  log::setSink(before);
  EXPECT_TRUE(told.empty()) << told.front();
  DataManager::setUserGuideKey(ConfigManager::campaignVoice);
  unLoadEffect();
}

TEST_F(ToolkitTest, MessageBoxesAnswerAndGo) {
  std::vector<int> answers;
  const auto take = [&](int answer) { answers.push_back(answer); };
  const auto tapOn = [&](const MessageBox& box, const char* name) {
    ticks(1);
    tapAt(box.node(name).parent()->toScreen()(box.node(name).position()));
  };
  auto box = DialogPanel::ShowMsg("没有回答");
  EXPECT_FALSE(box->holder("dialog_ok_btn_btn").visible());
  tapOn(*box, "dialog_top_close_btn_btn");
  EXPECT_FALSE(box->parent());
  for (const char* name : {"dialog_ok_btn_btn", "dialog_top_close_btn_btn"}) {
    box = DialogPanel::ShowMsg("是否继续？", {.buttonCount = 2, .callBackFun = take});
    save("message_box");
    tapOn(*box, name);
    EXPECT_FALSE(box->parent());
  }
  EXPECT_EQ(answers, (std::vector<int>{1, 2}));
  // Asked without a callback it still lets the player go on.
  EndGameDialogUIPanel::ShowMsg();
  ticks(1);
  save("quit_box");
  tapAt({581, 361});
  EXPECT_TRUE(scene->children().empty());
  ErrorDialogPanel::ShowMsg();
  ticks(1);
  save("error_box");
  drag({400, 141}, {0, 11});
  EXPECT_FALSE(scene->children().empty());
  tapAt({400, 141});
  EXPECT_TRUE(scene->children().empty());
}

TEST(UtilsTest, NumbersTimesAndNames) {
  EXPECT_EQ(shortNumber(199999), "199999");
  EXPECT_EQ(shortNumber(200000), "20W");
  EXPECT_EQ(shortNumber(1234567, 1000000), "1234567");
  EXPECT_EQ(shortNumber(-500000), "-500000");
  for (const auto& [text, shown] :
       std::vector<std::pair<const char*, const char*>>{{"99999", "99999"},
                                                        {"100000", "10W"},
                                                        {"x1234567", "x123W"},
                                                        {"-1234567", "-123W"},
                                                        {"123456.5", "123456.5"},
                                                        {"1234567 ", "1234567 "},
                                                        {"", ""}})
    EXPECT_EQ(shortCount(text), shown);
  EXPECT_EQ(countdownWithHours(90061000), "25:01:01");
  EXPECT_EQ(countdownWithHours(0), "00:00");
  EXPECT_EQ(countdown(3700000), "01:40");
  EXPECT_EQ(formatTime(3725), "01:02:05");
  using Signs = std::vector<std::string>;
  EXPECT_EQ(splitName(" 云中客 "), (Signs{"云", "中", "客"}));
  EXPECT_EQ(splitDottedName("达·芬·奇·"), (Signs{"达", "·", "芬", "奇"}));
  EXPECT_EQ(splitDottedName("云中·"), (Signs{"云", "中"}));
  EXPECT_EQ(splitDottedName("Bo·云"), (Signs{"B", "o", "·", "云"}));
  EXPECT_EQ(splitDottedName("  "), Signs{});
  EXPECT_EQ(maskedPassword("a中"), "****");
  EXPECT_FLOAT_EQ(angleBetween({1, 1}, {1, 5}), 90);
  EXPECT_EQ(qualityWord(10), "");
  EXPECT_EQ(qualityColor(12), white);
  EXPECT_EQ(qualityFrameIndex(9), 5);
}

}  // namespace
}  // namespace client
