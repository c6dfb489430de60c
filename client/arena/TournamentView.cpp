#include "client/arena/TournamentView.h"

#include <algorithm>

#include "client/arena/SignUp.h"
#include "client/components/GameButton.h"
#include "client/core/Covers.h"
#include "client/core/Readable.h"
#include "client/events/ArenaEvents.h"
#include "client/events/HeroEvents.h"
#include "client/store/Profile.h"
#include "client/store/Tournament.h"

namespace client {
namespace {

using Phase = ContestStatusRecord::Phase;

constexpr int messagesZ = 10;

std::shared_ptr<TournamentPhase> make(Phase phase) {
  switch (phase) {
    case Phase::closed:
    case Phase::signUp:
      return std::make_shared<SignUp>();
    case Phase::groups:
      return std::make_shared<GroupBrackets>();
    case Phase::finals:
      return std::make_shared<FinalsBracket>();
  }
  return nullptr;
}

}  // namespace

TournamentView::TournamentView() : View("ArenaView", "arena.ArenaUI", ViewType::panel) {}

void TournamentView::initUI() {
  UIPanel& p = panel();
  bindBack(p.button("back_btn"));
  leadsTo(p.button("embattle_btn"), Events::Hero_Controller_HeroEmbattleView_Show);
  leadsTo(p.button("report_btn"), Events::Arena_Controller_HistoryListView_Show);
  leadsTo(p.button("help_btn"), Events::Arena_Controller_HelpView_Show);
  p.every(1, [this] { showTimeLeft(); });
}

void TournamentView::update() {
  const ContestStatusRecord& status = DataManager::getContestStatus();
  const bool matches = status.phase == Phase::groups || status.phase == Phase::finals;
  UIPanel& p = panel();
  for (const char* name : {"embattle", "embattle_btn", "report", "report_btn", "countDown_pic",
                           "count_down", "match_name"})
    p.node(name).setVisible(matches);
  p.node("next_pic").setVisible(matches && !status.isOver());
  p.text("match_name", status.isOver() ? "" : status.nextPhase);
  p.sprite("countDown_pic")
      .setPicture(status.isOver() ? "UIArena/next_countDown_pic.png" : "UIArena/count_down.png");
  showTimeLeft();
  showPhase();
}

// A phase keeps its node until the next one begins.
void TournamentView::showPhase() {
  const auto& phase = DataManager::getContestStatus().phase;
  if (!phase) return;
  auto shown = std::dynamic_pointer_cast<TournamentPhase>(panel().child("phase"));
  if (!shown || shown->tag() != static_cast<int>(*phase)) {
    shown = make(*phase);
    if (shown) shown->setTag(static_cast<int>(*phase));
    panel().setChild("phase", shown, 1);
  }
  if (shown) shown->update();
}

void TournamentView::showTimeLeft() {
  const std::int64_t left =
      DataManager::getContestStatus().phaseEnds - DataManager::getServerSystemTimeNow();
  panel().text("count_down", formatTime(std::max<std::int64_t>(left, 0) / 1000));
}

// Messages pile up; one touch takes all of them away.
void TournamentView::showMessage() {
  const std::optional<ArenaTip> message = DataManager::getArenaTips();
  if (!message) return;
  DataManager::checkedArenaTips();
  auto pile = panel().child("messages");
  if (!pile) {
    pile = createTranslucentLayer();
    pile->setTouch({.everywhere = true, .handle = [this](const Touch& touch) {
                      if (touch.isTap()) panel().setChild("messages", nullptr);
                      return true;
                    }});
    panel().setChild("messages", pile, messagesZ);
  }
  pile->put<Sprite>(screenCenter, 0, "UIArena/def_failure.png");
  pile->put<Sprite>(screenCenter + Vec2{190, -60}, 0, "UIArena/close_pic.png");
  const auto words = createLabel(
      message->msg,
      {.size = 18, .color = Color{240, 240, 3}, .align = Align::center, .box = {360, 0}});
  words->setPosition(screenCenter + Vec2{0, -35});
  pile->addChild(words);
}

}  // namespace client
