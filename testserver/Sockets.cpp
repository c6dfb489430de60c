#include "testserver/Sockets.h"

#include <fcntl.h>
#include <unistd.h>

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <asio.hpp>
#include <deque>
#include <iostream>
#include <random>
#include <sstream>
#include <thread>

#include "client/tables/StaticData.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/net/Frames.h"
#include "testserver/TestServer.h"
#include "testserver/WebApi.h"

namespace testserver {
namespace {

using asio::ip::tcp;

std::string decoded(std::string_view value) {
  std::string text;
  for (std::size_t i = 0; i < value.size(); ++i) {
    if (value[i] == '%' && i + 2 < value.size()) {
      text +=
          static_cast<char>(std::strtol(std::string(value.substr(i + 1, 2)).c_str(), nullptr, 16));
      i += 2;
    } else {
      text += value[i] == '+' ? ' ' : value[i];
    }
  }
  return text;
}

Query queryOf(std::string_view text) {
  Query query;
  for (const std::string& pair : engine::text::split(text, "&")) {
    const auto equals = pair.find('=');
    if (equals != std::string::npos)
      query[pair.substr(0, equals)] = decoded(std::string_view(pair).substr(equals + 1));
  }
  return query;
}

}  // namespace

struct Sockets::State {
  State(const engine::Clock& clock, const Settings& settings)
      : server(clock),
        partner(server),
        web(clock, partner, server),
        game(context,
             {asio::ip::address_v4::loopback(), static_cast<unsigned short>(settings.gamePort)}),
        http(context,
             {asio::ip::address_v4::loopback(), static_cast<unsigned short>(settings.webPort)}) {
    gameEndpoint = game.local_endpoint();
    web.gamePort = gameEndpoint.port();
    server.word = web.word = settings.word;
    if (!settings.word.empty()) webRoot = "/" + settings.word;
    if (!settings.playersIn.empty()) {
      server.keepIn(settings.playersIn);
      partner.keepIn(settings.playersIn);
    }
    acceptGame();
    acceptWeb();
    watchClock();
  }
  void watchClock() {
    second.expires_after(std::chrono::seconds(1));
    second.async_wait([this](std::error_code error) {
      if (error) return;
      server.passTime();
      watchClock();
    });
  }

  // A fight that nobody has asked for.
  void match(bool inPointsMode) {
    using client::FightKind;
    toAll([&](Player& player) {
      if (player.client.player.empty()) return;
      const auto fight = server.battlefield().pushed(
          inPointsMode ? FightKind::thousandFight : FightKind::arenaFight,
          server.player(player.client.player));
      server.push(player.client, inPointsMode ? "OnlyOne.pushBattle" : "Contest.pushBattle",
                  client::writeRecord(fight));
    });
  }

  // --- The game server

  struct Player {
    explicit Player(tcp::socket line) : socket(std::move(line)) {}
    tcp::socket socket;
    engine::FrameReader reader;
    std::array<char, 16 * 1024> block{};
    std::deque<std::string> outgoing;
    Client client;
  };

