#pragma once

#include <optional>
#include <vector>

#include "client/store/Items.h"
#include "client/store/Record.h"
#include "client/tables/StaticData.h"

// The catalogue of all there is, and what of it the player has; recommended line-ups and articles.
namespace client {

struct HandbookState {
  Json data;  // as it was handed in
};

namespace DataManager {

struct BookEntry {
  const StaticBookRecord* row;
  bool isHave;
};
// All entries of a kind, or those of one page, in the order of the book.
std::vector<BookEntry> getBookList(BookType type, std::optional<int> page = std::nullopt);

template <BookType type>
std::vector<BookEntry> getBook() {
  return getBookList(type);
}
template <BookType type>
std::vector<BookEntry> getBookPage(int page) {
  return getBookList(type, page);
}
inline constexpr auto& getBookHeroList = getBook<BookType::heroes>;
inline constexpr auto& getBookHeroListByBookHeroType = getBookPage<BookType::heroes>;
inline constexpr auto& getBookEquipList = getBook<BookType::equipment>;
inline constexpr auto& getBookEquipListByBookEquipType = getBookPage<BookType::equipment>;
inline constexpr auto& getBookStoneList = getBook<BookType::gems>;
inline constexpr auto& getBookStoneListByBookStoneType = getBookPage<BookType::gems>;

// The heroes of a nation (0 to 3), or the pieces (4), of the older diagrams.
std::vector<ItemView> getHandBookListData(int diagramType);
namespace sections {
HandbookState& handbook();
}
void saveHandBookData(Json value);
const Json& getHandBookData();

// A recommended line-up, hero by hero.
inline constexpr auto& getBestTeamByTeamId = StaticDataManager::loadBestTeamList;
using StaticDataManager::getRaiders;
using StaticDataManager::getRaidersItemById;

}  // namespace DataManager
}  // namespace client
