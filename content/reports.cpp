// Writes the fights that ship with the game:  reports ROOT
//
// One opens the story: 吕布 and 项羽 meet, each with his people, at the height of their strength.
// The other is a sample for whoever wants to look at a fight.
#include <fstream>
#include <iostream>
#include <stdexcept>

#include "client/tables/StaticData.h"
#include "testserver/Battle.h"
#include "testserver/BattleReport.h"

namespace {

using testserver::Warrior;
using testserver::warriorOf;

struct Side {
  std::vector<const char*> names;  // by their places
  int quality;
  int level;
  double rage;
  double life = 1;  // less makes a short fight
};

std::vector<Warrior> called(const Side& side, double lives) {
  std::vector<Warrior> warriors;
  for (const char* name : side.names) {
    const auto& heroes = client::StaticDataManager::tables().heroes.rows();
    const auto row = std::ranges::find_if(heroes, [&](const client::StaticHeroRecord& hero) {
      return hero.heroName == name && hero.color == side.quality;
    });
    if (row == heroes.end()) throw std::runtime_error(std::string("nobody is called ") + name);
    warriors.push_back(warriorOf(*row, side.level, static_cast<int>(warriors.size()) + 1));
    warriors.back().rage = side.rage;
    warriors.back().life *= side.life * lives;
  }
  return warriors;
}

// Chance decides, so a fight is fought many times; of those that are as long as it should be, the
// one ships that has most to show.
void write(const std::filesystem::path& file, const Side& attackers, const Side& defenders,
           int fewestRounds, int mostRounds) {
  testserver::BattleRules rules(client::StaticDataManager::tables().files);
  std::size_t most = 0;
  engine::Json best;
  for (std::uint64_t seed = 1; seed <= 8000; ++seed) {
    engine::Random random(seed);
    const double lives = random.real(.8, 1.2);
    auto outcome = fight(rules, random, called(attackers, lives), called(defenders, lives));
    if (outcome.rounds < fewestRounds || outcome.rounds > mostRounds) continue;
    const std::size_t sights = testserver::sightsOf(outcome.report).size();
    if (sights <= most) continue;
    most = sights;
    best = std::move(outcome.report);
  }
  if (!most) throw std::runtime_error("no fight for " + file.string() + " has the right length");
  std::ofstream(file) << engine::json::write(best);
}

}  // namespace

int main(int count, char** arguments) try {
  if (count != 2) throw std::runtime_error("usage: reports ROOT");
  const std::filesystem::path root = arguments[1];
  engine::Files files(root);
  files.addSearchPath(root);
  const client::StaticTables tables(files);
  const auto folder = root / "static_data_client";
  write(folder / "fight_demo.json",
        {{"花木兰", "吕布", "冼夫人", "后羿", "诸葛亮", "华佗"}, 9, 60, 100, .72},
        {{"荆轲", "项羽", "白起", "虞姬", "武则天", "蔡文姬"}, 9, 60, 100, .72}, 2, 2);
  write(folder / "FightReport.json",
        {{"周处", "阿余", "程咬金", "南郭", "张仲景", "后羿"}, 3, 20, 66, .9},
        {{"荆轲", "愚公", "廉颇", "孟婆", "赵括", "孟获"}, 3, 20, 66, .9}, 3, 5);
} catch (const std::exception& error) {
  std::cerr << error.what() << '\n';
  return 1;
}
