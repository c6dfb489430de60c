#include <chrono>
#include <thread>

#include "tests/engine/DrawnTest.h"

namespace engine {
namespace {

class PicturesTest : public DrawnTest {
 protected:
  PicturesTest() {
    window();  // without a driver no picture is read
    save("icon.png", plain(10, 10, green));
    engine.pictures.setDefaultIcon("icon.png");
  }
  Pictures& pictures = engine.pictures;
};

TEST_F(PicturesTest, AMissingPictureIsTheIconAndIsListedOnce) {
  for (int i = 0; i < 2; ++i) {
    const Sprite sprite("no/such.png");
    EXPECT_EQ(sprite.size(), (Size{10, 10}));
  }
  EXPECT_EQ(pictures.missing(), std::vector<std::string>{"no/such.png"});
  EXPECT_FALSE(pictures.exists("no/such.png"));
}

TEST_F(PicturesTest, OneFileIsOneTextureAndTheUpdatedCopyWins) {
  Files updated(folder / "own");
  updated.addSearchPath(folder / "update");
  updated.addSearchPath(folder);
  save("update/a.png", plain(6, 6, red));
  save("a.png", plain(4, 4, blue));
  Pictures found(updated, engine.mail, engine.worker);
  EXPECT_EQ(found.find("a.png").size, (Size{6, 6}));
  EXPECT_EQ(found.find("a.png").texture, found.find("res/a.png").texture);
  EXPECT_EQ(found.usage().textures, 1);
  EXPECT_FALSE(found.exists("../a.png"));
}

TEST_F(PicturesTest, DamagedPicturesShowTheIcon) {
  save("good.png", halves(60, 60, red, blue));
  const std::string whole = *readWholeFile(folder / "good.png");
  write("short.png", whole.substr(0, whole.size() / 2));
  write("noise.png", "noise");
  write("empty.png", "");
  scene->add<Sprite>("short.png")->setPosition({100, 100});
  scene->add<Sprite>("noise.png")->setPosition({200, 100});
  scene->add<Sprite>("empty.png")->setPosition({300, 100});
  draw();
  EXPECT_EQ(row(100, {80, 100, 120, 200, 300}), "ggggg")
      << "in the room that the picture would take";
}

TEST_F(PicturesTest, TwoPixelsCanMakeAPoint) {
  // Columns of red and blue, each half a point wide.
  Pixels columns = plain(40, 20, red);
  for (std::size_t i = 4; i < columns.data.size(); i += 8)
    std::swap(columns.data[i], columns.data[i + 2]);
  const auto sprite = scene->add<Sprite>(saveFine("fine.png", columns));
  sprite->setAnchor({0, 0});
  EXPECT_EQ(sprite->size(), (Size{20, 10}));
  draw();
  EXPECT_EQ(ink(), (Rect{0, 0, 20, 10}));
  EXPECT_EQ(at(5, 5), (Color{128, 0, 128})) << "the mean of what lies in the point";
  EXPECT_EQ(pictures.usage().bytes, 20 * 10 * 4);
  sprite->cut({10, 0, 10, 10});
  draw();
  EXPECT_EQ(ink(), (Rect{0, 0, 10, 10}));

  // On a larger window, whose lower left corner we see.
  engine.draw(window().renderer(), {1600, 960});
  screen = window().renderer().readBack();
  const auto* last = &screen.data[(960 - 1) * 1600 * 4];
  EXPECT_EQ((Color{last[0], last[1], last[2]}), red);
  EXPECT_EQ((Color{last[4], last[5], last[6]}), blue);
  EXPECT_EQ(pictures.usage().bytes, 40 * 20 * 4);
}

TEST_F(PicturesTest, TrimmedFramesKeepTheirFullSize) {
  save("sheet.png", halves(20, 10, red, blue));
  write("sheet.plist", R"({"texture": "sheet.png", "frames": {
    "left": {"rect": [0, 0, 10, 10], "trim": [30, 20], "size": [60, 40]},
    "right": {"rect": [10, 0, 10, 10]},
    "outside": {"rect": [15, 0, 10, 10]}}})");
  ASSERT_TRUE(pictures.addAtlas("sheet.plist"));
  const auto sprite = scene->add<Sprite>("left");
  sprite->setAnchor({0, 0});
  EXPECT_EQ(sprite->size(), (Size{60, 40}));
  draw();
  EXPECT_EQ(row(25, {25, 35, 45}), ".r.");
  EXPECT_EQ(row(15, {35}), ".");

  // From the upper left corner of the full picture, each time anew.
  sprite->cut({0, 0, 35, 15});
  EXPECT_EQ(sprite->size(), (Size{35, 15}));
  draw();
  EXPECT_EQ(row(3, {25, 32, 37}), ".r.");
  sprite->cut({30, 10, 10, 10});
  draw();
  EXPECT_EQ(row(5, {5, 15}), "r.");

