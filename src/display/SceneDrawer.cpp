/*
 * Renders one camera's view through the Device. Draw paints the background first, then gathers
 * renderers and canvases into one list of items, sorts it, and submits it in that order. Opaque
 * items keep the default order and so come before the blended ones. Items point at meshes of the
 * renderers or at those in mScratch, so both have to outlive the drawing loop.
 */
#include "display/SceneDrawer.h"

#include "display/CanvasDrawer.h"
#include "engine/render/Atmosphere.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/render/Light.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/VertexMesh.h"

namespace display {

using namespace engine;

namespace {

// Later sources win: the material gives colour and texture, the renderer's own values replace
// them, and a shader decides blending and light. Without a shader, normals decide whether the mesh
// is lit.
Look LookOf(const Renderer& renderer, const Material* material, const Mesh& mesh) {
  Look look{.lit = !mesh.normals.empty()};
  const Shader* shader = material ? material->GetShader() : nullptr;
  if (material) {
    look.color = material->Has("_TintColor") ? material->GetColor("_TintColor") : material->MainColor();
    look.texture = material->MainTexture();
  }
  if (const ShaderValues* own = renderer.Overrides()) {
    if (own->Has("_Color")) look.color = own->GetColor("_Color");
    if (own->Has("_MainTex")) look.texture = own->GetTexture("_MainTex");
  }
  if (shader) {
    look.blend = Look::Blend(shader->GetBlend());
    look.lit = shader->lit;
  } else {
    // One vertex with an alpha of 0.5 is enough to make the whole mesh blend.
    bool clear = look.color.a < 1 || std::ranges::any_of(mesh.colors, [](const Color& c) { return c.a < 1; });
    look.blend = clear ? Look::Blend::Alpha : Look::Blend::None;
  }
  // What blends is hidden by nearer opaque things, but writes no depth, so it can't hide what is
  // drawn after it.
  look.depth = look.blend == Look::Blend::None ? Look::Depth::TestAndWrite : Look::Depth::Test;
  return look;
}

}  // namespace

void SceneDrawer::Draw(const RenderTarget* target) {
  mDevice.SetTarget(target, mCamera.viewport);
  DrawBackground();
  for (const Own<SceneObject>& root : Scenes::Roots())
    if (root)
      for (const Renderer* renderer : root->GetAll<Renderer>())
        if (mCamera.Sees(*renderer)) Collect(*renderer);
  CollectCanvases();
  // False sorts before true, so opaque items lead. Being stable, the sort keeps the sub-meshes of
  // one renderer in their order when their keys are equal.
  std::ranges::stable_sort(mItems, {}, &Item::order);

  // Set only now, because DrawSky puts a default sight in place.
  mDevice.SetSight(CameraSight());
  for (const Item& item : mItems) {
    if (item.layer) {
      CanvasDrawer(mDevice, Look::Depth::Test).Draw(*item.layer);
    } else if (!target || item.look.texture != target) {
      // What shows the target itself is left out, as a texture can't be read while it is drawn to.
      mDevice.Draw(*item.mesh, item.mesh->subMeshes[item.subMesh], item.look);
    }
  }
}

void SceneDrawer::DrawBackground() {
  if (mCamera.clear == Camera::Clear::Nothing) return;
  mDevice.ClearDepth();
  if (mCamera.clear == Camera::Clear::Depth) return;
  mDevice.ClearColor(mCamera.background);
  const Material* sky = Atmosphere::Current().sky.Get();
  if (sky && mCamera.clear == Camera::Clear::Sky) DrawSky(*sky);
}

// Bands across the picture, coloured by how far their corners look up.
void SceneDrawer::DrawSky(const Material& sky) {
  constexpr int kBands = 24;
  constexpr float kSteepness = 2.5f;
  Color mask = sky.Has("_MaskColor") ? sky.GetColor("_MaskColor") : kWhite;
  auto corner = [&](float x, int band) -> UiVertex {
    float y = float(band) / kBands;
    // The height of the unit direction through the corner: 0 at the horizon, 1 straight up. With
    // the steepness, 0.4 already gives a share of 0.4 * 2.5 = 1.
    float up = Normalized(mCamera.ViewportToWorld({x, y, 1}) - mCamera.GetTransform().Position()).y;
    return {{x * 2 - 1, y * 2 - 1, 0},
            Tinted(Mixed(sky.GetColor("_HorizonColor"), sky.MainColor(), up * kSteepness), mask)};
  };
  VertexMesh bands;
  for (int band = 0; band < kBands; ++band)
    bands.AddQuad(corner(0, band), corner(0, band + 1), corner(1, band + 1), corner(1, band));
  mDevice.SetSight({});
  mDevice.Draw(bands, {.blend = Look::Blend::None});
}

Sight SceneDrawer::CameraSight() const {
  const Atmosphere& air = Atmosphere::Current();
  Sight sight{mCamera.WorldToCamera(), mCamera.Projection()};
  sight.ambient = air.ambient;
  sight.fog = air.fogColor;
  sight.fog.a = air.fog;
  sight.fogStart = air.fogStart;
  sight.fogEnd = air.fogEnd;

  // The light of the first layer that it shows; without one, from behind its left shoulder.
  constexpr float kLightShare =
      0.55f;  // with the usual ambient light, a face turned to it has its own colour
  // The lowest set bit is the first layer: a mask of binary 1100 gives layer 2.
  std::vector<Light*> lights = Light::Directional(std::countr_zero(uint32_t(mCamera.cullingMask)));
  const Light* sun = lights.empty() ? nullptr : lights.front();
  sight.toLight = sun ? -sun->GetTransform().Forward()
                      : mCamera.GetTransform().Rotation() * Normalized({-0.4f, 0.6f, -0.7f});
  sight.light = ToColor((sun ? ToVector(sun->color) * sun->intensity : Vector4(1)) * kLightShare);
  return sight;
}

float SceneDrawer::Nearness(const Vector3& point) const {
  // Negative, so that an ascending sort goes from far to near: 10 away gives -10, which comes
  // before the -2 of 2 away.
  return -glm::distance(point, mCamera.GetTransform().Position());
}

void SceneDrawer::Collect(const Renderer& renderer) {
  Matrix toWorld(1);
  // The renderer may return a mesh of its own or fill the scratch one, which is dropped again if
  // unused. Growing or shrinking a deque at its end leaves the other meshes in place, so the
  // pointers in earlier items hold.
  const Mesh* mesh = renderer.Appearance(mCamera, mScratch.emplace_back(), toWorld);
  if (mesh != &mScratch.back()) mScratch.pop_back();
  if (!mesh || mesh->subMeshes.empty()) return;
  const auto& materials = renderer.materials;
  // The shorter list repeats its last entry. Two sub-meshes with three materials give three items,
  // the last two both of sub-mesh 1.
  for (size_t i = 0; i < std::max(mesh->subMeshes.size(), materials.size()); ++i) {
    const Material* material =
        materials.empty() ? nullptr : materials[std::min(i, materials.size() - 1)].Get();
    Item item{{}, mesh, std::min(i, mesh->subMeshes.size() - 1), LookOf(renderer, material, *mesh)};
    item.look.toWorld = toWorld;
    if (item.look.blend != Look::Blend::None)
      item.order = {true, renderer.sortingOrder, material ? material->Queue() : Material::kTransparentQueue,
                    Nearness(renderer.WorldBounds().center)};
    mItems.push_back(item);
  }
}

void SceneDrawer::CollectCanvases() {
  for (Canvas* layer : Canvas::Layers()) {
    const Canvas& root = layer->Root();
    // A canvas shows only with its own camera, and only if that camera's mask includes its layer.
    if (layer->ViewCamera() != &mCamera || !layer->IsOnLayers(mCamera.cullingMask)) continue;
    mItems.push_back({.order = {true, layer->sortingOrder, Material::kTransparentQueue,
                                Nearness(root.GetTransform().Position())},
                      .layer = layer});
  }
}

}  // namespace display
