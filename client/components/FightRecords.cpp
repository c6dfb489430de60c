#include "client/components/FightRecords.h"

#include <algorithm>
#include <ranges>

namespace client {
namespace {

constexpr float gap = 4;      // between two lines
constexpr float margin = 7;   // above and below a text
constexpr float indent = 40;  // room for the seal

}  // namespace

FightRecords::FightRecords(const Rect& window, const std::vector<Line>& lines)
    : ScrollArea({window.width, window.height}, Axis::vertical) {
  setPosition({window.x, window.y});
  float height = 0;
  for (const Line& line : lines | std::views::reverse) {  // from the lowest up
    const auto text = std::make_shared<engine::RichText>(window.width - indent - margin);
    const float high = text->addRow(line.text) + 2 * margin;
    const auto ground =
        content().put<NineSlice>({window.width / 2, height + high / 2}, 0,
                                 "UICommon/label_304_30.png", Size{window.width, high});
    ground->put<Sprite>({indent / 2, high / 2}, 1,
                        line.won ? "UICommon/won.png" : "UICommon/lost.png");
    text->setPosition({indent, high - margin});
    ground->addChild(text, 1);
    height += high + gap;
  }
  setContentSize({window.width, std::max(0.F, height - gap)});
  showStart();
}

}  // namespace client
