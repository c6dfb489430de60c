#include "client/events/InfoHeplerEvents.h"
#include "client/events/UserEvents.h"
#include "client/infohepler/WhereToObtainView.h"

namespace client {
namespace {

class InfoHeplerController : public Controller {
 public:
  void initListeners() override {
    opens(Events::InfoHepler_Controller_InfoHeplerView_Show, where_);
    refreshes(Events::Data_Ready, where_, &WhereToObtainView::renew);
    refreshes(Events::Data_NewDay, where_, &WhereToObtainView::renew);
  }

 private:
  WhereToObtainView where_;
};

}  // namespace

void InfoHeplerModule(Facade& facade) { facade.provide<InfoHeplerController>("InfoHepler"); }

}  // namespace client
