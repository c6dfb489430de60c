#include <SDL.h>

#include "DrawnTest.h"
#include "engine/controls/EditBox.h"

namespace engine {

class WindowTest : public DrawnTest {
 protected:
  std::shared_ptr<EditBox> field(Vec2 at) {
    return scene->put<EditBox>(at, 0, Size{100, 40}, EditBox::Settings{});
  }
  void type(SDL_Keycode key, SDL_Keymod with = KMOD_NONE) {
    Window& typedInto = window();
    SDL_Event event{.type = SDL_KEYDOWN};
    event.key.keysym.sym = key;
    event.key.keysym.mod = with;
    SDL_PushEvent(&event);
    typedInto.round(engine);
  }
};

TEST_F(WindowTest, TabLeadsFromFieldToFieldAsOneReads) {
  const auto last = field({200, 100}), hidden = field({200, 200}), right = field({400, 300}),
             left = field({200, 300});
  hidden->setVisible(false);
  left->focus();
  for (const auto& next : {right, last}) {
    type(SDLK_TAB);
    EXPECT_TRUE(next->editing());
  }
  for (const auto& before : {right, left}) {
    type(SDLK_TAB, KMOD_LSHIFT);
    EXPECT_TRUE(before->editing());
  }
  type(SDLK_TAB, KMOD_LSHIFT);
  EXPECT_FALSE(left->editing());
  last->focus();
  type(SDLK_TAB);
  EXPECT_FALSE(last->editing());
}

}  // namespace engine
