/*
 * Copies meshes either whole, through the mesh's own Copy, or list by list through CopyMeshData,
 * whose two callers differ in whether the result stays readable after the upload.
 */
#include "render/materials/MeshTools.h"

namespace game {

namespace {

// What the source lacks stays as the destination has it.
void CopyMeshData(const Mesh& from, Mesh& to) {
  // Takes pointers to members and copies each list in turn, unless the source's is empty.
  auto copyGiven = [&](auto... lists) {
    (((from.*lists).empty() ? void() : void(to.*lists = from.*lists)), ...);
  };
  to.vertices = from.vertices;
  copyGiven(&Mesh::normals, &Mesh::tangents, &Mesh::colors, &Mesh::uv, &Mesh::uv2, &Mesh::uv3, &Mesh::uv4,
            &Mesh::bindPoses, &Mesh::boneWeights, &Mesh::blendShapes);
  // Frames get as many normals and tangents as the source has vertices, or none where the source
  // mesh itself has none.
  if (!from.blendShapes.empty()) {
    for (BlendShape& shape : to.blendShapes) {
      for (BlendFrame& frame : shape.frames) {
        frame.normals.resize(from.normals.empty() ? 0 : from.vertices.size());
        frame.tangents.resize(from.tangents.empty() ? 0 : from.vertices.size());
      }
    }
  }
  to.subMeshes = from.subMeshes;
}

}  // namespace

Own<Mesh> MeshTools::CloneUnreadableMesh(const Mesh& mesh) {
  PATCHABLE(mesh);
  return mesh.Copy();
}

void MeshTools::Clone(const Mesh& src, Mesh& dst) {
  PATCHABLE(src, dst);
  CopyMeshData(src, dst);
  dst.Upload(true);
}

Own<Mesh> MeshTools::CloneReadableMesh(const Mesh& mesh) {
  PATCHABLE(mesh);
  auto copy = Make<Mesh>();
  copy->SetName(mesh.Name());
  copy->bounds = mesh.bounds;
  CopyMeshData(mesh, *copy);
  copy->Upload(false);
  return copy;
}

}  // namespace game
