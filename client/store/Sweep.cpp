#include "client/store/Sweep.h"

#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {
SweepRecord& sweep() { return current().campaign.sweep; }
}  // namespace

void saveSweepData(const Json& sent) { sweep() = DataTranslator::tranSweepData(sent); }
void updateSweepInfo(const Json& dt) {
  if (!dt.is_object()) return;
  const SweepRecord::Status status = getSweepStatus();
  saveSweepData(dt);
  saveSweepStatus(status);
}
void saveSweepStatus(SweepRecord::Status status) { sweep().status = status; }
void saveSweepCoolTime(std::int64_t endMs) { sweep().endTime = endMs; }

const SweepRecord& getSweepInfo() { return sweep(); }
SweepRecord::Status getSweepStatus() { return sweep().status; }
bool isSweepFinishedButNotGetAward() { return sweep().status == SweepRecord::Status::finished; }
int getSweepNumber() { return sweep().times; }
int getSweepPower() { return sweep().power; }
std::int64_t getSweepTime() { return (sweep().endTime - sweep().startTime) / 60'000; }

}  // namespace client::DataManager

namespace client {

void fields(Fields& field, SweepRecord& sweep) {
  field("st", sweep.startTime);
  field("et", sweep.endTime);
  field("sta", sweep.status, SweepRecord::Status::unknown);
  field("pw", sweep.power);
  field("ts", sweep.times);
  field("gfid", sweep.groupId);
}

namespace DataTranslator {
SweepRecord tranSweepData(const Json& sent) { return readRecord<SweepRecord>(sent); }
}  // namespace DataTranslator

}  // namespace client
