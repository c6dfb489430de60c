#include "client/pk/PkController.h"

#include "client/components/Toast.h"
#include "client/events/PkRequests.h"
#include "client/layer/TellResult.h"
#include "client/store/PlayerState.h"

namespace client {

void PkController::initListeners() {
  addEventListener(Events::Pk_Controller_PkView_Show, &PkController::showLadder);
  addEventListener(Events::Pk_Controller_RankView_Show, &PkController::showRanking);
  opens(Events::Pk_Controller_RewardListView_Show, rewards_);
  addEventListener(Events::Pk_Controller_PkResultView_Show, &PkController::showResult);
  opens(Events::Pk_Controller_HistroyResultView_Show, bestPlace_);
  addEventListener(Events::Pk_Controller_PlayerEmbattleView_Show, &PkController::showPlayer);
  addEventListener(Events::Pk_Controller_PlayerEmbattleView_SearchShow, &PkController::showFound);
  closes(Events::Pk_Controller_PlayerEmbattleView_Close, player_);
  addEventListener(Events::Pk_Controller_Refresh_Update, &PkController::refresh);
  opens(Events::Pk_Controller_Proxy_PkBuyChanceView_Show, purchase_);
  opens(Events::Pk_Controller_ExchangeView_Show, shop_);
  addEventListener(Events::Pk_Controller_Proxy_PkBuyChanceView_BuyChance,
                   &PkController::buyChallenge);
  keepsCurrent(ladder_, &PkController::showLadder);
  keepsCurrent(ranking_, &PkController::showRanking);
}

// Also after whatever changes the player's standing: the server tells it anew.
// Until then the rivals who stand there stay.
void PkController::showLadder() {
  const bool opens = !ladder_.isShow();
  ladder_.Show();
  if (opens) ladder_.update({});
  load();
}

void PkController::load() {
  sendReq(Requests::PkProxy_enter, {}, [this](const Rivals& rivals) {
    if (ladder_.isShow()) ladder_.update(rivals);
    if (purchase_.isShow()) purchase_.update();  // one more challenge may cost another price now
  });
}

void PkController::showRanking() {
  ranking_.Show();
  ranking_.update({});
  sendReq(Requests::PkProxy_loadRank, {}, [this](const Rivals& best) {
    if (ranking_.isShow()) ranking_.update(best);
  });
}

void PkController::showResult(const FightResultRecord& fight) {
  tellResult(fight, victory_, defeat_);
  if (ladder_.isShow()) load();
}

void PkController::showPlayer(const ShowPlayerById& player) {
  sendReq(Requests::PkProxy_userDetail, player.id,
          [this](const std::optional<PlayerDetailRecord>& found) {
            if (!found) return;
            player_.Show();
            player_.update({.data = *found});
          });
}

// Nobody adds a friend twice, or himself.
void PkController::showFound(const ShowPlayer& player) {
  ShowPlayer shown = player;
  const std::string& name = shown.data.userName;
  if (shown.kind == SearchUser::Buttons::ofStranger &&
      (DataManager::isFriendByName(name) || name == DataManager::getUserName()))
    shown.kind = SearchUser::Buttons::none;
  player_.Show();
  player_.update(shown);
}

void PkController::refresh() {
  sendReq(Requests::PkProxy_refresh, {}, [this](const std::optional<Rivals>& rivals) {
    if (rivals && ladder_.isShow()) ladder_.showRivals(*rivals);
  });
}

void PkController::spentPrestige() {
  if (ladder_.isShow()) showLadder();
}

void PkController::buyChallenge(const BuyChallenge& purchase) {
  sendReq(Requests::PkProxy_buyChance, purchase, [this](int code) {
    if (code == BuyChallenge::noneLeft) return Tips("已达到今天购买上限");
    if (code != DATA_SUCC) return Tips("购买失败");
    Tips("购买成功");
    purchase_.Close();
    showLadder();
  });
}

}  // namespace client
