#pragma once

#include <filesystem>
#include <functional>
#include <string>

#include "client/update/UpdateManager.h"

namespace client {

// Of the game's data; an update can raise it.
double dataVersion();
// What updates bring lies there, before the shipped files.
std::filesystem::path updateFolder();
// A game that was installed since then is as new, and its screens need its own layouts.
void dropOldUpdates();

// What the web API says of this version.
struct VersionAnswer {
  bool came = false;
  int rc = 0;
  std::string msg;     // for the player, when the version is refused
  std::string apkUrl;  // where the package is that must be installed; empty: none is needed
  UpdateManager::Addresses update;  // of new data; empty: there are none
};

void requestVersion(std::function<void(const VersionAnswer&)> done);

// Brings the update into its folder. False when the folder cannot be made, or no key is set by
// which updates are known.
bool startUpdate(UpdateManager& manager, const UpdateManager::Addresses& addresses,
                 UpdateManager::Handler handler);

// Goes on once an update has ended: with a new game when there are new files, for what has been
// read already is old then.
void leaveUpdate(UpdateManager::Event event);
const char* lastWords(UpdateManager::Event event);

}  // namespace client
