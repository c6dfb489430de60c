#pragma once

#include "client/components/WonThings.h"
#include "client/events/BattleEvents.h"
#include "client/layer/View.h"

namespace client {

// What lies in a chapter's chest. It can be claimed once the stars are there.
class StarChestView : public View {
 public:
  StarChestView();
  void update(const ShowStarChest& ask);
  void refreshButton();

 protected:
  void initUI() override;

 private:
  void showSideBySide(const std::vector<WonThing>& things);
  void claim() const;

  ShowStarChest shown_;
  bool isEmpty_ = false;  // the tables name no reward
};

}  // namespace client
