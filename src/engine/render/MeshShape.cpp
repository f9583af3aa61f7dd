/*
 * Builds simple solids and authored triangles into a mesh. ReadMesh goes through the elements of
 * an authored mesh, and each one appends its vertices and triangles, so that many shapes can make
 * up one mesh. A shape is described by a MeshShape and built by ShapeBuilder, which composes it of
 * flat faces or of outlines turned about the upright axis. Both end in Vertex and Triangle, where
 * size, turn and place are applied and empty triangles dropped.
 */
#include "engine/render/MeshShape.h"

#include <numbers>

#include "engine/assets/AssetFormat.h"
#include "engine/assets/AuthoredElement.h"
#include "engine/core/classes/ValueType.h"
#include "engine/render/Mesh.h"

namespace engine {

namespace {

constexpr int kRoundSides = 16;
constexpr int kQuarterSteps = 4;

// Builds a shape within the cube from -1 to 1, and puts it in its place.
class ShapeBuilder {
 public:
  ShapeBuilder(const MeshShape& shape, Mesh& mesh) : mShape(shape), mMesh(mesh) {
    // Triangle() indexes this list, so it must exist by then: material 2 on an empty mesh makes
    // three lists. Lists that are already there are kept.
    if (mesh.subMeshes.size() <= size_t(shape.subMesh)) mesh.subMeshes.resize(shape.subMesh + 1);
  }

  void Build() {
    // The blocks differ in the edges of their top: a pyramid's shrinks to a point, a roof's to a
    // ridge along Z, and a ramp's to the edge at the front.
    switch (mShape.kind) {
      case ShapeKind::Box:
        return Block(-1, 1, -1, 1);
      case ShapeKind::Pyramid:
        return Block(0, 0, 0, 0);
      case ShapeKind::Roof:
        return Block(0, 0, -1, 1);
      case ShapeKind::Ramp:
        return Block(-1, 1, 1, 1);
      case ShapeKind::Plane:
        return Face({{{-1, 0, -1}, {-1, 0, 1}, {1, 0, 1}, {1, 0, -1}}});
      case ShapeKind::Quad:
        return Face({{{-1, -1, 0}, {-1, 1, 0}, {1, 1, 0}, {1, -1, 0}}});
      case ShapeKind::Disc:
        return Lid(0, 1);
      case ShapeKind::Cylinder:
        Turned({{{1, -1}, {1, 0}}, {{1, 1}, {1, 0}}});
        Lid(1, 1);
        return Lid(-1, -1);
      case ShapeKind::Cone:
        // The side goes in by 1 while it rises by 2, so its normal is 2 outwards and 1 up.
        Turned({{{1, -1}, {2, 1}}, {{0, 1}, {2, 1}}});
        return Lid(-1, -1);
      case ShapeKind::Sphere:
        return Rounded(1);
      case ShapeKind::Capsule:
        // A capsule 1 wide and 2 high gets 0.5: each end takes half of the half height, 0.5, which
        // is also its radius, so it is round. One wider than high becomes a squashed sphere.
        return Rounded(std::min(mShape.size.x / mShape.size.y, 1.0f));
    }
  }

 private:
  // A point of an outline that is turned about the upright axis: its distance from the axis and its height.
  struct Rim {
    Vector2 place, normal;
  };

  int Vertex(const Vector3& place, const Vector3& normal, const Vector2& uv) {
    Vector3 size = mShape.size;
    // In proportion to one over the size, but without dividing, so a plane of no thickness keeps
    // its normal. With size 2, 1, 1 the normal 1, 1, 0 becomes 1, 2, 0 before it is normalized.
    Vector3 faces{size.y * size.z, size.x * size.z, size.x * size.y};  // stretches a normal
    mMesh.vertices.push_back(mShape.at + mShape.turn * (place * size / 2.0f));
    mMesh.normals.push_back(mShape.turn * Normalized(normal * faces));
    mMesh.colors.push_back(mShape.color);
    mMesh.uv.push_back(uv * mShape.tiles);
    // The weights stay empty until a shape names a bone. From then on the list keeps pace with the
    // vertices, and those without a bone get zero weights.
    if (mShape.bone >= 0 || !mMesh.boneWeights.empty()) {
      mMesh.boneWeights.resize(mMesh.vertices.size());
      if (mShape.bone >= 0) mMesh.boneWeights.back() = {{mShape.bone}, {1, 0, 0, 0}};
    }
    return int(mMesh.vertices.size()) - 1;
  }

