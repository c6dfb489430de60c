#include "client/battle/ChapterPassed.h"

#include <fmt/format.h>

#include "client/core/UIUtils.h"
#include "client/events/GuideEvents.h"
#include "client/motion/Enliven.h"
#include "client/store/PlayerState.h"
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
  add<Sprite>("UIBattle/mask.png")->setPosition(screenCenter);
  ActionSprite burst(confetti, EffectTable::ui);
  burst.getSprite()->setPosition(titlePlace);
  addChild(burst.getSprite());
  burst.setOnCompleteCallback([sprite = burst.getSprite().get()] { sprite->remove(); });
  burst.run();
  enliven(*this, ribbons, titlePlace, 0);
  const auto title = add<Sprite>("UIBattle/congratulation.png");
  title->setPosition(titlePlace);
  title->setScale(0);
  title->run(motion("UI_Congratulation_Action"));
  addBanner();

  auto touch = std::make_unique<TouchReceiver>();
  touch->everywhere = true;
  touch->handle = [this](const Touch& event) {
    if (arrived_ && event.phase == TouchPhase::began) end();
    return true;
  };
  setTouch(std::move(touch));
}

void ChapterPassed::addBanner() {
  const auto window = createWindow(bannerWindow);
  addChild(window);
  const auto banner = window->add<Sprite>("UIBattle/flag.png");
  banner->setPosition({bannerWindow.width / 2, bannerWindow.height / 2 + bannerAbove});
  const Vec2 middle{banner->size().width / 2, banner->size().height / 2};
  const auto put = [&](const std::shared_ptr<Node>& part, Vec2 at) {
    part->setPosition(middle + at);
    banner->addChild(part);
  };
  put(createSprite("UIBattle/get_tip.png"), {-52, 20});
  put(createSprite("UIBattle/total_get.png"), {-52, -22});
  put(createSprite("UICommon/star_1b.png"), {22, -22});
  put(CreateStrokeLabel(std::to_string(DataManager::getSceneStar(chapter_)),
                        {.size = 20, .align = Align::left}),
      {42, -22});
  banner->run(sequence({delay(bannerDelay), moveBy(bannerSeconds, {0, -bannerDrop}),
                        call([this] { arrived_ = true; })}));
}

void ChapterPassed::end() {
  const auto hold = shared_from_this();
  constexpr int chestGuide = 8;
  if (DataManager::getSceneType(chapter_) == SceneType::normal)
    dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, chestGuide);
  remove();
}

}  // namespace client
