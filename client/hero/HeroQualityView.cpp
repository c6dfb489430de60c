#include "client/hero/HeroQualityView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/GameButton.h"
#include "client/components/Materials.h"
#include "client/components/Toast.h"
#include "client/components/VerticalText.h"
#include "client/core/Config.h"
#include "client/core/Quality.h"
#include "client/core/Sound.h"
#include "client/events/EverydaytaskEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/WarnEvents.h"
#include "client/hero/ArrowOrder.h"
#include "client/motion/ActionTable.h"
#include "client/motion/Enliven.h"
#include "client/store/Growth.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr std::size_t nodeCount = 6;
constexpr std::array<Vec2, nodeCount> nodePlaces{Vec2{85, 350},  {150, 280}, {240, 255},
                                                 Vec2{330, 255}, {420, 280}, {480, 350}};
constexpr Vec2 heroPlace{650, 262}, burstPlace{650, 250};
constexpr int litLight = 9, stepLight = 43;

// Of the hero's name, on the plate of that quality.
Color colorOnPlate(int quality) {
  constexpr std::array colors{Color{255, 255, 255}, Color{0, 217, 54},  Color{0, 111, 255},
                              Color{181, 0, 181},   Color{250, 255, 0}, Color{255, 29, 0}};
  return colors.at(static_cast<std::size_t>(qualityFrameIndex(quality)));
}

std::size_t placeOf(NodeId node) {
  return static_cast<std::size_t>(std::clamp(node.value % 10, 1, 6)) - 1;
}

bool isLit(const HeroRecord& hero, NodeId node) {
  return std::ranges::count(hero.nodeList(), std::to_string(node.value)) > 0;
}

std::shared_ptr<Node> buildNode(const HeroRecord& hero, NodeId id) {
  const std::size_t place = placeOf(id);
  const HeroNode node{id, hero.userHeroId};
  const bool lit = isLit(hero, id);
  const auto button =
      createMenuItem({lit ? fmt::format("UIHero/heroUpgrade/img_node_{}.png", place + 1)
                          : fmt::format("UIHero/heroUpgrade/gray_{}.png", place + 101)},
                     nodePlaces[place], [node, lit] {
                       dispatchEvent(lit ? Events::Hero_Controller_HeroNodeDetailView_Show
                                         : Events::Hero_Controller_HeroNodeInfoView_Show,
                                     node);
                     });
  button->setName(fmt::format("node {}", place + 1));
  if (lit) {
    enliven(*button, litLight, {}, -1);
  } else if (enough(materialsOf(id))) {
    const auto mark = button->put<Sprite>({}, -1, "UIHero/heroUpgrade/action.png");
    mark->setScale(0.9F);
    mark->run(motion("UI_HeroNode_Action"));
  }
  return button;
}

}  // namespace

HeroQualityView::HeroQualityView()
    : View("HeroUpgradeView", "hero.HeroUpgradeUI", ViewType::dialog) {}

void HeroQualityView::initUI() {
  order_ = arrowOrder();
  std::function<void()> back;
  if (DataManager::getFromId() == FromDailyTask::heroAdvance)
    back = [] { dispatchEvent(Events::Everydaytask_Controller_EverydaytaskView_Show); };
  bindClose(panel().button("back_btn"), std::move(back));
  panel().button("turn_left_btn").onTap([this] { turnTo(Turn::left); });
  panel().button("turn_right_btn").onTap([this] { turnTo(Turn::right); });
  panel().button("upgrade_btn").onTap([this] { press(); });
  enliven(panel().node("crown"), litLight, {50, 50}, -1, 1.6F);
  way_ = Turn::none;
  addSwipe();
}

// Over the hero: he leaves the way the finger goes, and the next one comes after him.
void HeroQualityView::addSwipe() {
  const auto ground = std::make_shared<Node>();
  ground->setSize({250, 320});
  ground->setPosition({530, 90});
  ground->setTouch({.swallows = false, .handle = [this](const Touch& touch) {
                      constexpr float swipe = 20;
                      const float way = touch.at.x - touch.start.x;
                      const bool over = touch.phase == engine::TouchPhase::ended ||
                                        touch.phase == engine::TouchPhase::cancelled;
                      if (over && std::abs(way) > swipe) turnTo(way < 0 ? Turn::right : Turn::left);
                      return true;
                    }});
  panel().addChild(ground, 2);
}

void HeroQualityView::dispose() { endVisit(FromDailyTask::heroAdvance); }

void HeroQualityView::update(const WireId& id) {
  const HeroRecord* hero = DataManager::getHeroById(id);
  if (!hero) return Close();
  hero_ = *hero;
  panel().setChild("burst", nullptr);
  showHero();
  showRing();
  showSums();
  const bool ready = hero_.nodeList().size() >= nodeCount;
  panel().node("upgrade").setVisible(ready);
  panel().node("upgrade_btn").setVisible(ready);
  // The tutorial goes along with the first three nodes.
  constexpr int beforeFirstNode = 15;
  const int lit = static_cast<int>(hero_.nodeList().size());
  if (DataManager::getUserLevel() == Config::upgradeMinLevel && lit >= 1 && lit <= 3)
    dispatchEvent(Events::Guide_Controller_ConditionGuide_Show,
                  {.step = beforeFirstNode + lit, .hero = hero_.userHeroId});
}

