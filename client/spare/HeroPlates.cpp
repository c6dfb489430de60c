#include "client/spare/HeroPlates.h"

#include <fmt/format.h>

#include "client/components/Stars.h"
#include "client/components/StrokeLabel.h"
#include "engine/controls/ProgressBar.h"

namespace client {
namespace {
constexpr const char* ground = "UICommon/bg_255_101.png";
}

void HeroPropertyLabel::initUI(const HeroRecord& hero) {
  removeChildren();
  add<Sprite>(ground);
  const std::pair<const char*, int> rows[] = {
      {"attack", hero.physicalAttack}, {"life", hero.life}, {"defense", hero.physicalDefense}};
  float y = 30;
  for (const auto& [name, value] : rows) {
    add<Sprite>(fmt::format("UIHero/heroUpdata/{}.png", name))->setPosition({-90, y});
    add<BitmapLabel>(std::to_string(value), "fnt/white_normal_15.fnt", Align::left)
        ->setPosition({-50, y});
    y -= 20;
  }
  add<Sprite>("UIHero/heroInfo/progress_bg.png")->setPosition({0, -35});
  const auto bar = add<ProgressBar>("UIHero/heroInfo/progress_fg.png", ProgressBar::Kind::fromLeft);
  bar->setPosition({0, -35});
  bar->setPercent(static_cast<float>(hero.expPercentage()));
}

void HeroStarName::initUI(const StaticHeroRecord& hero) {
  removeChildren();
  add<Sprite>(ground)->setScale({1, 65.F / 101});
  put<StrokeLabel>({0, 10}, 0, hero.heroName.empty() ? "至尊" : hero.heroName,
                   TextOptions{.size = 15, .color = white, .align = Align::center});
  const auto stars =
      add<StarListUI>(hero.heroStar ? hero.heroStar : 3, StarListUI::usualScale, 2.F, hero.isSuper);
  stars->align(Align::center);
  stars->setPosition({0, -15});
}

}  // namespace client
