#pragma once

#include "client/layer/View.h"
#include "client/tables/ContestRows.h"

namespace client {

// All heroes, all equipment or all gems that there are, page by page. Those that the player has
// come first, and each tells more when it is tapped.
class CatalogueView : public View {
 public:
  CatalogueView();
  void update(const BookType& book);
  void renew() { showPage(page_); }  // what the player has may have changed

 protected:
  void initUI() override;

 private:
  void showPage(int button);

  BookType book_ = BookType::heroes;
  int page_ = 1;
};

}  // namespace client
