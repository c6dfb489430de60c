#include "client/components/RankingRow.h"

#include <fmt/format.h>

#include "client/tables/ResourcesManager.h"

namespace client {

void showRankingRow(ScrollItem& cell, const RankingRow& row) {
  constexpr int medals = 3, plainPlate = 4;
  const bool medal = row.place >= 1 && row.place <= medals;
  cell.sprite("place").setPicture(
      fmt::format("UIPk/rank/rank_{}.png", medal ? row.place : plainPlate));
  cell.text("number", medal ? "" : std::to_string(row.place));
  cell.text("name", row.name);
  cell.text("value", row.value);
  if (row.card)
    cell.put<Sprite>(cell.node("head").position(), 1, ResourcesManager::getHeroIcon(row.card))
        ->setScale(0.5F);
}

}  // namespace client