  void acceptGame() {
    game.async_accept([this](std::error_code error, tcp::socket socket) {
      if (error == asio::error::operation_aborted) return;  // it refuses from now on
      if (!error) {
        const auto player = std::make_shared<Player>(std::move(socket));
        player->client.send = [this, weak = std::weak_ptr(player)](const Json& message) {
          later([this, weak, frame = engine::frameOf(engine::json::write(message))] {
            if (const auto to = weak.lock()) put(to, frame);
          });
        };
        player->client.close = [this, weak = std::weak_ptr(player)] {
          later([this, weak] {
            if (const auto to = weak.lock()) put(to, "");
          });
        };
        read(player);
        players.push_back(player);
      }
      acceptGame();
    });
  }
  void later(std::function<void()> what) {
    if (late.count() == 0) return what();
    const auto timer = std::make_shared<asio::steady_timer>(context, late);
    timer->async_wait([timer, what = std::move(what)](std::error_code) { what(); });
  }
  void read(const std::shared_ptr<Player>& player) {
    player->socket.async_read_some(
        asio::buffer(player->block), [this, player](std::error_code error, std::size_t count) {
          const auto frame = [&](const std::string& text) {
            if (text.empty() && !deaf) return put(player, engine::frameOf(""));  // a heart beat
            const auto message = engine::json::parse(text);
            if (message && message->is_object()) server.receive(player->client, *message);
          };
          if (!error && player->reader.take({player->block.data(), count}, frame))
            return read(player);
          server.leave(player->client);
        });
  }
  // An empty frame ends the connection: what went before still arrives. Whoever asks and never
  // reads the answers is cut off.
  void put(const std::shared_ptr<Player>& player, std::string frame) {
    constexpr std::size_t mostWaiting = 1000;
    if (player->outgoing.size() == mostWaiting) return cut(*player);
    player->outgoing.push_back(std::move(frame));
    if (player->outgoing.size() == 1) write(player);
  }
  void write(const std::shared_ptr<Player>& player) {
    std::error_code ignored;
    if (player->outgoing.front().empty())
      return static_cast<void>(player->socket.shutdown(tcp::socket::shutdown_send, ignored));
    asio::async_write(player->socket, asio::buffer(player->outgoing.front()),
                      [this, player](std::error_code error, std::size_t) {
                        if (error) return;
                        player->outgoing.pop_front();
                        if (!player->outgoing.empty()) write(player);
                      });
  }

  static void cut(Player& player) {
    std::error_code ignored;
    player.socket.close(ignored);
  }

  // --- Trouble on purpose

  void toAll(const std::function<void(Player&)>& what) {
    std::erase_if(players, [](const auto& weak) { return weak.expired(); });
    for (const auto& weak : players)
      if (const auto player = weak.lock()) what(*player);
  }
  void refuse() {
    std::error_code ignored;
    game.close(ignored);
  }
  void beNormal() {
    server.mood = {};
    late = {};
    deaf = false;
    if (game.is_open()) return;
    game = tcp::acceptor(context, gameEndpoint);
    acceptGame();
  }
  void obey(const std::string& word, const std::string& act, const std::string& rest) {
    if (word == "drop") return toAll(cut);
    if (word == "push") {
      const Json push{
          {"act", act}, {"rc", 1000}, {"dt", engine::json::parse(rest).value_or(Json())}};
      return toAll([&](Player& player) { player.client.send(push); });
    }
    if (word == "match") return match(engine::text::whole(act) == 14);
    if (word == "normal") return beNormal();
    if (word == "refuse") return refuse();
    if (word == "late") late = std::chrono::seconds(engine::text::whole(act).value_or(1));
    if (word == "between") server.mood.pushesFirst = true;
    if (word == "silent") server.mood.silent = true;
    if (word == "twice") server.mood.twice = true;
    if (word == "text") server.mood.idsAsText = true;
    if (word == "code") {
      server.mood.code = static_cast<int>(engine::text::whole(act).value_or(0));
      server.mood.codeOf.clear();
      std::istringstream(rest) >> server.mood.codeOf;
    }
    if (word == "lose") server.mood.loses = act;
    if (word == "clock") server.moveClock(engine::text::whole(act).value_or(0) * 3'600'000);
    if (word == "veteran") server.makeVeterans();
    if (word == "deaf") deaf = true;
    if (word != "takeover") return;
    toAll([](Player& player) {
      player.client.send({{"act", "error"}, {"rc", Fault::loggedInElsewhere}});
      player.client.close();
    });
  }

  // --- The web API

  struct Visit {
    explicit Visit(tcp::socket line) : socket(std::move(line)) {}
    tcp::socket socket;
    asio::streambuf request{64 * 1024};  // who sends more gets no answer
    std::string reply;
  };

