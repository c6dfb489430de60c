#include "engine/Engine.h"
#include "engine/actions/Action.h"
#include "engine/controls/Button.h"
#include "engine/controls/EditBox.h"
#include "engine/controls/ProgressBar.h"
#include "engine/controls/ScrollArea.h"
#include "engine/input/Touch.h"
#include "engine/particles/Particles.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Sprite.h"
#include "engine/skeleton/Skeleton.h"
#include "gallery/Pages.h"

// How the engine is used, facility by facility. These pages know nothing of the game but its
// pictures.
namespace gallery {
namespace {

using namespace engine;  // NOLINT(google-build-using-namespace): shows the engine's things

constexpr const char* face = "drawable/hero_icon/1010.png";

constexpr Color paper{240, 232, 216}, ink{60, 44, 36}, gold{255, 226, 160}, jade{96, 190, 140};

void pictures(Node& on) {
  Grid grid(on, {130, 140});
  const auto sprite = [&](const char* words) {
    const auto made = std::make_shared<Sprite>(face);
    grid.add(made, words);
    return made;
  };
  sprite("a picture");
  sprite("grey")->setGrey(true);
  sprite("tinted")->setColor(jade);
  sprite("half clear")->setOpacity(128);
  sprite("mirrored")->setFlippedX(true);
  sprite("turned by 30")->setRotation(30);
  sprite("cut")->cut({10, 10, 60, 40});
  for (const auto sampling : {Sampling::smooth, Sampling::nearest}) {
    const auto made = sprite(sampling == Sampling::smooth ? "smooth" : "nearest");
    made->cut({30, 30, 24, 24});
    made->setScale(4);
    made->setSampling(sampling);
  }
  for (const auto& [blend, words] :
       {std::pair{Blend::additive, "light"}, {Blend::multiply, "shade"}}) {
    const auto pair = std::make_shared<Node>();
    pair->add<Sprite>(face);
    const auto star = pair->add<Sprite>("UICommon/element.png");
    star->setScale(2);
    star->setBlend(blend);
    grid.add(pair, words);
  }
  for (const Size size : {Size{110, 80}, Size{60, 100}, Size{20, 20}}) {
    const auto made =
        std::make_shared<NineSlice>("UICommon/bg_152_179.png", size, Rect{30, 30, 80, 100});
    grid.add(made, "nine-slice");
  }
  const auto lines = std::make_shared<Node>();
  for (int i = 0; i < 5; ++i)
    lines->add<Line>(Vec2{-45, -40}, Vec2{45, -40.F + 20.F * static_cast<float>(i)},
                     1.F + static_cast<float>(i), gold);
  grid.add(lines, "lines");
}

// Rows of faces, as a list would show them.
void fill(Node& on) {
  for (int i = 0; i < 9; ++i)
    on.add<Sprite>(face)->setPosition(
        {static_cast<float>(i % 3 - 1) * 80, static_cast<float>(i / 3 - 1) * 80});
}

void clips(Node& on) {
  Grid grid(on, {195, 210});
  const auto window = [&](const char* words) {
    const auto clip = std::make_shared<ClipRect>(Rect{-70, -60, 140, 120});
    fill(*clip);
    grid.add(clip, words);
    return clip;
  };
  window("a window");
  window("turned with its node")->setRotation(20);
  window("at half size")->setScale(0.5F);
  window("squeezed to nothing")->setScale({0, 1});
  const auto outer = window("one in the other");
  outer->removeChildren();
  const auto inner = outer->add<ClipRect>(Rect{-20, -20, 200, 200});
  inner->setRotation(-30);
  fill(*inner);
  const auto masked = std::make_shared<ClipPicture>("UICommon/element.png");
  masked->setScale(3);
  fill(*masked);
  grid.add(masked, "where a picture is");
  const auto list = std::make_shared<ClipRect>(Rect{-70, -60, 140, 120});
  const auto scrolled = list->add<ClipPicture>("UICommon/element.png");
  scrolled->setPosition({0, 50});
  scrolled->setScale(3);
  fill(*scrolled);
  grid.add(list, "half scrolled out of a list");
  const auto shot = std::make_shared<Snapshot>(Size{120, 120});
  shot->setAnchor({0.5F, 0.5F});
  const auto held = shot->add<Node>();
  held->setPosition({60, 60});
  fill(*held);
  grid.add(shot, "drawn once and kept");
}

void looks(Node& on) {
  Grid grid(on, {195, 210});
  const auto stack = [&](const char* words) {
    const auto layer = std::make_shared<Node>();
    const auto back =
        layer->add<NineSlice>("UICommon/bg_152_179.png", Size{150, 130}, Rect{30, 30, 80, 100});
    back->setPosition({0, 0});
    layer->add<Sprite>(face)->setPosition({0, 14});
    layer->add<Label>("caption", TextStyle{.size = 16, .color = ink})->setPosition({0, -50});
    grid.add(layer, words);
    return layer;
  };
  stack("opaque");
  stack("alpha 0: the rest stays")->setOpacity(0);
  const auto fading = stack("fades whole");
  fading->setPassesLookOn(true);
  fading->run(forever(sequence({fadeTo(1, 60), fadeTo(1, 255)})));
  const auto pressed = stack("a tint for all of it");
  pressed->setPassesLookOn(true);
  pressed->setColor({150, 150, 150});
  const auto order = std::make_shared<Node>();
  std::vector<std::shared_ptr<ColorLayer>> layers;
  for (const Color color : {Color{200, 80, 70}, jade, Color{90, 140, 210}}) {
    layers.push_back(order->add<ColorLayer>(color, Size{70, 70}));
    layers.back()->setPosition({-70.F + 25.F * static_cast<float>(layers.size()),
                                -60.F + 20.F * static_cast<float>(layers.size())});
  }
  layers[0]->setZ(0);  // its old value, and yet it comes to the front
  grid.add(order, "red raised by its old z");
  const auto dialog = stack("pops in, clips and all");
  const auto list = dialog->add<ClipRect>(Rect{-50, -30, 100, 60});
  fill(*list);
  dialog->setScale(0);
  dialog->run(
      forever(sequence({ease(Easing::backOut, scaleTo(0.4, 1)), delay(1), scaleTo(0, 0.01F)})));
}

void texts(Node& on) {
  const std::string story =
      "话说天下大势，分久必合，合久必分。Long ago, 三个人 met in a garden of peach trees。";
  float left = 20;
  for (const float width : {120.F, 180.F, 240.F}) {
    const auto box = on.add<Label>(
        story, TextStyle{.size = 18, .color = paper, .align = Align::left, .box = {width, 0}});
    box->setAnchor({0, 1});
    box->setPosition({left, 430});
    // The height is known at once, so the frame fits.
    on.add<Line>(Vec2{left, 426 - box->size().height}, Vec2{left + width, 426 - box->size().height},
                 2.F, gold);
    left += width + 20;
  }
  const auto fitted = on.add<Label>(story, TextStyle{.size = 18, .color = jade, .box = {150, 70}});
  fitted->setPosition({705, 395});

  on.add<Label>("描边文字 outline",
                TextStyle{.size = 30, .color = gold, .outline = Color{120, 30, 20}})
      ->setPosition({150, 170});
  on.add<Label>("  leading  blanks", TextStyle{.size = 18, .color = paper})
      ->setPosition({150, 130});
  float top = 180;
  for (const Align align : {Align::left, Align::center, Align::right}) {
    on.add<BitmapLabel>("1234567890", "fnt/num_15.fnt", align)->setPosition({400, top});
    top -= 25;
  }
  on.add<Line>(Vec2{400, 115}, Vec2{400, 195}, 1.F, jade);

  const auto chat = on.add<RichText>(240.F);
  chat->setPosition({540, 220});
  chat->addRow(
      {{.text = "刘备", .size = 18, .color = jade}, {.text = "：今天去哪里打仗？", .size = 18}});
  const std::string more = "：<b>三国</b> 的标记只是文字，never markup。";
  on.run(forever(sequence(
      {delay(0.1), call([chat = chat.get(), more] {
         if (chat->rowCount() > 3) chat->dropRows(1);
         chat->addRow({{.text = "张飞", .size = 18, .color = gold}, {.text = more, .size = 18}});
       }),
       delay(3)})));
}

void easings(Node& on) {
  Grid grid(on, {195, 66});
  const std::pair<Easing, const char*> all[] = {{Easing::linear, "linear"},
                                                {Easing::sineInOut, "sineInOut"},
                                                {Easing::exponentialOut, "exponentialOut"},
                                                {Easing::backIn, "backIn"},
                                                {Easing::backOut, "backOut"},
                                                {Easing::elasticOut, "elasticOut"},
                                                {Easing::bounceOut, "bounceOut"},
                                                {Easing::bounceInOut, "bounceInOut"}};
  for (const auto& [easing, name] : all) {
    const auto track = std::make_shared<Node>();
    track->add<Line>(Vec2{-70, 0}, Vec2{70, 0}, 1.F, paper);
    const auto runner = track->add<Sprite>(face);
    runner->setScale(0.4F);
    runner->setPosition({-70, 0});
    runner->run(forever(
        sequence({ease(easing, moveTo(1, {70, 0})), delay(0.5), place({-70, 0}), delay(0.3)})));
    grid.add(track, name);
  }
  // Two movements by a distance add up, whenever they begin.
  const auto both = on.add<Sprite>(face);
  both->setPosition({150, 120});
  both->run(forever(sequence({moveBy(2, {500, 0}), moveBy(0, {-500, 0})})));
  both->run(forever(jumpBy(1, {}, 60, 2)));
  both->run(forever(rotateBy(4, 360)));
}

// What moves by itself: frames of time, particles and jointed figures.
void movements(Node& on) {
  Grid grid(on, {260, 210});
  std::vector<std::string> names;
  for (int i = 1; i <= 12; ++i)
    names.push_back("frame_anim/blue_blood/" + std::string(i < 10 ? "0" : "") + std::to_string(i) +
                    ".png");
  const auto frames = Engine::current().pictures.animation("blood", names);
  // The time of a frame belongs to the action, so both play the same pictures.
  const auto pair = std::make_shared<Node>();
  for (const auto& [x, seconds] : {std::pair{-50.F, 0.04}, {50.F, 0.12}}) {
    const auto blank = pair->add<Sprite>();
    blank->setPosition({x, 0});
    blank->setScale(3);
    blank->run(forever(animate(frames, seconds)));
  }
  grid.add(pair, "pictures in a row, fast and slow");
  const auto fire = std::make_shared<Node>();
  fire->add<Particles>("drawable/ui_effect/fire.plist");
  grid.add(fire, "particles", {0, -40});

  const std::string model = "drawable/hero_bone/1010.ExportJson";
  const auto figure = [&](const char* words) {
    const auto made = std::make_shared<Skeleton>(model);
    made->setScale(0.7F);
    grid.add(made, words, {0, -70});
    return made;
  };
  figure("a figure: a movement that loops")->play("stand");
  // One blow after the other; the second figure is half as fast.
  for (const float speed : {1.F, 0.5F}) {
    const auto fighter = figure(speed == 1 ? "one movement after the other" : "at half speed");
    fighter->setSpeed(speed);
    const auto strike = std::make_shared<std::function<void()>>();
    *strike = [fighter = fighter.get(), again = std::weak_ptr(strike)] {
      fighter->play("attack", false);
      fighter->whenDone([fighter, again] {
        fighter->play("stand", false);
        fighter->whenDone([again] {
          if (const auto next = again.lock()) (*next)();
        });
      });
    };
    fighter->whenExited([strike] {});  // holds it as long as the fighter is shown
    (*strike)();
  }
  const auto mirrored = figure("mirrored, and fading whole");
  mirrored->setFlippedX(true);
  mirrored->play("move", true);
  mirrored->run(forever(sequence({fadeTo(0.8, 80), fadeTo(0.8, 255)})));
}

// Who hears of a finger: a thing that is dragged, a cover, and somebody who only watches.
void touches(Node& on) {
  const auto told = on.add<Label>("Drag the face. Below the dark cover nothing is touched.",
                                  TextStyle{.size = 18, .color = gold});
  told->setPosition({400, 410});

  for (const float x : {200.F, 600.F}) {
    const auto card = on.add<Sprite>(face);
    card->setPosition({x, 220});
    card->setTouch({.handle = [card = card.get(), home = card->position()](const Touch& touch) {
      if (touch.phase == TouchPhase::moved) card->setPosition(home + touch.at - touch.start);
      // Lifted, taken away by the system or covered by something: it goes home.
      if (touch.phase != TouchPhase::began && touch.phase != TouchPhase::moved)
        card->run(ease(Easing::backOut, moveTo(0.3, home)));
      return true;
    }});
  }
  const auto cover = on.add<ColorLayer>(Color{20, 16, 14, 150}, Size{240, 240});
  cover->setPosition({500, 100});
  cover->setTouch({.role = TouchRole::shields});

  // In front of all others, since what has been taken goes no further.
  const auto watcher = on.add<Layer>();
  const auto trace = on.add<ColorLayer>(jade, Size{8, 8});
  trace->setPosition({396, 296});
  watcher->setTouch({.role = TouchRole::observes,
                     .everywhere = true,
                     .handle = [trace = trace.get()](const Touch& touch) {
                       trace->setPosition(touch.at - Vec2{4, 4});
                       return false;
                     }});

  // A timer belongs to no node; here it ends when the page does.
  const auto clock = on.add<Label>("", TextStyle{.size = 18, .color = paper});
  clock->setPosition({400, 50});
  const auto timer = std::make_shared<Timer>(
      Engine::current().timers.every(1, [clock = clock.get(), seconds = 0](double) mutable {
        clock->setText("This page is " + std::to_string(++seconds) + " s old");
      }));
  clock->setText("This page is new");
  clock->whenExited([timer] { timer->stop(); });
  const auto bell = on.add<Button>(Button::Pictures{.normal = "UIButton/btn_194_50_nor.png"});
  bell->add<Label>("a sound", TextStyle{.size = 20, .color = paper});
  bell->setPosition({400, 110});
  bell->onTap([] { Engine::current().audio.playEffect("sound/hero_update.mp3"); });
}

// A small scene of its own: buttons in a list, and what they do to the things beside it.
void controls(Node& on) {
  const auto bar = on.add<ProgressBar>("UICommon/label_205_30.png");
  bar->setPosition({560, 380});
  const auto told =
      on.add<Label>("Scroll the list, press its buttons.", TextStyle{.size = 18, .color = gold});
  told->setPosition({560, 330});
  const auto box =
      on.add<EditBox>(Size{240, 44}, EditBox::Settings{.background = "UICommon/editbox_bg.png",
                                                       .placeholder = "Type here",
                                                       .style = {.size = 18, .color = ink},
                                                       .maxLength = 12});
  box->setPosition({560, 260});
  box->whenReturned(
      [told = told.get(), box = box.get()] { told->setText("You wrote: " + box->text()); });

  const auto list = on.add<ScrollArea>(Size{260, 330}, ScrollArea::Axis::vertical);
  list->setPosition({60, 80});
  constexpr int rows = 12;
  constexpr float height = 60;
  list->setContentSize({260, rows * height});
  for (int i = 0; i < rows; ++i) {
    const auto button =
        list->content().add<Button>(Button::Pictures{.normal = "UIButton/btn_194_50_nor.png"});
    button->setPosition({130, height * (static_cast<float>(rows - i) - 0.5F)});
    button->add<Label>(std::to_string(i + 1), TextStyle{.size = 20, .color = paper});
    button->setSwallows(false);  // the list follows the finger, too
    button->setDragCancel(Button::Axis::vertical);
    button->onTap([bar = bar.get(), i] {
      bar->run(progress(0.5, bar->percent(), 100.F * static_cast<float>(i + 1) / rows));
    });
  }
  list->showStart();
  bar->run(progress(0.3, 0, 70));
}

}  // namespace

std::vector<Page> enginePages() {
  return {{"engine_pictures", pictures}, {"engine_clips", clips},
          {"engine_looks", looks},       {"engine_texts", texts},
          {"engine_easings", easings},   {"engine_movements", movements},
          {"engine_touches", touches},   {"engine_controls", controls}};
}

}  // namespace gallery
