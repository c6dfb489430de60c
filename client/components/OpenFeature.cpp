#include "client/components/OpenFeature.h"

#include "client/components/GameButton.h"
#include "client/components/Toast.h"

namespace client {

void openFeature(const Notice& feature) {
  if (!feature) return;
  if (!facade().isBuilt(feature.name())) return Tips("此处正在修缮，敬请期待");
  feature.send();
}

void leadsTo(GameButton& button, const Notice& feature) {
  button.onTap([feature] {
    const Notice next = feature;  // it may close the screen, and the button with it
    openFeature(next);
  });
}

}  // namespace client
