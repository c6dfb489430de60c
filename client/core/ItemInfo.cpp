#include "client/core/ItemInfo.h"

#include "client/events/BagEvents.h"
#include "client/events/HeroEvents.h"
#include "client/store/PlayerState.h"

namespace client {

void showIconInfo(const ItemRef& item) {
  if (item.type != ItemType::fragment)
    return dispatchEvent(Events::Bag_Controller_StuffInfoView_Show, {.item = item});
  const auto* row = StaticDataManager::getFragmentById(item.id);
  if (!row) return;
  if (!row->isUniversal() && !row->isOfHero() && row->mergeToolType != ItemType::equipment) return;
  const int held = DataManager::getFragmentNum(item.id);
  if (row->isOfHero() && !row->isUniversal())
    return dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                         {.row = HeroRowId(row->mergeToolId),
                          .from = ShowHeroInfo::From::preview,
                          .onlyInfo = true,
                          .fragments = std::pair(held, row->mergeNeedNum)});
  dispatchEvent(row->isUniversal() ? Events::Bag_Controller_StuffInfoView_Show
                                   : Events::Bag_Controller_FragmentInfoView_Show,
                {.item = item,
                 .id = row->isOfHero() ? row->mergeToolId : row->fragmentId,
                 .num = held,
                 .needNum = row->mergeNeedNum,
                 .isFragment = true});
}

}  // namespace client
