#include "EngineTest.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Layers.h"

namespace engine {

using NodeTest = EngineTest;

TEST_F(NodeTest, PlacesAndMirrors) {
  const auto box = scene->add<Node>();
  box->setSize({100, 50});
  box->setAnchor({0.5F, 0.5F});
  box->setPosition({200, 100});
  EXPECT_EQ(box->toScreen()({0, 0}), (Vec2{150, 75}));
  box->setFlippedX(true);
  EXPECT_EQ(box->toScreen()({0, 0}), (Vec2{250, 75}));
  box->setScale({-1, 1});
  EXPECT_EQ(box->toScreen()({0, 0}), (Vec2{150, 75}));
  const auto turned = scene->add<Node>();
  turned->setRotation(90);
  const Vec2 up = turned->toScreen()({0, 10});
  EXPECT_NEAR(up.x, 10, 1e-4);  // clockwise
  const auto layer = scene->add<Layer>();
  layer->setScale(0.5F);
  EXPECT_EQ(layer->toScreen()({400, 240}), (Vec2{400, 240}));
  EXPECT_EQ(layer->position(), Vec2{});
}

TEST_F(NodeTest, MovedAnchorKeepsThePicture) {
  const auto box = scene->add<Node>();
  box->setSize({100, 50});
  box->setScale(2);
  box->setRotation(30);
  const Vec2 before = box->toScreen()({10, 10});
  box->moveAnchor({1, 0.3F});
  EXPECT_NEAR(box->toScreen()({10, 10}).x, before.x, 1e-3);
  EXPECT_NEAR(box->toScreen()({10, 10}).y, before.y, 1e-3);
}

TEST_F(NodeTest, WhatAWindowCutsAwayTakesNoRoom) {
  Node card;
  const auto window = card.add<ClipRect>(Rect{-50, -50, 100, 100});
  window->put<Node>({-200, -80}, 0)->setSize({400, 160});
  EXPECT_EQ(card.bounds(), window->window());
}

TEST_F(NodeTest, SettingZMakesTheLatestArrival) {
  std::vector<std::shared_ptr<Node>> nodes;
  for (int i = 0; i < 3; ++i) nodes.push_back(scene->add<Node>());
  nodes[0]->setZ(0);
  EXPECT_EQ(scene->children().back(), nodes[0]);
  nodes[1]->setZ(-1);
  EXPECT_EQ(scene->children().front(), nodes[1]);
}

TEST_F(NodeTest, MoveKeepsActionsAndRunsNoHooks) {
  const auto side = scene->add<Node>(), mask = scene->add<Node>(), fighter = side->add<Node>(),
             twin = side->add<Node>();
  const auto hooks = std::make_shared<int>(0);
  fighter->whenEntered([hooks] { ++*hooks; });
  fighter->whenExited([hooks] { ++*hooks; });
  for (const auto& node : {fighter, twin}) node->run(moveBy(1, {30, 0}));
  ticks(10);
  fighter->run(call([&] { fighter->moveTo(*mask); }));
  ticks(5);
  EXPECT_EQ(fighter->parent(), mask.get());
  EXPECT_EQ(fighter->position(), twin->position());
  fighter->moveTo(*side);
  ticks(30);
  EXPECT_EQ(fighter->position(), twin->position());
  EXPECT_EQ(*hooks, 0);
}

TEST_F(NodeTest, NodesMayGoInTheirOwnCallbacks) {
  const auto panel = scene->add<Node>();
  int exits = 0;
  panel->whenExited([&] {
    ++exits;
    panel->removeChildren();
  });
  for (int i = 0; i < 3; ++i)
    panel->add<Node>()->run(sequence({delay(0.1), removeSelf(), call([] { FAIL(); })}));
  panel->run(sequence({delay(0.1), call([&] { panel->remove(); })}));
  ticks(10);
  EXPECT_EQ(exits, 1);
  EXPECT_EQ(panel->children().size(), 0U);
  EXPECT_EQ(engine.motion.count(), 0U);
  EXPECT_THROW(panel->addChild(panel), std::logic_error);
}

TEST_F(NodeTest, ReplacedSceneIsCleanedUpAndAPushedOneRests) {
  const auto node = scene->add<Node>();
  node->run(moveBy(1, {30, 0}));
  engine.scenes.push(std::make_shared<Scene>());
  ticks(10);
  EXPECT_EQ(node->position().x, 0);
  engine.scenes.pop();
  ticks(30);
  EXPECT_FLOAT_EQ(node->position().x, 30);
  engine.scenes.replace(std::make_shared<Scene>());
  EXPECT_EQ(node->parent(), nullptr);
}

}  // namespace engine
