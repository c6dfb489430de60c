#include "client/store/Items.h"

#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

// Currencies and counters are named here, not in the tables.
struct Fixed {
  ItemType type;
  const char* name;
  int color;
};
constexpr Fixed fixed[] = {
    {ItemType::ingots, "元宝", 3},
    {ItemType::copper, "铜币", 0},
    {ItemType::stamina, "体力", 0},
    {ItemType::experience, "经验值", 0},
    {ItemType::divineSoul, "神魂", 0},
    {ItemType::martialSoul, "武魂", 0},
    {ItemType::jade, "玄玉", 4},
    {ItemType::pills, "金丹", 0},
    {ItemType::soulPower, "魂力", 0},
    {ItemType::heroBag, "武将背包+5", 0},
    {ItemType::equipmentBag, "装备背包+5", 0},
    {ItemType::prestige, "竞技场声望", 3},
    {ItemType::honour, "荣誉", 3},
};

ItemView heroView(const ItemRef& ref, const StaticHeroRecord& row) {
  return {.ref = ref,
          .name = row.heroName,
          .icon = row.icon(),
          .description = row.heroDesc,
          .imgId = row.cardId,
          .color = row.color,
          .star = row.heroStar,
          .career = row.career,
          .isSuper = row.isSuper};
}
ItemView pieceView(const ItemRef& ref, const StaticEquipmentRecord& row) {
  return {.ref = ref,
          .name = row.equipName,
          .icon = row.icon(),
          .description = row.equipDesc,
          .imgId = row.imgId,
          .color = row.equipColor,
          .star = row.equipStar,
          .career = row.career};
}
ItemView fragmentView(const ItemRef& ref, const StaticFragmentRecord& row) {
  return {.ref = ref,
          .name = row.name,
          .icon = row.icon(),
          .description = row.desc,
          .imgId = row.imgId,
          .color = row.color,
          .star = row.star,
          .makes = row.mergeToolType,
          .need = row.mergeNeedNum,
          .universal = row.isUniversal(),
          .career = row.isUniversal() ? ItemView::noCareer : row.career,
          .isSuper = row.isSuper};
}
ItemView gemView(const ItemRef& ref, const StaticStoneRecord& row) {
  return {.ref = ref,
          .name = row.name,
          .icon = row.icon(),
          .description = row.description,
          .imgId = row.imgId,
          .color = row.color,
          .star = row.level};
}
ItemView toolView(const ItemRef& ref, const StaticToolRecord& row) {
  return {.ref = ref,
          .name = row.name,
          .icon = row.icon(),
          .description = row.description,
          .imgId = row.imgId,
          .color = row.color};
}

template <class Row, class View>
std::optional<ItemView> viewOf(const ItemRef& ref, const Row* row, const View& view) {
  return row ? std::optional(view(ref, *row)) : std::nullopt;
}

// What the tables say. Servers ask too, and they have no player of their own.
std::optional<ItemView> known(const ItemRef& item) {
  using namespace StaticDataManager;
  for (const Fixed& look : fixed)
    if (look.type == item.type)
      return ItemView{.ref = item,
                      .name = look.name,
                      .icon = "res/" + ResourcesManager::getCurrencyIcon(item.type),
                      .color = look.color};
  switch (item.type) {
    case ItemType::hero:
      return viewOf(item, getHeroBySystemHeroId(HeroRowId(item.id)), heroView);
    case ItemType::equipment:
      return viewOf(item, getEquipmentBySystemEquipId(EquipRowId(item.id)), pieceView);
    case ItemType::fragment:
      return viewOf(item, getFragmentById(item.id), fragmentView);
    case ItemType::gem:
      return viewOf(item, getStoneById(GemId(item.id)), gemView);
    default:
      return viewOf(item, getToolById(item.id), toolView);
  }
}

int owned(const ItemRef& item) {
  switch (item.type) {
    case ItemType::hero:
    case ItemType::equipment:
      return 0;
    case ItemType::fragment:
      return DataManager::getFragmentNum(item.id);
    case ItemType::gem:
      return DataManager::getStoneNum(GemId(item.id));
    default:
      return DataManager::getToolNum(item.id);
  }
}

}  // namespace

std::optional<ItemView> getToolsInfoByToolTypeAndId(const ItemRef& item) {
  auto view = known(item);
  const bool isMoney = std::ranges::find(fixed, item.type, &Fixed::type) != std::end(fixed);
  if (view && !isMoney) view->owned = owned(item);
  return view;
}

ItemView viewOf(const HeroRecord& hero) {
  ItemView view = heroView({ItemType::hero, hero.systemHeroId.value, 0}, hero.row());
  view.level = hero.level;
  view.star = hero.heroStar();
  return view;
}
ItemView viewOf(const EquipmentRecord& piece) {
  ItemView view = pieceView({ItemType::equipment, piece.equipId.value, 0}, piece.row());
  view.level = piece.equipLevel;
  return view;
}

std::string getToolName(const ItemRef& item) {
  switch (item.type) {
    case ItemType::militaryOrder:
      return "军令";
    case ItemType::heroBag:
      return "武将背包";
    case ItemType::equipmentBag:
      return "装备背包";
    default: {
      const auto view = known(item);
      return view ? view->name : "";
    }
  }
}

std::string getHeadPathByIdType(int id, ItemType type) {
  if (type == ItemType::ingots || type == ItemType::copper)  // one of them, not a heap
    return "res/" + ResourcesManager::getToolIcon(static_cast<int>(type));
  const auto view = getToolsInfoByToolTypeAndId({type, id, 1});
  return view ? view->icon : "";
}

