#include "client/guide/OpeningView.h"

#include <fmt/format.h>

#include "client/core/Config.h"
#include "client/core/Covers.h"
#include "client/core/Sound.h"
#include "client/events/FightEvents.h"
#include "client/events/UserEvents.h"
#include "client/layer/ViewManager.h"
#include "client/motion/ActionSprite.h"

namespace client {
namespace {

constexpr const char* cityMusic = "res/UIGuide/kaishi.mp3";
constexpr const char* deskMusic = "res/UIGuide/dazi.mp3";
constexpr int writing = 54;  // an effect
constexpr int pictureZ = 0, fightZ = 1, lidZ = 4, darkZ = 10, lastCaptionZ = 20;

}  // namespace

OpeningView::OpeningView()
    : View("OpeningaAnimationView", "guide.OpeningaAnimationUI", ViewType::panel) {}

void OpeningView::initUI() {
  for (const char* music : {cityMusic, deskMusic}) Engine::current().audio.preload(music);
  swallowTouches(panel());
}

void OpeningView::dispose() { stopMusic(); }

void OpeningView::play() {
  views().setRollLayerVisible(false);
  showCity();
}

// --- How things come and go

std::shared_ptr<Node> OpeningView::fade(std::shared_ptr<Node> node, int z, const Fade& times) {
  node->setOpacity(0);
  panel().addChild(node, z);
  node->run(sequence({delay(times.wait), fadeIn(times.in), delay(times.hold), fadeOut(times.out)}));
  return node;
}

void OpeningView::caption(int number, Vec2 at, const Fade& times, int z) {
  const auto words = std::make_shared<Sprite>(fmt::format("UIGuide/txt{}.png", number));
  words->setPosition(at);
  fade(words, z, times);
}

// --- The scenes

void OpeningView::showCity() {
  Engine::current().audio.playMusic(cityMusic, false);
  const auto city = std::make_shared<Sprite>("UIGuide/bg_1.png");
  city->setPosition(screenCenter);
  const Fade times{.hold = 7, .out = 2};
  fade(city, pictureZ, times);
  caption(1, {300, 420}, {.wait = 1.5, .hold = 2});
  caption(2, {320, 360}, {.wait = 4.5, .hold = 2});
  panel().run(sequence({delay(times.duration()), call([this] { showDesk(); })}));
}

void OpeningView::showDesk() {
  Engine::current().audio.playMusic(deskMusic, false);
  const auto desk = std::make_shared<Sprite>("UIGuide/bg_2.png");
  desk->setPosition(screenCenter);
  desk->setPassesLookOn(true);
  panel().setChild("desk", fade(desk, pictureZ, {.in = 3, .hold = 9, .out = 6}));
  ActionSprite brush(writing, EffectTable::ui);
  brush.getSprite()->setPosition({435, 140});
  desk->addChild(brush.getSprite());
  brush.run();
  caption(6, {310, 440}, {.wait = 3});
  caption(3, {400, 405}, {.wait = 6, .in = 4, .hold = 0, .out = 2}, darkZ);
  panel().run(sequence({delay(6), call([this] { closeEyes(); })}));
}

// They fall shut three times, and open twice. When they open first, the inkstone has tipped over.
void OpeningView::closeEyes() {
  constexpr float way = 200;
  constexpr double firstShut = 5.5;
  const auto blink = [](float close) {
    const auto move = [](double seconds, float by) { return moveBy(seconds, {0, by}); };
    return sequence({fadeIn(4), move(1, close), delay(1), move(1, -close), delay(1),
                     move(0.8, close), delay(1), move(1, -close), delay(1), move(1, close)});
  };
  const auto lid = [this](const char* name, const char* picture, Vec2 at) {
    const auto made = std::make_shared<Sprite>(picture);
    made->setPosition(at);
    made->setOpacity(0);
    panel().setChild(name, made, lidZ);
    return made;
  };
  lid("upper lid", "UIGuide/eye.png", {400, 480})->run(blink(-way));
  lid("lower lid", "UIGuide/eye2.png", {400, 0})->run(sequence({blink(way), call([this] {
                                                                  wakeInFight();
                                                                })}));
  panel().run(sequence({delay(firstShut), call([this] {
                          panel().part<Sprite>("desk").setPicture("UIGuide/bg_3.png");
                        })}));
}

void OpeningView::wakeInFight() {
  for (const char* gone : {"upper lid", "lower lid", "desk"}) panel().setChild(gone, nullptr);
  if (!Config::isOpenFight) {
    views().setRollLayerVisible(true);
    return dispatchEvent(Events::User_Controller_CreateView_Show);
  }
  caption(4, screenCenter, {.hold = 2}, lastCaptionZ);
  const auto dark = std::make_shared<ColorLayer>(Color{0, 0, 0});
  panel().addChild(dark, darkZ);
  dark->run(sequence({delay(5), fadeOut(1), engine::removeSelf()}));
  playGuideDemo(*panel().put<Node>({}, fightZ), panel().bind([this] { askName(); }));
}

void OpeningView::askName() {
  playTownMusic();
  dispatchEvent(Events::Fight_Controller_FightView_Close);
  panel().addChild(std::make_shared<ColorLayer>(Color{0, 0, 0}), darkZ);
  const Fade times{.wait = 1};
  caption(5, screenCenter, times, lastCaptionZ);
  panel().run(sequence({delay(times.duration()), call([this] {
                          Close();
                          views().setRollLayerVisible(true);
                          dispatchEvent(Events::User_Controller_CreateView_Show);
                        })}));
}

}  // namespace client
