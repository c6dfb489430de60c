#include "client/thousandrank/PointsProxy.h"

#include "client/events/FightEvents.h"
#include "client/store/Items.h"
#include "client/store/PointsMode.h"

namespace client {
namespace {

using engine::json::at;

// Outside the hours too it tells how things stand.
int entered(const ServerMessage& reply) {
  DataManager::saveUserThousandInfo(at(reply.dt, "uinfo"));
  DataManager::saveThousandRankListTime(at(reply.dt, "rkl"));
  DataManager::saveThousandRankListWin(at(reply.dt, "wrkl"));
  DataManager::saveThousandRankListMine(at(reply.dt, "mrkl"));
  return reply.rc;
}

}  // namespace

PointsProxy::PointsProxy() {
  serve(Requests::ThousandRankProxy_enterThousandView, "OnlyOne.enter", entered);
  serve(Requests::ThousandRankProxy_searchRival, "OnlyOne.matcher");
  serve(Requests::ThousandRankProxy_outTheRival, "OnlyOne.quit");
  serve(Requests::ThousandRankProxy_enterGetAward, "OnlyOne.getRewardList",
        [](const ServerMessage& reply) {
          DataManager::saveThousandAwardList(at(reply.dt, "list"));
          return reply.rc;
        });
  serve(Requests::ThousandRankProxy_getAward, "OnlyOne.receive", [](const ServerMessage& reply) {
    if (reply.succeeded()) DataManager::applyDrop(readRecord<Drop>(at(reply.dt, "dr")));
    return reply.succeeded();
  });
  serve(Requests::ThousandRankProxy_getThousandTeamData, "OnlyOne.showHero",
        [](const ServerMessage& reply) {
          DataManager::saveThousandHeroList(at(reply.dt, "list"));
          return reply.succeeded();
        });
  serve(Requests::ThousandRankProxy_changePos, "OnlyOne.changePos");
  takePush("OnlyOne.pushBattle", &PointsProxy::pushBattle);
}

void PointsProxy::pushBattle(const ServerMessage& push) {
  dispatchEvent(Events::Fight_Controller_FightView_StartPushFight,
                DataTranslator::tranPKRankFightResult(push.dt));
  dispatchEvent(Events::ThousandRank_Controller_ThousandRankView_backEnabled);
}

}  // namespace client
