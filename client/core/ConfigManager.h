#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "client/core/Config.h"
#include "engine/base/Files.h"
#include "engine/base/Json.h"
#include "engine/platform/Bridge.h"

namespace client {

using engine::Json;

// The two small files that the game keeps on the device: the login information, shared by all
// players of the device, and each player's own settings. What opens the account lies in the
// platform's secret store; only a guest's password lies in the file where there is no such store.
class Settings {
 public:
  Settings(const engine::Files& files, engine::SecretStore& secrets)
      : files_(files), secrets_(secrets) {}

  const Json& loginInfo();
  void saveLoginInfo(const Json& changes);  // every field given; null removes one

  const Json& player(const std::string& playerId);
  void savePlayer(const std::string& playerId, std::string_view key, const Json& value);

 private:
  Json read(const std::string& name) const;
  void write(const std::string& name, const Json& record) const;

  const engine::Files& files_;
  engine::SecretStore& secrets_;
  Json loginInfo_;
  Json player_;
  Json early_ = Json::object();  // set before the player was known
  std::string playerId_;
  bool loginInfoRead_ = false;
  bool playerRead_ = false;
};

Settings& settings();

namespace ConfigManager {

const Json& getLoginInfoItem(std::string_view key);
std::string getLoginInfoText(std::string_view key, std::string_view otherwise = "");
void saveLoginInfo(std::string_view key, const Json& value);
void saveLoginInfoData(const Json& record);

std::string getSid();
std::string getPort();
std::string getPhoneModel();
std::string getServerName();  // without the number before its "-"

const Json& getLocalValueByKey(std::string_view key);
void saveLocal(std::string_view key, const Json& value);

// Steps of the tutorial, and spoken lines that have been heard, which the game server remembers.
inline constexpr const char* firstFightGuide = "1";
inline constexpr const char *campaignVoice = "101", *levelVoice = "102", *dailyTasksVoice = "103",
                            *stageChestVoice = "104", *recruitVoice = "105", *shopVoice = "106",
                            *eliteVoice = "107", *ladderVoice = "108", *treasureVoice = "109",
                            *meritVoice = "110", *equipUpgradeVoice = "111", *gemVoice = "112",
                            *resourcesVoice = "113", *expeditionVoice = "114";
void save(std::string_view guideKey);  // client/net defines it and tells the server
bool getValueByKey(std::string_view guideKey);

}  // namespace ConfigManager
}  // namespace client
