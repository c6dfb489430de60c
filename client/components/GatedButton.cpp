#include "client/components/GatedButton.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/store/Profile.h"

namespace client {

GatedButton::GatedButton(const Look& look, int level, std::function<void()> go) {
  addButton({look.open}, look.words, {}, std::move(go));
  addButton({look.locked}, look.words, {}, [level] { Tips(fmt::format("{}级以上开放", level)); });
  if (DataManager::getUserLevel() < level) setButtonShow(2);
}

void GatedButton::forbid() {
  setButtonShow(2);
  setButtonEnabled(false);
}

}  // namespace client