  EXPECT_FALSE(pictures.exists("outside"));
  ASSERT_TRUE(pictures.addAtlas("sheet.plist"));
  pictures.removeAtlas("sheet.plist");
  EXPECT_TRUE(pictures.exists("right")) << "added twice, removed once";
  pictures.removeAtlas("sheet.plist");
  EXPECT_FALSE(pictures.exists("right"));
  draw();
  EXPECT_EQ(row(5, {5}), "r") << "who shows a frame keeps it";
}

TEST_F(PicturesTest, AnAtlasCoversTheFramesOfAnEarlierOneOnlyWhileItIsThere) {
  save("sheet.png", plain(20, 10, red));
  write("town.plist", R"({"texture": "sheet.png", "frames": {"door": {"rect": [0, 0, 4, 4]}}})");
  write("feast.plist", R"({"texture": "sheet.png", "frames": {"door": {"rect": [0, 0, 8, 8]}}})");
  ASSERT_TRUE(pictures.addAtlas("town.plist"));
  ASSERT_TRUE(pictures.addAtlas("feast.plist"));
  EXPECT_EQ(pictures.find("door").size, (Size{8, 8}));
  pictures.removeAtlas("feast.plist");
  EXPECT_EQ(pictures.find("door").size, (Size{4, 4}));
}

TEST_F(PicturesTest, PurgingSparesWhatSomeoneUses) {
  engine.worker.workAtOnce();
  for (const char* name : {"shown.png", "held.png", "played.png", "unused.png"}) {
    save(name, plain(8, 8, red));
    pictures.loadInBackground(name, [](bool) {});
  }
  ticks(1);
  const auto sprite = scene->add<Sprite>("shown.png");
  const Frame held = pictures.find("held.png");
  pictures.animation("run", {"played.png", "missing.png"});
  ASSERT_EQ(pictures.usage().textures, 4);
  pictures.purgeUnused();
  EXPECT_EQ(pictures.usage().textures, 4) << "not before the tick ends";
  // The next panel is built while the old one closes.
  sprite->remove();
  scene->add<Sprite>("unused.png");
  ticks(1);
  EXPECT_EQ(pictures.usage().textures, 4);
  pictures.removeAnimation("run");
  pictures.purgeUnused();
  ticks(1);
  EXPECT_EQ(pictures.usage().textures, 3) << "the test still holds the removed sprite";
}

TEST_F(PicturesTest, FiftyRoundsLeaveNothingBehind) {
  Pictures::Usage first;
  for (int round = 0; round < 50; ++round) {
    for (int i = 0; i < 20; ++i) {
      const auto name = "p" + std::to_string(i) + ".png";
      if (round == 0) save(name, plain(30 + i, 50 - i, red));
      scene->add<Sprite>(name);
    }
    draw();
    scene->removeChildren();
    pictures.purgeUnused();
    ticks(1);
    if (round == 0) first = pictures.usage();
  }
  EXPECT_EQ(pictures.usage().textures, first.textures);
  EXPECT_EQ(pictures.usage().bytes, first.bytes);
}

TEST_F(PicturesTest, ABackgroundLoadAlwaysCallsBack) {
  save("good.png", plain(8, 8, red));
  write("noise.png", "noise");
  for (const bool atOnce : {true, false}) {
    engine.worker.workAtOnce(atOnce);
    std::string heard;
    for (const char* name : {"good.png", "noise.png", "missing.png", "good.png"})
      pictures.loadInBackground(name, [&](bool fine) { heard += fine ? '+' : '-'; });
    EXPECT_EQ(heard, "") << "never inside the call";
    ticks(1);
    for (int i = 0; !atOnce && heard.size() < 4 && i < 5000; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      ticks(1);
    }
    EXPECT_EQ(heard.size(), 4);
    EXPECT_EQ(std::count(heard.begin(), heard.end(), '+'), 2) << heard;
  }
}

TEST(PagePackerTest, RoomThatIsGivenBackCanBeTakenAgain) {
  PagePacker packer(256);
  std::vector<PagePacker::Place> places;
  Random random(7);
  for (int round = 0; round < 2000; ++round) {
    if (const auto place = packer.take(random.whole(1, 60), random.whole(1, 60))) {
      for (const auto& other : places) {
        const bool apart =
            place->x + place->width <= other.x || other.x + other.width <= place->x ||
            place->y + place->height <= other.y || other.y + other.height <= place->y;
        ASSERT_TRUE(apart);
      }
      places.push_back(*place);
    } else {
      std::swap(places[random.whole(0, static_cast<int>(places.size()) - 1)], places.back());
      packer.giveBack(places.back());
      places.pop_back();
    }
  }
  for (const auto& place : places) packer.giveBack(place);
  EXPECT_TRUE(packer.empty());
  EXPECT_TRUE(packer.take(256, 256));
}

}  // namespace
}  // namespace engine
