#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "client/core/Covers.h"
#include "client/core/Engine.h"
#include "client/core/HitTests.h"
#include "client/core/Quality.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Sprite.h"

// The pictures and texts that every screen is made of.
namespace client {

inline constexpr Color defaultTextColor{251, 251, 252};

// How a text looks; what is left out takes the game's own look.
struct TextOptions {
  std::string font;
  float size = 20;
  std::optional<Color> color;
  std::optional<Align> align;  // left and right place the text by its start and its end
  Size box;                    // see engine::TextStyle
  std::optional<VerticalAlign> valign;
};

std::shared_ptr<Sprite> createEmptySprite();
// Never fails: a picture that cannot be found is drawn as the default icon.
std::shared_ptr<Sprite> createSprite(std::string_view path);
Frame pictureFrame(std::string_view path);
std::shared_ptr<Label> createLabel(std::string_view text = "0", const TextOptions& options = {});
// The height that a text takes in a box of that width.
float getLabelRowHeight(std::string_view text, float fontSize, float width);

// A window through which the nodes on it are seen; the owner moves them itself.
std::shared_ptr<ClipRect> createWindow(const Rect& window = {0, 0, 800, 400});
// A picture that shows only where the mask does; `offset` moves it under the mask.
std::shared_ptr<ClipPicture> createMaskedSprite(std::string_view picture, std::string_view mask,
                                                Vec2 offset = {});

}  // namespace client
