#include "client/loading/LoadingController.h"

#include <fmt/format.h>

#include "client/components/ScreenPictures.h"
#include "client/components/UIPanel.h"
#include "client/core/Alert.h"
#include "client/events/WarnEvents.h"
#include "client/motion/GameRes.h"
#include "client/net/Network.h"
#include "client/store/LoadingTip.h"
#include "client/tables/FightData.h"

namespace client {
namespace {
constexpr double patienceSeconds = 30;

constexpr float fullBar = 0.9F;  // how much of the bar is filled at 100 %

// What fights show is read while the bar runs, and room is made for more, a little at a time.
void preload(int percent) {
  constexpr int pagesOfAFight = 9;
  if (percent % 10 == 4 && engine::Renderer::current())
    engine::Renderer::current()->makeRoom(pagesOfAFight);
  GameRes& pictures = fightPictures();
  switch (percent) {
    case 20:
      return pictures.loadUI(1);
    case 30:  // looked at once, they are read for the run
      SkillTable::getSkill({});
      return;
    case 40:
      SkillLinkTable::getLinkSkill({});
      return;
    case 60:
      return pictures.loadFightUI(2);
    case 10:
    case 50:
    case 70:
    case 80:
      return pictures.loadFightUI(1);
    default:
      return;
  }
}
}  // namespace

LoadingView::LoadingView() : View("LoadingView", "loading.LoadingUI", ViewType::loading) {}

void LoadingView::initUI() {
  const auto tips = DataManager::getLoadingTip();
  panel().every(Timers::everyTick, [this] { tick(); });
  panel().text("tip", tips[Engine::current().random.whole(0, static_cast<int>(tips.size()) - 1)]);
}

void LoadingView::update() {
  percent_ = 0;
  waits_ = false;
}

void LoadingView::tick() {
  if (waits_) return;
  percent_ += 2;
  panel().progress("loading_frontground").setPercent(fullBar * static_cast<float>(percent_));
  panel().text("progress_val", fmt::format("加载中:{}%", percent_));
  preload(percent_);
  if (percent_ == 90) {
    StaticDataManager::init();
    waitForData();
  }
  if (percent_ >= 100) Close();
  if (percent_ == 90 || percent_ >= 100)
    dispatchEvent(Events::Loading_View_Progress, {.percent = percent_});
}

void LoadingView::dispose() { patience_.stop(); }

// The bar would stand there for ever when the data get lost.
void LoadingView::waitForData() {
  waits_ = true;
  patience_ = Engine::current().timers.after(patienceSeconds, [this] {
    alert("服务器没有回应，是否重新连接？", panel().bind([this] {
      waitForData();
      network().NetInit();
    }));
  });
}

void LoadingView::goOn() {
  panel().setVisible(true);
  waits_ = false;
  patience_.stop();
}

void LoadingView::hide() {
  panel().setVisible(false);
  patience_.stop();
}

void LoadingController::initListeners() {
  opens(Events::Loading_Controller_LoadingView_Show, loading_);
  refreshes(Events::Loading_Controller_LoadingView_HideLoading, loading_, &LoadingView::hide);
  refreshes(Events::Loading_Controller_LoadingView_Continue, loading_, &LoadingView::goOn);
  addEventListener(Events::Loading_Controller_WaitView_Show, &LoadingController::showWaitView);
  addEventListener(Events::Loading_Controller_WaitView_Close, &LoadingController::closeWaitView);

  std::vector<engine::PictureLoader::Find> doors{picturesOf("loading.WaitUI")};
  for (const char* part : WaitView::pictures) doors.push_back(engine::PictureLoader::picture(part));
  doors_.load(std::move(doors), nullptr);
}

void LoadingController::showWaitView() {
  wait_.Close();  // another fight begins anew
  wait_.Show();
  wait_.startAction();
}

void LoadingController::closeWaitView(const OpenDoors& doors) {
  if (wait_.isShow()) return wait_.open(doors.opened);
  if (doors.opened) doors.opened();
}

}  // namespace client
