#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "client/core/Engine.h"
#include "engine/scene/Sprite.h"

namespace client {

// What fights need before they begin: effects that each of them shows, read while the loading bar
// runs, and large pictures that every wave shows again. These are made once for a fight, lent to
// its screens, and let go at its end.
class GameRes {
 public:
  // The next effects of the queues; each is read once in a run.
  void loadUI(int count);
  void loadFightUI(int count);
  // Those effects; unknown ones are left out.
  static void loadUIPlist(const std::vector<int>& effects);
  static void loadFightUIPlist(const std::vector<int>& effects);

  // Large pictures of the wind-ups and the opening
  static constexpr const char* lentPictures[] = {"UIFight/skill/bush_1.png",
                                                 "UIFight/skill/bush_mask.png",
                                                 "UIFight/skill/background_texture.png",
                                                 "UIFight/skill/cloud.png",
                                                 "UIFight/skill/bush_2.png",
                                                 "UIFight/start/bush.png",
                                                 "UIFight/start/left.png",
                                                 "UIFight/start/right.png"};
  void initFightUI();
  // Taken off wherever it was, and fully visible. Null outside of fights, and for other pictures.
  std::shared_ptr<Sprite> getFightUI(std::string_view picture) const;
  void disposeFightUI();

 private:
  std::vector<int> uiQueue_{4};
  std::vector<int> fightQueue_{10003, 10008, 10011, 10004, 10010, 10009};
  std::map<std::string, std::shared_ptr<Sprite>, std::less<>> UIList_;
};

GameRes& fightPictures();

}  // namespace client
