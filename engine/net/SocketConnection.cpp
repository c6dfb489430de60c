/*
 * Keeps one TCP connection on a thread of its own, where an asio context runs all work on the
 * socket. The public methods only post tasks to it, which therefore run in the order of the calls.
 * Reports go back through the mailbox and reach the listener only if it has not been replaced.
 * Each attempt has its own Line, and a handler whose Line is no longer the present one does
 * nothing.
 */
#include "engine/net/SocketConnection.h"

#include <array>
#include <asio.hpp>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/net/Frames.h"

namespace engine {

struct SocketConnection::Worker {
  explicit Worker(const Patience& howLong) : patience(howLong) {}

  const Patience patience;
  asio::io_context context;
  // Keeps run from returning while there is nothing to do, or the thread would end before the
  // first open.
  asio::executor_work_guard<asio::io_context::executor_type> work = asio::make_work_guard(context);
  asio::ip::tcp::resolver resolver{context};
  asio::steady_timer deadline{context};  // of the attempt to connect
  asio::steady_timer heart{context};
  std::thread thread;

  std::mutex mailGuard;
  Mailbox* mail = nullptr;

  // Who listens belongs to the game's thread. The reports of a line look for whoever listened when
  // it was asked for: once he is replaced, what is still under way reaches nobody.
  std::shared_ptr<Listener> listener;
  // The network thread's view of the listener. It expires as soon as the game's thread replaces
  // the listener, even for reports already in the mailbox.
  std::weak_ptr<Listener> heardBy;

  // One attempt at a connection; whatever belongs to an older one is not listened to any more.
  struct Line {
    explicit Line(asio::io_context& context) : socket(context) {}
    asio::ip::tcp::socket socket;
    FrameReader reader;
    std::array<char, 64 * 1024> block{};
    // The front one is being written and must stay in place until that is done; adding at the back
    // does not move it.
    std::deque<std::string> outgoing;
    int heartBeatsUnheard = 0;
    bool open = false;

    void close() {
      open = false;
      std::error_code ignored;
      socket.close(ignored);
    }
  };
  std::shared_ptr<Line> line;  // null while there is none, nor an attempt at one
  std::string host;
  std::string port;

  void report(Happening happening, std::string text = "") {
    const std::lock_guard lock(mailGuard);
    if (!mail) return;
    mail->post([heardBy = heardBy, happening, text = std::move(text)] {
      // The locked pointer keeps the listener alive during the call, even if it opens or closes
      // the connection itself.
      if (const auto present = heardBy.lock(); present && *present) (*present)(happening, text);
    });
  }

  // The former line must have been dropped. One deadline covers both the search for the host and
  // the connecting.
  void connect(Happening succeeded, Happening failed) {
    line = std::make_shared<Line>(context);
    const auto fail = [this, mine = line, failed] {
      // Cancelling a timer that has already run out does not stop its handler, so a late deadline
      // may still come after success.
      if (mine != line || mine->open) return;
      drop();
      report(failed);
    };
    deadline.expires_after(patience.connecting);
    deadline.async_wait([fail](std::error_code cancelled) {
      if (!cancelled) fail();
    });
    resolver.async_resolve(
        host, port, [this, mine = line, succeeded, fail](std::error_code error, const auto& found) {
          if (mine != line) return;
          if (error) return fail();
          asio::async_connect(mine->socket, found,
                              [this, mine, succeeded, fail](std::error_code problem, const auto&) {
                                if (mine != line) return;
                                if (problem) return fail();
                                begin(mine);
                                // Reading has only been queued by begin, so this report goes out
                                // before the first message.
                                report(succeeded);
                              });
        });
  }
  void begin(const std::shared_ptr<Line>& mine) {
    deadline.cancel();
    std::error_code ignored;  // it may be lost already, which reading will tell
    mine->socket.set_option(asio::ip::tcp::no_delay(true), ignored);
    mine->open = true;
    read(mine);
    beat(mine);
  }
  // Cancelled handlers still run. They hold their Line themselves, so its buffers outlive this,
  // and they see that it is no longer the present one.
  void drop() {
    resolver.cancel();
    deadline.cancel();
    heart.cancel();
    if (line) line->close();
    line.reset();
  }
  void lose(const std::shared_ptr<Line>& mine) {
    // Reading, writing and the heart beat can each notice the same loss; the first one reports it
    // and the others stop here.
    if (mine != line) return;
    drop();
    report(Happening::closed);
  }

