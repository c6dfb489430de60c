#include "client/equipment/EquipInfoView.h"

#include <fmt/format.h>

#include "client/components/RelationIcon.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/core/Quality.h"
#include "client/core/Readable.h"
#include "client/equipment/PieceOnShow.h"
#include "client/events/HeroEvents.h"
#include "client/motion/Enliven.h"
#include "client/store/Equipment.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

using From = ShowEquipment::From;

constexpr int socketCount = 4, refinedFrom = 3;
constexpr Rect relationWindow{326, 20, 230, 154};
constexpr std::array valueNames{"攻击", "防御", "生命", "命中", "闪避",
                                "破击", "格挡", "暴击", "韧性"};

std::vector<std::string> gemLines(const EquipmentRecord& piece) {
  std::vector<std::string> lines;
  for (std::size_t i = 0; i < std::min(valueNames.size(), piece.stoneProperty.size()); ++i) {
    if (piece.stoneProperty[i] == 0) continue;
    lines.push_back(fmt::format("{} +{}", valueNames[i], piece.stoneProperty[i]));
    if (i < piece.addVal.size() && piece.addVal[i] != 0)
      lines.back() += fmt::format("   全装备{} +{:g}%", valueNames[i], 100 * piece.addVal[i]);
  }
  return lines;
}

}  // namespace

EquipInfoView::EquipInfoView() : View("EquipInfoView", "equipment.EquipInfoUI", ViewType::dialog) {
  manner_.popIn = true;
  manner_.contentWidth = 340;
}

const EquipmentRecord* EquipInfoView::pieceOf(const ShowEquipment& request) {
  if (request.from == From::otherPlayer) return request.other ? &*request.other : nullptr;
  const auto* held = DataManager::getEquipmentById(request.piece);
  return held ? held : DataManager::getEquipmentBySystemId(request.row);
}

void EquipInfoView::initUI() {
  UIPanel& p = panel();
  bindClose(p.button("close_btn"));
  p.onTab([this](const std::string& tab) { showTab(tab); });
  p.button("exchange_btn").onTap([this] {
    Close();
    const EquipmentRecord* worn = pieceOf(request_);
    dispatchEvent(Events::Hero_Controller_AlertEquipmentList,
                  ChoosePiece{request_.wearer, request_.slot, worn ? worn->userEquipID : WireId()});
  });
  card_ = p.add<GameSmallCard>();
  card_->setScale(0.72F);
  card_->setPosition({326, 326});
  const std::vector<std::string> normal(socketCount, "UICommon/icon_80_80_normal.png"),
      chosen(socketCount, "UICommon/icon_80_80_selected.png");
  sockets_ =
      p.add<ToggleBarPanel>(ToggleBarPanel::Pictures{normal, chosen}, ToggleBarPanel::Kind::single);
  sockets_->standAt({292, 200}, {120, 0});
  sockets_->setScale(0.6F);
  sockets_->onToggle([this](int socket) { chooseSocket(socket); });
  addWays();
}

void EquipInfoView::addWays() {
  const auto leave = [this](const Event<ShowEquipment>& to) {
    dispatchEvent(Events::Equipment_Controller_EquipInfoView_Close);
    dispatchEvent(to, request_);
  };
  const auto add = [this](const char* name, const char* words, int level,
                          std::function<void()> go) {
    const auto way = panel().add<GatedButton>(
        GatedButton::Look{"UIButton/blue_116_36_nor.png", "UIButton/blue_116_36_dis.png", words},
        level, std::move(go));
    way->setName(name);
    return way;
  };
  ways_ = {
      add("strengthen_btn", "UIEquipInfo/txt_update_61_28.png", Config::equipLevelUpMinLevel,
          [=] { leave(Events::Equipment_Controller_EquipUpdateView_Show); }),
      add("upgrade_btn", "UIEquipInfo/txt_upgrade_61_28.png", Config::equipUpgradeMinLevel,
          [=] { leave(Events::Equipment_Controller_EquipMergeView_Show); }),
      add("refine_btn", "UIEquipInfo/txt_refine_60_28.png", Config::equipRefineMinLevel, [=, this] {
        if (piece_.row().equipStar < refinedFrom) return Tips("3星以上装备才可进行精炼");
        leave(Events::Equipment_Controller_EquipRefineView_Show);
      })};
  for (std::size_t i = 0; i < ways_.size(); ++i)
    ways_[i]->setPosition({488, 386 - 48 * static_cast<float>(i)});
}

void EquipInfoView::update(const ShowEquipment& request) {
  const EquipmentRecord* piece = pieceOf(request);
  if (!piece) return;
  request_ = request;
  piece_ = *piece;
  showCard();
  showSockets();
  showValues();
  const bool exchanges = DataManager::getModuleData().exchange;
  panel().node("exchange").setVisible(exchanges);
  panel().node("exchange_btn").setVisible(exchanges);
  const CharacterId partner = piece_.row().relationHero;
  panel().node("relation_btn").setVisible(static_cast<bool>(partner));
  if (request.from == From::own && DataManager::isWornByItsHero(partner, request.wearer)) {
    enliven(panel().node("relation_btn"), 45, {}, 1);
  } else {
    calm(panel().node("relation_btn"), 45);
  }
  if (request.from == From::otherPlayer)
    for (const auto& way : ways_) way->forbid();
  panel().chooseTab("property");
}

