#pragma once

#include "features/character/viewer/TextureViewer.h"

namespace game {

// Shows one model on a raw image, placed by its row of "modelviewer". The model that is shown already is
// only dressed anew, unless its weapon or enchantment has changed.
class ModelViewer : public TextureViewer {
 public:
  void Initialize(int width, int height, bool drag);

  // `pos` is where the model's root stands in the world; viewers that show together need different places.
  void LoadModel(const std::string& modelId, int modelType, const Vector3& pos, bool delay, int fashionID,
                 const std::string& fashionParts, const std::string& jewelryParts, uint8_t job,
                 int64_t weaponId, int fmId);
  void LoadModelAndPlane(const std::string& modelId, int modelType, const Vector3& pos, SceneObject* plane,
                         bool delay, int fashionID, const std::string& fashionParts,
                         const std::string& jewelryParts, uint8_t job);
  void LoadSuffixModel(const std::string& modelId, const std::string& suffix, int modelType,
                       const Vector3& pos, bool delay, int fashionID, const std::string& fashionParts,
                       const std::string& jewelryParts, uint8_t job, int64_t weaponId, int fmId);
  void LoadEffectModel(const std::string& modelId, const std::string& effectId, int modelType,
                       const Vector3& pos, bool delay, int fashionID, const std::string& fashionParts,
                       const std::string& jewelryParts, uint8_t job);
  void ShowModel();
  void HideModel();
  void DestroyModel();

  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Choice {
    Nullable<std::string> modelId;
    std::string suffix, effect;
    int modelType;
    Ref<SceneObject> plane;
    Vector3 pos;
    int job;
    int64_t weaponId = kNoWeapon;
    int fmId = kNotEnchanted;
    std::string outfit = {};  // with its cuts
  };

  HIDDEN void BuildCamera();
  void OnCameraLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void Request(const Choice& choice, bool delay, int fashionID, const std::string& fashionParts,
                      const std::string& jewelryParts);
  HIDDEN void Choose(const Choice& choice);
  HIDDEN void RequestModel(const Choice& choice);
  void OnModelLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void PlaceByRow(SceneObject* plane);
  HIDDEN void RequestEffect();
  void OnEffectLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void RequestEnchantment(int64_t weaponId, int fmId, int job);
  void OnEnchantmentLoaded(const Own<Object>& o, const Value& obj);
  HIDDEN void UnregisterLight();
  HIDDEN void CountHides(int hides);

  static inline int mShaderNumber = 0;  // shows less hides, of all these viewers
  int mOwnShows = 0;                    // and of this one
  std::optional<Vector3> mPos;
  std::string mEffectId;
  std::string mOldPath;  // of the model that is shown
  // What it was last loaded anew for.
  int64_t mOldWeaponID = 0, mOldfmID = kNotEnchanted;
  HIDDEN std::string mOldOutfit;
};

}  // namespace game
