#include "client/pvp/PvpView.h"

#include <fmt/format.h>

#include <array>

#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/ExpeditionEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/PkEvents.h"
#include "client/events/ThousandRankEvents.h"
#include "client/store/DuelArena.h"
#include "client/store/Expedition.h"
#include "client/store/HeroChoice.h"
#include "client/store/Ladder.h"
#include "client/store/Profile.h"
#include "client/store/Tournament.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr int expedition = 3, duelArena = 4;

struct Gate {
  int level;
  Notice opens;
};
const Gate& gateOf(int id) {
  static const std::array<Gate, 4> gates{
      {{Config::pkMinLevel, Events::Pk_Controller_PkView_Show},
       {Config::thousandRankMinLevel, Events::ThousandRank_Controller_ThousandRankView_Show},
       {Config::expeditionMinLevel, Events::Expedition_Controller_ExpeditionView_Show},
       {Config::pkRankMinLevel, Events::PKRank_Controller_PKRankView_Show}}};
  return gates.at(static_cast<std::size_t>(id) - 1);
}

void enter(const PvpModeRecord& mode) {
  if (!mode.open) return Tips("尚未开放");
  if (mode.id == expedition && !DataManager::checkHeroOverTwenty())
    return Tips("不存在超过20级的武将");
  gateOf(mode.id).opens.send();
}

void showGate(ScrollItem& cell, const PvpModeRecord& mode) {
  const auto picture = [&mode](const char* state) {
    return fmt::format("UIPvp/activity_{}_{}.png", state, mode.id);
  };
  const bool open = DataManager::getUserLevel() >= gateOf(mode.id).level;
  const auto gate = createButton({picture("normal"), picture("pressed"), picture("disable")}, "",
                                 {}, [mode] { enter(mode); });
  gate->setEnabled(open);
  gate->setScroll(Button::Axis::horizontal);
  gate->setPosition(cell.middle());
  gate->setName("gate");
  addPressEffect(*gate);
  cell.addChild(gate);
  if (mode.id != duelArena || !DataManager::getArenaTips()) return;
  // The tournament has something to say.
  const auto badge = cell.put<Sprite>({160, 310}, 2, "UICommon/have_new_tips.png");
  badge->run(forever(sequence({scaleTo(0.2, 1.2F), scaleTo(0.2, 1)})));
}

}  // namespace

PvpView::PvpView() : View("PvpView", "pvp.PvpUI", ViewType::panel) { manner_.listEntrance = true; }

void PvpView::initUI() { bindBack(panel().button("back_btn")); }

void PvpView::update(const ShowContests& ask) {
  constexpr float step = 220;
  const auto modes = DataManager::getPvpConfig();
  panel().list().fill(std::vector(modes.begin(), modes.end()), showGate);
  if (ask.index > 1)
    panel().list().area().setOffsetSilently({step * static_cast<float>(1 - ask.index), 0});
}

}  // namespace client
