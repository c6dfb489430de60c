#include "client/bag/SaleViews.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/bag/BagCells.h"
#include "client/components/HeroPictures.h"
#include "client/components/Tabs.h"
#include "client/components/Toast.h"
#include "client/core/Alert.h"
#include "client/core/GemTexts.h"
#include "client/core/Readable.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/EquipmentListSorter.h"
#include "client/store/Items.h"
#include "client/store/Lists.h"

namespace client {
namespace {

constexpr int worthAQuestion = 2;  // blue

// The tab of the bag from which the player comes. It only says what is sold here.
void showTab(UIPanel& panel, int tab) {
  const auto bar = panel.add<ToggleBarPanel>(
      ToggleBarPanel::Pictures{{fmt::format("UIBag/bar_normal_{}.png", tab)},
                               {fmt::format("UIBag/bar_pressed_{}.png", tab)}});
  bar->standAt(firstBagTab, {});
}

}  // namespace

// --- Equipment

PieceSaleView::PieceSaleView() : View("BagSellView", "bag.BagSellUI", ViewType::panel) {
  manner_.listEntrance = true;
}

void PieceSaleView::initUI() {
  bindBack(panel().button("back_btn"));
  panel().button("sell_btn").onTap([this] { sell(); });
  showTab(panel(), 1);
}

void PieceSaleView::update() {
  chosen_.clear();
  showTotal();
  EquipmentList spare = DataManager::getSellEquipmentList();
  EquipmentListSorter::compareFightPosDesc(spare, {});
  auto pieces = copiesOf(spare);
  panel().node("null").setVisible(pieces.empty());
  panel().list().fill(
      std::move(pieces),
      [this](ScrollItem& cell, const EquipmentRecord& piece) {
        showPiece(cell, piece);
        cell.textColor("name", white);  // here only the price counts
        tintForName(cell.node("word_bg"), white);
        cell.text("att", mainGain(piece));
        cell.text("equip_price", shortCount(piece.recyclePrice));
        cell.node("tick").setVisible(std::ranges::count(chosen_, piece.userEquipID) > 0);
      },
      [this](ScrollItem& cell, const EquipmentRecord& piece, Vec2) {
        toggle(piece.userEquipID);
        cell.node("tick").setVisible(std::ranges::count(chosen_, piece.userEquipID) > 0);
      });
}

void PieceSaleView::toggle(const WireId& piece) {
  if (std::erase(chosen_, piece) == 0) chosen_.push_back(piece);
  showTotal();
}

void PieceSaleView::showTotal() {
  std::int64_t total = 0;
  for (const WireId& id : chosen_)
    if (const auto* piece = DataManager::getEquipmentById(id)) total += piece->recyclePrice;
  panel().text("total_price", fmt::format("共计：获得铜币{}", total));
}

void PieceSaleView::sell() {
  if (chosen_.empty()) return Tips("请选择装备");
  const auto send = [pieces = chosen_] {
    dispatchEvent(Events::Bag_Controller_BagProxy_Sell, pieces);
  };
  const bool precious = std::ranges::any_of(chosen_, [](const WireId& id) {
    const auto* piece = DataManager::getEquipmentById(id);
    return piece && piece->row().equipColor >= worthAQuestion;
  });
  if (!precious) return send();
  confirm("出售装备中有蓝色以上装备，是否确定出售？", send);
}

// --- Gems

GemSaleView::GemSaleView() : View("StoneSellView", "bag.StoneSellUI", ViewType::panel) {
  manner_.listEntrance = true;
}

void GemSaleView::initUI() {
  bindBack(panel().button("back_btn"));
  panel().button("sure_btn").onTap([this] { sell(); });
  showTab(panel(), 4);
}

void GemSaleView::update() {
  chosen_.clear();
  showTotal();
  const auto gems = DataManager::getStoneList();
  panel().node("null").setVisible(gems.empty());
  panel().list().fill(
      gems,
      [this](ScrollItem& cell, const StoneRecord& gem) {
        const ItemRef ref{ItemType::gem, gem.row->stoneId.value, 0};
        showThing(cell, *getToolsInfoByToolTypeAndId(ref));
        cell.text("property_1", gemGain(*gem.row));
        const auto less = createButton({"UIButton/decrease.png"}, "", {},
                                       [this, &cell, gem] { choose(cell, gem, -1); });
        less->setPosition({117, 29});
        less->setScroll(Button::Axis::horizontal);
        cell.setChild("decrease_btn", less, 4);
        choose(cell, gem, 0);
      },
      [this](ScrollItem& cell, const StoneRecord& gem, Vec2) { choose(cell, gem, 1); });
}

void GemSaleView::choose(ScrollItem& cell, const StoneRecord& gem, int more) {
  const auto before = chosen_.find(gem.row->stoneId);
  const int count = std::clamp((before == chosen_.end() ? 0 : before->second) + more, 0, gem.num);
  if (more != 0) chosen_[gem.row->stoneId] = count;
  cell.text("stone_num", fmt::format("{}/{}", shortCount(count), shortCount(gem.num)));
  cell.child("decrease_btn")->setVisible(count > 0);
  showTotal();
}

void GemSaleView::showTotal() {
  std::int64_t total = 0;
  for (const auto& [gem, count] : chosen_)
    total += static_cast<std::int64_t>(count) * DataManager::getStoneById(gem)->sellPrice;
  panel().text("total_price", fmt::to_string(total));
}

void GemSaleView::sell() {
  if (std::ranges::all_of(chosen_, [](const auto& one) { return one.second == 0; }))
    return Tips("请选择宝石");
  dispatchEvent(Events::Bag_Controller_Proxy_StoneSell, GemSale(chosen_.begin(), chosen_.end()));
}

}  // namespace client
