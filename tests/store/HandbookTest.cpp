/*
 * Checks that the handbook marks an entry as held according to what is in the store at the moment
 * it is asked for.
 */
#include "client/store/Handbook.h"

#include "tests/store/StoreTest.h"

namespace client {
namespace {

using namespace DataManager;

class HandbookTest : public StoreTest {
 protected:
  HandbookTest() { saveAllUserData(snapshot()); }
};

TEST_F(HandbookTest, MarksWhatIsHeld) {
  int held = 0;
  for (const BookEntry& entry : getBookList(BookType::heroes)) held += entry.isHave;
  // These are the snapshot's two heroes, 11 and 12.
  EXPECT_EQ(held, 2);
  // Taking the gem from the book itself keeps the test independent of the table's order.
  const GemId gem(getBookList(BookType::gems).front().row->systemId);
  EXPECT_FALSE(getBookList(BookType::gems).front().isHave);
  saveStoneList({{{"sid", gem.value}, {"nm", 1}}});
  EXPECT_TRUE(getBookList(BookType::gems).front().isHave);
}

}  // namespace
}  // namespace client
