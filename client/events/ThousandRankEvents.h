#pragma once

#include "client/events/Event.h"
#include "client/store/PointsMode.h"

namespace client {

struct ChatMessageRecord;

struct ShowPointsMode {
  int index = 1;  // of the three rankings
};

struct ClaimPack {
  WireId id;
};
inline void fields(Fields& field, ClaimPack& ask) { field("id", ask.id); }

// In a line-up of its own, a hero takes another place, and whoever stands there his.
struct MoveInTeam {
  WireId hero;
  std::optional<WireId> other;
  int from = 0;  // 0: outside the line-up
  int to = 0;
};
inline void fields(Fields& field, MoveInTeam& move) {
  field("hId1", move.hero);
  field("hId2", move.other);
  field("p1", move.from);
  field("p2", move.to);
}

namespace Events {
inline constexpr Event<ShowPointsMode> ThousandRank_Controller_ThousandRankView_Show{
    "ThousandRank_Controller_ThousandRankView_Show"};
inline constexpr Event<> ThousandRank_Controller_GetAwardView_Show{
    "ThousandRank_Controller_GetAwardView_Show"};
inline constexpr Event<ThousandAwardRecord> ThousandRank_Controller_AwardInfo_Show{
    "ThousandRank_Controller_AwardInfo_Show"};
inline constexpr Event<> ThousandRank_Controller_ExchangeAwardView_Show{
    "ThousandRank_Controller_ExchangeAwardView_Show"};
inline constexpr Event<> ThousandRank_Controller_ThousandRuleView_Show{
    "ThousandRank_Controller_ThousandRuleView_Show"};
inline constexpr Event<> ThousandRank_Controller_ThousandTeamView_Show{
    "ThousandRank_Controller_ThousandTeamView_Show"};
inline constexpr Event<MoveInTeam> ThousandRank_Controller_ThousandTeamView_changePos{
    "ThousandRank_Controller_ThousandTeamView_changePos"};
inline constexpr Event<ClaimPack> ThousandRank_Controller_ThousandRankProxy_getAward{
    "ThousandRank_Controller_ThousandRankProxy_getAward"};
inline constexpr Event<ShowPointsMode> ThousandRank_Controller_ThousandRankProxy_searchRival{
    "ThousandRank_Controller_ThousandRankProxy_searchRival"};
inline constexpr Event<> ThousandRank_Controller_ThousandRankProxy_outRival{
    "ThousandRank_Controller_ThousandRankProxy_outRival"};
inline constexpr Event<> ThousandRank_Controller_ExchangeAwardView_refreshHonour{
    "ThousandRank_Controller_ExchangeAwardView_refreshHonour"};
inline constexpr Event<ChatMessageRecord> ThousandRank_Controller_ThousandRankView_message{
    "ThousandRank_Controller_ThousandRankView_message"};
// A fight has come: until the screen is filled anew, nobody leaves it.
inline constexpr Event<> ThousandRank_Controller_ThousandRankView_backEnabled{
    "ThousandRank_Controller_ThousandRankView_backEnabled"};
}  // namespace Events

}  // namespace client
