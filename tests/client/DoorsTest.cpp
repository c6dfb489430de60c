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
  enterTown();
  const auto names = declaredEvents();
  EXPECT_GT(names.size(), 300);
  for (const std::string& name : names)
    EXPECT_TRUE(game->facade.isBuilt(name)) << name << " leads nowhere";
}

}  // namespace
}  // namespace client
