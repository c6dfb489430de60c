#pragma once

#include <functional>
#include <memory>

#include "client/events/MallRequests.h"
#include "client/layer/View.h"

namespace client {

// Who has come: one hero steps out of the ink, ten turn from shadows into faces.
class RecruitedView : public View {
 public:
  RecruitedView();
  void update(const HeroesRecruited& recruited);

 protected:
  void initUI() override;

 private:
  void revealOne(const HeroRecord& hero);
  void revealTen();
  void showDetails();
  void recruitAgain(int times);

  HeroesRecruited recruited_;
};

}  // namespace client
