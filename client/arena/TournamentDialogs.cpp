#include "client/arena/TournamentDialogs.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

#include "client/components/FightRecords.h"
#include "client/components/ResultDialog.h"
#include "client/components/Tabs.h"
#include "client/core/Sound.h"
#include "client/events/FightEvents.h"
#include "client/motion/ActionTable.h"
#include "client/store/Fights.h"
#include "client/store/Tournament.h"

namespace client {
namespace {

constexpr Color brown{96, 57, 19}, green{24, 138, 38}, orange{210, 93, 36};

FightRecords::Line lineOf(const ContestHistoryRecord& fight) {
  constexpr float size = 14;
  const auto run = [](const std::string& text, Color color) {
    return engine::RichText::Run{.text = text, .size = size, .color = color};
  };
  std::vector runs{run(fight.time + "你在", brown), run(fmt::format("【{}】", fight.stage), green)};
  const auto opponent = run(fmt::format("【{}】", fight.opponent), orange);
  if (fight.won) {
    runs.push_back(run("击败了", brown));
    runs.push_back(opponent);
  } else {
    runs.push_back(run("被", brown));
    runs.push_back(opponent);
    runs.push_back(run("击败了", brown));
  }
  return {fight.won, runs};
}

}  // namespace

// --- TournamentHistoryView

TournamentHistoryView::TournamentHistoryView()
    : View("HistoryListView", "arena.HistoryListUI", ViewType::dialog) {
  manner_.popIn = true;
}

void TournamentHistoryView::initUI() { bindClose(panel().button("close_btn")); }

void TournamentHistoryView::update(const std::vector<ContestHistoryRecord>& fights) {
  constexpr Rect window{212, 52, 375, 331};
  std::vector<FightRecords::Line> lines;
  std::ranges::transform(fights, std::back_inserter(lines), lineOf);
  panel().setChild("fights", std::make_shared<FightRecords>(window, lines));
  panel().node("tips1").setVisible(fights.empty());
}

// --- TournamentHelpView

TournamentHelpView::TournamentHelpView() : View("HelpView", "arena.HelpUI", ViewType::dialog) {
  manner_.popIn = true;
}

void TournamentHelpView::initUI() {
  bindClose(panel().button("close_btn"));
  constexpr Vec2 title{190, 360}, description{330, 360};  // above the first row
  constexpr float apart = 32;
  const auto prizes = std::make_shared<Node>();
  for (const StaticContestRewardRecord& prize : DataManager::getSystemContestRewardList()) {
    const Vec2 down{0, -apart * static_cast<float>(prize.rewardId)};
    const auto write = [&](const std::string& text, Vec2 at) {
      const auto label = createLabel(text, {.size = 15, .color = brown, .align = Align::left});
      label->setPosition(at + down);
      prizes->addChild(label);
    };
    write(prize.title, title);
    write(prize.description, description);
  }
  panel().setChild("prizes", prizes, 1);
  const auto tabs = std::make_shared<ToggleBarPanel>(
      numberedTabs("UIArena/help/btn_nor", "UIArena/help/btn_pre", 2));
  tabs->standAt(panel().node("tabs").position(), {0, -104});
  tabs->onToggle([this](int page) { showPage(page); });
  panel().setChild("pages", tabs, 1);
}

void TournamentHelpView::update() { showPage(1); }

void TournamentHelpView::showPage(int page) {
  panel().node("rule").setVisible(page == 1);
  panel().node("form").setVisible(page == 2);
  panel().child("prizes")->setVisible(page == 2);
}

// --- TournamentResultView

TournamentResultView::TournamentResultView()
    : View("ArenaResultView", "arena.ArenaResultUI", ViewType::dialog) {}

void TournamentResultView::update(const FightResultRecord& fight) {
  playSoundEffect("fight_succ");
  const auto& [winner, loser] = fight.won() ? std::tie(fight.atkUsername, fight.defUsername)
                                            : std::tie(fight.defUsername, fight.atkUsername);
  panel().text("desc", fmt::format("{}将{}打败了", winner, loser));
  constexpr float below = -480;
  const auto board = gather(panel(), {"win_bg", "ribbon", "decided", "fightResult_desc", "desc"});
  board->setPosition({0, below});
  board->run(motion("UI_WinFrame_Action"));
  leaveByTouch(panel(), [this] {
    Close();
    dispatchEvent(Events::Fight_Controller_FightView_Close);
  });
}

}  // namespace client
