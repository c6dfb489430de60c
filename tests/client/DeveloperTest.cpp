#include <fstream>

#include "ClientTest.h"
#include "client/core/Layout.h"
#include "client/developer/LayoutEditor.h"
#include "client/developer/LayoutWriter.h"
#include "client/developer/MemoryChecker.h"

namespace client {
namespace {

namespace fs = std::filesystem;

class DeveloperTest : public ClientTest {
 protected:
  std::shared_ptr<LayoutEditor> edit(const std::string& uiName) {
    auto editor = std::make_shared<LayoutEditor>(uiName, folder / "sources");
    game->engine.scenes.run(editor);
    ticks(2);
    return editor;
  }
  fs::path copyOf(const std::string& uiName) {
    const fs::path copy = folder / "sources" / layoutFile(uiName);
    fs::create_directories(copy.parent_path());
    fs::copy_file(shippedRoot() / "scripts" / layoutFile(uiName), copy);
    return copy;
  }
};

TEST_F(DeveloperTest, EveryLayoutIsWrittenAsItWasRead) {
  int layouts = 0;
  for (const auto& entry : fs::recursive_directory_iterator(shippedRoot() / "scripts")) {
    if (entry.path().extension() != ".layout") continue;
    ++layouts;
    const auto layout =
        engine::LiteralModule::parse(*engine::readWholeFile(entry.path()), entry.path().string());
    std::vector<Vec2> places;
    for (std::size_t block = 0; block < std::min<std::size_t>(2, layout.results.size()); ++block)
      for (const auto& row : layout.results.at(block).fields())
        places.push_back({static_cast<float>(row.value["offset"]["x"].number()),
                          static_cast<float>(row.value["offset"]["y"].number())});
    const auto again = engine::LiteralModule::parse(writeLayout(layout, places), "written");
    ASSERT_GE(again.results.size(), layout.results.size()) << entry.path();
    EXPECT_EQ(again.name, layout.name);
    for (std::size_t block = 0; block < layout.results.size(); ++block) {
      Json before = layout.results[block].toJson();
      if (block < 2)
        for (Json& row : before)
          if (!row.contains("offset")) row["offset"] = {{"x", 0}, {"y", 0}};
      EXPECT_EQ(again.results[block].toJson(), before) << entry.path();
    }
  }
  EXPECT_GT(layouts, 20);
}

TEST_F(DeveloperTest, OnlyBlocksThatAreThereAreYielded) {
  const auto written = [](const std::string& blocks) {
    return writeLayout(engine::LiteralModule::parse(
                           "function XPanelData()\n local spriteList={}\n local txtList={}\n" +
                               blocks + "\n return spriteList,txtList,scroll_info,batch_info\nend",
                           "x"),
                       {});
  };
  EXPECT_TRUE(written("").ends_with("return spriteList,txtList\nend"));
  EXPECT_TRUE(written("local scroll_info={x=1}").ends_with("txtList,scroll_info\nend"));
  EXPECT_TRUE(written("local batch_info={plist=''}").ends_with(",scroll_info,batch_info\nend"));
}

TEST_F(DeveloperTest, MovesWhatIsTouchedAndSavesIt) {
  const fs::path file = copyOf("warn.WarnUI");
  const auto row = [&file](const std::string& name) {
    const PanelData panel = PanelData::parse(*engine::readWholeFile(file), "saved");
    for (const SpriteRow& sprite : panel.sprites)
      if (sprite.name == name) return sprite.offset;
    return Vec2{};
  };
  const Vec2 before = row("sure");
  edit("warn.WarnUI");
  save("editor");
  const Vec2 at = Vec2{400, 240} + before;
  game->engine.touches.down(0, at);
  ticks(1);
  game->engine.touches.move(0, at + Vec2{-20.5F, 12});
  ticks(1);
  game->engine.touches.up(0, at + Vec2{-20.5F, 12});
  ticks(1);
  tapAt({170, 420});  // one to the right
  tapAt({740, 450});  // save
  EXPECT_EQ(row("sure").x, std::floor(before.x - 19.5F));
  EXPECT_EQ(row("sure").y, before.y + 12);
}

TEST(MemoryChecker, SaysSizes) {
  EXPECT_EQ(MemoryChecker::sizeText(1023.2), "1024k");
  EXPECT_EQ(MemoryChecker::sizeText(2048), "2048k(2.00M)");
}

}  // namespace
}  // namespace client
