#include "tests/Shipped.h"
#include "tests/engine/DrawnTest.h"

namespace engine {
namespace {

class LabelTest : public DrawnTest {
 protected:
  LabelTest() {
    files.addSearchPath(shippedRoot() / "res");
    engine.fonts.setDefault("FZPangWa-M18S.ttf");
  }
  Rect drawnInk() {
    draw();
    return ink();
  }
};

TEST_F(LabelTest, BreaksAndMeasures) {
  const float line = Label("国", {}).size().height;
  struct Case {
    std::string text;
    Size box;
    int lines;
    Size size;
  };
  for (const Case& one : {
           Case{"一二三四五", {}, 1, {100, line}}, Case{"一二三\n四五", {}, 2, {60, 2 * line}},
           Case{"一二三四五", {45, 0}, 3, {45, 3 * line}},         // between any two characters
           Case{"一二三四五", {45, 2 * line}, 3, {45, 2 * line}},  // what fits is drawn
           Case{"一二三四五", {45, 1}, 3, {45, 1}},                // one line at least
           Case{"一二，三四", {50, 0}, 3, {50, 3 * line}},         // no mark opens a line
           Case{"一二20个三四", {66, 0}, 3, {66, 3 * line}},       // 20个 stays whole
           Case{"", {}, 1, {0, line}},
           Case{"一", {5, 0}, 1, {5, line}},  // too narrow for a single one
       }) {
    SCOPED_TRACE(one.text);
    const Label label(one.text, {.box = one.box});
    EXPECT_EQ(label.lineCount(), one.lines);
    EXPECT_EQ(label.size(), one.size);
    EXPECT_EQ(engine.fonts.measure(one.text, {.box = one.box}), one.size);
  }
  const float blank = Label(" ").size().width, letter = Label("a").size().width;
  EXPECT_GT(blank, 0);
  EXPECT_EQ(Label("  a  a").size().width, 4 * blank + 2 * letter) << "blanks are kept";
  EXPECT_EQ(Label("aaa aaa", {.box = {4 * letter + blank, 0}}).lineCount(), 2)
      << "words stay whole";
  const Label tight(" aa", {.box = {blank + letter, 0}});
  EXPECT_EQ(tight.lineCount(), 3) << "a word that has moved to the next line may need another";
  EXPECT_FALSE(tight.overflows());
}

TEST_F(LabelTest, InkLiesInTheBoxWhereItIsAligned) {
  const auto label = scene->add<Label>(
      "国国", TextStyle{.align = Align::left, .valign = VerticalAlign::top, .box = {200, 100}});
  label->setPosition({400, 240});
  const Rect upperLeft = drawnInk();
  EXPECT_NEAR(upperLeft.x, 300, 3);
  EXPECT_NEAR(upperLeft.top(), 290, 6);
  label->setStyle({.align = Align::right, .valign = VerticalAlign::bottom, .box = {200, 100}});
  const Rect lowerRight = drawnInk();
  EXPECT_NEAR(lowerRight.right(), 500, 3);
  EXPECT_NEAR(lowerRight.y, 190, 6);

  label->setStyle({});
  const Rect bare = drawnInk();
  const Size size = label->size();
  label->setStyle({.outline = red});
  const Rect outlined = drawnInk();
  EXPECT_EQ(label->size(), size) << "the outline is no part of the size";
  EXPECT_NEAR(outlined.width, bare.width + 2, 1);
  EXPECT_NEAR(outlined.height, bare.height + 2, 1);
}

TEST_F(LabelTest, TheSameSizeInEveryWindow) {
  const std::string text = "Attack +12 国王, 三 fights a day";
  const Size before = Label(text).size();
  const auto label = scene->add<Label>(text);
  engine.fonts.setPixelsPerPoint(2.7F);
  EXPECT_EQ(Label(text).size(), before);
  label->setPosition({400, 240});
  const Rect seen = drawnInk();
  EXPECT_NEAR(seen.width, before.width, 4);
}

TEST_F(LabelTest, BrokenTextAndLackingFontsDoNoHarm) {
  const auto label = scene->add<Label>(std::string("a\xff\xe4\xbd", 4));
  EXPECT_GT(label->size().width, 0);
  write("noise.ttf", "noise");
  for (const char* font : {"noise.ttf", "missing.ttf"})
    EXPECT_EQ(Label("国", {.font = font}).size(), Label("国").size()) << "the default one";
  engine.fonts.setDefault("gone.ttf");
  EXPECT_EQ(Label("国国", {.font = "also missing.ttf", .box = {20, 60}}).lineCount(), 1);
  draw();
}

TEST_F(LabelTest, BitmapLabelsAreAnchoredByTheirAlignment) {
  save("digits.png", halves(20, 10, white, white));
  write("digits.fnt", R"({"texture": "digits.png", "lineHeight": 12, "glyphs": {
    "1": {"rect": [0, 0, 10, 10], "offset": [0, 1], "advance": 10},
    "2": {"rect": [10, 0, 10, 10], "offset": [0, 1], "advance": 11},
    "3": {"rect": [15, 0, 10, 10], "advance": 11}}})");
  const auto label = scene->add<BitmapLabel>("12x3", "digits.fnt", Align::right);
  EXPECT_EQ(label->size(), (Size{21, 12})) << "what the font lacks takes no room";
  EXPECT_EQ(engine.fonts.missing(),
            (std::vector<std::string>{"digits.fnt: '3'", "digits.fnt: 'x'"}));
  label->setPosition({400, 240});
  label->setColor(red);
  const Rect seen = drawnInk();
  EXPECT_EQ(seen, (Rect{379, 235, 20, 10}));
  EXPECT_EQ(at(385, 240), red);
  for (const char* text : {"", "noise", R"({"texture": "digits.png", "glyphs": 3})"}) {
    write("bad.fnt", text);
    scene->add<BitmapLabel>("12", "bad.fnt");
    draw();
  }
}

TEST_F(LabelTest, RichTextGrowsRowByRow) {
  save("smile.png", plain(30, 30, green));
  const auto chat = scene->add<RichText>(100.F, 0.F);
  chat->setPosition({100, 400});
  const float line = Label("国").size().height;
  EXPECT_EQ(chat->addRow({{.text = "一二三", .color = red}, {.text = "四五六"}}), 2 * line);
  EXPECT_EQ(chat->addRow({{.picture = "smile.png"}, {.text = "<b>"}}), 30) << "never markup";
  EXPECT_EQ(chat->height(), 2 * line + 30);
  const Rect seen = drawnInk();
  EXPECT_LE(seen.top(), 400);
  EXPECT_GE(seen.y, 400 - chat->height());
  EXPECT_EQ(at(115, 400 - 2 * line - 15), green);
  chat->dropRows(1);
  EXPECT_EQ(chat->height(), 30);
  draw();
  EXPECT_EQ(at(115, 385), green) << "rows move up";
  EXPECT_EQ(chat->addRow({{.text = "aaaa bbbbbbbbb", .size = 20}}), 2 * line) << "words stay whole";
}

}  // namespace
}  // namespace engine
