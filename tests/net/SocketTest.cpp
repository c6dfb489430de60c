#include <gmock/gmock.h>

#include <asio.hpp>
#include <chrono>
#include <iostream>
#include <thread>

#include "engine/net/CurlHttp.h"
#include "engine/net/Frames.h"
#include "engine/net/SocketConnection.h"
#include "testserver/Sockets.h"

namespace {

using namespace std::chrono_literals;
using engine::Connection;
using Happening = Connection::Happening;

TEST(Frames, PutTogetherWhateverTheirPieces) {
  const std::string stream =
      engine::frameOf("one") + engine::frameOf("") + engine::frameOf(std::string(70000, 'x'));
  for (const std::size_t piece : {1UL, 3UL, 4096UL, stream.size()}) {
    engine::FrameReader reader;
    std::vector<std::size_t> sizes;
    for (std::size_t at = 0; at < stream.size(); at += piece)
      EXPECT_TRUE(reader.take(std::string_view(stream).substr(at, piece),
                              [&](const std::string& text) { sizes.push_back(text.size()); }));
    EXPECT_THAT(sizes, testing::ElementsAre(3, 0, 70000));
  }
  engine::FrameReader reader;
  EXPECT_FALSE(reader.take("\x7F\xFF\xFF\xFF", [](const std::string&) {}));
}

class SocketTest : public testing::Test {
 protected:
  SocketTest() { connection.deliverThrough(&mail); }
  bool waitFor(const std::function<bool()>& condition) {
    for (int i = 0; i < 5000 && !condition(); ++i) {
      std::this_thread::sleep_for(1ms);
      mail.deliver();
    }
    return condition();
  }
  void open(int port) {
    connection.open("127.0.0.1", port, [this](Happening happening, const std::string& text) {
      if (happening == Happening::message) {
        texts.push_back(text);
      } else if (happening != Happening::heartBeat) {
        happenings.push_back(happening);
      }
    });
  }

