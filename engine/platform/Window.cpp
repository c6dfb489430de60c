#include "engine/platform/Window.h"

#include <SDL.h>

#include <algorithm>
#include <cstdlib>
#include <stdexcept>
#include <string_view>
#include <utility>

#include "engine/Engine.h"
#include "engine/base/Guard.h"
#include "engine/controls/EditBox.h"
#include "engine/graphics/Renderer.h"

namespace engine {
namespace {

[[noreturn]] void fail(const char* what) {
  throw std::runtime_error(std::string(what) + ": " + SDL_GetError());
}

// What is wished, or in the same shape what the screen has room for.
Size fitting(Size wished) {
  constexpr float titleBar = 40;
  SDL_Rect free;
  if (SDL_GetDisplayUsableBounds(0, &free) != 0) return wished;
  const float scale = std::min({1.F, static_cast<float>(free.w) / wished.width,
                                (static_cast<float>(free.h) - titleBar) / wished.height});
  return {wished.width * scale, wished.height * scale};
}

// The field that follows a box among those beside it, as one reads or the other way; null after the
// last one.
std::shared_ptr<EditBox> after(const EditBox& box, bool backwards) {
  const float way = backwards ? -1 : 1;
  const auto place = [way](const Node& node) {
    return std::pair(way * -node.position().y, way * node.position().x);
  };
  std::shared_ptr<EditBox> next;
  for (const auto& node : box.parent()->children()) {
    const auto field = std::dynamic_pointer_cast<EditBox>(node);
    if (field && field->visible() && place(*field) > place(box) &&
        (!next || place(*field) < place(*next)))
      next = field;
  }
  return next;
}

}  // namespace

struct Window::State {
  Settings settings;
  SDL_Window* window = nullptr;
  SDL_GLContext context = nullptr;
  std::unique_ptr<Renderer> renderer;
  Uint64 lastStep = 0;
  const EditBox* typedInto = nullptr;  // only to be compared: it may be gone

