/*
 * Builds the mesh of a sprite as one rectangle, nine slices, repeated tiles, or a share cut
 * straight or as a fan; OnPopulateMesh chooses by mLook. The builders reckon in shares from 0 to
 * 1, which PartOf and PointIn map onto the rectangle and onto the sprite's part of the texture.
 * Drawing and measuring both take the sprite from OverrideSprite, so they agree on which one is
 * shown.
 */
#include "engine/ui/graphics/Image.h"

#include "engine/ui/RectTransform.h"

namespace engine {

namespace {

constexpr float kCanvasPixelsPerUnit = 100;  // a sprite with as many shows a pixel to a unit of the canvas
constexpr int kMostTilesAlong = 64;          // beyond that, tiles grow

// Turns texture pixels into shares: a sprite 32 wide at x 64 in a texture of 128 gives x 0.5 and
// width 0.25.
Rectangle UvOf(const Sprite* sprite) {
  if (!sprite || !sprite->texture) return {0, 0, 1, 1};
  auto width = float(sprite->texture->Width()), height = float(sprite->texture->Height());
  return {sprite->rect.x / width, sprite->rect.y / height, sprite->rect.width / width,
          sprite->rect.height / height};
}

Vector2 PointIn(const Rectangle& rectangle, const Vector2& share) {
  return {rectangle.x + share.x * rectangle.width, rectangle.y + share.y * rectangle.height};
}

Rectangle PartOf(const Rectangle& whole, const Vector2& from, const Vector2& to) {
  Vector2 corner = PointIn(whole, from), size = PointIn(whole, to) - corner;
  return {corner.x, corner.y, size.x, size.y};
}

// A radial fill in the unit square: the point that it turns about, and the directions that it covers when it
// is full, in degrees clockwise from up.
struct Sweep {
  Vector2 centre;
  float start, angle;
};

Sweep SweepOf(Image::Fill fill, int origin) {
  static const Vector2 kCorners[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  static const Vector2 kEdges[] = {{0.5f, 0}, {0, 0.5f}, {0.5f, 1}, {1, 0.5f}};
  // The mask wraps any origin into the tables: 5 counts as 1 and -1 as 3.
  float turned = 90 * float(origin &= 3);
  if (fill == Image::Fill::Radial90) return {kCorners[origin], turned, 90};
  if (fill == Image::Fill::Radial180) return {kEdges[origin], turned - 90, 180};
  return {Vector2(0.5f), 180 - turned, 360};
}

// Where a direction leaves the square, taking each part of it beside the centre for a square of its own.
Vector2 RimPoint(const Vector2& centre, float degrees) {
  Vector2 direction(std::sin(glm::radians(degrees)), std::cos(glm::radians(degrees)));
  // The longer part becomes 1, which puts the point on the rim and not on a circle. From the
  // bottom middle, 45 degrees gives (1, 1); with 0.5 of room to the right and 1 upwards it reaches
  // the corner (1, 1).
  direction /= std::max(std::abs(direction.x), std::abs(direction.y));
  return centre + direction * glm::mix(centre, 1.0f - centre, glm::greaterThan(direction, Vector2(0)));
}

}  // namespace

void Image::SetFillAmount(float share) {
  // NaN fails the comparison and so ends as 0 too.
  ChangeMesh(mLook.fillAmount, share > 0 ? std::min(share, 1.0f) : 0.0f);
}

float Image::PixelsPerUnit() const {
  const Sprite* sprite = OverrideSprite();
  return sprite && sprite->pixelsPerUnit > 0 ? sprite->pixelsPerUnit / kCanvasPixelsPerUnit : 1;
}

Vector2 Image::NativeSize() const {
  const Sprite* sprite = OverrideSprite();
  return sprite ? Vector2(sprite->rect.width, sprite->rect.height) / PixelsPerUnit() : Vector2(0);
}

void Image::SetNativeSize() {
  if (!OverrideSprite()) return;
  RectTransform& rectangle = GetRectTransform();
  rectangle.SetAnchorMax(rectangle.AnchorMin());
  rectangle.SetSizeDelta(NativeSize());
}

Texture* Image::MainTexture() const {
  const Sprite* sprite = OverrideSprite();
  return sprite ? sprite->texture.Get() : nullptr;
}

LayoutSize Image::Measure(int axis) {
  const Sprite* sprite = OverrideSprite();
  // Sliced and tiled pictures fill larger sizes without being scaled as a whole, so they ask only
  // for their borders: x and z across, y and w upwards.
  bool stretches = sprite && (mLook.type == Type::Sliced || mLook.type == Type::Tiled);
  return {0, stretches ? (sprite->border[axis] + sprite->border[axis + 2]) / PixelsPerUnit()
                       : NativeSize()[axis]};
}

void Image::OnCopied(const Component& original) {
  Graphic::OnCopied(original);
  mLook = static_cast<const Image&>(original).mLook;
  mOverride = static_cast<const Image&>(original).mOverride;
}

Rectangle Image::Area() const {
  const RectTransform& rectangle = GetRectTransform();
  Vector2 native = NativeSize(), room = rectangle.Size();
  if (!mLook.preserveAspect || native.x <= 0 || native.y <= 0) return rectangle.Rect();
  // The smaller ratio fits both ways: 200 by 100 in a room of 100 by 100 becomes 100 by 50. The
  // pivot is the origin, so a pivot of 0.5 puts the corner at (-50, -25).
  Vector2 size = native * std::min(room.x / native.x, room.y / native.y), corner = -size * rectangle.Pivot();
  return {corner.x, corner.y, size.x, size.y};
}

void Image::OnPopulateMesh(VertexMesh& mesh) {
  const Sprite* sprite = OverrideSprite();
  Rectangle uv = UvOf(sprite);
  bool hasPicture = sprite && sprite->rect.width > 0 && sprite->rect.height > 0;
  if (mLook.type == Type::Sliced && hasPicture) {
    AddSlices(mesh, *sprite, uv);
  } else if (mLook.type == Type::Tiled && hasPicture) {
    AddTiles(mesh, uv);
  } else if (mLook.type != Type::Filled || mLook.fillAmount == 1) {
    mesh.AddRectangle(Area(), GetColor(), uv);
  } else if (mLook.fillAmount > 0) {
    // Relies on the order of Fill, where the two straight kinds come first. At an amount of 0
    // nothing is added and the mesh stays empty.
    mLook.fill <= Fill::Vertical ? AddStraightFill(mesh, uv) : AddRadialFill(mesh, uv);
  }
}

void Image::AddSlices(VertexMesh& mesh, const Sprite& sprite, const Rectangle& uv) const {
  const RectTransform& rectangle = GetRectTransform();
  // An empty rectangle with a borderless sprite would make room 0, and the places below divide by
  // it.
  if (rectangle.Size().x <= 0 || rectangle.Size().y <= 0) return;
  Vector2 low(sprite.border.x, sprite.border.y), high(sprite.border.z, sprite.border.w);
  Vector2 pixels(sprite.rect.width, sprite.rect.height);
  // Borders that don't fit shrink until they meet.
  Vector2 room = glm::max(rectangle.Size() * PixelsPerUnit(), low + high);
  // Places are shares of the rectangle, cuts shares of the sprite. Borders of 10 in a sprite of 40
  // cut at 0.25 and 0.75. At one pixel to a unit, 100 units place them at 0.1 and 0.9; at 15 units
  // room is 20, both places are 0.5 and the middle, without width, is left out.
  const Vector2 places[] = {Vector2(0), low / room, 1.0f - high / room, Vector2(1)};
  const Vector2 cuts[] = {Vector2(0), low / pixels, 1.0f - high / pixels, Vector2(1)};
  for (int x = 0; x < 3; ++x) {
    for (int y = 0; y < 3; ++y) {
      Rectangle place =
          PartOf(rectangle.Rect(), {places[x].x, places[y].y}, {places[x + 1].x, places[y + 1].y});
      if (place.width > 0 && place.height > 0)
        mesh.AddRectangle(place, GetColor(),
                          PartOf(uv, {cuts[x].x, cuts[y].y}, {cuts[x + 1].x, cuts[y + 1].y}));
    }
  }
}

void Image::AddTiles(VertexMesh& mesh, const Rectangle& uv) const {
  const RectTransform& rectangle = GetRectTransform();
  // The count may be a fraction: 250 units with a sprite of 100 give 2.5 tiles, and the last shows
  // half the sprite. For 6500 units the count stops at 64, and each tile spans about 101.6.
  Vector2 tiles = glm::min(rectangle.Size() / NativeSize(), float(kMostTilesAlong));
  for (Vector2 tile(0); tile.y < tiles.y; ++tile.y) {
    for (tile.x = 0; tile.x < tiles.x; ++tile.x) {
      Vector2 end = glm::min(tile + 1.0f, tiles);
      mesh.AddRectangle(PartOf(rectangle.Rect(), tile / tiles, end / tiles), GetColor(),
                        PartOf(uv, Vector2(0), end - tile));
    }
  }
}

void Image::AddStraightFill(VertexMesh& mesh, const Rectangle& uv) const {
  int axis = mLook.fill == Fill::Vertical;
  Vector2 from(0), to(1);
  if (mLook.fillOrigin == 0) {
    to[axis] = mLook.fillAmount;
  } else {
    // An amount of 0.25 runs from 0.75 to 1. Place and picture are cut by the same shares, so the
    // fill uncovers the sprite without squeezing it.
    from[axis] = 1 - mLook.fillAmount;
  }
  mesh.AddRectangle(PartOf(Area(), from, to), GetColor(), PartOf(uv, from, to));
}

// A fan of triangles, with a point at each corner and each edge's middle that it passes.
void Image::AddRadialFill(VertexMesh& mesh, const Rectangle& uv) const {
  constexpr float kStep = 45;
  Sweep sweep = SweepOf(mLook.fill, mLook.fillOrigin);
  Rectangle area = Area();
  auto add = [&](const Vector2& share) {
    mesh.AddVertex({PointIn(area, share), 0}, GetColor(), PointIn(uv, share));
  };
  auto addRim = [&](float turned) {
    add(RimPoint(sweep.centre, sweep.start + (mLook.clockwise ? turned : sweep.angle - turned)));
  };
  float filled = sweep.angle * mLook.fillAmount;
  add(sweep.centre);
  // Half of 360 degrees gives rim points at 0, 45, 90 and 135; the call after the loop adds 180,
  // the exact end of the fill.
  for (float turned = 0; turned < filled; turned += kStep) addRim(turned);
  addRim(filled);
  // Vertex 0 is the centre only because the mesh comes in empty.
  for (int32_t i = 2; i < int32_t(mesh.vertices.size()); ++i) mesh.AddTriangle(0, i - 1, i);
}

}  // namespace engine
