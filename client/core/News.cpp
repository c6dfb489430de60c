#include "client/core/News.h"

#include <string>

#include "client/events/HomeEvents.h"
#include "client/store/Marks.h"

namespace client {
namespace {

std::string idOf(News news) { return std::to_string(static_cast<int>(news)); }

}  // namespace

bool waits(News news) { return DataManager::hasNotification(idOf(news)); }

void arrived(News news) {
  DataManager::addNotification(idOf(news));
  dispatchEvent(Events::Home_Controller_HomeView_Notifications);
}

void seen(News news) {
  DataManager::clearNotification(idOf(news));
  dispatchEvent(Events::Home_Controller_HomeView_Notifications);
}

}  // namespace client
