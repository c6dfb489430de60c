#include "ClientTest.h"
#include "client/core/PicturesAndTexts.h"
#include "client/layer/Entrances.h"
#include "client/motion/ActionHelper.h"
#include "client/motion/ActionSprite.h"
#include "client/spare/DrawingLine.h"
#include "client/spare/SequenceFramePlayer.h"

namespace client {
namespace {

class MotionTest : public ClientTest {
 protected:
  MotionTest() {
    scene = std::make_shared<Scene>();
    game->engine.scenes.run(scene);
  }
  std::shared_ptr<Scene> scene;
};

// Screens rely on where these end, and when.
TEST_F(MotionTest, EndWhereScreensExpectThem) {
  constexpr Vec2 start{100, 100};
  const struct {
    const char* tag;
    double seconds;
    Vec2 by;
    float scaleBefore, scale;
  } cases[] = {
      {"UI_PopBig_Action", 0.2, {}, 0, 1},
      {"leftAction", 0.4, {-400, 0}, 1, 1},
      {"rightAction", 0.4, {400, 0}, 1, 1},
      {"topAction", 0.4, {0, 150}, 1, 1},
      {"bottomAction", 0.4, {0, -150}, 1, 1},
      {"Fight_ATK_Duck", 0.3, {}, 1, 1},
      {"Fight_DEF_Duck", 0.3, {}, 1, 1},
      {"UI_PvpView_Action", 0.3, {-770, 0}, 1, 1},
      {"UI_PKRankView_Action", 0.3, {0, -250}, 1, 1},
      {"UI_carbon_List", 0.5, {0, -392.5F}, 1, 1},
      {"UI_icon_Action", 0.4, {}, 1, 1},
      {"heroUpgrade", 0.4, {}, 0.7F, 0.7F},
  };
  for (const auto& one : cases) {
    const auto node = scene->add<Node>();
    node->setPosition(start);
    node->setScale(one.scaleBefore);
    const ActionTable table = getActionTable(one.tag);
    EXPECT_LE(table.duration, one.seconds + 0.25) << one.tag;
    node->run(table.action);
    ticks(static_cast<int>(table.duration * 30) + 2);
    EXPECT_NEAR(node->position().x, start.x + one.by.x, 0.01) << one.tag;
    EXPECT_NEAR(node->position().y, start.y + one.by.y, 0.01) << one.tag;
    EXPECT_NEAR(node->scale().x, one.scale, 0.001) << one.tag;
    node->remove();
  }
}

TEST_F(MotionTest, AllComeToAnEndAndTwiceAsFastAtDoubleRate) {
  int found = 0;
  for (const std::string& tag : game->motions.tags()) {
    ++found;
    const ActionTable once = getActionTable(tag), fast = getActionTable(tag, {.rate = 2});
    EXPECT_TRUE(once.action) << tag;
    // A blink keeps its time.
    if (tag != "Fight_Blink_Screen") {
      EXPECT_NEAR(fast.duration, once.duration / 2, 0.001) << tag;
    }
    EXPECT_LE(once.duration, 4) << tag;
    const auto node = scene->add<Node>();
    node->run(once.action);
    ticks(5);
    node->remove();
  }
  EXPECT_EQ(found, 107);
}

TEST_F(MotionTest, AnUnknownNameDoesNothing) {
  const auto node = scene->add<Node>();
  node->run(getActionTable("nobody knows it").action);
  ticks(2);
  EXPECT_EQ(node->position().x, 0);
}

// Invisible, a dialog would still stop every touch.
TEST_F(MotionTest, WithoutItsMotionADialogStandsThereAtOnce) {
  const std::string file = "vuxa/scripts/motions/screens.motion";
  for (const char* damaged :
       {"{UI_PopBig_Action={{'scale", "{UI_PopBig_Action={scale=1,{'scaleTo',0.2,'sclae'}}}"}) {
    game->files.makeFolder("vuxa/scripts/motions");
    game->files.writeOwn(file, damaged);
    remake();
    scene = std::make_shared<Scene>();
    game->engine.scenes.run(scene);
    const auto panel = scene->add<Node>();
    int open = 0;
    dialogAction(*panel, [&] { ++open; });
    ticks(2);
    EXPECT_EQ(panel->scale().x, 1) << damaged;
    EXPECT_EQ(open, 1);
    EXPECT_TRUE(getActionTable("heroUpgrade").action) << "from a file that is sound";
  }
}

TEST_F(MotionTest, UnitsKeepTheirPlaceInTime) {
  const auto node = scene->add<Node>();
  ActionTable table =
      getActionTable("Fight_Progress_FromTo", {.values = {{"delay", 0.4}}, .rate = 2});
  EXPECT_NEAR(table.delay, 0.2, 0.001);
  ActionSprite unit(node, table, 2);
  unit.addDelay(0.6);  // of the fight's own time
  EXPECT_NEAR(unit.getDelay(), 0.5, 0.001);

  // The group waits for the longest claim, not for the longest motion.
  int finished = 0, complete = 0, ended = 0;
  ActionTable brief = getActionTable("UI_PopBig_Action");
  brief.duration = 0.5;
  brief.duration_consume = 0.1;
  ActionSprite first(node, brief);
  first.setOnFinishedCallback([&] { ++finished; });
  first.setOnCompleteCallback([&] { ++complete; });
  ActionSprite never(node, brief);
  never.setOnFinishedCallback([&] { finished += 10; });
  never.stop();
  UIActionSegment group;
  group.add(first);
  group.add(never);
  group.setOnActionEndCallback([&] { ++ended; });
  group.run();
  EXPECT_NEAR(group.totalDuration(), 0.1, 0.001);
  ticks(4);
  EXPECT_EQ(ended, 1);
  EXPECT_EQ(finished, 0);
  ticks(5);
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(complete, 0);
  ticks(10);
  EXPECT_EQ(complete, 1);
}

TEST_F(MotionTest, EffectsAreTurnedForTheirSideAndMayComeInCopies) {
  StaticSkillLinkRecord step;
  step.effect = game->tables.fightEffects.rows().front();
  step.effect.frame_count = 4;
  step.effect.duration = 0.4;
  step.effect.offset_x = 10;
  step.from_def = Flips{.x = true};
  for (const auto& [side, x] :
       {std::pair{ActionSprite::From::atk, 10.F}, {ActionSprite::From::def, -10.F}}) {
    ActionSprite unit(step);
    unit.setFrom(side);
    scene->addChild(unit.getSprite());
    unit.run();
    EXPECT_EQ(unit.getSprite()->position().x, x);
  }
  step.effect.copy_list = {{.scale = 1, .offset_x = 5}, {.scale = 2, .delay = 0.2}};
  ActionSprite copies(step);
  scene->addChild(copies.getSprite());
  copies.setRepeatForever(true);  // copies play once all the same
  int finished = 0;
  copies.setOnFinishedCallback([&] { ++finished; });
  copies.run();
  ticks(3);
  EXPECT_EQ(finished, 1);
  EXPECT_EQ(copies.getSprite()->children().size(), 2U);
  step.effect.frame_count = 0;
  step.effect.particle = false;
  EXPECT_THROW(ActionSprite{step}, std::runtime_error);
}

TEST_F(MotionTest, NumbersRollInStepsThatGrowWithTheWay) {
  const struct {
    std::int64_t from, to, step;
    int ticksToEnd;
    const char* afterOne;
  } cases[] = {{100, 1000, 0, 82, "111"}, {0, 100, 0, 100, "1"},    {500, 400, 31, 1, "400"},
               {0, 101, 0, 10, "11"},     {5000, 0, 0, 46, "4889"}, {7, 7, 0, 1, "7"}};
  for (const auto& one : cases) {
    const auto node = scene->add<Node>();
    std::string shown;
    node->run(ActionHelper::createDataStepOneAction(
        [&](const std::string& now) { shown = now; },
        {.from = one.from, .to = one.to, .addStep = one.step}));
    ticks(1);
    EXPECT_EQ(shown, one.afterOne);
    ticks(one.ticksToEnd);
    EXPECT_EQ(shown, std::to_string(one.to));
    node->remove();
  }
  std::string shown;
  scene->run(
      ActionHelper::createDataStepAction([&](const std::string& now) { shown = now; }, 0, 5000));
  ticks(1);
  EXPECT_EQ(shown, "5000");
  scene->run(
      ActionHelper::createDataStepAction([&](const std::string& now) { shown = now; }, 5000, 0));
  ticks(1);
  EXPECT_EQ(shown, "3889");
  ticks(4);
  EXPECT_EQ(shown, "0");
}

TEST_F(MotionTest, ALineGrowsToItsEnd) {
  int complete = 0;
  const auto draw = [&](Vec2 to) {
    scene->add<DrawingLine>(DrawingLine::Data{.ep = to, .onComplete = [&] { ++complete; }});
  };
  draw({0, 25});
  ticks(2);
  EXPECT_EQ(complete, 0);
  ticks(1);
  EXPECT_EQ(complete, 1);
  draw({});
  ticks(2);
  EXPECT_EQ(complete, 2);
}

TEST_F(MotionTest, AClipPlaysFromAnyFrameAndStops) {
  const auto clip = scene->add<SequenceFramePlayer>(18);
  const auto shown = [&] {
    return clip->children().empty() || !clip->children()[0]->visible()
               ? ""
               : static_cast<const Sprite&>(*clip->children()[0]).frame().name;
  };
  clip->play(1000);
  ticks(2);
  const std::string last = shown();
  EXPECT_NE(last, "");
  ticks(2);
  EXPECT_NE(shown(), last);  // and again from the first
  clip->stop();
  EXPECT_EQ(shown(), "");
  clip->stop(1000);
  EXPECT_EQ(shown(), last);
  EXPECT_EQ(clip->getState(), SequenceFramePlayer::State::stop);
  clip->dispose();
  EXPECT_TRUE(clip->children().empty());
}

TEST_F(MotionTest, FrameAnimationsGoWhenTheyEnd) {
  const auto [sprite, action] = ActionHelper::createFrameAnim("hero_upgrade");
  scene->addChild(sprite);
  sprite->run(action);
  ticks(20);
  EXPECT_TRUE(sprite->parent());
  ticks(5);
  EXPECT_FALSE(sprite->parent());
  EXPECT_THROW(ActionHelper::createFrameAnim("nobody knows it"), std::runtime_error);
}

TEST_F(MotionTest, ADialogMayPopInLater) {
  const auto panel = scene->add<Node>();
  int open = 0;
  dialogAction(*panel, [&] { ++open; }, {.actionName = "UI_PopSmall_Action", .delay = 0.2});
  ticks(5);
  EXPECT_EQ(panel->scale().x, 0);
  ticks(9);
  EXPECT_EQ(panel->scale().x, 1);
  EXPECT_EQ(open, 1);
}

}  // namespace
}  // namespace client
