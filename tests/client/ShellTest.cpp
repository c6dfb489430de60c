#include <gmock/gmock.h>

#include "ClientTest.h"
#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/core/ConfigManager.h"
#include "client/events/Controller.h"
#include "client/events/HomeEvents.h"
#include "client/events/SettingEvents.h"
#include "client/events/WarnEvents.h"
#include "engine/base/Guard.h"

namespace client {
namespace {

// Stands for any screen: shipped layouts, and what a test wants of its manner.
class SomeView : public View {
 public:
  // The manner is set in the body because a member of the base class cannot stand in this class's
  // initializer list.
  SomeView(const char* name, const char* layout, ViewType type, const Manner& manner = {})
      : View(name, layout, type) {
    manner_ = manner;
  }
};

class ShellTest : public ClientTest {};

TEST_F(ShellTest, AHundredScreensLeaveNothingBehind) {
  enterTown();
  const auto round = [this] {
    for (const auto& open :
         {Events::Setting_Controller_SettingView_Show, Events::Warn_Controller_LatestNewsView_Show,
          Events::Home_Controller_HomeView_Show}) {
      dispatchEvent(open);
      ticks(12);
    }
    game->views.closeAll(ViewType::dialog);
    view("HomeView", ViewType::panel)->Close();
    dispatchEvent(Events::Home_Controller_HomeView_Show);
    ticks(12);
  };
  // One round runs before counting, so that whatever is loaded once and kept is already part of
  // the numbers.
  round();
  const std::size_t nodes = Node::count(), listeners = game->facade.listenerCount(),
                    textures = game->engine.pictures.usage().textures;
  // A round opens four screens, the town twice among them, so 25 rounds make the hundred.
  for (int i = 0; i < 25; ++i) round();
  EXPECT_EQ(Node::count(), nodes);
  EXPECT_EQ(game->facade.listenerCount(), listeners);
  EXPECT_EQ(game->engine.pictures.usage().textures, textures);
}

TEST_F(ShellTest, ARestartInTheSameProcessStartsClean) {
  enterTown();
  dispatchEvent(Events::Setting_Controller_SettingView_Show);
  ticks(5);
  const std::size_t nodes = Node::count();
  for (int i = 0; i < 3; ++i) {
    remake();
    enterTown();
    EXPECT_FALSE(view("SettingView", ViewType::dialog));
  }
  // The first count was taken with the settings open, so a clean town may have fewer nodes but not
  // more.
  EXPECT_LE(Node::count(), nodes);
}

TEST_F(ShellTest, ADialogBesideAnotherComesAndGoesWithIt) {
  enterTown();
  SomeView first("First", "warn.WarnUI", ViewType::dialog, {.contentWidth = 380});
  // The name under beside must be the one that the first view was constructed with.
  SomeView side("Side", "setting.GiftCodeUI", ViewType::dialog,
                {.beside = View::Beside{.view = "First"}, .contentWidth = 380});
  first.Show();
  side.Show();
  ticks(20);
  save("side_by_side");
  const Rect left = first.getPanel()->node("bg").screenBounds(),
             right = side.getPanel()->node("bg").screenBounds();
  EXPECT_LT(left.x, right.x);
  EXPECT_GT(left.x + left.width, 300);  // both stand around the middle
  EXPECT_LT(right.x, 520);
  side.Close();
  ticks(20);
  // With its neighbour gone the first dialog has slid back to where it stands alone.
  EXPECT_EQ(first.getPanel()->position().x, 0);
  side.Show();
  ticks(20);
  // The resting place of the pair, kept to compare with after the interrupted slide.
  const Vec2 apart = first.getPanel()->position();
  side.Close();
  // Two ticks are too few for the slide to end, so the second Show() meets a dialog that is still
  // on its way out.
  ticks(2);
  side.Show();  // while the two still slide together
  ticks(40);
  EXPECT_EQ(first.getPanel()->position().x, apart.x);
  // The removal begun by Close() must not catch up with the dialog that was shown again.
  EXPECT_TRUE(side.getPanel()->parent());
  // Only the first is closed; the one beside it has to go along.
  first.Close();
  EXPECT_FALSE(side.isShow());
  ticks(20);
  // Nothing is left that would stop a touch.
  tap(*view("HomeView", ViewType::panel), "head_bg_btn");
  ticks(5);
  EXPECT_TRUE(view("UserInfoView", ViewType::dialog));
}

TEST_F(ShellTest, WhatComesLateDoesNotReviveAClosedScreen) {
  enterTown();
  SomeView screen("AnyView", "warn.WarnUI", ViewType::dialog);
  // A view has no panel before it is shown, and asking for one is a logic error.
  EXPECT_THROW(screen.panel(), std::logic_error);
  int seconds = 0, answers = 0;
  screen.Show();
  screen.panel().every(1, [&] { ++seconds; });
  const auto answer = screen.panel().bind([&] { ++answers; });
  // Long enough for the one-second timer to go off twice, but not three times.
  ticks(65);
  auto now = answer;
  now();
  EXPECT_EQ(seconds, 2);
  EXPECT_EQ(answers, 1);
  screen.Close();
  ticks(65);
  // Copied from the bound answer only after the screen has closed: it can still be called, but
  // what it was bound to no longer runs.
  auto late = answer;
  late();
  EXPECT_EQ(seconds, 2);
  EXPECT_EQ(answers, 1);
  EXPECT_FALSE(screen.isShow());
}

TEST_F(ShellTest, AFullScreenClosesDialogsAndLeadsBackToTheTown) {
  enterTown();
  dispatchEvent(Events::Setting_Controller_SettingView_Show);
  dispatchEvent(Events::Warn_Controller_WarnView_Show, {.msg = "！"});
  SomeView screen("AnyView", "login.SelectServerUI", ViewType::panel);
  screen.Show();
  ticks(3);
  EXPECT_FALSE(view("SettingView", ViewType::dialog));
  // Warnings lie on a layer of their own and stay, while dialogs are closed by the new full
  // screen.
  EXPECT_TRUE(view("WarnView", ViewType::warn));
  EXPECT_FALSE(view("HomeView", ViewType::panel));
  // The town was closed by the other panel, so going back has to open it again.
  screen.Back();
  ticks(3);
  EXPECT_TRUE(view("HomeView", ViewType::panel));
  EXPECT_FALSE(screen.isShow());
}

TEST_F(ShellTest, AListOfThousandsOpensAtOnce) {
  enterTown();
  SomeView screen("AnyView", "common.BoxUI", ViewType::panel);
  screen.Show();
  int filled = 0, tapped = 0;
  screen.panel().list().fill(
      2000,
      [&](ScrollItem& cell) {
        ++filled;
        cell.add<GameIcon>(ItemRef{ItemType::material, 100006, cell.index})->setPosition({50, 70});
      },
      [&](ScrollItem& cell, Vec2) { tapped = cell.index; });
  ticks(2);
  // Cells are filled when they come into view. Filling all 2000 at once would show here as a count
  // of 2000.
  EXPECT_LT(filled, 40);  // as many as can be seen, and a few more
  tapAt({345, 235});
  EXPECT_EQ(tapped, 2);
  save("long_list");
  screen.Close();
}

TEST_F(ShellTest, ABrokenSettingsFileIsKeptAside) {
  game->files.writeOwn("loginInfoTempFile", "{\"userId\": nonsense");
  // The settings are read by a new game, so the broken text is met at its start.
  remake();
  EXPECT_EQ(ConfigManager::getLoginInfoText("userId"), "");
  ConfigManager::saveLoginInfo("userId", "u7");
  // The old text is kept letter for letter under another name, and saving a new value has not
  // overwritten it.
  EXPECT_EQ(game->files.readOwn("loginInfoTempFile.broken"), "{\"userId\": nonsense");
  remake();
  EXPECT_EQ(ConfigManager::getLoginInfoText("userId"), "u7");
}

// A store that can be locked, as a desktop's keyring.
class LockedSecrets : public engine::MemorySecrets {
 public:
  bool locked = true;
  // Only reading is barred. Writing still works, so a careless save could replace the secret that
  // it was unable to read.
  std::optional<std::string> get(const std::string& name) override {
    return locked ? std::nullopt : MemorySecrets::get(name);
  }
};

TEST_F(ShellTest, APasswordThatCannotBeReadIsNotForgotten) {
  LockedSecrets store;
  store.put("password", "abc");
  // Saves something unrelated while the password cannot be read. The missing password must not be
  // taken for a wish to delete it.
  Settings(game->files, store).saveLoginInfo({{"sound", 0}});
  store.locked = false;
  Settings later(game->files, store);
  EXPECT_EQ(later.loginInfo()["password"], "abc");
  // A null is the explicit wish to forget, and then the store must lose the secret too.
  later.saveLoginInfo({{"password", nullptr}});
  EXPECT_FALSE(store.get("password"));
}

// A machine without a keyring.
class PassingSecrets : public engine::MemorySecrets {
 public:
  bool put(const std::string& name, const std::string& secret) override {
    // The secret is stored first and the answer is false all the same: readable as long as this
    // object lives, but reported as not kept.
    return MemorySecrets::put(name, secret) && false;
  }
};

TEST_F(ShellTest, AnOlderFilesPasswordStaysUntilItIsKeptElsewhere) {
  const auto inFile = [this](const char* text) {
    return game->files.readOwn(Config::loginInfoTempFile)->find(text) != std::string::npos;
  };
  // The file holds a JSON string whose text is JSON again. An assertion, because inFile()
  // dereferences what it reads and needs the file to exist.
  ASSERT_TRUE(game->files.writeOwn(Config::loginInfoTempFile, R"("{\"password\":\"old\"}")"));
  PassingSecrets store;
  Settings settings(game->files, store);
  settings.saveLoginInfo({{"sound", 0}});
  EXPECT_EQ(settings.loginInfo()["password"], "old");
  // The store refused to keep the password, so the file is still its only lasting place and must
  // not lose it.
  EXPECT_TRUE(inFile("old"));
  settings.saveLoginInfo({{"password", "new"}});
  // A newly typed password is not written into the file, even though the store cannot keep it.
  EXPECT_FALSE(inFile("new"));
}

// Nobody knows what a guest was given; what people typed is asked for again.
TEST_F(ShellTest, WithoutAKeyringOnlyAGuestsPasswordOutlivesTheRun) {
  // One call is one run: a new store starts empty, so what is found at the beginning can only come
  // from the file. The result is what was there before the changes.
  const auto start = [this](const Json& changes) {
    PassingSecrets store;
    Settings settings(game->files, store);
    const Json found = settings.loginInfo();
    settings.saveLoginInfo(changes);
    return found;
  };
  // The user name equals the guest name, which marks the password as one that was made for a
  // guest.
  start({{"guest", "g1"}, {"userName", "g1"}, {"password", "made"}, {"sessionId", "s1"}});
  const Json next = start({{"sound", 1}});
  EXPECT_EQ(next["password"], "made");
  EXPECT_FALSE(next.contains("sessionId"));
  // Now the name differs from the guest's, so this password was typed and the next run must not
  // find it.
  start({{"userName", "yun"}, {"password", "typed"}});
  EXPECT_FALSE(start({}).contains("password"));
}

TEST_F(ShellTest, EachErrorIsReportedOnceAndOneAtATime) {
  // A copy, since the game that owns the original is destroyed before the new one is built from
  // it.
  Surroundings around = game->surroundings;
  around.webApi = "https://web";
  game.reset();
  game = std::make_unique<Game>(around);
  http.deliverThrough(game->engine.mail);
  const auto reports = [this] {
    return std::ranges::count_if(
        http.asked, [](const auto& asked) { return asked.address.ends_with("/api/error_log"); });
  };
  for (const char* error : {"one", "one", "two"}) engine::guard::fail("here", error);
  // The second "one" is dropped as a repetition, and "two" waits until the first report has been
  // answered.
  EXPECT_EQ(reports(), 1);
  ticks(5);
  EXPECT_EQ(reports(), 2);
}

TEST_F(ShellTest, AFailingListenerEndsAlone) {
  enterTown();
  int heard = 0;
  // Registered before the counting listener, so the exception is thrown while the other still
  // waits for its turn.
  listen(Events::Home_Controller_HomeView_Update,
         [](const NoData&) { throw std::runtime_error("broken"); });
  listen(Events::Home_Controller_HomeView_Update, [&](const NoData&) { ++heard; });
  dispatchEvent(Events::Home_Controller_HomeView_Update);
  EXPECT_EQ(heard, 1);
}

TEST_F(ShellTest, AListenerThatComesDuringAWalkIsCalledToo) {
  const Event<> event{"Anything"};
  std::string heard;
  // Declared ahead of its assignment so that the listener can stop itself from within its own
  // call.
  Listening first;
  first = game->facade.listen(event, [&](const NoData&) {
    heard += 'a';
    first.stop();
    listen(event, [&](const NoData&) { heard += 'c'; });
  });
  listen(event, [&](const NoData&) { heard += 'b'; });
  dispatchEvent(event);
  // The first has removed itself, yet b is not skipped, and c, added during the walk, is still
  // reached at its end.
  EXPECT_EQ(heard, "abc");
}

TEST_F(ShellTest, AControllerThatCannotBeMadeDoesNotStopTheSender) {
  // The throw comes when the controller is made, not when it is provided, and must not reach
  // whoever sent the event.
  game->facade.provide("Broken", {.controller = []() -> std::unique_ptr<Controller> {
                         throw std::runtime_error("broken");
                       }});
  EXPECT_NO_THROW(dispatchEvent(Event<>{"Broken_Controller_AnyView_Show"}));
}

// Fails while it is built or taken down, as long as it is told to.
class FailingView : public View {
 public:
  FailingView() : View("FailingView", "login.SelectServerUI", ViewType::panel) {}
  bool failsToOpen = false, failsToClose = false;
  int bound = 0;

 private:
  void initUI() override {
    if (failsToOpen) throw std::runtime_error("broken");
    // Counts only completed builds, because a failing one throws before it gets here.
    ++bound;
  }
  void dispose() override {
    if (failsToClose) throw std::runtime_error("broken");
  }
};

TEST_F(ShellTest, AScreenThatFailedToOpenIsBuiltAnew) {
  enterTown();
  FailingView screen;
  screen.failsToOpen = true;
  EXPECT_THROW(screen.Show(), std::runtime_error);
  // The town must not be given up for a screen that failed to open.
  EXPECT_TRUE(view("HomeView", ViewType::panel));
  screen.failsToOpen = false;
  screen.Show();
  // The second Show() ran initUI() again and did not take the half-built screen for a finished
  // one.
  EXPECT_EQ(screen.bound, 1);
  screen.Close();
}

TEST_F(ShellTest, AScreenThatFailsToTidyUpStillCloses) {
  enterTown();
  FailingView screen;
  screen.failsToClose = true;
  screen.Show();
  // Opening the town closes the other panel, whose dispose() throws on the way.
  dispatchEvent(Events::Home_Controller_HomeView_Show);
  EXPECT_FALSE(screen.isShow());
  EXPECT_TRUE(view("HomeView", ViewType::panel));
}

TEST_F(ShellTest, APlayersOwnSettingsOutliveWhatWasReadBeforeTheLogin) {
  Settings& settings = game->settings;
  settings.savePlayer("", "fight_speed", 0);
  settings.savePlayer("p1", "fight_speed", 3);
  remake();
  // Reads the general value first and the player's second: the earlier read must not spill over
  // into the player's own 3.
  EXPECT_EQ(game->settings.player("")["fight_speed"], 0);
  EXPECT_EQ(game->settings.player("p1")["fight_speed"], 3);
  remake();
  // Unlike the 0 stored in the earlier run, this is saved in the present one and so takes
  // precedence over the player's 3.
  game->settings.savePlayer("", "fight_speed", 1);  // chosen before the login: the latest wish
  EXPECT_EQ(game->settings.player("p1")["fight_speed"], 1);
}

TEST_F(ShellTest, BatchedPicturesLieUnderAllOthers) {
  const UIPanel panel(PanelData::parse(R"(function XPanelData()
  local spriteList={{name='front',pic='UICommon/element.png'},{name='back',pic='UICommon/element.png'}}
  local txtList={}
  local batch_info={plist='',batchs={'back'}}
  return spriteList,txtList,scroll_info,batch_info
end)",
                                       "x"));
  // The batched picture hangs below the panel's first child, which is drawn before its siblings.
  // It lies beneath the front one although the list names it second.
  const auto& ground = panel.children().front();
  EXPECT_EQ(panel.node("back").parent(), ground.get());
  EXPECT_EQ(panel.node("front").parent(), &panel);
}

}  // namespace
}  // namespace client
