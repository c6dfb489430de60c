#pragma once

#include "client/components/ScrollGridView.h"
#include "engine/actions/Action.h"

namespace client {

// The list with what older screens ask of it beyond that: a bar unless they refuse it, a mark on
// the chosen row, word of the row under the finger, rows built in segments, and rows that slide
// away.
class ListView : public ScrollGridView {
 public:
  struct Look {
    bool scrollBar = true;
    std::string pic;     // lies on the row that was tapped last
    int segmentLen = 0;  // rows built at once; 0: as many as the window needs
    std::function<void(ScrollItem&, bool on)> onFocus;
  };
  ListView(const PanelData& layout, Look look);

  // The row tapped last slides away, or does what `action` says, and the others close up. Then
  // `fillAnew` has to fill the list with what is left; it stays where the player had it.
  void setRemoveItemAnimation(std::function<void()> fillAnew, const Action& action = {});

 protected:
  void cellFocused(ScrollItem& cell, bool on) override;
  void cellTapped(ScrollItem& cell) override;

 private:
  void closeUp(const ScrollItem& gap);

  Look look_;
  std::weak_ptr<ScrollItem> tapped_;
  std::weak_ptr<Sprite> mark_;
};

}  // namespace client
