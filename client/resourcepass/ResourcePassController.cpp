#include "client/resourcepass/ResourcePassController.h"

#include "client/components/Toast.h"
#include "client/events/ResourcePassRequests.h"
#include "client/events/UserEvents.h"

namespace client {

void ResourcePassController::initListeners() {
  opens(Events::ResourcePass_Controller_ResourcePassView_Show, dungeons_);
  addEventListener(Events::ResourcePass_Controller_ResourcePassView_TimeOver,
                   &ResourcePassController::backToDungeons);
  addEventListener(Events::ResourcePass_Controller_ChoseDifficultView_Show,
                   &ResourcePassController::showDifficulties);
  addEventListener(Events::ResourcePass_Controller_PassMapView_Show,
                   &ResourcePassController::showStages);
  refreshes(Events::ResourcePass_Controller_PassMapView_FreshPassMap, stages_, &StageMapView::win);
  addEventListener(Events::ResourcePass_Controller_PassStarView_Show,
                   &ResourcePassController::showStars);
  opens(Events::ResourcePass_Controller_AwardBoxView_Show, box_);
  addEventListener(Events::ResourcePass_Controller_ResourcePassProxy_BuyTimes,
                   &ResourcePassController::buyAttempt);
  addEventListener(Events::ResourcePass_Controller_ResourcePassProxy_FreshStar,
                   &ResourcePassController::drawStars);
  addEventListener(Events::ResourcePass_Controller_ResourcePassProxy_FreshFiveStar,
                   &ResourcePassController::takeAllStars);
  addEventListener(Events::ResourcePass_Controller_ResourcePassProxy_ResetPassMap,
                   &ResourcePassController::beginAnew);
  addEventListener(Events::Data_NewDay, &ResourcePassController::reloadAttempts);
  addEventListener(Events::Data_Ready, &ResourcePassController::reload);
}

void ResourcePassController::showDifficulties(const ShowDungeon& ask) {
  sendReq(Requests::ResourcePassProxy_chooseDifficulty, ask,
          [this, ask](const std::optional<DungeonEntry>& entry) {
            if (!entry) return;
            difficulties_.Show();
            difficulties_.update(ask.dungeon, *entry);
          });
}

void ResourcePassController::showStages(const DungeonLevel& where) {
  sendReq(Requests::ResourcePassProxy_passMap, where,
          [this, where](const std::optional<DungeonMap>& map) {
            if (!map) return;
            difficulties_.Close();
            stages_.Show();
            stages_.update(where, *map);
          });
}

void ResourcePassController::showStars(const DungeonStage& at) {
  sendReq(Requests::ResourcePassProxy_enterFreshStar, at,
          [this, at](const std::optional<StageStars>& answer) {
            if (!answer) return;
            stars_.Show();
            stars_.update(at, answer->stars);
            if (stages_.isShow()) stages_.setStars(at.stage, answer->stars);
          });
}

void ResourcePassController::buyAttempt(const ShowDungeon& ask) {
  sendReq(Requests::ResourcePassProxy_buyTimes, {.dungeon = ask.dungeon},
          [this](const std::optional<DungeonAttemptBought>& bought) {
            if (bought && difficulties_.isShow())
              difficulties_.showBought(bought->limit, bought->price);
          });
}

// --- Stars

void ResourcePassController::raiseStars(const StarRequest& request, const DungeonStage& at) {
  sendReq(request, at, [this, at](const std::optional<StageStars>& now) {
    if (!now) return;
    if (stars_.isShow()) stars_.showNew(now->stars);
    if (stages_.isShow()) stages_.setStars(at.stage, now->stars);
  });
}
void ResourcePassController::drawStars(const DungeonStage& at) {
  raiseStars(Requests::ResourcePassProxy_freshStar, at);
}
void ResourcePassController::takeAllStars(const DungeonStage& at) {
  raiseStars(Requests::ResourcePassProxy_freshFiveStar, at);
}

// --- The way back

void ResourcePassController::beginAnew(const DungeonLevel& where) {
  sendReq(Requests::ResourcePassProxy_resetMap, where,
          [this, where](const std::optional<DungeonEntry>& entry) {
            if (!entry) return;
            Tips("重置副本成功");
            if (difficulties_.isShow()) difficulties_.update(where.dungeon, *entry);
          });
}

void ResourcePassController::backToDungeons() {
  Tips("活动时间已过期");
  stages_.Close();
  difficulties_.Close();
  stars_.Close();
  box_.Close();
  dungeons_.Show();
}

// At midnight there are attempts again: nobody shall buy one for nothing.
void ResourcePassController::reloadAttempts() {
  if (difficulties_.isShow()) showDifficulties({difficulties_.dungeon()});
}
// While the line was cut, a fight may have been decided.
void ResourcePassController::reload() {
  reloadAttempts();
  if (stages_.isShow()) showStages(stages_.where());
}

}  // namespace client
