#include "client/core/ConfigManager.h"

#include <array>
#include <cctype>
#include <utility>

#include "client/store/Marks.h"
#include "client/store/Profile.h"
#include "engine/base/Log.h"

namespace client {
namespace {
// Whoever has these can open the account.
constexpr std::array secretFields{"password", "tk", "ptk", "sessionId", "sign"};
}  // namespace

// The files hold a text whose content is the record: written twice over, and read so.
Json Settings::read(const std::string& name) const {
  const auto text = files_.readOwn(name);
  if (!text) return Json::object();
  const auto outer = engine::json::parse(*text);
  const auto inner =
      outer && outer->is_string() ? engine::json::parse(outer->get<std::string>()) : std::nullopt;
  if (inner && inner->is_object()) return *inner;
  engine::log::error("{} cannot be read; it is kept aside", name);
  files_.setAsideOwn(name);
  return Json::object();
}

void Settings::write(const std::string& name, const Json& record) const {
  files_.writeOwn(name, engine::json::write(engine::json::write(record)));
}

const Json& Settings::loginInfo() {
  if (loginInfoRead_) return loginInfo_;
  loginInfoRead_ = true;
  loginInfo_ = read(Config::loginInfoTempFile);
  Json moved = Json::object();
  for (const char* field : secretFields) {
    if (engine::json::has(loginInfo_, field)) {
      moved[field] = loginInfo_[field];  // from an older version's file
    } else if (const auto secret = secrets_.get(field)) {
      loginInfo_[field] = *secret;
    }
  }
  if (!moved.empty()) saveLoginInfo(moved);
  return loginInfo_;
}

void Settings::saveLoginInfo(const Json& changes) {
  loginInfo();
  for (const auto& [key, value] : changes.items()) {
    if (value.is_null()) {
      loginInfo_.erase(key);
    } else {
      loginInfo_[key] = value;
    }
  }
  Json kept = loginInfo_;
  const Json before = read(Config::loginInfoTempFile);
  // Nobody knows the password that a guest was given, and it opens nothing else: where no keyring
  // keeps it, the file does. One that people typed never goes there.
  const std::string guest = engine::json::text(kept, "guest");
  const auto mayStay = [&](std::string_view field) {
    return field == "password" && !guest.empty() && guest == engine::json::text(kept, "userName");
  };
  for (const char* field : secretFields) {
    const auto secret = engine::json::text(engine::json::at(kept, field));
    if (!secret) {
      // One that could not be read, from a locked store, is not lost yet.
      if (changes.contains(field)) secrets_.remove(field);
    } else if (secrets_.put(field, *secret) ||
               (engine::json::at(before, field) != *secret && !mayStay(field))) {
      kept.erase(field);  // one from an older version's file only once it is kept elsewhere
    }
  }
  write(Config::loginInfoTempFile, kept);
}

const Json& Settings::player(const std::string& playerId) {
  if (playerRead_ && playerId == playerId_) return player_;
  const std::string file = std::string(Config::UserSettingFile) +
                           (playerId.empty() ? "" : "_" + engine::safeFileName(playerId));
  Json own = read(file);
  // What was read before the player was known fills gaps; what was set since then counts.
  if (playerRead_ && playerId_.empty()) {
    player_.update(own);
    player_.update(std::exchange(early_, Json::object()));
  } else {
    player_ = std::move(own);
  }
  playerId_ = playerId;
  playerRead_ = true;
  return player_;
}

void Settings::savePlayer(const std::string& playerId, std::string_view key, const Json& value) {
  player(playerId);
  player_[std::string(key)] = value;
  if (playerId.empty()) early_[std::string(key)] = value;
  write(std::string(Config::UserSettingFile) +
            (playerId.empty() ? "" : "_" + engine::safeFileName(playerId)),
        player_);
}

namespace ConfigManager {

const Json& getLoginInfoItem(std::string_view key) {
  return engine::json::at(settings().loginInfo(), key);
}

std::string getLoginInfoText(std::string_view key, std::string_view otherwise) {
  return engine::json::text(settings().loginInfo(), key, otherwise);
}

void saveLoginInfo(std::string_view key, const Json& value) {
  settings().saveLoginInfo({{std::string(key), value}});
}
void saveLoginInfoData(const Json& record) { settings().saveLoginInfo(record); }

std::string getSid() {
  return engine::json::text(getLoginInfoItem("serverInfo"), "serverId", "d1");
}
std::string getPort() {
  return engine::json::text(getLoginInfoItem("serverInfo"), "serverPort", "10000");
}
std::string getPhoneModel() { return getLoginInfoText("phone_model", "unknow"); }

std::string getServerName() {
  const std::string name = getLoginInfoText("serverName");
  std::string shown;
  for (std::size_t at = 0; at < name.size();) {
    std::size_t end = at;
    while (end < name.size() && std::isdigit(static_cast<unsigned char>(name[end]))) ++end;
    if (end > at && end < name.size() && name[end] == '-') {
      at = end + 1;
    } else {
      end = std::max(end, at + 1);
      shown.append(name, at, end - at);
      at = end;
    }
  }
  return shown;
}

const Json& getLocalValueByKey(std::string_view key) {
  return engine::json::at(settings().player(DataManager::getUserPlayerId()), key);
}

void saveLocal(std::string_view key, const Json& value) {
  settings().savePlayer(DataManager::getUserPlayerId(), key, value);
}

bool getValueByKey(std::string_view guideKey) { return DataManager::getUserGuideKey(guideKey); }

}  // namespace ConfigManager
}  // namespace client
