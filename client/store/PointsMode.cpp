#include "client/store/PointsMode.h"

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {

PointsModeState& sections::pointsMode() { return current().pointsMode; }

void deleteThousandAward(const WireId& id) {
  std::erase_if(sections::pointsMode().awards, [&](const auto& award) { return award.id == id; });
}

void saveThousandHeroList(const Json& list) {
  if (!list.is_array()) return;
  auto& heroes = sections::pointsMode().heroes;
  heroes = readList<HeroRecord>(list);
  // Who is sent without a place has one, which only the server knows.
  constexpr int somewhere = -1;
  for (std::size_t i = 0; i < heroes.size(); ++i)
    if (!engine::json::has(list[i], "pos")) heroes[i].pos = somewhere;
}
HeroList getThousandPosHeroList() {
  return select(sections::pointsMode().heroes,
                [](const HeroRecord& hero) { return hero.pos != 0; });
}
HeroList getThousandUnPosHeroList() {
  return select(sections::pointsMode().heroes,
                [](const HeroRecord& hero) { return hero.pos == 0; });
}
void changeThousandTeamPos(const WireId& userHeroId, int pos) {
  for (HeroRecord& hero : sections::pointsMode().heroes)
    if (hero.userHeroId == userHeroId) hero.pos = pos;
}

}  // namespace client::DataManager

namespace client {

void fields(Fields& field, ThousandInfoRecord& info) {
  field("ttc", info.totalCount);
  field("pot", info.point);
  field("vig", info.vigour);
  field("vigas", info.vigourAddSecond);
  field("rank", info.rank);
  field("round", info.round);
  field("multi", info.multi);
  field("nextm", info.msLeft);
  field("rew", info.rew);
  field("st", info.status);
  field("txt1", info.txt[0]);
  field("txt2", info.txt[1]);
  field("txt3", info.txt[2]);
  field("txt4", info.txt[3]);
  field("txt5", info.txt[4]);
  field("txt6", info.txt[5]);
}
void fields(Fields& field, ThousandRankRecord& row) {
  field("un", row.username);
  field("point", row.point);
  field("rank", row.rank);
  field("win", row.win);
}
void fields(Fields& field, ThousandAwardRecord& award) {
  field("id", award.id);
  field("title", award.title);
  field("date", award.date);
  field("tls", award.tls);
}

namespace DataTranslator {
ThousandInfoRecord tranThousandInfo(const Json& sent) {
  return readRecord<ThousandInfoRecord>(sent);
}
}  // namespace DataTranslator

namespace DataManager {
void saveUserThousandInfo(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::pointsMode().info);
}
const ThousandInfoRecord& getThousandInfo() { return sections::pointsMode().info; }
void saveThousandRankListTime(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::pointsMode().live);
}
const std::vector<ThousandRankRecord>& getThousandListTime() { return sections::pointsMode().live; }
void saveThousandRankListWin(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::pointsMode().streaks);
}
const std::vector<ThousandRankRecord>& getThousandListWin() {
  return sections::pointsMode().streaks;
}
void saveThousandRankListMine(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::pointsMode().own);
}
const std::vector<ThousandRankRecord>& getThousandListMine() { return sections::pointsMode().own; }
void saveThousandAwardList(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::pointsMode().awards);
}
const std::vector<ThousandAwardRecord>& getThousandAwardList() {
  return sections::pointsMode().awards;
}
}  // namespace DataManager

}  // namespace client
