#include "client/arena/BracketBoard.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/HeroPictures.h"
#include "client/components/Tabs.h"
#include "client/components/Toast.h"
#include "client/core/Taps.h"
#include "client/events/ArenaEvents.h"
#include "client/events/WarnEvents.h"
#include "client/store/Heroes.h"
#include "client/store/Profile.h"
#include "client/store/Tournament.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr int groups = 4, groupRounds = 3, finalists = 4;
constexpr int labelsZ = 2, buttonsZ = 3;  // as the layouts have them

// A player of the bracket: his leader above a plate with his name.
class PlayerLabel : public Node {
 public:
  PlayerLabel(const ContestPlayerRecord& player, bool big, bool out) {
    if (!player.isFree()) addLeader(player, big ? 0.48F : 0.35F);
    const bool himself = player.name == DataManager::getUserName();
    if (!player.isFree() && himself) put<Sprite>({0, 0}, 1, "UIArena/light.png");
    put<Sprite>({0, 0}, 2, "UICommon/label_bg_124_26.png")->setScale({0.86F, 1});
    const auto name = createStrokeLabel(
        player.isFree() ? "轮空" : player.name,
        {.size = 15, .color = himself ? Color{255, 206, 90} : white, .align = Align::center});
    addChild(name, 3);
    if (out) put<Sprite>({big ? 44.F : 36.F, 32}, 4, "UIArena/die.png")->setScale(0.7F);
  }

 private:
  void addLeader(const ContestPlayerRecord& player, float scale) {
    const auto* row = DataManager::getHeroBySystemHeroId(player.hero);
    constexpr int stranger = 999901;
    const auto bust = std::make_shared<HeroBust>();
    bust->init(row ? row->cardId : stranger);
    bust->setScale(scale);
    bust->setPosition(Vec2{-bust->clickPic()->position().x, 0} * scale);
    onTap(*bust->clickPic(), [name = player.name] {
      dispatchEvent(Events::Arena_Controller_PlayerEmbattleView_Show, name);
    });
    addChild(bust);
  }
};

void watch(const Bracket::Match& match) {
  if (match.attacker.isFree() || match.defender.isFree()) return Tips("亲，轮空战无战报记录");
  dispatchEvent(Events::Arena_Controller_ArenaProxy_GetReport,
                {match.attacker.name, match.defender.name});
}

}  // namespace

// --- BracketBoard

std::string BracketBoard::slotOf(const Bracket::Label& label) const {
  return label.slot ? fmt::format("{}_{}_{}", manner_.slot, label.column, label.slot) : "champion";
}

void BracketBoard::showBracket(const Bracket& bracket) {
  for (const auto& slot : std::exchange(taken_, {})) slot->setVisible(true);
  const auto labels = std::make_shared<Node>();
  for (const Bracket::Label& label : bracket.labels) addLabel(*labels, label);
  setChild("labels", labels, labelsZ);
  columns_ = bracket.labels.empty() ? 0 : bracket.labels.back().column + 1;
  showReports(bracket.matches);
}

void BracketBoard::addLabel(Node& labels, const Bracket::Label& label) {
  const auto slot = has(slotOf(label));
  if (!slot) return;  // more than fit into the bracket
  constexpr Vec2 fromTrophy{0, -45};
  const bool champion = label.slot == 0;
  const auto shown =
      labels.put<PlayerLabel>(slot->position() + (champion ? fromTrophy : manner_.fromSlot), 0,
                              label.player, champion || manner_.bigLabels, label.out);
  shown->setName(slotOf(label));
  if (label.player.isFree()) return;
  slot->setVisible(false);
  taken_.push_back(slot);
  if (champion) shown->put<Sprite>({0, 50}, -1, "UIFightResult/light.png")->setScale({0.34F, 0.5F});
  if (columns_ == 0 || label.column < columns_) return;
  shown->setScale(0);
  shown->run(ease(Easing::bounceOut, scaleTo(0.5, 1)));
}

void BracketBoard::showReports(const std::vector<Bracket::Match>& matches) {
  for (int number = 1; const auto report = has(fmt::format("report_{}_btn", number)); ++number) {
    const bool fought = number <= std::ssize(matches);
    report->setVisible(fought);
    node(fmt::format("report_{}", number)).setVisible(fought);
    if (fought)
      button(fmt::format("report_{}_btn", number)).onTap([match = matches[number - 1]] {
        watch(match);
      });
  }
}

// --- GroupBrackets

GroupBrackets::GroupBrackets()
    : BracketBoard("arena.GroupMatchUI", {.slot = "label", .fromSlot = {0, 0}}) {
  const auto tabs = std::make_shared<ToggleBarPanel>(
      numberedTabs("UIArena/goup_nor", "UIArena/goup_pre", groups));
  tabs->standAt(node("tabs").position(), {94, 0});
  tabs->onToggle([this](int group) {
    if (std::exchange(group_, group) == group) return;
    forget();
    update();
  });
  tabs->setName("groups");
  addChild(tabs, buttonsZ);
}

void GroupBrackets::update() {
  const ContestStatusRecord& status = DataManager::getContestStatus();
  std::vector<ContestPlayerRecord> players = status.players;
  std::erase_if(players, [this](const auto& player) { return player.group != group_; });
  showBracket(bracketOf(players, 0, std::min(status.round, groupRounds)));
}

// --- FinalsBracket

FinalsBracket::FinalsBracket()
    : BracketBoard("arena.FinalsUI", {.slot = "player", .fromSlot = {0, -45}, .bigLabels = true}) {}

void FinalsBracket::update() {
  const ContestStatusRecord& status = DataManager::getContestStatus();
  std::vector<ContestPlayerRecord> left = status.players;
  std::erase_if(left, [](const auto& player) { return player.lostIn <= groupRounds; });
  showBracket(bracketOf(left, groupRounds, status.round));
  const bool open = status.betsOpen && status.backed < 0;
  node("hint").setVisible(open);
  node("tick").setVisible(false);
  for (int i = 1; i <= finalists; ++i) {
    const std::string name = fmt::format("support_{}", i);
    const bool known = i <= std::ssize(left);
    node(name).setVisible(open && known && !left[i - 1].isFree());
    node(name + "_btn").setVisible(open && known && !left[i - 1].isFree());
    if (!known) continue;
    button(name + "_btn").onTap([this, finalist = left[i - 1]] { back(finalist); });
    if (left[i - 1].place != status.backed) continue;
    node("tick").setVisible(true);
    node("tick").setPosition(node(name).position());
  }
  enableBets(true);
}

void FinalsBracket::enableBets(bool enabled) {
  for (int i = 1; i <= finalists; ++i) button(fmt::format("support_{}_btn", i)).setEnabled(enabled);
}

// Until the next status, or a refusal, there is only one bet.
void FinalsBracket::back(const ContestPlayerRecord& finalist) {
  enableBets(false);
  dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show,
                {.msg = fmt::format("是否消耗1铜币对【{}】鼎力支持？", finalist.name),
                 .callback =
                     [place = finalist.place] {
                       dispatchEvent(Events::Arena_Controller_ArenaProxy_Bet, place);
                     },
                 .closeClickCallBack = bind([this] { enableBets(true); })});
}

}  // namespace client
