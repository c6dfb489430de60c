#include <gtest/gtest.h>

#include "client/core/ItemInfo.h"
#include "client/core/Quality.h"
#include "client/core/Readable.h"

namespace client {
namespace {

TEST(ReadableTest, NumbersTimesAndNames) {
  EXPECT_EQ(shortNumber(199999), "199999");
  EXPECT_EQ(shortNumber(200000), "20W");
  EXPECT_EQ(shortNumber(1234567, 1000000), "1234567");
  EXPECT_EQ(shortNumber(-500000), "-500000");
  for (const auto& [text, shown] :
       std::vector<std::pair<const char*, const char*>>{{"99999", "99999"},
                                                        {"100000", "10W"},
                                                        {"x1234567", "x123W"},
                                                        {"-1234567", "-123W"},
                                                        {"123456.5", "123456.5"},
                                                        {"1234567 ", "1234567 "},
                                                        {"", ""}})
    EXPECT_EQ(shortCount(text), shown);
  EXPECT_EQ(countdownWithHours(90061000), "25:01:01");
  EXPECT_EQ(countdownWithHours(0), "00:00");
  EXPECT_EQ(countdown(3700000), "01:40");
  EXPECT_EQ(formatTime(3725), "01:02:05");
  using Signs = std::vector<std::string>;
  EXPECT_EQ(splitName(" 云中客 "), (Signs{"云", "中", "客"}));
  EXPECT_EQ(splitDottedName("达·芬·奇·"), (Signs{"达", "·", "芬", "奇"}));
  EXPECT_EQ(splitDottedName("云中·"), (Signs{"云", "中"}));
  EXPECT_EQ(splitDottedName("Bo·云"), (Signs{"B", "o", "·", "云"}));
  EXPECT_EQ(splitDottedName("  "), Signs{});
  EXPECT_EQ(maskedPassword("a中"), "****");
  EXPECT_EQ(qualityWord(10), "");
  EXPECT_EQ(qualityColor(12), white);
  EXPECT_EQ(qualityFrameIndex(9), 5);
}

}  // namespace
}  // namespace client
