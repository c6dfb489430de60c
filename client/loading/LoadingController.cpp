#include "client/loading/LoadingController.h"

#include <fmt/format.h>

#include <array>

namespace client {
namespace {
constexpr std::array tips{"在【阵容】中调整阵位、更换英雄、更换装备等等",
                          "英雄通过激活英雄功勋后提升品质", "宝石提升装备属性，而不是提升英雄属性",
                          "分解英雄会返回英雄升级所消耗的武魂"};
}

LoadingView::LoadingView() : View("LoadingView", "loading.LoadingUI", ViewType::loading) {}

void LoadingView::initUI() {
  panel().text("tip", tips[Engine::current().random.whole(0, static_cast<int>(tips.size()) - 1)]);
}

void LoadingView::update() {
  panel();
  percent_ = 0;
  waits_ = false;
  ticker_ = Engine::current().timers.every(Timers::everyTick, [this](double) { tick(); });
}

void LoadingView::tick() {
  if (waits_) return;
  percent_ += 2;
  panel().progress("loading_frontground").setPercent(static_cast<float>(percent_));
  panel().text("progress_val", fmt::format("加载中:{}%", percent_));
  if (percent_ == 90) waits_ = true;
  if (percent_ >= 100) Close();
  if (percent_ == 90 || percent_ >= 100)
    dispatchEvent(Events::Loading_View_Progress, {.percent = percent_});
}

void LoadingView::goOn() {
  panel().setVisible(true);
  waits_ = false;
}

void LoadingController::initListeners() {
  addEventListener(Events::Loading_Controller_LoadingView_Show,
                   &LoadingController::showLoadingView);
  addEventListener(Events::Loading_Controller_LoadingView_HideLoading,
                   &LoadingController::hideLoading);
  addEventListener(Events::Loading_Controller_LoadingView_Continue, &LoadingController::goOn);
}

void LoadingController::showLoadingView() {
  loading_.Show();
  loading_.update();
}

void LoadingController::hideLoading() {
  if (loading_.isShow()) loading_.panel().setVisible(false);
}

void LoadingController::goOn() {
  if (loading_.isShow()) loading_.goOn();
}

}  // namespace client
