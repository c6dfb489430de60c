#include <gtest/gtest.h>

#include "engine/base/Text.h"

namespace engine {

TEST(Text, CountsAndCutsCharacters) {
  EXPECT_EQ(text::length("阿余ab"), 4U);
  EXPECT_EQ(text::cut("阿余", 5), "阿");
  EXPECT_EQ(text::characters("a余\xff").size(), 3U);
  EXPECT_EQ(text::encode(U'余'), "余");
  std::size_t at = 0;
  EXPECT_EQ(text::next("\xe9\x98", at), char32_t{0xFFFD});
  EXPECT_EQ(text::split("a||b|", "|"), (std::vector<std::string>{"a", "", "b", ""}));
  EXPECT_FALSE(text::whole("12a"));
}

}  // namespace engine
