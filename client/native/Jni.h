#pragma once

#include <functional>
#include <initializer_list>
#include <string>

#include "client/events/Request.h"

namespace client {

// What the platform answered to a call.
struct JniResult {
  // `unclear`: no answer came, or a status that nobody knows. An answer without one is a success.
  enum class Status { done, cancelled, failed, unclear };
  Status status = Status::unclear;
  std::string error;  // for the player
  Json fields;

  bool done() const { return status == Status::done; }
  // For calls whose success shows in what they bring: some partners send no status with it.
  bool brings(std::initializer_list<const char*> needed) const;
};

// The platform's services, by the number of each call. A platform without them answers at once,
// with nothing.
namespace jni {

using Done = std::function<void(const JniResult&)>;

void initSDK(Done done);
void registerUser(Done done);  // a guest: answers userName, password
void login(const std::string& userName, const std::string& password, Done done);
void userBinding(const std::string& newUserName, const std::string& newPassword, Done done);
void changeUserPassword(const std::string& oldPassword, const std::string& newPassword, Done done);
void handRegisterUser(const std::string& userName, const std::string& password, Done done);
// `order` as the web API created it.
void startPay(Json order, Done done);
void openWebPage(const std::string& url);  // only web pages
void playVideo(const std::string& path, Done done);
void exitGame();
void share(int type, const Json& content);  // with friends, where the platform can

// What the partner's service wants to know of a player.
struct Role {
  std::string roleId, roleName;
  int roleLevel = 0;
  std::string zoneId, zoneName;
};
void submitExtend(const Role& role);
void showCenter();

}  // namespace jni
}  // namespace client
