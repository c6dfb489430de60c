#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "client/game/Game.h"
#include "engine/platform/Window.h"
#include "testserver/MemoryLink.h"
#include "testserver/MemoryPeers.h"

namespace gallery {

// The real client with a test server in the same process, moved by hand-made time and drawn without
// a window. Tests, the tour and the gallery stand on it.
class Stage {
 public:
  Stage(const std::filesystem::path& shipped, client::Platform platform);
  ~Stage();

  // A new game on the same files, as after a restart.
  void remake();

  void ticks(int count);
  // Until it holds, for at most ten seconds of game time.
  bool waitFor(const std::function<bool()>& condition);
  void tapAt(engine::Vec2 at);
  // Taps a thing of the view by its name, as soon as the view rests; throws when nobody could tap
  // there. Names are those of the layout ("back_btn"), of a list's cells ("cell 3", and
  // "cell 3/go_btn" for what lies on one), and those that code has given (`setName`).
  void tap(client::View& view, const std::string& name);
  void tap(const std::string& name);  // in whatever view lies on top, but for announcements
  client::View* top() const;
  // From start to the town, with a player who has come some way.
  bool enterTown();
  client::View* view(std::string_view name, client::ViewType type = client::ViewType::dialog) const;
  // For as long as the stage stands.
  template <class Data>
  void listen(const client::Event<Data>& event,
              std::type_identity_t<std::function<void(const Data&)>> listener) {
    listening_.push_back(game->facade.listen(event, std::move(listener)));
  }
  // Which layouts have been on the screen, by the names in their head lines.
  static const std::set<std::string>& shownLayouts();
  std::string toast() const;  // the words that show for a moment
  engine::Pixels draw();      // what can be seen now
  bool savePicture(const std::filesystem::path& file);

  // What the next game gets to know.
  client::Platform platform;
  std::string updateKey;
  engine::Json testRequests;
  std::vector<std::string> shared;
  bool isGuided = false;         // whether the next game has its tutorial, and the opening
  int restarts = 0;              // that the game has asked for
  std::filesystem::path folder;  // the player's own files; gone at the end
  engine::ManualClock clock;
  testserver::TestServer server{clock};
  testserver::MemoryLink link{server};
  testserver::Partner partner{server};
  testserver::WebApi web{clock, partner, server};
  testserver::MemoryHttp http{web};
  testserver::MemoryBridge bridge{partner};
  engine::MemorySecrets secrets;
  std::unique_ptr<client::Game> game;

 private:
  void tapIn(const std::function<client::View*()>& view, const std::string& name);

  std::vector<client::Listening> listening_;
  std::filesystem::path shipped_;
};

}  // namespace gallery
