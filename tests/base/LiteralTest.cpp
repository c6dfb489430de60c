#include <gtest/gtest.h>

#include "engine/base/Json.h"
#include "engine/base/Literal.h"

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

}  // namespace engine
