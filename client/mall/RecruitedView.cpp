#include "client/mall/RecruitedView.h"

#include <fmt/format.h>

#include <array>
#include <set>

#include "client/components/ResultDialog.h"
#include "client/components/ScreenPictures.h"
#include "client/components/Stars.h"
#include "client/components/Toast.h"
#include "client/core/Sound.h"
#include "client/events/HeroEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/WarnEvents.h"
#include "client/mall/RecruitCard.h"
#include "client/mall/RecruitOffer.h"
#include "client/motion/Enliven.h"
#include "client/motion/Frame.h"
#include "client/store/Heroes.h"
#include "client/tables/ResourcesManager.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

using engine::PictureLoader;

constexpr Vec2 middle{400, 240};
constexpr int brush = 6, flames = 7, flash = 8, starlight = 23;  // effects
constexpr const char* plate = "UIRecuit/UIRecuit_get/namebg.png";
constexpr const char* glow = "UIHome/gold_light.png";

std::string starOf(const HeroRecord& hero) {
  return starPicture(StarKind::row, hero.heroStar(), hero.row().isSuper);
}

// All that the show will need.
std::vector<PictureLoader::Find> picturesFor(const HeroesRecruited& recruited) {
  const bool ten = recruited.asked.times == 10;
  std::vector<PictureLoader::Find> wanted{picturesOf("mall.TheRecruitmentOfGainUI")};
  for (const int effect : ten ? std::array{flash, starlight} : std::array{brush, flames})
    wanted.push_back(picturesOfEffect(effect));
  std::set<std::string> names{plate, glow};
  if (ten) names = {std::begin(RecruitCard::pictures), std::end(RecruitCard::pictures)};
  for (const HeroRecord& hero : recruited.heroes)
    names.insert({ResourcesManager::getHero(hero.row().cardId), starOf(hero),
                  ResourcesManager::getCareerColor(hero.row().career)});
  for (const std::string& name : names) wanted.push_back(PictureLoader::picture(name));
  wanted.emplace_back([sound = ten ? "recruit_5" : "recruit_1"] {
    preloadSoundEffect(sound);
    return PictureLoader::Held{};
  });
  return wanted;
}

// The brush-stroke stays when it has been drawn.
void addInk(Node& on) {
  ActionSprite ink(brush, EffectTable::ui);
  ink.getSprite()->setPosition(middle);
  on.addChild(ink.getSprite());
  ink.run(frame);
}

// One after the other. They have their name once all are lit: the guide is silent until then.
void lightStars(Node& stars, const HeroRecord& hero) {
  constexpr float pitch = 20;
  const Action light = motion("UI_RecruitOne_StarAction");
  double after = 37 * frame;
  for (int i = 0; i < hero.heroStar(); ++i, after += 10 * frame) {
    const auto star = stars.put<Sprite>({pitch * static_cast<float>(i), 0}, 0, starOf(hero));
    star->setScale(pitch / star->size().width);
    star->setOpacity(0);
    star->run(sequence({delay(after), light}));
  }
  stars.run(
      sequence({delay(after + light.duration()), call([&stars] { stars.setName("lit stars"); })}));
}

bool isGreat(const HeroRecord& hero) { return hero.heroStar() >= 5; }

// The cards come in pairs, one above the other, column by column.
std::shared_ptr<RecruitCard> deal(Node& on, const HeroRecord& hero, std::size_t index) {
  constexpr float upper = 340, lower = 157, width = 154, between = 5;
  const bool above = index % 2 == 0;
  const auto column = static_cast<float>(index / 2);
  const Vec2 at{width * column + width / 2 + between * (column + 1), above ? upper : lower};
  const double enters = 10 * frame * column;

  const auto card =
      on.put<RecruitCard>(at, 1, hero, above ? RecruitCard::Row::upper : RecruitCard::Row::lower);
  card->setName(fmt::format("hero {}", index + 1));
  card->enter(enters);
  card->setTouch({.handle = [id = hero.userHeroId](const Touch& touch) {
    if (touch.phase == TouchPhase::began)
      dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                    {.hero = id, .from = ShowHeroInfo::From::preview, .greyGrowth = true});
    return true;
  }});
  if (above) playOnce(on, flash, {at.x, middle.y + 20}, 2, enters + 5 * frame);
  return card;
}

// Who it is, and then his stars; those of the great light up one by one.
void showFace(const std::shared_ptr<RecruitCard>& card, bool great, double after) {
  RecruitCard* const shown = card.get();
  const auto showStars = [shown, great] {
    if (!great) return shown->showStars();
    playOnce(*shown->parent(), starlight, shown->position(), 9, 0,
             [shown] { shown->lightStars(); });
  };
  card->run(sequence(
      {delay(after), call([shown] { shown->showColours(); }), delay(5 * frame), call(showStars)}));
}

}  // namespace

