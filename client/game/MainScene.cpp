#include "client/game/MainScene.h"

#include "client/core/ConfigManager.h"
#include "client/core/Sound.h"
#include "client/events/BattleEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/LoginEvents.h"
#include "client/events/SystemEvents.h"
#include "client/events/UserEvents.h"
#include "client/events/WarnEvents.h"
#include "client/game/Game.h"

namespace client {

void MainScene::onEnter() {
  if (entered_) return;
  entered_ = true;
  views().initScene(*this);
  if (surroundings().showMemory) memory_.show(*this);
  backKey_.listen(askToExit);
  login_ = facade().listen(Events::Game_Enter_Logic, [this](const NoData&) { enterLogic(); });
  if (surroundings().platform == Platform::desktop) {
    dispatchEvent(Events::Game_Enter_Logic);
  } else {
    dispatchEvent(Events::Login_Controller_LoginView_Show);
  }
}

void MainScene::askToExit() {
  dispatchEvent(Events::Warn_Controller_WarnView_Show,
                {.msg = exitQuestion, .callback = [] { GameExit(); }, .passes = true});
}

void MainScene::enterLogic() {
  login_.stop();
  progress_ = facade().listen(Events::Loading_View_Progress,
                              [this](const LoadingProgress& now) { loaded(now); });
  dispatchEvent(Events::Loading_Controller_LoadingView_Show);
}

void MainScene::loaded(const LoadingProgress& progress) {
  if (progress.percent < 100) {
    dataReady_ = facade().listen(Events::Data_Ready, [](const NoData&) {
      dispatchEvent(Events::Loading_Controller_LoadingView_Continue);
    });
    network().NetInit();
  } else {
    dataReady_.stop();
    enterHome();
  }
}

void MainScene::enterHome() {
  playTownMusic();
  dispatchEvent(Events::Home_Controller_HomeView_Show);
  dispatchEvent(Events::System_Controller_SystemMarqueeView_Show);
  dispatchEvent(Events::Battle_Controller_LoadScene);
  if (!ConfigManager::getValueByKey("1")) return;
  const auto& clock = surroundings().clock;
  ConfigManager::saveLocal("first_login_day", clock.local(clock.wallMs()).day);
  dispatchEvent(Events::Warn_Controller_LatestNewsView_Show);
}

}  // namespace client
