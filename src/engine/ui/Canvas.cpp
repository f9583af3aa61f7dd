/*
 * Keeps track of the running canvases, fits the roots among them to the screen and ranks the
 * layers for drawing. Enabling a canvas enters it in its rectangle's roles, and Around finds it
 * there when it climbs the tree, so what is a root is worked out at each question and not stored.
 * TreeChanged only sets a flag; the next FitAllToScreen then starts again from the full list of
 * running canvases and afterwards drops those that surely lie within another.
 */
#include "engine/ui/Canvas.h"

#include "engine/device/Screen.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"

namespace engine {

namespace {

// Both lists hold plain pointers, so OnDisabled must take a canvas out of both.
std::vector<Canvas*> gRunningCanvases;
// Without those that stay part of another canvas until the tree changes.
std::vector<Canvas*> gFittedCanvases;
bool gTreeChanged = false;

// A plain transform on the way there may move without notice.
bool IsSurelyWithinAnother(const Canvas& canvas) {
  // The climb ends at the first parent without a rectangle. A canvas beyond it goes unnoticed, and
  // this one stays in the fitted list, to be checked at each fit.
  const RectTransform* above = &canvas.GetRectTransform();
  while ((above = RectTransform::Of(above->Parent())))
    if (above->roles.canvas) return true;
  return false;
}

Vector2 ScreenSize() {
  return {Screen::Width(), Screen::Height()};
}

}  // namespace

Canvas* Canvas::Around(const Transform* transform) {
  for (; transform; transform = transform->Parent())
    if (RectTransform* rectangle = RectTransform::Of(transform); rectangle && rectangle->roles.canvas)
      return rectangle->roles.canvas;
  return nullptr;
}

Canvas& Canvas::Root() {
  Canvas* outer = Around(GetTransform().Parent());
  return outer ? outer->Root() : *this;
}

bool Canvas::IsRoot() const {
  return !Around(GetTransform().Parent());
}

Camera* Canvas::ViewCamera() {
  Canvas& root = Root();
  // A root in the world without a camera of its own falls back to the main one; a root on the
  // screen without one gives null.
  return root.camera || !root.inWorld ? root.camera.Get() : Camera::Main();
}

float Canvas::ScaleFactor() {
  const Canvas& root = Root();
  if (root.inWorld || root.referenceSize.x <= 0 || root.referenceSize.y <= 0) return 1;
  Vector2 ratio = ScreenSize() / root.referenceSize;
  // A screen of 1600 by 1200 and a reference of 800 by 400 give the ratios 2 and 3. Expand takes
  // 2, for a canvas of 800 by 600 units; Shrink takes 3, for about 533 by 400; Blend at 0.5 takes
  // the root of 6, about 2.45.
  if (root.fit == Fit::Expand) return std::min(ratio.x, ratio.y);
  if (root.fit == Fit::Shrink) return std::max(ratio.x, ratio.y);
  return std::pow(ratio.x, 1 - root.matchHeight) * std::pow(ratio.y, root.matchHeight);
}

int32_t Canvas::DrawOrder() {
  // A canvas that isn't a layer isn't a root either, so there is one around it to ask.
  return IsLayer() ? sortingOrder : Around(GetTransform().Parent())->DrawOrder();
}

bool Canvas::IsOnLayers(int32_t cullingMask) const {
  const Canvas* outer = Around(GetTransform().Parent());
  int layer = GetSceneObject().Layer();
  bool shown = cullingMask & engine::Layers::Bit(layer);
  if (!outer || (shown && outer->IsRoot())) return shown;
  // A nested canvas on layer 0 leaves the decision to those around it.
  return (shown || layer == 0) && outer->IsOnLayers(cullingMask);
}

std::vector<Canvas*> Canvas::Layers() {
  std::vector<std::pair<std::tuple<bool, float, int32_t>, Canvas*>> ranked;
  for (Canvas* canvas : gRunningCanvases) {
    if (!canvas->IsLayer()) continue;
    Camera* camera = canvas->ViewCamera();
    if (!camera && canvas->Root().inWorld) continue;
    // False sorts before true, so layers with a camera come first, by its depth, and those
    // straight on the screen last. Equal ones keep the order in which they were enabled, as the
    // sort is stable.
    ranked.push_back({{!camera, camera ? camera->depth : 0, canvas->sortingOrder}, canvas});
  }
  std::ranges::stable_sort(ranked, {}, [](const auto& entry) { return entry.first; });
  std::vector<Canvas*> layers;
  for (const auto& entry : ranked) layers.push_back(entry.second);
  return layers;
}

void Canvas::TreeChanged() {
  gTreeChanged = true;
}

void Canvas::FitAllToScreen() {
  // The flag is cleared before the fitting, so a change made during it counts for the next call.
  bool treeChanged = std::exchange(gTreeChanged, false);
  if (treeChanged) gFittedCanvases = gRunningCanvases;
  // An index stays usable if a canvas is disabled meanwhile and erased from this list; an iterator
  // would not.
  for (size_t i = 0; i < gFittedCanvases.size(); ++i) gFittedCanvases[i]->FitToScreen();
  // This comes after the fitting, so that a former root that now lies within another canvas has
  // got its own shape back before it leaves the list.
  if (treeChanged)
    std::erase_if(gFittedCanvases, [](const Canvas* canvas) { return IsSurelyWithinAnother(*canvas); });
}

void Canvas::FitToScreen() {
  RectTransform& rectangle = GetRectTransform();
  if (inWorld || !IsRoot()) {
    std::optional<OwnShape> own = std::exchange(mOwnShape, std::nullopt);
    if (!own) return;
    rectangle.SetSizeDelta(own->sizeDelta);
    rectangle.SetAnchoredPosition(own->anchoredPosition);
    rectangle.SetLocalScale(own->scale);
    return;
  }
  // Kept at the first fit only; later the rectangle has the screen's shape, not its own.
  if (!mOwnShape) mOwnShape = {rectangle.SizeDelta(), rectangle.AnchoredPosition(), rectangle.LocalScale()};

  // Only what differs is set: all below that watch their places would take it for a move.
  float scale = ScaleFactor();
  if (Vector2 size = ScreenSize() / scale; rectangle.Size() != size) rectangle.SetSize(size);
  Vector3 place(ScreenSize() * rectangle.Pivot(), 0);
  if (camera) {
    Vector3 bottom = camera->ScreenToWorld({0, 0, planeDistance});
    // Turns pixels into world units at the plane's distance. With a scale of 2, a screen 1000
    // pixels high and a view 10 units high there, this gives 0.02; the canvas is 500 units high
    // and so fills the 10.
    scale *=
        glm::distance(bottom, camera->ScreenToWorld({0, ScreenSize().y, planeDistance})) / ScreenSize().y;
    place = camera->ScreenToWorld({place.x, place.y, planeDistance});
    if (Quaternion turn = camera->GetTransform().Rotation(); rectangle.Rotation() != turn)
      rectangle.SetRotation(turn);
  }
  if (rectangle.Position() != place) rectangle.SetPosition(place);
  // The parent's scale is divided out so that the canvas ends up at `scale` in the world. If any
  // part of it is zero, the division is left out.
  Vector3 above = rectangle.Parent() ? rectangle.Parent()->Scale() : Vector3(1);
  Vector3 localScale = above.x * above.y * above.z != 0 ? scale / above : Vector3(scale);
  if (rectangle.LocalScale() != localScale) rectangle.SetLocalScale(localScale);
}

void Canvas::OnEnabled() {
  // The first canvas to run subscribes to the screen and the last to stop unsubscribes, so the
  // check stands before the canvas is added here and after it is erased in OnDisabled.
  if (gRunningCanvases.empty()) Screen::onResized += FitAllToScreen;
  gRunningCanvases.push_back(this);
  GetRectTransform().roles.canvas = this;
  TreeChanged();
  FitToScreen();
}

void Canvas::OnDisabled() {
  std::erase(gRunningCanvases, this);
  std::erase(gFittedCanvases, this);
  TreeChanged();
  if (gRunningCanvases.empty()) Screen::onResized -= FitAllToScreen;
  GetRectTransform().roles.canvas = nullptr;
}

}  // namespace engine
