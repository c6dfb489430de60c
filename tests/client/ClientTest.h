#pragma once

#include <gtest/gtest.h>

#include "client/components/UIPanel.h"
#include "client/store/PlayerState.h"
#include "gallery/Stage.h"
#include "tests/Shipped.h"

namespace client {

// A test on the stage: taps controls by name, looks at the store, at what was sent, and at the
// picture.
class ClientTest : public testing::Test, protected gallery::Stage {
 protected:
  explicit ClientTest(Platform on = Platform::desktop) : Stage(shippedRoot(), on) {}

  void enterTown() { ASSERT_TRUE(Stage::enterTown()); }
  // The store holds what the server knows of the player and of all that is his.
  void expectSameAsServer(const std::string& when = "") {
    const testserver::Player& player = server.player("@d1");
    EXPECT_EQ(writeRecord(DataManager::getHeroList()), writeRecord(player.heroes)) << when;
    EXPECT_EQ(writeRecord(DataManager::getEquipmentList()), writeRecord(player.equipment)) << when;
    EXPECT_EQ(writeRecord(DataManager::getUserInfo()), writeRecord(player.user)) << when;
    auto& tables = StaticDataManager::tables();
    const auto compare = [&](ItemType type, int id, int held, const std::string& name) {
      EXPECT_EQ(held, player.count(type, id)) << when << ": " << name;
    };
    for (const auto& tool : tables.tools.rows())
      if (tool.type >= ItemType::material)
        compare(tool.type, tool.toolId.value, DataManager::getToolNum(tool.toolId.value),
                tool.name);
    for (const auto& fragment : tables.fragments.rows())
      compare(ItemType::fragment, fragment.fragmentId,
              DataManager::getFragmentNum(fragment.fragmentId), fragment.name);
    for (const auto& gem : tables.stones.rows())
      compare(ItemType::gem, gem.stoneId.value, DataManager::getStoneNum(gem.stoneId), gem.name);
  }
  // One finger, down to up; then until what it moved has come to rest.
  void drag(Vec2 from, Vec2 by) {
    game->engine.touches.down(0, from);
    ticks(1);
    for (int step = 1; step <= 4; ++step) {
      game->engine.touches.move(0, from + by * (static_cast<float>(step) / 4));
      ticks(1);
    }
    game->engine.touches.up(0, from + by);
    ticks(12);
  }
  // The server does what is asked, but the line is cut before it says so. Then the way back.
  void cutDuring(const std::function<void()>& ask) {
    link.holdAnswers = true;
    ask();
    ticks(2);
    link.drop();
    link.holdAnswers = false;
    ticks(3);
    tap("sure_btn");
    ticks(60);
  }
  void save(const std::string& name) {  // a picture of the screen, in build/<preset>/pictures
    EXPECT_TRUE(savePicture(shippedRoot().parent_path() / "pictures" / (name + ".png")));
  }
};

}  // namespace client
