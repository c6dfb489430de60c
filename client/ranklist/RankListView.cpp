#include "client/ranklist/RankListView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/components/RankingRow.h"
#include "client/components/ScrollGridView.h"
#include "client/events/FriendsEvents.h"
#include "client/store/Leaderboards.h"
#include "client/store/Vip.h"
#include "engine/controls/ScrollArea.h"

namespace client {
namespace {

struct Board {
  RankType type;
  const char* picture;
  const char* header;  // over what it ranks by
};
constexpr std::array boards{Board{RankType::level, "level", "等级"},
                            Board{RankType::total, "total", "总战力"},
                            Board{RankType::hero, "hero", "英雄"},
                            Board{RankType::vip, "vip", "总战力"},
                            Board{RankType::athletics, "athletics", "总战力"},
                            Board{RankType::chiliarch, "chiliarch", "积分"},
                            Board{RankType::story, "story", "剧情副本进度"},
                            Board{RankType::elite, "elite", "精英副本进度"},
                            Board{RankType::transcript, "transcript", "副本总星数"}};
constexpr Rect list{98, 42, 150, 369};
constexpr float step = 41;      // so that all fit
constexpr int lastPlace = 200;  // whoever stands there or behind is on no board

void showRow(ScrollItem& cell, const LevelRankRecord& row, bool heroes) {
  showMedal(cell, row.rankNum, "UIRankList/rank_", fmt::format("第{}名", row.rankNum));
  cell.sprite("vip").setPicture(
      fmt::format("UIHome/v_{}.png", std::clamp(row.vipLevel, 0, topVipLevel)));
  cell.text("name", row.userName);
  cell.text("value", heroes ? row.heroName : std::to_string(row.level));
  leadsTo(
      cell.button("who_btn"),
      {Events::Friends_Controller_FriendsProxy_searchUser,
       {.name = row.userName, .kind = SearchUser::Buttons::ofStranger, .heroName = row.heroName}});
}

}  // namespace

RankListView::RankListView() : View("RankListView", "ranklist.RankListUI", ViewType::dialog) {
  manner_.popIn = true;
}

void RankListView::initUI() {
  bindClose(panel().button("close_btn"));
  const auto area =
      panel().add<ScrollArea>(Size{list.width, list.height}, ScrollArea::Axis::vertical);
  area->setPosition({list.x, list.y});
  area->setName("boards");
  const float height = step * boards.size();
  float y = height - step / 2;
  for (const Board& board : boards) {
    const auto button =
        createButton({"UIButton/btn_142_38_nor.png", "", "UIButton/btn_142_38.png"},
                     fmt::format("UIRankList/{}.png", board.picture), {}, [type = board.type] {
                       dispatchEvent(Events::RankList_Controller_RankListView_GetRankList, {type});
                     });
    button->setName(board.picture);
    button->setScroll(Button::Axis::vertical);
    button->setPosition({list.width / 2, y});
    area->content().addChild(button);
    y -= step;
  }
  area->setContentSize({list.width, height});
  area->showStart();
  choose(RankType::level);
}

void RankListView::choose(RankType type) {
  const auto area = panel().child("boards");
  for (const Board& board : boards) {
    const auto button = std::static_pointer_cast<ScrollArea>(area)->content().child(board.picture);
    std::static_pointer_cast<GameButton>(button)->setEnabled(board.type != type);
    if (board.type == type) panel().text("header", board.header);
  }
}

void RankListView::update(RankType type) {
  choose(type);
  const auto rows = DataManager::getRankList(type);
  const int own = DataManager::getUserCurrentRank(type);
  panel().text("own", own <= 0 || own >= lastPlace ? "未上榜" : fmt::format("{}名", own));
  panel().text("count", std::to_string(rows.size()));
  panel().node("null").setVisible(rows.empty());
  panel().list().fill(
      std::vector(rows.begin(), rows.end()),
      [heroes = type == RankType::hero](ScrollItem& cell, const LevelRankRecord& row) {
        showRow(cell, row, heroes);
      });
  panel().list().area().showStart();
}

}  // namespace client
