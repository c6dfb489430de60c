#include "client/guide/GuideSpeech.h"

#include "client/components/GameButton.h"
#include "client/components/NextMark.h"

namespace client {
namespace {

constexpr Rect board{0, 0, 800, 124};
constexpr Vec2 wordsPlace{180, 92}, markPlace{736, 28};
constexpr float speakerX = 106, speakerY = 118;  // on the board's edge
constexpr Size wordsBox{520, 0};
constexpr Color ink{72, 47, 0};

// How far her board must be from its usual place to hide as little as it can.
float riseFrom(const Rect& about) {
  const float top = designSize.height - board.height;
  const auto hides = [&about](float y) {
    return intersect(about, {board.x, y, board.width, board.height}).height;
  };
  return hides(board.y) > hides(top) ? top : 0;
}

}  // namespace

GuideSpeech::GuideSpeech(std::vector<std::string> lines, const Rect& about,
                         std::function<void()> heard)
    : lines_(std::move(lines)), rise_(riseFrom(about)) {
  const auto words =
      createMenuItem({"UIGuide/guide_bg.png"}, board.center() + Vec2{0, rise_}, [this, heard] {
        if (next_ < lines_.size()) return say();
        const auto last = heard;  // it takes the guide away
        if (last) last();
      });
  words->item->setSwallows(true);
  words->setName("words");
  addChild(words);
  put<Sprite>({speakerX, rise_ > 0 ? designSize.height - speakerY : speakerY}, 0,
              "drawable/hero/guide.png")
      ->setFlippedX(true);
  put<NextMark>(markPlace + Vec2{0, rise_}, 2);
  say();
}

void GuideSpeech::say() {
  const auto words = createLabel(lines_[next_++],
                                 {.size = 20, .color = ink, .align = Align::left, .box = wordsBox});
  words->setAnchor({0, 1});
  words->setPosition(wordsPlace + Vec2{0, rise_});
  setChild("line", words, 1);
}

}  // namespace client
