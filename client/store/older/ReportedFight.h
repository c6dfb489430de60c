#pragma once

#include <optional>
#include <string>

#include "client/store/Fights.h"

namespace client {

// A fight as the tournament and the training tower report it.
struct ReportedFight {
  std::optional<Drop> dropList;
  int type = 0;  // of the report
  FightOutcome result = FightOutcome::none;
  std::string reportData;
  std::optional<int> backgroundId;
  std::string defUsername;
  std::string attacker;  // as sent
  WaveId forcesId;
  WireId twid, rid;  // the tower and the room that were fought for
  int aod = 1;       // 1: the player attacked, 2: defended

  std::string atkUsername() const;  // the player when nobody is named
};
void fields(Fields& field, ReportedFight& fight);

namespace DataTranslator {
ReportedFight tranContestFightReport(const Json& sent);
ReportedFight tranRepairerReport(const Json& sent);
}  // namespace DataTranslator

}  // namespace client
