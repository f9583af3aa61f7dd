// Textures that are authored as text: figures painted over each other. docs/rendering.md shows the form.

#include "engine/assets/AssetFormat.h"
#include "engine/assets/AuthoredElement.h"
#include "engine/assets/Texture.h"
#include "engine/core/math/Colors.h"

namespace engine {

namespace {

// How far a point is from a figure's edge, in pixels; negative inside.
using EdgeDistance = std::function<float(const Vector2& point)>;

// One shape to paint. Positions are in pixels from the upper left corner, unlike those of Picture.
struct Figure {
  EdgeDistance distance;
  Color top, bottom;
  Vector2 from, to;  // the corners of the box around it; y grows downwards
  float stroke = 0;  // when above 0, only this much of its rim is painted
  float soft = 1;    // the width over which its edge fades
};

// Projects the point onto the line and holds the result between the ends. From 13, 4 to the
// segment 0, 0 to 10, 0 the share is 1.3, held at 1, and the distance is 5.
float DistanceToSegment(const Vector2& point, const Vector2& from, const Vector2& to) {
  Vector2 along = to - from;
  // Two equal ends would divide 0 by 0, so they are treated as a single point.
  float share = along == Vector2(0) ? 0 : glm::dot(point - from, along) / glm::dot(along, along);
  return glm::distance(point, from + along * std::clamp(share, 0.0f, 1.0f));
}

float DistanceToPath(const Vector2& point, const std::vector<Vector2>& path) {
  float least = std::numeric_limits<float>::max();
  for (size_t i = 1; i < path.size(); ++i)
    least = std::min(least, DistanceToSegment(point, path[i - 1], path[i]));
  return least;
}

// Counts the sides that a ray to the right crosses; an odd number means inside. The path must end
// at its first point. Comparing with > on both ends counts a shared corner once and leaves out
// level sides, which would divide by 0.
bool IsWithinPath(const Vector2& point, const std::vector<Vector2>& closed) {
  bool within = false;
  for (size_t i = 1; i < closed.size(); ++i) {
    Vector2 a = closed[i - 1], b = closed[i];
    if ((a.y > point.y) != (b.y > point.y) && point.x < a.x + (point.y - a.y) / (b.y - a.y) * (b.x - a.x))
      within = !within;
  }
  return within;
}

void ReadBoxed(const AuthoredElement& element, const Vector2& whole, Figure& figure) {
  element.Allow({"at", "size", "round", "color", "fade", "stroke", "soft"});
  // Without "at" and "size" the figure fills the whole texture.
  Vector2 center = element.Get("at", whole / 2.0f), half = element.Get("size", whole) / 2.0f;
  figure.from = center - half;
  figure.to = center + half;
  if (element.Name() == "Ellipse") {
    figure.distance = [=](const Vector2& point) {
      // Measures in a space where the ellipse is a unit circle, then scales back by the shorter
      // half. This is exact for a circle but falls short along a longer axis: with halves 20 and
      // 10, a point 30 to the right gives (1.5 - 1) * 10 = 5.
      return (glm::length((point - center) / half) - 1) * std::min(half.x, half.y);
    };
    return;
  }
  float round = element.Get("round", 0.0f);
  figure.distance = [=](const Vector2& point) {
    // Measures against a box shrunk by the rounding, which is taken off again at the end. With
    // halves 20 and 10 and round 4, the offset 23, 5 gives 7, -1 and so a distance of 7 - 4 = 3.
    // Inside, the larger negative coordinate counts.
    Vector2 beyond = glm::abs(point - center) - half + round;
    return glm::length(glm::max(beyond, 0.0f)) + std::min(std::max(beyond.x, beyond.y), 0.0f) - round;
  };
}

void ReadPath(const AuthoredElement& element, Figure& figure) {
  element.Allow({"points", "width", "color", "fade", "stroke", "soft"});
  auto points = element.Get("points", std::vector<Vector2>());
  if (points.size() < 2) element.Fail("needs two points or more");
  figure.from = figure.to = points.front();
  for (const Vector2& point : points) {
    figure.from = glm::min(figure.from, point);
    figure.to = glm::max(figure.to, point);
  }
  if (element.Name() == "Line") {
    float half = element.Get("width", 2.0f) / 2;
    // Taking off half the width turns the bare path into a band with round ends.
    figure.distance = [points, half](const Vector2& point) { return DistanceToPath(point, points) - half; };
    // The box has to grow with the band, or PaintFigures would cut it off.
    figure.from -= half;
    figure.to += half;
    return;
  }
  // Closes the outline, so that the side from the last point to the first counts for both the
  // distance and the inside test.
  points.push_back(points.front());
  figure.distance = [points](const Vector2& point) {
    return DistanceToPath(point, points) * (IsWithinPath(point, points) ? -1.0f : 1.0f);
  };
}

Figure ReadFigure(const AuthoredElement& element, const Vector2& whole) {
  Figure figure;
  if (element.Name() == "Rect" || element.Name() == "Ellipse") {
    ReadBoxed(element, whole, figure);
  } else if (element.Name() == "Line" || element.Name() == "Polygon") {
    ReadPath(element, figure);
  } else {
    element.Fail("is none of Rect, Ellipse, Line, Polygon");
  }
  figure.top = element.Get("color", kWhite);
  // Without "fade" both ends have the same colour, and the figure is plain.
  figure.bottom = element.Get("fade", figure.top);
  figure.stroke = element.Get("stroke", 0.0f);
  // PaintOver divides by this, so it must stay above 0.
  figure.soft = std::max(element.Get("soft", 1.0f), 0.01f);
  return figure;
}

Color PaintOver(const Color& below, const Figure& figure, const Vector2& point) {
  float distance = figure.distance(point);
  // Makes the middle of the rim the deepest place. With stroke 4, distances 0 and -4 become 0, -2
  // becomes -2 and -6 becomes 2, so the rim lies wholly inside the edge.
  if (figure.stroke > 0) distance = std::abs(distance + figure.stroke / 2) - figure.stroke / 2;
  // At least 1, since a figure without height would divide by 0 in the gradient.
  float height = std::max(figure.to.y - figure.from.y, 1.0f);
  Color paint = Mixed(figure.top, figure.bottom, (point.y - figure.from.y) / height);
  // The edge itself is half covered, and the fade reaches soft / 2 to either side: with soft 4 it
  // is full at -2 and gone at 2.
  float cover = paint.a * std::clamp(0.5f - distance / figure.soft, 0.0f, 1.0f);
  float alpha = cover + below.a * (1 - cover);
  // What stays clear takes the paint's colour, so that filtering brings no dark rim.
  Color result = alpha > 0 ? Mixed(below, paint, cover / alpha) : paint;
  result.a = alpha;
  return result;
}

// An atlas has hundreds of figures, so each is painted only where it can be seen.
Picture PaintFigures(int width, int height, const Color& ground, const std::vector<Figure>& figures) {
  // Figures mix as floats in the order of the file, later ones on top; rounding to bytes waits
  // until all are painted.
  std::vector<Color> colors(size_t(width) * height, ground);
  for (const Figure& figure : figures) {
    constexpr float kRim = 2;  // of clear pixels, whose colour filtering brings in
    Vector2 size(width, height), margin(figure.soft / 2 + kRim);
    // Clamping keeps the indices within the image and leaves an empty range for a figure wholly
    // outside. The conversion then cuts down to a whole pixel: 7.7 becomes 7.
    glm::ivec2 from = glm::clamp(figure.from - margin, Vector2(0), size);
    glm::ivec2 to = glm::clamp(glm::ceil(figure.to + margin), Vector2(0), size);
    for (int y = from.y; y < to.y; ++y)
      for (int x = from.x; x < to.x; ++x) {
        Color& color = colors[size_t(y) * width + x];
        // Distances are taken at the pixel's centre, half a pixel from its corner.
        color = PaintOver(color, figure, Vector2(x, y) + 0.5f);
      }
  }
  Picture picture(width, height);
  for (int y = 0; y < height; ++y)
    for (int x = 0; x < width; ++x) picture.Set(x, height - 1 - y, colors[size_t(y) * width + x]);
  return picture;
}

// Reads and checks the whole text at once, so that mistakes are reported with their origin; only
// the painting waits until the pixels are asked for.
AssetFormat::Maker ReadAuthoredTexture(std::string content, const std::string& origin) {
  AuthoredElement root = AuthoredElement::Parse(content, origin);
  root.Allow({"width", "height", "color", "border", "wrap", "filter"});
  int width = root.Get("width", 64), height = root.Get("height", 64);
  // The same limits as in Picture's constructor, which would otherwise refuse the size only when
  // painting.
  if (std::min(width, height) < 1 || std::max(width, height) > Picture::kLongestEdge)
    root.Fail(fmt::format("can't be {} by {} pixels", width, height));
  std::vector<Figure> figures;
  for (const AuthoredElement& child : root.Children()) figures.push_back(ReadFigure(child, {width, height}));
  auto paint = [=, ground = root.Get("color", Color{})] {
    return PaintFigures(width, height, ground, figures);
  };
  // The two choices serve as flags, so the order of the names matters: the second one sets the
  // flag.
  return [=, border = root.Get("border", Vector4(0)), repeats = root.Choice("wrap", {"Clamp", "Repeat"}),
          sharp = root.Choice("filter", {"Bilinear", "Point"})](auto&) {
    Own<Texture> texture = Make<Texture>(width, height, paint);
    texture->border = border;
    texture->wrap = repeats ? Texture::Wrap::Repeat : Texture::Wrap::Clamp;
    texture->filter = sharp ? Texture::Filter::Point : Texture::Filter::Bilinear;
    return texture;
  };
}

const AssetFormat kAuthoredTextureFormat("Texture", ReadAuthoredTexture);

}  // namespace

}  // namespace engine
