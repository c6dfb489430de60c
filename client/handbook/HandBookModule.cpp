#include "client/events/HandBookEvents.h"
#include "client/events/UserEvents.h"
#include "client/handbook/CatalogueView.h"
#include "client/handbook/HandBookView.h"
#include "client/handbook/LineUpsView.h"

namespace client {
namespace {

class HandBookController : public Controller {
 public:
  void initListeners() override {
    opens(Events::HandBook_Controller_HandBookView_Show, book_);
    opens(Events::HandBook_Controller_HeroBookView_Show, catalogue_);
    refreshes(Events::Data_Ready, catalogue_, &CatalogueView::renew);
    opens(Events::HandBook_Controller_EmbattleBookView_Show, lineUps_);
  }

 private:
  HandBookView book_;
  CatalogueView catalogue_;
  LineUpsView lineUps_;
};

}  // namespace

void HandBookModule(Facade& facade) { facade.provide<HandBookController>("HandBook"); }

}  // namespace client
