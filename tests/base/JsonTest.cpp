#include <gtest/gtest.h>

#include "engine/base/Json.h"

namespace engine {

TEST(LenientJson, TakesNumbersAsTextAndTextAsNumbers) {
  const Json record =
      Json::parse(R"({"a":"12","b":7,"c":null,"d":"x","e":1.9,"f":true,"g":1e300,"h":2.0,
                                     "i":18446744073709551615,"j":"inf"})");
  EXPECT_EQ(json::whole(record, "a"), 12);
  EXPECT_EQ(json::text(record, "b"), "7");
  EXPECT_EQ(json::whole(record, "c", 5), 5);
  EXPECT_FALSE(json::has(record, "c"));
  EXPECT_EQ(json::whole(record, "d", -1), -1);
  EXPECT_EQ(json::whole(record, "e"), 1);
  EXPECT_TRUE(json::flag(record, "f"));
  EXPECT_EQ(json::whole(record, "g", 3), 3);
  EXPECT_EQ(json::text(record, "h"), "2");
  EXPECT_EQ(json::text(record, "i"), "18446744073709551615");
  EXPECT_EQ(json::number(record, "j", 4), 4);
  EXPECT_EQ(json::whole(Json("no record"), "a", 9), 9);
  EXPECT_TRUE(json::list(record, "a").empty());
  EXPECT_FALSE(json::parse("{\"a\":"));
}

TEST(LenientJson, ADocumentThatIsNestedTooDeepIsRefused) {
  const auto nested = [](int levels) {
    return std::string(levels, '[') + R"("]\"[[{")" + std::string(levels, ']');
  };
  EXPECT_TRUE(json::parse(nested(100)));
  EXPECT_FALSE(json::parse(nested(101)));
  EXPECT_FALSE(json::parse(nested(1'000'000)));
  std::string wide = "[0";
  for (int i = 0; i < 1000; ++i) wide += ",[]";
  EXPECT_TRUE(json::parse(wide + "]"));
}

}  // namespace engine
