#pragma once

#include "client/layer/View.h"
#include "client/store/Fights.h"

namespace client {

// How a challenge ended, over the field on which it was fought.
class PkResultView : public View {
 public:
  enum class Kind { won, lost };
  explicit PkResultView(Kind kind);
  void update(const FightResultRecord& fight);

 private:
  Kind kind_;
};

// The player has never stood higher: what that brings, once.
class PkHistoryResultView : public View {
 public:
  PkHistoryResultView();
  void update();
};

}  // namespace client
