#include "client/guide/NewFeatureView.h"

#include <map>

#include "client/core/Covers.h"
#include "client/events/GuideEvents.h"
#include "client/events/HomeEvents.h"
#include "client/guide/GuideWords.h"

namespace client {
namespace {

struct Feature {
  const char* words;  // key of what the guide says
  int lesson = 0;     // a step; 0: the button leads home
};
const std::map<int, Feature> features{
    {1, {"recruitHero"}},    {2, {"upgradeHero"}}, {3, {"pk"}},
    {4, {"fusionStone"}},    {5, {"pKRank"}},      {6, {"arena"}},
    {8, {"updataHero", 14}}, {9, {"thirtyDay"}},   {10, {"trainRoom", 23}},
    {11, {"treasury", 25}}};

}  // namespace

NewFeatureView::NewFeatureView()
    : View("NewModuleGuideView", "guide.NewModuleGuideUI", ViewType::guide) {}

void NewFeatureView::initUI() {
  const auto dark = createTranslucentLayerByValue(191);
  panel().addChild(dark, -1);
  swallowTouches(panel());
  panel().button("goto_see_btn").onTap([this] { goOn(); });
}

void NewFeatureView::update(const int& feature) {
  if (feature == 0) return Close();
  lesson_ = 0;
  const auto found = features.find(feature);
  if (found == features.end()) return;
  lesson_ = found->second.lesson;
  panel().text("desc_txt", guideWords(std::string("NewModuleGuide_") + found->second.words));
}

// A lesson that was given already shows nothing: whatever the button leads to, the dialog goes.
void NewFeatureView::goOn() {
  const int lesson = lesson_;
  Close();
  if (lesson) return dispatchEvent(Events::Guide_Controller_ConditionGuide_Show, {.step = lesson});
  dispatchEvent(Events::Home_Controller_HomeView_Show);
}

}  // namespace client
