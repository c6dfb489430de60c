#include "client/core/ItemInfo.h"

#include "client/events/BagEvents.h"
#include "client/events/HeroEvents.h"
#include "client/store/Bag.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

void showFragmentInfo(const ItemRef& item) {
  const auto* row = StaticDataManager::getFragmentById(item.id);
  if (!row) return;
  if (row->isUniversal()) return dispatchEvent(Events::Bag_Controller_StuffInfoView_Show, item);
  if (row->isOfHero())
    return dispatchEvent(
        Events::Hero_Controller_HeroInfoView_Show,
        {.row = HeroRowId(row->mergeToolId),
         .from = ShowHeroInfo::From::preview,
         .onlyInfo = true,
         .fragments = std::pair(DataManager::getFragmentNum(item.id), row->mergeNeedNum)});
  if (row->mergeToolType == ItemType::equipment)
    dispatchEvent(Events::Bag_Controller_FragmentInfoView_Show, {.fragment = item.id});
}

}  // namespace

void showIconInfo(const ItemRef& item) {
  if (item.type == ItemType::fragment) return showFragmentInfo(item);
  dispatchEvent(Events::Bag_Controller_StuffInfoView_Show, item);
}

void showRewardInfo(const ItemRef& item) {
  if (item.type < ItemType::material) return;
  if (item.type != ItemType::hero) return showIconInfo(item);
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                {.row = HeroRowId(item.id), .from = ShowHeroInfo::From::preview, .onlyInfo = true});
}

}  // namespace client
