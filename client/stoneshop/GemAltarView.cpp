#include "client/stoneshop/GemAltarView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/components/Growing.h"
#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/core/Readable.h"
#include "client/core/Sound.h"
#include "client/events/StonefusionEvents.h"
#include "client/events/WarnEvents.h"
#include "client/motion/Enliven.h"
#include "client/store/Bag.h"
#include "client/store/Profile.h"
#include "client/store/Vip.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

constexpr int steps = 5;
constexpr int blaze = 30, sparks = 11;  // the effects of an open step, and of a prayer
constexpr std::array<Color, steps> fires{
    {{150, 255, 160}, {140, 200, 255}, {220, 160, 255}, {255, 226, 130}, {255, 160, 140}}};
constexpr std::size_t perRow = 7;
constexpr Vec2 firstCell{214, 163}, betweenCells{62, -61};
constexpr float iconScale = 0.68F;

std::int64_t priceOf(int step) {
  const auto& prices = DataManager::getStoneStepOpenPrice();
  const auto row = std::ranges::find(prices, step, &StaticStoneStepPriceRecord::step);
  return row == prices.end() ? 0 : row->price;
}

// Stamps are numbers, or texts of them.
std::int64_t ageOf(const AltarGem& gem) {
  return engine::json::whole(gem.stamp.sent()).value_or(0);
}

std::string flameOf(int step) { return fmt::format("step_{}_btn", step); }

std::string frameOf(GemId gem) {
  const auto* row = DataManager::getStoneById(gem);
  return ResourcesManager::getColor(row ? row->color : 0);
}

}  // namespace

GemAltarView::GemAltarView() : View("StoneShopView", "stoneshop.StoneShopUI", ViewType::panel) {}

void GemAltarView::initUI() {
  bindBack(panel().button("back_btn"));
  for (int step = 1; step <= steps; ++step) {
    panel().text(fmt::format("cost_{}", step), fmt::to_string(priceOf(step)));
    panel().button(flameOf(step)).onTap([this, step] { pray(step); });
  }
  panel().button("break_btn").onTap([this] { breakThrough(); });
  panel().button("pick_all_btn").onTap([this] { takeAll(); });
  panel().button("record_btn").onTap([this] {
    dispatchEvent(Events::StoneShop_Controller_StoneShopRecordView_Show, log_);
  });
  leadsTo(panel().button("helper_btn"), Events::StoneShop_Controller_StoneShopHelperView_Show);
  leadsTo(panel().button("law_btn"), Events::StoneShop_Controller_StoneShopLawView_Show);
  leadsTo(panel().button("fusion_btn"), Events::Stonefusion_Controller_StonefusionView_Show);
  panel().every(1, [this] { showMoney(); });
}

void GemAltarView::update(const GemAltar& altar) {
  gems_ = altar.gems;
  std::ranges::stable_sort(gems_, {}, ageOf);
  log_ = altar.log;
  reward_ = 0;
  for (int step = 1; step <= steps; ++step)
    setStep(step, step == 1 || std::ranges::find(altar.open, step, &OpenAltarStep::step) !=
                                   altar.open.end());
  showGems();
  showMoney();
}

void GemAltarView::showMoney() {
  panel().text("reward", shortNumber(reward_));
  panel().text("ingots", shortNumber(DataManager::getUserInfoGold()));
}

// --- Steps

void GemAltarView::setStep(int step, bool open) {
  GameButton& flame = panel().button(flameOf(step));
  flame.setEnabled(open);
  panel()
      .sprite(fmt::format("bead_{}", step))
      .setPicture(fmt::format("UIStoneShop/bead_{}.png", open ? 1 : 0));
  if (open) enliven(flame, blaze, {}, 1)->setColor(fires.at(static_cast<std::size_t>(step) - 1));
  if (!open) calm(flame, blaze);
  if (step != GemAltar::boughtStep) return;
  for (const char* part : {"break", "break_btn"}) panel().node(part).setVisible(!open);
}

void GemAltarView::openStep(int step) {
  if (step < 1 || step > steps || panel().button(flameOf(step)).enabled()) return;
  setStep(step, true);
  flare(step);
}

