#include "client/pk/PkView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Cards.h"
#include "client/components/GameButton.h"
#include "client/components/ScrollGridView.h"
#include "client/components/VerticalText.h"
#include "client/core/PicturesAndTexts.h"
#include "client/core/Readable.h"
#include "client/events/FightEvents.h"
#include "client/events/PkEvents.h"
#include "client/store/Fights.h"
#include "client/store/Heroes.h"
#include "client/store/Ladder.h"
#include "client/store/Profile.h"
#include "engine/scene/Clip.h"

namespace client {
namespace {

constexpr Size cardWindow{140, 165};
constexpr int fitting = 3;  // so many stand side by side

// A rival as he looks from afar: his picture, his name along the side, his power below.
std::shared_ptr<Node> cardOf(const PkPlayerRecord& rival) {
  auto card = std::make_shared<Node>();
  card->put<Sprite>({0, 0}, 0, "UIPk/bg_card_146_176.png");
  const auto window = std::make_shared<ClipRect>(Rect{0, 0, cardWindow.width, cardWindow.height});
  window->setPosition({-cardWindow.width / 2, -cardWindow.height / 2});
  const auto picture = window->add<CardNode>(rival.imgId);
  picture->setPosition({cardWindow.width / 2, cardWindow.height / 2 + 11});
  picture->setScale(0.7F);
  card->addChild(window, 1);
  card->put<Sprite>({-56, 26}, 2, "UIPk/bg_txt_21_95.png");
  const auto name = card->put<VerticalText>({-56, 66}, 3);
  name->setString(rival.nickname, 16, Color{255, 250, 190});
  return card;
}

void challenge(const WireId& rival) {
  dispatchEvent(Events::Fight_Controller_FightView_Show,
                {.targetType = FightKind::pkFight, .targets = {rival}, .jumps = 1});
}

void showRival(ScrollItem& cell, const PkPlayerRecord& rival) {
  cell.text("item_rank", fmt::format("排名:{}", rival.totalRank));
  cell.text("item_power", fmt::format("战力:{}", shortNumber(rival.strength)));
  cell.put<Node>(cell.node("card").position(), 1)->addChild(cardOf(rival));
  const bool himself = rival.playerId == DataManager::getUserInfo().playerId;
  cell.node("pk_btn").setVisible(!himself);
  cell.button("pk_btn").onTap([id = rival.playerId] { challenge(id); });
}

// His place in the list. For a newcomer he stands behind others who are far above both.
int firstBeatable(const std::vector<PkPlayerRecord>& rivals) {
  const auto found = std::ranges::find_if(rivals, [](const PkPlayerRecord& rival) {
    return rival.strength <= DataManager::getUserTotalPower();
  });
  return static_cast<int>(found - rivals.begin()) + 1;
}

}  // namespace

PkView::PkView() : View("PkView", "pk.PkUI", ViewType::panel) {}

void PkView::initUI() {
  UIPanel& p = panel();
  bindBack(p.button("back_btn"));
  leadsTo(p.button("buychance_btn"), Events::Pk_Controller_Proxy_PkBuyChanceView_Show);
  leadsTo(p.button("fresh_btn"), Events::Pk_Controller_Refresh_Update);
  leadsTo(p.button("exchange_btn"), Events::Pk_Controller_ExchangeView_Show);
  leadsTo(p.button("rank_btn"), Events::Pk_Controller_RankView_Show);
  leadsTo(p.button("rewardList_btn"), Events::Pk_Controller_RewardListView_Show);
}

void PkView::update(const std::vector<PkPlayerRecord>& rivals) {
  showStanding();
  showRivals(rivals);
}

void PkView::showStanding() {
  const UserInfoRecord& user = DataManager::getUserInfo();
  UIPanel& p = panel();
  p.text("name_txt", user.username);
  p.text("level_txt", fmt::format("等级：{}", user.level));
  p.text("strength_txt", std::to_string(DataManager::getUserTotalPower()));
  p.text("rank_txt", std::to_string(DataManager::getRank()));
  p.text("score_txt", std::to_string(DataManager::getScore()));
  p.text("pk_num_txt", std::to_string(DataManager::getPkTimeLimit()));
}

void PkView::showRivals(std::vector<PkPlayerRecord> rivals) {
  std::ranges::sort(rivals, {}, &PkPlayerRecord::totalRank);
  const bool fits = std::ssize(rivals) <= fitting;
  ScrollGridView& list = panel().list();
  const bool first = list.count() == 0;
  const int beatable = firstBeatable(rivals);
  list.fill(std::move(rivals), showRival, [](ScrollItem&, const PkPlayerRecord& rival, Vec2) {
    dispatchEvent(Events::Pk_Controller_PlayerEmbattleView_Show, {.id = rival.playerId});
  });
  if (first) list.showUpTo(beatable);
  list.area().setDraggable(!fits);
}

}  // namespace client
