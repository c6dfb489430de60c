#include "client/store/Handbook.h"

#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {

bool isHeld(const StaticBookRecord& row) {
  switch (row.bookType) {
    case BookType::heroes:
      return isHasHeroById(CharacterId(row.systemId));
    case BookType::equipment:
      return isHasEquipment(EquipFamilyId(row.systemId));
    case BookType::gems:
      break;
  }
  return isHaveStone(GemId(row.systemId));
}

}  // namespace

std::vector<BookEntry> getBookList(BookType type, std::optional<int> page) {
  std::vector<BookEntry> entries;
  for (const StaticBookRecord* row : StaticDataManager::tables().books.all(static_cast<int>(type)))
    if (!page || row->page == *page) entries.push_back({row, isHeld(*row)});
  return entries;
}

}  // namespace client::DataManager
