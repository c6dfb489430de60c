#include "engine/net/SocketConnection.h"

#include <array>
#include <asio.hpp>
#include <atomic>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/base/Log.h"
#include "engine/net/Frames.h"

namespace engine {
namespace {
constexpr auto heartBeatEvery = std::chrono::seconds(20);
}

struct SocketConnection::Worker {
  asio::io_context context;
  asio::executor_work_guard<asio::io_context::executor_type> work = asio::make_work_guard(context);
  asio::ip::tcp::resolver resolver{context};
  asio::steady_timer heart{context};
  std::thread thread;

  std::mutex mailGuard;
  Mailbox* mail = nullptr;
  std::shared_ptr<Listener> listener;

  // One attempt at a connection; whatever belongs to an older one is not listened to any more.
  struct Line {
    explicit Line(asio::io_context& context) : socket(context) {}
    asio::ip::tcp::socket socket;
    FrameReader reader;
    std::array<char, 64 * 1024> block{};
    std::deque<std::string> outgoing;
    bool open = false;
  };
  std::shared_ptr<Line> line;
  std::string host;
  std::string port;
  bool connecting = false;

  void report(Happening happening, std::string text = "") {
    const std::lock_guard lock(mailGuard);
    if (!mail) return;
    mail->post([listener = listener, happening, text = std::move(text)] {
      if (listener && *listener) (*listener)(happening, text);
    });
  }

  void connect(Happening succeeded, Happening failed) {
    if (connecting) return;
    connecting = true;
    if (line) {  // the other side must not keep an older line
      line->open = false;
      std::error_code ignored;
      line->socket.close(ignored);
    }
    line = std::make_shared<Line>(context);
    resolver.async_resolve(
        host, port,
        [this, mine = line, succeeded, failed](std::error_code error, const auto& found) {
          if (mine != line) return;
          if (error) return done(failed);
          asio::async_connect(
              mine->socket, found,
              [this, mine, succeeded, failed](std::error_code problem, const auto&) {
                if (mine != line) return;
                if (problem) return done(failed);
                mine->open = true;
                std::error_code ignored;  // it may be lost already, which reading will tell
                mine->socket.set_option(asio::ip::tcp::no_delay(true), ignored);
                done(succeeded);
                read(mine);
                beat(mine);
              });
        });
  }
  void done(Happening happening) {
    connecting = false;
    report(happening);
  }

  void read(const std::shared_ptr<Line>& mine) {
    mine->socket.async_read_some(
        asio::buffer(mine->block), [this, mine](std::error_code error, std::size_t count) {
          if (mine != line || !mine->open) return;
          const auto frame = [this](std::string text) {
            const Happening kind = text.empty() ? Happening::heartBeat : Happening::message;
            report(kind, std::move(text));
          };
          if (error || !mine->reader.take({mine->block.data(), count}, frame)) return lose(mine);
          read(mine);
        });
  }
  void write(const std::shared_ptr<Line>& mine) {
    asio::async_write(mine->socket, asio::buffer(mine->outgoing.front()),
                      [this, mine](std::error_code error, std::size_t) {
                        if (error) return lose(mine);
                        mine->outgoing.pop_front();
                        if (!mine->outgoing.empty()) write(mine);
                      });
  }
  void put(std::string text) {
    if (!line || !line->open) return;
    line->outgoing.push_back(std::move(text));
    if (line->outgoing.size() == 1) write(line);
  }
  void beat(const std::shared_ptr<Line>& mine) {
    heart.expires_after(heartBeatEvery);
    heart.async_wait([this, mine](std::error_code error) {
      if (error || mine != line || !mine->open) return;
      put(frameOf(""));
      beat(mine);
    });
  }
  void lose(const std::shared_ptr<Line>& mine) {
    if (!mine->open) return;
    mine->open = false;
    std::error_code ignored;
    mine->socket.close(ignored);
    if (mine == line) report(Happening::closed);
  }
};

SocketConnection::SocketConnection() : worker_(std::make_shared<Worker>()) {
  worker_->thread = std::thread([worker = worker_.get()] { worker->context.run(); });
}

SocketConnection::~SocketConnection() {
  deliverThrough(nullptr);
  worker_->context.stop();
  worker_->thread.join();
}

void SocketConnection::deliverThrough(Mailbox* mail) {
  const std::lock_guard lock(worker_->mailGuard);
  worker_->mail = mail;
}

void SocketConnection::open(const std::string& host, int port, Listener listener) {
  {
    const std::lock_guard lock(worker_->mailGuard);
    worker_->listener = std::make_shared<Listener>(std::move(listener));
  }
  asio::post(worker_->context, [worker = worker_, host, port] {
    worker->host = host;
    worker->port = std::to_string(port);
    worker->connecting = false;
    worker->connect(Happening::opened, Happening::failed);
  });
}

void SocketConnection::send(const std::string& text) {
  asio::post(worker_->context, [worker = worker_, frame = frameOf(text)]() mutable {
    worker->put(std::move(frame));
  });
}

void SocketConnection::reconnect() {
  asio::post(worker_->context, [worker = worker_] {
    worker->connect(Happening::reconnected, Happening::reconnectFailed);
  });
}

}  // namespace engine
