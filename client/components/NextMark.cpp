#include "client/components/NextMark.h"

#include "engine/actions/Action.h"

namespace client {

NextMark::NextMark() {
  add<Sprite>("UIGuide/next_btn.png");
  put<Sprite>({0, 25}, 0, "UIGuide/next_cur.png")
      ->run(forever(sequence({moveBy(0.16, {0, -6}), moveBy(0.08, {0, 6})})));
}

}  // namespace client
