#include "client/hero/HeroFormation.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/events/UserEvents.h"
#include "client/store/Heroes.h"

namespace client {
namespace {

using Relation = StaticCombinationSkillRecord;

const HeroRecord* standing(CharacterId hero) { return DataManager::checkHeroRelation(hero); }

bool isOfThree(const Relation& relation) { return relation.needHeroId1 && relation.needHeroId2; }

// All whom it needs stand in the line.
bool works(const Relation& relation) {
  for (const CharacterId id : {relation.needHeroId1, relation.needHeroId2})
    if (id && !standing(id)) return false;
  return relation.needHeroId1 || relation.needHeroId2;
}

// Of one that works.
std::string wordsFor(const HeroRecord& owner, const Relation& relation) {
  const auto name = [](CharacterId id) { return standing(id)->row().heroName; };
  const CharacterId first = relation.needHeroId1, second = relation.needHeroId2;
  if (isOfThree(relation))
    return fmt::format("{}与{}、{}的三人技触发", owner.row().heroName, name(first), name(second));
  return fmt::format("{}与{}的双人技触发", owner.row().heroName, name(first ? first : second));
}

// The relation of which the newcomer is part: one of his own before one of somebody whom he joins,
// and one of two heroes before one of three. Empty when there is none.
std::string relationOf(const HeroRecord& newcomer) {
  const CharacterId own = newcomer.row().heroId;
  std::string ofThree;
  for (const Relation* relation : DataManager::getHeroRelationHero(own)) {
    if (!works(*relation)) continue;
    if (!isOfThree(*relation)) return wordsFor(newcomer, *relation);
    ofThree = wordsFor(newcomer, *relation);
  }
  if (!ofThree.empty()) return ofThree;
  for (const HeroRecord* hero : DataManager::getFightHeros())
    for (const Relation* relation : DataManager::getHeroRelationHero(hero->row().heroId))
      if ((relation->needHeroId1 == own || relation->needHeroId2 == own) && works(*relation))
        return wordsFor(*hero, *relation);
  return "";
}

}  // namespace

void HeroFormation::initListeners() {
  addEventListener(Events::Hero_Controller_HeroEmbattleView_Show, &HeroFormation::show);
  refreshes(Events::Hero_Controller_HeroEmbattleView_Update, formation_, &HeroEmbattleView::update);
  refreshes(Events::Hero_Controller_UpdateHeroEmbattleCenter, formation_,
            &HeroEmbattleView::refresh);
  refreshes(Events::Hero_Controller_HeroEmbattleView_Update_Port, formation_,
            &HeroEmbattleView::refresh);
  refreshes(Events::Hero_Controller_AlertHeroList, formation_, &HeroEmbattleView::chooseHero);
  refreshes(Events::Hero_Controller_AlertEquipmentList, formation_, &HeroEmbattleView::choosePiece);
  refreshes(Events::Hero_Controller_AlertHeroEmbattle, formation_, &HeroEmbattleView::showPlaces);
  refreshes(Events::Hero_Controller_DressSucc, formation_, &HeroEmbattleView::showPlaces);
  refreshes(Events::Data_Ready, formation_, &HeroEmbattleView::refresh);
  addEventListener(Events::Hero_Controller_HeroProxy_EmbattleChange, &HeroFormation::place);
  addEventListener(Events::Hero_Controller_HeroProxy_Amend, &HeroFormation::amend);
}

void HeroFormation::show(const ShowFormation& ask) {
  formation_.Show();
  formation_.update(ask.place);
}

void HeroFormation::place(const PlaceHero& ask) {
  sendReq(Requests::HeroProxy_embattleChange, ask, [this, ask](const HeroPlaced& placed) {
    if (!placed.succeeded) return;
    if (placed.weaponOff) Tips("武将武器不匹配，自动放入背包");
    if (formation_.isShow()) {
      formation_.showPlaces();
      formation_.update(ask.place);
    }
    const HeroRecord* newcomer = ask.place ? DataManager::getHeroById(ask.hero) : nullptr;
    if (!newcomer) return;
    if (const std::string told = relationOf(*newcomer); !told.empty()) Tips(told, {.hold = 1.5});
  });
}

// The store holds the new places already; what the server refuses is undone.
void HeroFormation::amend(const Formation& formation) {
  const auto undo = [this, before = formation_.placesBefore()] {
    for (const auto& [hero, place] : before) DataManager::setHeroPos(hero, place);
    if (formation_.isShow()) formation_.refresh();
  };
  sendReq(Requests::HeroProxy_amend, formation,
          [undo](bool succeeded) {
            if (!succeeded) undo();
          },
          {.onEnd = [undo](Outcome ended) {
            if (ended == Outcome::refused) undo();
          }});
}

}  // namespace client
