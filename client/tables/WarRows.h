#pragma once

#include <string>

#include "client/tables/Cells.h"

// The war between the realms. Installations may lack these files: their tables are empty then.
namespace client {

// A city of the nation war, and where its signs stand on the map.
struct StaticWarCityRecord {
  int id = 0;
  int cityId = 0;
  std::string cityName;
  int cityType = 0;
  int cityFull = 0;
  int multiple = 0;
  int ratio = 0;
  std::string attackCity;
  int centerXPoint = 0;
  int centerYPoint = 0;
  int nameRelativeXPoint = 0;
  int nameRelativeYPoint = 0;
  int bannerRelativeXPoint = 0;
  int bannerRelativeYPoint = 0;
  int markRelativeXPoint = 0;
  int markRelativeYPoint = 0;
  std::string cityNameImg;
  std::string cityImg;
};
template <class Visitor>
void columns(Visitor& cell, StaticWarCityRecord& row) {
  cell("id", row.id);
  cell("cityId", row.cityId);
  cell("cityName", row.cityName);
  cell("cityType", row.cityType);
  cell("cityFull", row.cityFull);
  cell("multiple", row.multiple);
  cell("ratio", row.ratio);
  cell("attackCity", row.attackCity);
  cell("centerXPoint", row.centerXPoint);
  cell("centerYPoint", row.centerYPoint);
  cell("nameRelativeXPoint", row.nameRelativeXPoint);
  cell("nameRelativeYPoint", row.nameRelativeYPoint);
  cell("bannerRelativeXPoint", row.bannerRelativeXPoint);
  cell("bannerRelativeYPoint", row.bannerRelativeYPoint);
  cell("markRelativeXPoint", row.markRelativeXPoint);
  cell("markRelativeYPoint", row.markRelativeYPoint);
  cell("cityNameImg", row.cityNameImg);
  cell("cityImg", row.cityImg);
}
inline int keyOf(const StaticWarCityRecord& row) { return row.cityId; }

}  // namespace client
