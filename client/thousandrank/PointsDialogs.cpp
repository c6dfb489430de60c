#include "client/thousandrank/PointsDialogs.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/events/ThousandRankEvents.h"

namespace client {
namespace {

void showPack(ScrollItem& cell, const ThousandAwardRecord& pack) {
  cell.text("title", pack.title.empty() ? "奖励" : pack.title);
  cell.text("date", "时间:" + (pack.date.empty() ? "00:00" : pack.date));
  leadsTo(cell.button("receive_btn"),
          {Events::ThousandRank_Controller_ThousandRankProxy_getAward, {pack.id}});
}

}  // namespace

PointsRulesView::PointsRulesView()
    : View("ThousandRuleView", "thousandrank.ThousandRuleUI", ViewType::dialog) {
  manner_.popIn = true;
}

void PointsRulesView::update() {
  constexpr Size window{580, 354};  // cuts a row in half: more lies below
  constexpr Vec2 corner{110, 44};
  bindClose(panel().button("close_btn"));
  const auto area = std::make_shared<ScrollArea>(window, ScrollArea::Axis::vertical);
  area->setPosition(corner);
  const auto text = area->content().put<Sprite>({}, 0, "UIThousandRank/rule.png");
  text->setAnchor({0, 0});
  area->setContentSize(text->size());
  area->showStart();
  panel().setChild("rules", area);
}

PointsPacksView::PointsPacksView()
    : View("GetAwardView", "thousandrank.GetAwardUI", ViewType::dialog) {
  manner_.popIn = true;
}

void PointsPacksView::initUI() { bindClose(panel().button("close_btn")); }

void PointsPacksView::update() {
  const auto& packs = DataManager::getThousandAwardList();
  panel().node("null").setVisible(packs.empty());
  panel().list().fill(packs, showPack, [](ScrollItem&, const ThousandAwardRecord& pack, Vec2) {
    dispatchEvent(Events::ThousandRank_Controller_AwardInfo_Show, pack);
  });
}

PackContentsView::PackContentsView()
    : View("AwardInfoView", "thousandrank.AwardInfoUI", ViewType::dialog) {
  manner_.popIn = true;
}

void PackContentsView::update(const ThousandAwardRecord& pack) {
  constexpr float cellWidth = 100;
  constexpr int fitting = 5;
  bindClose(panel().button("close_btn"));
  panel().text("name", "恭喜您在千人斩中获得以下奖励!");
  auto things = pack.tls;
  std::erase_if(things, [](const ItemRef& thing) { return thing.count <= 0; });
  const auto count = static_cast<int>(things.size());
  panel().list().fill(std::move(things), [](ScrollItem& cell, const ItemRef& thing) {
    const auto icon = cell.put<ToolIcon>(cell.middle() + Vec2{0, 12}, 0, thing);
    icon->setToolNumText(thing.count);
    cell.put<StrokeLabel>(cell.middle() + Vec2{0, -44}, 1, icon->data().name,
                          TextOptions{.size = 16, .align = Align::center});
  });
  ScrollArea& area = panel().list().area();
  area.setDraggable(count > fitting);
  if (count <= fitting)
    area.setOffsetSilently({static_cast<float>(fitting - count) / 2 * cellWidth, 0});
}

}  // namespace client
