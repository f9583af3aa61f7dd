#pragma once

#include <array>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/math/Geometry.h"

namespace engine {

// The bones that move a vertex, by their places in its renderer's list, and the share of each.
struct BoneWeights {
  std::array<int32_t, 4> bones{};
  Vector4 weights{0};
};

// One stage of a blend shape: what it adds to each vertex. Normals and tangents may be missing.
struct BlendFrame {
  float weight = 0;
  std::vector<Vector3> vertices, normals, tangents;
};

struct BlendShape {
  std::string name;
  std::vector<BlendFrame> frames;
};

// Triangles, whose front is the side from which they run clockwise. Authored as simple shapes
// (docs/rendering.md), or filled by code. A list of the vertices' data is empty or has an entry for each.
class Mesh : public Asset {
 public:
  std::vector<Vector3> vertices;
  std::vector<Vector3> normals;
  std::vector<Vector4> tangents;
  std::vector<Color> colors;
  std::vector<Vector2> uv, uv2, uv3, uv4;
  std::vector<BoneWeights> boneWeights;
  HIDDEN std::vector<Matrix> bindPoses;  // from the mesh to each bone; without them vertices are in its space
  std::vector<BlendShape> blendShapes;
  std::vector<std::vector<int32_t>> subMeshes;  // for each material, three vertex numbers a triangle
  Bounds bounds;                                // whoever changes the vertices sets or recalculates it

  Own<Mesh> Copy() const;

  READABLE std::vector<int32_t> Triangles() const;  // of all sub-meshes
  void SetTriangles(std::vector<int32_t> triangles);
  void RecalculateBounds();

  // Hands the data to the graphics device; the client can give up its right to read them.
  void Upload(bool noLongerReadable) { mReadable = mReadable && !noLongerReadable; }
  READABLE bool IsReadable() const { return mReadable; }

 private:
  bool mReadable = true;
};

}  // namespace engine
