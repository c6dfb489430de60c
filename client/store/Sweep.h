#pragma once

#include <cstdint>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

// Sweeping: a stage that was won is cleared several times at once, and a cool-down follows.
namespace client {

struct SweepRecord {
  enum class Status {
    unknown = -3,
    none = -2,
    stopped = -1,
    running = 0,
    finished = 1,
    claimed = 2
  };

  std::int64_t startTime = 0;
  std::int64_t endTime = 0;  // of the cool-down, too
  Status status = Status::unknown;
  int power = 0;
  int times = 0;
  StageId groupId;
};
void fields(Fields& field, SweepRecord& sweep);

namespace DataTranslator {
SweepRecord tranSweepData(const Json& sent);
}

namespace DataManager {

void saveSweepData(const Json& sweep);
void updateSweepInfo(const Json& dt);  // of a sweep that was done; its status stays
void saveSweepStatus(SweepRecord::Status status);
void saveSweepCoolTime(std::int64_t endMs);

const SweepRecord& getSweepInfo();
SweepRecord::Status getSweepStatus();
bool isSweepFinishedButNotGetAward();
int getSweepNumber();
int getSweepPower();
std::int64_t getSweepTime();  // in whole minutes

}  // namespace DataManager
}  // namespace client
