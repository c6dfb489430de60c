#include "client/mall/TheRecruitmentOfGainView.h"

#include <fmt/format.h>

#include "client/components/ResultDialog.h"
#include "client/components/Stars.h"
#include "client/components/Toast.h"
#include "client/core/Sound.h"
#include "client/events/HeroEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/WarnEvents.h"
#include "client/mall/RecruitCard.h"
#include "client/motion/ActionSprite.h"
#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr double frame = 1.0 / 30;
constexpr Vec2 middle{400, 240};

// An effect on the panel, and what follows it.
void play(Node& on, int effectId, Vec2 at, int z, double after,
          std::function<void()> then = nullptr) {
  ActionSprite effect(effectId, EffectTable::ui);
  effect.getSprite()->setPosition(at);
  on.addChild(effect.getSprite(), z);
  if (then) effect.setOnFinishedCallback(std::move(then));
  effect.run(after);
}
void playOnce(Node& on, int effectId, Vec2 at, int z, double after,
              const std::function<void()>& then = nullptr) {
  const auto place = on.put<Node>({}, z);
  play(*place, effectId, at, 0, after, [gone = std::weak_ptr<Node>(place), then] {
    if (const auto node = gone.lock()) node->run(removeSelf());
    if (then) then();
  });
}

}  // namespace

TheRecruitmentOfGainView::TheRecruitmentOfGainView()
    : View("TheRecruitmentOfGainView", "mall.TheRecruitmentOfGainUI", ViewType::dialog) {}

void TheRecruitmentOfGainView::initUI() {
  UIPanel& p = panel();
  bindClose(p.button("back_btn"));
  p.button("embattle_btn").onTap([] {
    dispatchEvent(Events::Hero_Controller_HeroEmbattleView_Show);
  });
  p.button("btn_seeInfo_btn").onTap([this] { showDetails(); });
  for (const char* one : {"btn_recuit_1_1_btn", "btn_recuit_2_1_btn"})
    p.button(one).onTap([this] { recruitAgain(1); });
  p.button("btn_recuit_2_10_btn").onTap([this] { recruitAgain(10); });
  p.node("bg").setOpacity(0);
}

void TheRecruitmentOfGainView::update(const HeroesRecruited& recruited) {
  recruited_ = recruited;
  panel().node("bg").run(fadeIn(5 * frame));
  const bool ten = recruited.asked.times == 10;
  for (const char* name : {"btn_recuit_1_1_btn", "btn_seeInfo_btn"})
    panel().node(name).setVisible(!ten);
  for (const char* name : {"btn_recuit_2_1_btn", "btn_recuit_2_1", "btn_recuit_2_10_btn"})
    panel().node(name).setVisible(ten);
  if (ten) {
    revealTen();
  } else if (!recruited.heroes.empty()) {
    revealOne(recruited.heroes.front());
  }
}

// --- One hero

void TheRecruitmentOfGainView::revealOne(const HeroRecord& hero) {
  constexpr Vec2 plateAt{400, 100};
  playSoundEffect("recruit_1");
  const auto layer = panel().put<Node>({}, 5);
  play(*layer, 6, middle, 0, frame);
  playOnce(*layer, 7, middle, 1, 13 * frame);

  const auto picture =
      layer->put<Sprite>(middle + Vec2{0, 90}, 2, ResourcesManager::getHero(hero.row().cardId));
  const Action arrival = motion("UI_RecruitOne_Action");
  picture->setOpacity(0);
  picture->setScale(3);
  picture->run(arrival);
  coverFor(panel(), arrival.duration());

  const auto appear = [&layer](const std::shared_ptr<Node>& node, Vec2 at) {
    node->setPosition(at);
    node->setOpacity(0);
    node->run(motion("UI_RecruitOne_NameBgAction"));
    layer->addChild(node, 3);
  };
  const auto name = CreateStrokeLabel(hero.row().heroName, {.size = 20, .align = Align::center});
  appear(std::make_shared<Sprite>("UIRecuit/UIRecuit_get/namebg.png"), plateAt);
  appear(std::make_shared<Sprite>(ResourcesManager::getCareerColor(hero.row().career)),
         plateAt - Vec2{104, 0});
  appear(name, plateAt - Vec2{50, 0});
  for (int i = 0; i < hero.heroStar(); ++i) {
    const auto star =
        layer->put<Sprite>(plateAt + Vec2{-6 + 20 * static_cast<float>(i), 0}, 3,
                           starPicture(StarKind::row, hero.heroStar(), hero.row().isSuper));
    star->setScale(20 / star->size().width);
    star->setOpacity(0);
    star->run(sequence({delay((37 + 10 * i) * frame), motion("UI_RecruitOne_StarAction")}));
  }
}

// --- Ten heroes

void TheRecruitmentOfGainView::revealTen() {
  constexpr double untilTouched = 240 * frame, firstFace = 65 * frame;
  constexpr float upper = 340, lower = 157, width = 154, between = 5;
  coverFor(panel(), untilTouched);
  if (recruited_.kind.open) Tips("千里挑一开启", {.hold = 2.5});

  const auto layer = panel().put<Node>({}, 5);
  double face = firstFace;
  for (std::size_t i = 0; i < recruited_.heroes.size(); ++i) {
    const HeroRecord& hero = recruited_.heroes[i];
    const bool above = i % 2 == 0;
    const auto column = static_cast<float>(i / 2);
    const Vec2 at{width * column + width / 2 + between * (column + 1), above ? upper : lower};
    const double enters = static_cast<double>(i / 2) * 10 * frame;

    const auto card = std::make_shared<RecruitCard>(
        hero, above ? RecruitCard::Row::upper : RecruitCard::Row::lower);
    card->setPosition(at);
    card->setName(fmt::format("hero {}", i + 1));
    layer->addChild(card, 1);
    card->enter(enters);
    card->setTouch({.handle = [id = hero.userHeroId](const Touch& touch) {
      if (touch.phase == TouchPhase::began)
        dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                      {.hero = id, .from = ShowHeroInfo::From::preview, .greyGrowth = true});
      return true;
    }});
    if (above) playOnce(*layer, 8, {at.x, middle.y + 20}, 2, enters + 5 * frame);

    const bool great = hero.heroStar() >= 5;
    RecruitCard* const shown = card.get();
    card->run(sequence({delay(face), call([shown] { shown->showColours(); }), delay(5 * frame),
                        call([shown, great, at, layer = layer.get()] {
                          if (!great) return shown->showStars();
                          playOnce(*layer, 23, at, 9, 0, [shown] { shown->lightStars(); });
                        })}));
    face += (great ? 81 : 10) * frame;
    if (i < recruited_.canUpStar.size() && recruited_.canUpStar[i])
      card->markCanUpStar(1.2 + 0.7 * static_cast<double>(i + 1));
  }
  playSoundEffect("recruit_5");
}

// --- What next

void TheRecruitmentOfGainView::showDetails() {
  if (recruited_.heroes.empty()) return;
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                {.row = recruited_.heroes.front().systemHeroId,
                 .from = ShowHeroInfo::From::preview,
                 .onlyInfo = true});
}

void TheRecruitmentOfGainView::recruitAgain(int times) {
  const RecruitHeroes again{recruited_.asked.kind, times};
  Close();
  if (DataManager::isReachHeroBagLimit())
    return dispatchEvent(Events::Warn_Controller_HeroBagReminder_Show);
  dispatchEvent(Events::Mall_Controller_MallProxy_Recuit, again);
}

}  // namespace client
