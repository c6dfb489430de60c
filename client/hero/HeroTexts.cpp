#include "client/hero/HeroTexts.h"

#include <algorithm>

#include "client/components/RelationIcon.h"
#include "client/components/VerticalText.h"
#include "client/core/PicturesAndTexts.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "client/store/Marks.h"
#include "client/tables/StaticData.h"

namespace client {
namespace {

constexpr Rect window{310, 154, 435, 216};
constexpr Color ink{70, 53, 26};
constexpr Color marked{174, 255, 0};

void head(TextColumn& column, const char* words) {
  const auto ground = std::make_shared<Sprite>("UIHero/heroInfo/title_bg.png");
  ground->add<Sprite>(words)->setPosition({ground->size().width / 2, ground->size().height / 2});
  column.put(ground, {50, -ground->size().height / 2});
}

const StaticEquipmentRecord* pieceOf(EquipFamilyId family) {
  if (!family) return nullptr;
  for (const StaticEquipmentRecord& row : StaticDataManager::getEquipmentDic())
    if (row.predestinedId == family) return &row;
  return nullptr;
}

// A hero or a piece that a relation asks for.
struct Partner {
  ItemRef ref;
  bool owned = false;
};
std::vector<Partner> partnersOf(const StaticCombinationSkillRecord& relation) {
  std::vector<Partner> partners;
  if (const auto* piece = pieceOf(relation.equipId))
    partners.push_back({{ItemType::equipment, piece->equipId.value, 1},
                        DataManager::isHasEquipment(piece->predestinedId)});
  for (const CharacterId id : {relation.needHeroId1, relation.needHeroId2})
    if (const auto* hero = id ? DataManager::getSystemHeroByHeroId(id) : nullptr)
      partners.push_back(
          {{ItemType::hero, hero->systemHeroId.value, 1}, DataManager::isHasHero(hero->imgId)});
  return partners;
}

bool isActive(const HeroRecord& hero, const StaticCombinationSkillRecord& relation) {
  if (!hero.isFighting()) return false;
  const auto picture = [](CharacterId id) {
    const auto* row = id ? DataManager::getSystemHeroByHeroId(id) : nullptr;
    return row ? row->imgId : 0;
  };
  const std::array pictures{picture(relation.needHeroId1), picture(relation.needHeroId2)};
  if (pictures[0]) return DataManager::getHeroHasRelationById(hero.userHeroId, pictures);
  return relation.equipId &&
         DataManager::getEquipHasRelationById(relation.equipId, hero.userHeroId);
}

}  // namespace

void addFormationMark(Node& card, const HeroRecord& hero) {
  const auto words = std::make_shared<VerticalText>();
  words->setString(hero.fightingText(), 22, marked);
  words->setPosition({-85, 125});
  card.put<Sprite>(words->position() - Vec2{0, words->size().height / 2 + 3}, 29,
                   "UIHero/heroInfo/mark.png");
  card.addChild(words, 30);
}

std::shared_ptr<TextColumn> heroTexts(const HeroRecord& hero) {
  const auto column = std::make_shared<TextColumn>(window);
  head(*column, "UIHero/heroInfo/title_1.png");
  const StaticHeroRecord& row = hero.row();
  for (const auto& [caption, skill] : {std::pair{"普：", row.normalPlan}, {"怒：", row.plan}}) {
    const std::string text = DataManager::skillInfo(skill);
    column->write(caption, {110, 0});
    column->goOn(column->write(text.empty() ? "无" : text, {140, 0}, 285)->size().height + 5);
  }
  column->goOn(10);
  head(*column, "UIHero/heroInfo/title_4.png");
  const auto about = column->write(row.heroDesc, {110, 0}, 315);
  column->goOn(std::max(26.F, about->size().height) + 5);
  return column;
}

std::shared_ptr<TextColumn> heroRelations(const HeroRecord& hero, const ShowHeroInfo& request) {
  using From = ShowHeroInfo::From;
  const auto& relations = DataManager::getHeroCombinationSkillList(hero.row().heroId);
  const bool marks = request.from != From::otherPlayer;
  const auto column = std::make_shared<TextColumn>(window);
  RelationIcons icons;
  for (auto it = relations.rbegin(); it != relations.rend(); ++it) {  // the last one on top
    const StaticCombinationSkillRecord& relation = **it;
    const auto name = createStrokeLabel(relation.skillName, {.size = 18, .align = Align::center});
    const auto ground = std::make_shared<NineSlice>("UIHero/heroInfo/title_bg.png",
                                                    Size{name->size().width + 50, 24});
    ground->setAnchor({0, 0.5F});
    name->setTextColor(ink);
    column->put(ground, {0, -12});
    column->put(name, {25 + name->size().width / 2, -12});
    const float after = std::max(135.F, ground->size().width + 5);
    const auto text = column->write(relation.skillDesc, {after, 0}, 430 - after);
    column->goOn(text->size().height);
    float x = 165;
    for (const Partner& partner : partnersOf(relation)) {
      const auto icon =
          relationIcon(partner.ref, {marks && !partner.owned, marks && isActive(hero, relation)});
      column->put(icon, {x, -40});
      icons.push_back(icon);
      x += 80;
    }
    column->goOn(80);
  }
  if (tellsSources(request)) tellSources(*column, std::move(icons));
  return column;
}

bool hasActiveRelation(const HeroRecord& hero) {
  return std::ranges::any_of(
      DataManager::getHeroCombinationSkillList(hero.row().heroId),
      [&](const StaticCombinationSkillRecord* relation) { return isActive(hero, *relation); });
}

bool tellsSources(const ShowHeroInfo& request) {
  return request.from == ShowHeroInfo::From::own || request.from == ShowHeroInfo::From::preview;
}

}  // namespace client
