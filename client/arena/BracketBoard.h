#pragma once

#include <string>

#include "client/arena/Bracket.h"
#include "client/components/UIPanel.h"

namespace client {

// What the tournament's screen shows in one of its phases. It is filled from the store, and goes
// with its phase.
class TournamentPhase : public UIPanel {
 public:
  using UIPanel::UIPanel;
  virtual void update() = 0;
};

// Draws a bracket on the places that a layout gives: "<slot>_<column>_<number>" for the labels,
// "champion" for the last one and "report_<number>" for the fights.
class BracketBoard : public TournamentPhase {
 protected:
  struct Manner {
    const char* slot;
    Vec2 fromSlot;           // to the label
    bool bigLabels = false;  // else only the champion's is
  };
  BracketBoard(const std::string& uiName, Manner manner)
      : TournamentPhase(uiName), manner_(manner) {}

  void showBracket(const Bracket& bracket);
  void forget() { columns_ = 0; }  // another bracket comes next

 private:
  std::string slotOf(const Bracket::Label& label) const;
  void addLabel(Node& labels, const Bracket::Label& label);
  void showReports(const std::vector<Bracket::Match>& matches);

  Manner manner_;
  int columns_ = 0;  // that have been shown; later ones come in before the player's eyes
  std::vector<std::shared_ptr<Node>> taken_;  // places whose own picture gives way to a player
};

// The four groups, one at a time.
class GroupBrackets : public BracketBoard {
 public:
  GroupBrackets();
  void update() override;

 private:
  int group_ = 1;
};

// Those who have won their groups. Players may back one of them.
class FinalsBracket : public BracketBoard {
 public:
  FinalsBracket();
  void update() override;

 private:
  void enableBets(bool enabled);
  void back(const ContestPlayerRecord& finalist);
};

}  // namespace client
