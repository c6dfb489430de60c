#include "client/meridian/SideLayers.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/core/Quality.h"
#include "client/core/Readable.h"
#include "client/events/MeridianEvents.h"
#include "client/motion/ActionSprite.h"
#include "client/store/Heroes.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr Vec2 onScreen{504, 40}, beside{804, 40};
constexpr Color cream{255, 250, 190}, green{150, 230, 60};
constexpr std::array titles{"增加攻击", "增加防御", "增加生命", "增加命中", "增加韧性",
                            "增加格挡", "增加破击", "增加闪躲", "增加暴击"};
constexpr std::array<Vec2, MeridianNode::count> points{
    Vec2{140, 270}, {76, 206}, {204, 206}, Vec2{76, 100}, {204, 100}};

}  // namespace

// --- SideLayer

SideLayer::SideLayer() {
  put<Sprite>({140, 185}, 0, "UIMeridian/hero_bg.png");
  setPosition(beside);
}

void SideLayer::come() {
  stop(slide_);
  setVisible(true);
  slide_ = run(engine::moveTo(0.2, onScreen));
}
void SideLayer::go() {
  stop(slide_);
  slide_ = run(sequence({engine::moveTo(0.2, beside), engine::hide()}));
}

std::shared_ptr<StrokeLabel> SideLayer::write(Vec2 at, std::string_view text,
                                              const SheetText& look) {
  return put<StrokeLabel>(at, 3, text,
                          TextOptions{.size = look.size, .color = look.color, .align = look.align});
}

void SideLayer::addButton(const std::string& name, Vec2 at, const Button::Pictures& pictures,
                          std::string_view words, std::function<void()> tap) {
  const auto button = createMenuItem(pictures, at, std::move(tap));
  button->setName(name);
  if (!words.empty()) button->item->add<Sprite>(words);
  addPressEffect(*button->item);
  addChild(button, 4);
}

void SideLayer::heading(std::function<void()> back) {
  picture({140, 185}, "UIMeridian/color_bg.png");
  picture({140, 349}, "UIMeridian/title_bg.png");
  picture({140, 349}, "UIMeridian/faith_word.png");
  addButton("back_to_nodes", {48, 56}, {"UIMeridian/arrow_left.png"}, "", std::move(back));
}

// --- NodeLayer

void NodeLayer::show(const WireId& hero, int type, int opened) {
  const auto sheet = std::make_shared<Node>();
  setChild("sheet", sheet, 2);
  sheet->put<Sprite>({140, 165}, 0, "UIMeridian/hero.png");
  sheet->put<Sprite>({140, 349}, 0, "UIMeridian/title_bg.png");
  sheet->put<StrokeLabel>({140, 349}, 1, titles.at(static_cast<std::size_t>(type) - 1),
                          TextOptions{.size = 16, .align = Align::center});
  const int open = openNodes(hero, type);
  for (int n = 1; n <= MeridianNode::count; ++n)
    showNode(MeridianNode(hero, type, n), n, open, n == open + 1);
  if (opened < 1 || opened > MeridianNode::count) return;
  ActionSprite light(35, EffectTable::ui);
  light.getSprite()->setPosition(points.at(static_cast<std::size_t>(opened) - 1));
  sheet->addChild(light.getSprite(), 9);
  light.setOnFinishedCallback([node = std::weak_ptr(light.getSprite())] {
    if (const auto shown = node.lock()) shown->remove();
  });
  light.run();
}

void NodeLayer::showNode(const MeridianNode& node, int n, int open, bool next) {
  Node& sheet = *child("sheet");
  const Vec2 at = points.at(static_cast<std::size_t>(n) - 1);
  const auto button = createMenuItem(
      {node.isOpen() ? "UIMeridian/point_nor.png" : "UIMeridian/point_dis.png"}, at, [this, n] {
        const auto raise = raise_;
        raise(n);
      });
  button->setName(fmt::format("node {}", n));
  button->item->setTouchable(node.isOpen());
  sheet.addChild(button, 3);
  sheet.put<StrokeLabel>(
      at + Vec2{0, 30}, 4,
      node.isOpen() ? fmt::format("（{}）", node.bonus(node.level)) : "（未开启）",
      TextOptions{.size = 14, .color = node.isOpen() ? cream : white, .align = Align::center});
  if (node.isOpen()) {
    const auto* step = node.at(node.level);
    if (step && node.level <= open && node.level < TrainMeridian::topLevel &&
        DataManager::getSoulNum() >= step->upgradeRequired)
      sheet.put<Sprite>(at + Vec2{30, 0}, 4, "UIMeridian/add.png");
  } else if (next) {
    const auto way = createMenuItem({"UIButton/button_68_32_nor.png"}, at - Vec2{0, 36}, [this, n] {
      const auto opens = open_;
      opens(n);
    });
    way->setName("open_node_btn");
    way->item->add<Sprite>("UIMeridian/open_word.png")->setScale(0.9F);
    addPressEffect(*way->item);
    sheet.addChild(way, 5);
  }
}

// --- OpenLayer

