#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "engine/base/Literal.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"

namespace engine {

TEST(Literal, ReadsWhatPeopleWrite) {
  const Literal row = Literal::parse(
      "-- a button\n{name='it\\'s\\n', \"second\", offset={x=-400+88.5,y=193-3,}, hide=0, "
      "item=false, [7]=1}",
      "t");
  EXPECT_EQ(row["name"].text(), "it's\n");
  EXPECT_EQ(row.fields()[1].value.text(), "second");
  EXPECT_DOUBLE_EQ(row["offset"]["x"].number(), -311.5);
  EXPECT_EQ(row["offset"]["y"].whole(), 190);
  EXPECT_EQ(row["offset"].line(), 2);
  EXPECT_TRUE(row["hide"].truthy());
  EXPECT_FALSE(row["item"].truthy());
  EXPECT_FALSE(row["nothing"]["at"]["all"].present());
  EXPECT_EQ(row["7"].whole(), 1);
}

TEST(Literal, NamesFileAndLineOfAMistake) {
  const std::pair<const char*, const char*> cases[] = {
      {"{a=1,\nb=os.exit()}", "t:2: 'os' is no data"},
      {"{1,2", "t:1: '}' is missing"},
      {"{'open", "t:1: the text ends too early"},
      {"{} {}", "t:1: something follows the data"},
      {"", "t:1: a name is missing"},
  };
  for (const auto& [text, message] : cases) {
    try {
      Literal::parse(text, "t");
      ADD_FAILURE() << text;
    } catch (const LiteralError& error) {
      EXPECT_STREQ(error.what(), message);
    }
  }
  EXPECT_THROW(Literal::parse(std::string(100'000, '{'), "t"), LiteralError);
}

TEST(Literal, ModuleYieldsItsBlocksInOrder) {
  const auto module = LiteralModule::parse(
      "function AUIPanelData()\n local spriteList={{name='a'}}\n local txtList={}\n\n return "
      "txtList,spriteList,scroll_info\nend\n",
      "t");
  EXPECT_EQ(module.name, "AUIPanelData");
  ASSERT_EQ(module.results.size(), 3U);
  EXPECT_EQ(module.results[1].fields()[0].value["name"].text(), "a");
  EXPECT_FALSE(module.results[2].present());
}

TEST(Literal, QuotedTextReadsBack) {
  const std::string text = "a'b\\c\nd\"";
  EXPECT_EQ(Literal::parse(quoteLiteral(text), "t").text(), text);
}

TEST(Literal, BecomesTheSameDocumentAsJson) {
  EXPECT_EQ(Literal::parse("{id={1,2},name={'x','y'},big={1700000000000,0.5}}", "t").toJson(),
            Json::parse(R"({"id":[1,2],"name":["x","y"],"big":[1700000000000,0.5]})"));
}

TEST(LenientJson, TakesNumbersAsTextAndTextAsNumbers) {
  const Json record =
      Json::parse(R"({"a":"12","b":7,"c":null,"d":"x","e":1.9,"f":true,"g":1e300,"h":2.0})");
  EXPECT_EQ(json::whole(record, "a"), 12);
  EXPECT_EQ(json::text(record, "b"), "7");
  EXPECT_EQ(json::whole(record, "c", 5), 5);
  EXPECT_FALSE(json::has(record, "c"));
  EXPECT_EQ(json::whole(record, "d", -1), -1);
  EXPECT_EQ(json::whole(record, "e"), 1);
  EXPECT_TRUE(json::flag(record, "f"));
  EXPECT_EQ(json::whole(record, "g", 3), 3);
  EXPECT_EQ(json::text(record, "h"), "2");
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

TEST(Log, WhatComesFromOutsideStaysOnItsLineAndSteersNoTerminal) {
  std::string heard;
  const auto before = log::setSink([&](log::Level, std::string_view text) { heard = text; });
  log::warning("nobody takes {}", "\x1b[2Ja\nerror: 余");
  log::setSink(before);
  EXPECT_EQ(heard, "nobody takes \\x1b[2Ja\\x0aerror: 余");
}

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
