#pragma once

#include <set>

#include "client/components/Materials.h"
#include "client/store/PlayerState.h"
#include "tests/road/Traveller.h"

namespace client {

// What the traveller does on every day, each errand from the town on.
class Habits : public Traveller {
 protected:
  enum class Side { day = 1, night = 2 };  // of the campaign, as its doors stand

  static int level() { return DataManager::getUserLevel(); }
  static int strength() { return DataManager::getUserInfo().power; }

  // --- What waits for him

  void takeGifts();
  void openBag();              // chests, and fragments of which there are enough
  void openChests(Side side);  // that the stars of a chapter have earned
  void askHeroesToJoin();
  void makeRoom();
  void buyPieces();
  void buyBoxes();

  // --- What makes him stronger

  // Whoever joins in the evening learns only on the next day: no trained hero makes room for him.
  enum class Time { morning, evening };
  void fillFormation(Time time);
  void raiseHeroes();
  void raisePieces();
  void openMeridians();

  // --- Fights

  void campaign(Side side);  // from stage to stage, until he has lost twice or may go no further
  // Where it drops what his heroes lack: a shortage tells the way.
  void gather();
  void ladder();
  void dungeon();
  void treasure();
  void prayForGems();
  void expedition();
  void pointsMode();
  void duels();
  static std::string nextFoe(SceneType type);  // who waits at the newest stage

 private:
  // What a shortage tells: the place of the thing among its materials, that of a stage among those
  // that drop it.
  struct Way {
    int material, place;
    StageId stage;
    ItemRef wanted;
  };

  static bool isSpare(const HeroRecord* hero);
  View& openTheBag();
  static EquipmentList piecesInBag();
  View& openChapters(Side side);
  View& openNewestChapter(Side side);
  View& formationAt(int place);
  void dress(int place);
  void lightNodes(View& nodes);
  void raiseStars(View& stars);
  int train(View& meridians, const char* node, const char* button);
  void setGems(View& piece);
  void fillMarch(View& team);
  View& enterContest(int gate, const char* opens);
  int trade(View& contest, const char* door);
  std::optional<Way> wayTo(std::vector<Material> materials) const;
  bool lacksForNodes();
  bool lacksForPieces();
  void fetch(const Way& way);
  void practise();
  bool winAgain(View& stages, const std::string& entry);

  std::set<StageId> exhausted_;  // for this day
};

}  // namespace client