OpenLayer::OpenLayer(std::function<void()> back, std::function<void()> ask) {
  heading(std::move(back));
  picture({40, 308}, "UICommon/icon_pill_40_40.png", 0.7F);
  pills_ = write({60, 308});
  picture({156, 308}, "UICommon/icon_soul_40_40.png", 0.7F);
  souls_ = write({176, 308});
  picture({70, 278}, "UIMeridian/open_get.png");
  gain_ = write({114, 278}, "", {.color = green});
  write({140, 256}, "开启后还可继续进阶", {.size = 14, .align = Align::center});
  picture({140, 208}, "UIMeridian/layer_bg_2.png");
  picture({94, 226}, "UIMeridian/hero_color.png");
  quality_ = write({150, 226});
  tooLow_ = put<Sprite>({222, 226}, 2, "UIMeridian/uncondition.png");
  picture({52, 190}, "UIMeridian/waste.png");
  picture({102, 190}, "UIMeridian/soul.png");
  soulCost_ = write({126, 190});
  picture({192, 190}, "UIMeridian/mingwen_waste.png");
  pillCost_ = write({216, 190});
  picture({62, 148}, "UIMeridian/luck.png");
  picture({184, 148}, "UIMeridian/percent_bg.png");
  bar_ = put<ProgressBar>({184, 148}, 2, "UIMeridian/percent_fg.png");
  luck_ = write({184, 148}, "", {.size = 13, .align = Align::center});
  picture({140, 118}, "UIMeridian/open_luck.png");
  addButton("open_btn", {150, 56}, {"UIButton/red_116_36_nor.png"}, "UIButton/open.png",
            std::move(ask));
}

void OpenLayer::show(const MeridianNode& node) {
  if (!node.row) return;
  const auto* first = node.at(1);
  gain_->setText(fmt::format("{}加成{}", node.row->attributeName, first ? first->value : 0));
  quality_->setText(qualityWord(node.row->needColor));
  const HeroRecord* hero = DataManager::getHeroById(node.hero);
  tooLow_->setVisible(!hero || hero->row().color < node.row->needColor);
  soulCost_->setText(fmt::to_string(node.row->muhonNeed));
  pillCost_->setText(fmt::to_string(node.row->mingwenNeed));
  const int most = node.row->maxLuck;
  const int luck = most > 0 ? (100 * std::min(node.luck, most) + most - 1) / most : 100;
  bar_->setPercent(static_cast<float>(luck));
  luck_->setText(fmt::format("{}%", luck));
  showMoney();
}

void OpenLayer::showMoney() {
  pills_->setText(shortCount(DataManager::getGoldenPills()));
  souls_->setText(shortCount(DataManager::getUserInfoSoul()));
}

// --- RaiseLayer

RaiseLayer::RaiseLayer(std::function<void()> back, std::function<void()> ask) {
  heading(std::move(back));
  picture({40, 308}, "UICommon/icon_power_30_30.png");
  power_ = write({60, 308});
  picture({156, 308}, "UICommon/icon_soul_40_40.png", 0.7F);
  souls_ = write({176, 308});
  picture({70, 280}, "UIMeridian/cur_state.png");
  level_ = write({114, 280});
  picture({70, 254}, "UIMeridian/upgrade_time.png");
  most_ = write({114, 254});
  picture({70, 228}, "UIMeridian/up_condition.png");
  condition_ = write({114, 228}, "", {.size = 14});
  picture({53, 196}, "UIMeridian/soul.png");
  soulCost_ = write({80, 196});
  picture({166, 196}, "UIMeridian/soul_waste.png");
  powerCost_ = write({193, 196});
  picture({140, 130}, "UIMeridian/layer_bg_1.png");
  picture({77, 148}, "UIMeridian/cur_pro.png");
  now_ = write({121, 148});
  picture({77, 112}, "UIMeridian/up_pro.png");
  next_ = write({121, 112}, "", {.color = green});
  const auto arrow = put<Sprite>({238, 130}, 2, "UICommon/arrow.png");
  arrow->setScale(0.6F);
  arrow->setRotation(90);  // from the one to the other
  addButton("raise_btn", {150, 56},
            {"UIButton/red_116_36_nor.png", "", "UIButton/red_116_36_dis.png"},
            "UIButton/txt_update_54_24.png", std::move(ask));
}

void RaiseLayer::show(const MeridianNode& node, int open) {
  if (!node.row) return;
  const auto* step = node.at(node.level);
  level_->setText(fmt::format("{}阶", node.level));
  most_->setText(fmt::format("{}/{}", node.level, open + 1));
  soulCost_->setText(fmt::to_string(node.row->muhonNeed));
  powerCost_->setText(fmt::to_string(step ? step->increment : 0));
  now_->setText(node.bonus(node.level));
  next_->setText(node.bonus(node.level + 1));
  const bool top = node.level >= TrainMeridian::topLevel;
  condition_->setText(top ? "您已达到最高阶" : fmt::format("开启第{}个经脉点", node.level));
  const auto button = std::static_pointer_cast<MenuItemSprite>(child("raise_btn"));
  button->setVisible(!top);
  button->item->setEnabled(node.level <= open);
  showMoney();
}

void RaiseLayer::showMoney() {
  power_->setText(fmt::to_string(DataManager::getSoulNum()));
  souls_->setText(shortCount(DataManager::getUserInfoSoul()));
}

}  // namespace client
