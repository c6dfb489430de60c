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
    const std::string text = *engine::readWholeFile(entry.path());
    const auto layout = engine::LiteralModule::parse(text, entry.path().string());
    std::vector<Vec2> places;
    for (std::size_t block = 0; block < std::min<std::size_t>(2, layout.results.size()); ++block)
      for (const auto& row : layout.results.at(block).fields())
        places.push_back({static_cast<float>(row.value["offset"]["x"].number()),
                          static_cast<float>(row.value["offset"]["y"].number())});
    EXPECT_EQ(writeLayout(text, layout, places), text) << entry.path();
  }
  EXPECT_GT(layouts, 20);
}

TEST_F(DeveloperTest, OnlyTheNumbersOfWhatWasMovedChange) {
  const std::string text = R"(function XPanelData()
	local txtList={
		{name='a',offset={x=1,y=2}},  -- the title
		{name='b',size=20},
	}
	local spriteList={
		{name='c',offset={x=-240+36 ,y=7},note='{x=1}'},
		{name='d',offset={x=3}},
	}
	return spriteList,txtList
end
)";
  EXPECT_EQ(writeLayout(text, engine::LiteralModule::parse(text, "x"),
                        {{10, 7}, {3, 4}, {1, 9.5F}, {5, 6}}),
            R"(function XPanelData()
	local txtList={
		{name='a',offset={x=1,y=9}},  -- the title
		{offset={x=5,y=6},name='b',size=20},
	}
	local spriteList={
		{name='c',offset={x=10 ,y=7},note='{x=1}'},
		{name='d',offset={x=3,y=4}},
	}
	return spriteList,txtList
end
)");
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
