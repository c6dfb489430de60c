#include "client/components/UIPanel.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class UIPanelTest : public ComponentTest {};

// Views that draw everything themselves stand on it.
TEST_F(UIPanelTest, ThereIsAPanelWithoutElements) {
  const auto panel = scene->add<UIPanel>("components.EmptyUI");
  ticks(1);
  EXPECT_TRUE(panel->children().empty());
}

TEST_F(UIPanelTest, BatchedPicturesLieUnderAllOthers) {
  const UIPanel panel(PanelData::parse(R"(function XPanelData()
  local spriteList={{name='front',pic='UICommon/element.png'},{name='back',pic='UICommon/element.png'}}
  local txtList={}
  local batch_info={plist='',batchs={'back'}}
  return spriteList,txtList,scroll_info,batch_info
end)",
                                       "x"));
  const auto& ground = panel.children().front();
  EXPECT_EQ(panel.node("back").parent(), ground.get());
  EXPECT_EQ(panel.node("front").parent(), &panel);
}

}  // namespace
}  // namespace client
