#include "client/core/Game.h"

#include <set>
#include <stdexcept>

#include "client/core/Modules.h"
#include "client/native/Jni.h"
#include "client/scenes/MainScene.h"
#include "client/scenes/UpdateScene.h"
#include "client/update/SignedPackage.h"
#include "engine/base/Guard.h"
#include "engine/base/Text.h"

namespace client {
namespace {

Game* running = nullptr;

// An updated or a partner's own copy of a file comes before the shipped one.
void addSearchPaths(engine::Files& files, const std::filesystem::path& shipped) {
  const auto updated = files.writableFolder() / "vuxa";
  const std::filesystem::path partner = "3platform/" + std::to_string(Config::vuxa_parternId);
  for (const auto& path : {updated, updated / partner / "res", updated / partner / "scripts",
                           shipped / partner / "res", shipped / partner / "scripts",
                           updated / "res", updated / "scripts", updated / "framework",
                           shipped / "scripts", shipped / "res", shipped}) {
    files.addSearchPath(path);
  }
}

}  // namespace

Game& game() {
  if (!running) throw std::logic_error("no game runs");
  return *running;
}

Facade& facade() {
  return game().facade;
}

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
  addSearchPaths(files, around.shipped);
  engine.fonts.setDefault(Config::FontName);
  engine.pictures.setDefaultIcon("UICommon/default_icon.png");
  provideModules(facade);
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
  // Each distinct error once: a broken timer would send thirty a second.
  engine::guard::onError(
      [this, told = std::set<std::string, std::less<>>()](std::string_view text) mutable {
        if (surroundings.webApi.empty() || !told.emplace(text).second) return;
        surroundings.http.get(surroundings.webApi + "/api/error_log",
                              {{"msg", std::string(engine::text::cut(text, 4096))}},
                              [](const engine::HttpReply&) {});
      });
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

std::pair<std::string, int> Game::serverAddress() const {
  const int port =
      surroundings.platform == Platform::desktop
          ? 20000
          : static_cast<int>(engine::text::whole(ConfigManager::getPort()).value_or(10000));
  if (!surroundings.gameServer.empty())
    return {surroundings.gameServer, surroundings.gamePort ? surroundings.gamePort : port};
  return {ConfigManager::getSid() + "." + surroundings.socketDomain, port};
}

double Game::version() const {
  const auto text = files.read("version.json");
  const auto record = text ? engine::json::parse(*text) : std::nullopt;
  return record ? engine::json::number(*record, "version", 3.2) : 3.2;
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
