#include "client/components/Toast.h"
#include "client/events/Controller.h"
#include "client/events/UserEvents.h"
#include "client/fusion/GemFusionProxy.h"
#include "client/fusion/GemFusionView.h"
#include "client/fusion/GemPickers.h"

namespace client {
namespace {

class StonefusionController : public Controller {
 public:
  void initListeners() override;

 private:
  void addStone(const GemId& gem);
  void fuse(const FuseGems& ask);

  GemFusionView view_;
  GemPickerView picker_;
};

}  // namespace

void StonefusionController::initListeners() {
  opens(Events::Stonefusion_Controller_StonefusionView_Show, view_);
  opens(Events::Stonefusion_Controller_FusionPopupView_Show, picker_);
  addEventListener(Events::Stonefusion_Controller_FusionView_addStone,
                   &StonefusionController::addStone);
  addEventListener(Events::Stonefusion_Controller_FusionProxy_upgrade,
                   &StonefusionController::fuse);
  refreshes(Events::Data_Ready, view_, &GemFusionView::refresh);
  refreshes(Events::Data_Ready, picker_);
}

void StonefusionController::addStone(const GemId& gem) {
  if (!gem) return Tips("请选择宝石");
  if (view_.isShow()) view_.addStone(gem);
}

void StonefusionController::fuse(const FuseGems& ask) {
  sendReq(Requests::StonefusionProxy_upgrade, ask, [this](const std::optional<GemsFused>& answer) {
    if (!answer) return;
    if (answer->result == GemsFused::Result::failed) Tips("合成失败");
    if (answer->result != GemsFused::Result::succeeded) return;
    Tips("合成成功");
    if (view_.isShow()) view_.succeeded(answer->made);
  });
}

void StonefusionModule(Facade& facade) {
  facade.provide<StonefusionController, GemFusionProxy<Requests::StonefusionProxy_upgrade>>(
      "Stonefusion");
}

}  // namespace client
