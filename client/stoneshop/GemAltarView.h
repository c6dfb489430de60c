#pragma once

#include <vector>

#include "client/events/StoneShopRequests.h"
#include "client/layer/View.h"

namespace client {

// The gem altar: its steps bring gems for ingots, better ones from each to the next. What they
// bring lies in the altar until the player takes it.
class GemAltarView : public View {
 public:
  GemAltarView();
  void update(const GemAltar& altar);
  void prayed(int step, const Prayed& answer);
  void taken(const std::vector<AltarGem>& gems);
  void openStep(int step);

  const std::vector<AltarGem>& gems() const { return gems_; }

 protected:
  void initUI() override;

 private:
  void pray(int step);
  void takeAll();
  void breakThrough();
  void setStep(int step, bool open);
  void showGems();
  void showMoney();
  void flare(int step);
  void springOut(int step);
  void sold(const Prayed& answer);

  std::vector<AltarGem> gems_;  // the oldest first; those beyond the last cell wait for one
  std::vector<SoldGem> log_;
  std::int64_t reward_ = 0;  // pills, since the altar was opened
};

}  // namespace client