  void acceptWeb() {
    http.async_accept([this](std::error_code error, tcp::socket socket) {
      if (!error) {
        const auto visit = std::make_shared<Visit>(std::move(socket));
        asio::async_read_until(visit->socket, visit->request, "\r\n\r\n",
                               [this, visit](std::error_code problem, std::size_t) {
                                 if (!problem) answer(visit);
                               });
      }
      acceptWeb();
    });
  }
  void answer(const std::shared_ptr<Visit>& visit) {
    std::istream lines(&visit->request);
    std::string method, target;
    lines >> method >> target;
    const auto mark = target.find('?');
    std::string path = target.substr(0, mark);
    const bool known = path.starts_with(webRoot + "/");
    path.erase(0, known ? webRoot.size() : path.size());
    const Query query =
        mark == std::string::npos ? Query() : queryOf(std::string_view(target).substr(mark + 1));
    Json body;
    if (!known) {
      body = {{"rc", 404}};
    } else if (path == "/partner") {
      const auto request = query.find("request");
      body = partner.call(request == query.end()
                              ? Json::object()
                              : engine::json::parse(request->second).value_or(Json::object()));
    } else {
      body = web.answer(path, query);
    }
    const std::string text = engine::json::write(body);
    visit->reply =
        "HTTP/1.1 200 OK\r\nContent-Type: application/json\r\nConnection: "
        "close\r\nContent-Length: " +
        std::to_string(text.size()) + "\r\n\r\n" + text;
    asio::async_write(visit->socket, asio::buffer(visit->reply),
                      [visit](std::error_code, std::size_t) {});
  }

  // The terminal is opened anew: what waits for it in this way must not change how others use it.
  void openTerminal() {
    if (::tcgetpgrp(STDIN_FILENO) != ::getpgrp()) return;  // none, or it belongs to others
    std::error_code ignored;
    terminal.assign(::open("/dev/stdin", O_RDONLY | O_CLOEXEC), ignored);
  }
  void readTerminal(const std::function<void(const std::string&)>& obeys) {
    asio::async_read_until(terminal, typed, '\n',
                           [this, obeys](std::error_code error, std::size_t) {
                             if (error) return;
                             std::istream lines(&typed);
                             std::string line;
                             std::getline(lines, line);
                             obeys(line);
                             readTerminal(obeys);
                           });
  }

  asio::io_context context;
  asio::posix::stream_descriptor terminal{context};
  asio::streambuf typed;
  TestServer server;
  Partner partner;
  WebApi web;
  std::string webRoot;  // before each path
  tcp::acceptor game, http;
  tcp::endpoint gameEndpoint;
  asio::steady_timer second{context};
  std::chrono::seconds late{};
  bool deaf = false;
  std::vector<std::weak_ptr<Player>> players;
  std::thread thread;
};

Sockets::Sockets(const engine::Clock& clock, const Settings& settings)
    : state_(std::make_unique<State>(clock, settings)) {
  state_->thread = std::thread([this, shipped = settings.shipped] {
    engine::Files files(std::filesystem::temp_directory_path());  // it writes nothing
    files.addSearchPath(shipped / "res");
    const client::StaticTables tables(files);
    state_->context.run();
  });
}

Sockets::~Sockets() {
  state_->context.stop();
  if (state_->thread.joinable()) state_->thread.join();
}

int Sockets::gamePort() const { return state_->gameEndpoint.port(); }
int Sockets::webPort() const { return state_->http.local_endpoint().port(); }
std::string Sockets::webAddress() const {
  return "http://127.0.0.1:" + std::to_string(webPort()) + state_->webRoot;
}
std::string Sockets::randomWord() {
  std::random_device chance;
  std::string word;
  for (int i = 0; i < 4; ++i) word += fmt::format("{:08x}", chance());
  return word;
}
bool Sockets::command(const std::string& words) {
  std::istringstream line(words);
  std::string word, act, rest;
  line >> word >> act;
  std::getline(line, rest);
  static constexpr std::string_view known[] = {
      "drop", "takeover", "push",   "silent", "twice", "text",    "code",  "normal",
      "late", "between",  "refuse", "deaf",   "lose",  "veteran", "clock", "match"};
  if (std::ranges::find(known, word) == std::end(known)) return false;
  asio::post(state_->context, [this, word, act, rest] { state_->obey(word, act, rest); });
  return true;
}

void Sockets::obeyTerminal() {
  asio::post(state_->context, [this] {
    state_->openTerminal();
    if (!state_->terminal.is_open()) return;
    std::cout << "Type \"help\" here to see how the test server can make trouble on purpose.\n"
              << std::flush;
    state_->readTerminal([this](const std::string& line) {
      if (!command(line)) std::cout << commands << std::flush;
    });
  });
}

}  // namespace testserver
