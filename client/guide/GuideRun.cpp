#include "client/guide/GuideRun.h"

#include <fmt/args.h>
#include <fmt/format.h>

#include <algorithm>
#include <utility>

#include "client/components/ScrollGridView.h"
#include "client/core/Config.h"
#include "client/core/ConfigManager.h"
#include "client/guide/GuideWords.h"
#include "client/layer/ViewManager.h"
#include "client/net/NetReq.h"
#include "client/net/Network.h"
#include "client/store/Campaign.h"
#include "client/store/LoginRewards.h"
#include "engine/base/Log.h"

namespace client {
namespace {

// What a control's name leaves open.
std::string nameOf(const std::string& control, const GuideChoice& choice) {
  return fmt::format(fmt::runtime(control), fmt::arg("stage", choice.stage.value),
                     fmt::arg("chapter", DataManager::getSceneId(choice.stage).value),
                     fmt::arg("place", choice.place),
                     fmt::arg("day", std::min(DataManager::getSevenDayHowMuchDay(), 7)));
}

// The cell that the control is, or lies on.
const ScrollItem* cellOf(const Node* control) {
  for (; control; control = control->parent())
    if (const auto* cell = dynamic_cast<const ScrollItem*>(control)) return cell;
  return nullptr;
}

}  // namespace

GuideRun::GuideRun() {
  // A control that waits for the answer will not come; her words do without.
  network().whenRefused([this] {
    if (isRunning() && (stage_ == step_->stages.size() || !step_->stages[stage_].controls.empty()))
      giveUp();
  });
}

bool GuideRun::isRunning() const {
  return step_ && (begins_ || views().getView("CommonUseGuideView", ViewType::guide));
}

void GuideRun::ask(const AskGuide& wanted) {
  if (!Config::isOpenConditionGuide || isRunning()) return;
  choice_ = {.hero = wanted.hero};
  begin(wanted.step);
}

bool GuideRun::begin(int id) {
  const auto& steps = guideSteps();
  const auto step = std::ranges::find(steps, id, &GuideStep::id);
  if (step == steps.end() || ConfigManager::getValueByKey(std::to_string(id))) return false;
  step_ = &*step;
  stage_ = 0;
  begins_ = true;  // it may pass by the town, which asks for others
  if (step->begin) step->begin(choice_);
  begins_ = false;
  if (std::exchange(choice_.over, false)) return step->then && begin(step->then);
  show();
  return true;
}

void GuideRun::show() {
  const GuideStage& stage = step_->stages[stage_];
  stage.before.send();
  GuideLayerRecord layer{.view = stage.view,
                         .onlyWaits = stage.onlyWaits,
                         .isClear = stage.isClear,
                         .callBack = [this](Node* control) { tapped(control); },
                         .givenUp = [this] { giveUp(); }};
  if (!stage.controls.empty())
    layer.controls = [this, &stage] {
      std::vector<std::string> names;
      for (const std::string& control : stage.controls) names.push_back(nameOf(control, choice_));
      return names;
    };
  if (!stage.line.empty()) layer.lines = {guideWords("UserGuide_normal_" + stage.line)};
  if (stage_ == 0)
    layer.shown = [this] {
      if (step_->voice) speak(step_->voice);
      if (step_->gift) NetReq::receiveGuideGift(step_->gift);
      if (step_->recordedAfter == 0) record();
    };
  dispatchEvent(Events::Guide_Controller_CommonUseGuideView_Show, layer);
}

// What the control does opens the next screen or asks the server. The overlay waits for both, so
// the next stage may be shown at once; after the last one it goes first.
void GuideRun::tapped(const Node* control) {
  const GuideStep& step = *step_;
  const GuideStage& stage = step.stages[stage_];
  const ScrollItem* cell = cellOf(control);
  choice_.card = cell ? cell->data : std::any();
  if (static_cast<int>(++stage_) == step.recordedAfter) record();
  const bool isLast = stage_ == step.stages.size();
  if (isLast && !step.then) {
    GuideChoice last = choice_;
    end();  // the next step may begin with what the tap does
    if (stage.tap) stage.tap(last);
    return;
  }
  if (stage.tap) stage.tap(choice_);
  const bool toLast = std::exchange(choice_.toLast, false);
  if (step_ != &step) return;  // refused at once
  if (choice_.over || (isLast && !begin(step.then))) return end();
  if (toLast) stage_ = step.stages.size() - 1;
  if (!isLast) show();
}

void GuideRun::record() const {
  const auto keep = [](int key) {
    if (!ConfigManager::getValueByKey(std::to_string(key)))
      ConfigManager::save(std::to_string(key));
  };
  for (const int other : step_->alsoRecords) keep(other);
  keep(step_->id);
}

// What is not to be had today does not take the lessons that follow with it.
void GuideRun::giveUp() {
  if (!step_ || !step_->then || !begin(step_->then)) end();
}

void GuideRun::end() {
  if (step_)
    engine::log::info("lesson {}: {} of {} parts", step_->id, stage_, step_->stages.size());
  step_ = nullptr;
  dispatchEvent(Events::Guide_Controller_CommonUseGuideView_Close);
}

}  // namespace client
