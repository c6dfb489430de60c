#include "client/store/older/ReportedFight.h"

#include "client/store/Profile.h"

namespace client {

std::string ReportedFight::atkUsername() const {
  return attacker.empty() ? DataManager::getUserName() : attacker;
}

void fields(Fields& field, ReportedFight& fight) {
  field("dr", fight.dropList);
  field("tp", fight.type);
  field("rf", fight.result);
  field("rp", fight.reportData);
  field("bgid", fight.backgroundId);
  field("defu", fight.defUsername);
  field("atu", fight.attacker);
  field("fid", fight.forcesId);
  field("twid", fight.twid);
  field("rid", fight.rid);
  field("aod", fight.aod, 1);
}

namespace DataTranslator {
ReportedFight tranContestFightReport(const Json& sent) { return readRecord<ReportedFight>(sent); }
ReportedFight tranRepairerReport(const Json& sent) { return readRecord<ReportedFight>(sent); }
}  // namespace DataTranslator

}  // namespace client
