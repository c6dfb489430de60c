#include "client/battle/ChapterPassed.h"

#include <fmt/format.h>

#include "client/core/PicturesAndTexts.h"
#include "client/events/FightEvents.h"
#include "client/events/GuideEvents.h"
#include "client/motion/Enliven.h"
#include "client/store/Campaign.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr int confetti = 25, ribbons = 26;
constexpr Vec2 titlePlace{400, 300};
constexpr Rect bannerWindow{250, 55, 318, 177};
constexpr float bannerAbove = 194, bannerDrop = 140;
constexpr double bannerDelay = 27.0 / 30, bannerSeconds = 0.3;

}  // namespace

ChapterPassed::ChapterPassed(ChapterId chapter) : chapter_(chapter) {
  put<Sprite>(screenCenter, 0, "UIBattle/mask.png");
  playOnce(*this, confetti, titlePlace, 0);
  enliven(*this, ribbons, titlePlace, 0);
  const auto title = put<Sprite>(titlePlace, 0, "UIBattle/congratulation.png");
  title->setScale(0);
  title->run(motion("UI_Congratulation_Action"));
  addBanner();

  setTouch({.everywhere = true, .handle = [this](const Touch& touch) {
              if (arrived_ && touch.phase == TouchPhase::began) end();
              return true;
            }});
}

void ChapterPassed::addBanner() {
  const auto window = createWindow(bannerWindow);
  addChild(window);
  const auto banner = window->put<Sprite>(
      {bannerWindow.width / 2, bannerWindow.height / 2 + bannerAbove}, 0, "UIBattle/flag.png");
  put<Sprite>({bannerWindow.x + bannerWindow.width / 2, bannerWindow.y + bannerWindow.height + 9},
              0, "UIBattle/rod.png");
  const Vec2 middle = banner->middle();
  banner->put<Sprite>(middle + Vec2{0, 14}, 0, "UIBattle/get_tip.png");
  banner->put<Sprite>(middle + Vec2{-42, -26}, 0, "UIBattle/total_get.png");
  banner->put<Sprite>(middle + Vec2{26, -26}, 0, "UICommon/star_1b.png");
  banner->put<StrokeLabel>(middle + Vec2{46, -26}, 0,
                           std::to_string(DataManager::getSceneStar(chapter_)),
                           TextOptions{.size = 20, .align = Align::left});
  banner->run(sequence({delay(bannerDelay), moveBy(bannerSeconds, {0, -bannerDrop}),
                        call([this] { arrived_ = true; })}));
}

void ChapterPassed::end() {
  const auto hold = shared_from_this();
  constexpr int chestGuide = 8;
  dispatchEvent(Events::Fight_Controller_IsFinishAchieve_IsShow);  // the guide waits for it
  if (DataManager::getSceneType(chapter_) == SceneType::normal)
    dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, {.step = chestGuide});
  remove();
}

}  // namespace client