  void Triangle(int a, int b, int c) {
    const std::vector<Vector3>& at = mMesh.vertices;
    // Where corners coincide, as at the tip of a cone, half of a four-cornered piece has no area.
    if (at[a] == at[b] || at[b] == at[c] || at[c] == at[a]) return;
    std::vector<int32_t>& triangles = mMesh.subMeshes[mShape.subMesh];
    triangles.insert(triangles.end(), {a, b, c});
  }

  // Clockwise from the lower left corner; corners may coincide.
  void Face(const std::array<Vector3, 4>& corners) {
    // The diagonals give the normal even when two neighbouring corners coincide, as in the sides
    // of a pyramid. They are parallel or zero when the face has no area, such as the top of a
    // roof.
    Vector3 normal = glm::cross(corners[2] - corners[0], corners[3] - corners[1]);
    if (normal == Vector3(0)) return;
    int first = Vertex(corners[0], normal, {0, 0});
    Vertex(corners[1], normal, {0, 1});
    Vertex(corners[2], normal, {1, 1});
    Vertex(corners[3], normal, {1, 0});
    Triangle(first, first + 1, first + 2);
    Triangle(first + 2, first + 3, first);
  }

  // A square base under a top with these edges.
  void Block(float left, float right, float back, float front) {
    std::array<Vector3, 4> base{{{-1, -1, -1}, {-1, -1, 1}, {1, -1, 1}, {1, -1, -1}}};
    std::array<Vector3, 4> top{{{left, 1, back}, {left, 1, front}, {right, 1, front}, {right, 1, back}}};
    Face(top);
    // In reverse order, so that it faces down.
    Face({base[3], base[2], base[1], base[0]});
    for (int i = 0; i < 4; ++i) Face({base[(i + 1) % 4], top[(i + 1) % 4], top[i], base[i]});
  }

  // The outline must run upwards, or the triangles face inwards. Two rims make 34 vertices and up
  // to 32 triangles.
  void Turned(const std::vector<Rim>& upwards, bool flat = false) {
    int first = int(mMesh.vertices.size());
    for (const Rim& rim : upwards) {
      // One vertex more than there are sides: the last repeats the first place with u = 1, else
      // the texture would run backwards across the last side. The remainder below makes both
      // places exactly equal, so the seam has no gap.
      for (int side = 0; side <= kRoundSides; ++side) {
        float angle = 2 * std::numbers::pi_v<float> * float(side % kRoundSides) / kRoundSides;
        Vector3 out{std::cos(angle), 0, std::sin(angle)};
        Vector3 place = out * rim.place.x + kUp * rim.place.y;
        // A lid takes its texture from above, as a disc cut from the square; a side wraps it
        // around once.
        Vector2 uv = flat ? Vector2(place.x, place.z) / 2.0f + 0.5f
                          : Vector2(float(side) / kRoundSides, rim.place.y / 2 + 0.5f);
        Vertex(place, out * rim.normal.x + kUp * rim.normal.y, uv);
      }
    }
    for (int ring = 0; ring + 1 < int(upwards.size()); ++ring) {
      for (int side = 0; side < kRoundSides; ++side) {
        int low = first + ring * (kRoundSides + 1) + side, high = low + kRoundSides + 1;
        Triangle(low, high, high + 1);
        Triangle(high + 1, low + 1, low);
      }
    }
  }

  void Lid(float height, float facing) {
    Rim edge{{1, height}, {0, facing}}, middle{{0, height}, {0, facing}};
    // The order sets the facing: from the edge to the middle closes the top, from the middle to
    // the edge the bottom. The lid has vertices of its own, which keeps the edge sharp.
    Turned(facing > 0 ? std::vector{edge, middle} : std::vector{middle, edge}, true);
  }

