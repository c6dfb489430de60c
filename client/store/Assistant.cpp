#include "client/store/Assistant.h"

#include "client/store/PlayerState.h"
#include "client/tables/ResourcesManager.h"

namespace client::DataManager {
namespace {

const StaticSecretaryRecord* secretary() {
  return StaticDataManager::tables().secretaries.find(sections::assistant());
}

}  // namespace

int& sections::assistant() { return current().assistant; }

std::string getSecretaryImg() {
  const auto* row = secretary();
  return row ? ResourcesManager::getNpcImg(row->imgId) : "";
}
std::string getSecretaryName() {
  const auto* row = secretary();
  return row ? row->name : "";
}
std::string getSecretaryRandomContent(std::size_t number) {
  const auto* row = secretary();
  if (!row || row->randomContent.empty()) return "";
  return row->randomContent[(number + 1) % row->randomContent.size()].content;
}
const SecretaryLine* getSecretaryConditionContent(const std::string& condition) {
  const auto* row = secretary();
  if (!row) return nullptr;
  const auto found = row->conditionContent.find(condition);
  return found == row->conditionContent.end() ? nullptr : &found->second;
}

void loadSecretary(int value) { sections::assistant() = value; }

}  // namespace client::DataManager
