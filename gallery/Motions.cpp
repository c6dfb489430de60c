#include <map>

#include "client/components/ItemIcon.h"
#include "client/core/PicturesAndTexts.h"
#include "client/game/Game.h"
#include "client/motion/ActionHelper.h"
#include "client/motion/ActionTable.h"
#include "client/spare/DrawingLine.h"
#include "client/spare/SequenceFramePlayer.h"
#include "engine/scene/Layers.h"
#include "gallery/Pages.h"

namespace gallery {
namespace {

using namespace client;  // NOLINT(google-build-using-namespace): shows the client's things

constexpr std::size_t perPage = 16;
constexpr Size cell{195, 108};
constexpr float shrunk = 0.18F;

// A small screen of its own for each motion, so that one can see how far it goes.
std::shared_ptr<Node> smallScreen() {
  auto screen = std::make_shared<ClipRect>(Rect{0, 0, designSize.width, designSize.height});
  screen->setScale(shrunk);
  screen->add<ColorLayer>(Color{104, 90, 78, 255});
  screen->add<Node>()->setName("stage");
  return screen;
}
constexpr Vec2 lowerLeft{-designSize.width * shrunk / 2, -designSize.height* shrunk / 2};

std::shared_ptr<GameIcon> somethingOn(Node& on) {
  const auto icon = on.add<GameIcon>(ItemRef{ItemType::material, KnownItem::recruitOrder});
  icon->setPosition(screenCenter);
  icon->setPassesLookOn(true);
  return icon;
}

// How screens show a thing before they play these motions on it. All others find it as it is.
struct Start {
  float scale = 1;
  int opacity = 255;
};
Start startOf(const std::string& tag) {
  constexpr Start fromNothing{.scale = 0}, clear{.opacity = 0}, stamped{.scale = 3};
  static const std::map<std::string, Start> starts{
      {"Fight_Blood_Fly", {.scale = 0.01F}},
      {"Fight_Word_Flash_Good", fromNothing},
      {"Fight_Word_Flash_Bad", fromNothing},
      {"Fight_SkillBrew_Skill_Word", fromNothing},
      {"Fight_SkillBrew_NormalSkill_Word", fromNothing},
      {"Fight_SkillBrew_NormalSkill_Bush", fromNothing},
      {"dunAction", fromNothing},
      {"txtAction", fromNothing},
      {"UI_NewStoneMove_Action", fromNothing},
      {"UI_NewStoneProperty_Action", fromNothing},
      {"UI_MergeStoneFailNotice_Action", fromNothing},
      {"UI_FailedFrameScale_Action", fromNothing},
      {"UI_resultWinStar_Action", fromNothing},
      {"UI_Congratulation_Action", fromNothing},
      {"UI_PopBig_Action", fromNothing},
      {"UI_PopSmall_Action", fromNothing},
      {"UI_EquipLeftTab_Action", {.scale = 0.4F}},
      {"UI_EquipRightTab_Action", {.scale = 0.4F}},
      {"UI_RecruitOne_Action", stamped},
      {"UI_Sheng_Action_1", stamped},
      {"Fight_SkillBrew_Bush", clear},
      {"Fight_SkillBrew_BushMask", clear},
      {"Fight_SkillBrew_Skill_Bush", clear},
      {"Fight_SkillBrew_DEF_Skill_Bush", clear},
      {"RemindChatMessage", clear},
      {"UI_ThreeStoneAMove_Action", clear},
      {"UI_ThreeStoneBMove_Action", clear},
      {"UI_ThreeStoneCMove_Action", clear},
      {"UI_ThreeStoneDMove_Action", clear},
      {"UI_HeroPlayer_FirstHero_Pic_Left", clear},
      {"UI_HeroPlayer_SecondHero_Pic_Right", clear}};
  const auto found = starts.find(tag);
  return found == starts.end() ? Start{} : found->second;
}

// Plays a motion again and again, each time on a fresh icon.
void play(Node& on, const std::string& tag, double rate) {
  on.removeChildren();
  const ActionTable table = getActionTable(tag, {.rate = rate});
  const auto moved = on.add<Node>();
  moved->setPosition(screenCenter);
  moved->setPassesLookOn(true);
  const Start start = startOf(tag);
  moved->setScale(start.scale);
  moved->setOpacity(start.opacity);
  const auto icon = somethingOn(*moved);
  icon->setPosition({});
  icon->setScale(2.2F);
  moved->run(table.action);
  on.run(sequence({delay(std::max(1.0, table.duration + 0.5)),
                   call([&on, tag, rate] { play(on, tag, rate); })}));
}

void stock(Node& on) {
  using namespace ActionHelper;
  Grid grid(on, {130, 86});
  const std::pair<const char*, Action> actions[] = {
      {"Gradually", createGradually()},
      {"FadeInFadeOutForever", createFadeInFadeOutForever(0.5, 0.5)},
      {"CardShineForever", createCardShineForever(0.3, 0.3, 0.5)},
      {"FadeOutAnim", createFadeOutAnim()},
      {"InOutAnim", forever(createInOutAnim(0.5))},
      {"LeapJumpForever", createLeapJumpForever()},
      {"BlingRotateForever", createBlingRotateForever()},
      {"RotateFadeForever", createRotateFadeForever()},
      {"ScaleActionForever", createScaleActionForever()},
      {"ScaleActionByDelay", forever(createScaleActionByDelay(0.8, 1.2F, 1, 0.9F, 1))},
      {"MoveActionForever", createMoveActionForever({12, 0})},
      {"FadeInMoveUpOneTime", createFadeInMoveUpOneTime(nullptr)}};
  const auto add = [&](const char* words) {
    const auto place = std::make_shared<Node>();
    place->setScale(0.6F);
    grid.add(place, words);
    return place;
  };
  const auto icon = [&](const char* words) {
    const auto made = somethingOn(*add(words));
    made->setPosition({});
    return made;
  };
  for (const auto& [name, action] : actions) icon(name)->run(action);
  createMoveScaleAnim(*icon("MoveScaleAnim"), 8);

  const auto number = createLabel("100", {.size = 34, .align = Align::center});
  add("DataStepOneAction")->addChild(number);
  number->run(
      createDataStepOneAction([&label = *number](const std::string& now) { label.setText(now); },
                              {.from = 100, .to = 1000, .prefix = "战力 "}));
  const auto bar = add("ProStepAction")->add<ProgressBar>("UIHero/heroInfo/progress_fg.png");
  bar->run(createProStepAction(bar, 10, 80, 100, Blood::red));
  add("DrawingLine")
      ->add<DrawingLine>(DrawingLine::Data{
          .sp = {-70, -30}, .ep = {70, 30}, .thickness = 4, .color = {255, 200, 60}});
  const auto player = add("SequenceFramePlayer")->add<SequenceFramePlayer>(18);
  player->setScale(0.6F);
  player->play();
  for (const char* name : {"hero_upgrade", "hero_update", "obtain_material", "obtain_egg",
                           "hammer_fire", "hammer", "buff_good", "event"}) {
    const FrameAnim shown = createFrameAnim(name);
    const auto place = add(name);
    place->setScale(0.35F);
    place->addChild(shown.sprite);
    shown.sprite->run(shown.action);
  }
}

}  // namespace

std::vector<Page> motionPages() {
  std::vector<Page> pages{{"stock_motions", stock}};
  const std::vector<std::string> tags = game().motions.tags();
  for (const double rate : {1.0, 2.0}) {
    for (std::size_t first = 0; first < tags.size(); first += perPage) {
      const std::vector<std::string> shown(
          tags.begin() + static_cast<std::ptrdiff_t>(first),
          tags.begin() + static_cast<std::ptrdiff_t>(std::min(first + perPage, tags.size())));
      pages.push_back({"motions_" + std::to_string(first / perPage + 1) + (rate > 1 ? "_fast" : ""),
                       [shown, rate](Node& on) {
                         Grid grid(on, cell);
                         for (const std::string& tag : shown) {
                           const auto screen = smallScreen();
                           grid.add(screen, tag, lowerLeft);
                           play(*screen->child("stage"), tag, rate);
                         }
                       }});
    }
  }
  return pages;
}

}  // namespace gallery
