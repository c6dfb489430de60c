#include "client/handbook/LineUpsView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Choices.h"
#include "client/components/ItemIcon.h"
#include "client/events/HeroEvents.h"
#include "client/store/Handbook.h"
#include "client/store/Heroes.h"

namespace client {
namespace {

constexpr Vec2 columnPlace{20, 50}, fieldPlace{174, -10}, iconPlace{705, 305};

std::vector<std::string> numbered(const char* name, int count) {
  std::vector<std::string> pictures;
  for (int i = 1; i <= count; ++i) pictures.push_back(fmt::format("UIHandBook/{}_{}.png", name, i));
  return pictures;
}

}  // namespace

LineUpsView::LineUpsView()
    : View("EmbattleBookView", "handbook.EmbattleBookUI", ViewType::dialog) {}

void LineUpsView::initUI() {
  bindClose(panel().button("back_btn"));
  places_ = panel().put<FormationPlaces>(fieldPlace, 1);
  places_->onChosen([this](int place) { choose(place); });
  places_->onFreePlace([this](int place) { choose(place); });
  // The first column's choice is made at once.
  const auto lineUps = std::make_shared<SingleUnfoldButton>(
      ChoiceWindow{.view = {176, 340}, .start = {88, 24}},
      ChoiceLook{.num = 2,
                 .normal = "UIButton/btn_176_48_nor.png",
                 .select = "UIButton/btn_176_48.png",
                 .txt = numbered("embattle_txt", 2),
                 .txtOffset = 14},
      ChoiceLook{.num = 3,
                 .offset = 42,
                 .normal = "UIButton/btn_142_38_nor.png",
                 .select = "UIButton/btn_142_38.png",
                 .txt = numbered("embattle_type", 3),
                 .txtOffset = 10},
      [this](int stars, int kind) { showLineUp((7 - stars) * 10 + kind); });
  lineUps->setPosition(columnPlace);
  panel().setChild("line-ups", lineUps, 1);
}

void LineUpsView::showLineUp(int id) {
  heroes_ = DataManager::getBestTeamByTeamId(id);
  std::vector<FormationPlaces::Standing> standing;
  for (const StaticBestTeamRecord* one : heroes_)
    if (const auto* row = DataManager::getHeroBySystemHeroId(one->id))
      standing.push_back({one->pos, {}, row});
  places_->fill(standing, false);
  choose(1);
}

void LineUpsView::choose(int place) {
  places_->choose(place);
  StaticBestTeamRecord shown;
  for (const StaticBestTeamRecord* one : heroes_)
    if (one->pos == place) shown = *one;
  panel().text("txt1", shown.advantage);
  panel().text("txt3", shown.justEquip);
  panel().text("txt4", shown.feature);
  panel().setChild("hero", nullptr);
  const auto* hero = DataManager::getHeroBySystemHeroId(shown.id);
  if (!hero) return;
  const auto icon =
      std::make_shared<ToolIcon>(ItemRef{ItemType::hero, hero->systemHeroId.value, 1});
  icon->setPosition(iconPlace);
  icon->setTouch({.handle = [id = hero->systemHeroId](const Touch& touch) {
    if (touch.phase == TouchPhase::began)
      dispatchEvent(
          Events::Hero_Controller_HeroInfoView_Show,
          {.row = id, .from = ShowHeroInfo::From::preview, .onlyInfo = true, .greyGrowth = true});
    return true;
  }});
  panel().setChild("hero", icon, 2);
}

}  // namespace client
