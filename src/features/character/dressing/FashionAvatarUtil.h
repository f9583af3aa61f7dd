#pragma once

#include "engine/animation/Animator.h"
#include "engine/core/Nullable.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"
#include "resources/LoadRequest.h"

namespace game {

class FashionJewelrysItem;
class FashionWeaponItem;
class ModelCutter;

// Dresses a role's or a partner's model in a panel or a cutscene. Its holder stores the look (PreloadData),
// loads the model from the path that it gives, hands that over (SetModel), and calls LoadFashion and
// PutOnSingleWeapon. Before it throws the model away it calls ClearJewelry and ClearWeapon.
class FashionAvatarUtil : public Object {
 public:
  using Ids = Nullable<std::vector<int>>;
  static constexpr int kNoWeapon = -1;

  // ---- The look
  Ref<SceneObject> mModel;
  Nullable<std::string> mPreModelID;
  int mPreFashionID = 0;
  Nullable<std::string> mPreFashionParts, mPreJewelryParts;  // ids separated by ","
  uint8_t mJob = 0;
  int64_t mPartnerId = 0;
  int mPartner_fashion = 0;

  // Neither `layer` nor a preview's jewellery is read.
  void PreloadData(const std::string& modelID, int fashionID, const std::string& fashionParts,
                   const std::string& jewelryParts, uint8_t job, const std::string& layer, int64_t partnerId,
                   int partner_fashion);
  void PreviewLoadData(int fashionID, const std::string& fashionParts, const std::string& jewelryParts);
  void SetModel(SceneObject* model);
  void LoadFashion();
  void ClearFashion();  // destroys the model
  void Destroy();
  std::string GetModelLoadPath() const;  // empty for a partner's outfit
  std::string GetCreateModelLoadPath() const;
  std::string GetCreatePartnerModelLoadPath() const;
  std::string GetFasionSuitPath(int fashionId) const;

  // ---- Colour and cut
  int mFashionID = 0;
  Nullable<std::string> mOldColor;  // asked for last
  Own<Material> matFashionColor;
  Ref<ModelCutter> mCutter;

  void SetCutter(ModelCutter* cutter);  // which wants a material of its own on each node
  // Does nothing, not to the cut either, while the colour stays the same.
  void LoadFashionColor(int fashionID, const std::string& parts, const std::string& modelID);

  // ---- Jewellery
  Ids mJewelryParts;        // in the order of wearing
  std::string mStrBuilder;  // what GetJewelrys has joined

  void LoadJewelry(const std::string& parts);
  std::optional<std::string> GetJewelrys();
  void PutOnSingleJewelry(int jewelryID);  // in place of what is worn on the same part
  void PutOffSingleJewelry(int jewelryID, bool remove);
  void ClearJewelry();

  // ---- The weapon
  int mWearingWeapon = kNoWeapon;
  int WaitingWeapon = kNoWeapon;  // for a model
  Ref<Animator> mWeaponAnimator;
  bool mIsLoadingWeapon = false;  // until its first piece is placed, or none can come any more

  READABLE bool IsLoadingWeapon() const;
  void SetIsLoadingWeapon(bool value);
  void PutOnSingleWeapon(int weaponID);
  void PutOffSingleWeapon(int weaponID);
  void PlayWeaponAction(const std::string& actionName);
  void ClearWeapon();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN Nullable<std::string> ModelName() const;

  bool UpdateFashionID(int fashionID);
  std::optional<std::string> UpdateFashionColor(int fashionID, const std::string& defaultPath);
  void UpdateFashionParts(const std::string& parts);
  void SetFashionCutParts(const Ids& parts);
  void SetFashionPartsVisible(const std::string& path, bool val);
  void OnLoadFashionColor(const Own<Object>& o, const Value& obj);
  void ChangeFashionColor(const Own<Material>& newMat);
  void ChangeFashionColorEachMaterial(const Own<Material>& newMat);
  void SetNewMaterial(const std::string& path, const Own<Material>& newMat);

  Ids UpdateJewlryParts(const std::string& parts, Ids& putOffParts);
  void AddJewelry(int jewelryID);
  void RemoveJewelry(int jewelryID);
  Transform* FindSelfBone(int part) const;
  void PutOnJewelry(SceneObject& piece, const FashionJewelrysItem& item);
  void OnLoadJewelryComplete(const Own<Object>& o, const Value& obj);

  void RemoveWeapon(int weaponID);
  Transform* FindWeaponBone(const std::string& path) const;
  void PutOnWeapon(SceneObject& piece, FashionWeaponItem& item, uint8_t index);
  void OnLoadWeaponComplete(const Own<Object>& o, const Value& obj);
  HIDDEN void CancelWeaponLoads();
  HIDDEN void StopWaitingIfNothingLoads();

  HIDDEN std::vector<LoadRequest> mWeaponLoads;
};

}  // namespace game
