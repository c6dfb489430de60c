#include "client/store/ReportedFight.h"

#include "client/store/Profile.h"

namespace client {

std::string ReportedFight::atkUsername() const {
  return attacker.empty() ? DataManager::getUserName() : attacker;
}

}  // namespace client
