/*
 * Bends a mesh on the CPU: each vertex goes through a weighted mix of bone matrices straight into
 * world space.
 */
#include "engine/render/SkinnedMeshRenderer.h"

#include "engine/scene/Transform.h"

namespace engine {

// Generous rather than exact: the mesh fits around each bone.
Bounds SkinnedMeshRenderer::WorldBounds() const {
  if (!mesh) return Renderer::WorldBounds();
  Bounds all = TransformBounds(GetTransform().LocalToWorld(), mesh->bounds);
  for (const Ref<Transform>& bone : bones)
    if (bone) all.Include(TransformBounds(bone->LocalToWorld(), mesh->bounds));
  return all;
}

const Mesh* SkinnedMeshRenderer::Appearance(const Camera&, Mesh& scratch, Matrix& toWorld) const {
  Matrix own = toWorld = GetTransform().LocalToWorld();
  // Without weights for each vertex the mesh is drawn rigid, with the object's matrix set above;
  // without a mesh this returns null.
  if (!mesh || mesh->boneWeights.size() != mesh->vertices.size()) return mesh.Get();
  std::vector<Matrix> poses;
  for (size_t i = 0; i < bones.size(); ++i) {
    Matrix bind = i < mesh->bindPoses.size() ? mesh->bindPoses[i] : Matrix(1);
    // The bind pose applies first, then the bone's place. A missing bone moves with the object.
    poses.push_back(bones[i] ? bones[i]->LocalToWorld() * bind : own);
  }
  scratch = *mesh;
  toWorld = Matrix(1);
  for (size_t i = 0; i < scratch.vertices.size(); ++i) {
    const BoneWeights& moved = mesh->boneWeights[i];
    // The object takes the weight that the bones leave: with 0.5 and 0.25 given, it gets 0.25.
    Matrix pose = own * (1 - glm::dot(moved.weights, Vector4(1)));
    for (int k = 0; k < 4; ++k)
      pose += (size_t(moved.bones[k]) < poses.size() ? poses[moved.bones[k]] : own) * moved.weights[k];
    scratch.vertices[i] = TransformPoint(pose, scratch.vertices[i]);
    // The 0 keeps the translation out of a direction.
    if (i < scratch.normals.size()) scratch.normals[i] = pose * Vector4(scratch.normals[i], 0);
  }
  return &scratch;
}

}  // namespace engine
