#include "GuidedTest.h"
#include "client/core/ConfigManager.h"
#include "client/events/BattleEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/guide/GuideSteps.h"
#include "client/layer/Controls.h"
#include "client/store/PlayerState.h"
#include "gallery/Lessons.h"
#include "testserver/CampaignRoad.h"

namespace client {
namespace {

class GuideTest : public GuidedTest {};

// Whoever loses the line hears again that he has no player yet.
TEST_F(GuideTest, TheOpeningPlaysOnceAndTheNameStays) {
  const auto comeBack = [this] {
    link.drop();
    ticks(3);
    tap("sure_btn");
    ticks(30);
  };
  watchOpening([&](int second) {
    if (second == 12) comeBack();
    if (second % 5 == 0) save(fmt::format("opening/{:03}", second));
  });
  UIPanel& creation = view("CreateUserView", ViewType::panel)->panel();
  const std::string name = creation.editBox("name").text();
  comeBack();
  ASSERT_FALSE(view("OpeningaAnimationView", ViewType::panel));
  EXPECT_EQ(creation.editBox("name").text(), name);
  tap(*view("CreateUserView", ViewType::panel), "create_btn");
  ASSERT_TRUE(waitFor([this] { return isSpeaking(); }));
  EXPECT_EQ(DataManager::getUserInfo().username, name);
  save("guide_speaks");
}

// A list that is filled anew while she points at it has other cells.
TEST_F(GuideTest, SheGoesOnWithWhomeverThePlayerTaps) {
  enterTown();
  gallery::beginLesson(5);
  const auto pointsAt = [this](const char* screen) {
    return waitFor([&] { return isSpeaking() || isPointing(); }) && view(screen, ViewType::panel);
  };
  while (!pointsAt("HeroListView")) ASSERT_TRUE(obey());
  dispatchEvent(Events::Hero_Controller_HeroListView_Show);
  ASSERT_TRUE(obey());
  ASSERT_TRUE(obey()) << "nobody to raise";
  EXPECT_TRUE(waitFor([this] { return view("HeroUpdataView") && isSpeaking(); }));
}

// The chest is open already, and his heroes may rise no higher.
TEST_F(GuideTest, WhatNobodyCanDoTodayTakesNoOtherLessonWithIt) {
  enterTown();
  for (testserver::ChapterProgress& chapter : testserver::campaignOf(server.player("@d1")).chapters)
    chapter.firstChest = ChestState::claimed;
  remake();
  enterTown();
  gallery::beginLesson(11);
  for (const char* lesson : {"8", "9", "14", "11"})
    DataManager::current().marks.guide.erase(lesson);
  guide()->Close();
  server.mood = {.code = 2003, .codeOf = "Hero.autoAdvance"};
  dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, {.step = 8});
  for (int taps = 0; taps < 40 && !view("FightView"); ++taps) ASSERT_TRUE(obey()) << taps;
  EXPECT_TRUE(ConfigManager::getValueByKey("11"));
}

TEST_F(GuideTest, WhoCannotRiseIsNotAskedTo) {
  enterTown();
  for (HeroRecord& hero : DataManager::current().heroes)
    hero.level = DataManager::getHeroLevelLimit(DataManager::getUserLevel());
  gallery::beginLesson(14);
  DataManager::current().marks.guide.erase("11");
  for (int taps = 0; taps < 40 && !view("BattleView", ViewType::panel); ++taps) {
    ASSERT_TRUE(obey()) << taps;
    EXPECT_FALSE(view("HeroUpdataView"));
  }
}

TEST_F(GuideTest, NobodyLosesHisHorseToTheLessonWhileAnotherIsFree) {
  enterTown();
  constexpr int whiteHorse = 20220;
  server.player("@d1").give({{ItemType::equipment, whiteHorse, 1}});
  link.push("User.pushUserData", server.snapshot(server.player("@d1")));
  const auto riders = [] {
    std::set<WireId> found;
    for (const EquipmentRecord* horse : DataManager::getEquipmentListByType(EquipSlot::mount))
      if (horse->isWorn()) found.insert(horse->userHeroId);
    return found;
  };
  gallery::beginLesson(9);
  const auto before = riders();
  ASSERT_FALSE(before.empty());
  while (toast() != "穿戴装备成功") ASSERT_TRUE(obey());
  EXPECT_TRUE(std::ranges::includes(riders(), before));
}

TEST_F(GuideTest, WordsThatLeadNowhereGoWithATap) {
  enterTown();
  for (const bool onWords : {true, false}) {
    dispatchEvent(Events::Guide_Controller_CommonUseGuideView_Show, {.lines = {"一", "二"}});
    ASSERT_TRUE(waitFor([this] { return isSpeaking(); }));
    if (onWords) tap("words");
    ASSERT_TRUE(guide()) << "there is more to hear";
    onWords ? tap("words") : tapAt({400, 300});
    EXPECT_FALSE(guide());
  }
}

// Every step to each of its stages, and there the answer is refused, the line is cut, or the screen
// beneath is closed.
class GuideTroubleTest : public GuideTest, public testing::WithParamInterface<int> {
 protected:
  enum class Trouble { refused, cut, closed };

