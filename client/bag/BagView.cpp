#include "client/bag/BagView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/bag/BagCells.h"
#include "client/bag/UseItem.h"
#include "client/components/MoreRoom.h"
#include "client/core/Alert.h"
#include "client/core/GemTexts.h"
#include "client/core/ItemInfo.h"
#include "client/core/Readable.h"
#include "client/events/BagEvents.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/MallEvents.h"
#include "client/layer/Entrances.h"
#include "client/store/Bag.h"
#include "client/store/Equipment.h"
#include "client/store/EquipmentListSorter.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

constexpr Vec2 nextTab{94, 0}, buttonPlace{70, 25};
constexpr Vec2 iconAlone{70, 76};  // where nothing stands below it

void addButton(ScrollItem& cell, const char* name, const Button::Pictures& pictures,
               std::string_view words, bool enabled, std::function<void()> onTap) {
  const auto button = createButton(pictures, words, {}, std::move(onTap));
  button->setName(name);
  button->setPosition(buttonPlace);
  button->setScroll(Button::Axis::horizontal);
  button->setEnabled(enabled);
  cell.addChild(button, 4);
}

template <class Row>
ItemView viewOf(const Stack<Row>& stack, ItemType type, int id) {
  return *getToolsInfoByToolTypeAndId({type, id, stack.num});
}

// The last cell sells more room.
void offerPlaces(ScrollItem& cell) {
  offerRoom(cell, "UICommon/bag_141_168.png", roomForEquipment)
      .put<Sprite>({}, 1, "UICommon/expand.png");
  cell.setName("room");
}

EquipmentList piecesInOrder() {
  EquipmentList pieces;
  for (const EquipmentRecord& piece : DataManager::getEquipmentList()) pieces.push_back(&piece);
  if (const WireId leader = DataManager::getFirstFightHeroId()) {
    EquipmentListSorter::compareFightPosDesc(pieces, leader);
  } else {
    EquipmentListSorter::IsDressedColorTypeLevelDesc(pieces);
  }
  return pieces;
}

// --- Fragments

void merge(const FragmentMerge& order) {
  const auto send = [order] { dispatchEvent(Events::Bag_Controller_BagView_MergeFragment, order); };
  if (!order.universal) return send();
  const auto* row = StaticDataManager::getFragmentById(order.fragment);
  const std::string name = getToolName({row->mergeToolType, row->mergeToolId, 0}),
                    other = getToolName({ItemType::fragment, order.universal, 0});
  confirm(fmt::format("      合成【{}】\n      消耗{}碎片{}个\n      消耗{}{}个", name, name,
                      order.count, other, order.others),
          send);
}

template <class Row>
void byQuality(std::vector<Stack<Row>>& stacks) {
  std::ranges::stable_sort(stacks, std::greater(),
                           [](const auto& stack) { return stack.row->color; });
}

}  // namespace

BagView::BagView() : View("BagView", "bag.BagUI", ViewType::panel) {}

void BagView::initUI() {
  shown_ = {};
  bindBack(panel().button("back_btn"));
  panel().button("sell_btn").onTap([this] { sell(); });
  tabs_ = panel().add<ToggleBarPanel>(numberedTabs("UIBag/bar_normal", "UIBag/bar_pressed", 5));
  tabs_->standAt(firstBagTab, nextTab);
  tabs_->onToggle([this](int tab) { selectList(static_cast<Tab>(tab)); });
}

void BagView::update() { tabs_->select(static_cast<int>(Tab::equipment)); }
void BagView::updateCurTab() { selectList(static_cast<Tab>(tabs_->getIndex())); }

void BagView::sell() {
  shown_ == Tab::gems ? dispatchEvent(Events::Bag_Controller_StoneSellView_Show)
                      : dispatchEvent(Events::Bag_Controller_BagSellView_Show);
}

void BagView::selectList(Tab tab) {
  const bool another = std::exchange(shown_, tab) != tab;
  const bool sells = tab == Tab::equipment || tab == Tab::gems;
  panel().node("sell_btn").setVisible(sells);
  panel().node("null").setVisible(false);
  if (another) panel().list().area().showStart();
  switch (tab) {
    case Tab::equipment:
      showEquipment();
      break;
    case Tab::items:
      showItems();
      break;
    case Tab::materials:
      showMaterials();
      break;
    case Tab::gems:
      showGems();
      break;
    case Tab::fragments:
      showFragments();
      break;
  }
  panel().node("null").setVisible(panel().list().count() == 0);
  if (another) listEntrance(panel());
}

