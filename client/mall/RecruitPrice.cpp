#include "client/mall/RecruitPrice.h"

#include "client/components/Texts.h"

namespace client {

void addPrice(GameButton& button, const RecruitHeroes& ask) {
  button.put<StrokeLabel>({45, 1}, 2, std::to_string(ask.price()),
                          TextOptions{.size = 16, .align = Align::right});
  button.put<Sprite>({59, 1}, 2, "UICommon/icon_gold_30_30.png")->setScale(0.8F);
}

}  // namespace client