  // Somebody whom every step can teach.
  void prepare() {
    enterTown();
    testserver::Player& player = server.player("@d1");
    for (testserver::ChapterProgress& chapter : testserver::campaignOf(player).chapters)
      chapter.firstChest = ChestState::claimable;
    for (HeroRecord& hero : player.heroes)
      if (hero.pos == 5) hero.pos = 0;
    constexpr int whiteHorse = 20220;
    player.give({{ItemType::equipment, whiteHorse, 1}});
    kept_ = player;
    remake();
    game->start();
    ASSERT_TRUE(waitFor([this] { return view("HomeView", ViewType::panel) != nullptr; }));
    ticks(30);
    keptState_.emplace(game->player);
  }
  void restore() {
    server.player("@d1") = kept_;
    game->player = PlayerState(*keptState_);
    for (const ViewType type : {ViewType::guide, ViewType::warn, ViewType::dialog})
      game->views.closeAll(type);
    dispatchEvent(Events::Home_Controller_HomeView_Show);
    ticks(5);
  }
  void make(Trouble trouble) {
    switch (trouble) {
      case Trouble::refused:
        server.mood.code = testserver::Code::tooFew;
        obey();
        ticks(10);
        server.mood.code = 0;
        break;
      case Trouble::cut:
        link.drop();
        break;
      case Trouble::closed:
        if (View* dialog = game->views.top(ViewType::dialog)) {
          dialog->Close();
        } else if (view("HomeView", ViewType::panel)) {
          dispatchEvent(Events::Hero_Controller_HeroListView_Show);
        } else {
          game->views.top(ViewType::panel)->Close();
          dispatchEvent(Events::Home_Controller_HomeView_Show);
        }
    }
  }
  // By nothing but taps on what stands on the screen.
  bool reachesTheTown() {
    for (int tries = 0; tries < 60; ++tries) {
      ticks(5);
      if (game->overlay.showing()) continue;
      View* const shown = top();
      if (!shown) continue;
      if (shown == guide()) {
        obey();
      } else if (shown->name() == "FinishAchieveView") {
        tapAt(middleOf(shown->panel()));
      } else if (view("FightView")) {
        ticks(300);
        tapAt({60, 240});
      } else if (shown->name() == "HomeView") {
        tap("house 6");
        return waitFor([this] { return view("HeroEmbattleView", ViewType::panel) != nullptr; });
      } else {
        for (const char* way : {"sure_btn", "back_btn", "close_btn", "exit_btn", "cancel_btn"})
          if (shown->panel().has(way) && shown->panel().node(way).visible()) {
            tap(*shown, way);
            break;
          }
      }
    }
    return false;
  }

 private:
  testserver::Player kept_;
  std::optional<PlayerState> keptState_;
};

TEST_P(GuideTroubleTest, LocksNobodyIn) {
  prepare();
  const auto step = std::ranges::find(guideSteps(), GetParam(), &GuideStep::id);
  ASSERT_NE(step, guideSteps().end());
  for (std::size_t stage = 0; stage < step->stages.size(); ++stage)
    for (const Trouble trouble : {Trouble::refused, Trouble::cut, Trouble::closed}) {
      SCOPED_TRACE(fmt::format("stage {}, trouble {}", stage + 1, static_cast<int>(trouble)));
      restore();
      gallery::beginLesson(GetParam());
      for (std::size_t i = 0; i < stage; ++i) ASSERT_TRUE(obey());
      const bool speaks = !step->stages[stage].line.empty();
      ASSERT_TRUE(awaitGuide() && guide()) << (top() ? top()->name() : "") << " " << toast();
      ASSERT_EQ(isSpeaking(), speaks);
      if (trouble == Trouble::refused) {
        ticks(10);
        save(fmt::format("guide/{:02}_{}", GetParam(), stage + 1));
      }
      make(trouble);
      EXPECT_TRUE(reachesTheTown()) << (top() ? top()->name() : "");
    }
}

INSTANTIATE_TEST_SUITE_P(Steps, GuideTroubleTest, testing::ValuesIn([] {
                           std::vector<int> ids;
                           for (const GuideStep& step : guideSteps()) ids.push_back(step.id);
                           return ids;
                         }()));

}  // namespace
}  // namespace client
