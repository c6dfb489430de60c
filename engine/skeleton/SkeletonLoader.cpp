#include "engine/skeleton/SkeletonLoader.h"

#include <utility>

#include "engine/skeleton/SkeletonData.h"

namespace engine {
namespace {

PictureLoader::Held piecesOf(std::string_view file) {
  PictureLoader::Held figure;
  const auto data = SkeletonData::shared(file);
  if (!data) return figure;
  for (const std::size_t bone : data->drawing) figure.pictures.push_back(data->bones[bone].picture);
  for (const auto& [name, movement] : data->movements)
    for (const auto& [bone, picture] : movement.shown) figure.pictures.push_back(picture);
  figure.whole = data;
  return figure;
}

}  // namespace

void SkeletonLoader::load(const std::vector<std::string>& files, std::function<void()> done) {
  std::vector<PictureLoader::Find> figures;
  for (const std::string& file : files) figures.emplace_back([file] { return piecesOf(file); });
  pictures_.load(std::move(figures), std::move(done));
}

}  // namespace engine
