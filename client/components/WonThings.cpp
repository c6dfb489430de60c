#include "client/components/WonThings.h"

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/UIPanel.h"
#include "client/core/ItemInfo.h"
#include "client/events/HeroEvents.h"

namespace client {

std::optional<WonThing> wonThing(const HeroRecord& hero) {
  return WonThing{viewOf(hero), hero.userHeroId};
}
std::optional<WonThing> wonThing(const EquipmentRecord& piece) {
  return WonThing{viewOf(piece), {}};
}
std::optional<WonThing> wonThing(const ItemRef& item) {
  auto view = getToolsInfoByToolTypeAndId(item);
  if (!view) return std::nullopt;
  return WonThing{std::move(*view), {}};
}
std::optional<WonThing> wonThing(const GemCount& gem) {
  return wonThing(ItemRef{ItemType::gem, gem.sid.value, gem.nm});
}

void openThing(const WonThing& thing) {
  if (!thing.hero) return showIconInfo(thing.view.ref);
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = thing.hero, .onlyInfo = true});
}
void openReward(const WonThing& thing) {
  if (!DataManager::getHeroById(thing.hero)) return showRewardInfo(thing.view.ref);
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show, {.hero = thing.hero});
}

void showThings(UIPanel& panel, std::vector<WonThing> things, ThingNames names) {
  constexpr std::size_t mostInView = 4;
  const std::size_t count = things.size();
  panel.list().fill(
      std::move(things),
      [names](ScrollItem& cell, const WonThing& thing) {
        const auto icon = cell.add<GameIcon>(thing.view);
        const bool named = names == ThingNames::shown;
        icon->setPosition({cell.size().width / 2, cell.size().height / 2 + (named ? 12.F : 0.F)});
        icon->showUpStar();
        if (named) icon->showName();
      },
      [](ScrollItem&, const WonThing& thing, Vec2) { openThing(thing); });
  if (count > mostInView) return;
  const ListBlock& block = panel.listBlock();
  ScrollArea& area = panel.list().area();
  area.setOffset({(block.view_w - block.item_w * static_cast<float>(count)) / 2, area.offset().y});
  area.setDraggable(false);
}

}  // namespace client
