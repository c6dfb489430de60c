#pragma once

#include "client/layer/View.h"
#include "client/tables/CampaignRows.h"

namespace client {

// The chapters of one kind that are open to the player, as scrolls that drop in; the newest hangs
// at the right.
class ChaptersView : public View {
 public:
  ChaptersView();
  void update(SceneType type);

 protected:
  void initUI() override;

 private:
  void showKind(SceneType type);
  void dropIn(int chapters);
};

}  // namespace client
