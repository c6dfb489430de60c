#pragma once

#include <memory>
#include <string>
#include <vector>

#include "client/fight/FightNpc.h"
#include "client/motion/ActionSprite.h"

namespace client {

// What a fight is seen on: the ground, the fighters with the mask that darkens them, and above all
// the effects. Whatever moves is an action on a node of the field and ends with it.
class FightField : public Layer {
 public:
  FightField();

  // The pictures of a scenery, in the order in which they follow each other.
  static std::vector<std::string> scenery(int background);
  // Another scenery than before begins at its start.
  void setGround(int background);
  // The attackers walk on to where the next wave waits.
  void walkOn(std::function<void()> done);
  // Ends what still plays, so that nothing reaches into the next wave.
  void calm();
  void clearDefenders();
  // Whoever is left alone on the field raises his weapon; false when nobody is.
  bool cheer();
  void place(const std::vector<ReportFighterRecord>& fighters);

  FightNpc* npc(Position pos) const;  // null: nobody stands there
  const std::vector<std::shared_ptr<FightNpc>>& npcs() const { return npcs_; }

  double rate() const { return rate_; }  // every time of a fight is divided by it
  void setRate(double rate);

  // Lifts a fighter above the mask, and puts him back.
  void focus(FightNpc& npc) { npc.moveTo(*mask_); }
  void unfocus(FightNpc& npc) { npc.moveTo(*fighters_); }
  const std::shared_ptr<ColorLayer>& mask() const { return mask_; }
  const std::shared_ptr<ColorLayer>& flash() const { return flash_; }
  // Between ground and fighters: great skills are seen against it.
  const std::shared_ptr<ColorLayer>& night() const { return night_; }
  Node& effects() { return *effects_; }
  // What trembles when the earth does.
  std::vector<std::shared_ptr<Node>> shaken() const { return {ground_, fighters_}; }

  // Units that are built for this field run at its rate.
  ActionSprite motionOn(const std::shared_ptr<Node>& node, std::string_view tag,
                        std::map<std::string, double, std::less<>> values = {}) const;
  ActionSprite callOn(const std::shared_ptr<Node>& node, std::function<void()> callback) const;
  // A fight effect that shows once, on the effects unless another node is given.
  ActionSprite effect(int id, Vec2 at, Node* on = nullptr);
  // Words that rise there and fade.
  enum class Words { good, bad };
  ActionSprite words(const std::string& text, Words kind, Vec2 at);

 private:
  void addTile();

  std::shared_ptr<Node> ground_, strip_, fighters_,
      effects_;  // the strip scrolls, the ground shakes
  std::shared_ptr<ColorLayer> flash_, night_, mask_;
  std::vector<std::shared_ptr<FightNpc>> npcs_;
  int background_ = 0;
  int tiles_ = 0;  // placed since the scenery was set
  double rate_ = 1;
};

// A unit's node goes when the unit has ended.
void removeAtEnd(ActionSprite& unit);

}  // namespace client
