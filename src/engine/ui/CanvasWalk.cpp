/*
 * Walks the tree of one layer, either to hand out its meshes for drawing or to find the graphics
 * under a screen position. Both walks visit a parent before its children and pass down what they
 * have gathered on the way: a matrix, alpha and clips for drawing, a line of sight and two flags
 * for touches. Reaches is asked first, since the walk starts at the layer and doesn't see what
 * hides it from above. Nested canvases with a sorting of their own are left out, as they are
 * layers themselves.
 */
#include "engine/ui/CanvasWalk.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/graphics/Mask.h"

namespace engine {

namespace {

const RectTransform::Roles& RolesOf(const Transform& transform) {
  // Static, so that the reference stays valid after the return.
  static const RectTransform::Roles kNone;
  const RectTransform* rectangle = RectTransform::Of(&transform);
  return rectangle ? rectangle->roles : kNone;
}

bool IsInView(const Transform& transform) {
  const Vector3& scale = transform.LocalScale();
  return transform.GetSceneObject().IsActive() && scale.x != 0 && scale.y != 0 &&
         transform.LocalPosition().z < CanvasWalk::kOutOfView;
}

template <class Visit>
void ForChildrenInLayer(const Transform& parent, Visit visit) {
  for (int i = 0; i < parent.ChildCount(); ++i) {
    const Transform& child = parent.Child(i);
    const Canvas* canvas = RolesOf(child).canvas;
    if (IsInView(child) && !(canvas && canvas->overrideSorting)) visit(child);
  }
}

Matrix InParent(const Transform& transform) {
  // Scaled first, then turned, then moved; Sight::Into undoes the same steps in reverse.
  Matrix turned =
      glm::translate(Matrix(1), transform.LocalPosition()) * glm::mat4_cast(transform.LocalRotation());
  return glm::scale(turned, transform.LocalScale());
}

struct DrawWalk {
  const std::function<void(const CanvasPiece&)>& draw;

  void Visit(const Transform& transform, const Matrix& toWorld, float alpha, const CanvasClip* clip) const {
    const RectTransform::Roles& roles = RolesOf(transform);
    if (roles.group) alpha *= roles.group->Alpha();
    // Nothing below can become visible again, as alphas only multiply, so the whole branch ends
    // here.
    if (alpha <= 0) return;

    // The graphic comes before the children and so lies beneath them. A mask that doesn't show its
    // graphic still cuts with that mesh below.
    const Graphic* graphic = roles.graphic;
    if (graphic && !graphic->Mesh().triangles.empty() && (!roles.mask || roles.mask->showsGraphic))
      draw({*graphic, graphic->Mesh(), toWorld, graphic->MainTexture(), graphic->MeshFont(),
            graphic->material.Get(), alpha, graphic->maskable ? clip : nullptr});

    // Lives in this call and links to the clip outside it, which is enough because the children
    // are visited before the call returns. The object's own graphic has been drawn already, with
    // the outer clip alone.
    CanvasClip inner;
    if (roles.mask || roles.rectMask) {
      // A mask without a graphic has no shape and cuts to its rectangle, as a rectangle mask does.
      bool shaped = roles.mask && graphic;
      inner = {clip, toWorld, RectTransform::Of(&transform)->Rect(), shaped ? &graphic->Mesh() : nullptr,
               shaped ? graphic->MainTexture() : nullptr};
      clip = &inner;
    }
    ForChildrenInLayer(transform,
                       [&](const Transform& child) { Visit(child, toWorld * InParent(child), alpha, clip); });
  }
};

// The line of sight through a screen position, carried from space to space down the tree.
struct Sight {
  Vector3 origin, direction;