std::int64_t* amountOf(UserInfoRecord& user, ItemType currency) {
  switch (currency) {
    case ItemType::ingots:
      return &user.gold;
    case ItemType::copper:
      return &user.copper;
    case ItemType::militaryOrder:
      return &user.order;
    case ItemType::experience:
      return &user.exp;
    case ItemType::prestige:
      return &user.prestige;
    case ItemType::divineSoul:
      return &user.mind;
    case ItemType::martialSoul:
      return &user.exploit;
    case ItemType::soulPower:
      return &user.soul;
    case ItemType::jade:
      return &user.darkJade;
    case ItemType::pills:
      return &user.goldenPills;
    case ItemType::honour:
      return &user.honour;
    default:
      return nullptr;
  }
}

std::vector<ItemRef> currenciesOf(const Drop& drop) {
  std::vector<ItemRef> items;
  const std::pair<ItemType, std::int64_t> amounts[] = {{ItemType::ingots, drop.gold},
                                                       {ItemType::copper, drop.copper},
                                                       {ItemType::martialSoul, drop.martialSouls},
                                                       {ItemType::pills, drop.pills},
                                                       {ItemType::soulPower, drop.soulPower},
                                                       {ItemType::honour, drop.honour}};
  for (const auto& [type, count] : amounts)
    if (count > 0) items.push_back({type, static_cast<int>(type), count});
  return items;
}

std::vector<ItemRef> itemsOf(const Drop& drop) {
  std::vector<ItemRef> items = currenciesOf(drop);
  items.insert(items.end(), drop.tools.begin(), drop.tools.end());
  for (const EquipmentRecord& piece : drop.pieces)
    items.push_back({ItemType::equipment, piece.equipId.value, 1});
  for (const HeroRecord& hero : drop.heroes)
    items.push_back({ItemType::hero, hero.systemHeroId.value, 1});
  for (const GemCount& gem : drop.gems) items.push_back({ItemType::gem, gem.sid.value, gem.nm});
  return items;
}

namespace DataManager {

void applyDrop(const Drop& drop) {
  for (const HeroRecord& hero : drop.heroes) insertHero(hero);
  for (const EquipmentRecord& piece : drop.pieces) insertEquipment(piece);
  insertTools(drop.tools);
  insertStones(drop.gems);
}

void takeAway(const Json& lost, const char* count) {
  for (const Json& hero : engine::json::list(lost, "hls"))
    RemoveHeroById(WireId(engine::json::at(hero, "uhid")));
  for (const Json& piece : engine::json::list(lost, "eqs"))
    RemoveEquipmentById(WireId(engine::json::at(piece, "ueid")));
  for (const Json& tool : engine::json::list(lost, "tls"))
    removeToolListAfterMerge(engine::json::small(tool, "tid"), engine::json::small(tool, count));
}

void changeAmounts(const std::vector<ItemRef>& changes) {
  for (const ItemRef& change : changes)
    if (auto* amount = amountOf(sections::user(), change.type)) *amount += change.count;
}

std::vector<ItemView> TransGiftList(const std::vector<ItemRef>& items) {
  std::vector<ItemView> views;
  for (const ItemRef& item : items)
    if (auto view = getToolsInfoByToolTypeAndId(item)) views.push_back(std::move(*view));
  return views;
}
std::vector<ItemView> TransGiftList(const Drop& drop) {
  std::vector<ItemRef> items = drop.tools;
  const std::pair<ItemType, std::int64_t> amounts[] = {{ItemType::martialSoul, drop.martialSouls},
                                                       {ItemType::pills, drop.pills},
                                                       {ItemType::copper, drop.copper}};
  for (const auto& [type, count] : amounts)
    if (count > 0) items.push_back({type, static_cast<int>(type), count});
  auto views = TransGiftList(items);
  for (const EquipmentRecord& piece : drop.pieces) views.emplace_back(viewOf(piece)).ref.count = 1;
  return views;
}

std::vector<ItemRef> getGiftInfo(int subType) {
  for (const auto* bag : StaticDataManager::tables().giftBags.all(StaticGiftbagRecord::online))
    if (bag->subType == subType) return getGiftInfoById(bag->giftBagId);
  return {};
}

}  // namespace DataManager

std::vector<ItemView> DataTranslator::tranDropTool(const Json& tls) {
  std::vector<ItemView> views;
  for (const ItemRef& item : readList<ItemRef>(tls)) {
    ItemView view = getToolsInfoByToolTypeAndId(item).value_or(ItemView{.ref = item});
    view.icon = getHeadPathByIdType(item.id, item.type);
    views.push_back(std::move(view));
  }
  return views;
}

void fields(Fields& field, Drop& drop) {
  field("hls", drop.heroes);
  field("eqs", drop.pieces);
  field("tls", drop.tools);
  field("uss", drop.gems);
  field("gd", drop.gold);
  field("co", drop.copper);
  field("exp", drop.exp);
  field("muh", drop.martialSouls);
  field("mw", drop.pills);
  field("soul", drop.soulPower);
  field("honour", drop.honour);
  field("sc", drop.prestige);
  field("ulv", drop.levels);
  field("aco", drop.copperShare);
  field("aexp", drop.expShare);
  field("lfr", drop.ladderRankBefore);
}
void fields(Fields& field, LotteryItem& prize) {
  field("tt", prize.item.type);
  field("tid", prize.item.id);
  field("cnt", prize.item.count);
  field("isl", prize.isLight);
  field("nm", prize.toolName);
  field("pos", prize.pos);
}

namespace DataTranslator {
std::vector<LotteryItem> tranToolLottery(const Json& sent) { return readList<LotteryItem>(sent); }
}  // namespace DataTranslator

}  // namespace client
