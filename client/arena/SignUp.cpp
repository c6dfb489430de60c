#include "client/arena/SignUp.h"

#include <fmt/format.h>

#include "client/components/Cards.h"
#include "client/core/Alert.h"
#include "client/core/Readable.h"
#include "client/core/Taps.h"
#include "client/events/ArenaEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

using Status = ContestStatusRecord;

constexpr Color good{174, 255, 0};

std::string timeTo(std::int64_t serverMs) {
  return countdown(serverMs - DataManager::getServerSystemTimeNow());
}

enum class Side { left, right };  // they face each other

// A card in its frame; a tap shows the player's line-up.
void showCard(Node& place, int card, const std::string& player, Side side) {
  const auto picture = std::make_shared<CardNode>(card);
  picture->setScale(0.56F);
  picture->setFlippedX(side == Side::right);
  picture->setPosition(place.middle());
  onTap(*picture,
        [player] { dispatchEvent(Events::Arena_Controller_PlayerEmbattleView_Show, player); });
  place.setChild("card", picture);
}

}  // namespace

// --- SignUp

SignUp::SignUp() : TournamentPhase("arena.SignUpUI") {
  leadsTo(button("history_btn"), Events::Arena_Controller_HistoryListView_Show);
}

void SignUp::update() {
  const Status& status = DataManager::getContestStatus();
  text("last_num", fmt::format("{}/{}", contestPlaces - status.taken, contestPlaces));
  text("max_rank", status.bestPlace);
  auto part = std::dynamic_pointer_cast<TournamentPhase>(child("part"));
  if (!part || part->tag() != static_cast<int>(status.part)) {
    part = nullptr;
    if (status.part == Status::Part::outside) part = std::make_shared<FreePlaces>();
    if (status.part == Status::Part::holder) part = std::make_shared<HeldPlace>();
    if (part) part->setTag(static_cast<int>(status.part));
    setChild("part", part);
  }
  if (part) part->update();
}

// --- FreePlaces

FreePlaces::FreePlaces() : TournamentPhase("arena.SignUpMainUI") {
  button("signUp_btn").onTap([this] {
    button("signUp_btn").setEnabled(false);
    dispatchEvent(Events::Arena_Controller_ArenaProxy_Reg);
  });
  every(1, [this] { showTimeLeft(); });
}

void FreePlaces::update() {
  const Status& status = DataManager::getContestStatus();
  const bool open = status.phase == Status::Phase::signUp;
  for (const char* name : {"big_cd", "count_down", "signUp", "signUp_btn"})
    node(name).setVisible(open);
  node("match_desc").setVisible(!open);
  button("signUp_btn").setEnabled(true);
  if (status.taken >= contestPlaces) sprite("signUp").setPicture("UIArena/signUp/rob_txt.png");
  showTimeLeft();
}

void FreePlaces::showTimeLeft() {
  text("count_down", timeTo(DataManager::getContestStatus().phaseEnds));
}

// --- HeldPlace

HeldPlace::HeldPlace() : TournamentPhase("arena.SignUpRoomUI") {
  leadsTo(button("report_btn"), Events::Arena_Controller_ArenaProxy_GetReport);
  button("signUp_btn").onTap([this] {
    asked_ = true;
    showTimeLeft();
    dispatchEvent(Events::Arena_Controller_ArenaProxy_Reg);
  });
  button("endCD_btn").onTap([this] { endCoolDown(); });
  every(1, [this] { showTimeLeft(); });
  showHimself();
}

void HeldPlace::showHimself() {
  const auto heroes = DataManager::getFightHeros();
  if (!heroes.empty())
    showCard(node("player_bg"), heroes.front()->row().cardId, DataManager::getUserName(),
             Side::left);
  text("player_name", DataManager::getUserName());
  text("player_level", fmt::format("等级：{}", DataManager::getUserLevel()));
  text("player_power", fmt::format("战力：{}", DataManager::getUserTotalPower()));
}

void HeldPlace::update() {
  const Status& status = DataManager::getContestStatus();
  const bool lost = status.fight == Status::Fight::lost;
  text("tips", status.message);
  textColor("tips", lost ? white : good);
  node("kong").setVisible(status.fight == Status::Fight::none);
  node("win").setVisible(status.fight == Status::Fight::won);
  node("fail").setVisible(lost);
  showOpponent();
  asked_ = false;
  showTimeLeft();
}

void HeldPlace::showOpponent() {
  const Status& status = DataManager::getContestStatus();
  const bool known = status.fight != Status::Fight::none && status.opponent;
  for (const char* name : {"enemy_bg", "enemy_name_bg", "enemy_info", "enemy_name", "enemy_level",
                           "enemy_power", "report", "report_btn"})
    node(name).setVisible(known);
  if (!known) return;
  const ContestOpponentRecord& other = *status.opponent;
  showCard(node("enemy_bg"), other.card, other.name, Side::right);
  text("enemy_name", other.name);
  text("enemy_level", fmt::format("等级：{}", other.level));
  text("enemy_power", fmt::format("战力：{}", other.power));
}

// Whoever has lost rests before he may come again.
void HeldPlace::showTimeLeft() {
  const Status& status = DataManager::getContestStatus();
  text("count_down", timeTo(status.phaseEnds));
  const bool lost = status.fight == Status::Fight::lost;
  const bool rests = lost && status.coolDownEnds > DataManager::getServerSystemTimeNow();
  text("signUp_cd", timeTo(status.coolDownEnds));
  for (const char* name : {"desc_2", "signUp_cd", "endCD", "endCD_btn"})
    node(name).setVisible(rests);
  for (const char* name : {"signUp", "signUp_btn"}) {
    node(name).setVisible(lost);
    // Alone in the middle, or beside the other one.
    const Vec2 other = node("endCD_btn").position();
    node(name).setPosition({rests ? 2 * screenCenter.x - other.x : screenCenter.x, other.y});
  }
  button("signUp_btn").setEnabled(!rests && !asked_);
  button("endCD_btn").setEnabled(!asked_);
}

void HeldPlace::endCoolDown() {
  confirm(fmt::format("是否消耗{}元宝消除冷却时间？", contestRestPrice), bind([this] {
            asked_ = true;
            showTimeLeft();
            dispatchEvent(Events::Arena_Controller_ArenaProxy_EndCoolTime);
          }));
}

}  // namespace client
