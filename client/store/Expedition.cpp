#include "client/store/Expedition.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {
ExpeditionState& expedition() {
  return current().expedition;
}
}  // namespace

void saveExpeditionData(const Json& step) {
  if (step.is_object()) expedition().step = readRecord<ExpeditionStateRecord>(step);
}
const ExpeditionStateRecord& getExpeditionData() {
  return expedition().step;
}
void saveExpeditionHeroList(const Json& hero) {
  expedition().heroes = readList<HeroRecord>(hero);
}
HeroList getExpeditionPosList() {
  return select(expedition().heroes, [](const HeroRecord& hero) { return hero.isFighting(); });
}
HeroList getUnExpeditionPosList() {
  return select(expedition().heroes, [](const HeroRecord& hero) { return !hero.isFighting(); });
}
void updateExpeditionHeroData(const WireId& userHeroId, int pos) {
  if (auto* hero = findBy(expedition().heroes, userHeroId, &HeroRecord::userHeroId))
    hero->pos = pos;
}
void saveExpeditionResetTimes(int used) {
  expedition().resets = used;
}
int getExpeditionResetTimes() {
  return expedition().resets;
}

}  // namespace client::DataManager