void EquipInfoView::refresh() {
  const EquipmentRecord* piece = pieceOf(request_);
  if (!piece) return Close();
  piece_ = *piece;
  showCard();
  showSockets();
  showValues();
}

void EquipInfoView::showCard() {
  card_->initUI(viewOf(piece_));
  card_->setStar(std::max(1, piece_.row().equipStar));
  card_->setLevel(piece_.equipLevel);
  card_->showName();
}

void EquipInfoView::endGemChoice() {
  sockets_->refresh();
  showSockets();
}

void EquipInfoView::showSockets() {
  for (int socket = 1; socket <= socketCount; ++socket) {
    Node& place = *sockets_->getToggle(socket);
    place.removeChildren();
    const bool open = socket <= piece_.stoneHoleNum;
    const bool chosen = socket == sockets_->getIndex();
    sockets_->setToggleEnabled(socket, open && !chosen && request_.from != From::otherPlayer);
    std::shared_ptr<Node> content;
    if (!open) content = lockOf(socket);
    for (const SetGem& gem : piece_.stoneList)
      if (gem.pos == socket)
        content = std::make_shared<GameIcon>(ItemRef{ItemType::gem, gem.sid.value, 0});
    if (content && open) content->setScale(0.8F);
    if (!content) continue;
    content->setPosition({40, 40});
    place.addChild(content);
  }
}

// Tells when the socket opens.
std::shared_ptr<Node> EquipInfoView::lockOf(int socket) const {
  const auto lock = std::make_shared<Sprite>("UICommon/lock.png");
  if (request_.from == From::own)
    lock->setTouch({.handle = [this, socket](const Touch& touch) {
      if (touch.isTap() && sockets_->getIndex() == 0)
        Tips(fmt::format("装备进阶为{}时该宝石孔开放", qualityWord(socket)));
      return true;
    }});
  return lock;
}

void EquipInfoView::showValues() {
  UIPanel& p = panel();
  p.text("detail", piece_.row().equipDesc);
  p.text("att", fmt::format("{}  +{}", mainValueName(piece_), shortCount(piece_.mainValue())));
  auto lines = gemLines(piece_);
  if (lines.empty()) lines.emplace_back("还没有镶嵌宝石");
  for (std::size_t i = 0; i < socketCount; ++i)
    p.text(fmt::format("stone_property_{}", i + 1), i < lines.size() ? lines[i] : "");
  for (std::size_t i = 0; i < 3; ++i) {
    std::string line;
    if (i < piece_.refineProperty.size()) {
      const RefineBonus& bonus = piece_.refineProperty[i];
      line = fmt::format("{}  +{}", bonus.type == 1 ? "攻击" : "生命", bonus.value);
    }
    p.text(fmt::format("refine_property_{}", i + 1), line);
  }
}

void EquipInfoView::showTab(const std::string& tab) {
  if (tab == "property" && piece_.row().equipStar < refinedFrom)
    for (const char* name : {"refine_bg", "refine_title"}) panel().node(name).setVisible(false);
  panel().setChild("relations", tab == "relation" ? relations() : nullptr);
}

std::shared_ptr<Node> EquipInfoView::relations() const {
  auto column = std::make_shared<TextColumn>(relationWindow);
  column->onWood();
  column->goOn(8);  // the stars reach over the first icon
  const StaticHeroRecord* hero = DataManager::getSystemHeroByHeroId(piece_.row().relationHero);
  if (!hero) return column;
  const bool active =
      request_.from == From::own && DataManager::isWornByItsHero(hero->heroId, request_.wearer);
  RelationIcons icons;
  for (const auto* relation : DataManager::getHeroCombinationSkillList(hero->heroId)) {
    if (relation->equipId != piece_.row().predestinedId) continue;
    icons.push_back(relationIcon({ItemType::hero, hero->systemHeroId.value, 1},
                                 {!DataManager::isHasHero(hero->imgId), active}));
    column->put(icons.back(), {32, -34});
    const auto text = column->write(relation->skillDesc, {70, -6}, 154);
    column->goOn(std::max(72.F, text->size().height + 8));
  }
  if (request_.from == From::own) tellSources(*column, std::move(icons));
  return column;
}

void EquipInfoView::chooseSocket(int socket) {
  for (int locked = piece_.stoneHoleNum + 1; locked <= socketCount; ++locked)
    sockets_->setToggleEnabled(locked, false);  // a choice lets all others be touched
  if (socket == 0) return;
  ChooseGem ask{.socket = socket, .piece = piece_.userEquipID};
  for (const SetGem& gem : piece_.stoneList)
    if (gem.pos == socket) ask.present = gem.sid;
  dispatchEvent(Events::Equipment_Controller_UnfoldView_Show, ask);
}

}  // namespace client
