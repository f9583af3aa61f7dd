/*
 * Draws a model with a camera of its own into a temporary render target, and shows that target on
 * the raw image of the same object. SetUpCamera comes first; RenewTexture must run before
 * BindTexture, which hands the current target to both camera and image. AimCameraAtLayer then lets
 * the camera see the model's layer, and ReleaseCamera gives camera and target up. Clicks go to
 * onClick, and drags turn mModelTrans once it is set.
 */
#include "features/character/viewer/TextureViewer.h"

#include "actions/receivers/AnimatorRecieverComponent.h"
#include "app/objects/ScenePart.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/events/PointerEvent.h"
#include "engine/ui/graphics/RawImage.h"
#include "features/character/viewer/ModelViewerRows.h"
#include "features/character/viewer/Staging.h"
#include "render/lights/CelShadingLight.h"

namespace game {

TextureViewer::TextureViewer() = default;
TextureViewer::~TextureViewer() = default;

void TextureViewer::OnCreated() {
  PATCHABLE(this);
  mCanvas = GetSceneObject().Get<RawImage>();
  if (!LayerName.IsThere()) LayerName = "";
}

void TextureViewer::LoadFashion(const std::string& modelID, int fashionID, const std::string& fashionParts,
                                const std::string& jewelryParts, uint8_t job) {
  PATCHABLE(this, modelID, fashionID, fashionParts, jewelryParts, job);
  PreloadLook(modelID, fashionID, fashionParts, jewelryParts, job);
}

void TextureViewer::ResetCelShadingLight() {
  PATCHABLE(this);
  // The light is known only after PrepareLights has found it; until then the active light stays as
  // it is.
  if (mainCelShadingLight) CelShadingLight::RegisterActiveLight(mainCelShadingLight.Get());
}

void TextureViewer::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // Turning the model may end in a click event too, which mustn't count as a click.
  if (!eventData.dragging) onClick();
}

void TextureViewer::OnDrag(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
  // Only the turn about y changes: a drag of 10 to the right takes it from 180 to 170.
  if (mCanDrag && mModelTrans)
    mModelTrans->SetLocalAngles(mModelTrans->LocalAngles() - Vector3(0, eventData.delta.x, 0));
}

void TextureViewer::SetUpCamera(SceneObject& object, const Vector3& lightAngles) {
  mCameraObj = &object;
  mCamera = &object.GetOrAdd<Camera>();
  Staging::SetUpCamera(*mCamera);
  celShadingLight = &Staging::AddLight(object, lightAngles);
  Staging::IgnoreDayAndNight(object);
}

void TextureViewer::RenewTexture(int width, int height) {
  constexpr int kDepthBits = 24, kSamples = 8;
  mWidth = width;
  mHeight = height;
  // Camera and image still point to the old target after this, so BindTexture has to follow.
  RenderTarget::GiveBack(std::exchange(mRT, nullptr).Get());
  mRT = RenderTarget::TakeTemporary(width, height, kDepthBits, RenderTarget::Format::Rgba8);
  mRT->antiAliasing = kSamples;
}

void TextureViewer::BindTexture(bool canDrag) {
  if (mCamera) mCamera->target = mRT;
  if (mCanvas) mCanvas->texture = mRT;
  mCanDrag = canDrag;
}

void TextureViewer::AimCameraAtLayer() {
  int layer = ViewLayer();
  if (!mCamera) return;
  mCamera->cullingMask = int32_t(Layers::Bit(layer));
  // The layer may be negative when there is none, but an object needs a real one, so it falls back
  // to 0.
  mCameraObj->SetLayer(std::max(layer, 0));
  mCameraObj->SetTag("MainCamera");
}

void TextureViewer::AddReceiver(SceneObject& model) {
  mAnimtor = &model.Add<AnimatorRecieverComponent>();
  mAnimtor->DestroyEffect();
}

void TextureViewer::SetShown(bool shown) {
  // Camera and texture are kept, so the view can be shown again without a new setup.
  if (mCanvas) mCanvas->SetEnabled(shown);
  Activate(mClone, shown);
}

bool TextureViewer::PrepareLights() {
  Canvas* canvas = celShadingLight && mCanvas ? mCanvas->GetSceneObject().GetInParents<Canvas>() : nullptr;
  if (!canvas || !canvas->ViewCamera()) return false;
  // A main light found earlier is kept, and a false return leaves it untouched.
  Staging::FindMainLight(mainCelShadingLight);
  return true;
}

void TextureViewer::ReleaseCamera() {
  if (mCamera)
    mCamera->SetEnabled(false);  // it lasts until the frame ends, and the texture may be another's by then
  Staging::Discard(mCameraObj);
  RenderTarget::GiveBack(std::exchange(mRT, nullptr).Get());
}

}  // namespace game
