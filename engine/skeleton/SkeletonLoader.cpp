#include "engine/skeleton/SkeletonLoader.h"

#include <utility>

#include "engine/Engine.h"
#include "engine/skeleton/SkeletonData.h"

namespace engine {

void SkeletonLoader::load(const std::vector<std::string>& files, std::function<void()> done) {
  present_.renew();
  files_.assign(files.begin(), files.end());
  pictures_.clear();
  done_ = std::move(done);
  next();
}

void SkeletonLoader::next() {
  while (pictures_.empty() && !files_.empty()) {
    const auto data = SkeletonData::shared(files_.front());
    files_.pop_front();
    if (!data) continue;
    held_.push_back(data);
    for (const std::size_t bone : data->drawing)
      pictures_.push_back(data->bones[bone].picture.name);
  }
  if (pictures_.empty()) {
    if (const auto done = std::exchange(done_, nullptr)) done();
    return;
  }
  const std::string picture = std::move(pictures_.front());
  pictures_.pop_front();
  Engine::current().pictures.loadInBackground(picture, present_.bind([this](bool) { next(); }));
}

}  // namespace engine
