#include "client/pk/LadderResults.h"

#include <fmt/format.h>

#include "client/events/FightEvents.h"
#include "client/events/PkEvents.h"
#include "client/store/PlayerState.h"

namespace client {

PkResultView::PkResultView(Kind kind)
    : View(kind == Kind::won ? "PkResultWinView" : "PkResultFailedView",
           kind == Kind::won ? "pk.PkResultWinUI" : "pk.PkResultFailedUI", ViewType::dialog),
      kind_(kind) {}

void PkResultView::update(const FightResultRecord& fight) {
  const bool points = fight.type == FightKind::thousandFight;
  const std::int64_t won = fight.dropList ? fight.dropList->prestige : 0;
  panel().text("txt_prestige",
               points ? fmt::format("积分+{}", fight.point)
                      : fmt::format("声望+{}", kind_ == Kind::won ? won : prestigeOfLoss));
  panel().text("txt_name", DataManager::getUserName());
  panel().text("txt_rank", fmt::format("Lv:{}", DataManager::getUserLevel()));
  bindClose(panel().button("sure_btn"),
            [points] { dispatchEvent(Events::Fight_Controller_FightView_Close, {.pk = !points}); });
}

PkHistoryResultView::PkHistoryResultView()
    : View("PkHistoryResultView", "pk.PkHistoryResultUI", ViewType::dialog) {
  manner_.popIn = true;
}

void PkHistoryResultView::update() {
  const int best = DataManager::getUserPKBestRank(), now = DataManager::getRank();
  const int before = DataManager::getUserPKPreRank();
  const int rise = (before == 0 ? now : before) - best;
  panel().text("history_rank_txt", std::to_string(best));
  panel().text("cur_rank_txt", std::to_string(now));
  panel().text("up_txt", rise > 0 ? fmt::format("(        {})", rise) : "");
  panel().node("arrow").setVisible(rise > 0);
  panel().text("award_txt", std::to_string(DataManager::getPkGoldAward()));
  bindClose(panel().button("sure_btn"),
            [] { dispatchEvent(Events::Fight_Controller_IsFinishAchieve_IsShow); });
}

}  // namespace client
