#include "client/handbook/CatalogueView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/components/Choices.h"
#include "client/components/HeroPictures.h"
#include "client/components/ScrollGridView.h"
#include "client/events/BagEvents.h"
#include "client/events/HeroEvents.h"
#include "client/store/Handbook.h"
#include "client/store/Marks.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

using Entry = DataManager::BookEntry;

struct Book {
  const char* title;
  const char* pages;  // the pictures of their buttons
  int pageCount;
  int firstPage;
};
const Book& bookOf(BookType type) {
  static constexpr std::array books{Book{"hero_title", "hero_txt", 7, 0},
                                    Book{"equip_title", "equip_txt", 3, 0},
                                    Book{"stone_title", "stone_txt", 9, 1}};
  return books.at(static_cast<std::size_t>(type));
}

namespace depth {
enum { picture = 1, bands, frame, texts, marks };
}

void addPicture(ScrollItem& cell, Vec2 middle, const StaticBookRecord& row) {
  if (row.bookType == BookType::heroes)
    return cell.put<HeroCard>(middle, depth::picture, row.image)->setScale(0.56F);
  const bool isGem = row.bookType == BookType::gems;
  cell.put<Sprite>(middle, depth::picture, ResourcesManager::getTool(row.image))
      ->setScale(isGem ? 0.7F : 0.66F);
}

// Gold for everyone: here they tell the page, not the strength.
void addStars(ScrollItem& cell, int stars, Vec2 at) {
  constexpr float apart = 14;
  at.x -= apart * static_cast<float>(stars - 1) / 2;
  for (int i = 0; i < stars; ++i, at.x += apart)
    cell.put<Sprite>(at, depth::texts, "UICommon/star_20_20.png")->setScale(0.8F);
}

constexpr Vec2 asWideAsCards{0.94F, 1};  // for the bands over them

void showEntry(ScrollItem& cell, const Entry& entry) {
  const StaticBookRecord& row = *entry.row;
  const Vec2 middle{cell.size().width / 2, cell.size().height / 2};
  const float top = cell.size().height;
  const bool isGem = row.bookType == BookType::gems;
  addPicture(cell, middle, row);
  if (isGem) {
    cell.put<Sprite>({middle.x, top - 30}, depth::bands, "UIHandBook/bg_132_30.png")
        ->setScale(asWideAsCards);
  } else {
    cell.put<Sprite>(middle, depth::bands, "UIHandBook/bg_134_196.png")->setScale(asWideAsCards);
    addStars(cell, row.star, {middle.x, 30});
    const auto career = cell.put<Sprite>(middle - Vec2{0, 44}, depth::marks,
                                         ResourcesManager::getCareerColor(row.career));
    career->setScale(0.6F);
  }
  const int frame = row.bookType == BookType::equipment ? row.star + 1 : row.star;
  cell.put<Sprite>(middle, depth::frame, fmt::format("UIHandBook/frame_{}.png", frame));
  const auto write = [&](const std::string& text, Vec2 at) {
    cell.put<StrokeLabel>(at, depth::texts, text, TextOptions{.size = 14, .align = Align::center});
  };
  write(row.desc1, middle - Vec2{0, 64});
  write(row.name, {middle.x, top - 30});
  if (entry.isHave) {
    const auto held = cell.put<Sprite>({25, 74}, depth::marks, "UIHandBook/mask.png");
    held->setName("held");
    held->setScale(0.8F);  // heads and blades stay free
  }
}

void openEntry(const StaticBookRecord& row) {
  switch (row.bookType) {
    case BookType::heroes:
      if (const auto* hero = DataManager::getSystemHeroByHeroId(CharacterId(row.systemId)))
        dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                      {.row = hero->systemHeroId,
                       .from = ShowHeroInfo::From::handbook,
                       .onlyInfo = true,
                       .greyGrowth = true,
                       .source = true});
      return;
    case BookType::equipment:
      return dispatchEvent(Events::Bag_Controller_FragmentInfoView_Show,
                           {.piece = EquipRowId(row.systemId)});
    case BookType::gems:
      return dispatchEvent(Events::Bag_Controller_StoneInfoView_Show,
                           {.gem = GemId(row.systemId), .fromHandbook = true});
  }
}

}  // namespace

CatalogueView::CatalogueView() : View("HeroBookView", "handbook.HeroBookUI", ViewType::dialog) {}

void CatalogueView::initUI() { bindClose(panel().button("back_btn")); }

void CatalogueView::update(const BookType& book) {
  book_ = book;
  const Book& shown = bookOf(book);
  for (const char* title : {"hero_title", "equip_title", "stone_title"})
    panel().node(title).setVisible(title == std::string_view(shown.title));
  ChoiceLook look{.num = shown.pageCount,
                  .normal = "UIButton/btn_176_48_nor.png",
                  .select = "UIButton/btn_176_48.png",
                  .txtOffset = 14};
  for (int page = 1; page <= shown.pageCount; ++page)
    look.txt.push_back(fmt::format("UIHandBook/{}_{}.png", shown.pages, page));
  const auto pages = std::make_shared<SingleButton>(
      ChoiceWindow{.view = {176, 354}, .start = {88, 24}}, look, [this](int button) {
        showPage(button);
        panel().list().area().showStart();
      });
  pages->setPosition({17, 36});
  panel().setChild("pages", pages, 1);
}

void CatalogueView::showPage(int button) {
  page_ = button;
  auto entries = DataManager::getBookList(book_, bookOf(book_).firstPage + button - 1);
  std::ranges::sort(entries, std::greater(), [](const Entry& entry) {
    return std::tuple(entry.isHave, entry.row->star, entry.row->systemId);
  });
  panel().node("null").setVisible(entries.empty());
  panel().list().fill(std::move(entries), showEntry,
                      [](ScrollItem&, const Entry& entry, Vec2) { openEntry(*entry.row); });
}

}  // namespace client
