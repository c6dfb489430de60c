#pragma once

#include <functional>
#include <memory>

#include "client/events/MallRequests.h"
#include "client/layer/View.h"
#include "engine/graphics/PictureLoader.h"

namespace client {

// Who has come: one hero steps out of the ink, ten turn from shadows into faces. The show begins
// once all its pictures are there; until then only the tavern grows dark.
class RecruitedView : public View {
 public:
  RecruitedView();
  void update(const HeroesRecruited& recruited);

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void reveal();
  void revealOne(const HeroRecord& hero);
  void revealTen();
  void showDetails();
  void offer(const std::string& name, int times);
  void recruitAgain(int times);

  HeroesRecruited recruited_;
  engine::PictureLoader pictures_;
};

}  // namespace client