  Sight Into(const Transform& transform) const {
    Sight inner{origin - transform.LocalPosition(), direction};
    if (transform.LocalRotation() != kNoRotation) {
      Quaternion back = glm::inverse(transform.LocalRotation());
      inner = {back * inner.origin, back * inner.direction};
    }
    Vector3 scale = transform.LocalScale();
    // An object flattened to a z scale of 0 can still be hit; dividing by it would spoil the line.
    if (scale.z == 0) scale.z = 1;
    return {inner.origin / scale, inner.direction / scale};
  }
  Sight FromWorldInto(const Transform& transform) const {
    // Goes up to the topmost parent first and applies the spaces on the way back down.
    return (transform.Parent() ? FromWorldInto(*transform.Parent()) : *this).Into(transform);
  }
};

struct HitWalk {
  std::vector<Graphic*>& hits;
  bool seesBehind;  // without a camera nothing is too near

  bool Meets(const Sight& sight, const Transform& transform) const {
    // A line that runs along the object's plane doesn't meet it, and there would be a division by
    // zero.
    if (sight.direction.z == 0) return false;
    // The rectangle lies at z 0 of its own space. From z -10 with a direction of 5 in z, the plane
    // is met after 2 directions; a negative result lies behind the start.
    float distance = -sight.origin.z / sight.direction.z;
    return (seesBehind || distance >= 0) && Contains(RectTransform::Of(&transform)->Rect(),
                                                     Vector2(sight.origin + sight.direction * distance));
  }

  void Visit(const Transform& transform, const Sight& sight, bool listens, bool masked) const {
    const RectTransform::Roles& roles = RolesOf(transform);
    if (roles.group && !roles.group->takesPointer) return;
    if (roles.canvas)
      if (auto* raycaster = transform.GetSceneObject().Get<GraphicRaycaster>())
        listens = raycaster->IsRunning();

    Graphic* graphic = roles.graphic;
    if (listens && graphic && graphic->takesPointer && !(masked && graphic->maskable) &&
        Meets(sight, transform))
      hits.push_back(graphic);
    // Set after the object's own graphic has been tested, so a mask limits what is below it and
    // not itself. Once the sight has missed one mask, this stays set for the branch.
    if (roles.mask || roles.rectMask) masked |= !Meets(sight, transform);
    ForChildrenInLayer(transform,
                       [&](const Transform& child) { Visit(child, sight.Into(child), listens, masked); });
  }
};

}  // namespace

bool CanvasWalk::Reaches(Canvas& canvas, const Transform& object) {
  const Transform* root = &canvas.Root().GetTransform();
  // The object must be the root or lie below it, or the climb runs off the top of the tree.
  for (const Transform* at = &object; at != root; at = at->Parent())
    if (!IsInView(*at)) return false;
  Vector3 scale = root->Scale();
  return scale.x != 0 && scale.y != 0;
}

void CanvasWalk::Draw(Canvas& layer, const std::function<void(const CanvasPiece&)>& draw) {
  const Transform& transform = layer.GetTransform();
  if (!Reaches(layer, transform)) return;
  // The layer's own group is counted by Visit, so the effect is taken from the parent up; from the
  // layer itself, an alpha of 0.5 would count twice, as 0.25. No clip is passed, since masks end
  // at their layer.
  DrawWalk{draw}.Visit(transform, transform.LocalToWorld(), CanvasGroup::EffectOn(transform.Parent()).alpha,
                       nullptr);
}

void CanvasWalk::Hit(Canvas& layer, const Vector2& screen, std::vector<Graphic*>& hits) {
  const Transform& transform = layer.GetTransform();
  if (!Reaches(layer, transform) || !CanvasGroup::EffectOn(transform.Parent()).takesPointer) return;
  // Without a camera the world is the screen in pixels, so the line starts at the position itself
  // and goes straight ahead.
  Sight sight{{screen, 0}, kForward};
  const Camera* camera = layer.ViewCamera();
  if (camera) {
    sight.origin = camera->ScreenToWorld({screen, camera->nearPlane});
    // One full direction leads from the near plane to the far one, so a negative distance in Meets
    // lies before the near plane.
    sight.direction = camera->ScreenToWorld({screen, camera->farPlane}) - sight.origin;
  }
  auto* raycaster = layer.GetSceneObject().GetInParents<GraphicRaycaster>();
  HitWalk{hits, !camera}.Visit(transform, sight.FromWorldInto(transform), raycaster && raycaster->IsRunning(),
                               false);
}

}  // namespace engine