void HeroQualityView::showHero() {
  const int quality = hero_.row().color;
  UIPanel& p = panel();
  p.sprite("stage_pic").setPicture(fmt::format("UIHero/heroUpgrade/stage_{}.png", quality));
  p.sprite("hero_pic").setPicture(hero_.cardIcon());
  p.sprite("name_bg").setPicture(fmt::format("UIHero/heroUpgrade/{}.png", quality));
  const Vec2 plate = p.node("name_bg").position();
  const auto name = std::make_shared<HeroName>();
  name->setString(hero_.row().heroName, colorOnPlate(quality));
  name->setPosition(plate + Vec2{0, 50});
  p.setChild("name", name, 5);
  const auto career = std::make_shared<Sprite>(
      fmt::format("drawable/color_icon/small_call_{}.png", hero_.row().career));
  career->setPosition(plate + Vec2{0, 70});
  p.setChild("career", career, 5);
  Node& picture = p.node("hero_pic");
  picture.stopActions();
  picture.setPosition(heroPlace);
  slideIn(picture, std::exchange(way_, Turn::none));
}

void HeroQualityView::showRing() {
  const auto nodes = std::make_shared<Node>();
  const bool rises = hero_.row().color < Config::heroMaxColor;
  panel().node("ribbon").setVisible(rises);
  for (const char* name : {"crown", "top"}) panel().node(name).setVisible(!rises);
  if (rises)
    for (const NodeId node : DataManager::getHeroNodes(hero_.row().color, hero_.row().career))
      nodes->addChild(buildNode(hero_, node));
  panel().setChild("ring", nodes, 5);
}

void HeroQualityView::showSums() {
  const NodeProperty sum = DataManager::getNodeTotalAddPropByColor(
      hero_.row().color, hero_.row().career, hero_.nodeList());
  // As the names stand on the panel: column by column.
  const std::array sums{sum.att,   sum.hit, sum.parry, sum.life,     sum.dodge,
                        sum.bogey, sum.def, sum.crit,  sum.toughness};
  const auto table = std::make_shared<Node>();
  for (std::size_t i = 0; i < sums.size(); ++i) {
    const auto column = static_cast<float>(i / 3), row = static_cast<float>(i % 3);
    table->put<BitmapLabel>({130 + 145 * column, 145.5F - 39 * row}, 0, fmt::format("+{}", sums[i]),
                            "fnt/white_normal_15.fnt", Align::left);
  }
  panel().setChild("sums", table, 5);
}

void HeroQualityView::showGains(NodeId node) {
  const auto* row = DataManager::getHeroUpgradeNodeInfoById(node);
  if (!row) return;
  double wait = 0;
  for (const auto& [words, gain] : {std::pair{"攻击力+", row->property.att},
                                    {"防御力+", row->property.def},
                                    {"生命值+", row->property.life}}) {
    const auto label = createStrokeLabel(fmt::format("{}{}", words, gain),
                                         {.size = 16, .color = Color{0, 255, 0}});
    label->setPosition(nodePlaces[placeOf(node)]);
    label->setPassesLookOn(true);
    label->setOpacity(0);
    panel().addChild(label, 50);
    label->run(sequence({delay(wait), motion("UI_LightNodeWord_Action"), engine::removeSelf()}));
    wait += 0.6;
  }
}

void HeroQualityView::celebrate() {
  panel().node("upgrade").setVisible(false);
  panel().node("upgrade_btn").setVisible(false);
  Node& ring = panel().part<Node>("ring");
  for (const auto& node : ring.children()) {
    calm(*node, litLight);
    node->run(motion("heroUpgrade"));
  }
  playSoundEffect("advance");
  const auto rise = [this] {
    playBurst(panel(), {.effect = stepLight, .at = burstPlace}, [this] { renew(); });
  };
  ring.run(sequence({delay(0.5), call(panel().bind(rise))}));
}

void HeroQualityView::press() {
  if (hero_.row().color >= Config::heroMaxColor) return Tips("英雄已达到最大品质，无法继续进阶");
  if (hero_.nodeList().size() < nodeCount) return Tips("英雄还有节点未点亮");
  if (hero_.level >= hero_.upgradeLevel)
    return dispatchEvent(Events::Hero_Controller_HeroProxy_Upgrade, hero_.userHeroId);
  dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show,
                {.msg = fmt::format("您的英雄{}未达到{}级，请为其提升等级！！",
                                    hero_.row().heroName, hero_.upgradeLevel),
                 .callback = panel().bind([this] {
                   const WireId hero = hero_.userHeroId;
                   Close();
                   dispatchEvent(Events::Hero_Controller_HeroUpdataView_Show, hero);
                 }),
                 .surePicture = "UIButton/go.png"});
}

void HeroQualityView::turnTo(Turn turn) {
  const WireId next = neighbour(order_, hero_.userHeroId, turn);
  if (!next) return;
  way_ = turn == Turn::right ? Turn::left : Turn::right;  // he pushes the last one out
  dispatchEvent(Events::Hero_Controller_HeroUpgradeView_Show, next);
}

}  // namespace client
