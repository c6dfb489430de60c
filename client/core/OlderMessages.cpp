#include "client/core/OlderMessages.h"

#include <algorithm>

#include "client/store/PlayerState.h"

namespace client {
namespace {

using engine::json::at;
using engine::json::small;

enum class When { succeeded, always };

struct Row {
  std::string_view act;
  When when;
  const char* key;  // of the part that is stored; null: all of it
  void (*store)(const Json& part);
};

void drop(const Json& part) {
  DataManager::applyDrop(readRecord<Drop>(part));
}
void updateHero(const Json& part) {
  DataManager::UpdateHeroInfo(part);
}

// Consumed things leave, received ones come.
void exchange(const Json& dt) {
  drop(at(dt, "tr"));
  const Json& spent = at(dt, "te");
  for (const Json& hero : engine::json::list(spent, "hls"))
    DataManager::RemoveHeroById(WireId(at(hero, "uhid")));
  for (const Json& piece : engine::json::list(spent, "eqs"))
    DataManager::RemoveEquipmentById(WireId(at(piece, "ueid")));
  for (const Json& tool : engine::json::list(spent, "tls"))
    DataManager::insertToolById(small(tool, "tid"), -small(tool, "num"));
}

void roomsOfTheOpenTower(const Json& dt) {
  if (WireId(at(dt, "twid")) == DataManager::trainingTower().twid)
    DataManager::saveRepairRoomInfo(at(dt, "rol"));
}

constexpr Row rows[] = {
    {"Activity.receiveRookieGuideGiftBagRq", When::succeeded, "dr", drop},
    {"Activity.receiveActivityRewardRq", When::succeeded, "dr", drop},
    {"Activity.receiveTotalDayPayRewardRq", When::succeeded, "dr", drop},
    {"Activity.receive30LoginRewardRq", When::succeeded, "dr", drop},
    {"Activity.getLimOnlineRewardRq", When::succeeded, "dr", drop},
    {"Activity.receiveReduceRebatesRq", When::succeeded, "dr", drop},
    {"Activity.receiveTavernRebatesRq", When::succeeded, "dr", drop},
    {"Activity.checkInRq", When::always, "dr", drop},
    {"Activity.toolExchangeRq", When::succeeded, nullptr, exchange},
    {"Activity.get30LoginRewardGiftRq", When::succeeded, "slrl", DataManager::saveThirtyDaysData},
    {"ActivityDraw.drawRq", When::succeeded, "dr", drop},
    {"Equipment.loadEquipmentsRq", When::always, "eql", DataManager::saveEquipmentList},
    {"Hero.lockHeroRq", When::succeeded, "hero", updateHero},
    {"Hero.unlockHeroRq", When::succeeded, "hero", updateHero},
    {"Pk.receiveAwardRq", When::succeeded, "dr", drop},
    {"Pk.exchangeRq", When::succeeded, "ad", drop},
    {"User.recordGuideStepRq", When::always, nullptr, [](const Json&) {}},
    {"User.buyVipRq", When::succeeded, nullptr,
     [](const Json& dt) {
       Json user = writeRecord(DataManager::getUserInfo());
       user.update({{"ve", at(dt, "ep")}, {"vl", at(dt, "lv")}});
       DataManager::saveUserInfo(user);
     }},
    {"Tower.openBoxRq", When::succeeded, "tid",
     [](const Json& id) {
       DataManager::insertToolById(static_cast<int>(engine::json::whole(id).value_or(0)), 1);
     }},

    {"War.receiveRq", When::succeeded, "dr", drop},
    {"War.getCDAndAttackNumRq", When::succeeded, "wab", DataManager::updateCityWarInfo},
    {"War.pushAllCity", When::succeeded, "cl",
     [](const Json& cities) {
       DataManager::nationWar().war.allCityStatu = readList<WarCityRecord>(cities);
     }},
    {"War.pushBattle", When::always, nullptr, DataManager::addWarFight},
    {"War.pushDefenseNum", When::succeeded, nullptr,
     [](const Json& dt) { DataManager::setMyDefenseNum(small(dt, "dn")); }},

    {"Deify.pushReport", When::succeeded, nullptr,
     [](const Json& report) { DataManager::saveRepairReportInfo(report); }},
    {"Deify.pushTowerList", When::succeeded, "twls",
     [](const Json& towers) { DataManager::trainingTower().towerInfo = towers; }},
    {"Deify.pushDeifyStatus", When::succeeded, nullptr,
     [](const Json&) {
       Json& user = DataManager::trainingTower().userInfo;
       if (user.is_object()) user["cd"] = 0;
     }},
    {"Deify.pushRoomList", When::succeeded, nullptr, roomsOfTheOpenTower},
    {"Deify.pushProtected", When::succeeded, nullptr, roomsOfTheOpenTower},
};

}  // namespace

bool takeOlderMessage(const ServerMessage& message) {
  const auto* row = std::ranges::find(rows, message.act, &Row::act);
  if (row == std::end(rows)) return false;
  if (row->when == When::succeeded && !message.succeeded()) return true;
  const Json& part = row->key ? at(message.dt, row->key) : message.dt;
  if (!part.is_null() || !row->key) row->store(part);
  return true;
}

}  // namespace client
