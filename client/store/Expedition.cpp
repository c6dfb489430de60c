#include "client/store/Expedition.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {

ExpeditionState& sections::expedition() { return current().expedition; }

HeroList getExpeditionPosList() {
  return select(sections::expedition().heroes,
                [](const HeroRecord& hero) { return hero.isFighting(); });
}
HeroList getUnExpeditionPosList() {
  return select(sections::expedition().heroes,
                [](const HeroRecord& hero) { return !hero.isFighting(); });
}
void updateExpeditionHeroData(const WireId& userHeroId, int pos) {
  if (auto* hero = findBy(sections::expedition().heroes, userHeroId, &HeroRecord::userHeroId))
    hero->pos = pos;
}
void updateExpeditionPosHero(const Json& heroes) {
  for (HeroRecord& now : readList<HeroRecord>(heroes))
    if (auto* held = findBy(sections::expedition().heroes, now.userHeroId, &HeroRecord::userHeroId))
      *held = std::move(now);
}

}  // namespace client::DataManager

namespace client {

void fields(Fields& field, ExpeditionStateRecord& state) {
  field("ei", state.exId);
  field("bs", state.boxState);
  field("inx", state.index);
  field("mid", state.bone);
  field("st", state.monsterState);
}

namespace DataManager {
void saveExpeditionData(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::expedition().step);
}
const ExpeditionStateRecord& getExpeditionData() { return sections::expedition().step; }
void saveExpeditionHeroList(const Json& sent) { Fields::read(sent, sections::expedition().heroes); }
void saveExpeditionResetTimes(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::expedition().resets);
}
int getExpeditionResetTimes() { return sections::expedition().resets; }
}  // namespace DataManager

}  // namespace client
