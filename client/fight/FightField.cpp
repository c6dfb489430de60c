#include "client/fight/FightField.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/fight/FightConfig.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

constexpr float tileWidth = 400;
// Fighters and light stand out against it.
constexpr Color groundTint{246, 240, 244};

}  // namespace

FightField::FightField() {
  ground_ = add<Node>();
  strip_ = ground_->add<Node>();
  add<Sprite>("UIFight/dusk.png")->setPosition(screenCenter);
  night_ = add<ColorLayer>(Color{0, 0, 0, 0});
  flash_ = add<ColorLayer>(Color{255, 255, 255, 125});
  flash_->setVisible(false);
  fighters_ = add<Node>();
  mask_ = add<ColorLayer>(Color{0, 0, 0, 0});
  effects_ = add<Node>();
}

// --- The ground

std::vector<std::string> FightField::scenery(int background) {
  constexpr int shippedTiles = 3;  // of each; any fits behind any
  std::vector<std::string> tiles;
  for (int number = 1; number <= shippedTiles; ++number)
    tiles.push_back(ResourcesManager::getFightBg(fmt::format("{}-{}", background, number)));
  return tiles;
}

void FightField::setGround(int background) {
  if (background == background_) return;
  background_ = background;
  strip_->removeChildren();
  strip_->setPosition({});
  tiles_ = 0;
  addTile();
  addTile();
}

void FightField::addTile() {
  const auto pictures = scenery(background_);
  const auto tile = strip_->add<Sprite>(pictures[tiles_ % pictures.size()]);
  tile->setAnchor({0, 0});
  tile->setColor(groundTint);
  tile->setPosition({tileWidth * static_cast<float>(tiles_++), 0});
}

void FightField::walkOn(std::function<void()> done) {
  for (const auto& npc : npcs_) {
    npc->showBars(false);
    if (!npc->isDead()) npc->figure().play("move");
  }
  addTile();
  UIActionSegment scroll;
  scroll.add(motionOn(strip_, "UI_Fight_Scene_View_Move"));
  scroll.setOnActionEndCallback(bind([this, done = std::move(done)] {
    strip_->children().front()->remove();  // out of sight by now
    for (const auto& npc : npcs_)
      if (!npc->isDead()) npc->figure().play("stand");
    done();
  }));
  scroll.run();
}

// --- The fighters

void FightField::calm() {
  for (const auto& layer : shaken()) {
    layer->stopActions();
    layer->setPosition({});
  }
  flash_->stopActions();
  flash_->setVisible(false);
  for (const auto& dark : {mask_, night_}) {
    dark->stopActions();
    dark->setOpacity(0);
  }
  while (!mask_->children().empty()) mask_->children().front()->moveTo(*fighters_);
  effects_->removeChildren();
}

void FightField::place(const std::vector<ReportFighterRecord>& fighters) {
  calm();
  fighters_->removeChildren();
  npcs_.clear();
  for (const ReportFighterRecord& fighter : fighters) {
    const auto npc = std::make_shared<FightNpc>(fighter);
    npc->setSpeed(rate_);
    fighters_->addChild(npc, FightConfig::getZOrder(fighter.pos));
    if (npc->defends()) npc->appear();
    npcs_.push_back(npc);
  }
}

void FightField::clearDefenders() {
  calm();
  std::erase_if(npcs_, [](const auto& npc) {
    if (npc->defends()) npc->remove();
    return npc->defends();
  });
}

bool FightField::cheer() {
  const auto stands = [this](bool defends) {
    return std::ranges::any_of(
        npcs_, [=](const auto& npc) { return !npc->isDead() && npc->defends() == defends; });
  };
  if (stands(true) == stands(false)) return false;
  for (const auto& npc : npcs_)
    if (!npc->isDead()) npc->act("skillBrew");
  return true;
}

FightNpc* FightField::npc(Position pos) const {
  for (const auto& npc : npcs_)
    if (npc->pos() == pos) return npc.get();
  return nullptr;
}

void FightField::setRate(double rate) {
  rate_ = rate;
  for (const auto& npc : npcs_) npc->setSpeed(rate);
}

// --- Units

ActionSprite FightField::motionOn(const std::shared_ptr<Node>& node, std::string_view tag,
                                  std::map<std::string, double, std::less<>> values) const {
  return {node, getActionTable(tag, {.values = std::move(values), .rate = rate_}), rate_};
}

ActionSprite FightField::callOn(const std::shared_ptr<Node>& node,
                                std::function<void()> callback) const {
  return {node, ActionTable{.action = call(std::move(callback))}, rate_};
}

ActionSprite FightField::effect(int id, Vec2 at, Node* on) {
  ActionSprite unit(id, EffectTable::fight, rate_);
  unit.getSprite()->setPosition(at);
  (on ? *on : *effects_).addChild(unit.getSprite());
  removeAtEnd(unit);
  return unit;
}

ActionSprite FightField::words(const std::string& text, Words kind, Vec2 at) {
  const bool bad = kind == Words::bad;
  const auto label =
      std::make_shared<BitmapLabel>(text, bad ? "UIFight/font/bad.fnt" : "UIFight/font/good.fnt");
  label->setPosition(at);
  label->setScale(0.9F);
  label->setVisible(false);
  effects_->addChild(label);
  ActionSprite unit = motionOn(label, bad ? "Fight_Word_Flash_Bad" : "Fight_Word_Flash_Good");
  unit.setOnStartCallback([shown = label.get()] { shown->setVisible(true); });
  removeAtEnd(unit);
  return unit;
}

void removeAtEnd(ActionSprite& unit) {
  unit.setOnFinishedCallback([node = std::weak_ptr(unit.getSprite())] {
    if (const auto shown = node.lock()) shown->remove();
  });
}

}  // namespace client
