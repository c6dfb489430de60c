#pragma once

#include <optional>
#include <vector>

#include "client/tables/ContestRows.h"

// The catalogue of all there is, and what of it the player has.
namespace client::DataManager {

struct BookEntry {
  const StaticBookRecord* row;
  bool isHave;
};
// All entries of a kind, or those of one page, in the order of the book.
std::vector<BookEntry> getBookList(BookType type, std::optional<int> page = std::nullopt);

}  // namespace client::DataManager
