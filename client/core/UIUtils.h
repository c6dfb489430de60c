#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "client/core/Engine.h"
#include "engine/scene/Clip.h"
#include "engine/scene/Label.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Sprite.h"

// What every screen is made with: pictures, texts, layers, covers, and the words and colours of
// quality.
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

// --- Hit tests for screens that look for their own nodes under a finger. A node's position counts
// as the middle of its box whatever its anchor; a point on an edge is outside.
bool isClickSprite(const Node& node, Vec2 inParent);
bool isClickSpriteToScreen(const Node& node, Vec2 onScreen);
// The same with another size than the node's own.
bool isInRect(const Node& node, Vec2 inParent, std::optional<Size> contentSize = std::nullopt);
bool isInRange(Vec2 point, float left, float bottom, float right, float top);

// --- Quality, 0 (white) to 9 (red diamond)
std::string qualityWord(int quality);  // empty when there is no such quality
Color qualityColor(int quality);
// Which frame and ground a card or icon of that quality has, 0 to 5; qualities that do not exist
// count as 0.
int qualityFrameIndex(int quality);

// --- Layers as large as the screen
std::shared_ptr<ColorLayer> createTranslucentLayerByValue(int alpha);
inline std::shared_ptr<ColorLayer> createTranslucentLayer() {
  return createTranslucentLayerByValue(200);
}
inline std::shared_ptr<ColorLayer> createTransparentLayer() {
  return createTranslucentLayerByValue(0);
}
// Makes `layer` itself take every touch that nothing on it wants.
void swallowTouches(Node& layer);
// Blocks every touch on what lies on `layer` until uncoverTouches, while an animation plays. Covers
// add up.
void coverTouches(Node& layer);
void uncoverTouches(Node& layer);
// A window through which the nodes on it are seen; the owner moves them itself.
std::shared_ptr<ClipRect> createWindow(const Rect& window = {0, 0, 800, 400});
// A picture that shows only where the mask does; `offset` moves it under the mask.
std::shared_ptr<ClipPicture> createMaskedSprite(std::string_view picture, std::string_view mask,
                                                Vec2 offset = {});

}  // namespace client
