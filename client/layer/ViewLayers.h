#pragma once

#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "client/layer/View.h"

// What lies on the scene: one above the other, each with views of one kind.
namespace client {

// A layer of the screen that shows one view at a time.
class UILayer : public Layer {
 public:
  virtual void addView(View& view);
  // `panel` is what the view had on screen; the view itself may show a new one already.
  virtual void removeView(View& view, const std::shared_ptr<UIPanel>& panel);
  virtual void closeAll();
  // The latest of that name.
  View* getViewByName(std::string_view name) const;
  const std::vector<View*>& views() const { return views_; }

 protected:
  void unlist(View& view);
  std::vector<View*> views_;
};

// Dialogs, one above the other, with a dark mask under the top one that stops all touches. A dialog
// may stand beside another instead, and closes with it.
class DialogLayer : public UILayer {
 public:
  DialogLayer();
  void addView(View& view) override;
  void removeView(View& view, const std::shared_ptr<UIPanel>& panel) override;
  void closeAll() override;

 private:
  struct Dialog {
    View* view;
    std::shared_ptr<UIPanel> panel;
    View* partner = nullptr;  // for one that stands beside another
  };
  void placeMask();
  void slideApart(const Dialog& side);
  void slideTogether(const Dialog& side);
  static float widthOf(const View& view, const UIPanel& panel);

  std::vector<Dialog> dialogs_;
  std::shared_ptr<ColorLayer> mask_;
};

// Full screens, one at a time, and the way back from each.
class PanelLayer : public UILayer {
 public:
  void addView(View& view) override;
  void back(View& view);

 private:
  std::deque<std::string> backLine_;  // the names of the screens opened one after another
};

// The country that rolls by behind the start screens.
class RollLayer : public Layer {
 public:
  RollLayer();

 private:
  void roll();
  std::shared_ptr<Sprite> tiles_[2];
  Timer timer_;
};

}  // namespace client
