#include "client/spare/CardManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/StrokeLabel.h"
#include "client/core/PicturesAndTexts.h"
#include "client/store/Items.h"
#include "client/tables/ResourcesManager.h"
#include "client/tables/StaticData.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Label.h"

namespace client::CardManager {
namespace {

constexpr const char* plainCard = "UICommon/big_card_bg.png";
constexpr const char* listFont = "FZPangWa-M18S.ttf";

// Places on a card, counted from its middle.
namespace small {
constexpr Vec2 career{-38, 53}, hero{0, 4}, level{36, 53}, blood{0, -46}, morale{0, -58};
}
namespace large {
constexpr Vec2 hero{0, 12}, attributes{0, -108}, name{0, 112}, level{72, -108};
}

// Heroes are drawn larger than cards: they end where their card does.
void putHero(Sprite& card, int cardId, Vec2 at, float scale) {
  const auto mask = card.add<ClipPicture>(card.frame().name);
  mask->setPosition(card.middle());
  const auto hero = mask->add<Sprite>(ResourcesManager::getHero(cardId));
  hero->setPosition(at);
  hero->setScale(scale);
}

void putFrame(Node& card, int quality) {
  card.put<Sprite>(card.middle(), 0, fmt::format("UICommon/card_color_{}.png", quality));
}

void putWords(Node& card, std::string_view words, Vec2 at, const TextOptions& look) {
  card.put<StrokeLabel>(at, 0, words, look);
}
void putName(Node& card, std::string_view name) {
  putWords(card, name, card.middle() + large::name, {.align = Align::center});
}

std::shared_ptr<ProgressBar> putBar(Node& card, const char* full, Vec2 at) {
  card.put<Sprite>(card.middle() + at, 0, "card/small/empty.png");
  auto bar = card.put<ProgressBar>(card.middle() + at, 0, full, ProgressBar::Kind::fromLeft);
  bar->setPercent(100);
  return bar;
}

std::string ofQuality(const char* folder, int quality) {
  return fmt::format("card/{}/{}.png", folder, quality);
}

}  // namespace

HeroCardSmall::HeroCardSmall(const HeroRecord& hero)
    : Sprite(ofQuality("small", hero.row().color)),
      healthBar(putBar(*this, "card/small/red-full.png", small::blood)),
      moraleBar(putBar(*this, "card/small/yellow-full.png", small::morale)) {
  if (hero.outLine > 0)
    put<Sprite>(middle(), -1,
                fmt::format("card/small/ritual_bg_{}.png", std::max(3, hero.outLine + 1)));
  if (hero.outLine > 1)
    put<Sprite>(middle(), 20, fmt::format("card/small/ritual_flower_{}.png", hero.outLine + 1));
  putHero(*this, hero.row().cardId, small::hero, 0.4F);
  put<Sprite>(middle() + small::career, 0,
              fmt::format("card/small/career/{}.png", hero.row().career));
  const auto level = createLabel(std::to_string(hero.level), {.size = 13});
  level->setPosition(middle() + small::level);
  addChild(level);
  for (const auto& bar : {healthBar, moraleBar}) bar->setZ(1);
}

HeroCardSmallNormal::HeroCardSmallNormal(const HeroRecord& hero) : Sprite("UICard/small_card.png") {
  const StaticHeroRecord& row = hero.row();
  putHero(*this, row.cardId, {0, 10}, 0.45F);
  put<Sprite>(middle(), 0, fmt::format("UICommon/card_color_{}.png", row.color))
      ->setScale({size().width / 217, size().height / 280});
  for (int i = 1; i <= std::min(hero.heroStar(), 6); ++i)
    add<Sprite>("UICard/star.png")
        ->setPosition({size().width - 15, size().height - 20 * static_cast<float>(i)});
  const auto corner = [this](const std::string& picture, Vec2 at, float scale) {
    const auto sprite = add<Sprite>(picture);
    sprite->setAnchor({0, 0});
    sprite->setPosition(at);
    sprite->setScale(scale);
  };
  corner("UICard/name_background.png", {4, 4}, 1);
  corner(fmt::format("UICommon/level_bg_{}.png", row.color), {0, 0}, 0.7F);
  putWords(*this, std::to_string(hero.level), {13, 14},
           {.font = listFont, .size = 14, .color = white, .align = Align::center});
  putWords(*this, row.heroName, {34, 14},
           {.font = listFont, .size = 18, .color = white, .align = Align::left});
}

HeroCard::HeroCard(HeroRowId hero, int heroStar) : Sprite(plainCard) {
  const auto* row = StaticDataManager::getHeroBySystemHeroId(hero);
  if (row) putHero(*this, row->cardId, large::hero + Vec2{0, 10}, 0.6F);
  putFrame(*this, row ? row->color : 0);
  const auto stars = add<Sprite>("UICommon/star_bg.png");
  stars->setPosition({stars->size().width / 2 - 5, -15});
  stars->setTag(STAR_TAG);
  for (int i = 0; i < 7; ++i) {
    const auto slot = stars->add<Sprite>("UICommon/gray_star.png");
    const auto [w, h] = slot->size();
    slot->setPosition({w / 2 + 3 + (w + 6) * static_cast<float>(i), h / 2 + 4});
    if (i < heroStar) slot->add<Sprite>("UICommon/star.png")->setPosition({w / 2, h / 2});
  }
}

EquipmentCard::EquipmentCard(const EquipmentRecord& piece)
    : Sprite(ofQuality("big", piece.row().equipColor)) {
  put<Sprite>(middle() + large::hero, 0, ResourcesManager::getTool(piece.row().imgId));
  put<Sprite>(middle() + large::attributes, 0,
              ofQuality("big/tool_att_bg", piece.row().equipColor));
  putName(*this, piece.row().equipName);
  const auto level =
      add<BitmapLabel>(std::to_string(std::max(1, piece.equipLevel)), "fnt/num_15.fnt");
  level->setPosition(middle() + large::level + Vec2{2, 0});
}

namespace {
const StaticToolRecord& toolOf(int toolId) {
  static const StaticToolRecord unknown;
  const auto* row = StaticDataManager::getToolById(toolId);
  return row ? *row : unknown;
}
}  // namespace

MaterialCard::MaterialCard(int toolId) : Sprite(ofQuality("big", toolOf(toolId).color)) {
  const StaticToolRecord& row = toolOf(toolId);
  put<Sprite>(middle(), 0,
              row.imgId ? ResourcesManager::getTool(row.imgId) : "common/head_img_normal.png");
  putName(*this, row.name);
}

IdTypeCard::IdTypeCard(const ItemRef& item) : Sprite(plainCard) {
  if (item.type == ItemType::copper) {
    put<Sprite>(middle() + large::hero, 0, "events/silver_big_img.png");
    return;
  }
  if (item.type == ItemType::ingots) {
    put<Sprite>(middle() + large::hero, 0, "events/gold_big_img.png");
    return;
  }
  const auto view = getToolsInfoByToolTypeAndId(item);
  if (!view) return;
  if (item.type == ItemType::hero) {
    putHero(*this, view->imgId, large::hero, 0.6F);
  } else {
    put<Sprite>(middle() + large::hero, 0, ResourcesManager::getTool(view->imgId));
  }
  putName(*this, view->name);
}

std::shared_ptr<Sprite> EquipmentBigCard(const EquipmentRecord& piece) {
  auto card = createSprite(plainCard);
  card->put<Sprite>(card->middle(), 0, ResourcesManager::getTool(piece.row().imgId));
  putFrame(*card, piece.row().equipColor);
  return card;
}

}  // namespace client::CardManager
