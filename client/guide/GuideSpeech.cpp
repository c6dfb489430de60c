#include "client/guide/GuideSpeech.h"

#include "client/components/GameButton.h"
#include "client/components/NextMark.h"

namespace client {
namespace {

constexpr Vec2 boardPlace{400, 62}, speakerPlace{130, 161}, wordsPlace{125, 54}, markPlace{750, 12};
constexpr Size wordsBox{360, 100};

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
  const auto words = CreateStrokeLabel(
      lines_[next_++],
      {.size = 18, .align = Align::left, .box = wordsBox, .valign = engine::VerticalAlign::top});
  words->setPosition(wordsPlace);
  setChild("line", words, 1);
}

}  // namespace client
