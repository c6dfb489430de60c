#include "client/components/OpenFeature.h"

#include "client/components/Toast.h"

namespace client {

void openFeature(const Notice& feature) {
  if (!feature) return;
  if (!facade().isBuilt(feature.name())) return Tips("此处正在修缮，敬请期待");
  feature.send();
}

}  // namespace client
