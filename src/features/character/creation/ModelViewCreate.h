#pragma once

#include "features/character/viewer/ModelHolder.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Camera;
}  // namespace engine

namespace game {

// Shows a dressed role, and a partner beside it, on the stage where roles are chosen. From its first model on
// the game camera sees no units.
class ModelViewCreate : public ModelHolder {
 public:
  GameObjectDelegate mCompleteCb;  // gets the role's model

  // The model takes over the animator controller of `parent`, and the parent's CreateRoleAnimator plays on
  // it.
  void LoadFashion(Transform* parent, const GameObjectDelegate& cb, const std::string& modelID, int job,
                   int fashionID, const std::string& fashionParts, const std::string& jewelryParts,
                   int64_t weaponId, int fmId, int weaponStar, int64_t partnerId, int partner_fashion);
  void LoadModel(bool delay);
  void ShowModel();
  void HideModel();
  void DestroyModel();
  void UpdateJewelry(const std::string& parts);
  void UpdateFashionColor(int fashionID, const std::string& parts, const std::string& modelID);
  void PutOnSingleJewelry(int jewelryID);
  // Gives the controller of `t` to the weapon in the left hand (1), to the bow (2), or else to the model.
  void SetWuqiComponent(Transform* t, int type);
  // For patches.
  void ZoomIn();
  void ZoomOut();
  void RefreshSelfShadowObject(SceneObject* model, Camera* camera);

  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void SetShown(bool shown);
  void OnModelLoaded(const Own<Object>& o, const Value& obj);
  void OnPartnerLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void TakeParentsAnimation();
  HIDDEN void RequestGlow();
  void OnGlowLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void PlaceByJob();

  Ref<Transform> mParentTrans;
  Ref<SceneObject> mPartnerClone;
  int64_t mOldWeaponID = kNoWeapon;
  int mOldfmID = kNotEnchanted;
  int mWeaponStar = 0;
  int mJob = 0;
  int64_t mPartnerId = 0;
  bool isDestroyed = false;
};

}  // namespace game