void GemAltarView::flare(int step) {
  const Vec2 fire = panel().node(flameOf(step)).position();
  playBurst(panel(), {.effect = sparks, .at = fire, .covers = false});
}

void GemAltarView::pray(int step) {
  if (gems_.size() >= GemAltar::room) return Tips("祭坛空间已满！！");
  if (priceOf(step) > DataManager::getUserInfoGold()) return Tips("元宝数量不足！");
  dispatchEvent(Events::StoneShop_Controller_Proxy_RequestStone, {step});
}

// A step is used up by a prayer, even one that would have opened it; the first never is.
void GemAltarView::prayed(int step, const Prayed& answer) {
  flare(step);
  playSoundEffect("bless");
  if (answer.opened) openStep(*answer.opened);
  if (step != 1) setStep(step, false);
  if (answer.pills == Prayed::kept) {
    gems_.push_back({answer.gem, answer.stamp});
    showGems();
    springOut(step);
  } else {
    sold(answer);
  }
  showMoney();
}

// The latest gem leaps out of the fire into its cell. Nobody picks it on its way: the next prayer
// lies beneath.
void GemAltarView::springOut(int step) {
  constexpr double seconds = 0.35;
  const Vec2 fire = panel().node(flameOf(step)).position();
  const auto cell = panel().child("gems")->children().back();
  const auto gem = panel().put<ToolIcon>(fire, 20, ItemRef{ItemType::gem, gems_.back().gem.value});
  gem->setScale(0.2F);
  gem->run(sequence({together({jumpTo(seconds, cell->position(), 40), scaleTo(seconds, iconScale)}),
                     removeSelf()}));
  cell->setVisible(false);
  cell->run(sequence({delay(seconds), show()}));
}

void GemAltarView::sold(const Prayed& answer) {
  const auto* gem = DataManager::getStoneById(answer.gem);
  Tips(fmt::format("卖出{}，获得{}金丹", gem ? gem->name : "", answer.pills));
  reward_ += answer.pills;
  log_.insert(log_.begin(), {answer.gem, answer.stamp, answer.pills});
}

void GemAltarView::breakThrough() {
  if (!DataManager::getOpenGemBoxByLevel(DataManager::getVipLevel()))
    return Tips("主人你目前的VIP等级还不能支持突破功能哦");
  dispatchEvent(Events::Warn_Controller_CommonTipsView_Show,
                {.viewType = CommonTipsRecord::ViewType::breakThrough,
                 .labelString = fmt::format("直接突破需要消耗{}元宝！", GemAltar::boughtStepPrice),
                 .leftBtnEvents = Events::StoneShop_Controller_StoneShopView_BuyStep});
}

// --- Gems

void GemAltarView::showGems() {
  const auto ground = std::make_shared<Node>();
  for (std::size_t i = 0; i < std::min(gems_.size(), GemAltar::room); ++i) {
    const std::size_t column = i % perRow, row = i / perRow;
    const Vec2 at = firstCell + Vec2{betweenCells.x * static_cast<float>(column),
                                     betweenCells.y * static_cast<float>(row)};
    const auto cell = createMenuItem({frameOf(gems_[i].gem)}, at, [gem = gems_[i]] {
      dispatchEvent(Events::StoneShop_Controller_Proxy_GetStone, gem);
    });
    cell->setName(fmt::format("gem {}", i + 1));
    cell->setScale(iconScale);
    cell->item->put<GameIcon>({}, 1, ItemRef{ItemType::gem, gems_[i].gem.value});
    ground->addChild(cell);
  }
  panel().setChild("gems", ground, 5);
}

void GemAltarView::takeAll() {
  if (gems_.empty()) return Tips("祭坛内没有宝石！！");
  dispatchEvent(Events::StoneShop_Controller_Proxy_GetAllStone);
}

void GemAltarView::taken(const std::vector<AltarGem>& gems) {
  for (const AltarGem& one : gems)
    if (const auto found = std::ranges::find(gems_, one); found != gems_.end()) gems_.erase(found);
  showGems();
}

}  // namespace client
