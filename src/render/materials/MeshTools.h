#pragma once

#include "engine/render/Mesh.h"
#include "engine/scene/Component.h"

namespace game {

// Copies of meshes.
class MeshTools {
 public:
  static Own<Mesh> CloneUnreadableMesh(const Mesh& mesh);
  static void Clone(const Mesh& src, Mesh& dst);  // without name and bounds; `dst` can't be read afterwards
  static Own<Mesh> CloneReadableMesh(const Mesh& mesh);
};

// Keeps a mesh for whoever asks.
class SourceMeshCache : public Component {
 public:
  Own<Mesh> sourceMesh;
};

}  // namespace game