  // Round ends, each of which takes this share of half the height.
  void Rounded(float end) {
    std::vector<Rim> rims;
    for (int half : {-1, 1}) {
      for (int step = 0; step <= kQuarterSteps; ++step) {
        // The lower half runs from -4 to 0 and the upper from 0 to 4. The two rims at 0 bound the
        // straight part; in a sphere they coincide, and Triangle() drops the band between them.
        int turned = half < 0 ? step - kQuarterSteps : step;
        float angle = std::numbers::pi_v<float> / 2 * float(turned) / kQuarterSteps;
        // The cosine of a rounded right angle is not quite 0, and Triangle() finds the pole only
        // by exactly equal places.
        float out = std::abs(turned) == kQuarterSteps ? 0 : std::cos(angle), up = std::sin(angle);
        // The ends are ellipses in the cube, 1 wide and `end` high, so their normals lean by the
        // inverse of that.
        rims.push_back({{out, float(half) * (1 - end) + up * end}, {out * end, up}});
      }
    }
    Turned(rims);
  }

  const MeshShape& mShape;
  Mesh& mMesh;
};

MeshShape ReadMeshShape(const AuthoredElement& element) {
  constexpr int kMostSubMeshes = 64;
  element.Allow({"size", "at", "turn", "color", "tiles", "material", "bone"});
  MeshShape shape;
  try {
    shape.kind = ShapeKind(ParseConstant(ClassOf<ShapeKind>, element.Name()));
  } catch (const Error&) {
    element.Fail("is no shape");
  }
  shape.size = element.Get("size", shape.size);
  shape.at = element.Get("at", shape.at);
  shape.turn = element.Get("turn", shape.turn);
  shape.color = element.Get("color", shape.color);
  shape.tiles = element.Get("tiles", shape.tiles);
  shape.subMesh = element.Get("material", 0);
  shape.bone = element.Get("bone", -1);
  // The builder makes a list for each number up to this one, so the limit also bounds what a file
  // can make it allocate.
  if (shape.subMesh < 0 || shape.subMesh >= kMostSubMeshes) element.Fail("has a material out of range");
  return shape;
}

// Triangles by their corners, each with a flat face.
void AddAuthoredTriangles(const AuthoredElement& element, Mesh& mesh) {
  element.Allow({"points", "corners", "color"});
  auto points = element.Get("points", std::vector<Vector3>());
  Color color = element.Get("color", kWhite);
  if (mesh.subMeshes.empty()) mesh.subMeshes.emplace_back();
  // Each entry is one triangle: three numbers of points, read as floats.
  for (const Vector3& numbers : element.Get("corners", std::vector<Vector3>())) {
    std::array<Vector3, 3> corners;
    for (int i = 0; i < 3; ++i) {
      // Written as a negation so that a NaN, which fails both comparisons, is caught too.
      if (!(numbers[i] >= 0 && numbers[i] < float(points.size())))
        element.Fail(fmt::format("has no point {}", numbers[i]));
      corners[i] = points[size_t(numbers[i])];
    }
    for (const Vector3& corner : corners) {
      // Corners are not shared between triangles, since each vertex carries the normal of its own
      // face.
      mesh.subMeshes[0].push_back(int32_t(mesh.vertices.size()));
      mesh.vertices.push_back(corner);
      mesh.normals.push_back(Normalized(glm::cross(corners[1] - corners[0], corners[2] - corners[0])));
      mesh.colors.push_back(color);
      mesh.uv.emplace_back(corner.x, corner.z);
    }
  }
  if (!mesh.boneWeights.empty()) mesh.boneWeights.resize(mesh.vertices.size());
}

AssetFormat::Maker ReadMesh(std::string content, const std::string& origin) {
  AuthoredElement root = AuthoredElement::Parse(content, origin);
  root.Allow({});
  Mesh mesh;
  for (const AuthoredElement& element : root.Children()) {
    if (element.Name() == "Triangles") {
      AddAuthoredTriangles(element, mesh);
    } else {
      ReadMeshShape(element).AddTo(mesh);
    }
  }
  for (const Vector3& vertex : mesh.vertices)
    if (!std::isfinite(vertex.x + vertex.y + vertex.z)) root.Fail("has a point that is nowhere");
  mesh.RecalculateBounds();
  // The content is parsed once; each call of the maker copies the result, so that changing one
  // mesh leaves the others alone.
  return [mesh = std::move(mesh)](auto&) { return mesh.Copy(); };
}

const AssetFormat kMeshFormat("Mesh", ReadMesh);

}  // namespace

// Appends to what the mesh already holds, but leaves its bounds alone: the caller recalculates
// them after the last shape.
void MeshShape::AddTo(Mesh& mesh) const {
  ShapeBuilder(*this, mesh).Build();
}

}  // namespace engine
