#include "engine/graphics/Painter.h"

#include <algorithm>
#include <utility>

namespace engine {
namespace {

using Vertex = Renderer::Vertex;

Color premultiplied(Color color) {
  if (color.a == 255) return color;
  return {static_cast<std::uint8_t>(color.r * color.a / 255),
          static_cast<std::uint8_t>(color.g * color.a / 255),
          static_cast<std::uint8_t>(color.b * color.a / 255), color.a};
}

Vertex between(const Vertex& a, const Vertex& b, float share) {
  const auto mix = [share](float from, float to) { return from + (to - from) * share; };
  return {mix(a.x, b.x), mix(a.y, b.y), mix(a.u, b.u), mix(a.v, b.v), a.color};
}

Vec2 between(Vec2 a, Vec2 b, float share) { return a + (b - a) * share; }

// Keeps what lies on that side of a straight line where `side` is above 0.
template <class Corner, class Side>
void keep(std::vector<Corner>& shape, std::vector<Corner>& result, const Side& side) {
  result.clear();
  for (std::size_t i = 0; i < shape.size(); ++i) {
    const Corner &here = shape[i], &next = shape[(i + 1) % shape.size()];
    const float a = side(here), b = side(next);
    if (a >= 0) result.push_back(here);
    if ((a > 0 && b < 0) || (a < 0 && b > 0)) result.push_back(between(here, next, a / (a - b)));
  }
  std::swap(shape, result);
}

template <class Corner>
void cutTo(std::vector<Corner>& shape, const std::vector<Vec2>& clip) {
  std::vector<Corner> spare;
  for (std::size_t i = 0; i < clip.size() && !shape.empty(); ++i) {
    const Vec2 from = clip[i], to = clip[(i + 1) % clip.size()];
    keep(shape, spare, [&](const Corner& p) {
      return (to.x - from.x) * (p.y - from.y) - (to.y - from.y) * (p.x - from.x);
    });
  }
}

}  // namespace

Painter::Painter(Renderer& renderer) : renderer_(renderer) {}

void Painter::picture(const Frame& frame, const PaintStyle& style) {
  if (!frame.texture || frame.area.empty()) return;
  quad(*frame.texture, {frame.trim.x, frame.trim.y, frame.area.width, frame.area.height},
       frame.area, state_.look, style);
}

void Painter::picture(const Frame& frame, const Rect& place, const Rect& area,
                      const PaintStyle& style) {
  if (frame.texture) quad(*frame.texture, place, area, state_.look, style);
}

void Painter::part(const Frame& frame, const Rect& part) {
  if (!frame.texture) return;
  const Rect whole{frame.trim.x, frame.trim.y, frame.area.width, frame.area.height};
  const Rect seen = intersect(whole, part);
  if (seen.empty()) return;
  quad(*frame.texture, seen,
       {frame.area.x + seen.x - whole.x, frame.area.y + whole.top() - seen.top(), seen.width,
        seen.height},
       state_.look, {});
}

void Painter::triangle(const Frame& frame, const std::array<Vec2, 3>& corners) {
  if (!frame.texture) return;
  const auto at = renderer_.placed(*frame.texture);
  const Color color = premultiplied(state_.look);
  Renderer::Quad shape{};
  for (int i = 0; i < 4; ++i) {
    const Vec2 corner = corners[std::min(i, 2)];
    const Vec2 place = state_.toScreen(corner);
    const float right = frame.area.x + corner.x - frame.trim.x;
    const float down = frame.area.y + frame.area.height - (corner.y - frame.trim.y);
    shape[i] = {place.x, place.y, at.u + right * at.point, at.v + down * at.point, color};
  }
  if (clips_.empty()) {
    renderer_.add(at.page, {}, shape);
  } else {
    cut(at.page, shape, {});
  }
}

void Painter::fill(const Rect& place, Color color) {
  quad(renderer_.whitePixels(), place, {1, 1, 2, 2}, color * state_.look, {});
}

void Painter::tinted(const Texture& texture, const Rect& place, const Rect& area, Color color) {
  quad(texture, place, area, color, {});
}

void Painter::glyph(const Texture& texture, Rect place, const Rect& area, Color color) {
  const Affine& t = state_.toScreen;
  PaintStyle style;
  if (t.upright() && t.a == 1 && t.d == 1) {
    const float scale = renderer_.pixelsPerPoint();
    // Far cheaper than std::round, and there are thousands of characters; the shift keeps places
    // left of the screen positive.
    const auto onPixel = [scale](float at) {
      constexpr int shift = 1 << 14;
      return static_cast<float>(static_cast<int>(at * scale + shift + 0.5F) - shift) / scale;
    };
    place.x = onPixel(t.x + place.x) - t.x;
    place.y = onPixel(t.y + place.y) - t.y;
    if (place.width * scale == area.width) style.sampling = Sampling::either;
  }
  quad(texture, place, area, color, style);
}

void Painter::quad(const Texture& texture, const Rect& place, const Rect& area, Color color,
                   const PaintStyle& style) {
  if (color.a == 0) return;
  const auto at = renderer_.placed(texture);
  const float left = at.u + area.x * at.point, right = left + area.width * at.point;
  const float top = at.v + area.y * at.point, bottom = top + area.height * at.point;
  const Affine& t = state_.toScreen;
  const Vec2 corner = t({place.x, place.y});
  const Vec2 across{t.a * place.width, t.b * place.width},
      up{t.c * place.height, t.d * place.height};
  const Color tint = premultiplied(color);
  const Renderer::Quad shape{
      {{corner.x, corner.y, left, bottom, tint},
       {corner.x + across.x, corner.y + across.y, right, bottom, tint},
       {corner.x + up.x, corner.y + up.y, left, top, tint},
       {corner.x + across.x + up.x, corner.y + across.y + up.y, right, top, tint}}};
  if (clips_.empty()) {
    renderer_.add(at.page, style, shape);
  } else {
    cut(at.page, shape, style);
  }
}

void Painter::cut(int page, const Renderer::Quad& quad, const PaintStyle& style) {
  const Clip& clip = clips_.back();
  if (clip.corners.empty()) return;
  const auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
  const auto [bottom, top] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
  const Rect& around = clip.around;
  if (left >= around.right() || right <= around.x || bottom >= around.top() || top <= around.y)
    return;
  const Rect& untouched = clip.untouched;
  if (left >= untouched.x && right <= untouched.right() && bottom >= untouched.y &&
      top <= untouched.top()) {
    renderer_.add(page, style, quad);
    return;
  }
  std::vector<Vertex> shape{quad[0], quad[1], quad[3], quad[2]};
  cutTo(shape, clip.corners);
  if (clip.fades.empty()) {
    polygon(page, shape.data(), shape.size(), style);
  } else {
    fade(page, std::move(shape), style);
  }
}

// Between its corners a shape's colour changes evenly, so it is cut where a fade begins.
void Painter::fade(int page, std::vector<Vertex> shape, const PaintStyle& style) {
  const std::vector<Fade>& fades = clips_.back().fades;
  std::vector<std::vector<Vertex>> parts{std::move(shape)};
  std::vector<Vertex> spare;
  for (const Fade& seen : fades) {
    for (std::size_t i = parts.size(); i-- > 0;) {
      std::vector<Vertex> fading = parts[i];
      keep(parts[i], spare, [&](const Vertex& p) { return seen({p.x, p.y}) - 1; });
      keep(fading, spare, [&](const Vertex& p) { return 1 - seen({p.x, p.y}); });
      parts.push_back(std::move(fading));
    }
  }
  for (std::vector<Vertex>& part : parts) {
    for (Vertex& corner : part) {
      float share = 255;
      for (const Fade& seen : fades) share *= std::clamp(seen({corner.x, corner.y}), 0.F, 1.F);
      const auto all = static_cast<std::uint8_t>(share);
      corner.color = corner.color * Color{all, all, all, all};
    }
    polygon(page, part.data(), part.size(), style);
  }
}

// A convex shape as a fan of quads.
void Painter::polygon(int page, const Vertex* corners, std::size_t count, const PaintStyle& style) {
  for (std::size_t i = 1; i + 1 < count; i += 2) {
    const Vertex& last = corners[std::min(i + 2, count - 1)];
    renderer_.add(page, style, {corners[i], corners[0], corners[i + 1], last});
  }
}

void Painter::pushClip(const Rect& window, const Margins& fading) {
  const Affine& t = state_.toScreen;
  Clip clip;
  if (window.width > 0 && window.height > 0 && t.determinant() != 0) {
    clip.corners = {t({window.x, window.y}), t({window.right(), window.y}),
                    t({window.right(), window.top()}), t({window.x, window.top()})};
    // Mirrored, the corners would run the other way round.
    if (t.determinant() < 0) std::reverse(clip.corners.begin(), clip.corners.end());
    if (!clips_.empty()) {
      cutTo(clip.corners, clips_.back().corners);
      if (clips_.back().corners.empty()) clip.corners.clear();
    }
  }
  if (clip.corners.size() < 3) clip.corners.clear();
  const Rect whole{window.x + fading.left, window.y + fading.bottom,
                   window.width - fading.left - fading.right,
                   window.height - fading.bottom - fading.top};
  if (t.upright() && !whole.empty()) clip.untouched = t.around(whole);
  if (!clips_.empty()) {
    clip.untouched = intersect(clip.untouched, clips_.back().untouched);
    for (const Fade& seen : clips_.back().fades)  // most of what a list shows lies between them
      if (std::ranges::any_of(clip.corners, [&](Vec2 at) { return seen(at) < 1; }))
        clip.fades.push_back(seen);
  }
  const Affine inside = t.inverse();
  const auto addFade = [&](Vec2 slope, float start, float edge, float margin) {
    if (margin != 0) clip.fades.push_back({slope * (1 / margin), (start - edge) / margin});
  };
  addFade({inside.a, inside.c}, inside.x, window.x, fading.left);
  addFade({inside.a, inside.c}, inside.x, window.right(), -fading.right);
  addFade({inside.b, inside.d}, inside.y, window.y, fading.bottom);
  addFade({inside.b, inside.d}, inside.y, window.top(), -fading.top);
  if (!clip.corners.empty()) {
    const auto byX = std::minmax_element(clip.corners.begin(), clip.corners.end(),
                                         [](Vec2 a, Vec2 b) { return a.x < b.x; });
    const auto byY = std::minmax_element(clip.corners.begin(), clip.corners.end(),
                                         [](Vec2 a, Vec2 b) { return a.y < b.y; });
    clip.around = {byX.first->x, byY.first->y, byX.second->x - byX.first->x,
                   byY.second->y - byY.first->y};
  }
  clips_.push_back(std::move(clip));
}

void Painter::pushMask(const Frame& mask) {
  pushClip({mask.trim.x, mask.trim.y, mask.area.width, mask.area.height});
  // From the node to the texture, whose points count downwards.
  const Affine toPixels{
      1, 0, 0, -1, mask.area.x - mask.trim.x, mask.area.y + mask.area.height + mask.trim.y};
  masks_.push_back({mask.texture.get(), toPixels * state_.toScreen.inverse()});
  if (!seesNothing()) renderer_.setMask(masks_.back().texture, masks_.back().toMask);
}

void Painter::popMask() {
  masks_.pop_back();
  popClip();
  if (masks_.empty()) {
    renderer_.setMask(nullptr, {});
  } else {
    renderer_.setMask(masks_.back().texture, masks_.back().toMask);
  }
}

std::shared_ptr<const Texture> Painter::beginPicture(Size size) {
  if (!masks_.empty()) renderer_.setMask(nullptr, {});
  resting_.push_back({state_, std::exchange(clips_, {}), std::exchange(masks_, {})});
  state_ = {{}, white, white};
  return renderer_.beginTarget(size);
}

void Painter::endPicture() {
  renderer_.endTarget();
  state_ = resting_.back().state;
  clips_ = std::move(resting_.back().clips);
  masks_ = std::move(resting_.back().masks);
  resting_.pop_back();
  if (!masks_.empty()) renderer_.setMask(masks_.back().texture, masks_.back().toMask);
}

}  // namespace engine
