#pragma once

#include "client/events/MeridianEvents.h"
#include "client/layer/View.h"
#include "client/meridian/BallRing.h"
#include "client/meridian/SideLayers.h"

namespace client {

// Trains a hero's meridians: at the left a ring of nine balls, at the right the nodes of the one in
// front.
class MeridianView : public View {
 public:
  MeridianView();
  void update(const WireId& hero);
  void refresh();                          // all that is shown, after a change
  void opened(const TrainMeridian& node);  // its node shines
  void showMoney();
  const WireId& hero() const { return hero_; }

 protected:
  void initUI() override;
  void dispose() override;

 private:
  void addStrip();
  void showHero(const WireId& hero);
  void showStone();
  void chooseType(int type);
  void show(const std::shared_ptr<SideLayer>& layer);
  void fillLayer();
  void askToOpen();
  TrainMeridian chosen() const;

  WireId hero_;
  int type_ = 1, n_ = 1;
  std::shared_ptr<BallRing> ring_;
  std::shared_ptr<NodeLayer> nodes_;
  std::shared_ptr<OpenLayer> open_;
  std::shared_ptr<RaiseLayer> raise_;
  std::shared_ptr<SideLayer> shown_;
};

}  // namespace client
