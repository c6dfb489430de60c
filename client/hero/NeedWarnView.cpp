#include "client/hero/NeedWarnView.h"

#include "client/events/BattleEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/layer/ViewManager.h"

namespace client {

NeedWarnView::NeedWarnView() : View("NeedWarnView", "hero.NeedWarnUI", ViewType::dialog) {
  manner_.popIn = true;
}

void NeedWarnView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("pass_btn").onTap([] {
    views().leaveFor(Events::Battle_Controller_BattleView_Show);
  });
  leadsTo(panel().button("practice_btn"), Events::ResourcePass_Controller_ResourcePassView_Show);
}

}  // namespace client
