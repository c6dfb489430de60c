#include <gmock/gmock.h>

#include <fstream>
#include <iterator>
#include <regex>

#include "GuidedTest.h"

namespace client {
namespace {

// All notifications that client/events declares.
std::vector<std::string> declaredEvents() {
  std::vector<std::string> names;
  const std::regex declaration(R"(\bEvent<[^;{]*\{\s*"(\w+)\"\s*\})");
  for (const auto& file : std::filesystem::directory_iterator(EVENTS)) {
    std::ifstream stream(file.path());
    const std::string text{std::istreambuf_iterator<char>(stream), {}};
    for (std::sregex_iterator found(text.begin(), text.end(), declaration), end; found != end;
         ++found)
      names.push_back((*found)[1]);
  }
  return names;
}

TEST_F(GuidedTest, WhateverIsAskedForHasSomebodyWhoAnswers) {
  std::vector<std::string> unanswered = declaredEvents();
  EXPECT_GT(unanswered.size(), 300);
  for (const Platform on : {Platform::phone, Platform::desktop}) {  // phones begin with a login
    platform = on;
    remake();
    game->start();
    ticks(3);
    std::erase_if(unanswered, [this](const auto& name) { return game->facade.isBuilt(name); });
  }
  EXPECT_THAT(unanswered, testing::IsEmpty());
}

}  // namespace
}  // namespace client
