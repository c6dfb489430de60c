#include "client/upgradestar/UpgradeStarView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/HeroStrip.h"
#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/core/Alert.h"
#include "client/core/Quality.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/motion/ActionTable.h"
#include "client/motion/Enliven.h"
#include "client/store/Bag.h"
#include "client/store/HeroChoice.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Lists.h"

namespace client {
namespace {

using Stage = HeroRecord::StageEvent;

constexpr int readyLight = 41;
constexpr Color quiet{72, 47, 0}, more{40, 120, 50};
constexpr const char* swallowing[] = {"multiple_chose", "swallow", "multiple_chose_btn",
                                      "swallow_btn"};
constexpr const char* breaking[] = {
    "break_bar", "chose_bg",    "upgrade_detail", "break_throught_cur", "break_throught_next",
    "upgrade",   "upgrade_btn", "need",           "ratio_cur",          "ratio_next"};

bool isAtTheTop(const HeroRecord& hero) { return hero.stage >= hero.stageLimit().maxStage; }

// The first reason why he cannot rise, as a stamp on his icon.
const char* markOf(const HeroRecord& hero) {
  if (hero.level < RaiseStar::leastLevel) return "small";
  if (hero.heroStar() < RaiseStar::leastStars) return "star_small";
  return isAtTheTop(hero) ? "max" : nullptr;
}

void showInStrip(Node& cell, const HeroRecord& hero) {
  cell.put<GameIcon>({40, 43}, 1, viewOf(hero))->setScale(0.78F);
  if (const char* mark = markOf(hero))
    cell.put<Sprite>({40, 43}, 3, fmt::format("UIUpgradeStar/{}.png", mark));
}

std::vector<HeroRecord> fighters() {
  HeroList heroes = DataManager::getFightHeros();
  orderBy(heroes, &HeroRecord::level,
          [](const HeroRecord& hero) { return hero.row().heroId.value; });
  return copiesOf(heroes);
}

// A hero, or enough of his fragments to make one.
bool isSomebody(const ItemView& shown) { return shown.ref.count >= shown.need; }

std::string percent(int thousandths) { return fmt::format("{:g}%", thousandths / 10.); }

}  // namespace

UpgradeStarView::UpgradeStarView()
    : View("UpgradeStarView", "upgradestar.UpgradeStarUI", ViewType::dialog) {}

void UpgradeStarView::initUI() {
  bindClose(panel().button("back_btn"));
  panel().button("multiple_chose_btn").onTap([this] { chooseEnough(); });
  panel().button("swallow_btn").onTap([this] { swallow(); });
  panel().button("upgrade_btn").onTap([this] { breakThrough(); });
}

void UpgradeStarView::dispose() {
  tabs_.reset();
  candidates_.clear();
}

void UpgradeStarView::update(const WireId& id) {
  auto heroes = fighters();
  if (heroes.empty()) return Close();
  const HeroStrip strip{
      .place = {58, 316},
      .look = {.size = {240, 86},
               .pageSize = {80, 86},
               .c = 3,
               .clickFrame = true,
               .frameScale = 0.8F,
               .leftButtonInfo = {{.n = "UIButton/btn_arrow_1.png", .position = {36, 359}}},
               .rightButtonInfo = {{.n = "UIButton/btn_arrow_2.png", .position = {321, 359}}}},
      .show = showInStrip,
      .chosen = [this](const WireId& hero) { choose(hero); }};
  choose(showStrip(panel(), std::move(heroes), id, strip));
}

void UpgradeStarView::renew() {
  const WireId hero = hero_.userHeroId;
  const int tab = tabs_ ? tabs_->getIndex() : 0;
  const auto before = candidates_;
  update(hero);
  if (!isShow() || hero_.userHeroId != hero) return;
  if (tabs_ && tab) tabs_->select(tab);
  for (Candidate& one : candidates_)
    one.chosen = std::ranges::any_of(before, [&](const Candidate& old) {
      return old.chosen && old.hero == one.hero && old.fragment == one.fragment;
    });
  showCandidates();
}

void UpgradeStarView::choose(const WireId& id) {
  if (const HeroRecord* hero = DataManager::getHeroById(id)) hero_ = *hero;
  showMode();
  showFigures();
}

bool UpgradeStarView::breaksThrough() const { return hero_.stageEvent() == Stage::breakThrough; }
bool UpgradeStarView::canRise() const { return !markOf(hero_); }

void UpgradeStarView::showMode() {
  UIPanel& p = panel();
  const bool breaks = breaksThrough(), rises = canRise();
  for (const char* name : swallowing) p.node(name).setVisible(!breaks);
  for (const char* name : breaking) p.node(name).setVisible(breaks);
  p.node("bar").setVisible(!rises);
  p.node("exp").setVisible(rises);
  for (const char* button : {"multiple_chose_btn", "swallow_btn", "upgrade_btn"})
    p.button(button).setEnabled(rises);
  candidates_.clear();
  p.setChild("tabs", nullptr);
  tabs_.reset();
  if (!rises) return showCandidates();
  if (breaks) return offerCopies();
  tabs_ = std::make_shared<ToggleBarPanel>(
      numberedTabs("UIUpgradeStar/bar_normal", "UIUpgradeStar/bar_pressed", 2));
  tabs_->standAt({420, 397}, {106, 0});
  tabs_->onToggle([this](int tab) { offer(static_cast<From>(tab)); });
  p.setChild("tabs", tabs_, 5);
  tabs_->select(static_cast<int>(From::heroes));
}

void UpgradeStarView::offer(From from) {
  candidates_.clear();
  const CharacterId own = hero_.row().heroId;
  if (from == From::fragments) {
    for (const FragmentRecord& stack : DataManager::getHeroFragmentList()) {
      const auto* row = DataManager::getHeroBySystemHeroId(HeroRowId(stack.row->mergeToolId));
      const auto shown =
          getToolsInfoByToolTypeAndId({ItemType::fragment, stack.row->fragmentId, stack.num});
      if (shown)
        candidates_.push_back({.shown = *shown,
                               .fragment = stack.row->fragmentId,
                               .worth = stack.row->swallowExp * stack.num,
                               .same = row && row->heroId == own});
    }
  } else {
    for (const HeroRecord* hero : DataManager::getUnFightHeros())
      if (!hero->locked)
        candidates_.push_back({.shown = viewOf(*hero),
                               .hero = hero->userHeroId,
                               .worth = hero->swallowExp,
                               .same = hero->row().heroId == own});
  }
  showCandidates();
}

void UpgradeStarView::offerCopies() {
  for (const HeroRecord* hero : DataManager::getGhostSameHeros(hero_))
    candidates_.push_back({.shown = viewOf(*hero), .hero = hero->userHeroId, .worth = 1});
  showCandidates();
}

void UpgradeStarView::showCandidates() {
  // Of those who are equal otherwise, whoever has learnt least goes first.
  std::ranges::stable_sort(candidates_, {}, [](const Candidate& one) {
    return std::tuple(!one.chosen, one.shown.star, one.shown.isSuper, one.shown.level);
  });
  panel().list().area().showStart();  // others, or those that have just been chosen
  panel().node("list_bg").setVisible(!candidates_.empty());
  panel().node("null").setVisible(candidates_.empty() && canRise());
  std::vector<std::size_t> places(candidates_.size());
  for (std::size_t i = 0; i < places.size(); ++i) places[i] = i;
  panel().list().fill(
      std::move(places),
      [this](ScrollItem& cell, const std::size_t& place) {
        const Candidate& one = candidates_[place];
        const auto icon = cell.put<GameIcon>({62, 82}, 2, one.shown);
        icon->showUpStar();
        cell.text("item_name", one.shown.name);
        const auto mark = cell.put<Sprite>({96, 112}, 5, "UIUpgradeStar/chose.png");
        mark->setName("chosen");
        mark->setVisible(one.chosen);
      },
      [this](ScrollItem& cell, const std::size_t& place, Vec2) {
        tapped(place);
        cell.node("chosen").setVisible(candidates_[place].chosen);
      });
  showProgress();
}

int UpgradeStarView::chosenWorth() const {
  int sum = 0;
  for (const Candidate& one : candidates_) sum += one.chosen ? one.worth : 0;
  return sum;
}
std::size_t UpgradeStarView::chosenCount() const {
  return static_cast<std::size_t>(std::ranges::count(candidates_, true, &Candidate::chosen));
}
bool UpgradeStarView::isFull() const {
  return hero_.stageExp + chosenWorth() >= hero_.maxStageExp();
}

void UpgradeStarView::tapped(std::size_t place) {
  Candidate& one = candidates_[place];
  if (!one.chosen && isFull() && chosenCount() > 0) return Tips("您选择的武将已足够");
  one.chosen = !one.chosen;
  showProgress();
}

void UpgradeStarView::chooseEnough() {
  for (Candidate& one : candidates_) one.chosen = false;
  for (Candidate& one : candidates_) {
    if (isFull()) break;
    one.chosen = true;
  }
  showCandidates();
}

void UpgradeStarView::showProgress() {
  UIPanel& p = panel();
  const int held = hero_.stageExp, most = hero_.maxStageExp(), added = chosenWorth();
  const auto share = [most](int value) {
    return most > 0 ? std::clamp(100.F * static_cast<float>(value) / static_cast<float>(most), 0.F,
                                 100.F)
                    : 0;
  };
  p.progress("held_bar_frontground").setPercent(share(held));
  p.progress("expected_bar_frontground").setPercent(share(held + added));
  p.node("expected_bar_frontground").stopActions();
  p.node("expected_bar_frontground").run(motion("upStarProgress"));
  p.text("exp", added == 0        ? fmt::format("{}/{}", held, most)
                : breaksThrough() ? fmt::format("{}/{}", held + added, most)
                                  : fmt::format("{}+{}/{}", held, added, most));
  p.textColor("exp", added == 0 ? quiet : more);
  p.text("need", fmt::format("{}/{}", chosenCount(), most));
  const bool ready = breaksThrough() && canRise() && chosenCount() > 0 && isFull();
  Node& button = p.holder("upgrade_btn");
  if (ready) {
    enliven(button, readyLight, {}, 3);
  } else {
    calm(button, readyLight);
  }
}

void UpgradeStarView::showFigures() {
  UIPanel& p = panel();
  const auto number = [](std::int64_t value) { return fmt::to_string(value); };
  p.text("name", hero_.row().heroName);
  p.textColor("name", qualityColor(hero_.row().color));
  p.text("star", hero_.stageRow().remark);
  p.text("power1", number(hero_.sword()));
  p.text("att", number(hero_.physicalAttack));
  p.text("def", number(hero_.physicalDefense));
  p.text("life", number(hero_.life));
  p.text("power", number(hero_.sword()));
  p.text("add_att", number(hero_.physicalAttack + hero_.nextStageAttack));
  p.text("add_def", number(hero_.physicalDefense + hero_.nextStageDefence));
  p.text("add_life", number(hero_.life + hero_.nextStageLife));
  p.text("add_power", number(hero_.nextSword()));
  const bool rises = hero_.stageEvent() != Stage::end;
  for (const char* name :
       {"add_att", "add_def", "add_life", "add_power", "arrow1", "arrow2", "arrow3", "arrow4"})
    p.node(name).setVisible(rises);
  p.text("break_throught_cur", percent(hero_.stageRow().ratio));
  p.text("break_throught_next", percent(hero_.stageRatioNext()));
}

void UpgradeStarView::swallow() {
  RaiseStar ask{.hero = hero_.userHeroId};
  bool copies = false, precious = false, trained = false;
  for (const Candidate& one : candidates_) {
    if (!one.chosen) continue;
    copies |= one.same;
    precious |= isSomebody(one.shown) && !one.same && one.shown.star >= RaiseStar::leastStars;
    trained |= one.hero && one.shown.level >= RaiseStar::leastLevel;
    if (one.hero) ask.heroes.push_back(one.hero);
    if (one.fragment) ask.fragments.push_back(one.fragment);
  }
  if (chosenCount() == 0) return Tips("请选择吞噬对象");
  const auto go = [ask] {
    dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_Swallow, ask);
  };
  std::string warning;
  if (copies) warning += "  同英雄卡牌在突破阶段需要，\n不推荐吞噬成升星经验，\n";
  if (precious)
    warning += ask.fragments.empty() ? "您选择中有4星以上的英雄，\n4星以上英雄可以继续升星，\n"
                                     : "您选择的碎片可以合成4星以上英雄，\n";
  if (trained && !precious)
    warning += fmt::format("您选择中有{}级以上的英雄，\n", RaiseStar::leastLevel);
  if (warning.empty()) return go();
  confirm(warning + "是否继续吞噬?", go);
}

void UpgradeStarView::breakThrough() {
  if (chosenCount() == 0) return Tips("请选择吞噬对象");
  RaiseStar ask{.hero = hero_.userHeroId};
  for (const Candidate& one : candidates_)
    if (one.chosen) ask.heroes.push_back(one.hero);
  dispatchEvent(Events::UpgradeStar_Controller_UpgradeStarView_BreakHero, ask);
}

}  // namespace client
