#pragma once

#include <map>
#include <vector>

#include "client/components/ScrollGridView.h"
#include "client/events/BagEvents.h"
#include "client/layer/View.h"
#include "client/store/Equipment.h"

// What the player no longer needs, sold in one go.
namespace client {

class PieceSaleView : public View {
 public:
  PieceSaleView();
  void update();  // nothing is chosen

 protected:
  void initUI() override;

 private:
  void toggle(const WireId& piece);
  void showTotal();
  void sell();

  std::vector<WireId> chosen_;  // in the order of the taps
};

class GemSaleView : public View {
 public:
  GemSaleView();
  void update();  // nothing is chosen

 protected:
  void initUI() override;

 private:
  void choose(ScrollItem& cell, const StoneRecord& gem, int more);
  void showTotal();
  void sell();

  std::map<GemId, int> chosen_;  // also those that were put back
};

}  // namespace client
