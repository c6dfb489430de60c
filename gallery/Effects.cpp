#include "client/game/Game.h"
#include "client/motion/ActionSprite.h"
#include "gallery/Pages.h"

namespace gallery {
namespace {

using namespace client;  // NOLINT(google-build-using-namespace): shows the client's things

constexpr std::size_t perPage = 32;

void show(Node& on, Table<StaticEffectResRecord>& rows, EffectTable table, std::size_t first) {
  Grid grid(on, {97, 108});
  const auto& all = rows.rows();
  for (std::size_t i = first; i < std::min(first + perPage, all.size()); ++i) {
    ActionSprite unit(all[i], table);
    unit.setRepeatForever(true);
    const auto holder = std::make_shared<Node>();
    holder->setScale(0.34F);
    holder->addChild(unit.getSprite());
    grid.add(holder, all[i].comment);
    unit.run();
  }
}

}  // namespace

std::vector<Page> effectPages() {
  std::vector<Page> pages;
  const auto add = [&](const char* name, Table<StaticEffectResRecord>& rows, EffectTable table) {
    for (std::size_t first = 0; first < rows.rows().size(); first += perPage)
      pages.push_back({name + std::to_string(first / perPage + 1),
                       [&rows, table, first](Node& on) { show(on, rows, table, first); }});
  };
  add("fight_effects_", game().tables.fightEffects, EffectTable::fight);
  add("ui_effects_", game().tables.uiEffects, EffectTable::ui);
  return pages;
}

}  // namespace gallery
