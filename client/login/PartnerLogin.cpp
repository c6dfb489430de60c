#include "client/login/PartnerLogin.h"

#include "client/core/ConfigManager.h"
#include "client/native/Jni.h"

namespace client {

void loginPartner(const std::string& userName, const std::string& password,
                  std::function<void()> done, std::function<void(const std::string&)> failed) {
  jni::login(userName, password, [=](const JniResult& result) {
    if (!result.brings({"userId", "sessionId"})) return failed(result.error);
    Json account{{"userName", userName}, {"password", password}};
    for (const char* field : {"isBind", "userId", "sessionId", "sign"})
      account[field] = engine::json::at(result.fields, field);
    ConfigManager::saveLoginInfoData(account);
    done();
  });
}

}  // namespace client
