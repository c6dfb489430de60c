#include "client/layer/WayBack.h"

#include <vector>

#include "client/events/ArenaEvents.h"
#include "client/events/BagEvents.h"
#include "client/events/BattleEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/PvpEvents.h"
#include "client/events/ThousandRankEvents.h"

namespace client {
namespace {

struct Ways {
  std::string_view from;
  std::vector<Notice> back;  // the name of each holds the name of the screen that it opens
};

const std::vector<Ways>& allWays() {
  static const std::vector<Ways> ways{
      {"HeroEmbattleView",
       {Events::Home_Controller_HomeView_Show, Events::Arena_Controller_ArenaView_Show,
        Events::ThousandRank_Controller_ThousandRankView_Show}},
      {"SceneView", {Notice(Events::Battle_Controller_BattleView_Show, {.from = "SceneView"})}},
      {"ArenaView", {Events::Pvp_Controller_PvpView_Show}},
      {"BagSellView", {Events::Bag_Controller_BagView_Show}},
      {"StoneSellView", {Events::Bag_Controller_BagView_Show}},
      {"HeroSellView", {Events::Hero_Controller_HeroListView_Show}},
      {"PkView", {Events::Pvp_Controller_PvpView_Show}},
      {"PKRankView", {Events::Pvp_Controller_PvpView_Show}},
      {"ExpeditionView", {Events::Pvp_Controller_PvpView_Show}},
      {"ThousandRankView", {Events::Pvp_Controller_PvpView_Show}},
  };
  return ways;
}

}  // namespace

Notice wayBack(std::string_view screen, std::string_view before) {
  for (const Ways& ways : allWays()) {
    if (ways.from != screen) continue;
    for (const Notice& way : ways.back)
      if (way.name().find(before) != std::string_view::npos) return way;
  }
  return {};
}

}  // namespace client