  engine::Mailbox mail;
  engine::SocketConnection connection;
  std::vector<Happening> happenings;
  std::vector<std::string> texts;
};

TEST(SocketEnd, AConnectionLetsGoOfWhoListened) {
  const auto held = std::make_shared<int>();
  for (int round = 0; round < 50; ++round) {
    engine::SocketConnection connection;
    connection.open("127.0.0.1", 1, [held](Happening, const std::string&) {});
    for (int i = 0; i < 50; ++i) connection.close();  // some of it is still to be done at the end
  }
  EXPECT_EQ(held.use_count(), 1);
}

TEST_F(SocketTest, TalksWithTheTestServer) {
  const engine::SystemClock clock;
  const testserver::Sockets server(clock);
  open(server.gamePort());
  ASSERT_TRUE(waitFor([this] { return !happenings.empty(); }));
  EXPECT_EQ(happenings.front(), Happening::opened);
  connection.send(R"({"act":"User.login","reqId":1})");
  ASSERT_TRUE(waitFor([this] { return !texts.empty(); }));
  EXPECT_THAT(texts.front(), testing::HasSubstr("2001"));
}

TEST_F(SocketTest, FailureAndLossAreToldOnceEach) {
  int port = 0;
  {
    asio::io_context context;
    asio::ip::tcp::acceptor acceptor(context, {asio::ip::address_v4::loopback(), 0});
    port = acceptor.local_endpoint().port();
    open(port);
    {
      const asio::ip::tcp::socket accepted = acceptor.accept();
      ASSERT_TRUE(waitFor([this] { return !happenings.empty(); }));
    }
    ASSERT_TRUE(waitFor([this] { return happenings.size() == 2; }));
  }
  EXPECT_THAT(happenings, testing::ElementsAre(Happening::opened, Happening::closed));
  connection.reconnect();
  ASSERT_TRUE(waitFor([this] { return happenings.size() == 3; }));
  EXPECT_EQ(happenings.back(), Happening::reconnectFailed);
}

TEST_F(SocketTest, TheTestServerMakesTrouble) {
  const engine::SystemClock clock;
  testserver::Sockets server(clock);
  open(server.gamePort());
  ASSERT_TRUE(waitFor([this] { return happenings.size() == 1; }));
  server.command("between");
  connection.send(R"({"act":"User.login","reqId":1})");
  ASSERT_TRUE(waitFor([this] { return texts.size() == 2; }));
  EXPECT_THAT(texts[0], testing::HasSubstr("User.pushNotifications"));
  server.command("refuse");
  server.command("drop");
  ASSERT_TRUE(waitFor([this] { return happenings.size() == 2; }));
  connection.reconnect();
  ASSERT_TRUE(waitFor([this] { return happenings.size() == 3; }));
  EXPECT_EQ(happenings.back(), Happening::reconnectFailed);
  server.command("normal");
  for (int tries = 0; tries < 100 && happenings.back() != Happening::reconnected; ++tries) {
    const std::size_t told = happenings.size();
    connection.reconnect();
    ASSERT_TRUE(waitFor([&] { return happenings.size() > told; }));
  }
  ASSERT_EQ(happenings.back(), Happening::reconnected);
  server.command("late 1");
  texts.clear();
  const auto begin = std::chrono::steady_clock::now();
  connection.send(R"({"act":"System.ack","reqId":2})");
  ASSERT_TRUE(waitFor([this] { return !texts.empty(); }));
  EXPECT_GE(std::chrono::steady_clock::now() - begin, 1s);
}

// A wish to connect that crosses with the news of a success must not cut it.
TEST_F(SocketTest, AnOpenLineStaysUntilItIsClosed) {
  asio::io_context context;
  asio::ip::tcp::acceptor acceptor(context, {asio::ip::address_v4::loopback(), 0});
  open(acceptor.local_endpoint().port());
  asio::ip::tcp::socket first = acceptor.accept();
  ASSERT_TRUE(waitFor([this] { return happenings.size() == 1; }));
  connection.reconnect();
  asio::write(first, asio::buffer(engine::frameOf("here")));
  ASSERT_TRUE(waitFor([this] { return texts.size() == 1; }));
  connection.close();
  connection.reconnect();
  asio::ip::tcp::socket second = acceptor.accept();
  ASSERT_TRUE(waitFor([this] { return happenings.size() == 2; }));
  EXPECT_THAT(happenings, testing::ElementsAre(Happening::opened, Happening::reconnected));
  std::error_code ended;
  char byte = 0;
  first.non_blocking(true);
  EXPECT_TRUE(waitFor([&] {
    first.read_some(asio::buffer(&byte, 1), ended);
    return ended == asio::error::eof;
  }));
}

TEST_F(SocketTest, WhatIsStillUnderWayWhenItIsClosedReachesNobody) {
  asio::io_context context;
  asio::ip::tcp::acceptor acceptor(context, {asio::ip::address_v4::loopback(), 0});
  open(acceptor.local_endpoint().port());
  asio::ip::tcp::socket first = acceptor.accept();
  ASSERT_TRUE(waitFor([this] { return happenings.size() == 1; }));
  asio::write(first, asio::buffer(engine::frameOf("late")));
  std::this_thread::sleep_for(50ms);  // it lies in the mailbox now
  connection.close();
  connection.reconnect();
  ASSERT_TRUE(waitFor([this] { return happenings.size() == 2; }));
  EXPECT_THAT(texts, testing::IsEmpty());
}

TEST_F(SocketTest, WhatIsCutInsideAMessageLeavesNothingBehind) {
  asio::io_context context;
  asio::ip::tcp::acceptor acceptor(context, {asio::ip::address_v4::loopback(), 0});
  open(acceptor.local_endpoint().port());
  const std::string frame = engine::frameOf("a message");
  for (const std::size_t cut : {2UL, 4UL, 8UL, frame.size()}) {
    happenings.clear();
    texts.clear();
    {
      asio::ip::tcp::socket peer = acceptor.accept();
      asio::write(peer, asio::buffer(frame.data(), cut));
    }
    ASSERT_TRUE(waitFor([this] { return happenings.size() == 2; })) << cut;
    EXPECT_EQ(happenings.back(), Happening::closed);
    EXPECT_EQ(texts.size(), cut == frame.size() ? 1U : 0U);
    connection.reconnect();
  }
}

// Neither a machine that never answers nor a line that went dead without a word keeps the player.
TEST(SocketPatience, Ends) {
  engine::Mailbox mail;
  engine::SocketConnection connection(
      {.connecting = 500ms, .heartBeatEvery = 30ms, .heartBeatsUnheard = 10});
  connection.deliverThrough(&mail);
  std::vector<Happening> happenings;
  int heartBeats = 0;
  const auto next = [&] {
    const std::size_t before = happenings.size();
    for (int i = 0; i < 3000 && happenings.size() == before; ++i) {
      std::this_thread::sleep_for(1ms);
      mail.deliver();
    }
    return happenings.size() > before ? happenings.back() : Happening::message;
  };
  const auto listen = [&](Happening happening, const std::string&) {
    if (happening == Happening::heartBeat) {
      ++heartBeats;
    } else {
      happenings.push_back(happening);
    }
  };
  {
    const engine::SystemClock clock;
    testserver::Sockets server(clock);
    connection.open("127.0.0.1", server.gamePort(), listen);
    ASSERT_EQ(next(), Happening::opened);
    // More than may stay unheard, and all are returned.
    for (int i = 0; i < 3000 && heartBeats < 15; ++i) {
      std::this_thread::sleep_for(1ms);
      mail.deliver();
    }
    ASSERT_GE(heartBeats, 15);
    ASSERT_EQ(happenings.size(), 1U);
    server.command("deaf");
    EXPECT_EQ(next(), Happening::closed);
  }
  // A full queue: whoever comes then gets no answer at all.
  asio::io_context context;
  asio::ip::tcp::acceptor acceptor(context, asio::ip::tcp::v4());
  acceptor.bind({asio::ip::address_v4::loopback(), 0});
  acceptor.listen(0);
  std::vector<asio::ip::tcp::socket> crowd;
  for (int i = 0; i < 4; ++i)
    crowd.emplace_back(context).async_connect(acceptor.local_endpoint(), [](std::error_code) {});
  connection.open("127.0.0.1", acceptor.local_endpoint().port(), listen);
  EXPECT_EQ(next(), Happening::failed);
  connection.reconnect();
  EXPECT_EQ(next(), Happening::reconnectFailed);
}

TEST_F(SocketTest, ManyMessagesAndLargeOnes) {
  asio::io_context context;
  asio::ip::tcp::acceptor acceptor(context, {asio::ip::address_v4::loopback(), 0});
  open(acceptor.local_endpoint().port());
  asio::ip::tcp::socket peer = acceptor.accept();
  constexpr std::size_t count = 10000;
  std::string stream;
  for (std::size_t i = 0; i < count; ++i)
    stream += engine::frameOf(R"({"act":"Chat.pushChatInfo","rc":1000})");
  stream += engine::frameOf(std::string(1 << 20, ' '));
  const auto begin = std::chrono::steady_clock::now();
  std::thread sender([&] { asio::write(peer, asio::buffer(stream)); });
  EXPECT_TRUE(waitFor([this] { return texts.size() == count + 1; }));
  const std::chrono::duration<double> took = std::chrono::steady_clock::now() - begin;
  sender.join();
  std::cout << "sockets: " << static_cast<int>(count / took.count()) << " messages a second\n";
}

TEST(CurlHttp, AsksEncodedAndOnlySealedOrLocalAddresses) {
  const engine::SystemClock clock;
  const testserver::Sockets server(clock);
  engine::Mailbox mail;
  engine::CurlHttp http;
  http.deliverThrough(&mail);
  std::vector<engine::HttpReply> replies;
  const auto keep = [&](const engine::HttpReply& reply) { replies.push_back(reply); };
  http.get("http://127.0.0.1:" + std::to_string(server.webPort()) + "/webApi/getSysTime.do",
           {{"t", "2&a#b"}}, keep);
  http.get("http://example.com/", {}, keep);
  http.get("http://localhost:x@127.0.0.1:" + std::to_string(server.webPort()) + "/", {}, keep);
  for (int i = 0; i < 3000 && replies.size() < 3; ++i) {
    std::this_thread::sleep_for(1ms);
    mail.deliver();
  }
  ASSERT_EQ(replies.size(), 3U);
  std::ranges::sort(replies, {}, &engine::HttpReply::status);
  EXPECT_FALSE(replies[0].answered());
  EXPECT_FALSE(replies[1].answered());
  EXPECT_EQ(replies[2].status, 200);
  EXPECT_EQ(engine::encodeQuery({{"a", "x&y=z 砚"}, {"b", "1"}}), "a=x%26y%3Dz%20%E7%A0%9A&b=1");
}

// Whatever a server sends, it does not fill the memory.
TEST(CurlHttp, AnEndlessAnswerEndsTheRequest) {
  asio::io_context context;
  asio::ip::tcp::acceptor acceptor(context, {asio::ip::address_v4::loopback(), 0});
  std::size_t sent = 0;
  std::thread server([&] {
    asio::ip::tcp::socket peer = acceptor.accept();
    std::error_code closed;
    asio::write(peer, asio::buffer(std::string("HTTP/1.1 200 OK\r\n\r\n")), closed);
    const std::string block(1 << 20, 'x');
    while (!closed && sent < 1 << 30) sent += asio::write(peer, asio::buffer(block), closed);
  });
  engine::Mailbox mail;
  engine::CurlHttp http;
  http.deliverThrough(&mail);
  std::optional<engine::HttpReply> reply;
  http.get("http://127.0.0.1:" + std::to_string(acceptor.local_endpoint().port()), {},
           [&](const engine::HttpReply& came) { reply = came; });
  for (int i = 0; i < 6000 && !reply; ++i) {
    std::this_thread::sleep_for(1ms);
    mail.deliver();
  }
  server.join();
  ASSERT_TRUE(reply);
  EXPECT_FALSE(reply->answered());
  EXPECT_LT(sent, 64 << 20);
}

// Nor does whoever asks the test server.
TEST(Sockets, AnEndlessRequestIsCutOff) {
  const engine::SystemClock clock;
  const testserver::Sockets server(clock);
  asio::io_context context;
  asio::ip::tcp::socket client(context);
  client.connect({asio::ip::address_v4::loopback(), static_cast<unsigned short>(server.webPort())});
  const std::string block(1 << 20, 'x');
  std::size_t sent = 0;
  std::error_code closed;
  while (!closed && sent < 64 << 20) sent += asio::write(client, asio::buffer(block), closed);
  EXPECT_TRUE(closed);
}

TEST(CurlHttp, AnswersOfAnEarlierRunDoNotReachTheNext) {
  const engine::SystemClock clock;
  const testserver::Sockets server(clock);
  const std::string address =
      "http://127.0.0.1:" + std::to_string(server.webPort()) + "/webApi/getSysTime.do";
  engine::Mailbox before, after;
  engine::CurlHttp http;
  std::string heard;
  http.deliverThrough(&before);
  http.get(address, {}, [&](const engine::HttpReply&) { heard += "old "; });
  http.deliverThrough(&after);
  http.get(address, {}, [&](const engine::HttpReply&) { heard += "new "; });
  for (int i = 0; i < 3000 && heard.find("new") == std::string::npos; ++i) {
    std::this_thread::sleep_for(1ms);
    after.deliver();
  }
  std::this_thread::sleep_for(50ms);
  after.deliver();
  EXPECT_EQ(heard, "new ");
}

}  // namespace
