#include "client/components/Toast.h"
#include "client/events/Controller.h"
#include "client/events/FusionEvents.h"
#include "client/events/UserEvents.h"
#include "client/fusion/CharmFusionView.h"
#include "client/fusion/GemFusionProxy.h"
#include "client/fusion/GemPickers.h"

namespace client {
namespace {

class FusionController : public Controller {
 public:
  void initListeners() override;

 private:
  void addStone(const GemId& gem);
  void fuse(const FuseGems& ask);

  CharmFusionView view_;
  GemsByKindView picker_;
};

}  // namespace

void FusionController::initListeners() {
  opens(Events::Fusion_Controller_FusionView_Show, view_);
  opens(Events::Fusion_Controller_FusionPopupView_Show, picker_);
  addEventListener(Events::Fusion_Controller_FusionView_addStone, &FusionController::addStone);
  addEventListener(Events::Fusion_Controller_FusionProxy_upgrade, &FusionController::fuse);
  refreshes(Events::Data_Ready, view_, &CharmFusionView::renew);
  refreshes(Events::Data_Ready, picker_, &GemsByKindView::renew);
}

void FusionController::addStone(const GemId& gem) {
  if (!gem) return Tips("请选择宝石");
  if (view_.isShow()) view_.addStone(gem);
}

void FusionController::fuse(const FuseGems& ask) {
  sendReq(Requests::FusionProxy_upgrade, ask, [this, ask](const std::optional<GemsFused>& answer) {
    if (!answer) return;
    if (answer->result == GemsFused::Result::succeeded) Tips("合成成功");
    if (view_.isShow()) view_.fused(ask, *answer);
  });
}

void FusionModule(Facade& facade) {
  facade.provide<FusionController, GemFusionProxy<Requests::FusionProxy_upgrade>>("Fusion");
}

}  // namespace client
