#include "client/events/ThousandRankEvents.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

const auto showMode = open(Events::ThousandRank_Controller_ThousandRankView_Show);

Json rowsOf(int count) {
  Json rows = Json::array();
  engine::Random same(5);
  for (int place = 1; place <= count; ++place)
    rows.push_back({{"un", DataManager::getRandomName(same)},
                    {"rank", place},
                    {"point", 2400 - 170 * place},
                    {"win", 20 - place}});
  return rows;
}

std::map<std::string, Json> standing(ThousandInfoRecord info) {
  info.txt = {"胜100分 平5分 败2分", "16:30",    "荣誉200×1 紫晶石×3 炼魂石×3 宝石袋×1", "5",
              "荣誉×40 绿晶石×1",    "周日21:30"};
  return {{"OnlyOne.enter",
           {{"uinfo", writeRecord(info)},
            {"rkl", rowsOf(8)},
            {"wrkl", rowsOf(8)},
            {"mrkl", Json::array({{{"un", "第13轮"}, {"rank", 4}, {"point", 230}},
                                  {{"un", "第12轮"}, {"rank", 17}, {"point", 64}}})}}}};
}

std::map<std::string, Json> packs() {
  Json all = Json::array();
  for (const char* title : {"头名", "参战礼包", "周榜前五十名", "参战礼包"})
    all.push_back(writeRecord(ThousandAwardRecord{.id = WireId(static_cast<int>(all.size()) + 1),
                                                  .title = title,
                                                  .date = "16:30 第13轮",
                                                  .tls = {{ItemType::honour, 0, 200},
                                                          {ItemType::material, 11127, 3},
                                                          {ItemType::material, 11128, 3}}}));
  return {{"OnlyOne.getRewardList", {{"list", all}}}};
}

}  // namespace

void PointsStops(Stops& tour) {
  const auto mode = [&](const char* picture, std::map<std::string, Json> says, Taps taps = "") {
    tour.inTown.push_back({.view = "ThousandRankView",
                           .type = ViewType::panel,
                           .open = showMode,
                           .picture = picture,
                           .taps = std::move(taps),
                           .says = std::move(says)});
  };
  const ThousandInfoRecord busy{.totalCount = 12,
                                .point = 128'450,
                                .vigour = 17,
                                .vigourAddSecond = 244,
                                .rank = 1,
                                .round = 23,
                                .multi = 10,
                                .msLeft = 1'205'000,
                                .rew = true};
  mode("points_mode", {});
  mode("points_at_the_top", standing(busy));
  mode("points_own_rounds", standing(busy), "tabs/togglebar3");
  mode("points_no_rounds", {}, "tabs/togglebar3");
  auto queued = busy;
  queued.status = ThousandInfoRecord::Status::queued;
  mode("points_queued", standing(queued));
  mode("points_closed",
       standing({.vigour = 30, .status = ThousandInfoRecord::Status::outsideSignUp}));

  const auto dialog = [&](const char* view, const char* picture, Taps taps,
                          std::map<std::string, Json> says = {}) {
    tour.inTown.push_back({.view = view,
                           .type = ViewType::dialog,
                           .open = showMode,
                           .picture = picture,
                           .taps = std::move(taps),
                           .says = std::move(says)});
  };
  dialog("ThousandRuleView", "", "explain_btn");
  dialog("ThousandExchangeView", "", "exchange_btn");
  dialog("GetAwardView", "points_no_packs", "award_btn");
  dialog("GetAwardView", "points_packs", "award_btn", packs());
  dialog("AwardInfoView", "", {"award_btn", "cell 1"}, packs());
  dialog("CommonTeamView", "", "zhenrong_btn");
}

}  // namespace gallery
