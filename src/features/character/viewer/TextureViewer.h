#pragma once

#include "engine/ui/events/PointerHandlers.h"
#include "features/character/viewer/ModelHolder.h"

namespace engine {
class Camera;
class RawImage;
class RenderTarget;
}  // namespace engine

namespace game {

class CelShadingLight;

// The base of the viewers that sit on a raw image and draw a model into its texture. A drag turns the model.
class TextureViewer : public ModelHolder, public ClickHandler, public DragHandler {
 public:
  HIDDEN TextureViewer();
  ~TextureViewer() override;

  VoidDelegate onClick;

  void LoadFashion(const std::string& modelID, int fashionID, const std::string& fashionParts,
                   const std::string& jewelryParts, uint8_t job);
  void ResetCelShadingLight();  // the main camera's becomes the active one

  void OnPointerClick(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnCreated() override;

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void SetUpCamera(SceneObject& object, const Vector3& lightAngles);
  HIDDEN void RenewTexture(int width, int height);
  HIDDEN void BindTexture(bool canDrag);
  HIDDEN void AimCameraAtLayer();
  HIDDEN void AddReceiver(SceneObject& model);
  HIDDEN void SetShown(bool shown);  // the image and the root
  HIDDEN bool PrepareLights();       // false while the viewer is on no canvas with a camera
  HIDDEN void ReleaseCamera();       // and the texture

  int mWidth = 0, mHeight = 0;
  Own<RenderTarget> mRT;
  Ref<RawImage> mCanvas;
  Ref<SceneObject> mCameraObj;
  Ref<Camera> mCamera;
  Ref<CelShadingLight> celShadingLight, mainCelShadingLight;
  bool mCanDrag = false;
  std::string mModelId;  // with its suffix
  Ref<ModelViewerDataItem> item;
  Ref<Transform> mModelTrans;
  Ref<SceneObject> mEffect;
};

}  // namespace game
