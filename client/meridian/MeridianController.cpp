#include "client/meridian/MeridianController.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/events/HeroEvents.h"
#include "client/events/UserEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

void tellShortage(Shortage what, const char* words, const WireId& hero = {}) {
  dispatchEvent(Events::Meridian_Controller_RemindView_Show, {.what = what, .hero = hero});
  Tips(words);
}

}  // namespace

void MeridianController::initListeners() {
  addEventListener(Events::Meridian_Controller_MeridianView_Show, &MeridianController::show);
  closes(Events::Meridian_Controller_MeridianView_Close, view_);
  refreshes(Events::Meridian_Controller_MeridianView_refreshMoney, view_, &MeridianView::showMoney);
  addEventListener(Events::Meridian_Controller_MeridianProxy_OpenMeridian,
                   &MeridianController::open);
  addEventListener(Events::Meridian_Controller_MeridianProxy_UpdateNode,
                   &MeridianController::raise);
  opens(Events::Meridian_Controller_SunStoneView_Show, stone_);
  opens(Events::Meridian_Controller_RemindView_Show, remind_);
  addEventListener(Events::Data_Ready, &MeridianController::loggedIn);
}

void MeridianController::show(const WireId& hero) {
  if (!loaded_) return load(hero);
  view_.Show();
  view_.update(hero);
}

void MeridianController::load(const WireId& hero) {
  sendReq(Requests::MeridianProxy_enter, {}, [this, hero](const bool& came) {
    if (!came) return;
    loaded_ = true;
    show(hero);
  });
}

// Perhaps somebody else plays now, and what was known of the last one is not his.
void MeridianController::loggedIn() {
  loaded_ = false;
  DataManager::sections::meridians().clear();
  if (view_.isShow()) load(view_.hero());
}

void MeridianController::open(const TrainMeridian& ask) {
  sendReq(Requests::MeridianProxy_openMeridian, ask, [this, ask](const MeridianTrained& answer) {
    if (answer.code == MeridianTrained::qualityTooLow)
      return tellShortage(Shortage::heroQuality, "英雄功勋不足", ask.hero);
    if (answer.code == MeridianTrained::tooLittleSoulPower)
      return tellShortage(Shortage::soulPower, "魂力不足");
    if (answer.code == MeridianTrained::stoneMissing)
      return tellShortage(Shortage::taiChiStone, "开启道具不足");
    if (answer.code != DATA_SUCC) return;
    const auto* before = DataManager::getMeridianInfoByIdAndTypeNode(ask.hero, ask.type, ask.node);
    const int gained = answer.node.luck - (before ? before->luck : 0);
    DataManager::keepMeridian(answer.node);
    if (answer.result == MeridianTrained::Result::failed)
      Tips(fmt::format("开启失败,恭喜获得{}点幸运值", gained));
    if (answer.result == MeridianTrained::Result::opened)
      dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update);
    if (!view_.isShow()) return;
    if (answer.result == MeridianTrained::Result::opened) view_.opened(ask);
    if (answer.result == MeridianTrained::Result::failed) view_.refresh();
  });
}

void MeridianController::raise(const TrainMeridian& ask) {
  if (ask.node == 0) return;  // the tables know no such node
  sendReq(Requests::MeridianProxy_updateNode, ask, [this](const MeridianTrained& answer) {
    if (answer.code == MeridianTrained::tooLittleSoulPower)
      return tellShortage(Shortage::soulPower, "魂力不足");
    if (answer.code != DATA_SUCC) return;
    Tips("恭喜升级");
    DataManager::keepMeridian(answer.node);
    if (view_.isShow()) view_.refresh();
    dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Update);
  });
}

}  // namespace client
