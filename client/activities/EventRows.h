#pragma once

#include <functional>
#include <string>
#include <vector>

#include "client/store/Festivities.h"

namespace client {

// A row of any event's page.
struct EventRow {
  std::string title;
  std::string count;  // "100/500", or what a draw takes
  std::vector<ItemRef> gifts;
  ClaimState state = ClaimState::claimable;
  std::function<void()> claim;
  bool draws = false;  // its button says so
};

std::vector<EventRow> firstRechargeRows();
std::vector<EventRow> totalRechargeRows();
std::vector<EventRow> singleRechargeRows();
std::vector<EventRow> spendingRows(int event);

// Draws that are paid are asked about once: as long as the screen is open, a yes holds for all that
// are paid in the same way.
class PrizeDraws {
 public:
  std::vector<EventRow> rows();
  void ask() { agreed_.clear(); }

 private:
  void draw(const DrawRecord& pool);

  std::vector<DrawRecord::Money> agreed_;
};

}  // namespace client
