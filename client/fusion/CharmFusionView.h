#pragma once

#include "client/events/FusionRequests.h"
#include "client/layer/View.h"

namespace client {

// Fuses gems under the guard of charms: a guarded fusion uses them up, and loses no gem when it
// fails.
class CharmFusionView : public View {
 public:
  CharmFusionView();
  void update();
  void renew();  // what the player holds has changed; his choice stays as long as it can
  void addStone(const GemId& gem);
  void fused(const FuseGems& ask, const GemsFused& answer);

 protected:
  void initUI() override;

 private:
  void chooseKind(int stoneType);
  void clearGem();
  void placeCharm(bool placed);
  void letAddCharms(bool lets);
  void showGuard();
  void showHopes(bool shown);  // what is known before the fusion
  bool isGuarded() const;
  void fuse();
  void gather(Node& stage);
  void succeeded(GemId fused);
  void failed(Node& stage, bool guarded);
  void end();

  const StaticStoneRecord* gem_ = nullptr;
  bool charm_ = false;       // lies in its frame
  bool addsCharms_ = false;  // after each fusion again
};

}  // namespace client