  void read(const std::shared_ptr<Line>& mine) {
    mine->socket.async_read_some(
        asio::buffer(mine->block), [this, mine](std::error_code error, std::size_t count) {
          if (mine != line) return;
          const auto frame = [this](std::string text) {
            const Happening kind = text.empty() ? Happening::heartBeat : Happening::message;
            report(kind, std::move(text));
          };
          if (error || !mine->reader.take({mine->block.data(), count}, frame)) return lose(mine);
          // Any bytes prove that the other side lives, not just a returned heart beat.
          mine->heartBeatsUnheard = 0;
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
    // Texts sent before the connection is open, or after its loss, are dropped, not kept.
    if (!line || !line->open) return;
    line->outgoing.push_back(std::move(text));
    // One write at a time, or the parts of two frames could mix. With more than one waiting, the
    // running write goes on to the next.
    if (line->outgoing.size() == 1) write(line);
  }
  void beat(const std::shared_ptr<Line>& mine) {
    heart.expires_after(patience.heartBeatEvery);
    heart.async_wait([this, mine](std::error_code error) {
      if (error || mine != line) return;
      // With the usual patience of 2 and 8 seconds, a silent line gets beats after 8 and 16
      // seconds and counts as lost after 24.
      if (mine->heartBeatsUnheard++ == patience.heartBeatsUnheard) return lose(mine);
      put(frameOf(""));
      beat(mine);
    });
  }
};

SocketConnection::SocketConnection(const Patience& patience)
    : worker_(std::make_unique<Worker>(patience)) {
  // Started only now, when all members of the worker exist.
  worker_->thread = std::thread([worker = worker_.get()] { worker->context.run(); });
}

SocketConnection::~SocketConnection() {
  deliverThrough(nullptr);
  // Handlers that have not run yet are left out, and the join makes sure that none is running when
  // the worker is destroyed.
  worker_->context.stop();
  worker_->thread.join();
}

void SocketConnection::deliverThrough(Mailbox* mail) {
  const std::lock_guard lock(worker_->mailGuard);
  worker_->mail = mail;
}

void SocketConnection::open(const std::string& host, int port, Listener listener) {
  const auto present = std::make_shared<Listener>(std::move(listener));
  // Replaced at once, before the network thread hears of it: reports of the older line already
  // find nobody.
  worker_->listener = present;
  asio::post(worker_->context,
             [worker = worker_.get(), heardBy = std::weak_ptr(present), host, port] {
               worker->heardBy = heardBy;
               worker->host = host;
               worker->port = std::to_string(port);
               worker->drop();
               worker->connect(Happening::opened, Happening::failed);
             });
}

void SocketConnection::send(const std::string& text) {
  asio::post(worker_->context, [worker = worker_.get(), frame = frameOf(text)]() mutable {
    worker->put(std::move(frame));
  });
}

void SocketConnection::reconnect() {
  asio::post(worker_->context, [worker = worker_.get()] {
    // There is a line during an attempt as well as when open, so neither is disturbed.
    if (!worker->line) worker->connect(Happening::reconnected, Happening::reconnectFailed);
  });
}

void SocketConnection::close() {
  if (!worker_->listener) return;
  // A fresh copy lets the old pointer expire, which silences reports under way, while the same
  // listener can still hear a later reconnect.
  const auto present = std::make_shared<Listener>(*worker_->listener);
  worker_->listener = present;
  asio::post(worker_->context, [worker = worker_.get(), heardBy = std::weak_ptr(present)] {
    worker->heardBy = heardBy;
    worker->drop();
  });
}

}  // namespace engine
