#include "engine/platform/KeyringSecrets.h"

#include <libsecret/secret.h>

#include <cstdlib>
#include <memory>

#include "engine/base/Log.h"

namespace engine {
namespace {

const SecretSchema schema = {"inkstone.Account",
                             SECRET_SCHEMA_NONE,
                             {{"name", SECRET_SCHEMA_ATTRIBUTE_STRING},
                              {"folder", SECRET_SCHEMA_ATTRIBUTE_STRING},
                              {nullptr, SECRET_SCHEMA_ATTRIBUTE_STRING}},
                             0,
                             nullptr,
                             nullptr,
                             nullptr,
                             nullptr,
                             nullptr,
                             nullptr,
                             nullptr};

// True when the call went well; what went wrong is told without the secret.
bool isFine(GError* error) {
  if (!error) return true;
  log::info("the keyring does not answer: {}", error->message);
  g_error_free(error);
  return false;
}

}  // namespace

bool KeyringSecrets::mayBeAsked() const {
  // Without a session to speak to, each call would wait for one.
  return std::getenv("DBUS_SESSION_BUS_ADDRESS") && std::chrono::steady_clock::now() >= restsUntil_;
}

bool KeyringSecrets::answered(bool well) {
  if (!well) restsUntil_ = std::chrono::steady_clock::now() + rest_;
  return well;
}

bool KeyringSecrets::put(const std::string& name, const std::string& secret) {
  if (known_.get(name) == secret && kept_.contains(name)) return true;
  known_.put(name, secret);
  kept_.erase(name);
  if (!mayBeAsked()) return false;
  GError* error = nullptr;
  secret_password_store_sync(&schema, SECRET_COLLECTION_DEFAULT, ("Inkstone: " + name).c_str(),
                             secret.c_str(), nullptr, &error, "name", name.c_str(), "folder",
                             folder_.c_str(), nullptr);
  if (!answered(isFine(error))) return false;
  kept_.insert(name);
  return true;
}

std::optional<std::string> KeyringSecrets::get(const std::string& name) {
  if (auto secret = known_.get(name)) return secret;
  if (!mayBeAsked()) return std::nullopt;
  GError* error = nullptr;
  const std::unique_ptr<char, void (*)(char*)> secret(
      secret_password_lookup_sync(&schema, nullptr, &error, "name", name.c_str(), "folder",
                                  folder_.c_str(), nullptr),
      secret_password_free);
  if (!answered(isFine(error)) || !secret) return std::nullopt;
  known_.put(name, secret.get());
  kept_.insert(name);
  return std::string(secret.get());
}

void KeyringSecrets::remove(const std::string& name) {
  const bool held = get(name).has_value();
  known_.remove(name);
  kept_.erase(name);
  if (!held || !mayBeAsked()) return;
  GError* error = nullptr;
  secret_password_clear_sync(&schema, nullptr, &error, "name", name.c_str(), "folder",
                             folder_.c_str(), nullptr);
  answered(isFine(error));
}

}  // namespace engine
