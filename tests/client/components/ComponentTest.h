#pragma once

#include "tests/client/ClientTest.h"

namespace client {

// Puts what screens are made of on an empty scene.
class ComponentTest : public ClientTest {
 protected:
  ComponentTest() {
    scene = std::make_shared<Scene>();
    game->engine.scenes.run(scene);
  }
  // A list of cells with a ground, a button and texts, in a window whose lower left corner is
  // 100, 50.
  static PanelData listLayout(const std::string& block) {
    return PanelData::parse(
        "function SomeUIPanelData()\n local spriteList={"
        "{name='ground',pic='UICommon/cell_86_96.png',offset={x=-255,y=-145},item=1,scale=0.5},"
        "{name='go',pic='UIButton/go.png',offset={x=-255,y=-170},hide=1,zorder=3,item=1,"
        "btn={n='UIButton/button_86_36.png',p='',d=''}},}\n"
        " local txtList={{name='who',txt='?',offset={x=-255,y=-120},item=1,size=16},}\n"
        " local scroll_info={x=100,y=50,item_bg='ground'," +
            block +
            "}\n"
            " return spriteList,txtList,scroll_info\nend",
        "SomeUI.layout");
  }

  std::shared_ptr<Scene> scene;
};

}  // namespace client
