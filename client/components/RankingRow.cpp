#include "client/components/RankingRow.h"

#include <fmt/format.h>

#include "client/tables/ResourcesManager.h"

namespace client {
namespace {

bool hasMedal(int place) { return place >= 1 && place <= 3; }

}  // namespace

void showMedal(ScrollItem& cell, int place, const std::string& medals, const std::string& words) {
  const bool medal = hasMedal(place);
  cell.node("medal").setVisible(medal);
  if (medal) cell.sprite("medal").setPicture(fmt::format("{}{}.png", medals, place));
  cell.text("place", medal ? "" : words);
}

void showRankingRow(ScrollItem& cell, const RankingRow& row) {
  constexpr int plainPlate = 4;
  const bool medal = hasMedal(row.place);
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
