#pragma once

#include <optional>

#include "client/events/Event.h"
#include "client/store/Expedition.h"

// The expedition: fifteen camps in a row, at each a fight and then a box. Heroes keep their wounds.
namespace client {

constexpr int expeditionCamps = 15;
constexpr int expeditionResetPrice = 180;  // in ingots, once the free ones are used up

enum class CampBox { locked = 1, ready = 2, claimed = 3 };
// Of the camp where the march has come to. The last one stands open when all is over.
constexpr bool isOver(const ExpeditionStateRecord& march) {
  return march.index == expeditionCamps && march.monsterState == 1 &&
         march.boxState == static_cast<int>(CampBox::locked);
}
constexpr CampBox boxOf(const ExpeditionStateRecord& march) {
  if (isOver(march)) return CampBox::claimed;
  return march.boxState == 2   ? CampBox::ready
         : march.boxState == 3 ? CampBox::claimed
                               : CampBox::locked;
}

struct ShowCamp {
  int exId = 0;  // the mark of the enemy who waits there
};
struct ShowExpeditionTeam {
  int exId = 0;
  WireId enemy;
};
struct ShowCampBox {
  CampBox state = CampBox::locked;
  int camp = 0;
  int type = 1;  // how large it looks
  int exId = 0;
};

// Somebody takes a place of the line-up, or leaves it for place 0; whoever stood there goes where
// the other came from.
struct MoveInExpedition {
  enum class By { list, drag, leaving };

  WireId hero;
  std::optional<WireId> other;
  int place = 0;
  std::optional<int> otherPlace;
  By by = By::list;
};

namespace Events {
inline constexpr Event<> Expedition_Controller_ExpeditionView_Show{
    "Expedition_Controller_ExpeditionView_Show"};
inline constexpr Event<> Expedition_Controller_CheckRuleView_Show{
    "Expedition_Controller_CheckRuleView_Show"};
inline constexpr Event<> Expedition_Controller_ExchangeAwardView_Show{
    "Expedition_Controller_ExchangeAwardView_Show"};
inline constexpr Event<ShowCamp> Expedition_Controller_MonsterEmbattleView_Show{
    "Expedition_Controller_MonsterEmbattleView_Show"};
inline constexpr Event<ShowExpeditionTeam> Expedition_Controller_ExpeditionEmbattleView_Show{
    "Expedition_Controller_ExpeditionEmbattleView_Show"};
inline constexpr Event<ShowCampBox> Expedition_Controller_BoxAwardView_Show{
    "Expedition_Controller_BoxAwardView_Show"};
inline constexpr Event<ShowCamp> Expedition_Controller_ExpeditionProxy_GetBoxAward{
    "Expedition_Controller_ExpeditionProxy_GetBoxAward"};
inline constexpr Event<MoveInExpedition> Expedition_Controller_ExpeditionProxy_ChangePos{
    "Expedition_Controller_ExpeditionProxy_ChangePos"};
inline constexpr Event<> Expedition_Controller_ExpeditionProxy_StarAgain{
    "Expedition_Controller_ExpeditionProxy_StarAgain"};
}  // namespace Events

}  // namespace client
