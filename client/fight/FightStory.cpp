#include "client/fight/FightStory.h"

#include <fmt/format.h>

#include <utility>

#include "client/components/NextMark.h"
#include "client/store/Profile.h"
#include "client/tables/ResourcesManager.h"
#include "engine/base/Text.h"
#include "engine/graphics/TextLayout.h"
#include "engine/input/Touch.h"

namespace client {
namespace {

constexpr Color ink{72, 47, 0}, vermilion{170, 44, 24};
constexpr int signsARow = 22;
constexpr float signWidth = 21, rowHeight = 20;
constexpr double secondsASign = 2. / 30;

// Where the parts of a line stand, by the speaker's side.
struct Places {
  Vec2 speaker, text, name, next;
};
constexpr Places left{{169, 210}, {280, 60}, {270, 94}, {736, 23}};
constexpr Places right{{669, 210}, {90, 60}, {80, 94}, {64, 23}};

constexpr const char* box = "UIGuide/guide_bg.png";
std::string speakerOf(const StaticStoryLineRecord& line) {
  return ResourcesManager::getHero(line.isUser ? DataManager::getUserInfo().imgId : line.heroId);
}
std::string sceneOf(const StaticStoryLineRecord& line) {
  return fmt::format("UIGuide/guide_{}.png", line.guideImg);
}

}  // namespace

// --- StepSay

StepSay::StepSay(std::string_view text) {
  int column = 0, row = 0;
  char32_t before = 0;
  for (const std::string& sign : engine::text::split(text, " ")) {
    if (sign.empty()) continue;
    std::size_t start = 0;
    const char32_t now = engine::text::next(sign, start);
    // A full stop hangs over the end of its row.
    if (column >= signsARow && engine::mayBreak(before, now)) {
      column = 0;
      ++row;
    }
    const auto label = createStrokeLabel(sign, {.size = 20, .color = ink, .align = Align::left});
    // An opening quote stands close to what it opens.
    const float lead = sign == "“" || sign == "‘" ? signWidth - label->size().width : 0;
    label->setPosition({signWidth * static_cast<float>(column++) + lead,
                        30 - rowHeight * static_cast<float>(row + 1)});
    addChild(label);
    signs_.push_back(label);
    before = now;
  }
}

void StepSay::say(std::function<void()> done) {
  std::vector<Action> steps;
  for (const auto& sign : signs_) {
    sign->setVisible(false);
    steps.push_back(call([shown = sign.get()] { shown->setVisible(true); }));
    if (sign != signs_.back()) steps.push_back(delay(secondsASign));
  }
  if (done) steps.push_back(call(std::move(done)));
  run(sequence(std::move(steps)));
}

void StepSay::showAll() {
  stopActions();
  for (const auto& sign : signs_) sign->setVisible(true);
}

// --- StoryPlayer

StoryPlayer::StoryPlayer(std::vector<StaticStoryLineRecord> lines)
    : lines_(std::make_move_iterator(lines.begin()), std::make_move_iterator(lines.end())) {
  mask_ = add<ColorLayer>(Color{0, 0, 0, 120});
  background_ = add<Node>();
  add<Sprite>(box)->setPosition({designSize.width / 2, 62});
  line_ = add<Node>();
  setTouch({.everywhere = true, .handle = [this](const Touch& touch) {
              if (touch.phase == TouchPhase::ended) tap();
              return true;
            }});
}

void StoryPlayer::start(std::function<void()> done) {
  done_ = std::move(done);
  showNext();
}

void StoryPlayer::showNext() {
  line_->removeChildren();
  background_->removeChildren();
  said_ = nullptr;
  complete_ = false;
  if (lines_.empty()) {
    const auto self = shared_from_this();  // until all are told
    remove();
    if (const auto done = std::exchange(done_, nullptr)) done();
    return;
  }
  const StaticStoryLineRecord line = std::move(lines_.front());
  lines_.pop_front();
  show(line);
}

void StoryPlayer::show(const StaticStoryLineRecord& line) {
  mask_->setVisible(line.guideImg.empty());
  if (!line.guideImg.empty()) background_->add<Sprite>(sceneOf(line))->setPosition(screenCenter);
  const Places& at = line.fromRight ? right : left;
  const auto speaker = line_->add<Sprite>(speakerOf(line));
  speaker->setPosition(at.speaker +
                       Vec2{static_cast<float>(line.offset_x), static_cast<float>(line.offset_y)});
  speaker->setScale(static_cast<float>(line.scale));
  speaker->setFlippedX(line.fromRight);
  line_->put<StrokeLabel>(at.name, 0, line.name,
                          TextOptions{.size = 20, .color = vermilion, .align = Align::left});
  line_->put<NextMark>(at.next, 0);
  said_ = line_->add<StepSay>(line.say);
  said_->setPosition(at.text);
  said_->say([this] { complete_ = true; });
}

void StoryPlayer::tap() {
  if (std::exchange(complete_, true)) return showNext();
  if (said_) said_->showAll();
}

std::set<std::string> picturesOf(const std::vector<StaticStoryLineRecord>& lines) {
  std::set<std::string> found;
  for (const StaticStoryLineRecord& line : lines) {
    found.insert({box, "UIGuide/next_btn.png", "UIGuide/next_cur.png", speakerOf(line)});
    if (!line.guideImg.empty()) found.insert(sceneOf(line));
  }
  return found;
}

// --- The action

FightActions::Action FightActions::story(FightField& field,
                                         std::vector<StaticStoryLineRecord> lines) {
  return [&field, lines = std::move(lines)](const Done& done) {
    if (lines.empty()) return done();
    field.effects().add<StoryPlayer>(lines)->start(done);
  };
}

}  // namespace client
