#include <gtest/gtest.h>

#include "engine/base/Log.h"

namespace engine {

TEST(Log, WhatComesFromOutsideStaysOnItsLineAndSteersNoTerminal) {
  std::string heard;
  const auto before = log::setSink([&](log::Level, std::string_view text) { heard = text; });
  log::warning("nobody takes {}", "\x1b[2Ja\nerror: 余");
  log::setSink(before);
  EXPECT_EQ(heard, "nobody takes \\x1b[2Ja\\x0aerror: 余");
}

}  // namespace engine
