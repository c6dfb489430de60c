#include "client/layer/SureView.h"

#include "client/components/UIPanel.h"

namespace client {

SureView::SureView() : View("SureView", "components.SureUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SureView::initUI() {
  addPressEffect(panel().button("close_btn"), {.scale = 0.8F});
  bindClose(panel().button("close_btn"));
  bindClose(panel().button("cancel_btn"));
}

void SureView::update(const Record& record) {
  if (!record.tips.empty()) panel().text("tips", record.tips);
  bindClose(panel().button("sure_btn"), record.callbackFunc);
}

}  // namespace client
