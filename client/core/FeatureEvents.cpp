#include "client/core/FeatureEvents.h"

#include "client/core/Toast.h"

namespace client {

void openFeature(const Notice& feature) {
  if (facade().isBuilt(feature.name())) {
    feature.send();
  } else {
    Tips("此处正在修缮，敬请期待");
  }
}

}  // namespace client
