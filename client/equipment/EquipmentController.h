#pragma once

#include "client/equipment/EquipInfoView.h"
#include "client/equipment/GemChooserView.h"
#include "client/equipment/MaterialInfoView.h"
#include "client/equipment/PieceGrowthView.h"
#include "client/equipment/RefineView.h"
#include "client/equipment/ReplaceView.h"
#include "client/equipment/SoulRefineView.h"
#include "client/events/Controller.h"

namespace client {

// Owns the screens about equipment, and asks the server what they want.
class EquipmentController : public Controller {
 public:
  void initListeners() override;

 private:
  void showInfo(const ShowEquipment& request);
  void refreshAll();
  void loggedIn();
  void dress(const DressPiece& ask);
  void addGem(const ChangeGem& ask);
  void removeGem(const ChangeGem& ask);
  void gemChanged(const GemChanged& answer);
  void showLevel(const ShowEquipment& request);
  void gainLevel(const WireId& piece);
  void gainLevels(const WireId& piece);
  void levelGained(const PieceRaised& answer);
  void showQuality(const ShowEquipment& request);
  void advance(const AdvancePiece& ask);
  void showRefining(const ShowEquipment& request);
  void refine(const RefinePiece& ask);
  void showSoulRefining(const WireId& piece);
  void turn(const TurnPiece& ask);

  EquipInfoView info_;
  GemChooserView gems_;
  PieceLevelView level_;
  PieceQualityView quality_;
  MaterialInfoView material_;
  RefineView refine_;
  SoulRefineView soul_;
  ReplaceView replace_;
};

}  // namespace client
