#pragma once

#include "engine/core/Nullable.h"
#include "features/character/viewer/ModelHolder.h"
#include "resources/LoadRequest.h"

namespace engine {
class Camera;
class Material;
}  // namespace engine

namespace game {

class UI3DScene;

// A slot of a UI3DScene, on which one model stands. Only the newest request counts.
class ModelLoader : public ModelHolder {
 public:
  HIDDEN ModelLoader();
  ~ModelLoader() override;

  // The key of the last load that has begun: the model's id and its suffix.
  Nullable<std::string> mModelId = "";
  bool ModelLoadComplete = false;

  READABLE UI3DScene* Owner3DScene() const;
  void SetOwner3DScene(UI3DScene* value);
  void SetRootCamera(Camera* camera);  // nothing is placed without one

  // `fashionID` is a role's outfit, the last argument a partner's. Only LoadModel clears ModelLoadComplete.
  void LoadModel(const std::string& modelId, int modelType, bool delay, int fashionID,
                 const std::string& fashionParts, const std::string& jewelryParts, uint8_t job,
                 int64_t weaponId, int fmId, int fashionId);
  // With a first action, and the glow of the weapon's stars or enchantment.
  void LoadSuffixModel(const std::string& modelId, const std::string& suffix, int modelType, bool delay,
                       int fashionID, const std::string& fashionParts, const std::string& jewelryParts,
                       uint8_t job, int64_t weaponId, int fmId, const std::string& actionName, int fasionId);
  void LoadEffectModel(const std::string& modelId, const std::string& effectId, int modelType, bool delay,
                       int fashionID, const std::string& fashionParts, const std::string& jewelryParts,
                       uint8_t job, int64_t weaponId, int fmId, int fashionId);
  void LoadFashion(const std::string& modelID, int fashionID, const std::string& fashionParts,
                   const std::string& jewelryParts, uint8_t job);
  void PutOnSingleWeapon(int64_t weaponID);  // now, or when the model arrives
  void PlayAction(const std::string& actionName,
                  const std::string& weaponActionName);  // once its weapon has come
  void SetModelRotation(const Quaternion& rotation);
  void ShowStatic();
  void HideStatic();  // a model that arrives meanwhile is dropped
  void DestroyModel();
  HIDDEN void FitToScreen();

  HIDDEN bool IsLoading() const;  // or about to; only LoadModel counts

  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Launch {
    Nullable<std::string> modelId, key;
    std::string effect;
    int modelType, fmId, partnerFashion;
  };

  HIDDEN void Replace(const std::string& modelId, const Nullable<std::string>& key, int fashionID,
                      const std::string& fashionParts, const std::string& jewelryParts, uint8_t job);
  HIDDEN void Request(const Launch& launch, bool delay, int64_t weaponId);
  HIDDEN void Begin(const Launch& launch);
  void OnModelLoaded(const Own<Object>& o, const Value& obj);
  void OnEffectLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void MountGlow();
  void OnMaterialLoaded(const Own<Object>& o, const Value& obj);

  Ref<UI3DScene> mOwner3DScene;
  Ref<Camera> mCamera;
  bool mShowModel = true;
  Nullable<std::string> mLoadModel;  // the key of the last request
  Ref<ModelViewerDataItem> item;
  Ref<SceneObject> mModelObj;  // holds the model
  Ref<Transform> mModelTrans;
  Ref<SceneObject> mEffect;
  Own<Material> mEffMat;
  bool mPaintsOnArrival = false;     // that material came before the model
  int64_t mOldWeaponID = kNoWeapon;  // waits for the model
  bool mdefault = false;             // the next model begins with another action than the idle one:
  std::string mdefaultActionName = kIdleAction;
  Nullable<std::string> mActionName, mWeaponActionName;  // asked for last
  HIDDEN bool mActsWithWeapon = false;                   // they wait for the weapon
  HIDDEN LoadRequest mModelLoad;
  HIDDEN LoadRequest mGlowLoad;
};

}  // namespace game