void BagView::showEquipment(const WireId& first) {
  EquipmentList pieces = piecesInOrder();
  const auto leader = std::ranges::find(pieces, first, &EquipmentRecord::userEquipID);
  if (leader != pieces.end()) std::rotate(pieces.begin(), leader, leader + 1);
  panel().text("bag_info",
               fmt::format("装备数量：{}/{}", pieces.size(), DataManager::getEquipBagLimit()));
  std::vector<std::optional<EquipmentRecord>> cells;  // nobody stands for the offer
  for (const EquipmentRecord* piece : pieces) cells.emplace_back(*piece);
  if (!cells.empty()) cells.emplace_back();
  panel().list().fill(
      std::move(cells),
      [](ScrollItem& cell, const std::optional<EquipmentRecord>& piece) {
        if (!piece) return offerPlaces(cell);
        cell.data = piece->userEquipID;
        showPiece(cell, *piece);
        cell.text("propety", shortCount(mainGain(*piece)));
        cell.text("dress", piece->heroName(DataManager::getHeroList()));
      },
      [](ScrollItem&, const std::optional<EquipmentRecord>& piece, Vec2) {
        if (!piece) return;
        DataManager::saveFromEquipInfo(EquipmentFrom::bag);
        dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show,
                      {.piece = piece->userEquipID, .row = piece->equipId});
      });
}

void BagView::guideGetHorse() {
  for (const EquipmentRecord* piece : piecesInOrder())
    if (piece->equipType == EquipSlot::mount && piece->row().equipColor == 0) {
      panel().list().area().showStart();
      return showEquipment(piece->userEquipID);
    }
}

void BagView::showItems() {
  auto items =
      DataManager::getToolByType({ItemType::chest, ItemType::prizeCard, ItemType::riddleCard});
  std::ranges::stable_sort(items, {}, [](const ToolRecord& item) { return item.row->sort; });
  panel().text("bag_info", fmt::format("道具种类：{}", items.size()));
  panel().list().fill(
      std::move(items),
      [](ScrollItem& cell, const ToolRecord& item) {
        const int id = item.row->toolId.value;
        showThing(cell, viewOf(item, item.row->type, id)).setToolNumText(item.num);
        addButton(cell, "use_btn", {"UIButton/use_89_29.png"}, "", true, [id] { useItem(id); });
      },
      [](ScrollItem&, const ToolRecord& item, Vec2) {
        dispatchEvent(Events::Bag_Controller_ToolInfoView_Show,
                      {item.row->type, item.row->toolId.value, item.num});
      });
}

void BagView::showMaterials() {
  const auto materials = DataManager::getToolByType({ItemType::material});
  panel().text("bag_info", fmt::format("材料种类：{}", materials.size()));
  panel().list().fill(
      materials,
      [](ScrollItem& cell, const ToolRecord& item) {
        ToolIcon& icon = showThing(cell, viewOf(item, item.row->type, item.row->toolId.value));
        icon.setToolNumText(item.num);
        icon.setPosition(iconAlone);
      },
      [](ScrollItem&, const ToolRecord& item, Vec2) {
        showIconInfo({item.row->type, item.row->toolId.value, item.num});
      });
}

void BagView::showGems() {
  auto gems = DataManager::getStoneList();
  byQuality(gems);
  panel().text("bag_info", fmt::format("宝石种类：{}", gems.size()));
  panel().list().fill(
      std::move(gems),
      [](ScrollItem& cell, const StoneRecord& gem) {
        showThing(cell, viewOf(gem, ItemType::gem, gem.row->stoneId.value)).setToolNumText(gem.num);
        cell.text("propety", gemGain(*gem.row));
        if (gem.row->color > 2) cell.text("percent", "装备" + gemShare(*gem.row));
      },
      [](ScrollItem&, const StoneRecord& gem, Vec2) {
        dispatchEvent(Events::Bag_Controller_StoneInfoView_Show, {.gem = gem.row->stoneId});
      });
}

void BagView::showFragments() {
  auto fragments = DataManager::getFragmentList();
  byQuality(fragments);
  panel().text("bag_info", fmt::format("碎片种类：{}", fragments.size()));
  panel().list().fill(
      std::move(fragments),
      [](ScrollItem& cell, const FragmentRecord& fragment) {
        const int id = fragment.row->fragmentId;
        ToolIcon& icon = showThing(cell, viewOf(fragment, ItemType::fragment, id));
        icon.setToolNumText(fragment.num);
        icon.setStar(fragment.row->star);
        const auto order = mergeOf(id, DataManager::getFragmentNum);
        addButton(cell, "merge_btn",
                  {"UIButton/yello_89_29_nor.png", "", "UIButton/yello_89_29_dis.png"},
                  "UIButton/merge.png", order.has_value(), [order] {
                    if (order) merge(*order);
                  });
      },
      [](ScrollItem&, const FragmentRecord& fragment, Vec2) {
        showIconInfo({ItemType::fragment, fragment.row->fragmentId, fragment.num});
      });
}

}  // namespace client
