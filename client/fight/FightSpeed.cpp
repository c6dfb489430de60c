#include "client/fight/FightSpeed.h"

#include "client/core/ConfigManager.h"

namespace client::FightSpeed {
namespace {
constexpr const char* key = "fight_speed";
}

int get() {
  const auto kept = engine::json::whole(ConfigManager::getLocalValueByKey(key));
  return kept && *kept >= Config::SPEED1 && *kept <= Config::SPEED3 ? static_cast<int>(*kept)
                                                                    : Config::SPEED1;
}

void save(int speed) {
  ConfigManager::saveLoginInfo(key, speed);
  ConfigManager::saveLocal(key, speed);
}

}  // namespace client::FightSpeed
