#pragma once

#include "client/components/ScrollGridView.h"
#include "client/events/EquipmentRequests.h"
#include "client/layer/View.h"

namespace client {

// Turns a piece into another one, chosen or left to chance. Each try that fails adds to the luck of
// that choice, and full luck is certain.
class SoulRefineView : public View {
 public:
  SoulRefineView();
  void update(const WireId& piece, std::vector<SoulChoice> choices);
  void tried(const SoulOutcome& outcome);
  const WireId& shown() const { return piece_.userEquipID; }

 protected:
  void initUI() override;

 private:
  void showChoice();
  void press();

  EquipmentRecord piece_;
  std::vector<SoulChoice> choices_;  // the first one is chance
  std::size_t chosen_ = 0;
};

}  // namespace client
