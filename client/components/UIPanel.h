#pragma once

#include <map>
#include <memory>
#include <string>

#include "client/components/GameButton.h"
#include "client/core/Layout.h"
#include "engine/controls/EditBox.h"
#include "engine/controls/ProgressBar.h"

namespace client {

class ScrollGridView;

// A screen's nodes, built from its layout and reached by name:
//
//   panel.button("back_btn").onTap([this] { Back(); });
//   panel.text("title", "背包");
//
// A name that is not there, or is of another kind, throws with the layout's name in it. What hangs
// on a panel ends with it: timers and callbacks bound to it are dropped when the screen closes.
class UIPanel : public Layer {
 public:
  explicit UIPanel(const std::string& uiName);
  explicit UIPanel(PanelData data);
  ~UIPanel() override;

  Node& node(const std::string& name) const { return *find<Node>(name); }
  std::shared_ptr<Node> has(const std::string& name) const;  // null when there is no such element
  Sprite& sprite(const std::string& name) const { return *find<Sprite>(name); }
  MenuItemSprite& holder(const std::string& name) const { return *find<MenuItemSprite>(name); }
  GameButton& button(const std::string& name) const { return *find<MenuItemSprite>(name)->item; }
  ProgressBar& progress(const std::string& name) const { return *find<ProgressBar>(name); }
  EditBox& editBox(const std::string& name) const { return *find<EditBox>(name); }
  // A child that code has made and named: panel.part<Town>("town").
  template <class Kind>
  Kind& part(const std::string& name) const {
    const auto made = std::dynamic_pointer_cast<Kind>(child(name));
    if (!made) fail(name);
    return *made;
  }
  // Any of the three kinds of text.
  void text(const std::string& name, std::string_view text);
  void textColor(const std::string& name, Color color);
  const std::string& textOf(const std::string& name) const;

  // Rows of the layout with `tab='property'` show while that tab is chosen; `property_btn` chooses
  // it, and the buttons of the others are in shade.
  void chooseTab(const std::string& tab);
  // What a tab shows beside its rows; from now on the tabs' buttons work.
  void onTab(std::function<void(const std::string& tab)> chosen);

  // Runs again and again for as long as the screen is open. Begin it in `initUI`.
  void every(double seconds, std::function<void()> work);
  // Timers and bound callbacks stop here, though the panel may still be on its way out.
  void end();

  // The list, made on the first call.
  ScrollGridView& list();
  bool hasList() const { return data_.list.has_value(); }
  std::shared_ptr<ScrollGridView> listIfMade() const { return list_; }
  const PanelData& data() const { return data_; }
  ListBlock& listBlock();  // of the list; a change counts from its next fill

  // The nodes of one row; used for the cells of lists too.
  static std::shared_ptr<Node> makeText(const TextRow& row);
  static std::shared_ptr<Sprite> makePicture(const SpriteRow& row);
  static std::shared_ptr<MenuItemSprite> makeButton(const SpriteRow& row);

 private:
  template <class Kind>
  std::shared_ptr<Kind> find(const std::string& name) const {
    auto element = std::dynamic_pointer_cast<Kind>(has(name));
    if (!element) fail(name);
    return element;
  }
  [[noreturn]] void fail(const std::string& name) const;
  void keep(const std::string& name, std::shared_ptr<Node> node) {
    elements_[name] = std::move(node);
  }
  void keepForTabs(const std::string& tabs, const std::shared_ptr<Node>& element);
  void build(const SpriteRow& row);
  void build(const TextRow& row);
  Node& groundOf(const SpriteRow& row);

  PanelData data_;
  std::shared_ptr<Node> batchNode_;
  std::map<std::string, std::shared_ptr<Node>> elements_;
  std::multimap<std::string, std::shared_ptr<Node>> ofTabs_;
  std::function<void(const std::string&)> tabChosen_;
  std::shared_ptr<ScrollGridView> list_;
  std::vector<Timer> timers_;
};

}  // namespace client