RecruitedView::RecruitedView()
    : View("TheRecruitmentOfGainView", "mall.TheRecruitmentOfGainUI", ViewType::dialog) {}

void RecruitedView::initUI() {
  UIPanel& p = panel();
  bindClose(p.button("back_btn"));
  leadsTo(p.button("embattle_btn"), Events::Hero_Controller_HeroEmbattleView_Show);
  p.button("btn_seeInfo_btn").onTap([this] { showDetails(); });
  for (const char* one : {"btn_recuit_1_1_btn", "btn_recuit_2_1_btn"})
    p.button(one).onTap([this] { recruitAgain(1); });
  p.button("btn_recuit_2_10_btn").onTap([this] { recruitAgain(10); });
  p.node("bg").setOpacity(0);
}

void RecruitedView::dispose() { pictures_.letGo(); }

void RecruitedView::update(const HeroesRecruited& recruited) {
  recruited_ = recruited;
  panel().setVisible(false);
  pictures_.load(picturesFor(recruited), panel().bind([this] { reveal(); }));
}

void RecruitedView::reveal() {
  panel().setVisible(true);
  panel().node("bg").run(fadeIn(5 * frame));
  if (recruited_.asked.times == 10) {
    offer("btn_recuit_2_1", 1);
    offer("btn_recuit_2_10", 10);
    return revealTen();
  }
  panel().node("btn_seeInfo_btn").setVisible(true);
  offer("btn_recuit_1_1", 1);
  if (!recruited_.heroes.empty()) revealOne(recruited_.heroes.front());
}

// --- One hero

void RecruitedView::revealOne(const HeroRecord& hero) {
  constexpr Vec2 plateAt{400, 100};
  playSoundEffect("recruit_1");
  const auto layer = panel().put<Node>({}, 5);
  addInk(*layer);
  playOnce(*layer, flames, middle, 1, 13 * frame);
  // Dark hair would be lost on the dark ground.
  const auto ground = layer->put<Sprite>(middle + Vec2{-4, 54}, 0, glow);
  ground->setScale(5);
  ground->setOpacity(0);
  ground->run(sequence({delay(13 * frame), fadeTo(20 * frame, 110)}));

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
  const auto name = createStrokeLabel(hero.row().heroName, {.size = 20, .align = Align::center});
  name->setPassesLookOn(true);  // or it would show at once
  appear(std::make_shared<Sprite>(plate), plateAt);
  appear(std::make_shared<Sprite>(ResourcesManager::getCareerColor(hero.row().career)),
         plateAt - Vec2{104, 0});
  appear(name, plateAt - Vec2{50, 0});
  lightStars(*layer->put<Node>(plateAt + Vec2{-6, 0}, 3), hero);
}

// --- Ten heroes

void RecruitedView::revealTen() {
  constexpr double untilTouched = 240 * frame, firstFace = 65 * frame;
  coverFor(panel(), untilTouched);
  if (recruited_.kind.open) Tips("千里挑一开启", {.hold = 2.5});

  const auto layer = panel().put<Node>({}, 5);
  double face = firstFace;
  for (std::size_t i = 0; i < recruited_.heroes.size(); ++i) {
    const HeroRecord& hero = recruited_.heroes[i];
    const auto card = deal(*layer, hero, i);
    showFace(card, isGreat(hero), face);
    face += (isGreat(hero) ? 81 : 10) * frame;
    if (i < recruited_.canUpStar.size() && recruited_.canUpStar[i])
      card->markCanUpStar(1.2 + 0.7 * static_cast<double>(i + 1));
  }
  playSoundEffect("recruit_5");
}

// --- What next

void RecruitedView::showDetails() {
  if (recruited_.heroes.empty()) return;
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                {.row = recruited_.heroes.front().systemHeroId,
                 .from = ShowHeroInfo::From::preview,
                 .onlyInfo = true});
}

// Words without a price behind them stand in the middle.
void RecruitedView::offer(const std::string& name, int times) {
  const RecruitHeroes again{recruited_.asked.kind, times};
  Node &words = panel().node(name), &button = panel().node(name + "_btn");
  words.setVisible(true);
  button.setVisible(true);
  panel().button(name + "_btn").setEnabled(isOffered(again));
  if (isFree(again) || again.price() == 0) {
    words.setPosition(button.position());
  } else {
    showPrice(panel().button(name + "_btn"), again);
  }
}

void RecruitedView::recruitAgain(int times) {
  const RecruitHeroes again{recruited_.asked.kind, times};
  Close();
  if (DataManager::isReachHeroBagLimit())
    return dispatchEvent(Events::Warn_Controller_HeroBagReminder_Show);
  dispatchEvent(Events::Mall_Controller_MallProxy_Recuit, again);
}

}  // namespace client
