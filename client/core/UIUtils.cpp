/*
 * Builds the small parts of screens and answers which node a point hits. The hit tests reduce
 * their question to withinBox, each with the point first measured from the node's position. Touch
 * blocking rests on one kind of receiver, shield, set either on a layer itself or on a cover laid
 * over its children. The quality functions share a table through qualityOf and fall back to
 * defaults when it gives null.
 */
#include "client/core/UIUtils.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/input/Touch.h"

namespace client {
namespace {

struct Quality {
  const char* word;
  Color color;
  int frame;
};
// Indexed by quality, so a row may not move. Frames are shared in pairs from 2 on: qualities 8 and
// 9 both give frame 5.
constexpr std::array<Quality, 10> qualities{{{"白色", {255, 255, 255}, 0},
                                             {"绿色", {30, 169, 62}, 1},
                                             {"蓝色", {0, 111, 255}, 2},
                                             {"蓝钻", {0, 111, 255}, 2},
                                             {"紫色", {181, 0, 181}, 3},
                                             {"紫钻", {181, 0, 181}, 3},
                                             {"黄色", {250, 255, 0}, 4},
                                             {"黄钻", {250, 255, 0}, 4},
                                             {"红色", {255, 29, 0}, 5},
                                             {"红钻", {255, 29, 0}, 5}}};

const Quality* qualityOf(int quality) {
  return quality >= 0 && quality < static_cast<int>(qualities.size()) ? &qualities[quality]
                                                                      : nullptr;
}

// coverTouches marks its layer with this tag, and uncoverTouches finds it by the same; another
// child with this tag could be removed in its place.
constexpr int coverTag = 1234;
constexpr int coverZ = 999;

// Half the scaled size counts to each side. A mirrored node has a negative scale, hence the
// absolute values: width 100 at scale -0.5 reaches 25 each way.
bool withinBox(const Node& node, Size size, Vec2 fromCenter) {
  return std::abs(fromCenter.x) < size.width / 2 * std::abs(node.scale().x) &&
         std::abs(fromCenter.y) < size.height / 2 * std::abs(node.scale().y);
}

TouchReceiver shield() { return {.role = TouchRole::shields, .everywhere = true}; }

}  // namespace

std::shared_ptr<Sprite> createEmptySprite() { return std::make_shared<Sprite>(); }

std::shared_ptr<Sprite> createSprite(std::string_view path) {
  return std::make_shared<Sprite>(path);
}

Frame pictureFrame(std::string_view path) {
  std::string name(path);
  // A picture may be stored under its path with "_" for "/": "a/b.png" is first sought as
  // "a_b.png", and under the path as given when that does not exist.
  std::ranges::replace(name, '/', '_');
  Pictures& pictures = Engine::current().pictures;
  return pictures.find(pictures.exists(name) ? std::string_view(name) : path);
}

std::shared_ptr<Label> createLabel(std::string_view text, const TextOptions& options) {
  TextStyle style;
  style.font = options.font;
  style.size = options.size;
  style.color = options.color.value_or(defaultTextColor);
  style.align = options.align.value_or(Align::left);
  style.valign = options.valign.value_or(VerticalAlign::top);
  style.box = options.box;
  auto label = std::make_shared<Label>(text, style);
  // Compares the option, not the style: a text without a given align is laid out from the left but
  // keeps the label's own anchor, while one that asks for left is placed by its start.
  if (options.align == Align::left) label->setAnchor({0, 0.5F});
  if (options.align == Align::right) label->setAnchor({1, 0.5F});
  return label;
}

float getLabelRowHeight(std::string_view text, float fontSize, float width) {
  if (text.empty()) return 0;
  // No font is set, so the height holds for the style's default font.
  TextStyle style;
  style.size = fontSize;
  style.box = {width, 0};
  return Engine::current().fonts.measure(text, style).height;
}

bool isClickSprite(const Node& node, Vec2 inParent) { return isInRect(node, inParent); }

bool isInRect(const Node& node, Vec2 inParent, std::optional<Size> contentSize) {
  return withinBox(node, contentSize.value_or(node.size()), inParent - node.position());
}

bool isClickSpriteToScreen(const Node& node, Vec2 onScreen) {
  // A position is in the parent's coordinates, so the parent carries it to the screen; without a
  // parent nothing is hit. The size is scaled by the node's own scale alone.
  return node.parent() &&
         withinBox(node, node.size(), onScreen - node.parent()->toScreen()(node.position()));
}

bool isInRange(Vec2 point, float left, float bottom, float right, float top) {
  return left < point.x && point.x < right && bottom < point.y && point.y < top;
}

std::string qualityWord(int quality) {
  const Quality* known = qualityOf(quality);
  return known ? known->word : "";
}

Color qualityColor(int quality) {
  const Quality* known = qualityOf(quality);
  return known ? known->color : white;
}

int qualityFrameIndex(int quality) {
  const Quality* known = qualityOf(quality);
  return known ? known->frame : 0;
}

std::shared_ptr<ColorLayer> createTranslucentLayerByValue(int alpha) {
  // The cast keeps the low eight bits, so alpha must be 0 to 255; 256 would turn into 0.
  return std::make_shared<ColorLayer>(Color{0, 0, 0, static_cast<std::uint8_t>(alpha)});
}

void swallowTouches(Node& layer) {
  // The -1 keeps this layer beneath children at 0 and above.
  layer.addChild(createTransparentLayer(), -1);
  layer.setTouch(shield());
}

void coverTouches(Node& layer) {
  auto cover = std::make_shared<Layer>();
  cover->setTag(coverTag);
  cover->setTouch(shield());
  layer.addChild(std::move(cover), coverZ);
}

void uncoverTouches(Node& layer) {
  // Takes one cover away, so each coverTouches needs its own call; without a cover nothing
  // happens.
  if (const auto cover = layer.child(coverTag)) cover->remove();
}

std::shared_ptr<ClipRect> createWindow(const Rect& window) {
  // The clip starts at 0, 0 because the node itself is moved to the window's place; nodes on it
  // count their positions from there.
  auto mask = std::make_shared<ClipRect>(Rect{0, 0, window.width, window.height});
  mask->setPosition({window.x, window.y});
  return mask;
}

std::shared_ptr<ClipPicture> createMaskedSprite(std::string_view picture, std::string_view mask,
                                                Vec2 offset) {
  auto masked = std::make_shared<ClipPicture>(mask);
  masked->add<Sprite>(picture)->setPosition(offset);
  return masked;
}

}  // namespace client
