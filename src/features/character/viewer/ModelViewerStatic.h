#pragma once

#include "features/character/viewer/TextureViewer.h"

namespace engine {
class Material;
}  // namespace engine

namespace game {

class ModelStaticDataItem;

// Shows a model on a raw image, in the fixed staging of a row of "modelstatic". The model needs a row of
// "modelviewer" to be seen; "ModelLoadComplete" tells when it is.
class ModelViewerStatic : public TextureViewer {
 public:
  HIDDEN ModelViewerStatic();
  ~ModelViewerStatic() override;

  bool mIsCelLight = false;  // hiding doesn't make the main camera's light the active one again

  void InitializeStatic(int width, int height, const std::string& staticId, const Vector3& pos, bool drag);

  void LoadModel(const std::string& modelId, int modelType, bool delay, int fashionID,
                 const std::string& fashionParts, const std::string& jewelryParts, uint8_t job,
                 int64_t weaponId, int fmId);
  // With the glow of the weapon's stars or enchantment, and a partner's outfit.
  void LoadSuffixModel(const std::string& modelId, const std::string& suffix, int modelType, bool delay,
                       int fashionID, const std::string& fashionParts, const std::string& jewelryParts,
                       uint8_t job, int64_t weaponId, int fmId, int fashionId);
  void LoadEffectModel(const std::string& modelId, const std::string& effectId, int modelType, bool delay,
                       int fashionID, const std::string& fashionParts, const std::string& jewelryParts,
                       uint8_t job, int64_t weaponId, int fmId);
  void PutOnSingleWeapon(int64_t weaponID);  // now, or when the model arrives
  void SetModelRotation(const Quaternion& rotation);
  void ShowStatic();
  void HideStatic();
  void DestroyModel();  // the staging stays

  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Choice {
    Nullable<std::string> modelId;
    std::string suffix, effect;
    int modelType;
    int64_t weaponId;
    int fmId;
    int partnerFashion = 0;
  };

  void OnBackgroundLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void PlaceCamera(const ModelStaticDataItem& row);
  HIDDEN void Replace(const std::string& modelId, int fashionID, const std::string& fashionParts,
                      const std::string& jewelryParts, uint8_t job);
  HIDDEN void Request(const Choice& choice, bool delay);
  HIDDEN void Choose(const Choice& choice);
  void OnModelLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void AddSelfShadow(SceneObject& model);
  void OnEffectLoaded(const Own<Object>& o, const Value& obj);
  void OnMaterialLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void GiveLightBack();

  Ref<SceneObject> mBgObj;
  Ref<SceneObject> mModelObj;  // holds the model
  Own<Material> mEffMat;
  int64_t mOldWeaponID = kNoWeapon;  // waits for the model
  int64_t mOldfmID = kNotEnchanted;
};

}  // namespace game
