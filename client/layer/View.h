#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "client/components/UIPanel.h"

namespace client {

// On which layer of the screen a view stands, from back to front.
enum class ViewType { none, roll, panel, dialog, info, tip, guide, loading, warn };

// A screen. `Show` builds its panel from its layout, then it is filled; when it closes, the panel
// goes and the view itself stays with its controller. A subclass binds its buttons in `initUI`, has
// an `update` to be filled, and frees in `dispose` what does not hang on the panel.
//
// A closed screen stays closed: what comes late is bound to the panel and ends with it.
//
//   panel().every(1, [this] { showTimeLeft(); });  // in initUI
//   http.get(url, panel().bind([this](const Reply& reply) { fill(reply); }));
class View {
 public:
  // `name` is what back lines, the tutorial and side dialogs know the view by.
  View(std::string name, std::string uiName, ViewType type);
  virtual ~View();
  View(const View&) = delete;
  View& operator=(const View&) = delete;

  void Show();
  // For one of no layer, which lies on another view: there it is known by its name.
  void ShowOn(Node& ground, int z = 0);
  void Close();
  // Where the back line leads; before it, once, what `bindBack` was given.
  void Back();
  bool isShow() const { return panel_ != nullptr; }

  const std::string& name() const { return name_; }
  ViewType viewType() const { return type_; }
  // Of an open view; throws when it is closed.
  UIPanel& panel();
  std::shared_ptr<UIPanel> getPanel() const { return panel_; }

  struct Beside {
    std::string view;  // the open dialog that this one opens beside
    bool right = true;
  };
  // How the layers treat the view; set in its constructor.
  struct Manner {
    bool popIn = false;
    std::function<void()> poppedIn;
    std::optional<Beside> beside;
    std::optional<float> contentWidth;
    bool listEntrance = false;  // the cells of its list come sliding in
  };
  const Manner& manner() const { return manner_; }

 protected:
  virtual void initUI() {}
  virtual void dispose() {}
  // Closes first: what follows may open the same screen again.
  void bindClose(GameButton& button, std::function<void()> then = nullptr);
  void bindBack(GameButton& button, std::function<void()> before = nullptr);

  Manner manner_;

 private:
  std::string name_;
  std::string uiName_;
  ViewType type_;
  std::shared_ptr<UIPanel> panel_;
  std::function<void()> beforeBack_;
};

}  // namespace client
