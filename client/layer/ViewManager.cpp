#include "client/layer/ViewManager.h"

#include "client/layer/Entrances.h"
#include "client/layer/ViewLayers.h"
#include "engine/base/Log.h"

namespace client {
namespace {

constexpr int warnZ = 1023;

}  // namespace

void ViewManager::initScene(Scene& scene) {
  // What was open on the scene before counts as closed, or it would never open here.
  for (const auto& [type, layer] : layers_) layer->closeAll();
  roll_ = scene.add<RollLayer>();
  const auto put = [&](ViewType type, std::shared_ptr<UILayer> made, int z = 0) {
    scene.addChild(made, z);
    layers_[type] = std::move(made);
  };
  put(ViewType::panel, std::make_shared<PanelLayer>());
  put(ViewType::dialog, std::make_shared<DialogLayer>());
  for (const ViewType type : {ViewType::info, ViewType::tip, ViewType::guide, ViewType::loading}) {
    put(type, std::make_shared<UILayer>());
  }
  put(ViewType::warn, std::make_shared<DialogLayer>(), warnZ);
}

UILayer* ViewManager::layer(ViewType type) const {
  const auto found = layers_.find(type);
  if (found != layers_.end()) return found->second.get();
  engine::log::info("there is no layer {}", static_cast<int>(type));
  return nullptr;
}

void ViewManager::addView(View& view) {
  UILayer* on = layer(view.viewType());
  if (!on) return;
  if (view.viewType() == ViewType::panel) closeAll(ViewType::dialog);
  on->addView(view);
  if (view.manner().listEntrance && view.getPanel()) listEntrance(*view.getPanel());
}

void ViewManager::removeView(View& view, const std::shared_ptr<UIPanel>& panel) {
  if (UILayer* on = layer(view.viewType())) on->removeView(view, panel);
}

void ViewManager::back(View& view) {
  if (view.viewType() == ViewType::panel)
    static_cast<PanelLayer*>(layer(ViewType::panel))->back(view);
}

View* ViewManager::getView(std::string_view name, ViewType type) const {
  const UILayer* on = layer(type);
  return on ? on->getViewByName(name) : nullptr;
}

View* ViewManager::top(ViewType type) const {
  const UILayer* on = layer(type);
  return on && !on->views().empty() ? on->views().back() : nullptr;
}

void ViewManager::closeAll(ViewType type) {
  if (UILayer* on = layer(type)) on->closeAll();
}

void ViewManager::leaveFor(const Notice& place) {
  const Notice there = place;  // it may be a dialog's own
  closeAll(ViewType::dialog);
  there.send();
}

void ViewManager::setPanelVisible(bool visible) {
  const UILayer* on = layer(ViewType::panel);
  if (on && !on->views().empty()) on->views().back()->getPanel()->setVisible(visible);
}

void ViewManager::removeRollLayer() {
  if (roll_) roll_->remove();
  roll_.reset();
}

void ViewManager::setRollLayerVisible(bool visible) {
  if (roll_) roll_->setVisible(visible);
}

}  // namespace client
