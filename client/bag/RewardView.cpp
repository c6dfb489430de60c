#include "client/bag/RewardView.h"

#include <fmt/format.h>

#include "client/components/HeroPictures.h"
#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/WonThings.h"
#include "client/core/Readable.h"
#include "client/core/Sound.h"
#include "client/motion/Enliven.h"
#include "engine/actions/Action.h"
#include "engine/base/Text.h"

namespace client {
namespace {

constexpr std::size_t inView = 5;

// One after the other springs out of the light behind it.
void springOut(Node& icon, int place) {
  const float size = icon.scale().x;
  icon.setScale(0);
  icon.run(sequence({delay(0.08 * place), scaleTo(0.12, size * 1.2F), scaleTo(0.08, size)}));
}

// The names of fragments are wider than a cell.
std::string inTwoLines(const std::string& name) {
  constexpr std::size_t mostInLine = 5;
  const auto signs = engine::text::characters(name);
  if (signs.size() <= mostInLine) return name;
  std::string lines;
  for (std::size_t i = 0; i < signs.size(); ++i)
    lines += (i == (signs.size() + 1) / 2 ? "\n" : "") + signs[i];
  return lines;
}

void showThing(ScrollItem& cell, const WonThing& thing) {
  const ItemView& view = thing.view;
  const Vec2 middle{cell.size().width / 2, 69};
  const auto icon = cell.put<ToolIcon>(middle, 2, view);
  icon->setScale(0.9F);
  icon->setToolNumText(shortNumber(std::max<std::int64_t>(1, view.ref.count)));
  if (view.ref.type == ItemType::equipment || view.ref.type == ItemType::hero)
    icon->setStar(view.star);
  if (cell.index <= static_cast<int>(inView)) springOut(*icon, cell.index);
  if (view.color >= 4) enliven(cell, 24, middle, 1);

  cell.put<StrokeLabel>(
      {cell.size().width / 2, 16}, 3, inTwoLines(view.name),
      TextOptions{.size = 14, .color = nameColor(view.color), .align = Align::center});
}

}  // namespace

RewardView::RewardView() : View("OpenBoxView", "bag.OpenBoxUI", ViewType::dialog) {}

void RewardView::initUI() { bindClose(panel().button("close_btn")); }

void RewardView::show(const Drop& drop) {
  auto things = wonThings(drop.heroes, drop.tools, drop.pieces, drop.gems, currenciesOf(drop));
  if (things.empty()) return;
  const std::size_t count = things.size();
  Show();
  playSoundEffect("bless");
  ScrollArea& area = panel().list().area();
  panel().list().fill(std::move(things), showThing,
                      [](ScrollItem&, const WonThing& thing, Vec2) { openReward(thing); });
  area.showStart();
  area.setDraggable(count > inView);
  if (count > inView) return;
  const ListBlock& block = panel().listBlock();
  area.setOffset({static_cast<float>(inView - count) * block.item_w / 2 + 11, 5});
}

}  // namespace client
