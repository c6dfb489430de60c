#include <gtest/gtest.h>

#include <cstdlib>
#include <random>

#include "client/core/Layout.h"
#include "client/store/PlayerState.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/base/Literal.h"
#include "engine/net/Frames.h"

// Readers of what comes from outside are fed with texts that begin well and are damaged by chance.
// They may refuse; they may not crash, hang or read past an end, which the sanitizers watch over.
// FUZZ_ROUNDS makes it longer.
namespace {

std::string damaged(std::string text, std::mt19937& chance) {
  const auto any = [&](std::size_t limit) { return limit ? chance() % limit : 0; };
  for (auto times = 1 + any(6); times > 0; --times) {
    const std::size_t at = any(text.size() + 1);
    switch (any(5)) {
      case 0:
        text.insert(at, 1, static_cast<char>(chance()));
        break;
      case 1:
        text.erase(at, 1 + any(20));
        break;
      case 2:
        if (at < text.size()) text[at] = static_cast<char>(chance());
        break;
      case 3:
        text.insert(at, text.substr(any(text.size() + 1), any(60)));
        break;
      default:
        text.insert(at, std::string(1 + any(300), "{[(\"'-9\\"[any(8)]));
    }
  }
  return text;
}

template <class Read>
void feed(const std::vector<std::string>& seeds, Read read) {
  std::mt19937 chance(7);
  const char* rounds = std::getenv("FUZZ_ROUNDS");
  for (int i = rounds ? std::atoi(rounds) : 20000; i > 0; --i)
    read(damaged(seeds[chance() % seeds.size()], chance));
}

std::string shipped(const char* file) {
  return engine::readWholeFile(std::filesystem::path(SHIPPED_ROOT) / file).value();
}

TEST(Fuzz, Frames) {
  feed({engine::frameOf("{}") + engine::frameOf(std::string(500, 'x'))},
       [](const std::string& text) {
         engine::FrameReader reader;
         for (std::size_t at = 0; at < text.size(); at += 7)
           if (!reader.take(std::string_view(text).substr(at, 7), [](const std::string&) {}))
             return;
       });
}

TEST(Fuzz, ServerRecords) {
  const std::string snapshot =
      R"({"uinfo":{"un":"a","lv":3,"gd":"12"},"hls":[{"uhid":5,"shid":1020,"pos":2}],"eqs":[{"ueid":7}],
        "tls":[{"tlt":1001,"tid":11128,"cnt":4}],"sts":[{"sid":11001,"nm":2}],"st":5,"tis":[{"tp":1}],
        "acl":[{}],"ac":{},"ciif":{"d":3},"cidr":[[]],"rgs":"1,2","scfg":{"ack":1},"pkif":{"rk":4}})";
  const engine::Files files(std::filesystem::temp_directory_path() / "fuzz");
  client::StaticTables tables(files);
  const engine::ManualClock clock;
  feed({snapshot}, [&](const std::string& text) {
    const auto record = engine::json::parse(text);
    if (!record) return;
    client::PlayerState state(clock);
    const client::DataManager::Use use(state);
    client::DataManager::saveAllUserData(*record);
  });
}

TEST(Fuzz, Literals) {
  feed({shipped("scripts/home/HomeUI.layout"), "{a={1,2,{b='x'}},c=[[y]]}"},
       [](const std::string& text) {
         try {
           engine::Literal::parse(text, "text");
         } catch (const engine::LiteralError&) {
         }
         try {
           client::PanelData::parse(text, "layout");
         } catch (const engine::LiteralError&) {
         }
       });
}

}  // namespace
