#include "client/game/Game.h"

#include <deque>
#include <set>
#include <stdexcept>

#include "client/core/Config.h"
#include "client/game/MainScene.h"
#include "client/game/UpdateScene.h"
#include "client/native/Jni.h"
#include "client/update/SignedPackage.h"
#include "client/update/VersionCheck.h"
#include "engine/base/Guard.h"
#include "engine/base/Text.h"

namespace client {

// The build writes it: it calls the function of each <Name>Module.cpp.
void allModules(Facade& facade);

namespace {

Game* running = nullptr;

// An updated or a partner's own copy of a file comes before the shipped one.
void addSearchPaths(engine::Files& files, const std::filesystem::path& shipped) {
  const auto updated = files.writableFolder() / "vuxa";
  const std::filesystem::path partner = "3platform/" + std::to_string(Config::partnerId);
  for (const auto& path : {updated, updated / partner / "res", updated / partner / "scripts",
                           shipped / partner / "res", shipped / partner / "scripts",
                           updated / "res", updated / "scripts", updated / "framework",
                           shipped / "scripts", shipped / "res", shipped}) {
    files.addSearchPath(path);
  }
}

// Tells the web what went wrong: each distinct error once, for a broken timer would send thirty a
// second, and each only after the answer to the one before.
class ErrorReports : public std::enable_shared_from_this<ErrorReports> {
 public:
  explicit ErrorReports(const Surroundings& around)
      : http_(around.http), address_(around.webApi + "/api/error_log") {}

  void add(std::string_view text) {
    if (!told_.emplace(text).second) return;
    waiting_.emplace_back(engine::text::cut(text, 4096));
    if (waiting_.size() == 1) send();
  }

 private:
  void send() {
    http_.get(address_, {{"msg", waiting_.front()}},
              [self = shared_from_this()](const engine::HttpReply&) {
                self->waiting_.pop_front();
                if (!self->waiting_.empty()) self->send();
              });
  }

  engine::Http& http_;
  std::string address_;
  std::set<std::string, std::less<>> told_;
  std::deque<std::string> waiting_;  // the first is under way
};

}  // namespace

Game& game() {
  if (!running) throw std::logic_error("no game runs");
  return *running;
}

// Each is declared where it lives.
Facade& facade() { return game().facade; }
const Surroundings& surroundings() { return game().surroundings; }
Settings& settings() { return game().settings; }
Network& network() { return game().network; }
WaitingUIPanel& overlay() { return game().overlay; }
ViewManager& views() { return game().views; }
GameRes& fightPictures() { return game().fightPictures; }
ActionLibrary& motions() { return game().motions; }

Game::Game(const Surroundings& around)
    : surroundings(around),
      files(around.writable),
      engine(files, around.clock),
      tables(files),
      player(around.clock),
      usesPlayer(player),
      settings(files, around.secrets),
      network(around.connection) {
  running = this;
  recoverFolder(updateFolder());
  dropOldUpdates();
  addSearchPaths(files, around.shipped);
  engine.fonts.setDefault(Config::FontName);
  engine.pictures.setDefaultIcon("UICommon/default_icon.png");
  allModules(facade);
  reportErrors();
  // The launcher takes its picture away once it sees this.
  files.writeOwn("loadingTagFile", "ok");
}

Game::~Game() {
  engine::guard::onError(nullptr);
  engine.scenes.clear();
  running = nullptr;
}

void Game::reportErrors() {
  if (surroundings.webApi.empty()) return;
  engine::guard::onError([reports = std::make_shared<ErrorReports>(surroundings)](
                             std::string_view text) { reports->add(text); });
}

void Game::start(bool firstStart) {
  if (!firstStart || surroundings.platform == Platform::desktop) return startup(false);
  jni::initSDK([this](const JniResult& result) {
    const Json& restart = engine::json::at(result.fields, "restart");
    startup(restart.is_null() || restart == false);
  });
}

void Game::startup(bool runUpdateScene) {
  std::shared_ptr<Scene> scene;
  if (runUpdateScene) {
    scene = std::make_shared<UpdateScene>();
  } else {
    scene = std::make_shared<MainScene>();
  }
  if (engine.scenes.running()) {
    engine.scenes.replace(std::move(scene));
  } else {
    engine.scenes.run(std::move(scene));
  }
}

void startAnew() {
  network().events.close();  // its loss would be told over the login, and nobody could go on there
  game().startup(false);
}

void endGame(std::function<void()> elsewhere) {
  const Surroundings& around = game().surroundings;
  if (around.platform != Platform::ios) {
    game().engine.atEndOfTick([quit = around.quit] {
      if (quit) quit();
    });
  } else if (elsewhere) {
    elsewhere();
  }
}

void GameExit(std::function<void()> elsewhere) {
  if (game().surroundings.platform != Platform::ios) jni::exitGame();
  endGame(std::move(elsewhere));
}

}  // namespace client
