#pragma once

#include <optional>
#include <vector>

#include "engine/ui/UiComponent.h"

namespace engine {

class Camera;

// The root of a tree of UI objects, or a part of one with a drawing order of its own. A root's rectangle
// covers the screen: in pixels without a camera, else on a plane in front of the camera.
class Canvas : public UiComponent {
 public:
  // How the reference size is fitted to a screen of another shape.
  enum class Fit {
    Blend,   // by its width, its height or in between, as `matchHeight` says
    Expand,  // the canvas is at least as large
    Shrink,  // at most as large
  };

  int32_t sortingOrder = 0;
  bool overrideSorting = false;  // without it, a canvas within another is drawn in its place in the tree

  // These count on a root only.
  Ref<Camera> camera;  // absent: drawn straight onto the screen, over all that cameras show
  float planeDistance = 100;
  bool inWorld = false;      // it keeps its own place and size, as any object that the camera sees
  Vector2 referenceSize{0};  // the screen that its content is authored for; zero: a unit is a pixel
  Fit fit = Fit::Blend;
  float matchHeight = 0;

  READABLE Canvas& Root();
  READABLE bool IsRoot() const;
  READABLE Camera* ViewCamera();  // the root's
  READABLE float ScaleFactor();   // pixels to a unit
  READABLE int32_t DrawOrder();   // the sorting order of the layer that it is part of

  // A layer is a root or a canvas that overrides the sorting, with all below it that isn't in another layer.
  // The running ones, from the one drawn first to the one drawn last.
  HIDDEN static std::vector<Canvas*> Layers();
  HIDDEN bool IsLayer() const { return overrideSorting || IsRoot(); }
  // Whether a camera with this mask shows it. A canvas that lies on a root goes by its own layer, whatever
  // the root's is; a deeper one must be shown with those around it.
  HIDDEN bool IsOnLayers(int32_t cullingMask) const;
  HIDDEN static Canvas* Around(const Transform* transform);  // the nearest running one, there or above

  HIDDEN static void FitAllToScreen();
  HIDDEN static void TreeChanged();  // a canvas may have become a root, or part of another
  HIDDEN void FitToScreen();
  HIDDEN void OnEnabled() override;
  HIDDEN void OnDisabled() override;

 private:
  struct OwnShape {
    Vector2 sizeDelta, anchoredPosition;
    Vector3 scale;
  };
  std::optional<OwnShape> mOwnShape;  // what a root gets back when it is put into another canvas
};

}  // namespace engine