  Size framebuffer() const {
    int width = 0, height = 0;
    SDL_GL_GetDrawableSize(window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }

  Size size() const {
    int width = 0, height = 0;
    SDL_GetWindowSize(window, &width, &height);
    return {static_cast<float>(width), static_cast<float>(height)};
  }

  // From design points to places in the window, which count downwards.
  Affine toWindow() const {
    const Size room = size();
    const float scale = std::min(room.width / designSize.width, room.height / designSize.height);
    const Vec2 corner{room.width / 2 - screenCenter.x * scale,
                      room.height / 2 + screenCenter.y * scale};
    return Affine::at(corner, 0, {scale, -scale});
  }
  // Outside of the design area for a place in the bars.
  Vec2 toDesign(Vec2 inWindow) const { return toWindow().inverse()(inWindow); }

  void touch(Engine& engine, Uint32 kind, int finger, Vec2 at) const {
    const bool inside = Rect{0, 0, designSize.width, designSize.height}.contains(at);
    if (kind == SDL_FINGERDOWN && inside) engine.touches.down(finger, at);
    if (kind == SDL_FINGERMOTION) engine.touches.move(finger, at);
    if (kind == SDL_FINGERUP) engine.touches.up(finger, at);
  }

  void key(Engine& engine, const SDL_Keysym& pressed) const {
    const SDL_Keycode code = pressed.sym;
    if (code == SDLK_AC_BACK || (code == SDLK_ESCAPE && settings.escapeIsBack)) {
      tell("back key", engine.onBack);
      return;
    }
    const auto box = engine.edited.lock();
    if (!box) return;
    if (code == SDLK_BACKSPACE) box->eraseLast();
    if (code == SDLK_RETURN || code == SDLK_KP_ENTER) box->enter();
    if (code == SDLK_TAB) {
      const auto next = after(*box, (pressed.mod & KMOD_SHIFT) != 0);
      box->endEditing();
      if (next && next->isOnScene()) next->focus();
    }
  }

  void handle(Engine& engine, const SDL_Event& event) const {
    switch (event.type) {
      case SDL_MOUSEBUTTONDOWN:
      case SDL_MOUSEBUTTONUP:
        if (event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT)
          break;
        touch(engine, event.type == SDL_MOUSEBUTTONDOWN ? SDL_FINGERDOWN : SDL_FINGERUP, 0,
              toDesign({static_cast<float>(event.button.x), static_cast<float>(event.button.y)}));
        break;
      case SDL_MOUSEMOTION:
        if (event.motion.which == SDL_TOUCH_MOUSEID) break;
        touch(engine, SDL_FINGERMOTION, 0,
              toDesign({static_cast<float>(event.motion.x), static_cast<float>(event.motion.y)}));
        break;
      case SDL_FINGERDOWN:
      case SDL_FINGERMOTION:
      case SDL_FINGERUP:
        touch(engine, event.type, static_cast<int>(event.tfinger.fingerId) + 1,
              toDesign({event.tfinger.x * size().width, event.tfinger.y * size().height}));
        break;
      case SDL_APP_WILLENTERBACKGROUND:
      case SDL_WINDOWEVENT:
        if (event.type == SDL_APP_WILLENTERBACKGROUND ||
            event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) {
          engine.touches.cancel();
        }
        break;
      case SDL_KEYDOWN:
        key(engine, event.key.keysym);
        break;
      case SDL_TEXTINPUT:
        if (const auto box = engine.edited.lock()) box->type(event.text.text);
        break;
      case SDL_TEXTEDITING:
        if (const auto box = engine.edited.lock()) box->showComposition(event.edit.text);
        break;
      default:
        break;
    }
  }

  // The keyboard, or a phone's picture of one, is there while a box is edited.
  void followEditing(const Engine& engine) {
    const auto box = engine.edited.lock();
    if (typedInto == box.get()) return;
    typedInto = box.get();
    if (!box) return SDL_StopTextInput();
    const Rect place = toWindow().around(box->screenBounds());
    const SDL_Rect rect{static_cast<int>(place.x), static_cast<int>(place.y),
                        static_cast<int>(place.width), static_cast<int>(place.height)};
    SDL_SetTextInputRect(&rect);
    SDL_StartTextInput();
  }
};

Window::Window(const Settings& settings) : state_(std::make_unique<State>()) {
  state_->settings = settings;
  if (!settings.visible) SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  if (SDL_Init(SDL_INIT_VIDEO) != 0) fail("there is no screen");
  // SDL is content with a surface that nobody sees, and the game would run on it for ever.
  if (settings.visible && !SDL_GetHint(SDL_HINT_VIDEODRIVER) &&
      std::string_view(SDL_GetCurrentVideoDriver()) == "offscreen")
    throw std::runtime_error("there is no screen (SDL_VIDEODRIVER=offscreen does without one)");
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
  // Either buffer would cost half as much again in every scene on some drivers.
  SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
  SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 0);
  const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI |
                       (settings.visible ? SDL_WINDOW_SHOWN : SDL_WINDOW_HIDDEN);
  const Size size = settings.visible ? fitting(settings.size) : settings.size;
  state_->window =
      SDL_CreateWindow(settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                       static_cast<int>(size.width), static_cast<int>(size.height), flags);
  if (!state_->window) fail("the window cannot be opened");
  state_->context = SDL_GL_CreateContext(state_->window);
  if (!state_->context) fail("OpenGL ES 3 is missing");
  SDL_GL_SetSwapInterval(0);
  SDL_StopTextInput();
  state_->renderer = std::make_unique<Renderer>();
}

Window::~Window() {
  state_->renderer.reset();
  if (state_->context) SDL_GL_DeleteContext(state_->context);
  if (state_->window) SDL_DestroyWindow(state_->window);
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

Renderer& Window::renderer() { return *state_->renderer; }

bool Window::round(Engine& engine) {
  for (SDL_Event event; SDL_PollEvent(&event) != 0;) {
    if (event.type == SDL_QUIT) return false;
    state_->handle(engine, event);
  }
  const auto frequency = static_cast<double>(SDL_GetPerformanceFrequency());
  const Uint64 start = SDL_GetPerformanceCounter();
  const double passed = state_->lastStep == 0
                            ? Timers::everyTick
                            : static_cast<double>(start - state_->lastStep) / frequency;
  state_->lastStep = start;
  engine.step(passed);
  state_->followEditing(engine);
  draw(engine);
  show();
  const double used = static_cast<double>(SDL_GetPerformanceCounter() - start) / frequency;
  if (used < Timers::everyTick) SDL_Delay(static_cast<Uint32>((Timers::everyTick - used) * 1000));
  return true;
}

void Window::draw(Engine& engine) {
  SDL_GL_MakeCurrent(state_->window, state_->context);  // another window may have been drawn before
  const Size size = state_->framebuffer();
  engine.fonts.setPixelsPerPoint(
      std::max(0.5F, std::min(size.width / designSize.width, size.height / designSize.height)));
  engine.draw(*state_->renderer, size);
}

void Window::show() { SDL_GL_SwapWindow(state_->window); }

}  // namespace engine
