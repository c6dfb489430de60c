#pragma once

#include <set>
#include <string>
#include <string_view>

#include "client/store/Record.h"

// Small marks: badges on what has something new, and steps of the tutorial that are done.
namespace client {

struct MarkState {
  using Keys = std::set<std::string, std::less<>>;

  Keys badges;  // ids of those that are lit
  Keys guide;
};

namespace DataManager {

namespace sections {
MarkState& marks();
}

void saveNotifications(const Json& ids);  // they add up
void addNotification(std::string_view id);
void clearNotification(std::string_view id);
bool hasNotification(std::string_view id);
const MarkState::Keys& getNotifications();

// Steps of the tutorial, and voices that were heard.
void saveUserGuideKey(std::string_view commaList);
void setUserGuideKey(std::string_view key);
bool getUserGuideKey(std::string_view key);

}  // namespace DataManager
}  // namespace client
