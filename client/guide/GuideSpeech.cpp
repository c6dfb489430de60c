#include "client/guide/GuideSpeech.h"

#include "client/components/GameButton.h"
#include "client/components/NextMark.h"

namespace client {
namespace {

constexpr Vec2 boardPlace{400, 62}, speakerPlace{106, 118}, wordsPlace{180, 92}, markPlace{736, 28};
constexpr Size wordsBox{520, 0};
constexpr Color ink{72, 47, 0};

}  // namespace

GuideSpeech::GuideSpeech(std::vector<std::string> lines, std::function<void()> heard)
    : lines_(std::move(lines)) {
  const auto board = createMenuItem({"UIGuide/guide_bg.png"}, boardPlace, [this, heard] {
    if (next_ < lines_.size()) return say();
    const auto last = heard;  // it takes the guide away
    if (last) last();
  });
  board->item->setSwallows(true);
  board->setName("words");
  addChild(board);
  put<Sprite>(speakerPlace, 0, "drawable/hero/guide.png")->setFlippedX(true);
  put<NextMark>(markPlace, 2);
  say();
}

void GuideSpeech::say() {
  const auto words = createLabel(lines_[next_++],
                                 {.size = 20, .color = ink, .align = Align::left, .box = wordsBox});
  words->setAnchor({0, 1});
  words->setPosition(wordsPlace);
  setChild("line", words, 1);
}

}  // namespace client
