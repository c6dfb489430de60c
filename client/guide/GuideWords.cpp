#include "client/guide/GuideWords.h"

#include "client/tables/StaticData.h"

namespace client {
namespace {

struct GuideNpcWords {
  explicit GuideNpcWords(const engine::Files& files)
      : lines(ReadJsonFileContentTable(files, "static_data_client/GuideNpcWords.json")
                  .value_or(Json::object())) {}
  Json lines;
};

}  // namespace

std::string guideWords(std::string_view key) {
  return engine::json::text(StaticDataManager::tables().more<GuideNpcWords>().lines, key);
}

}  // namespace client
