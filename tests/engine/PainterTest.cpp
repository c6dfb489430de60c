#include "engine/controls/ScrollArea.h"
#include "tests/engine/DrawnTest.h"

namespace engine {
namespace {

class PainterTest : public DrawnTest {};

TEST_F(PainterTest, RectangleClipsFollowTheirNode) {
  const auto holder = scene->add<Node>();
  holder->setPosition({100, 100});
  const auto clip = holder->add<ClipRect>(Rect{0, 0, 100, 100});
  clip->add<ColorLayer>(red);
  const auto inner = clip->add<ClipRect>(Rect{50, 0, 100, 100});
  inner->add<ColorLayer>(green);

  struct Case {
    const char* what;
    float scale, rotation;
    std::string expected;  // at x 90, 110, 160, 210 and 260 on height 110
  };
  for (const Case& one :
       {Case{"upright", 1, 0, ".rg.."}, Case{"twice as large", 2, 0, ".rrgg"},
        Case{"squeezed to nothing", 0, 0, "....."}, Case{"turned away", 1, 180, "....."},
        Case{"upright again", 1, 360, ".rg.."}}) {
    SCOPED_TRACE(one.what);
    holder->setScale(one.scale);
    holder->setRotation(one.rotation);
    draw();
    EXPECT_EQ(row(110, {90, 110, 160, 210, 260}), one.expected);
  }
  // On its corner, the square is a diamond above (100,100).
  holder->setRotation(-45);
  holder->setScale(1);
  inner->setVisible(false);
  draw();
  EXPECT_EQ(row(170, {20, 40, 100, 160, 180}), ".rrr.") << "widest at height 170";
  EXPECT_EQ(row(110, {80, 100, 120}), ".r.");
}

TEST_F(PainterTest, PictureClipsShowWhereTheirPictureIsNotClear) {
  const auto mask = save("mask.png", halves(40, 40, {0, 0, 0, 0}, {9, 9, 9, 255}));
  const auto list = scene->add<ClipRect>(Rect{0, 0, 110, 480});
  const auto clip = list->add<ClipPicture>(mask);
  clip->setPosition({100, 100});
  clip->add<ColorLayer>(red)->setPosition({-400, -240});
  scene->add<ColorLayer>(blue, Size{20, 20})->setPosition({300, 100});

  draw();
  EXPECT_EQ(row(110, {90, 105, 115, 130, 310}), ".r..b") << "cut by the list, and others are not";
  list->setWindow({0, 0, 800, 480});
  clip->setScale(2);
  draw();
  EXPECT_EQ(row(110, {70, 90, 105, 135, 145}), "..rr.");
  clip->setScale(0);
  draw();
  EXPECT_EQ(row(110, {90, 100, 105}), "...");
}

// A dialog with a list of cards that grows from nothing.
TEST_F(PainterTest, EveryClipFitsWhileADialogPopsIn) {
  const auto mask = save("mask.png", plain(40, 40, white));
  const auto dialog = scene->add<Node>();
  dialog->setPosition({400, 240});
  const auto list = dialog->add<ScrollArea>(Size{100, 100}, ScrollArea::Axis::vertical);
  list->setPosition({-50, -50});
  list->setContentSize({100, 200});
  const auto card = list->content().add<ClipPicture>(mask);
  card->setPosition({50, 100});  // its upper half is seen when the list stands at its top
  card->add<ColorLayer>(red)->setPosition({-400, -240});
  list->showStart();
  dialog->setScale(0);
  dialog->run(scaleTo(0.2, 1));
  draw();
  EXPECT_EQ(ink(), Rect{});
  ticks(3);
  draw();
  EXPECT_EQ(ink(), (Rect{390, 215, 20, 10})) << "half as large, half scrolled out";
  ticks(3);
  draw();
  EXPECT_EQ(ink(), (Rect{380, 190, 40, 20}));
}

TEST_F(PainterTest, AListFadesOutWhereACellIsCut) {
  const auto list = scene->add<ScrollArea>(Size{100, 120}, ScrollArea::Axis::vertical);
  list->setContentSize({100, 180});
  for (const float y : {0.F, 60.F, 120.F})
    list->content().put<ColorLayer>({0, y}, 0, white, Size{100, 60});
  const auto seen = [&](float height) {
    draw();
    return int{at(50, height).r};
  };
  list->showStart();
  EXPECT_EQ(seen(1), 255) << "two cells are whole, though a third one follows";
  list->setOffset({0, -30});
  EXPECT_NEAR(seen(10), 128, 10);
  EXPECT_EQ(seen(60), 255);
  EXPECT_NEAR(seen(110), 128, 10);
  list->setOffset({0, -4});
  EXPECT_EQ(seen(10), 255) << "a cell of which four points are missing";
  EXPECT_EQ(seen(110), 255) << "and one of which no more are seen";
  list->setOffset({0, -30});
  list->setFading(false);
  EXPECT_EQ(seen(119), 255);

  const auto narrow =
      scene->put<ScrollArea>({200, 0}, 0, Size{100, 30}, ScrollArea::Axis::vertical);
  narrow->setOffset({0, -100});
  narrow->content().put<ColorLayer>({}, 0, white, Size{100, 200});
  draw();
  EXPECT_NEAR(int{at(250, 15).r}, 135, 15) << "both ends fade, as far as its middle";
}

TEST_F(PainterTest, ClipsCutTouchesToo) {
  // The same mask, and one with two pixels a point.
  for (const std::string& mask : {save("mask.png", halves(40, 40, {0, 0, 0, 0}, white)),
                                  saveFine("fine.png", halves(80, 80, {0, 0, 0, 0}, white))}) {
    SCOPED_TRACE(mask);
    const auto clip = scene->add<ClipPicture>(mask);
    clip->setPosition({100, 100});
    std::string heard;
    receiver(*clip, {-50, -50, 100, 100}, TouchRole::takes, heard, 'a');
    for (const float x : {70.F, 90.F, 130.F}) tap({x, 100});
    EXPECT_EQ(heard, "") << "where the picture is clear, and outside of it";
    tap({110, 100});
    EXPECT_EQ(heard, "abae");
    clip->remove();
  }
}

TEST_F(PainterTest, OpacityAndColourGoDownWhereTheyArePassedOn) {
  const auto top = scene->add<Node>();
  const auto middle = top->add<Node>();
  middle->add<ColorLayer>(white);
  const auto seen = [&](int opacity, bool topPasses, bool middlePasses) {
    top->setOpacity(opacity);
    top->setPassesLookOn(topPasses);
    middle->setPassesLookOn(middlePasses);
    draw();
    return int{at(10, 10).r};
  };
  EXPECT_EQ(seen(0, false, false), 255) << "rows stay on a layer of alpha 0";
  EXPECT_EQ(seen(0, true, false), 0) << "however deep";
  EXPECT_NEAR(seen(128, true, true), 128, 1) << "counted once";
  top->setOpacity(255);
  top->setColor(red);
  draw();
  EXPECT_EQ(at(10, 10), red);
}

TEST_F(PainterTest, SpritesChangeTheirLook) {
  const auto sprite = scene->add<Sprite>(save("two.png", halves(2, 2, red, blue)));
  sprite->setPosition({100, 100});
  sprite->setScale(50);
  draw();
  EXPECT_EQ(row(100, {60, 140}), "rb");
  EXPECT_EQ(row(100, {98}), "?") << "smooth";
  sprite->setSampling(Sampling::nearest);
  draw();
  EXPECT_EQ(row(100, {60, 98, 102, 140}), "rrbb");
  sprite->setFlippedX(true);
  draw();
  EXPECT_EQ(row(100, {60, 140}), "br");
  sprite->setGrey(true);
  draw();
  const Color grey = at(140, 100);
  EXPECT_EQ(grey.r, grey.g);
  EXPECT_EQ(grey.r, grey.b);
  EXPECT_GT(grey.r, 50);
}

TEST_F(PainterTest, NineSlicesOfAnySize) {
  const auto name = save("frame.png", halves(30, 30, red, blue));
  const auto slice = scene->add<NineSlice>(name, Size{300, 60}, Rect{10, 10, 4, 10});
  slice->setPosition({400, 240});
  draw();
  EXPECT_EQ(row(240, {249, 251, 530, 537, 549, 551}), ".rrbb.") << "the caps keep their size";
  for (const Size size : {Size{8, 8}, Size{0, 30}, Size{30, 0}, Size{}}) {
    slice->setSize(size);
    draw();
    EXPECT_EQ(at(398, 240), (size == Size{8, 8} ? red : black)) << size.width << " " << size.height;
  }
}

TEST_F(PainterTest, OnePictureMasksAnotherOnASnapshot) {
  const auto shot = scene->add<Snapshot>(Size{40, 40});
  shot->setPosition({100, 100});
  const auto mask = shot->add<Sprite>(save("mask.png", halves(40, 40, {0, 0, 0, 0}, green)));
  const auto picture = shot->add<Sprite>(save("picture.png", plain(40, 40, red)));
  mask->setBlend(Blend::replace);
  picture->setBlend(Blend::inside);
  for (const auto& sprite : {mask, picture}) sprite->setPosition({20, 20});
  draw();
  EXPECT_EQ(row(120, {95, 110, 130, 145}), "..r.");
  picture->setVisible(false);
  draw();
  EXPECT_EQ(row(120, {130}), "r") << "kept until told otherwise";
  shot->refresh();
  draw();
  EXPECT_EQ(row(120, {130}), "g");
}

TEST_F(PainterTest, ASnapshotStandsUpright) {
  const auto shot = scene->add<Snapshot>(Size{40, 40});
  shot->add<ColorLayer>(red, Size{40, 10});
  draw();
  EXPECT_EQ(at(20, 5), red);
  EXPECT_EQ(at(20, 35), black);
}

TEST_F(PainterTest, SlantedLines) {
  scene->add<Line>(Vec2{100, 100}, Vec2{200, 200}, 6.F, green);
  draw();
  EXPECT_EQ(at(150, 150), green);
  EXPECT_EQ(at(160, 140), black);
}

}  // namespace
}  // namespace engine
