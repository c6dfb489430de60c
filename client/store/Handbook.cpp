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

HandbookState& sections::handbook() { return current().handbook; }

std::vector<BookEntry> getBookList(BookType type, std::optional<int> page) {
  std::vector<BookEntry> entries;
  for (const StaticBookRecord* row : StaticDataManager::tables().books.all(static_cast<int>(type)))
    if (!page || row->page == *page) entries.push_back({row, isHeld(*row)});
  return entries;
}

std::vector<ItemView> getHandBookListData(int diagramType) {
  constexpr int pieces = 4;
  const ItemType type = diagramType == pieces ? ItemType::equipment : ItemType::hero;
  std::vector<ItemView> shown;
  for (const StaticDiagramRecord* row : StaticDataManager::getDiagram(diagramType))
    if (const auto view = getToolsInfoByToolTypeAndId({type, row->diagramAssId, 1}))
      shown.push_back(*view);
  return shown;
}

void saveHandBookData(Json value) { sections::handbook().data = std::move(value); }
const Json& getHandBookData() { return sections::handbook().data; }

}  // namespace client::DataManager
