#include "client/store/Marks.h"

#include "client/store/PlayerState.h"
#include "engine/base/Text.h"

namespace client::DataManager {

MarkState& sections::marks() { return current().marks; }

void saveNotifications(const Json& ids) {
  if (!ids.is_array()) return;
  for (const Json& id : ids) addNotification(engine::json::text(id).value_or(""));
}
void addNotification(std::string_view id) { sections::marks().badges.emplace(id); }
void clearNotification(std::string_view id) {
  auto& badges = sections::marks().badges;
  if (const auto lit = badges.find(id); lit != badges.end()) badges.erase(lit);
}
bool hasNotification(std::string_view id) { return getNotifications().contains(id); }

void saveUserGuideKey(std::string_view commaList) {
  for (const std::string& key : engine::text::split(commaList, ","))
    if (!key.empty()) setUserGuideKey(key);
}
void setUserGuideKey(std::string_view key) { sections::marks().guide.emplace(key); }
bool getUserGuideKey(std::string_view key) { return sections::marks().guide.contains(key); }

const MarkState::Keys& getNotifications() { return sections::marks().badges; }

}  // namespace client::DataManager
