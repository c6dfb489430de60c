#include "client/hero/HeroFormation.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/events/UserEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

const HeroRecord* standing(CharacterId hero) { return DataManager::checkHeroRelation(hero); }

// The relations of which the newcomer is part: his own first, then those of whom he joins. One of
// two heroes counts before one of three.
std::string relationsOf(const HeroRecord& newcomer) {
  const auto tell = [](const HeroRecord& owner, const StaticCombinationSkillRecord& row) {
    const auto name = [](CharacterId id) { return standing(id)->row().heroName; };
    return row.needHeroId1 && row.needHeroId2
               ? fmt::format("{}与{}、{}的三人技触发", owner.row().heroName, name(row.needHeroId1),
                             name(row.needHeroId2))
               : fmt::format("{}与{}的双人技触发", owner.row().heroName,
                             name(row.needHeroId1 ? row.needHeroId1 : row.needHeroId2));
  };
  const auto works = [](const StaticCombinationSkillRecord& row) {
    for (const CharacterId id : {row.needHeroId1, row.needHeroId2})
      if (id && !standing(id)) return false;
    return row.needHeroId1 || row.needHeroId2;
  };
  const CharacterId own = newcomer.row().heroId;
  std::string ofThree;
  for (const auto* row : DataManager::getHeroRelationHero(own)) {
    if (!works(*row)) continue;
    if (!row->needHeroId1 || !row->needHeroId2) return tell(newcomer, *row);
    ofThree = tell(newcomer, *row);
  }
  if (!ofThree.empty()) return ofThree;
  for (const HeroRecord* hero : DataManager::getFightHeros())
    for (const auto* row : DataManager::getHeroRelationHero(hero->row().heroId))
      if ((row->needHeroId1 == own || row->needHeroId2 == own) && works(*row))
        return tell(*hero, *row);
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
    if (const std::string told = relationsOf(*newcomer); !told.empty()) Tips(told, {.hold = 1.5});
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
