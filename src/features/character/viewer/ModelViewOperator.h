#pragma once

#include "app/events/Subscriptions.h"
#include "engine/ui/events/PointerHandlers.h"
#include "features/character/viewer/ModelHolder.h"
#include "resources/LoadRequest.h"

namespace engine {
class Camera;
class RawImage;
}  // namespace engine

namespace game {

class FashionPartItem;
class ModelCutter;

// The tailor's view: a model that tries outfits on stands in the role's place, alone in the game camera's
// picture. On its raw image a drag turns that camera, and a tap raises "OnClickCutEffect" with the place and
// "OnClickCutPart" with the name of the part that it has hit.
class ModelViewOperator : public ModelHolder, public ClickHandler, public DragHandler, public PressHandler {
 public:
  enum Action : int { kLookAtWeapon = 1, kShowWeapon };

  VoidDelegate onClick;

  void Initialize(int width, int height, bool drag);  // the size isn't read
  // These two load in the next frame.
  void LoadFashion(const std::string& modelID, int fashionID, const std::string& fashionParts,
                   const std::string& jewelryParts, uint8_t job);
  void PreviewLoadFashion(int fashionID);
  void LoadModel(bool delay);
  void DestroyModel();

  void PutOnSingleWeapon(int weaponID);  // now, or when the model arrives
  void PlayAction(int action);
  void PutOnSingleJewelry(int jewelryID);
  void UpdateJewelry(const std::string& parts);
  void UpdateFashionColor(int fashionID, const std::string& parts, const std::string& modelID);

  // Cutting. Without a model these do nothing.
  void CheckClickPart();
  void CutFashionPart(const std::string& name);
  void ResetFashionPart();
  void UpdateFashionParts();
  void StartCutting();
  void StopCutting();
  void HightLightPart(int part);
  void ResetHightLightPart();
  int GetFashionPart(const std::string& name, Own<FashionPartItem>& item);  // the row's `part`, or -1

  void SetCameraSee(bool see);  // LayerName and the effects, or nothing
  // Both give the camera the same depth.
  void ShowEffect();
  void HideEffect();
  // For patches.
  void ZoomIn();
  void ZoomOut();
  void ResetCelShadingLight();

  void OnPointerClick(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnPointerUp(PointerEvent& eventData) override;
  void OnCreated() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void SetShown(bool shown);
  HIDDEN void DropModel();
  void OnModelLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void TakeRolesPlace(SceneObject& model);
  HIDDEN void CopyEnchantment(SceneObject& model);
  void OnPlayWeaponShow(const Value& unused);

  Ref<RawImage> mCanvas;
  Ref<Camera> mCamera;
  bool mCanDrag = false;
  Vector2 mOldPos{0};  // of the last drag; zero for none
  Nullable<std::string> mModelId = "";
  Ref<Transform> mModelTrans, mLookAt;
  Ref<ModelCutter> mCutter;
  int mWeaponID = kNoWeapon;  // waits for the model
  bool isDestroyed = false;
  HIDDEN LoadRequest mModelLoad;
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
